/*
 * Puts a photo between two moments of one journal in the pending writes, turns both moments into
 * drafts and checks what the draft store then holds. The second call finds the draft that the
 * first one made, so both moments end as pages of a single draft, in the order of the calls.
 */
import { expect, test } from 'vitest';
import { draftAgain } from './draftAgain.ts';
import { DraftContext, draftedFiles, momentsDraft } from './drafts.ts';
import { PendingContext } from './pending.ts';
import type { QueuedInput, QueuedMutation } from './queue.ts';

const write = (mutationName: QueuedMutation['mutationName'], variables: QueuedInput) => ({
  mutationName,
  variables,
  userId: 'ann',
  key: variables.id,
  ids: [variables.id] as [string],
  tried: true,
});

test('moments that their journal does not take are drafts again, with their files', () => {
  const sea = write('createNarevoMoment', { id: 'm1', storybookId: 'j', title: 'Sea', colorTheme: 'colorOne' });
  const rain = write('createNarevoMoment', {
    id: 'm2',
    storybookId: 'j',
    title: 'Rain',
    description: '<p>All day</p>',
  });
  // Its momentId is m1, so Sea becomes an image page, while Rain, for which no photo waits,
  // becomes a text page.
  const photo = write('createMomentMedia', { id: 'p', momentId: 'm1', filename: 'a.jpg', mediatype: 'image' });
  PendingContext.dispatch({ writes: [sea, photo, rain] });
  draftAgain(sea);
  draftAgain(rain);
  expect(DraftContext.get()).toMatchObject([
    {
      name: momentsDraft('j'),
      userId: 'ann',
      fields: {
        pages: [
          { title: 'Sea', colorTheme: 0, fileType: 'image', objectName: 'a.jpg' },
          { title: 'Rain', description: '<p>All day</p>', fileType: 'text', objectName: null },
        ],
      },
    },
  ]);
  expect(draftedFiles()).toEqual(['a.jpg']);
});
