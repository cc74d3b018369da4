import { described, type RecordName } from '../../schema/index.ts';
import type { Querier } from '../db/index.ts';
import { asked, type Condition } from './fragments.ts';
import { mayKnow } from './index.ts';

/** Whether a condition holds for a stored record and this caller. */
export async function holds(
  on: Querier,
  caller: string,
  record: RecordName,
  key: unknown,
  condition: Condition,
): Promise<boolean> {
  // The caller is always bound, also for conditions that do not look at them.
  const rows = await on.query(
    `select 1 from (select $1::text) k, "${record}" r where r."${described[record].key}" = $2 and ${condition('r')}`,
    [caller, key],
  );
  return rows.length > 0;
}

/**
 * Whether a condition holds for a record as somebody wants to write it. Asked before it is stored: a share or a role
 * must not be what gives its maker the right to make it. With a name, the question stays prepared.
 */
export async function wouldHold(
  on: Querier,
  caller: string,
  record: RecordName,
  row: object,
  condition: Condition,
  name?: string,
): Promise<boolean> {
  const rows = await on.query(
    `select 1 from (select $1::text) k, jsonb_populate_record(null::"${record}", $2::jsonb) r where ${condition('r')}`,
    [caller, JSON.stringify(row)],
    name,
  );
  return rows.length > 0;
}

/** Those of the people who may know of a record, in one question however many they are. */
export async function whoKnows(
  on: Querier,
  record: RecordName,
  key: string,
  people: Iterable<string>,
): Promise<Set<string>> {
  const rows = await on.query<{ id: string }>(
    `select p.id from "${record}" r, unnest($1::text[]) p(id) where r."${described[record].key}" = $2 and ${asked(mayKnow(record, 'r'), 'p.id')}`,
    [[...people], key],
    `who knows ${record}`,
  );
  return new Set(rows.map(({ id }) => id));
}
