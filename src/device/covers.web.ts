/** What closes each thing that lies over the page, the topmost last. */
const covers: (() => void)[] = [];

/** Before the step: the page stays, and so does its address. */
function catchStep(event: NavigateEvent): void {
  const close = covers.at(-1);
  if (!close || event.navigationType !== 'traverse' || !event.userInitiated || !event.cancelable) return;
  event.preventDefault();
  close();
}

/** Has the browser's Back close what lies over the page, instead of leaving it. Gives what ends that. */
export function coverPage(close: () => void): () => void {
  covers.push(close);
  (window.navigation as Navigation | undefined)?.addEventListener('navigate', catchStep);
  return () => void covers.splice(covers.indexOf(close), 1);
}

/**
 * After the step, which older browsers tell no sooner, nor any browser if somebody goes back twice without touching the page:
 * closes what lies topmost and returns to the page below it. False if nothing lies there.
 */
export function takeStep(forward: boolean): boolean {
  const close = covers.at(-1);
  if (!close) return false;
  history.go(forward ? -1 : 1);
  close();
  return true;
}
