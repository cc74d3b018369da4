/** A phone shows one app at a time. */
export const followOtherPages = (_name: string, _stillHere: (value: string | null) => boolean): (() => void) => () => undefined;
