import { useRef, useState } from 'react';

import { showFailure } from '../../messages/showFailure.ts';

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
    } catch (error) {
      // Such as a browser that keeps nothing for this page.
      showFailure(error);
      return undefined;
    } finally {
      running.current = false;
      setSending(false);
    }
  };
  return [sending, send];
}
