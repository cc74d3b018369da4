/*
 * Turns the record descriptions into SQL and brings the database up to it. Each description
 * becomes a table, its columns and its indexes; the server's own tables and the trigger that
 * counts moments follow, since that trigger needs the table of moments. The whole list is hashed,
 * and `prepareTables` runs it in one transaction only if "Setting" holds another hash. Existing
 * tables, columns and indexes are recognised by name alone, so a field whose type changes is not
 * altered here.
 */
import { createHash } from 'node:crypto';

import type { FieldType } from '../../schema/define.ts';
import { described, recordNames, type Described } from '../../schema/index.ts';
import { fileTable } from '../media/holders.ts';
import type { Database } from './index.ts';

/**
 * Ids and times are compared byte by byte, which is their order and the fastest there is.
 * Times are kept as the ISO-8601 texts that travel in records: no conversion on the way out.
 */
const plain = 'text collate "C"';
const columnTypes: Record<string, string> = {
  ID: plain,
  Time: plain,
  String: 'text',
  Texts: 'text[]',
  Int: 'bigint',
  Float: 'double precision',
  Boolean: 'boolean',
};

/**
 * 'String!' loses its mark and becomes `text`; a type without an entry falls back to text in byte
 * order. The mark adds no `not null`, so the database itself does not insist on required fields.
 */
const columnType = (type: FieldType) => columnTypes[type.replace('!', '')] ?? plain;
/**
 * Without the quotes Postgres would fold "storybookId" to lower case and not find the column.
 */
const list = (names: readonly string[]) => names.map((name) => `"${name}"`).join(', ');
/** Names of indexes may have 63 characters; a hash keeps long ones apart. */
const indexName = (table: string, columns: readonly string[], kind: string) =>
  `${table.slice(0, 30)}_${kind}_${createHash('sha1')
    .update([table, kind, ...columns].join())
    .digest('hex')
    .slice(0, 10)}`;

/** Fields that lists are sorted by always hold something, so that every record has its place. */
export const sortFields = (type: Described) =>
  new Set(['created', ...Object.values(type.queries ?? {}).flatMap((index) => (index.sort ? [index.sort] : []))]);

/**
 * The order counts: the table comes first with its key, then the other columns, then the indexes
 * that name them.
 */
function statements(type: Described): string[] {
  const table = `"${type.name}"`;
  const sorted = sortFields(type);
  const column = ([name, field]: [string, FieldType]) => {
    // A computed column returns early because Postgres allows no default beside a generated value.
    const computed = type.generated?.[name];
    if (computed) return `"${name}" ${columnType(field)} generated always as (${computed}) stored`;
    // The defaults also fill rows that exist when the column is added. A null sort value would
    // make the comparison `(sort, key) > (...)` null, and the record would vanish from later
    // pages. Because the default is '', a field to sort by has to be kept as text. `_version`
    // starts at 1, as null + 1 would stay null.
    return `"${name}" ${columnType(field)}${sorted.has(name) ? ` not null default ''` : name === '_version' ? ' not null default 1' : ''}`;
  };
  const entries = Object.entries(type.fields);
  const first = entries.filter(([name]) => name === type.key);
  const rest = entries.filter(([name]) => name !== type.key);
  const indexed = new Map<string, readonly string[]>();
  // Equal column lists share one entry, so two queries with the same `by` and `sort` make one
  // index. The key comes last because lists order by sort field and then key, and page tokens go
  // on from that pair.
  const index = (...columns: string[]) => indexed.set(columns.join(), columns);
  for (const { by, sort } of Object.values(type.queries ?? {})) index(by, sort ?? 'created', type.key);
  // Lists within a record look up the other table by `link.by`. They get an index of their own
  // only if none begins with that column, which is why the indexes for queries are gathered first.
  for (const other of Object.values(described))
    for (const link of Object.values(other.links))
      if ('many' in link && link.many === type.name && ![...indexed.values()].some((columns) => columns[0] === link.by))
        index(link.by, 'created', type.key);
  // The unique index passes over deleted records, so the same combination can be stored again once
  // the earlier one is marked as deleted.
  return [
    `create table if not exists ${table} (${first.map(([name]) => `"${name}" ${plain} primary key`).join()}, "_author" ${plain})`,
    ...rest.map((entry) => `alter table ${table} add column if not exists ${column(entry)}`),
    ...[...indexed.values()].map(
      (columns) => `create index if not exists "${indexName(type.name, columns, 'by')}" on ${table} (${list(columns)})`,
    ),
    ...(type.unique
      ? [
          `create unique index if not exists "${indexName(type.name, type.unique, 'one')}" on ${table} (${list(type.unique)}) where "_deleted" is not true`,
        ]
      : []),
  ];
}

/** Tables that are not records: what the server keeps for itself. */
const own = [
  `create table if not exists "Setting" ("name" text primary key, "value" text not null)`,
  ...fileTable,
  `create table if not exists "Job" ("id" bigint generated always as identity primary key, "kind" text not null, "input" jsonb not null,
     "due" timestamptz not null default now(), "tries" int not null default 0, "error" text, "once" text unique)`,
  `create index if not exists "Job_due" on "Job" ("due")`,
  `create table if not exists "Message" ("id" bigint generated always as identity primary key, "channel" text not null, "to" text not null,
     "subject" text, "body" text not null, "sent" timestamptz not null default now())`,
  `create index if not exists "Message_to" on "Message" ("to", "id")`,
  `create table if not exists "StarEntry" ("id" bigint generated always as identity primary key, "userId" ${plain} not null,
     "stars" double precision not null, "reason" text not null, "about" text not null, "at" timestamptz not null default now(),
     unique ("userId", "reason", "about"))`,
  `create table if not exists "AcceptedChange" ("writeId" ${plain}, "userId" ${plain}, "key" ${plain}, "at" timestamptz not null default now(),
     primary key ("writeId", "userId", "key"))`,
  `create table if not exists "ShortLink" ("code" ${plain} primary key, "userId" ${plain}, "data" jsonb not null, "made" timestamptz not null default now())`,
  `create index if not exists "ShortLink_user" on "ShortLink" ("userId")`,
  // The number of live moments stays right whoever writes them, and however many write at once.
  `create or replace function count_moments() returns trigger language plpgsql as $$
   declare change int := (case when tg_op <> 'DELETE' and new."_deleted" is not true then 1 else 0 end)
     - (case when tg_op <> 'INSERT' and old."_deleted" is not true then 1 else 0 end);
   begin
     if change <> 0 then
       update "NarevoStorybook" set "numberActiveMoments" = coalesce("numberActiveMoments", 0) + change
       where "id" = case when tg_op = 'DELETE' then old."storybookId" else new."storybookId" end;
     end if;
     return null;
   end $$`,
  `create or replace trigger count_moments after insert or delete or update of "_deleted" on "NarevoMoment"
   for each row execute function count_moments()`,
];

/** Brings the database to the form that the descriptions ask for; what is there already stays as it is. */
export async function prepareTables(db: Database): Promise<void> {
  const wanted = [...recordNames.flatMap((name) => statements(described[name])), ...own];
  const form = createHash('sha256').update(wanted.join('\n')).digest('hex');
  // In a new database "Setting" does not exist and the query fails; the empty list then counts as
  // an unknown form, and everything is created.
  const known = await db
    .query<{ value: string }>(
      `select "value" from "Setting" where "name" = 'form' and to_regclass('"Setting"') is not null`,
    )
    .catch(() => []);
  if (known[0]?.value === form) return;
  await db.transaction(async (tx) => {
    // Indexes on tables with many rows take their time.
    await tx.query('set local statement_timeout = 0');
    // Servers that start together take turns here, and the end of the transaction releases the
    // lock. One that has waited does not read the form again but runs the list once more, so
    // statements have to bear repetition.
    await tx.query('select pg_advisory_xact_lock(4711)');
    for (const statement of wanted) await tx.query(statement);
    // Written in the same transaction, so the new hash is kept only together with the changes it
    // stands for.
    await tx.query(
      `insert into "Setting" ("name", "value") values ('form', $1) on conflict ("name") do update set "value" = excluded."value"`,
      [form],
    );
  });
}
