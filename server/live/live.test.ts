import { afterAll, beforeAll, expect, inject, it, vi } from 'vitest';

import { openDatabase } from '../db/index.ts';
import { Live } from './index.ts';

const db = openDatabase(inject('cluster'), { connections: 1 });
const live = new Live(`${inject('cluster')}?application_name=silence`, { heartbeat: 200, timeout: 1000 });
beforeAll(() => live.start());
afterAll(async () => {
  await live.stop();
  await db.close();
});

it('notices a line that has gone silent, and says that events may have been missed', async () => {
  const heard = vi.fn();
  const missed = vi.fn();
  live.onGap(missed);
  await live.listen('silence', heard);
  const [line] = await db.query<{ pid: number }>(`select pid from pg_stat_activity where application_name = 'silence'`);
  process.kill(line!.pid, 'SIGSTOP');
  try {
    expect(await live.isWell()).toBe(false);
    await vi.waitFor(() => expect(missed).toHaveBeenCalled(), 10_000);
    await Live.tell(db, 'silence', 'again');
    await vi.waitFor(() => expect(heard).toHaveBeenCalledWith('again'), 10_000);
  } finally {
    process.kill(line!.pid, 'SIGCONT');
  }
});
