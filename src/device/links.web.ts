export const pageAddress = (): string => location.pathname + location.search;

/** A browser opens every link as a page of its own. */
export const openedAddress = (): string | null => location.href;

export const watchAddresses =
  (_tell: (address: string) => void): (() => void) =>
  () =>
    undefined;

/** Forgets the page's address, for when that page can't be shown. */
export const leavePage = (): void => history.replaceState(null, '', '/');
