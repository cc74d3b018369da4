import { spawn, spawnSync, type ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { copyFileSync, existsSync, mkdtempSync, readFileSync, renameSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { afterAll, beforeAll, expect, it, vi } from 'vitest';

import { signUp } from './testing/account.ts';

const folder = mkdtempSync(path.join(tmpdir(), 'narevo-main-'));
const root = path.resolve(import.meta.dirname, '..');

interface Started {
  process: ChildProcess;
  said: () => string;
}

/** The program as people run it, with the folder of the last time. */
function start(env: Record<string, string> = {}, node = process.execPath): Started {
  const all: NodeJS.ProcessEnv = {
    ...process.env,
    PORT: '0',
    DATA_DIR: folder,
    SEED: 'none',
    WORKERS: '1',
    ...env,
    NODE_ENV: 'development',
  };
  const child = spawn(node, ['server/main.ts'], { cwd: root, env: all });
  let said = '';
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (part: Buffer) => (said += part.toString()));
  return { process: child, said: () => said };
}

const addressOf = ({ said }: Started) =>
  vi.waitFor(() => /http:\/\/localhost:\d+/.exec(said())?.[0] ?? expect.fail(`no address in: ${said()}`), {
    interval: 50,
  });

const post = (address: string, body: object, headers: Record<string, string> = {}) =>
  fetch(address, {
    method: 'POST',
    headers: { 'content-type': 'application/json', 'x-client': 'app', ...headers },
    body: JSON.stringify(body),
    signal: AbortSignal.timeout(60_000),
  });

let running: Started;
let address: string;
let person: { id: string; authorization: string };

const create = async (id: string) => {
  const query = 'mutation ($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id } }';
  const { authorization } = person;
  const response = await post(
    `${address}/graphql`,
    { query, variables: { input: { id, userId: person.id, astate: 'private' } } },
    { authorization },
  );
  return (await response.text()) === `{"data":{"createNarevoStorybook":{"id":"${id}"}}}`;
};

const stored = async () => {
  const query = `{ NarevoStorybookUser(userId: "${person.id}") { items { id } } }`;
  const response = await post(`${address}/graphql`, { query }, { authorization: person.authorization });
  const { data } = (await response.json()) as { data: { NarevoStorybookUser: { items: { id: string }[] } } };
  return new Set(data.NarevoStorybookUser.items.map(({ id }) => id));
};

/** 200 writes at once, and what to do when half of them have been answered. Gives the ids of those that were. */
async function writes(name: string, halfway: () => void): Promise<string[]> {
  const answered: string[] = [];
  const all = Array.from({ length: 200 }, async (_, at) => {
    if (!(await create(`${name}-${at}`))) return;
    if (answered.push(`${name}-${at}`) === 100) halfway();
  });
  await Promise.allSettled(all);
  return answered;
}

beforeAll(async () => {
  running = start();
  address = await addressOf(running);
  const { id, token } = await signUp(address, { name: 'Ann', email: 'ann@example.com' }, (email) =>
    vi.waitFor(async () => {
      const [message] = (await (await fetch(`${address}/dev/outbox?to=${email}`)).json()) as { body: string }[];
      return /\d{6}/.exec(message!.body)![0];
    }),
  );
  person = { id, authorization: `Bearer ${token}` };
});
afterAll(async () => {
  running.process.kill('SIGTERM');
  await once(running.process, 'exit');
  expect(existsSync(path.join(folder, 'postgres/cluster/postmaster.pid'))).toBe(false);
  rmSync(folder, { recursive: true, force: true });
});

it('writes a line about what it refuses', async () => {
  await post(`${address}/graphql`, { query: '{ nonsense }' }, { authorization: person.authorization });
  await vi.waitFor(() => expect(running.said()).toMatch(/^refused: Cannot query field "nonsense".*$/m));
});

/** The server process, once the one that it has replaced is gone. */
const worker = (former?: number) =>
  vi.waitFor(
    () => {
      const found = spawnSync('pgrep', ['-P', String(running.process.pid), '-f', 'worker.ts'], { encoding: 'utf8' });
      const [one, ...others] = found.stdout.trim().split('\n').map(Number);
      expect(others).toEqual([]);
      expect(one).toBeGreaterThan(0);
      expect(one).not.toBe(former);
      return one!;
    },
    { interval: 50 },
  );
const isWell = () =>
  vi.waitFor(
    async () => expect((await fetch(`${address}/health`, { signal: AbortSignal.timeout(5000) })).status).toBe(200),
    { interval: 100 },
  );

it('replaces a server process that does not answer any more', async () => {
  const silent = await worker();
  process.kill(silent, 'SIGSTOP');
  await isWell();
  await worker(silent);
});

it('serves again by itself when a server process is killed, and has every write that it answered', async () => {
  const killed = await worker();
  const answered = await writes('worker', () => process.kill(killed, 'SIGKILL'));
  expect(answered.length).toBeLessThan(200);
  await isWell();
  const there = await stored();
  expect(answered.filter((id) => !there.has(id))).toEqual([]);
  await worker(killed);
});

it('goes on when the database ends in the middle of writes, and has every one that it answered', async () => {
  const before = running.said().length;
  const lock = readFileSync(path.join(folder, 'postgres/cluster/postmaster.pid'), 'utf8');
  const answered = await writes('database', () => process.kill(Number(lock.split('\n')[0]), 'SIGKILL'));
  expect(answered.length).toBeLessThan(200);
  const there = await vi.waitFor(stored, { interval: 100 });
  expect(answered.filter((id) => !there.has(id))).toEqual([]);
  expect(running.said().slice(before)).not.toContain('server process has ended');
});

it('has every write that it answered when everything is killed and started again', async () => {
  const answered = await writes('all', () => running.process.kill('SIGKILL'));
  expect(answered.length).toBeLessThan(200);
  running = start();
  address = await addressOf(running);
  const there = await stored();
  expect(answered.filter((id) => !there.has(id))).toEqual([]);
});

it('leaves the database to the first server when a second one on the same folder ends', async () => {
  const second = start();
  await addressOf(second);
  second.process.kill('SIGTERM');
  await once(second.process, 'exit');
  expect((await stored()).size).toBeGreaterThan(0);
  expect(running.said()).not.toContain('the database has ended');
});

it('goes on when a server process ends while an upgrade replaces what runs it', async () => {
  const node = path.join(folder, 'node');
  copyFileSync(process.execPath, node);
  const upgraded = start({ DATA_DIR: path.join(folder, 'upgraded') }, node);
  const health = `${await addressOf(upgraded)}/health`;
  renameSync(node, `${node}.away`);
  spawnSync('pkill', ['-KILL', '-P', String(upgraded.process.pid), '-f', 'worker.ts']);
  await vi.waitFor(() => expect(upgraded.said()).toContain('cannot be started'));
  renameSync(`${node}.away`, node);
  await vi.waitFor(async () => expect((await fetch(health)).status).toBe(200), { interval: 100 });
  upgraded.process.kill();
  await once(upgraded.process, 'exit');
});

it('says what is wrong when it cannot start, and leaves nothing running', async () => {
  const elsewhere = path.join(folder, 'elsewhere');
  const second = start({ PORT: new URL(address).port, DATA_DIR: elsewhere });
  const [code] = (await once(second.process, 'exit')) as [number];
  expect(code).toBe(1);
  expect(second.said()).toMatch(/^Port \d+ is taken: .*\n$/);
  expect(existsSync(path.join(elsewhere, 'postgres/cluster/postmaster.pid'))).toBe(false);
});
