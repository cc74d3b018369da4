import type { RecordName } from '../../schema/index.ts';
import type { Querier } from '../db/index.ts';

interface Rows {
  /** SQL that gives a number `n` and whatever else the fields are made of. */
  from: string;
  by: string;
  /** Minutes after the first day of 2025. */
  minute: string;
  fields: Record<string, string>;
}

/** One statement for each record type. The same numbers always make the same records. */
export async function fill(
  tx: Querier,
  record: RecordName,
  { from, by, minute, fields }: Rows,
  values: unknown[] = [],
): Promise<void> {
  const time = `to_char(timestamp '2025-01-01' + make_interval(mins => (${minute})::int), 'YYYY-MM-DD"T"HH24:MI:SS.MS"Z"')`;
  const all: Record<string, string> = {
    ...fields,
    _author: by,
    created: 's.time',
    modified: 's.time',
    createdAt: 's.time',
    updatedAt: 's.time',
    _lastChangedAt: '1735689600000',
  };
  await tx.query(
    `insert into "${record}" (${Object.keys(all)
      .map((name) => `"${name}"`)
      .join(', ')})
     select ${Object.values(all).join(', ')} from (select *, ${time} as time from (${from}) f) s on conflict do nothing`,
    values,
  );
}

export const numbers = (to: number) => `select n from generate_series(1, ${to}) n`;

/** An element of a parameter that is a list; the same number always gives the same. */
export const oneOf = (parameter: string, number: string) =>
  `(${parameter}::text[])[1 + (${number}) % cardinality(${parameter}::text[])]`;

/** So many people with the ids "<group>-user-1" and on, called "<name> 1" and on. A third of them have no picture. */
export function fillPeople(tx: Querier, group: string, name: string, count: number, pictures: string[]): Promise<void> {
  const id = `'${group}-user-' || n`;
  const fields = {
    id,
    username: id,
    fullName: `'${name} ' || n`,
    email: `'${name.toLowerCase()}' || n || '@example.com'`,
    phoneNumber: `'+'`,
    profilePic: `case when n % 3 > 0 then ${oneOf('$1', 'n')} end`,
    isActive: 'true',
    acccountType: `'normal'`,
    languageCodeId: `'en-us'`,
  };
  return fill(tx, 'NarevoUser', { from: numbers(count), by: id, minute: 'n', fields }, [pictures]);
}
