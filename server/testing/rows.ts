import { randomUUID } from 'node:crypto';

import { described, type RecordName } from '../../schema/index.ts';
import type { Querier } from '../db/index.ts';
import type { Person } from './index.ts';

export type Row = Record<string, unknown>;

/** How somebody's write of a record is refused; "" when it holds. */
export const refusalOf = (person: Pick<Person, 'refusal'>, name: string, input: Row): Promise<string> =>
  person.refusal(
    `mutation ($input: ${name[0]!.toUpperCase()}${name.slice(1)}Input!) { ${name}(input: $input) { _version } }`,
    { input },
  );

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
