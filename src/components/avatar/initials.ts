/** The first letters of the first two words of a name. */
export const initialsOf = (name: string | null | undefined): string =>
  (name || 'Guest User')
    .split(' ')
    .flatMap((word) => [...word].slice(0, 1))
    .slice(0, 2)
    .join('')
    .toUpperCase();
