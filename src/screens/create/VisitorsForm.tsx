import { TextButton } from '../../components/header/TextButton.tsx';
import { DraftNote } from '../../components/notices/DraftNote.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import type { GuestJournal } from '../../state/story.ts';
import { useVisitorsForm } from './useVisitorsForm.ts';
import { CoverAndTitle, Description } from './Words.tsx';

/** The questions that a visitor can answer about a template, on one page. */
export function VisitorsForm({ template }: { template: GuestJournal }) {
  const texts = useStrings();
  const { fields, change, save, maySave, restored, discard } = useVisitorsForm(template);
  return (
    <Screen scrolls title={texts.newJournal} end={<TextButton title={texts.save} disabled={!maySave} onPress={save} />}>
      {restored && <DraftNote fields={fields} onDiscard={discard} />}
      <CoverAndTitle journal={template} example={template.name} fields={fields} onChange={change} />
      <Description value={fields.description} onChange={change} />
    </Screen>
  );
}
