import { beforeEach, expect, test, vi } from 'vitest';

import type { OpenJournal } from '../graphql/records.ts';
import { writes } from '../sync/writes.ts';
import { changeJournalFrom, createJournalFrom, toggleCategory, type JournalForm } from './journalForm.ts';

vi.mock('../sync/writes.ts', () => ({ writes: { keepTogether: vi.fn(() => Promise.resolve({ success: true })) } }));

const kept = vi.mocked(writes.keepTogether);
beforeEach(() => void kept.mockClear());
const person = { id: 'ann' };
const form: JournalForm = {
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
  const storybookId = made.success && made.data;
  expect(links.map(({ variables }) => variables)).toMatchObject([
    { storybookId, categoryId: 'travel' },
    { storybookId, categoryId: 'family' },
  ]);
});

test('a change carries no cover that stayed, no visibility that nobody touched, and only the categories that differ', async () => {
  const links = {
    items: [
      { id: 'l1', categoryId: 'travel' },
      { id: 'l2', categoryId: 'food' },
    ],
  };
  const journal = { id: 'j', _version: 4, narevoStorybookcategories: links } as unknown as OpenJournal;
  const before = { ...form, files: [], categories: ['travel', 'food'] };
  await changeJournalFrom(journal, { ...form, files: [] }, before, person);
  const [update, ...others] = kept.mock.lastCall![0];
  expect(update!.variables).toMatchObject({ id: 'j', _version: 4, name: 'Sea' });
  for (const field of ['filename', 'astate', 'privateStateType', 'userId'])
    expect(update!.variables).not.toHaveProperty(field);
  expect(others.map(({ mutationName, variables }) => [mutationName, variables.id === 'l2'])).toEqual([
    ['deleteNarevoStorybookcategory', true],
    ['createNarevoStorybookcategory', false],
  ]);
});

test('two categories at most', () => {
  expect(toggleCategory(['a', 'b'], 'c')).toEqual(['a', 'b']);
  expect(toggleCategory(['a', 'b'], 'a')).toEqual(['b']);
  expect(toggleCategory(['a'], 'c')).toEqual(['a', 'c']);
});
