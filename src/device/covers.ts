/** Phones tell an open sheet of their back button themselves, and no page moves below it. */
export const takeStep = (_forward: boolean): boolean => false;
export const passTwin = (): void => undefined;
