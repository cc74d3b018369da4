export const pageAddress = (): string => location.pathname + location.search;

/** A browser opens every link as a page of its own. */
export const openedAddress = (): string | null => location.href;

export const watchAddresses =
  (_tell: (address: string) => void): (() => void) =>
  () =>
    undefined;

/** Forgets the page's address, for when that page can't be shown. */
export const leavePage = (): void => history.replaceState(null, '', '/');

/** The same while that page is still being left: the browser's Back goes on knowing its place. */
export const forgetAddress = (): void => history.replaceState(history.state, '', '/');
