import { described, type RecordName } from '../../schema/index.ts';
import type { Querier } from '../db/index.ts';

export type Row = Record<string, unknown>;

/** A record of the server's own making, with the fields that every record has. */
export const recordAt = (time: Date, row: Row): Row => {
  const iso = time.toISOString();
  return {
    created: iso,
    modified: iso,
    createdAt: iso,
    updatedAt: iso,
    _lastChangedAt: time.getTime(),
    _version: 1,
    ...row,
  };
};

/** Puts records in by one statement. All of them have the fields of the first. */
export async function insert(tx: Querier, record: RecordName, rows: readonly Row[]): Promise<void> {
  if (!rows[0]) return;
  const type = described[record];
  const names = Object.keys(rows[0])
    .filter((name) => !type.generated?.[name])
    .map((name) => `"${name}"`)
    .join(', ');
  await tx.query(
    `insert into "${record}" (${names}) select ${names} from json_populate_recordset(null::"${record}", $1) on conflict do nothing`,
    [JSON.stringify(rows)],
  );
}
