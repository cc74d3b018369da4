/** On phones nobody moves by arrow keys. */
export const followArrows = (): void => undefined;
