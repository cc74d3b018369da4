/** A phone has its app installed. */
export const keepAppFiles = (): void => undefined;
