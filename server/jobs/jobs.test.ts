import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import type { RefusalCode } from '../../schema/refusals.ts';
import { Refusal } from '../errors.ts';
import { Live } from '../live/index.ts';
import { testServer, type TestServer } from '../testing/index.ts';
import { enqueue, keepUp, every, Jobs, type Worker } from './index.ts';

let server: TestServer;
let live: Live;
const running: Jobs[] = [];
beforeAll(async () => {
  server = await testServer();
  live = new Live(server.db.pool.options.connectionString!);
  await live.start();
});
afterAll(async () => {
  await Promise.all(running.map((jobs) => jobs.stop()));
  await live.stop();
  await server.stop();
});

async function work(workers: Record<string, Worker>): Promise<void> {
  const jobs = new Jobs(server.db, workers, { atOnce: 1 });
  running.push(jobs);
  await jobs.start(live);
}
const left = (kind: string) =>
  server.db.query<{ tries: number; error: string | null; later: boolean; over: boolean }>(
    `select "tries", "error", "due" > now() as later, "due" = 'infinity' as over from "Job" where "kind" = $1`,
    [kind],
  );

test('a job is done once, at once, by one of the servers', async () => {
  const done: unknown[] = [];
  const worker: Worker = ({ number }) => Promise.resolve(void done.push(number));
  await work({ count: worker });
  await work({ count: worker });
  await server.db.transaction(async (tx) => {
    for (let number = 0; number < 20; number++) await enqueue(tx, 'count', { number });
  });
  await vi.waitFor(() => expect(done).toHaveLength(20));
  await vi.waitFor(async () => expect(await left('count')).toEqual([]));
  expect(new Set(done).size).toBe(20);
});

test('a job that was left while the line was cut is done as soon as it is heard again', async () => {
  const worker = vi.fn<Worker>().mockResolvedValue();
  await work({ unheard: worker });
  // It sleeps for a minute now, unless it is called.
  await enqueue(server.db, 'unheard', {});
  await vi.waitFor(() => expect(worker).toHaveBeenCalledOnce());
  await server.db.query(
    `select pg_terminate_backend(pid) from pg_stat_activity where datname = current_database() and query like 'listen%'`,
  );
  await enqueue(server.db, 'unheard', {});
  await vi.waitFor(() => expect(worker).toHaveBeenCalledTimes(2), 10_000);
});

test('a job of a transaction that did not hold is never done', async () => {
  const worker = vi.fn<Worker>().mockResolvedValue();
  await work({ broken: worker });
  await server.db
    .transaction(async (tx) => {
      await enqueue(tx, 'broken', {});
      throw new Error('no');
    })
    .catch(() => undefined);
  await enqueue(server.db, 'broken', { right: true });
  await vi.waitFor(() => expect(worker).toHaveBeenCalled());
  expect(worker.mock.calls).toEqual([[{ right: true }, 1]]);
});

test('a failure is tried again after a pause, a refusal is final and kept', async () => {
  const worker = vi.fn<Worker>().mockRejectedValueOnce(new Error('not now')).mockResolvedValue();
  const refused = (code: RefusalCode) => () => Promise.reject(new Refusal(code, 'too late'));
  await work({ shaky: worker, hopeless: refused('gone'), offline: refused('unavailable') });
  for (const kind of ['shaky', 'hopeless', 'offline']) await enqueue(server.db, kind, {});
  await vi.waitFor(async () =>
    expect(await left('shaky')).toEqual([{ tries: 1, error: 'Error: not now', later: true, over: false }]),
  );
  await vi.waitFor(async () =>
    expect(await left('hopeless')).toEqual([{ tries: 1, error: 'Error: too late', later: true, over: true }]),
  );
  // The database itself may have been out of reach for a moment.
  await vi.waitFor(async () =>
    expect(await left('offline')).toEqual([{ tries: 1, error: 'Error: too late', later: true, over: false }]),
  );
  await server.db.query(`update "Job" set "due" = now() where "kind" = 'shaky'`);
  await enqueue(server.db, 'hopeless', {});
  await vi.waitFor(async () => expect(await left('shaky')).toEqual([]));
});

test('a job that two servers did not survive is given to no third one, and others go on', async () => {
  const worker = vi.fn<Worker>().mockResolvedValue();
  const lost = (times: number, input: object) =>
    server.db.query(
      `insert into "Job" ("kind", "input", "held", "lost") values ('deadly', $1, now() - interval '1 second', $2)`,
      [JSON.stringify(input), times],
    );
  await lost(1, { deadly: true });
  await lost(0, { unlucky: true });
  await enqueue(server.db, 'deadly', { other: true });
  const giveUp = vi.fn().mockResolvedValue(undefined);
  await work({ deadly: Object.assign(worker, { giveUp }) });
  await vi.waitFor(async () => expect(await left('deadly')).toMatchObject([{ over: true }]));
  expect(giveUp.mock.calls).toEqual([[{ deadly: true }]]);
  expect(worker.mock.calls.map(([input]) => input)).toEqual([{ unlucky: true }, { other: true }]);
});

test('of jobs that count once there is one, at the earliest time asked for', async () => {
  const soon = new Date(Date.now() + 300);
  const worker = vi.fn<Worker>().mockResolvedValue();
  await enqueue(server.db, 'single', { at: 1 }, { once: 'single', due: new Date(Date.now() + 60_000) });
  await enqueue(server.db, 'single', { at: 2 }, { once: 'single', due: soon });
  await work({ single: worker });
  await vi.waitFor(() => expect(worker).toHaveBeenCalledWith({ at: 2 }, 1));
  expect(Date.now()).toBeGreaterThanOrEqual(soon.getTime());
  await vi.waitFor(async () => expect(await left('single')).toEqual([]));
  expect(worker).toHaveBeenCalledTimes(1);
});

test('a start begins regular work that is missing, was given up or put off by a wrong clock, and hurries none', async () => {
  const due = async () =>
    (await server.db.query<{ due: string }>(`select "due"::text from "Job" where "kind" = 'regular'`)).map(
      (job) => job.due,
    );
  await keepUp(server.db, 'regular');
  await server.db.query(`update "Job" set "due" = now() + interval '5 hours' where "kind" = 'regular'`);
  const before = await due();
  await keepUp(server.db, 'regular');
  expect(await due()).toEqual(before);
  for (const late of ['infinity', '2999-01-01']) {
    await server.db.query(`update "Job" set "due" = $1 where "kind" = 'regular'`, [late]);
    await keepUp(server.db, 'regular');
    expect(await left('regular')).toMatchObject([{ later: false }]);
  }
});

test('a job that takes longer than servers wait for each other stays with its own', async () => {
  let end = () => {};
  const worker = vi.fn<Worker>().mockImplementation(() => new Promise((resolve) => (end = resolve)));
  const until = async () => {
    const [job] = await server.db.query<{ time: number }>(
      `select extract(epoch from "due")::float8 as time from "Job" where "kind" = 'long'`,
    );
    return job!.time;
  };
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  try {
    await work({ long: worker });
    await enqueue(server.db, 'long', {});
    await vi.waitFor(() => expect(worker).toHaveBeenCalled());
    const before = await until();
    vi.advanceTimersByTime(30_000);
    await vi.waitFor(async () => expect(await until()).toBeGreaterThan(before));
    end();
    await vi.waitFor(async () => expect(await left('long')).toEqual([]));
  } finally {
    vi.useRealTimers();
  }
  expect(worker).toHaveBeenCalledTimes(1);
});

test('what is asked for anew while it is done is done again, whoever ends first', async () => {
  const ends: (() => void)[] = [];
  const worker = vi.fn<Worker>().mockImplementation(() => new Promise((resolve) => ends.push(resolve)));
  await work({ anew: worker });
  await work({ anew: worker });
  for (const at of [1, 2]) {
    await enqueue(server.db, 'anew', { at }, { once: 'anew' });
    await vi.waitFor(() => expect(worker).toHaveBeenCalledTimes(at));
  }
  ends[0]!();
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(await left('anew')).toHaveLength(1);
  ends[1]!();
  await vi.waitFor(async () => expect(await left('anew')).toEqual([]));
  expect(worker.mock.calls.map(([input]) => input)).toEqual([{ at: 1 }, { at: 2 }]);
});

test('a job that names a next time comes again then', async () => {
  const worker = vi
    .fn<Worker>()
    .mockImplementationOnce(() => Promise.resolve(new Date(Date.now() + 100)))
    .mockResolvedValue();
  await work({ clock: worker });
  await enqueue(server.db, 'clock', {});
  await vi.waitFor(() => expect(worker).toHaveBeenCalledTimes(2));
  await vi.waitFor(async () => expect(await left('clock')).toEqual([]));
});

test.each([
  ['a failure', 'daily', 0],
  ['servers that did not survive it', 'deadlyDaily', 2],
])('regular work comes again after %s', async (_, kind, lost) => {
  await server.db.query(`insert into "Job" ("kind", "input", "lost") values ($1, '{}', $2)`, [kind, lost]);
  await work({ [kind]: every(24, () => Promise.reject(new Error('not today'))) });
  await vi.waitFor(async () => expect(await left(kind)).toEqual([{ tries: 0, error: null, later: true, over: false }]));
});
