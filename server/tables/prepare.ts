import { createHash } from 'node:crypto';

import type { Database, Querier } from '../db/index.ts';
import { log } from '../log.ts';
import { fit } from './fit.ts';
import { migrations, type Migrations } from './migrations.ts';
import { ownTables, recordTables } from './tables.ts';

/** Several servers that start at once wait here for each other. Indexes on tables with many rows take their time. */
const alone = <Result>(db: Database, steps: (tx: Querier) => Promise<Result>): Promise<Result> =>
  db.transaction(
    async (tx) => {
      await tx.query('select pg_advisory_xact_lock(4711)');
      return steps(tx);
    },
    { patient: true },
  );

/** Whether nobody has prepared it yet. After waiting for another server, `to_regclass` would still say what it knew before. */
export const isNew = async (on: Querier): Promise<boolean> => {
  const there = `select 1 from pg_tables where schemaname = current_schema() and tablename = 'Setting'`;
  return (await on.query(there)).length === 0;
};

const setting = async (on: Querier, name: string) =>
  (await on.query<{ value: string }>(`select "value" from "Setting" where "name" = $1`, [name]))[0]?.value;

const keep = (tx: Querier, name: string, value: string) =>
  tx.query(
    `insert into "Setting" ("name", "value") values ($1, $2) on conflict ("name") do update set "value" = excluded."value"`,
    [name, value],
  );

/** Brings the database to the form that the descriptions ask for, or says what stands in the way. */
export async function prepareTables(db: Database, numbered: Migrations = migrations): Promise<void> {
  const tables = recordTables();
  const form = createHash('sha256')
    .update(JSON.stringify([tables, ownTables, Object.keys(numbered)]))
    .digest('hex');
  if (!(await isNew(db)) && (await setting(db, 'form')) === form) return;
  while (await nextStep(db, numbered));
  await alone(db, async (tx) => {
    const misfits = await fit(tx, tables);
    if (misfits.length)
      throw new Error(
        `The database does not fit this program: ${misfits.join('; ')}. Say in server/tables/migrations.ts what becomes of it.`,
      );
    for (const statement of ownTables) await tx.query(statement);
    await keep(tx, 'form', form);
  });
}

/** Takes the first step that the database has not taken yet; false when there is none. A new database needs none. */
const nextStep = (db: Database, numbered: Migrations): Promise<boolean> =>
  alone(db, async (tx) => {
    const numbers = Object.keys(numbered).map(Number);
    const newest = Math.max(0, ...numbers);
    if (await isNew(tx)) {
      await tx.query(`create table "Setting" ("name" text primary key, "value" text not null)`);
      await keep(tx, 'steps', String(newest));
    }
    const taken = Number((await setting(tx, 'steps')) ?? 0);
    if (taken > newest)
      throw new Error(
        `This database belongs to a newer Narevo (it has taken step ${taken}, and this one knows ${newest}): start that one, or restore a backup from before.`,
      );
    const next = numbers.find((number) => number > taken);
    if (next === undefined) return false;
    const step = numbered[next]!;
    try {
      await (typeof step === 'string' ? tx.query(step) : step(tx));
    } catch (error) {
      throw new Error(`Step ${next} of the database failed and left nothing behind: ${String(error)}`, {
        cause: error,
      });
    }
    await keep(tx, 'steps', String(next));
    log.info(`the database has taken step ${next}`);
    return true;
  });
