/** A refusal that the caller is told about; anything else that goes wrong is logged and told as "internal". */
export class Refusal extends Error {
  readonly code: RefusalCode;
  constructor(code: RefusalCode, message: string) {
    super(message);
    this.code = code;
  }
}

export type RefusalCode = keyof typeof statusOf;

export const statusOf = {
  badInput: 400,
  notSignedIn: 401,
  notEnoughStars: 402,
  notAllowed: 403,
  notFound: 404,
  gone: 410,
  tooLarge: 413,
  tooMany: 429,
  unavailable: 503,
} as const;

export const badInput = (message: string) => new Refusal('badInput', message);
