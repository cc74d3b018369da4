import { ApolloClient, ApolloLink, gql, InMemoryCache } from '@apollo/client/core';
import { beforeEach, expect, test, vi } from 'vitest';

import { hold } from '../device/lock.ts';
import { mainReducer } from '../state/main.ts';
import { PendingContext } from '../sync/pending.ts';
import type { QueuedInput, QueuedMutation } from '../sync/queue.ts';
import { draftAgain } from './draftAgain.ts';
import { DraftContext, draftedFiles, holdName, momentsDraft, refusedDraft } from './drafts.ts';
import { offerDraft } from './offerDraft.ts';

vi.mock('./offerDraft.ts', () => ({ offerDraft: vi.fn() }));

const write = (mutationName: QueuedMutation['mutationName'], variables: QueuedInput) => ({
  mutationName,
  variables,
  userId: 'ann',
  key: variables.id,
  ids: [variables.id] as [string],
  tried: true,
});

const journal = write('createNarevoStorybook', { id: 'j', name: 'Italy', astate: 'private', filename: 'c.jpg' });
const sea = write('createNarevoMoment', { id: 'm1', storybookId: 'j', title: 'Sea', colorTheme: 'colorOne' });
const rain = write('createNarevoMoment', { id: 'm2', storybookId: 'j', title: 'Rain', description: '<p>All day</p>' });
const photo = write('createMomentMedia', { id: 'p', momentId: 'm1', filename: 'a.jpg', mediatype: 'image' });
const pages = [
  { title: 'Sea', colorTheme: 0, fileType: 'image', objectName: 'a.jpg' },
  { title: 'Rain', description: '<p>All day</p>', fileType: 'text', objectName: null },
];

beforeEach(() => {
  vi.mocked(offerDraft).mockClear();
  DraftContext.dispatch([]);
  PendingContext.dispatch({
    writes: [
      { ...journal, path: 'c.jpg' },
      write('createNarevoStorybookcategory', { id: 'l', storybookId: 'j', categoryId: 'travel' }),
      sea,
      { ...photo, path: 'a.jpg' },
      write('createNarevoMoment', { ...rain.variables, description: '' }),
      write('updateNarevoMoment', { id: 'm2', description: '<p>All day</p>' }),
      write('createNarevoMoment', { id: 'm3', storybookId: 'j', title: 'Deleted since' }),
      write('deleteNarevoMoment', { id: 'm3' }),
    ],
  });
});

test('moments that their journal does not take are one draft again, with their files and latest words', async () => {
  await draftAgain(sea);
  await draftAgain(rain);
  expect(DraftContext.get()).toMatchObject([{ name: momentsDraft('j'), userId: 'ann', fields: { pages } }]);
  expect(draftedFiles()).toEqual(['a.jpg']);
  expect(offerDraft).toHaveBeenCalledExactlyOnceWith(true);
});

test('a refused moment does not get into the draft that is being written, which would overwrite it', async () => {
  const end = hold(holdName({ userId: 'ann', name: momentsDraft('j') }));
  await draftAgain(rain);
  end();
  expect(DraftContext.get()).toMatchObject([{ name: refusedDraft('m2'), fields: { pages: [pages[1]] } }]);
});

test('a journal that the server does not take is the draft of a new one, with cover, categories and moments', async () => {
  await draftAgain(journal);
  const fields = { title: 'Italy', categories: ['travel'], files: [{ objectName: 'c.jpg' }] };
  expect(DraftContext.get()).toMatchObject([{ name: refusedDraft('j'), userId: 'ann', fields }]);
  const { moments } = DraftContext.get()[0]!.fields as { moments: { title: string }[] };
  expect(moments).toHaveLength(2);
  expect(moments).toEqual(expect.arrayContaining(pages.map((page) => expect.objectContaining(page) as unknown)));
  expect(draftedFiles().sort()).toEqual(['a.jpg', 'c.jpg']);
  expect(offerDraft).toHaveBeenCalledOnce();
});

const cache = new InMemoryCache();
const saved = (id: string, fields: object) =>
  cache.writeFragment({
    id: `NarevoMoment:${id}`,
    fragment: gql('fragment Saved on NarevoMoment { id storybookId title description location colorTheme date }'),
    data: { __typename: 'NarevoMoment', id, ...calm, ...fields },
  });
const calm = { title: 'Sea', description: '<p>Calm</p>', location: null, colorTheme: null, date: null };
mainReducer({ type: 'SET_APPOLO_CLIENT', payload: new ApolloClient({ cache, link: ApolloLink.empty() }) });

test('new words for a moment that is gone are a draft in its journal; a new place is none', async () => {
  saved('m4', { storybookId: 'j' });
  // The device has heard already that this one is gone.
  saved('m5', { storybookId: null, title: null, description: null });
  const place = write('updateNarevoMoment', { id: 'm4', position: 3 });
  const words = write('updateNarevoMoment', { id: 'm4', _version: 2, description: '<p>Calm at last</p>' });
  PendingContext.dispatch({ writes: [place, words] });
  await draftAgain(place);
  expect(DraftContext.get()).toEqual([]);
  await draftAgain(words);
  const pages = [{ title: 'Sea', description: '<p>Calm at last</p>' }];
  expect(DraftContext.get()).toMatchObject([{ name: momentsDraft('j'), fields: { pages } }]);
  // It has forgotten all about the last one.
  for (const [id, description] of Object.entries({ m5: '<p>Storm</p>', m6: '<p>Fog</p>' })) {
    const late = write('updateNarevoMoment', { id, storybookId: 'j', description });
    PendingContext.dispatch({ writes: [late] });
    await draftAgain(late);
    pages.push({ description } as (typeof pages)[0]);
    expect(DraftContext.get()).toMatchObject([{ fields: { pages } }]);
  }
});

test('a recording for a moment that is gone is a draft in its journal, once', async () => {
  const fields = { momentId: 'm7', filename: 'r.m4a', mediatype: 'sound' };
  const words = write('updateNarevoMoment', { id: 'm7', storybookId: 'j', description: '<p>Hear</p>' });
  for (const mutationName of ['createMomentMedia', 'updateMomentMedia'] as const) {
    DraftContext.dispatch([]);
    const recording = { ...write(mutationName, { id: 'r', ...fields }), path: 'r.m4a', uploaded: 1 };
    saved('m7', { storybookId: 'j' });
    PendingContext.dispatch({ writes: [words, recording] });
    await draftAgain(recording);
    const pages = [{ fileType: 'sound', objectName: 'r.m4a', description: '<p>Hear</p>' }];
    expect(DraftContext.get()).toMatchObject([{ name: momentsDraft('j'), fields: { pages } }]);
    await draftAgain(recording);
    expect(DraftContext.get()).toMatchObject([{ fields: { pages } }]);
  }
});

test('a message that the server does not take stays, with its file, and nobody is asked about it', async () => {
  const message = { id: 'x', channelId: 'c', content: 'Hello', filename: 'a.pdf' };
  await draftAgain(write('createNarevoChannelMessage', message));
  expect(DraftContext.get()).toMatchObject([
    { name: refusedDraft('x'), userId: 'ann', pages: [], fields: { message } },
  ]);
  expect(draftedFiles()).toEqual(['a.pdf']);
  expect(offerDraft).not.toHaveBeenCalled();
});
