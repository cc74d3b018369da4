import { beganHere } from './tabMemory.web.ts';

// Some browsers don't tell what their history holds.
const { navigation: steps } = window as Partial<Window>;

/** What closes each thing that lies over the page, the topmost last. */
const covers: (() => void)[] = [];

/** The first page of a visit may have two places in the browser's history. This is the upper one. */
let upper = false;

/** Whether a step back leads out of the app, which nothing can stop. */
function isOutermost(): boolean {
  const here = steps?.currentEntry;
  return here ? !steps.entries()[here.index - 1]?.sameDocument : beganHere() && !upper;
}

/** Before the step: the page stays, and so does its address. */
function catchStep(event: NavigateEvent): void {
  const close = covers.at(-1);
  if (!close || event.navigationType !== 'traverse' || !event.userInitiated || !event.cancelable) return;
  event.preventDefault();
  close();
}

/** Has the browser's Back close what lies over the page, instead of leaving it. Gives what ends that. */
export function coverPage(close: () => void): () => void {
  if (isOutermost()) {
    // Back needs a step to take first.
    history.pushState(history.state, '');
    upper = true;
  }
  covers.push(close);
  steps?.addEventListener('navigate', catchStep);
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

/** After a step between the two places of the first page: whoever goes back from there wants to leave. */
export function passTwin(): void {
  upper = !upper;
  if (isOutermost() && !takeStep(false)) history.back();
}
