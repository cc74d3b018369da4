/** What had the focus lately, the last one last. */
let trail: HTMLElement[] = [];
let following = false;

function follow({ target }: FocusEvent): void {
  if (target instanceof HTMLElement) trail = [...trail.filter((other) => other !== target).slice(-20), target];
}

/**
 * After another page has come up: whoever comes back to one goes on where they left it. A page that is covered keeps its
 * controls, but the browser forgets which of them had the focus.
 */
export function keepFocus(): void {
  if (!following) document.addEventListener('focusin', follow);
  following = true;
  trail = trail.filter((element) => element.isConnected);
  if (document.activeElement === document.body || !document.activeElement?.checkVisibility())
    trail.findLast((element) => element.checkVisibility())?.focus({ preventScroll: true });
}
