/** A phone shows one app at a time. */
export const followOtherPages =
  (_name: string, _stillHere: (value: string | null) => boolean): (() => void) =>
  () =>
    undefined;
export const hearOtherPages =
  (_names: readonly string[], _told: () => void): (() => void) =>
  () =>
    undefined;
