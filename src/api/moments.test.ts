import { beforeEach, expect, test, vi } from 'vitest';

import type { ShownMoment } from '../graphql/records.ts';
import { mainReducer } from '../state/main.ts';
import { PendingContext } from '../sync/pending.ts';
import type { QueuedMutation } from '../sync/queue.ts';
import { writes } from '../sync/writes.ts';
import { newPage, pageOf, pageOfMoment } from './momentPages.ts';
import { changeMoment, createMoments } from './moments.ts';

vi.mock('../sync/writes.ts', () => ({ writes: { keepTogether: vi.fn(() => Promise.resolve({ success: true })) } }));

const keep = vi.mocked(writes.keepTogether);
const photo = pageOf({ path: 'blob:1', objectName: 'a.jpg', mediatype: 'image' });

beforeEach(() => {
  keep.mockClear();
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'ann', fullName: 'Ann Fern' } });
});

test.each([
  ['the order of the pages', null],
  ['their order also when they were taken in one second', '2023-07-04T16:05:09.000Z'],
])('every page becomes a moment of its own, in %s', async (_, date) => {
  const note = newPage({ title: 'Rain', colorTheme: 0, date });
  await createMoments('trip', [{ ...photo, date }, note]);
  const [first, file, second] = keep.mock.lastCall![0];
  expect([first, file, second]).toMatchObject([
    { mutationName: 'createNarevoMoment', variables: { id: photo.id, title: 'Ann Fern', colorTheme: 'colorTwelve' } },
    { mutationName: 'createMomentMedia', path: 'blob:1', variables: { momentId: photo.id, filename: 'a.jpg' } },
    { mutationName: 'createNarevoMoment', variables: { id: note.id, title: 'Rain', colorTheme: 'colorOne' } },
  ]);
  const dateOf = ({ variables }: typeof first & {}) => (variables as { date: string }).date;
  expect(dateOf(first!) < dateOf(second!)).toBe(true);
});

test.each([
  ['says the same is that moment', 'Rain', true],
  ['says something else by now is another one', 'Rain and wind', false],
])('a page that another tab has saved already and that %s', async (_, title, same) => {
  const page = newPage({ title: 'Rain' });
  await createMoments('trip', [page]);
  const [first] = keep.mock.lastCall![0] as [QueuedMutation];
  PendingContext.dispatch({ accepted: [{ ...first, userId: 'ann', version: 1, at: Date.now() }] });
  await createMoments('trip', [{ ...page, title }]);
  const [again] = keep.mock.lastCall![0];
  expect(again!.variables).toMatchObject({ title });
  expect(again!.variables.id === page.id).toBe(same);
});

const saved = {
  id: 'm',
  _version: 2,
  title: 'Sea',
  description: null,
  colorTheme: 'colorOne',
  date: '2026-07-14T09:20:00.000Z',
  media: [{ id: 'old', _version: 3, mediatype: 'image' }],
} as unknown as ShownMoment;

test('an edit carries only what its writer has changed', async () => {
  const page = pageOfMoment(saved);
  expect(await changeMoment(saved, page)).toMatchObject({ success: true });
  expect(keep).not.toHaveBeenCalled();

  await changeMoment(saved, { ...page, title: 'Lake' });
  const [write, ...others] = keep.mock.lastCall![0];
  expect(others).toEqual([]);
  expect(Object.keys(write!.variables).sort()).toEqual([
    '_version',
    'extraParams',
    'id',
    'modified',
    'storybookId',
    'title',
  ]);
  expect(write!.variables).toMatchObject({ title: 'Lake' });
});

test('whoever takes the title off a moment of somebody else leaves their name', async () => {
  const theirs = { ...saved, narevoUser: { id: 'bob', fullName: 'Bob' } } as ShownMoment;
  await changeMoment(theirs, { ...pageOfMoment(theirs), title: '' });
  expect(keep.mock.lastCall![0]).toMatchObject([{ variables: { title: 'Bob' } }]);
});

test.each([
  ['a new photo takes the place of the old one', photo, saved, { mutationName: 'updateMomentMedia', path: 'blob:1' }],
  ['a first photo', photo, { ...saved, media: [] }, { mutationName: 'createMomentMedia', path: 'blob:1' }],
  ['a photo is taken away', newPage(), saved, { mutationName: 'deleteMomentMedia', variables: { id: 'old' } }],
])('%s', async (_, { path, objectName, fileType }, moment, write) => {
  await changeMoment(moment, { ...pageOfMoment(moment), path, objectName, fileType });
  expect(keep.mock.lastCall![0]).toMatchObject([write]);
});
