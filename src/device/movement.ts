/** Whose journals' pages a movement leads from and to, where it does, or that it only leads to another tab. */
export interface Passage {
  from?: string | undefined;
  to?: string | undefined;
  tab?: boolean;
}

/** Changes the page, and says where that led, if anywhere. On phones the system moves it by itself. */
export const movePage = (change: () => Passage | undefined): void => void change();

/** The page that was opened stands there. */
export const endMove = (): void => undefined;

/** Marks a journal's book: in browsers its page opens out of it. */
export const asBook = (_journal: string | null | undefined): object => ({});

/** Hears of the browser's own Back and Forward. Gives what ends that. */
export const watchSteps =
  (_tell: (go: () => void) => unknown, _moved?: () => boolean): (() => void) =>
  () =>
    undefined;
