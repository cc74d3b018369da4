/** What had the focus lately, the last one last. */
let trail: HTMLElement[] = [];
let following = false;

function follow({ target }: FocusEvent): void {
  if (target instanceof HTMLElement) trail = [...trail.filter((other) => other !== target).slice(-20), target];
}

/** A sheet or question on its way out is still seen. */
const takesFocus = (element: Element) =>
  element.checkVisibility() && !element.closest('[inert], dialog[aria-hidden="true"]');

/**
 * After another page has come up: whoever comes back to one goes on where they left it. A page that is covered keeps its
 * controls, but the browser forgets which of them had the focus.
 */
export function keepFocus(): void {
  if (!following) document.addEventListener('focusin', follow);
  following = true;
  trail = trail.filter((element) => element.isConnected);
  const { activeElement } = document;
  if (!activeElement || activeElement === document.body || !takesFocus(activeElement))
    trail.findLast(takesFocus)?.focus({ preventScroll: true });
}

/** Whether the focus only goes on to something inside of what tells that it has lost it. */
export const staysInside = (blur: unknown): boolean => {
  const { currentTarget, relatedTarget } = blur as FocusEvent;
  return (currentTarget as Element).contains(relatedTarget as Element | null);
};

const controls = 'a[href], button, input, textarea, [tabindex="0"]';

/** For a button that goes away with what it does: whoever pressed it by keyboard goes on with what stands next. */
export function passFocus(): void {
  const pressed = document.activeElement;
  const all = Array.from(document.querySelectorAll<HTMLElement>(controls));
  const at = all.findIndex((element) => element === pressed);
  if (at < 0) return;
  const isThere = (element: HTMLElement) => element.isConnected && element.checkVisibility();
  const changes = new MutationObserver(() => {
    if (pressed?.isConnected) return;
    changes.disconnect();
    const next = all.slice(at).find(isThere) ?? all.slice(0, at).findLast(isThere);
    if (document.activeElement === document.body) next?.focus({ preventScroll: true });
  });
  changes.observe(document.body, { childList: true, subtree: true });
  setTimeout(() => changes.disconnect(), 5000);
}
