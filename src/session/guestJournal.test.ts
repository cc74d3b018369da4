import { expect, test, vi } from 'vitest';

import { createJournalFrom } from '../api/journalForm.ts';
import { kept } from '../state/kept.ts';
import { MainContext, type CurrentUserRecord } from '../state/main.ts';
import { SearchContext } from '../state/search.ts';
import { openSession, refreshSession } from './session.ts';
import { keepVisitorsJournal, recallVisitorsJournal } from './visitorsJournal.ts';

const ann = { auth: { username: 'ann' }, dynamoUser: { id: 'ann' } } as CurrentUserRecord;
vi.mock('../api/users.ts', () => ({ _getCurrentUser: () => Promise.resolve(ann) }));
vi.mock('../cloud/client.ts', () => ({ openClient: () => Promise.resolve({}) }));
const startOver = vi.hoisted(() => vi.fn());
vi.mock('../navigation/navigation.ts', async (original) => ({ ...(await original<object>()), startOver }));
vi.mock('../api/journalForm.ts', () => ({
  formOf: () => ({}),
  createJournalFrom: vi.fn(() => Promise.resolve({ success: true, data: 'j' })),
}));

test('a journal from before the sign-up is saved once, also when the page ended right after that', async () => {
  await kept.currentUser.set(ann);
  await kept.visitorsJournal.set({ id: 'template', name: 'Rome', moments: [] });
  await openSession();
  await recallVisitorsJournal();
  const stop = keepVisitorsJournal();
  await refreshSession();
  await refreshSession();
  await vi.waitFor(() => expect(SearchContext.get().guestStories).toBeNull());
  expect(createJournalFrom).toHaveBeenCalledOnce();
  expect(await kept.visitorsJournal.get()).toBeNull();

  // Another tab had read it before.
  SearchContext.dispatch({ type: 'SET_GUEST_STORIES', guestStories: { id: 'template', moments: [] } });
  await kept.visitorsJournal.remove();
  await refreshSession();
  await vi.waitFor(() => expect(SearchContext.get().guestStories).toBeNull());
  expect(createJournalFrom).toHaveBeenCalledOnce();
  stop();
});

test('whoever has just signed up comes home once their journal is there', async () => {
  MainContext.reset();
  const journal = { id: 'template', name: 'Rome', moments: [] };
  await kept.visitorsJournal.set(journal);
  SearchContext.dispatch({ type: 'SET_GUEST_STORIES', guestStories: journal });
  startOver.mockImplementation(() => expect(SearchContext.get().guestStories).toBeNull());
  await refreshSession();
  expect(startOver).toHaveBeenCalledExactlyOnceWith('DashBoard');
});
