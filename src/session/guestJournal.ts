import { createJournalFrom, formOf } from '../api/journalForm.ts';
import { fileAddress } from '../device/fileAddress';
import { withLock } from '../device/lock.ts';
import { Strings } from '../i18n/index.ts';
import { showToast } from '../messages/toast.ts';
import { kept } from '../state/kept.ts';
import type { SignedInUser } from '../state/main.ts';
import { SearchContext, searchReducer } from '../state/search.ts';
import type { GuestJournal } from '../state/story.ts';
import { isOnlyHere } from './visitorsJournal.ts';

const forget = () => searchReducer({ type: 'SET_GUEST_STORIES', guestStories: null });

/** The journal that somebody made of a template before they had an account becomes theirs, once. */
export const saveGuestJournal = (person: SignedInUser): Promise<void> =>
  withLock('guestJournal', async () => {
    const { guestStories: journal } = SearchContext.get();
    if (!journal) return;
    // Another tab may have been faster.
    if (isOnlyHere() || (await kept.visitorsJournal.get())) await save(journal, person);
    else forget();
  });

async function save(journal: GuestJournal, person: SignedInUser): Promise<void> {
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
  for (const close of opened) close();
  // Otherwise the person has been told, and it is tried again the next time.
  if (!saved.success) return;
  await kept.visitorsJournal.remove();
  forget();
  showToast({ type: 'success', position: 'bottom', text1: Strings.savingChanges, text2: Strings.syncingNarevo });
}
