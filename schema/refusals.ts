/** The names by which the server refuses, each with its HTTP status. The app words them for people. */
export const statusOf = {
  badInput: 400,
  notSignedIn: 401,
  notEnoughStars: 402,
  notAllowed: 403,
  notFound: 404,
  /** The text that a write replaces isn't the one that its writer saw. */
  changed: 409,
  gone: 410,
  tooLarge: 413,
  tooMany: 429,
  unavailable: 503,
  /** The account keeps as much as it may. */
  full: 507,
} as const;

export type RefusalCode = keyof typeof statusOf;
