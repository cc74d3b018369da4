import { createCipheriv, createDecipheriv, createHmac, randomBytes } from 'node:crypto';

import type { Database } from './db/index.ts';

/** The server's secret: the one that was set, or one drawn at the first start and shared through the database. */
export async function serverSecret(db: Database, given: string | undefined): Promise<string> {
  if (given) {
    if (given.length < 32) throw new Error('SECRET must have at least 32 characters');
    return given;
  }
  await db.query(`insert into "Setting" ("name", "value") values ('secret', $1) on conflict do nothing`, [
    randomBytes(32).toString('base64url'),
  ]);
  const [row] = await db.query<{ value: string }>(`select "value" from "Setting" where "name" = 'secret'`);
  return row!.value;
}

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
