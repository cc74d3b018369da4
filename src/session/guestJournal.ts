import { createJournalFrom, formOf } from '../api/journalForm.ts';
import { fileAddress } from '../device/fileAddress';
import { Strings } from '../i18n/index.ts';
import { showToast } from '../messages/toast.ts';
import type { SignedInUser } from '../state/main.ts';
import { SearchContext, searchReducer } from '../state/search.ts';

/** The journal that somebody made of a template before they had an account becomes theirs, once. */
export async function saveGuestJournal(person: SignedInUser): Promise<void> {
  const { guestStories: journal } = SearchContext.get();
  if (!journal) return;
  const opened: (() => void)[] = [];
  const addressOf = async (kept: string) => {
    const file = await fileAddress(kept);
    if (file) opened.push(file.forget);
    return file?.address;
  };
  const moments = await Promise.all(
    journal.moments.map(async (moment) => ({
      ...moment,
      media: await Promise.all(
        moment.media.map(async ({ waiting, ...file }) => {
          const address = waiting && (await addressOf(waiting));
          return address ? { ...file, waiting: address } : file;
        }),
      ),
    })),
  );
  const files = await Promise.all(
    (journal.files ?? []).map(async ({ objectName }) => ({ objectName, path: (await addressOf(objectName)) ?? '' })),
  );
  const form = { ...formOf(journal), files: files.filter(({ path }) => path), visibility: 'private' as const };
  const saved = await createJournalFrom(form, person, { ...journal, moments });
  for (const forget of opened) forget();
  // Otherwise the person has been told, and finds it here again.
  if (!saved.success) return;
  searchReducer({ type: 'SET_GUEST_STORIES', guestStories: null });
  showToast({ type: 'success', position: 'bottom', text1: Strings.savingChanges, text2: Strings.syncingNarevo });
}
