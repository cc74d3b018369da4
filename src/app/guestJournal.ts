import { createJournal } from '../api/journals.ts';
import { newPage } from '../api/momentPages.ts';
import { createMoments } from '../api/moments.ts';
import { showToast } from '../components/alerts/toast.ts';
import { Strings } from '../i18n/index.ts';
import { SearchContext, searchReducer } from '../state/search.ts';

/** The journal that somebody chose before they had an account becomes theirs, once. */
export function saveGuestJournal(userId: string): void {
  const { guestStories: journal } = SearchContext.get();
  if (!journal) return;
  const id = createJournal(journal.name ?? '', userId);
  const pages = journal.moments.map(({ title, description }) =>
    newPage({ title: title ?? '', description: description ?? '' }),
  );
  if (pages.length) void createMoments(id, pages);
  searchReducer({ type: 'SET_GUEST_STORIES', guestStories: null });
  showToast({ type: 'success', position: 'bottom', text1: Strings.savingChanges, text2: Strings.syncingNarevo });
}
