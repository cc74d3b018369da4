import { useRef, useState } from 'react';

/** Sends one thing at a time, by the button as well as by the Enter key, and tells whether it is on its way. */
export function useSending(): [sending: boolean, send: (work: () => Promise<unknown>) => Promise<void>] {
  const [sending, setSending] = useState(false);
  const running = useRef(false);
  const send = async (work: () => Promise<unknown>) => {
    if (running.current) return;
    running.current = true;
    setSending(true);
    try {
      await work();
    } finally {
      running.current = false;
      setSending(false);
    }
  };
  return [sending, send];
}
