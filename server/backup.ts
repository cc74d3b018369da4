import { randomUUID } from 'node:crypto';
import { createReadStream, createWriteStream, existsSync } from 'node:fs';
import { mkdir, rename, rm } from 'node:fs/promises';
import path from 'node:path';
import { pipeline } from 'node:stream/promises';
import { createGunzip, createGzip } from 'node:zlib';

import { withDatabase } from './db/command.ts';
import { dump, loadDump } from './db/dump.ts';
import { filesWanted } from './media/purge.ts';
import { copyStored, openStore, tryStore, workFolder } from './media/store.ts';
import { placesOf, type Settings } from './settings.ts';
import { isNew } from './tables/prepare.ts';

/**
 * A backup is a folder with the database as it was at one moment, and the media files that its records name.
 * Resized copies of pictures are left out: they are made again when somebody looks at them.
 */
const parts = { database: 'database.sql.gz', media: 'media' };
const atOnce = 16;

type Place = Pick<Settings, 'databaseUrl' | 'dataFolder' | 'bucket'>;

interface File {
  path: string;
  type: string;
}
const storedFiles = `select "path", coalesce("type", 'application/octet-stream') as "type" from "MediaFile" where "path" is not null`;

async function some<Item>(items: Item[], work: (item: Item) => Promise<void>): Promise<void> {
  const waiting = items.values();
  await Promise.all(
    Array.from({ length: atOnce }, async () => {
      for (const item of waiting) await work(item);
    }),
  );
}

export interface Backup {
  folder: string;
  files: number;
  /** Files that records name and the store does not have. */
  missing: string[];
}

/** Makes a dated folder in the given one, while people go on writing. Until it is complete, its name says so. */
export async function backUp(settings: Place, into: string): Promise<Backup> {
  if (!settings.databaseUrl && !existsSync(path.join(settings.dataFolder, 'postgres')))
    throw new Error(`There is nothing to back up in ${settings.dataFolder}.`);
  // Without the bucket, every file would only be missing.
  await tryStore(settings);
  // Sweden writes dates as 2027-01-31 18:30:00.
  const folder = path.join(into, new Date().toLocaleString('sv').replace(' ', 'T').replaceAll(':', '-'));
  const unfinished = `${folder}.unfinished`;
  await mkdir(path.join(unfinished, parts.media), { recursive: true, mode: 0o700 });
  const store = openStore(settings);
  const missing: string[] = [];
  try {
    const files = await withDatabase(settings, async (db) => {
      const client = await db.pool.connect();
      try {
        if (await isNew(db)) throw new Error(`There is nothing to back up in ${placesOf(settings).records}.`);
        await client.query(`select pg_advisory_lock(${filesWanted})`);
        await client.query('begin isolation level repeatable read read only');
        const { rows } = await client.query<File>(storedFiles);
        await pipeline(
          dump(client),
          createGzip(),
          createWriteStream(path.join(unfinished, parts.database), { flush: true }),
        );
        await client.query('commit');
        await some(rows, async (file) => {
          const target = path.join(unfinished, parts.media, file.path);
          await mkdir(path.dirname(target), { recursive: true });
          if (!(await store.copy(file.path, target))) missing.push(file.path);
        });
        return rows.length;
      } finally {
        // Also after a failure, such as a full disk: the database can't be closed before.
        client.release(true);
      }
    });
    await rename(unfinished, folder);
    return { folder, files, missing };
  } catch (error) {
    await rm(unfinished, { recursive: true, force: true });
    throw error;
  }
}

/** Puts a backup in place of nothing: a database that holds something already is left alone. */
export async function restore(settings: Place, folder: string): Promise<void> {
  const database = path.join(folder, parts.database);
  if (!existsSync(database)) throw new Error(`${folder} is not a complete backup.`);
  await withDatabase(settings, async (db) => {
    if (!(await isNew(db)))
      throw new Error(
        settings.databaseUrl
          ? `There are records already in ${placesOf(settings).records}: let DATABASE_URL name an empty database.`
          : `There is a database already in ${settings.dataFolder}: move it away, or set DATA_DIR to a new folder.`,
      );
    await tryStore(settings);
    const client = await db.pool.connect();
    const store = openStore(settings);
    const work = workFolder(settings);
    try {
      await client.query('begin');
      await pipeline(createReadStream(database), createGunzip(), (text: AsyncIterable<Buffer>) =>
        loadDump(client, text),
      );
      // The next start looks whether everything fits this program.
      await client.query(`delete from "Setting" where "name" in ('form', 'accounts')`);
      const { rows } = await client.query<File>(storedFiles);
      await some(rows, async (file) => {
        const source = path.join(folder, parts.media, file.path);
        if (!existsSync(source)) return;
        const finished = path.join(work, randomUUID());
        await copyStored(source, finished);
        await store.take(file.path, finished, file.type);
      });
      await client.query('commit');
      await client.query('analyze');
    } finally {
      client.release(true);
    }
  });
}
