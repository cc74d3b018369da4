const steps: Partial<Record<string, number>> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 };

/**
 * Leads from tab to tab, and from one choice of a group to the next, as screen readers announce it. A tab opens at once;
 * a choice, and a tab that leads to another page, waits for Space. Groups that know better answer the key themselves.
 */
function follow(event: KeyboardEvent): void {
  const step = steps[event.key];
  const from = event.target;
  if (!step || event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey) return;
  if (!(from instanceof HTMLElement) || !from.matches('[role=tab], [role=radio]')) return;
  const group = from.closest('[role=tablist], [role=radiogroup]');
  if (!group) return;
  const all = Array.from(
    group.querySelectorAll<HTMLElement>(`[role=${from.getAttribute('role')}]:not([aria-disabled=true])`),
  );
  const sideways = event.key === 'ArrowRight' || event.key === 'ArrowLeft';
  const mirrored = sideways && getComputedStyle(group).direction === 'rtl';
  const next = all.at((all.indexOf(from) + (mirrored ? -step : step)) % all.length);
  event.preventDefault();
  next?.focus();
  if (next?.matches('[role=tab]:not([href])')) next.click();
}

export const followArrows = (): void => document.addEventListener('keydown', follow);
