import { spawn } from 'node:child_process';
import { randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

import { described, recordNames } from '../../schema/index.ts';
import { freePort, startEmbedded } from '../../server/db/embedded.ts';
import { openDatabase } from '../../server/db/index.ts';
import { signUp } from '../../server/testing/account.ts';
import { bury } from './buried.ts';
import { keepPrivate } from './private.ts';

/**
 * A server as it stands on the internet, with one person who keeps things private and two who have found out all ids.
 * `inside` is a command that starts another one, server and database, on as little as it likes.
 */
export async function openWorld(inside: string[] = []) {
  await using opened = new AsyncDisposableStack();
  const folder = await mkdtemp(path.join(tmpdir(), 'narevo-hostile-'));
  opened.defer(() => rm(folder, { recursive: true, force: true }));

  const port = await freePort();
  const url = `http://127.0.0.1:${port}`;
  const env = {
    NODE_ENV: 'production',
    PORT: String(port),
    PUBLIC_URL: url,
    SEED: 'none',
    S3_BUCKET_URL: '',
    DATABASE_URL: '',
    DATA_DIR: folder,
    PROXIES: '1',
  };
  const [program, ...rest] = [...inside, process.execPath, 'server/main.ts'];
  const server = spawn(program, rest, {
    env: { ...process.env, ...env } as NodeJS.ProcessEnv,
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  const complaints = new Set<string>();
  for (const stream of [server.stdout, server.stderr])
    stream.on('data', (part: Buffer) => {
      for (const [line] of part.toString().matchAll(/^.*("level":"error"|has ended|heap).*$/gm)) complaints.add(line);
    });
  opened.defer(async () => {
    server.kill();
    if (server.exitCode === null) await once(server, 'exit');
  });
  while (!(await fetch(`${url}/health`).catch(() => undefined))?.ok) {
    if (server.exitCode !== null) throw new Error(`the server did not start: ${[...complaints].join()}`);
    await pause(100);
  }

  // The one that the server has started.
  const embedded = await startEmbedded(path.join(folder, 'postgres'));
  opened.defer(() => embedded.stop());
  const db = openDatabase(embedded.url, { connections: 1, timeout: 0 });
  opened.defer(() => db.close());
  const codeFor = async (email: string) => {
    for (;;) {
      const [message] = await db.query<{ body: string }>('select "body" from "Message" where "to" = $1', [email]);
      if (message) return /\d{6}/.exec(message.body)![0];
      await pause(50);
    }
  };
  /** Begins every text that only the third account may read. */
  const word = `private${randomBytes(6).toString('hex')}`;
  const victim = await signUp(url, { name: 'Ann', email: `${word}@example.com` }, codeFor);
  const friends = [
    await signUp(url, { name: 'Ben', email: 'ben@example.com' }, codeFor),
    await signUp(url, { name: 'Cleo', email: 'cleo@example.com' }, codeFor),
  ] as const;
  const hostile = [
    await signUp(url, { name: 'Mallory', email: 'mallory@example.com' }, codeFor),
    await signUp(url, { name: 'Eve', email: 'eve@example.com' }, codeFor),
  ];
  // Messages to somebody with a phone are worded by the server.
  await db.query(`insert into "NarevoMobiledevice" ("id", "userId", "deviceToken") values ('phone', $1, 'phone')`, [
    friends[0].id,
  ]);
  // A public journal that is long to read.
  await db.query(
    `insert into "NarevoStorybook" ("id", "userId", "astate", "created", "name") values ('long', $1, 'public', '2026', 'Long')`,
    [hostile[0]!.id],
  );
  await db.query(
    `insert into "NarevoMoment" ("id", "userId", "storybookId", "date", "description")
     select 'long' || n, $1, 'long', '2026', repeat(md5(n::text), 300) from generate_series(1, 2000) n`,
    [hostile[0]!.id],
  );
  await bury(db, friends[0], [...hostile, friends[1]]);
  const ids = await keepPrivate(db, word, victim.id, hostile[0]!.id);
  for (const { id } of hostile) ids.get('NarevoUser')!.push(id);

  /** Everything that the third account has written, with the version that each record is at. */
  const kept = async () => {
    const rows = recordNames.map(
      (name) =>
        `select '${name} ' || "${described[name].key}" as record, "_version" as version from "${name}" where "_author" = $1`,
    );
    const found = await db.query<{ record: string; version: number }>(rows.join(' union all '), [victim.id]);
    return new Map(found.map(({ record, version }) => [record, version]));
  };
  const all = opened.move();
  return {
    url,
    db,
    pid: server.pid!,
    word,
    ids,
    victim,
    friends,
    hostile,
    complaints,
    kept,
    close: () => all.disposeAsync(),
  };
}
export type World = Awaited<ReturnType<typeof openWorld>>;
