import { randomBytes } from './random';

/** Sixteen bytes as a UUID of that version. */
function write(bytes: Uint8Array, version: number): string {
  bytes[6] = (bytes[6]! & 0x0f) | (version << 4);
  bytes[8] = (bytes[8]! & 0x3f) | 0x80;
  const text = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return text.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

/** A random identifier that no other device will ever draw. */
export const randomId = (): string => write(randomBytes(16), 4);

let last = 0;

/** The same, behind all that were drawn before: records of one time keep the order in which they were made. */
export function orderedId(): string {
  last = Math.max(Date.now(), last + 1);
  const bytes = randomBytes(16);
  new DataView(bytes.buffer, bytes.byteOffset).setUint16(0, Math.floor(last / 2 ** 32));
  new DataView(bytes.buffer, bytes.byteOffset).setUint32(2, last % 2 ** 32);
  return write(bytes, 7);
}
