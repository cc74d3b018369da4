import { useState } from 'react';

import type { JournalForm } from '../../api/journalForm.ts';
import { showFailure } from '../../components/alerts/showFailure.ts';
import { goBack } from '../../components/header/BackButton.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { keepFile } from '../../device/files';
import { useStrings } from '../../i18n/index.ts';
import { searchReducer } from '../../state/search.ts';
import type { GuestJournal } from '../../state/story.ts';
import { CoverAndTitle, Description } from './Words.tsx';

/** What somebody without an account changes about a template. Only this device keeps it until they have one. */
export function VisitorsForm({ template }: { template: GuestJournal }) {
  const texts = useStrings();
  const [fields, setFields] = useState({
    title: template.name ?? '',
    description: template.description ?? '',
    files: [] as JournalForm['files'],
    uncovered: false,
  });
  const change = (changes: Partial<typeof fields>) => setFields((all) => ({ ...all, ...changes }));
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
      editedGuestTemplate: true,
    };
    searchReducer({ type: 'SET_GUEST_STORIES', guestStories });
    goBack();
  };
  return (
    <Screen
      scrolls
      title={texts.newJournal}
      end={<TextButton title={texts.save} disabled={!fields.title.trim()} onPress={save} />}
    >
      <CoverAndTitle journal={template} example={template.name} fields={fields} onChange={change} />
      <Description value={fields.description} onChange={change} />
    </Screen>
  );
}
