/*
 * Checks what the queue decides with plain calls, on a few entries that the tests share. A helper
 * fills in `ids` through `recordIds`, so the links between a moment, its photo and its journal
 * follow from the variables. Longer results are compared as a short text of verb and first id,
 * which shows their order as well. Where an entry has to come through untouched, `toBe` asks for
 * the same object.
 */
import { expect, test } from 'vitest';

import { RequestFailure } from '../cloud/request.ts';
import {
  addMutation,
  judge,
  isListed,
  leavingWrites,
  nextToSend,
  ownInput,
  pauseAfter,
  recordIds,
  redirected,
  type QueuedInput,
  type QueuedMutation,
  type QueuedMutationName,
  type Waiting,
} from './queue.ts';

/**
 * `leavingWrites` finds an answered entry by its key alone, so two entries with one key would
 * leave together.
 */
let key = 0;
/**
 * `more` is spread last and wins, but `ids` are still worked out for ada, even if it names another
 * writer.
 */
const write = (
  mutationName: QueuedMutationName,
  variables: QueuedInput,
  more: Partial<Waiting<QueuedMutation>> = {},
): Waiting<QueuedMutation> => ({
  mutationName,
  variables,
  key: String(++key),
  userId: 'ada',
  ids: recordIds(variables, 'ada'),
  tried: false,
  ...more,
});

/** A queue as "create m1, update m1". */
const names = (queue: readonly Waiting<QueuedMutation>[]) =>
  queue.map(({ mutationName, ids }) => `${/^[a-z]+/.exec(mutationName)?.[0]} ${ids[0]}`).join(', ');

/**
 * The ids become m1, j here and p1, m1 for the photo, so what takes m1 along reaches the photo
 * too. `other` shares only the journal j with them.
 */
const create = write('createNarevoMoment', { id: 'm1', storybookId: 'j', title: 'Sea', date: 'today' });
const photo = write('createMomentMedia', { id: 'p1', momentId: 'm1', filename: 'a.jpg' }, { path: 'a.jpg' });
const other = write('createNarevoMoment', { id: 'm2', storybookId: 'j' });
const edit = write('updateNarevoMoment', { id: 'm1', title: 'Lake', _version: 1 });
const remove = write('deleteNarevoMoment', { id: 'm1', _version: 1 });
const refusal = { success: false, error: 'notAllowed' } as const;
const tried = (entry: Waiting<QueuedMutation>) => ({ ...entry, tried: true });

// Only untried entries of the same writer are merged or dropped. Deleting m1 therefore cancels out
// with an untried create, but goes behind a tried one, while the photo and the edit vanish in both
// cases.
test.each([
  ['an edit goes into the create that waits', [create, other], edit, 'create m1, create m2'],
  ['an edit goes into the edit that waits', [edit, other], { ...edit, key: '9' }, 'update m1, create m2'],
  ['an edit follows a create that may have arrived', [tried(create), photo], edit, 'create m1, create p1, update m1'],
  ["an edit stays out of another person's", [{ ...edit, userId: 'bob' }], edit, 'update m1, update m1'],
  ['a new moment that is deleted leaves nothing', [create, photo, other], remove, 'create m2'],
  ['a moment that the server may have is deleted there', [tried(create), photo, edit], remove, 'create m1, delete m1'],
  ['a stored moment is deleted without its last edits', [edit, photo, other], remove, 'create m2, delete m1'],
  ['a second deletion adds nothing', [remove], write('deleteNarevoMoment', { id: 'm1' }), 'delete m1'],
  ['an edit of what is to be deleted is dropped', [remove], edit, 'delete m1'],
])('%s', (_, queue, entry, after) => {
  expect(names(addMutation(queue, entry))).toBe(after);
});

test('a comment, a like and a share go with the record that they are about, and nothing goes with its writer', () => {
  const comment = write('createNarevoComment', { id: 'c1', momentId: 'm1', userId: 'ada' });
  const like = write('createNarevoLike', { id: 'l1', momentId: 'm1', storybookId: '-', userId: 'ada' });
  const share = write('createNarevoStorybookSharesAndInvites', { id: 's1', storybookId: 'j', shareFromUserID: 'ada' });
  const profile = write('updateNarevoUser', { id: 'ada', aboutMe: 'Hi' });
  const queue = [create, comment, like, share, profile];
  // Comment and like name m1 in `momentId`. The share names only j, which m1 belongs to, and that
  // direction isn't followed.
  expect(names(addMutation(queue, remove))).toBe('create s1, update ada');
  expect(nextToSend(queue, 'ada', ['m1'])).toBe(share);
  // The comment may pass although ada is stuck, because `recordIds` leaves out the writer's own
  // id. Only the profile, whose record is ada, is held.
  expect(nextToSend(queue.slice(1), 'ada', ['ada'])).toBe(comment);
});

test('what waits for a new record goes to the one that the server had already', () => {
  const unlike = write('deleteNarevoLike', { id: 'l1' });
  const [gone, kept] = redirected([unlike, other], 'l1', 'l0');
  expect(gone).toMatchObject({ ids: ['l0'], variables: { id: 'l0' } });
  expect(kept).toBe(other);
});

// A field counts as naming a record if it ends in "Id" or "ID"; plain `id` doesn't, so the edit of
// a title leaves lists alone.
test.each([
  [create, true],
  [remove, true],
  [edit, false],
  [write('updateNarevoStorybook', { id: 'j', deleteFlag: true }), true],
  [write('updateNarevoMoment', { id: 'm1', storybookId: 'j' }), false],
  [write('updateNarevoTeamStorybooks', { id: 't', groupId: 'g' }), true],
])('whether lists have to be read again after %o', (entry, listed) => expect(isListed(entry)).toBe(listed));

test('a merged write carries the latest value of each field, and the latest file', () => {
  // The `_version` of the edit isn't merged into the create.
  expect(addMutation([create], edit)[0]?.variables).toEqual({ ...create.variables, title: 'Lake' });
  const replaced = write('updateMomentMedia', { id: 'p1', filename: 'b.jpg' }, { path: 'b.jpg' });
  expect(addMutation([photo], replaced)[0]).toMatchObject({
    path: 'b.jpg',
    variables: { momentId: 'm1', filename: 'b.jpg' },
  });
  // Without a `filename` among the changes, the file that waits stays with the entry.
  expect(addMutation([photo], write('updateMomentMedia', { id: 'p1' }))[0]?.path).toBe('a.jpg');
  // The server still has the text that was seen first.
  const [first, second] = ['Waves', 'High waves'].map((seen) => write('updateNarevoMoment', { id: 'm1' }, { seen }));
  expect(addMutation([first!], second!)[0]?.seen).toBe('Waves');
});

test('an input carries what was set, null included', () => {
  expect(ownInput({ __typename: 'NarevoMoment', id: 'm1', title: undefined, location: null })).toEqual({
    id: 'm1',
    location: null,
  });
});

test('entries go out in order, past those of others and those that hang on a record the server fails at', () => {
  const queue = [{ ...edit, userId: 'bob' }, create, photo, other];
  expect(nextToSend(queue, 'ada', [])).toBe(create);
  // With m1 stuck, its create, its photo and bob's edit are held, which also blocks writes to j
  // itself. `other` changes m2 and merely belongs to j, so it goes.
  expect(nextToSend(queue, 'ada', ['m1'])).toBe(other);
  expect(nextToSend(queue, 'ada', ['m1', 'm2'])).toBeUndefined();
});

test('with a refused create goes what belongs to it, with a refused edit nothing', () => {
  const queue = [create, photo, edit, other];
  expect(names(leavingWrites(queue, create, refusal))).toBe('create m1, create p1, update m1');
  expect(names(leavingWrites(queue, create, { success: true, data: {} }))).toBe('create m1');
  // A refused edit leaves alone, found by its key; the create of the same record stays.
  expect(names(leavingWrites(queue, edit, refusal))).toBe('update m1');
});

// An error without a code of its own, such as the TypeError, is treated as "server", so the entry
// is kept.
test.each([
  [new RequestFailure('offline', 'no answer'), 'later'],
  [new RequestFailure('notSignedIn', 'sign in first'), 'later'],
  [new RequestFailure('unavailable', 'starting'), 'later'],
  [new RequestFailure('server', 'a fault'), 'stuck'],
  [new RequestFailure('tooMany', 'try again tomorrow'), 'stuck'],
  [new TypeError('a fault of the app'), 'stuck'],
  [new RequestFailure('notAllowed', 'not yours'), 'refused'],
])('%s means %s', (error, verdict) => {
  expect(judge({ success: false, error })).toBe(verdict);
});

test('pauses grow up to a minute', () => {
  // A chance of 1 gives the full pause, 1000 * 2 ** failures, capped at 60,000; a chance of 0
  // gives half of it, so 2000 becomes 1000.
  expect([1, 2, 3, 60].map((failures) => pauseAfter(failures, 1))).toEqual([2000, 4000, 8000, 60_000]);
  expect(pauseAfter(1, 0)).toBe(1000);
});
