import { randomBytes } from '../device/random';

const CLASSES = ['ABCDEFGHIJKLMNOPQRSTUVWXYZ', 'abcdefghijklmnopqrstuvwxyz', '0123456789', '!@#+=&*$%'];

/** One of the entries, each with the same chance. */
function draw<Value>(from: ArrayLike<Value>): Value {
  // A byte beyond the last whole round would favour the first entries.
  const limit = 256 - (256 % from.length);
  for (;;) {
    const [byte = limit] = randomBytes(1);
    if (byte < limit) return from[byte % from.length] as Value;
  }
}

/** A first password for an account that somebody makes for another person. */
export const generateRandomPassword = (length = 10): string =>
  Array.from({ length }, () => draw(draw(CLASSES))).join('');
