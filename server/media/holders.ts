import type { RecordName } from '../../schema/index.ts';
import type { Querier } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import { closed, journal, me, personal, type Condition } from '../rules/fragments.ts';
import { mayKnow } from '../rules/index.ts';
import { checkName, folders, videoOf, type Place } from './places.ts';

interface Holder {
  record: RecordName;
  field: string;
  /** Who sees the file, where that is not everybody who may read the record. */
  read?: Condition;
  /** What else must be alive for the record to need its file. */
  part?: { of: RecordName; by: string };
}

/**
 * The fields that name stored files. They decide who may read a file, and how long it is kept: what nobody holds
 * is cleared away after some days, so names that are kept anywhere else belong here too.
 */
const holders: readonly Holder[] = [
  { record: 'NarevoStorybook', field: 'filename' },
  { record: 'MomentMedia', field: 'filename', part: { of: 'NarevoMoment', by: 'momentId' } },
  { record: 'NarevoUser', field: 'profilePic' },
  { record: 'NarevoUser', field: 'customAppBackgroundImage', read: personal },
  { record: 'NarevoTeam', field: 'teamImage' },
  { record: 'NarevoUserEbook', field: 'ebookPath' },
  { record: 'NarevoUserEbook', field: 'coverImagePath' },
  { record: 'NarevoChannel', field: 'profilePic' },
  { record: 'NarevoChannelMessage', field: 'filename', part: { of: 'NarevoChannel', by: 'channelId' } },
];

export const fileFields = (record: RecordName): string[] =>
  holders.filter((holder) => holder.record === record).map(({ field }) => field);

/** What the names of a video and its still have in common. */
export const videoKey = (name: string) => `split_part(${name}, '.', 1)`;

/** How the name of a copied journal's file tells where it comes from. */
const sourceKey = (name: string) => `replace(regexp_replace(${name}, '\\.', '__'), '-', '_')`;

/** One row for each name under which somebody may upload; without a path, nothing has been stored yet. */
export const fileTable = [
  `create table if not exists "MediaFile" ("name" text primary key, "owner" text, "path" text, "type" text,
     "size" bigint, "stored" timestamptz not null default now())`,
  // How large a picture is, upright; 0 if it can't be read.
  `alter table "MediaFile" add column if not exists "width" int, add column if not exists "height" int`,
  // Bytes of the copies of a picture, which count for its owner like the file.
  `alter table "MediaFile" add column if not exists "copies" bigint`,
  `create index if not exists "MediaFile_kept" on "MediaFile" ("owner") include ("size", "copies")`,
  `drop index if exists "MediaFile_owner"`,
  `create index if not exists "MediaFile_video" on "MediaFile" (${videoKey('"name"')})`,
  `create index if not exists "MediaFile_source" on "MediaFile" (${sourceKey('"name"')})`,
  ...holders.map(({ record, field }) => `create index if not exists "${record}_${field}" on "${record}" ("${field}")`),
];

function held(name: string, condition: (holder: Holder) => string): string {
  const ways = holders.map((holder) => {
    const { record, field } = holder;
    return `exists (select 1 from "${record}" h where h."${field}" = ${name} and ${condition(holder)})`;
  });
  return `(${ways.join(' or ')})`;
}

/** Whether a record needs the file, or did until lately; `since` is SQL for a time in milliseconds. */
export const needed = (name: string, since: string) => {
  const alive = (row: string) => `(${row}."_deleted" is not true or ${row}."_lastChangedAt" > ${since})`;
  const inUse = held(name, ({ part }) =>
    part
      ? `${alive('h')} and exists (select 1 from "${part.of}" p where p."id" = h."${part.by}" and ${alive('p')})`
      : alive('h'),
  );
  // Whoever has deleted their account may come back.
  return `(${inUse} or exists (select 1 from "ArchivedRecord" a where a."files" @> array[${name}]))`;
};

/** Those of the files that the caller has uploaded, or finds in a record that they may read. */
export async function readableFiles(on: Querier, caller: string | null, names: string[]): Promise<Set<string>> {
  const shown = held('n', ({ record, read }) => `h."_deleted" is not true and ${read?.('h') ?? mayKnow(record, 'h')}`);
  const rows = await on.query<{ name: string }>(
    `select n as name from unnest($2::text[]) n
     where exists (select 1 from "MediaFile" f where f."name" = n and f."owner" = ${me}) or ${shown}`,
    [caller, names],
  );
  return new Set(rows.map(({ name }) => name));
}

/** For whom the addresses are that a link shows to people without an account. */
export const visitorBy = (code: string) => `link ${code}`;

/** SQL: whether a link came with an invitation that still stands: the journal is shared with that address or number. */
export const invitesTo = (link: string) =>
  `exists (select 1 from "NarevoStorybookSharesAndInvites" i join "NarevoStorybook" k on k."id" = i."storybookId" and not ${closed('k')}
     where i."storybookId" = ${link}."data"->>'storyId'
     and i."shareToUserID" = ${link}."data"->>'emailOrPhone' and i."shareFromUserID" = ${link}."userId"
     and i."_deleted" is not true and i."deleteTime" is null)`;

/** Whoever made the link, for as long as it opens the journal that shows one of the files. */
async function makerOf(on: Querier, code: string, names: string[]): Promise<string | undefined> {
  const [link] = await on.query<{ maker: string }>(
    `select s."userId" as maker from "ShortLink" s join "NarevoStorybook" j on j."id" = split_part(s."data"->>'storyId', '_', 1)
     where s."code" = $1 and not ${closed('j')}
       and (${invitesTo('s')} or exists (select 1 from "NarevoStorybookLink" l where l."_author" = s."userId" and l."storybookId" = j."id"
         and right(l."link", length(s."code") + 3) = '/l/' || s."code" and l."_deleted" is not true and l."deleteTime" is null))
       and (j."filename" = any($2) or exists (select 1 from "NarevoMoment" m join "MomentMedia" p on p."momentId" = m."id"
         where m."storybookId" = j."id" and p."filename" = any($2) and p."_deleted" is not true and m."_deleted" is not true))`,
    [code, names],
  );
  return link?.maker;
}

/** Whether somebody who was given the address of a file may still see it. A still is seen with its video. */
export async function mayView(on: Querier, viewer: string | null, { path, name }: Place): Promise<boolean> {
  const videos = path.startsWith(folders['video-thumbs'].path)
    ? await on.query<{ name: string }>(`select "name" from "MediaFile" where ${videoKey('"name"')} = $1`, [
        videoOf(name),
      ])
    : [];
  const names = [name, ...videos.map((video) => video.name)];
  const code = viewer?.startsWith(visitorBy('')) ? viewer.slice(visitorBy('').length) : undefined;
  const reader = code === undefined ? viewer : await makerOf(on, code, names);
  return reader !== undefined && (await readableFiles(on, reader, names)).size > 0;
}

interface Claim {
  owner: string | null;
  path: string | null;
  /** Nobody had it before. */
  isNew: boolean;
}

/**
 * Takes a name for the caller, who may upload under it from now on. Gives its owner: the first who took it.
 * Stills go by the beginning of their video's name, so a new name may not begin like one of somebody else.
 */
export async function claimName(on: Querier, caller: string | null, name: string): Promise<Claim> {
  const [file] = await on.query<Claim>(
    `insert into "MediaFile" ("name", "owner") select $1, $2
     where exists (select 1 from "MediaFile" where "name" = $1)
       or not exists (select 1 from "MediaFile" where ${videoKey('"name"')} = ${videoKey('$1')} and "owner" is distinct from $2)
     on conflict ("name") do update set "name" = excluded."name" returning "owner", "path", xmax = 0 as "isNew"`,
    [name, caller],
  );
  if (!file) throw new Refusal('notAllowed', 'this name belongs to another file');
  return file;
}

/** Gives a name free again under which nothing came, unless a record waits for its file. */
export async function dropClaim(on: Querier, name: string): Promise<void> {
  await on.query(`delete from "MediaFile" where "name" = $1 and "path" is null and not ${needed('$1', '0')}`, [name]);
}

/**
 * Checks a file that the caller puts into a record, and gives the name to store. A record keeps its file, and makes it
 * readable to others: what is somebody else's has to end when they delete it. Templates are there to be copied.
 */
export async function holdFile(on: Querier, caller: string, given: string): Promise<string> {
  const name = await sourceOf(on, checkName(given));
  const { owner } = await claimName(on, caller, name);
  if (owner === caller || (await isOfTemplate(on, caller, name))) return name;
  // What the server has drawn or made itself.
  if (owner === null && (await readableFiles(on, caller, [name])).has(name)) return name;
  throw new Refusal('notAllowed', 'this file belongs to somebody else');
}

/** Whether a template that the caller may read shows the file. */
async function isOfTemplate(on: Querier, caller: string, name: string): Promise<boolean> {
  const readable = `j."astate" in ('public-template', 'private-template') and ${journal.read('j')}`;
  const found = await on.query(
    `select 1 from "NarevoStorybook" j where j."filename" = $2 and ${readable}
     union all select 1 from "MomentMedia" p join "NarevoMoment" m on m."id" = p."momentId"
       join "NarevoStorybook" j on j."id" = m."storybookId"
       where p."filename" = $2 and p."_deleted" is not true and m."_deleted" is not true and ${readable} limit 1`,
    [caller, name],
  );
  return found.length > 0;
}

/** Copied journals share the files of their source. */
async function sourceOf(on: Querier, name: string): Promise<string> {
  const source = /^tmplt-([^-]+)-/.exec(name)?.[1];
  if (!source) return name;
  const [file] = await on.query<{ name: string }>(
    `select "name" from "MediaFile" where ${sourceKey('"name"')} = $1 limit 1`,
    [source],
  );
  return file?.name ?? name;
}
