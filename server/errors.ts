import type { RefusalCode } from '../schema/refusals.ts';

/** A refusal that the caller is told about; anything else that goes wrong is logged and told as "internal". */
export class Refusal extends Error {
  readonly code: RefusalCode;
  constructor(code: RefusalCode, message: string) {
    super(message);
    this.code = code;
  }
}

/** Whether it would end the same another time. What cannot be reached just now may answer then. */
export const isFinal = (error: unknown): error is Refusal => error instanceof Refusal && error.code !== 'unavailable';

export const badInput = (message: string) => new Refusal('badInput', message);
