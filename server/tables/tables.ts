import { createHash } from 'node:crypto';

import type { FieldType } from '../../schema/define.ts';
import { described, recordNames, type Described } from '../../schema/index.ts';
import { fileTable } from '../media/holders.ts';
import { purgeIndexes } from '../media/purge.ts';
import { kept } from './kept.ts';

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

const columnType = (type: FieldType) => columnTypes[type.replace('!', '')] ?? plain;
const list = (names: readonly string[]) => names.map((name) => `"${name}"`).join(', ');
/** Names of indexes may have 63 characters; a hash keeps long ones apart. */
const indexName = (table: string, columns: readonly string[], kind: string) =>
  `${table.slice(0, 30)}_${kind}_${createHash('sha1')
    .update([table, kind, ...columns].join())
    .digest('hex')
    .slice(0, 10)}`;
/** The names that `indexName` gives, as a pattern of the database's. */
export const indexNames = '_(by|one)_[0-9a-f]{10}$';

interface Column {
  /** As it stands in "create table". */
  sql: string;
  /** SQL of what it holds when nothing was given, where it always has to hold something. */
  always?: string;
  /** The same for records that were written before it had to. */
  filler?: string;
}

export interface Table {
  name: string;
  columns: Record<string, Column>;
  indexes: string[];
  /** At most one live record for each combination of these. */
  unique?: { fields: readonly string[]; sql: string };
}

function columnOf(type: Described, name: string, field: FieldType): Column {
  const kind = columnType(field);
  const computed = type.generated?.[name];
  if (computed) return { sql: `"${name}" ${kind} generated always as (${computed}) stored` };
  if (name === type.key) return { sql: `"${name}" ${kind} primary key` };
  if (name !== '_version' && !type.sorted.has(name)) return { sql: `"${name}" ${kind}` };
  const always = name === '_version' ? '1' : kind.startsWith('text') ? `''` : '0';
  return {
    sql: `"${name}" ${kind} not null default ${always}`,
    always,
    filler: field.startsWith('Time') && name !== 'created' ? '"created"' : always,
  };
}

function tableOf(type: Described): Table {
  const indexed = new Map<string, readonly string[]>();
  const index = (...columns: string[]) => indexed.set(columns.join(), columns);
  for (const { by, sort } of Object.values(type.queries ?? {})) index(by, sort ?? 'created', type.key);
  for (const other of Object.values(described))
    for (const link of Object.values(other.links))
      if ('many' in link && link.many === type.name && ![...indexed.values()].some((columns) => columns[0] === link.by))
        index(link.by, 'created', type.key);
  const { name, unique } = type;
  return {
    name,
    columns: {
      ...Object.fromEntries(Object.entries(type.fields).map(([field, kind]) => [field, columnOf(type, field, kind)])),
      _author: { sql: `"_author" ${plain}` },
    },
    indexes: [...indexed.values()].map(
      (columns) => `create index if not exists "${indexName(name, columns, 'by')}" on "${name}" (${list(columns)})`,
    ),
    ...(unique && {
      unique: {
        fields: unique,
        sql: `create unique index if not exists "${indexName(name, unique, 'one')}" on "${name}" (${list(unique)}) where "_deleted" is not true`,
      },
    }),
  };
}

/** The table of each record type. */
export const recordTables = (): Table[] => recordNames.map((name) => tableOf(described[name]));

/** Tables that are not records: what the server keeps for itself. */
export const ownTables = [
  ...fileTable,
  ...purgeIndexes,
  // What belongs to deleted accounts, as it stood in its table.
  `create table if not exists "ArchivedRecord" ("userId" ${plain} not null, "record" text not null, "row" jsonb not null, "files" text[] not null)`,
  `create index if not exists "ArchivedRecord_user" on "ArchivedRecord" ("userId", "record")`,
  `create index if not exists "ArchivedRecord_id" on "ArchivedRecord" (("row"->>'id'))`,
  `create index if not exists "ArchivedRecord_files" on "ArchivedRecord" using gin ("files")`,
  `create table if not exists "Job" ("id" bigint generated always as identity primary key, "kind" text not null, "input" jsonb not null,
     "due" timestamptz not null default now(), "tries" int not null default 0, "error" text, "once" text unique)`,
  `alter table "Job" add column if not exists "made" timestamptz not null default now()`,
  // Until when a server has it, and how often one ended or stopped answering meanwhile.
  `alter table "Job" add column if not exists "held" timestamptz, add column if not exists "lost" int not null default 0`,
  `create index if not exists "Job_due" on "Job" ("due")`,
  `create table if not exists "Message" ("id" bigint generated always as identity primary key, "channel" text not null, "to" text not null,
     "subject" text, "body" text not null, "sent" timestamptz not null default now())`,
  `create index if not exists "Message_to" on "Message" ("to", "id")`,
  // Whether somebody has ever written in a conversation.
  `create index if not exists "NarevoChannelMessage_sender" on "NarevoChannelMessage" ("senderId", "channelId")`,
  // Whoever signs up is looked for among all who have been asked into a team.
  `create index if not exists "NarevoTeamInvites_asked" on "NarevoTeamInvites" ("emailOrPhone") where "status" = 'pending'`,
  `create table if not exists "StarEntry" ("id" bigint generated always as identity primary key, "userId" ${plain} not null,
     "stars" double precision not null, "reason" text not null, "about" text not null, "at" timestamptz not null default now(),
     unique ("userId", "reason", "about"))`,
  // An editor of a journal has shared it with somebody, changed what they may do, or removed them. The links, and shares with
  // an address, that there were before give that person nothing any more, whatever the clocks say.
  `create table if not exists "ShareDecision" ("storybookId" ${plain}, "userId" ${plain}, "before" text[] collate "C" not null, primary key ("storybookId", "userId"))`,
  // Bytes of what each account has written.
  `create table if not exists "AccountSpace" ("userId" ${plain} primary key, "texts" bigint not null)`,
  `create table if not exists "AcceptedChange" ("writeId" ${plain}, "userId" ${plain}, "key" ${plain}, "at" timestamptz not null default now(),
     primary key ("writeId", "userId", "key"))`,
  `create table if not exists "ShortLink" ("code" ${plain} primary key, "userId" ${plain}, "data" jsonb not null, "made" timestamptz not null default now())`,
  `create index if not exists "ShortLink_user" on "ShortLink" ("userId")`,
  // Lists of members that are or were taken in, with what became of each.
  `create table if not exists "TeamImport" ("id" ${plain} primary key, "userId" ${plain} not null, "teamId" ${plain} not null, "rows" jsonb not null,
     "log" jsonb not null default '{}', "made" timestamptz not null default now(), "over" boolean not null default false)`,
  // Its lines that were taken for headings, and not for people.
  `alter table "TeamImport" add column if not exists "headings" text[] not null default '{}'`,
  `create index if not exists "TeamImport_user" on "TeamImport" ("userId")`,
  ...kept,
];
