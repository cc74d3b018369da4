/** Phones don't end a page while somebody is looking at it. */
export const holdPage = (): (() => void) => () => undefined;
