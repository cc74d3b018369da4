import type { StoryPermissionFlags } from '../../api/permissions.ts';
import { Strings } from '../../i18n/index.ts';
import { EBOOK_MOMENTS_LIMIT } from '../../lib/constants.ts';
import { chooseAction } from '../../messages/questions.ts';
import { showToast } from '../../messages/toast.ts';
import { goTo } from '../../navigation/navigation.ts';
import { IMAGES } from '../../theme/images.ts';
import { hasEbook, type ShownJournal } from './shown.ts';

/** Opens a journal's book; whoever may also has it made, or made anew. */
export async function openEbook(
  journal: ShownJournal,
  { makesEbook }: StoryPermissionFlags,
  moments: number,
): Promise<void> {
  const { id, name = null, userId = null } = journal;
  const read = () => goTo('PdfViewer', { storyId: id, userId: userId ?? '' });
  const choose = () => goTo('EBookSelectionListView', { storyObject: { id, name, userId } });
  if (!makesEbook) return read();
  if (!hasEbook(journal)) {
    if (moments >= EBOOK_MOMENTS_LIMIT) return choose();
    return showToast({ type: 'success', position: 'bottom', text1: Strings.ebookMomentsLimit, visibilityTime: 3500 });
  }
  const go = await chooseAction<() => void>({
    actions: [
      { text: Strings.viewEbook, icon: IMAGES.dark_view_ebook, value: read },
      { text: Strings.selectEbookTheme, icon: IMAGES.dark_create_ebook, value: choose },
    ],
  });
  return go?.();
}
