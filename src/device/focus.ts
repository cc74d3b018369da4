/** Only browsers lose the place where somebody was. */
export const keepFocus = (): void => undefined;
export const passFocus = (): void => undefined;
export const staysInside = (_blur: unknown): boolean => false;
