/** Milliseconds that the page before stands still while the next one gets ready. */
const patience = 500;
/** In which a page takes what this device knows already: nobody sees its first, emptier states. */
const settling = 40;

const pause = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

let waiting: (() => boolean)[] | undefined;
let shown = () => {};

/** The page that was opened stands there. */
export const endMove = (): void => shown();

const moves = (): boolean =>
  'startViewTransition' in document &&
  !document.hidden &&
  !document.getElementById('launch') &&
  !matchMedia('(prefers-reduced-motion: reduce)').matches;

/**
 * Lets one page pass into the next, where the browser knows how and the person wants it. `change` says whether another
 * page comes up. Changes that are asked for together are one movement, in their order.
 */
export function movePage(change: () => boolean): void {
  if (waiting) return void waiting.push(change);
  if (!moves()) return void change();
  const changes = [change];
  waiting = changes;
  /** Whether another page has come up. */
  const changeAll = (): boolean => {
    if (waiting === changes) waiting = undefined;
    return changes.splice(0).filter((one) => one()).length > 0;
  };
  // A browser that doesn't draw the page, since another one lies over it, would never begin.
  const late = setTimeout(() => {
    changeAll();
    transition.skipTransition();
  }, patience);
  const transition = document.startViewTransition(async () => {
    clearTimeout(late);
    const there = new Promise<void>((resolve) => (shown = resolve));
    if (changeAll()) await Promise.race([there.then(() => pause(settling)), pause(patience)]);
  });
  // A movement that is cut short has changed the page all the same.
  for (const part of [transition.ready, transition.finished]) part.catch(() => undefined);
}
