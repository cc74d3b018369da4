/** Changes the page. On phones the system moves it by itself. */
export const movePage = (change: () => boolean): void => void change();

/** The page that was opened stands there. */
export const endMove = (): void => undefined;
