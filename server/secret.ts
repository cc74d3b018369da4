import { createCipheriv, createDecipheriv, createHmac, randomBytes } from 'node:crypto';

/** A key of its own for each use, so that a seal made for one thing is worth nothing for another. */
export const keyFor = (secret: string, use: string) => createHmac('sha256', secret).update(use).digest('base64url');

/** Encrypts a text with a key from `keyFor`. */
export function seal(key: string, text: string): string {
  const start = randomBytes(12);
  const cipher = createCipheriv('aes-256-gcm', Buffer.from(key, 'base64url'), start);
  const body = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]);
  return Buffer.concat([start, cipher.getAuthTag(), body]).toString('base64url');
}

export function openSealed(key: string, sealed: string): string {
  const bytes = Buffer.from(sealed, 'base64url');
  const decipher = createDecipheriv('aes-256-gcm', Buffer.from(key, 'base64url'), bytes.subarray(0, 12)).setAuthTag(
    bytes.subarray(12, 28),
  );
  return Buffer.concat([decipher.update(bytes.subarray(28)), decipher.final()]).toString('utf8');
}
