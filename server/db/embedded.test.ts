import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { afterAll, beforeAll, expect, it, vi } from 'vitest';

import { startEmbedded, type Embedded } from './embedded.ts';
import { openDatabase, type Database } from './index.ts';

const folder = mkdtempSync(path.join(tmpdir(), 'narevo-embedded-'));
const lock = path.join(folder, 'cluster', 'postmaster.pid');
const holder = () => Number(readFileSync(lock, 'utf8').split('\n')[0]);

let embedded: Embedded;
let db: Database;
beforeAll(async () => {
  embedded = await startEmbedded(folder);
  db = openDatabase(embedded.url);
  await db.query('create table kept (n int)');
});
afterAll(async () => {
  await db.close();
  await embedded.stop();
  rmSync(folder, { recursive: true, force: true });
});

const answered = () => vi.waitFor(() => db.query('select * from kept'), { interval: 100 });

it('is shared by everybody who starts it, and ends with the last of them', async () => {
  const pid = holder();
  const [second, third] = [await startEmbedded(folder), await startEmbedded(folder)];
  expect([second.url, third.url]).toEqual([embedded.url, embedded.url]);
  await Promise.all([embedded.stop(), second.stop()]);
  expect(await db.query('select * from kept')).toEqual([]);
  expect(holder()).toBe(pid);
  await third.stop();
  expect(existsSync(lock)).toBe(false);
  embedded = await startEmbedded(folder);
  await db.close();
  db = openDatabase(embedded.url);
});

it('starts on files that somebody has copied, whoever they belong to and although the first database runs', async () => {
  const copy = `${folder}-copy`;
  spawnSync('cp', ['-r', folder, copy]);
  const copied = await startEmbedded(copy);
  const other = openDatabase(copied.url);
  expect(await other.query('select * from kept')).toEqual([]);
  await other.close();
  await copied.stop();
  rmSync(copy, { recursive: true });
  expect(await db.query('select * from kept')).toEqual([]);
});

it('comes back at the same address when it is killed, with everything that it had answered', async () => {
  await db.query('insert into kept values (1)');
  process.kill(holder(), 'SIGKILL');
  expect(await answered()).toEqual([{ n: 1 }]);
});

it('is not kept out by a lock whose number now belongs to another program', async () => {
  await db.close();
  await embedded.stop();
  // Of the same user as the database, which would take it for one of its own.
  const other = spawn('sleep', ['60'], process.getuid?.() === 0 ? { uid: 65534, gid: 65534 } : {});
  writeFileSync(lock, `${other.pid}\n${path.dirname(lock)}\n1790000000\n5432\n\n127.0.0.1\n`);
  embedded = await startEmbedded(folder);
  db = openDatabase(embedded.url);
  expect(await answered()).toEqual([{ n: 1 }]);
  other.kill();
  await once(other, 'exit');
});

it('gives up statements that take too long, and requests when every connection is busy', async () => {
  const hasty = openDatabase(embedded.url, { connections: 1, timeout: 3000 });
  await expect(hasty.query('select pg_sleep(60)')).rejects.toMatchObject({ code: 'unavailable' });
  await hasty.transaction(async () => {
    await expect(hasty.query('select 1')).rejects.toMatchObject({ code: 'unavailable' });
  });
  expect(await hasty.query('select 1 as one')).toEqual([{ one: 1 }]);
  await hasty.close();
});

it('runs a transaction again that stood in the way of another', async () => {
  await db.query('insert into kept values (2)');
  const order = (first: number, second: number) =>
    db.transaction(async (tx) => {
      await tx.query('update kept set n = n where n = $1', [first]);
      await new Promise((resolve) => setTimeout(resolve, 200));
      await tx.query('update kept set n = n where n = $1', [second]);
      return 'done';
    });
  expect(await Promise.all([order(1, 2), order(2, 1)])).toEqual(['done', 'done']);
});

it('runs a read again that stood in the way of a new form of the tables', async () => {
  await db.query('create table other (n int)');
  let read: Promise<unknown> | undefined;
  await db.transaction(async (tx) => {
    await tx.query('lock table other');
    // It holds the first table for as long as it waits for the second.
    read ??= db.query('select count(*) from kept, other');
    await new Promise((resolve) => setTimeout(resolve, 200));
    await tx.query('lock table kept');
  });
  await read;
});
