/*
 * Backs up and restores real databases while a server is in use. The setup makes three of them,
 * starts a server on the first and fills it; the second receives the restored backup, and the
 * third stays without tables. Writers sign each recording with the id of its moment, so that what
 * was restored can be checked against a plain list of ids. One temporary folder holds the media
 * and the backups.
 */
import { randomUUID } from 'node:crypto';
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { afterAll, beforeAll, expect, inject, it } from 'vitest';

import { backUp, restore } from './backup.ts';
import { openDatabase } from './db/index.ts';
import { fillLarge, large } from './seed/large.ts';
import { testServer, type Person, type TestServer } from './testing/index.ts';

const folder = mkdtempSync(path.join(tmpdir(), 'narevo-backup-'));
/**
 * The random part keeps runs on the same cluster apart. The result serves both ways: as settings
 * for backUp and restore, and through `env` for a test server on the same place.
 */
const data = (name: string) => {
  const database = `${name}_${randomUUID().slice(0, 8)}`;
  const databaseUrl = inject('cluster').replace(/\/postgres$/, `/${database}`);
  const dataFolder = path.join(folder, name);
  return {
    database,
    databaseUrl,
    dataFolder,
    bucket: undefined,
    env: { DATABASE_URL: databaseUrl, DATA_DIR: dataFolder },
  };
};
const [first, second, empty] = [data('first'), data('second'), data('empty')];

const admin = openDatabase(inject('cluster'), { connections: 1, timeout: 0 });
let server: TestServer;
let ann: Person;
beforeAll(async () => {
  for (const { database } of [first, second, empty]) await admin.query(`create database ${database}`);
  server = await testServer(first.env);
  ann = await server.person('Ann');
  await server.db.query(`update "NarevoUser" set "email" = $2 where "id" = $1`, [ann.id, large.email]);
  await server.db.transaction(fillLarge);
});
afterAll(async () => {
  await server.stop();
  // Force ends connections that are still open, such as those of a restored server when a test
  // failed before stopping it. Otherwise the database could not be dropped.
  for (const { database } of [first, second, empty]) await admin.query(`drop database ${database} with (force)`);
  await admin.close();
  rmSync(folder, { recursive: true, force: true });
});

/** Writes a moment with a recording, again and again, and notes each when everything of it has been answered. */
async function keepWriting(answered: string[], until: () => boolean): Promise<void> {
  // The question is asked only between moments, so a writer that is told to stop still finishes
  // the one it has begun.
  while (!until()) {
    const id = randomUUID();
    const stored = await ann.fetch(`/media/audio/${id}.mp3`, { method: 'PUT', body: `sound of ${id}` });
    if (!stored.ok) throw new Error(`the file was refused: ${stored.status}`);
    await ann.graphql(
      `mutation ($moment: CreateNarevoMomentInput!, $media: CreateMomentMediaInput!) {
        createNarevoMoment(input: $moment) { id } createMomentMedia(input: $media) { id } }`,
      {
        moment: { id, userId: ann.id, storybookId: large.journal, title: `Moment ${id}` },
        media: { id, momentId: id, mediatype: 'sound', filename: `${id}.mp3` },
      },
    );
    // Noted last: an id in this list means that the file, the moment and its media record were all
    // answered.
    answered.push(id);
  }
}

it('holds every write that was answered before it began, with its files, while people go on writing', async () => {
  const answered: string[] = [];
  let done = false;
  const writers = Array.from({ length: 8 }, () => keepWriting(answered, () => done));
  // The writers take part in the race so that one that fails ends the test here. With the timer
  // alone, the loop could wait for a count that is never reached.
  while (answered.length < 100) await Promise.race([...writers, new Promise((resolve) => setTimeout(resolve, 20))]);
  // A copy, because the writers go on adding to the list during the backup, and what they add then
  // may or may not be in it.
  const before = [...answered];
  const backup = await backUp(first, path.join(folder, 'backups'));
  done = true;
  await Promise.all(writers);
  expect(answered.length).toBeGreaterThan(before.length);
  expect(backup).toMatchObject({ missing: [] });

  await restore(second, backup.folder);
  const restored = await testServer(second.env);
  const there = await restored.db.query<{ id: string; filename: string }>(
    `select m."id", f."filename" from "NarevoMoment" m join "MomentMedia" f on f."momentId" = m."id" where m."storybookId" = $1`,
    [large.journal],
  );
  // A moment that was lost has no entry here, so its address ends in "undefined" and its text
  // can't match.
  const files = new Map(there.map(({ id, filename }) => [id, filename]));
  const sounds = await Promise.all(
    before.map(async (id) => {
      const url = restored.media.sign(`public/audio/${files.get(id)}`, restored.url, ann.id);
      return (await fetch(url)).text();
    }),
  );
  expect(sounds).toEqual(before.map((id) => `sound of ${id}`));
  // All of one moment: the journals know how many moments they have.
  const wrong = `select 1 from "NarevoStorybook" s where "numberActiveMoments" <> (select count(*) from "NarevoMoment" m where m."storybookId" = s."id")`;
  expect(await restored.db.query(wrong)).toEqual([]);
  // What was signed in stays so.
  const answer = await fetch(`${restored.url}/graphql`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', authorization: `Bearer ${ann.token}` },
    body: JSON.stringify({ query: `{ getNarevoStorybook(id: "${large.longJournal}") { numberActiveMoments } }` }),
  });
  expect(await answer.json()).toEqual({ data: { getNarevoStorybook: { numberActiveMoments: 2000 } } });
  await restored.stop();

  // The same backup is refused the second time, because the database now has the records of the
  // first.
  await expect(restore(second, backup.folder)).rejects.toThrow('let DATABASE_URL name an empty database');
});

it('ends when it fails, leaves no half a backup, and restores none', async () => {
  const nowhere = { ...first, databaseUrl: first.databaseUrl.replace(first.database, 'nowhere') };
  await expect(backUp(nowhere, path.join(folder, 'failed'))).rejects.toThrow('"nowhere" does not exist');
  // This database exists but nothing was ever put in it, so the backup fails only after its
  // unfinished folder was made.
  await expect(backUp(empty, path.join(folder, 'failed'))).rejects.toThrow('There is nothing to back up in');
  // Reading the folder works only because both attempts got as far as creating it. That it is
  // empty shows that each took its unfinished part away again.
  expect(readdirSync(path.join(folder, 'failed'))).toEqual([]);
  // The folder exists but has no database file directly in it, which is what restore looks for
  // before it connects.
  await expect(restore(second, folder)).rejects.toThrow('not a complete backup');
});
