import { expect, test } from 'vitest';

import type { Moment } from '../graphql/records.ts';
import type { Unseen } from './offline.ts';
import { momentsWithPending, pendingOf } from './pending.ts';
import type { QueuedInput, QueuedMutation } from './queue.ts';

const write = (mutationName: QueuedMutation['mutationName'], variables: QueuedInput, path?: string) => ({
  mutationName,
  variables,
  ...(path && { path }),
  userId: 'ann',
  key: '',
  ids: [variables.id] as [string],
  tried: false,
});
const accepted = (entry: ReturnType<typeof write>, version: number, at: number) => ({ ...entry, version, at });

const create = write('createNarevoMoment', { id: 'new', storybookId: 'j', title: 'New' });
const edit = write('updateNarevoMoment', { id: 'old', title: 'Edited' });
const remove = write('deleteNarevoMoment', { id: 'old' });
const photo = write('createMomentMedia', { id: 'p', momentId: 'old', filename: 'a.jpg' }, 'a.jpg');

/** The titles of a journal's moments, with the names of their photos, in a list that was asked for at 100. */
function shown(unseen: Partial<Unseen>, stored = [{ id: 'old', title: 'Old', _version: 3 } as Moment]) {
  const pending = pendingOf({ accepted: [], writes: [], uploads: [], ...unseen }, 'ann');
  const moments = momentsWithPending({ items: stored, startedAt: 100 }, pending, 'j');
  return moments.map(({ title, media }) =>
    [title, ...media.map(({ filename, waiting }) => `${filename}${waiting ? ' waits' : ''}`)].join(),
  );
}

test.each<[string, Partial<Unseen>, string[]]>([
  ['what waits', { writes: [create, edit] }, ['New', 'Edited']],
  ['a deletion that waits', { writes: [edit, remove] }, []],
  ["nothing of another person's", { writes: [{ ...edit, userId: 'bob' }] }, ['Old']],
  ['nothing of another journal', { writes: [write('createNarevoMoment', { id: 'x', storybookId: 'k' })] }, ['Old']],
  [
    'a new moment that the server got after the list was asked for',
    { accepted: [accepted(create, 1, 101)] },
    ['New', 'Old'],
  ],
  ['no moment that is missing from a newer list', { accepted: [accepted(create, 1, 99)] }, ['Old']],
  ['an edit that is newer than the stored moment', { accepted: [accepted(edit, 4, 99)] }, ['Edited']],
  ['no edit that somebody has replaced since', { accepted: [accepted(edit, 2, 101)] }, ['Old']],
  ['a photo before and while it is uploaded', { writes: [photo] }, ['Old,a.jpg waits']],
  [
    'a photo whose record has arrived before its file',
    {
      accepted: [accepted(photo, 1, 101)],
      uploads: [{ ...edit, mediaName: 'a.jpg', mediaUrl: 'a.jpg', mediatype: 'image' }],
    },
    ['Old,a.jpg waits'],
  ],
])('a list shows %s', (_, unseen, titles) => {
  expect(shown(unseen)).toEqual(titles);
});
