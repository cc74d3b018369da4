/*
 * Sorts a journal arranged by hand in which two moments have a place and two have none yet. The
 * input is in neither order, so leaving it as it was fails.
 */
import { expect, test } from 'vitest';

import { orderedId } from '../device/ids.ts';
import { sortMoments } from './momentOrder.ts';

test('in a journal arranged by hand, what is added comes last, however old its photo is', () => {
  const placed = [
    { id: orderedId(), date: '2026-05-02T08:00:00.000Z', position: 2 },
    { id: orderedId(), date: '2026-05-03T08:00:00.000Z', position: 1 },
  ] as const;
  const note = { id: orderedId(), date: '2026-12-30T08:00:00.000Z', position: null };
  // Dated months before the note, but its id is drawn after the note's, and that decides.
  const photo = { id: orderedId(), date: '2026-08-01T08:00:00.000Z', position: null };
  expect(sortMoments([photo, note, ...placed], 'manually')).toEqual([placed[1], placed[0], note, photo]);
});
