import { useRef, useState } from 'react';

type Send = <Result>(work: () => Promise<Result>) => Promise<Result | undefined>;

/** Sends one thing at a time, by the button as well as by the Enter key, and tells whether it is on its way. */
export function useSending(): [sending: boolean, send: Send] {
  const [sending, setSending] = useState(false);
  const running = useRef(false);
  const send: Send = async (work) => {
    if (running.current) return undefined;
    running.current = true;
    setSending(true);
    try {
      return await work();
    } finally {
      running.current = false;
      setSending(false);
    }
  };
  return [sending, send];
}
