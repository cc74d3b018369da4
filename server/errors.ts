import type { RefusalCode } from '../schema/refusals.ts';

/** A refusal that the caller is told about; anything else that goes wrong is logged and told as "internal". */
export class Refusal extends Error {
  readonly code: RefusalCode;
  constructor(code: RefusalCode, message: string) {
    super(message);
    this.code = code;
  }
}

export const badInput = (message: string) => new Refusal('badInput', message);
