import { setTimeout as wait } from 'node:timers/promises';

import { afterAll, expect, inject, it } from 'vitest';

import { openDatabase } from './index.ts';

const db = openDatabase(inject('cluster'));
const other = openDatabase(inject('cluster'), { connections: 1 });
afterAll(() => Promise.all([db.close(), other.close()]));

it('gives up on a database that has fallen silent, and waits for what may take long', async () => {
  const hasty = openDatabase(inject('cluster'), { connections: 1, timeout: 600 });
  const [connection] = await hasty.query<{ pid: number }>('select pg_backend_pid() as pid');
  // Nor is one that was quiet for a while taken for good.
  await wait(1000);
  process.kill(connection!.pid, 'SIGSTOP');
  try {
    await expect(hasty.query('select 1')).rejects.toMatchObject({ code: 'unavailable' });
  } finally {
    process.kill(connection!.pid, 'SIGCONT');
  }
  const sleep = `select pg_sleep(1)`;
  await expect(hasty.query(sleep)).rejects.toMatchObject({ code: 'unavailable' });
  await expect(hasty.transaction((tx) => tx.query(sleep), { patient: true })).resolves.toHaveLength(1);
  await hasty.close();
});

it('takes a database whose name nobody knows just now for one that does not answer', async () => {
  const lost = openDatabase('postgres://narevo@db.invalid/journals');
  await expect(lost.query('select 1')).rejects.toMatchObject({ code: 'unavailable' });
  await lost.close();
});

it('goes on when a connection is cut in the middle of a write', async () => {
  const write = db.transaction(async (tx) => {
    const [connection] = await tx.query<{ pid: number }>('select pg_backend_pid() as pid');
    await other.query('select pg_terminate_backend($1)', [connection!.pid]);
    // The news arrives while nothing is asked.
    await wait(100);
    await tx.query('select 1');
  });
  await expect(write).rejects.toMatchObject({ code: 'unavailable' });
  expect(await db.query('select 1 as one')).toEqual([{ one: 1 }]);
});
