/*
 * Checks which writes a journal form becomes and in what order, with `keepTogether` replaced by a
 * mock that succeeds at once. The tests for making and changing journals read the list given to
 * its last call: the journal's own write stands first, and links and moments follow. The shared
 * form is spread into variants and not changed, so tests don't affect one another through it.
 */
import { beforeEach, expect, test, vi } from 'vitest';

import { writtenFields } from '../../schema/written.ts';
import type { OpenJournal } from '../graphql/records.ts';
import type { ShownMoment } from '../graphql/records.ts';
import { writes } from '../sync/writes.ts';
import { changeJournalFrom, createJournalFrom, formOf, toggleCategory, type JournalForm } from './journalForm.ts';
import { fromToday } from './moments.ts';

// Vitest hoists this above the imports, so the form's module gets the mock as well. `keepTogether`
// is the only method here: code that called another one of `writes` would throw.
vi.mock('../sync/writes.ts', () => ({ writes: { keepTogether: vi.fn(() => Promise.resolve({ success: true })) } }));

const kept = vi.mocked(writes.keepTogether);
// `mockClear` returns the mock, and Vitest would run a function returned from `beforeEach` as
// cleanup; `void` prevents that.
beforeEach(() => void kept.mockClear());
const person = { id: 'ann' };
/**
 * The spaces around the title are there to be trimmed: ' Sea ' has to be written as 'Sea'. What
 * isn't named here, such as `teamId: null`, comes from `formOf()`.
 */
const form: JournalForm = {
  ...formOf(),
  title: ' Sea ',
  description: '',
  files: [{ path: 'blob:1', objectName: 'c.jpg' }],
  visibility: 'friends',
  allowAIPrompts: false,
  coverStyle: 'book',
  categories: ['travel', 'family'],
};

test('a new journal is kept with its cover and categories, all or none', async () => {
  const made = await createJournalFrom(form, person);
  const [journal, ...links] = kept.mock.lastCall![0];
  expect(journal).toMatchObject({
    mutationName: 'createNarevoStorybook',
    path: 'blob:1',
    variables: {
      name: 'Sea',
      astate: 'private',
      privateStateType: 'private_friends',
      filename: 'c.jpg',
      userId: 'ann',
    },
  });
  // A failed result makes this `false`, which then matches neither link below.
  const storybookId = made.success && made.data;
  expect(links.map(({ variables }) => variables)).toMatchObject([
    { storybookId, categoryId: 'travel' },
    { storybookId, categoryId: 'family' },
  ]);
});

test('a journal for a team is linked to the team and sub-group that were picked, after it exists', async () => {
  const forTeam = { ...form, visibility: 'team' as const, teamId: 'team', openToMembers: true };
  // Without a sub-group the link carries the team's own id, so `null` has to come out as 'team'.
  for (const groupId of ['group', null]) {
    await createJournalFrom({ ...forTeam, groupId }, person);
    const written = kept.mock.lastCall![0];
    expect(written[0]!.variables).toMatchObject({ astate: 'team', privateStateType: null });
    expect(written.at(-1)).toMatchObject({
      mutationName: 'createNarevoTeamStorybooks',
      variables: {
        storybookId: written[0]!.variables.id,
        teamId: 'team',
        groupId: groupId ?? 'team',
        storybookContributors: 'allow_all_members',
      },
    });
  }
  // A team that was picked before somebody decided otherwise is none.
  await createJournalFrom({ ...forTeam, visibility: 'friends' }, person);
  // `teamId` is still set in this form; the visibility alone keeps the link out.
  expect(kept.mock.lastCall![0].map(({ mutationName }) => mutationName)).not.toContain('createNarevoTeamStorybooks');
});

test('what a child writes belongs to their team', async () => {
  await createJournalFrom({ ...form, visibility: 'private', teamId: 'team' }, { id: 'kim', acccountType: 'child' });
  const written = kept.mock.lastCall![0];
  // Being a child replaces `astate` only, so the private choice still shows in `privateStateType`.
  expect(written[0]!.variables).toMatchObject({ astate: 'team', privateStateType: 'private_onlyme' });
  expect(written.at(-1)).toMatchObject({ variables: { teamId: 'team' } });
});

test('a journal that begins with a template has its cover and its moments with all that was written there', async () => {
  // Each written field gets a text of its own, so one that is lost or swapped in copying fails the
  // match.
  const words = Object.fromEntries(writtenFields.map((name) => [name, `its ${name}`]));
  const moment = (title: string, date: string, filename?: string) =>
    ({ ...words, title, date, media: filename ? [{ filename, mediatype: 'image' }] : [] }) as unknown as ShownMoment;
  const moments = fromToday([moment('Home', '2026-03-02'), moment('Away', '2026-03-01', 'sea.jpg')]);
  await createJournalFrom({ ...form, files: [] }, person, { filename: 'tea.jpg', arrangement: 'date_desc', moments });
  // The two gaps skip the category links. 'Home' was handed over first but is dated a day later,
  // so 'Away' is expected ahead of it, with its file between them.
  const [journal, , , away, file, home] = kept.mock.lastCall![0];
  expect(journal!.variables).toMatchObject({ filename: 'tea.jpg', isCreatedFromTemplate: true });
  expect([away, file, home].map((write) => write!.variables)).toMatchObject([
    { ...words, title: 'Away', date: expect.any(String) as string, storybookId: journal!.variables.id, userId: 'ann' },
    { filename: 'sea.jpg', momentId: away!.variables.id },
    { title: 'Home' },
  ]);
  // ISO dates in one format sort as text, so `<` is enough to show that the order of the days has
  // survived.
  const dateOf = (write: typeof away) => (write!.variables as { date: string }).date;
  expect(dateOf(away) < dateOf(home)).toBe(true);
});

test('a change carries what somebody touched and nothing else, and only the categories that differ', async () => {
  const links = {
    items: [
      { id: 'l1', categoryId: 'travel' },
      { id: 'l2', categoryId: 'food' },
      // It has come since the form was opened.
      { id: 'l3', categoryId: 'sea' },
    ],
  };
  const journal = { id: 'j', _version: 4, narevoStorybookcategories: links } as unknown as OpenJournal;
  // The form went from travel and food to travel and family: food's link l2 is deleted, a link for
  // family is created, and travel stays. Sea isn't in `before`, so l3 is left alone.
  const before = { ...form, files: [], categories: ['travel', 'food'] };
  await changeJournalFrom(journal, { ...form, files: [], title: 'Lake' }, before, person);
  const [update, ...others] = kept.mock.lastCall![0];
  const modified = expect.any(String) as string;
  // `toEqual` also fails on additional fields, which `toMatchObject` would let through; that is
  // what proves untouched ones stay out.
  expect(update!.variables).toEqual({ id: 'j', _version: 4, name: 'Lake', slug: 'lake', modified });
  // The new link's id is random, so the ids are only compared with 'l2'.
  expect(others.map(({ mutationName, variables }) => [mutationName, variables.id === 'l2'])).toEqual([
    ['deleteNarevoStorybookcategory', true],
    ['createNarevoStorybookcategory', false],
  ]);
});

test('two categories at most', () => {
  // With two chosen, a third leaves the list as it is, while pressing a chosen one removes it.
  expect(toggleCategory(['a', 'b'], 'c')).toEqual(['a', 'b']);
  expect(toggleCategory(['a', 'b'], 'a')).toEqual(['b']);
  expect(toggleCategory(['a'], 'c')).toEqual(['a', 'c']);
});
