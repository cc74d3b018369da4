import { setTimeout as wait } from 'node:timers/promises';

import { afterAll, expect, inject, it } from 'vitest';

import { openDatabase } from './index.ts';

const db = openDatabase(inject('cluster'));
const other = openDatabase(inject('cluster'), { connections: 1 });
afterAll(() => Promise.all([db.close(), other.close()]));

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
