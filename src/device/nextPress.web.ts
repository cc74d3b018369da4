import { flushSync } from 'react-dom';

/** Does something just before whatever somebody presses next hears of it. Gives what ends the waiting. */
export function beforeNextPress(act: () => void): () => void {
  const waiting = new AbortController();
  const hear = () => flushSync(act);
  for (const press of ['click', 'keydown']) addEventListener(press, hear, { capture: true, signal: waiting.signal });
  return () => waiting.abort();
}
