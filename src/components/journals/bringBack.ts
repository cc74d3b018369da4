import { restoreJournal } from '../../api/journalLists.ts';
import { fillText } from '../../i18n/fillText.ts';
import { Strings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';

/** Takes a journal out of the trash, and says so: it shows in another place. */
export async function bringBack(journal: { id: string; name: string | null; _version: number }): Promise<void> {
  const restored = await restoreJournal(journal);
  if (restored.success)
    showToast({
      type: 'success',
      position: 'bottom',
      text1: fillText(Strings.journalRestored, { _name: journal.name ?? '' }),
    });
}
