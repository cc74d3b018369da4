/** Makes a field grow with what somebody writes. A phone would take a number of lines as the most that it may show. */
export const growing = { multiline: true } as const;
