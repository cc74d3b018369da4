/*
 * Runs `prepareTables` on real Postgres databases that start out in an old form. `beforeAll` loads
 * the dump once, and each call of `oldDatabase` copies the result, so that no test sees another's
 * changes. A test then sets up its deviation in SQL, prepares with the real steps or its own, and
 * looks at rows or compares whole forms through `formOf`. Connections made by `connect` gather in
 * `open` for `afterAll` to close.
 */
import { randomUUID } from 'node:crypto';
import { createReadStream } from 'node:fs';
import path from 'node:path';

import { afterAll, beforeAll, expect, inject, it } from 'vitest';

import { dump, loadDump } from '../db/dump.ts';
import { openDatabase, type Database } from '../db/index.ts';
import { teamRoles } from '../seed/roles.ts';
import { testServer } from '../testing/index.ts';
import type { Migrations } from './migrations.ts';
import { prepareTables } from './prepare.ts';

/** A database of the time before the first step. Ann has two journals in it, of which one moment is deleted. */
const before = path.join(import.meta.dirname, 'before.sql');

/**
 * Keeps the databases of several runs on one cluster apart.
 */
const run = randomUUID().slice(0, 8);
/**
 * The injected address has to end in `/postgres`, or the replacement does nothing and each name
 * leads to the same database.
 */
const addressOf = (name: string) => inject('cluster').replace(/\/postgres$/, `/${name}`);
const admin = openDatabase(inject('cluster'), { connections: 1 });
const open: Database[] = [];
const connect = (name: string) => {
  const db = openDatabase(addressOf(name));
  open.push(db);
  return db;
};

beforeAll(async () => {
  await admin.query(`create database before_${run}`);
  // Not opened through `connect`, since it has to be closed before the first test: Postgres
  // doesn't copy a template that others are connected to.
  const db = openDatabase(addressOf(`before_${run}`));
  const client = await db.pool.connect();
  await loadDump(client, createReadStream(before));
  client.release();
  await db.close();
});
afterAll(async () => {
  await Promise.all(open.map((db) => db.close()));
  await admin.close();
});

let number = 0;
/**
 * The name ends in `number`, which stays as it is until the next call, so a test can address its
 * latest database again.
 */
async function oldDatabase(change?: string): Promise<Database> {
  const name = `old_${run}_${++number}`;
  await admin.query(`create database ${name} template before_${run}`);
  const db = connect(name);
  if (change) await db.query(change);
  return db;
}

it('serves the journals of an old database, which has the form of a new one from then on', async () => {
  // Day 1 gets no photo, so the first photo of both journals has to be that of Day 2.
  const db = await oldDatabase(
    `insert into "MomentMedia" ("id", "momentId", "mediatype", "filename", "created")
     select "id", "id", 'image', "title" || '.jpg', '' from "NarevoMoment" where "title" <> 'Day 1';
     update "NarevoMoment" set "location" = '48.8566° N, 2.3522° E' where "title" = 'Day 3'`,
  );
  // The test doesn't call `prepareTables` itself: starting the server has to do it.
  const server = await testServer({ DATABASE_URL: addressOf(`old_${run}_${number}`) });
  const signedIn = await fetch(`${server.url}/api/auth/sign-in/email`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', 'x-client': 'app' },
    body: JSON.stringify({ email: 'ann@example.com', password: 'correct horse battery' }),
  });
  const { user } = (await signedIn.json()) as { user: { id: string } };
  const answer = await fetch(`${server.url}/graphql`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', authorization: `Bearer ${signedIn.headers.get('set-auth-token')}` },
    body: JSON.stringify({
      query: `{ NarevoStorybookUser(userId: "${user.id}", sortDirection: ASC) { items { name numberActiveMoments firstPhoto narevoMoments { items { title } } } } }`,
    }),
  });
  const moments = (...days: number[]) => ({ items: days.map((day) => ({ title: `Day ${day}` })) });
  expect(await answer.json()).toEqual({
    data: {
      NarevoStorybookUser: {
        items: [
          {
            name: 'A summer by the sea',
            numberActiveMoments: 2,
            firstPhoto: 'Day 2.jpg',
            narevoMoments: moments(1, 2),
          },
          { name: 'Kitchen notes', numberActiveMoments: 3, firstPhoto: 'Day 2.jpg', narevoMoments: moments(1, 2, 3) },
        ],
      },
    },
  });

  // Digits are cut, not rounded: 48.8566 becomes 48.85 and not 48.86.
  expect(await db.query(`select distinct "location" from "NarevoMoment" where "title" = 'Day 3'`)).toEqual([
    { location: '48.85° N, 2.35° E' },
  ]);

  const fresh = await testServer();
  expect(await formOf(db)).toEqual(await formOf(fresh.db));
  await Promise.all([server.stop(), fresh.stop()]);
});

/** Everything but rows, whatever the order of columns. The library for accounts gives new columns another form later. */
async function formOf(db: Database): Promise<string[]> {
  const client = await db.pool.connect();
  let text = '';
  for await (const part of dump(client)) text += part.toString();
  client.release();
  // Drops the rows between `copy` and `\.`, and tables whose names begin with `Account`. The last
  // line of a table's definition has no comma after it, so commas go too, or the same columns in
  // another order would differ.
  return text
    .replace(/^copy [^]*?^\\\.$/gm, '')
    .replace(/^create table "Account[^]*?^\);$/gm, '')
    .split('\n')
    .map((line) => line.replace(/,$/, ''))
    .sort();
}

it('gives comments back as they were typed, also those of somebody who has left', async () => {
  // Each entity loses one layer: `&amp;amp;` becomes `&amp;`, and not `&`.
  const text = 'Fish &amp; chips &lt;3, &amp;amp; more';
  const db = await oldDatabase();
  // Takes a harmless step 1 in place of the real one. That brings the tables to today's form but
  // leaves step 2 to the second call, for which the rows written in between are old ones.
  await prepareTables(db, { 1: 'select 1' });
  await db.query(`
    insert into "NarevoComment" ("id", "momentId", "userId", "acomment") values ('c', 'm', 'u', '${text}');
    insert into "ArchivedRecord" ("userId", "record", "row", "files") values
      ('u', 'NarevoComment', jsonb_build_object('id', 'd', 'acomment', '${text}'), '{}')`);
  await prepareTables(db);
  const typed = [{ text: 'Fish & chips <3, &amp; more' }];
  expect(await db.query(`select "acomment" as text from "NarevoComment"`)).toEqual(typed);
  expect(await db.query(`select "row"->>'acomment' as text from "ArchivedRecord"`)).toEqual(typed);
});

const titles = (db: Database) => db.query(`select "title" from "NarevoMoment" order by "id"`);

it('takes each step once and in order, however many servers start at once', async () => {
  // Step 2 renames the field back, so this passes only if steps come before fitting: otherwise
  // `title` would be new beside a full `heading`. A step 1 taken twice would fail at `create
  // table`, and a step 2 at its rename.
  const db = await oldDatabase(`alter table "NarevoMoment" rename "title" to "heading"`);
  const steps: Migrations = {
    1: `create table "Taken" ("step" int); insert into "Taken" values (1)`,
    2: `alter table "NarevoMoment" rename "heading" to "title"; insert into "Taken" values (2)`,
  };
  const servers = Array.from({ length: 4 }, () => connect(`old_${run}_${number}`));
  await Promise.all(servers.map((server) => prepareTables(server, steps)));
  steps[3] = (tx) => tx.query(`insert into "Taken" values (3)`);
  await prepareTables(db, steps);
  expect(await db.query(`select "step" from "Taken"`)).toEqual([{ step: 1 }, { step: 2 }, { step: 3 }]);
  expect(await titles(db)).toContainEqual({ title: 'Day 3' });
});

it('leaves nothing of a step that fails, and refuses a database that has taken steps it does not know', async () => {
  const db = await oldDatabase();
  // Step 1 succeeds and stays, while step 2 deletes and then fails. The six moments survive
  // because the deletion shares a transaction with the failure. The last call knows no steps and
  // meets a database that has taken one.
  const failing = {
    1: `alter table "NarevoMoment" drop "title"`,
    2: `delete from "NarevoMoment"; select 1 from "Nothing"`,
  };
  await expect(prepareTables(db, failing)).rejects.toThrow(/^Step 2 .* "Nothing" does not exist/);
  expect(await db.query(`select 1 from "NarevoMoment"`)).toHaveLength(6);
  await expect(prepareTables(db, {})).rejects.toThrow('newer Narevo (it has taken step 1, and this one knows 0)');
});

// Each case has a name, the SQL that makes the database deviate and the sentence expected. In the
// last, the unique index has to go before the twins can be inserted; the two records form one
// group, hence "1 of these".
it.each([
  [
    'a renamed field',
    `alter table "NarevoMoment" rename "title" to "heading"`,
    /"heading" of NarevoMoment holds something .* "title" is new/,
  ],
  [
    'a changed type',
    `alter table "NarevoMoment" alter "published" type text`,
    /"published" of NarevoMoment is text and should be boolean/,
  ],
  [
    'a renamed record type',
    `alter table "NarevoMoment" rename to "NarevoEntry"`,
    /records of the type NarevoEntry, .* NarevoMoment is new/,
  ],
  [
    'records that are no longer the only ones of their kind',
    `drop index "NarevoStorybookcategory_one_c72f64abfc";
     insert into "NarevoStorybookcategory" ("id", "storybookId", "categoryId") values ('1', 'journal-1', 'diy'), ('2', 'journal-1', 'diy')`,
    /NarevoStorybookcategory may have one live record for each "storybookId", "categoryId", and 1 of these/,
  ],
])('says what does not fit, and changes nothing: %s', async (_, change, sentence) => {
  const db = await oldDatabase(change);
  const form = await formOf(db);
  await expect(prepareTables(db, {})).rejects.toThrow(sentence);
  // By then a renamed field has had its new column added, so an equal form shows that the whole
  // was rolled back.
  expect(await formOf(db)).toEqual(form);
});

it('fills what lists are sorted by, computes anew what is computed, and lets go of old indexes', async () => {
  // Deviations that lose nothing when mended: a date that may be null and is so for Day 1, a
  // search text computed in capitals, and an index that no description has.
  const db = await oldDatabase(`
    alter table "NarevoMoment" alter "date" drop not null, alter "date" drop default;
    update "NarevoMoment" set "date" = null where "title" = 'Day 1';
    alter table "NarevoStorybook" drop "asearch", add "asearch" text generated always as (upper("name")) stored;
    create unique index "NarevoMoment_one_0123456789" on "NarevoMoment" ("id", "title")`);
  const unchanged = await oldDatabase();
  await Promise.all([prepareTables(db), prepareTables(unchanged)]);
  expect(await formOf(db)).toEqual(await formOf(unchanged));
  // Day 1 is in both journals, and both missing dates are filled from `created`.
  expect(await db.query(`select 1 from "NarevoMoment" where "date" = "created"`)).toHaveLength(2);
  expect(await db.query(`select "asearch" from "NarevoStorybook" order by 1 limit 1`)).toEqual([
    { asearch: 'a summer by the sea' },
  ]);
});

it('children, copies and journals of teams belong where they would if they had been written today', async () => {
  // `kim` was put into the team by `mona`, who isn't the parent, while `tom` was by `coach`, who
  // is. The copied moment belongs to `ann`, was written by `ben` and has an id made from the
  // journal and its source, `md5('copy' || 'm')`, by which step 13 knows it.
  const db = await oldDatabase(
    `insert into "NarevoTeam" ("id", "createdByUserId") values ('class', 'coach');
     insert into "NarevoUser" ("id", "acccountType", "parentId") values ('kim', 'child', 'coach'), ('tom', 'child', 'coach'), ('ann', 'normal', null), ('ben', 'normal', null);
     insert into "NarevoTeamUsers" ("id", "teamId", "userId", "createdByUserId") values ('1', 'class', 'kim', 'mona'), ('2', 'class', 'tom', 'coach');
     insert into "NarevoStorybook" ("id", "userId", "astate") values ('diary', 'ann', 'private'), ('copy', 'ben', 'team'), ('kims', 'kim', 'team');
     insert into "NarevoTeamStorybooks" ("id", "teamId", "storybookId") values ('1', 'class', 'copy'), ('2', 'class', 'kims');
     insert into "NarevoMoment" ("id", "storybookId", "userId", "_author") values ('m', 'diary', 'ann', 'ann'), (md5('copy' || 'm')::uuid::text, 'copy', 'ann', 'ben');
     insert into "NarevoStorybookSharesAndInvites" ("id", "storybookId", "shareFromUserID", "shareToUserID", "permission") values
       ('by the coach', 'kims', 'coach', 'gran', 'edit_storybook'), ('by her', 'kims', 'gran', 'aunt', 'read_storybook'),
       ('by a manager', 'kims', 'mona', 'sly', 'edit_storybook'), ('by him', 'kims', 'sly', 'ike', 'read_storybook')`,
  );
  await prepareTables(db);
  const named = async (record: string, condition: string) =>
    (await db.query<{ id: string }>(`select "id" from "${record}" where ${condition} order by 1`)).map(({ id }) => id);
  expect(await named('NarevoUser', '"passedOn"')).toEqual(['kim']);
  expect(await named('NarevoStorybook', `"staysInTeamId" = 'class'`)).toEqual(['copy']);
  // `coach` is the parent of the journal's owner, so `gran` may edit and her share to `aunt`
  // stays. `mona` is neither owner nor parent and has no share to edit, so what she gave ends
  // first. Only then is `sly` without such a share, and what he gave `ike` ends in the next round
  // of step 13.
  expect(await named('NarevoStorybookSharesAndInvites', '"_deleted"')).toEqual(['by a manager', 'by him']);
});

it('a decision about somebody goes on to count against the links there were before it', async () => {
  // The old form, with a time instead of a list. One link was made the day before the decision and
  // one the day after, so only `old` belongs in `before`.
  const db = await oldDatabase(
    `create table "ShareDecision" ("storybookId" text collate "C", "userId" text collate "C", "at" text collate "C" not null, primary key ("storybookId", "userId"));
     insert into "ShareDecision" values ('j', 'bob', '2026-05-02');
     insert into "NarevoStorybookLink" ("id", "storybookId", "createdAt") values ('old', 'j', '2026-05-01'), ('new', 'j', '2026-05-03')`,
  );
  await prepareTables(db);
  expect(await db.query('select * from "ShareDecision"')).toEqual([
    { storybookId: 'j', userId: 'bob', before: ['old'] },
  ]);
});

it('roles say what a new server says of them, but for those that somebody has changed', async () => {
  // Step 17 compares the whole list with the old one of this role. This one differs, so it has to
  // stay.
  const own = '{"lang_key":"permissionSubgroup1"}';
  const db = await oldDatabase(
    `update "NarevoParentPermissions" set "permissions" = array['${own}'] where "roleId" = 'narevo-group-admin'`,
  );
  await prepareTables(db);
  const said = await db.query<{ id: string; may: string[] }>(
    'select "roleId" as id, "permissions" as may from "NarevoParentPermissions"',
  );
  // Compared as text, so the order of keys counts, too.
  const today = teamRoles.map(({ roleId, may }) => [roleId, may.map((sentence) => JSON.stringify(sentence))]);
  expect(Object.fromEntries(said.map(({ id, may }) => [id, may]))).toEqual({
    ...Object.fromEntries(today),
    'narevo-group-admin': [own],
  });
});

it('conversations of journals take on their names, but for those that somebody has named', async () => {
  const db = await oldDatabase();
  // Stops at step 1, so that step 15 still lies ahead when the conversations are written.
  await prepareTables(db, { 1: 'select 1' });
  // Step 15 renames only conversations at version 1, so `named`, at version 2, keeps its name.
  await db.query(
    `insert into "NarevoChannel" ("id", "storybookId", "createdByUserId", "name", "_version") values
       ('as it began', 'journal-1', 'ann', 'Untitled', 1), ('named', 'journal-1', 'ann', 'Gulls', 2)`,
  );
  await prepareTables(db);
  expect(await db.query('select "name" from "NarevoChannel" order by "id"')).toEqual([
    { name: 'A summer by the sea' },
    { name: 'Gulls' },
  ]);
});
