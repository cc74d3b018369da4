import type { Share } from './shares';

export type { Share };

/** Other apps can't share with a page. */
export const watchShares =
  (_tell: (share: Share) => void): (() => void) =>
  () =>
    undefined;
