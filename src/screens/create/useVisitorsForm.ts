import { formOf } from '../../api/journalForm.ts';
import { fromToday } from '../../api/moments.ts';
import { goBack } from '../../components/header/BackButton.tsx';
import { keepFile } from '../../device/files';
import { Strings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { closePages } from '../../navigation/navigation.ts';
import { askToEndJournal } from '../../session/discarding.ts';
import { useDraft } from '../../session/drafts.ts';
import { SearchContext, searchReducer } from '../../state/search.ts';
import type { GuestJournal } from '../../state/story.ts';

/** What somebody without an account changes about a template. Only this device keeps it until they have one. */
export function useVisitorsForm(template: GuestJournal, pages = 1) {
  const draft = useDraft(`journal ${template.id}`, formOf(template));
  const { fields } = draft;
  const save = async () => {
    const { title, description, files, uncovered } = fields;
    const [cover] = files;
    // There is room for one journal until somebody has an account.
    const { guestStories: other } = SearchContext.get();
    if (other && other.id !== template.id && !(await askToEndJournal(other, Strings.oneJournal))) return;
    try {
      if (cover?.path) await keepFile(cover.path, cover.objectName);
    } catch (error) {
      return showFailure(error);
    }
    const { waiting: _, files: __, ...bare } = template;
    const guestStories = {
      ...(uncovered ? { ...bare, filename: null, signedImage: null } : template),
      name: title.trim(),
      description: description.trim(),
      ...(cover && { files: [{ ...cover, path: '' }], waiting: cover.objectName }),
      ...(!template.editedGuestTemplate && { moments: fromToday(template.moments) }),
      editedGuestTemplate: true,
    };
    searchReducer({ type: 'SET_GUEST_STORIES', guestStories });
    draft.settle();
    closePages(pages - 1);
    goBack();
  };
  return { ...draft, save, maySave: Boolean(fields.title.trim()) };
}
