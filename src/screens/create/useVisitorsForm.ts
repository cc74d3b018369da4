import { useState } from 'react';

import { formOf, type JournalForm } from '../../api/journalForm.ts';
import { fromToday } from '../../api/moments.ts';
import { showFailure } from '../../components/alerts/showFailure.ts';
import { goBack } from '../../components/header/BackButton.tsx';
import { keepFile } from '../../device/files';
import { closePages } from '../../navigation/navigation.ts';
import { searchReducer } from '../../state/search.ts';
import type { GuestJournal } from '../../state/story.ts';

/** What somebody without an account changes about a template. Only this device keeps it until they have one. */
export function useVisitorsForm(template: GuestJournal, pages = 1) {
  const [fields, setFields] = useState(() => formOf(template));
  const change = (changes: Partial<JournalForm>) => setFields((all) => ({ ...all, ...changes }));
  const save = async () => {
    const { title, description, files, uncovered } = fields;
    const [cover] = files;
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
    closePages(pages - 1);
    goBack();
  };
  return { fields, change, save, maySave: Boolean(fields.title.trim()) };
}
