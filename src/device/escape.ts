/** Phones have a way back of their own, which leaves every page. */
export const useEscape = (_leave: () => void): void => undefined;
