/*
 * Compares the live columns and indexes of the record tables with their descriptions and alters
 * them where no value gets lost. `fit` creates absent tables outright and gives each existing one
 * an empty temporary twin, so that both sides of the comparison are in Postgres's own spelling.
 * `fitColumns` then mends or reports each column, and `fitIndexes` follows only when nothing was
 * reported. It needs one open transaction on one connection: the twins vanish on commit, and what
 * was altered before a misfit turned up is undone only by a rollback.
 */
import type { Querier } from '../db/index.ts';
import { indexNames, type Table } from './tables.ts';

interface Column {
  table: string;
  name: string;
  /**
   * Includes the collation where it isn't the default, so another collation counts as another
   * type.
   */
  type: string;
  /** SQL of what the database computes it from. */
  computed: string | null;
  filled: boolean;
}
type Columns = Map<string, Column>;

/** The columns of all tables in a schema, in the database's own words. */
async function columnsIn(tx: Querier, schema: string): Promise<Map<string, Columns>> {
  // `concat` skips nulls, so a column with the default collation keeps its bare type, as in
  // `boolean`. A plain default is not taken for a computation: only generated columns fill
  // `computed`.
  const columns = await tx.query<Column>(
    `select relname as "table", attname as "name", attnotnull as "filled",
       concat(format_type(atttypid, atttypmod), ' collate ' || (select collname from pg_collation c where c.oid = attcollation and collname <> 'default')) as "type",
       case when attgenerated <> '' then pg_get_expr(adbin, adrelid) end as "computed"
     from pg_class t join pg_attribute on attrelid = t.oid left join pg_attrdef on adrelid = attrelid and adnum = attnum
     where relnamespace = ${schema} and relkind = 'r' and attnum > 0 and not attisdropped`,
  );
  const tables = Map.groupBy(columns, ({ table }) => table);
  return new Map([...tables].map(([table, all]) => [table, new Map(all.map((column) => [column.name, column]))]));
}

const holdsSome = async (tx: Querier, table: string, condition = 'true') =>
  (await tx.query(`select 1 from "${table}" where ${condition} limit 1`)).length > 0;

/**
 * Gives the record tables the form of their descriptions where nothing can get lost: what is missing is added, what is
 * computed is computed anew, and what always has to hold something is filled. Gives a sentence for everything else.
 */
export async function fit(tx: Querier, tables: Table[]): Promise<string[]> {
  const before = await columnsIn(tx, 'current_schema()::regnamespace');
  const old = tables.filter(({ name }) => before.has(name));
  const added = tables.filter(({ name }) => !before.has(name));
  const columnsOf = ({ columns }: Table) =>
    Object.values(columns)
      .map(({ sql }) => sql)
      .join(', ');
  for (const table of added) await tx.query(`create table "${table.name}" (${columnsOf(table)})`);

  // Only the database knows in which words it writes down a form.
  for (const table of old)
    await tx.query(`create temporary table "new ${table.name}" (${columnsOf(table)}) on commit drop`);
  const wanted = await columnsIn(tx, 'pg_my_temp_schema()');
  const misfits: string[] = [];
  for (const table of old)
    misfits.push(...(await fitColumns(tx, table, before.get(table.name)!, wanted.get(`new ${table.name}`)!)));

  const known = new Set(tables.map(({ name }) => name));
  // A new table beside an undescribed one with records looks like a rename, which would leave the
  // records behind. Without a new table, or where it is empty, the undescribed one just stays.
  for (const [name, columns] of before)
    if (added.length && columns.has('_author') && !known.has(name) && (await holdsSome(tx, name)))
      misfits.push(`there are records of the type ${name}, which has no description, while ${added[0]!.name} is new`);
  if (!misfits.length) for (const table of tables) misfits.push(...(await fitIndexes(tx, table)));
  return misfits;
}

async function fitColumns(
  tx: Querier,
  { name: table, columns }: Table,
  before: Columns,
  wanted: Columns,
): Promise<string[]> {
  const change = (text: string) => tx.query(`alter table "${table}" ${text}`);
  const misfits: string[] = [];
  const added: string[] = [];
  for (const [name, { sql, always, filler }] of Object.entries(columns)) {
    const [is, shall] = [before.get(name), wanted.get(name)!];
    if (!is) {
      await change(`add column ${sql}`);
      // Rows that were there already take `filler` where it differs from `always`, the default for
      // later ones.
      if (filler !== always) await tx.query(`update "${table}" set "${name}" = ${filler}`);
      added.push(name);
    } else if (is.computed && shall.computed) {
      // Its values follow from other columns, so dropping it loses nothing. Indexes on it go with
      // it, and `fitIndexes` makes them again.
      if (is.type !== shall.type || is.computed !== shall.computed)
        await change(`drop column "${name}", add column ${sql}`);
    } else if (is.type !== shall.type || is.computed !== shall.computed)
      misfits.push(`"${name}" of ${table} is ${formOf(is)} and should be ${formOf(shall)}`);
    else if (shall.filled && !is.filled) {
      // Nulls go first, since Postgres refuses `not null` while one is left.
      await tx.query(`update "${table}" set "${name}" = ${filler} where "${name}" is null`);
      await change(`alter "${name}" set default ${always}, alter "${name}" set not null`);
    } else if (is.filled && !shall.filled) await change(`alter "${name}" drop not null, alter "${name}" drop default`);
  }
  for (const [name, { computed }] of before)
    if (added.length && !columns[name] && !computed && (await holdsSome(tx, table, `"${name}" is not null`)))
      misfits.push(`"${name}" of ${table} holds something but has no description, while "${added[0]}" is new`);
  return misfits;
}

const formOf = ({ type, computed }: Column) => (computed ? `computed as ${computed}` : type);

async function fitIndexes(tx: Querier, { name, indexes, unique }: Table): Promise<string[]> {
  const there = await tx.query<{ index: string }>(
    `select indexname as index from pg_indexes where schemaname = current_schema() and tablename = $1 and indexname ~ $2`,
    [name, indexNames],
  );
  // An index is wanted if its quoted name occurs in this SQL, so a changed definition is noticed
  // only under a changed name.
  const wanted = [...indexes, ...(unique ? [unique.sql] : [])].join('\n');
  // One that kept records apart would still do so.
  for (const { index } of there) if (!wanted.includes(`"${index}"`)) await tx.query(`drop index "${index}"`);
  // These run each time, so they have to bear an index that is there already.
  for (const index of indexes) await tx.query(index);
  if (!unique || there.some(({ index }) => unique.sql.includes(`"${index}"`))) return [];
  const fields = unique.fields.map((field) => `"${field}"`).join(', ');
  // Counts groups, not records: three live records with the same fields are one group. Those with
  // a null among the fields are left out. Asking first gives a sentence, where creating the index
  // would fail and abort the transaction.
  const [twins] = await tx.query<{ groups: number }>(
    `select count(*) as groups from (select 1 from "${name}" where "_deleted" is not true and num_nulls(${fields}) = 0 group by ${fields} having count(*) > 1) g`,
  );
  if (twins!.groups)
    return [`${name} may have one live record for each ${fields}, and ${twins!.groups} of these have more`];
  await tx.query(unique.sql);
  return [];
}
