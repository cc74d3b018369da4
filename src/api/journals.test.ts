import { expect, test, vi } from 'vitest';
import { changeMoment } from './journals.ts';
import type { ShownMoment } from './pending.ts';
import { writes } from './writes.ts';

vi.mock('./writes.ts', () => ({ writes: { enqueueOptimisticMutation: vi.fn() } }));

test('an edit carries only what its writer has changed', async () => {
  const moment = { id: 'm', _version: 2, title: 'Sea', description: null, media: [] } as unknown as ShownMoment;
  const write = vi.mocked(writes.enqueueOptimisticMutation);
  await changeMoment(moment, { title: 'Lake', description: '' });
  const { variables } = write.mock.lastCall![0];
  expect(variables).toMatchObject({ id: 'm', title: 'Lake' });
  expect(variables).not.toHaveProperty('description');

  expect(await changeMoment(moment, { title: 'Sea', description: '' })).toMatchObject({ success: true });
  expect(write).toHaveBeenCalledTimes(1);
});
