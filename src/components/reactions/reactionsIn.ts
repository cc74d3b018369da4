import type { Reaction } from '../../api/reactions.ts';

/** Each reaction once, in the order in which it first came. A like without one is a plain like. */
export const reactionsIn = (likes: readonly Reaction[]): string[] => [
  ...new Set(likes.map(({ reaction }) => reaction ?? 'like')),
];
