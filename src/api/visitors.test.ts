/*
 * Follows a visitor without an account through adding, changing and deleting moments in a public
 * template. The calls are the ones used for any journal; with no signed-in user their results end
 * up in the guest journal of the search state, and asVisitorsOwn turns that into what the screen
 * shows.
 */
import { beforeEach, expect, test, vi } from 'vitest';

import type { ShownMoment } from '../graphql/records.ts';
import { visitorsFiles } from '../session/visitorsJournal.ts';
import { mainReducer } from '../state/main.ts';
import { SearchContext, searchReducer } from '../state/search.ts';
import { newPage, pageOf, pageOfMoment } from './momentPages.ts';
import { changeMoment, createMoments, deleteMoment } from './moments.ts';
import { asVisitorsOwn } from './visitors.ts';

// Keeping a file gives back its plain name, so the expectations below can name it.
vi.mock('../device/files', () => ({ keepFile: (_: string, name: string) => Promise.resolve(name) }));

const moment = (id: string, date: string) =>
  ({
    id,
    title: id,
    date,
    storybookId: 'piano',
    narevoUser: { fullName: 'Narevo' },
    media: [],
  }) as unknown as ShownMoment;

beforeEach(() => {
  mainReducer({ type: 'SET_AWS_USER', awsUser: null });
  const moments = [moment('first', '2026-01-01'), moment('second', '2026-01-02')];
  searchReducer({ type: 'SET_GUEST_STORIES', guestStories: { id: 'piano', astate: 'public-template', moments } });
});

/**
 * Reads the state anew at each call, since every write changes it.
 */
const shown = () => asVisitorsOwn(SearchContext.get().guestStories!).moments;

test('what a visitor writes, changes and deletes stays in the journal on their device', async () => {
  const photo = pageOf({ path: 'blob:1', objectName: 'a.jpg', mediatype: 'image' });
  await createMoments('piano', [{ ...photo, title: 'My piano' }, newPage({ title: 'Scales' })]);
  expect(shown().map(({ title }) => title)).toEqual(['first', 'second', 'My piano', 'Scales']);
  expect(shown()[2]).toMatchObject({ media: [{ filename: 'a.jpg', waiting: 'a.jpg' }], may: { edit: true } });
  expect(visitorsFiles()).toEqual(['a.jpg']);

  // Taken before the changes, so deleting the second doesn't shift which moment the later calls
  // mean.
  const [first, second, mine] = shown();
  await changeMoment(first!, { ...pageOfMoment(first!), title: 'Why I play' });
  await deleteMoment(second!);
  // As a text the moment loses its photo. No other moment has a file, so the list of kept files
  // must end up empty.
  await changeMoment(mine!, { ...pageOfMoment(mine!), fileType: 'text' });
  expect(shown().map(({ title, media }) => [title, media.length])).toEqual([
    ['Why I play', 0],
    ['My piano', 0],
    ['Scales', 0],
  ]);
  expect(visitorsFiles()).toEqual([]);
});
