/** The page's own style lets fields of one line grow. */
export const growing = { multiline: true, numberOfLines: 1 } as const;
