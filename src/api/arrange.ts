import { updateToAPI } from '../cloud/records.ts';
import { refreshLists } from '../cloud/refresh.ts';
import type { ItemOf } from '../graphql/records.ts';
import type { ApiResult } from '../lib/records.ts';
import { changeManyMoments } from './manyMoments.ts';

export type PlacedMoment = ItemOf<'momentPlaces'>;

/** Gives all moments of a journal their places in this order. Unless the server takes every one, all is as before. */
export async function arrangeByHand(journalId: string, order: readonly PlacedMoment[]): Promise<ApiResult> {
  const moved = order.flatMap(({ id, position }, at) => (position === at + 1 ? [] : [{ id, before: position, at }]));
  const placed = await changeManyMoments(moved.map(({ id, at }) => ({ id, position: at + 1 })));
  const arranged = placed.success
    ? await updateToAPI('updateNarevoStorybook', { id: journalId, arrangement: 'manually' })
    : placed;
  if (!arranged.success) await changeManyMoments(moved.map(({ id, before }) => ({ id, position: before })));
  refreshLists();
  return arranged;
}
