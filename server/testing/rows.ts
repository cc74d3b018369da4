import { randomUUID } from 'node:crypto';

import { described, type RecordName } from '../../schema/index.ts';
import type { Querier } from '../db/index.ts';

export type Row = Record<string, unknown>;

/** Stores a record as it is, whoever would have the right to write it, and gives its key. */
export async function storeRow(db: Querier, record: RecordName, row: Row): Promise<string> {
  const time = '2026-05-01T10:00:00.000Z';
  const { key } = described[record];
  const all: Row = { [key]: randomUUID(), created: time, modified: time, ...row };
  const names = Object.keys(all);
  await db.query(
    `insert into "${record}" (${names.map((name) => `"${name}"`).join()}) values (${names.map((_, at) => `$${at + 1}`).join()})`,
    Object.values(all),
  );
  return String(all[key]);
}
