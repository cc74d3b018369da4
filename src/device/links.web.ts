export const pageAddress = (): string => location.pathname + location.search;

/** A browser opens every link as a page of its own. */
export const openedAddress = (): string | null => location.href;

export const watchAddresses =
  (_tell: (address: string) => void): (() => void) =>
  () =>
    undefined;

/** Forgets the page's address, for when that page can't be shown. */
export const leavePage = (): void => history.replaceState(null, '', '/');

// Some browsers don't tell what their history holds.
const { navigation: steps } = window as Partial<Window>;
/** The oldest place in the browser's history that the app has been at since it was loaded. */
let oldest = steps?.currentEntry?.index ?? 0;

/**
 * Whoever leaves a page after a reload gets the one below in its place, though that has an entry of its own already. Goes
 * to that one, or the browser's Back would lead from the page to itself. Tells whether it goes.
 */
export function leaveTwin(): boolean {
  const { currentEntry: here } = steps ?? {};
  if (!here || here.index > oldest) return false;
  const before = steps!.entries()[here.index - 1];
  oldest = here.index;
  if (!before?.sameDocument || before.url !== here.url) return false;
  // Asked twice, it still takes one step, and never one out of the app.
  oldest = before.index;
  const { committed, finished } = steps!.traverseTo(before.key);
  void Promise.allSettled([committed, finished]);
  return true;
}

/** Puts an address at this place in the browser's history. Its Back goes on knowing the place. */
export const noteAddress = (address: string): void => history.replaceState(history.state, '', address);
