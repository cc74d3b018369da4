/*
 * Opens the form for making or changing a journal, as one page on tablets and as the first of
 * several steps elsewhere. `FormOf` picks between the part for journals and the one for visitors
 * with a guest template. Either part owns its answers through a form hook and passes them to
 * `useFirstStep`, from which the later steps work on them; the button then leads to the cover.
 */
import { View } from 'react-native';

import { DraftNote } from '../../components/notices/DraftNote.tsx';
import { isTablet } from '../../device/kind';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import type { GuestJournal } from '../../state/story.ts';
import { useStyle } from '../../theme/index.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';
import CreateJournalTabletContainer from './CreateJournalTabletContainer.tsx';
import { FormOf, type FormProps } from './FormOf.tsx';
import { DeleteJournal, Prompts, Readers } from './Questions.tsx';
import { Step } from './Step.tsx';
import { useFirstStep } from './steps.ts';
import { isNewJournal, useJournalForm } from './useJournalForm.ts';
import { useVisitorsForm } from './useVisitorsForm.ts';
import { Description, Title } from './Words.tsx';

/** A journal's questions one after the other. Where there is room for all of them, they stand on one page. */
export default function CreateJournal() {
  // Both branches end in `FormOf`, which reads the page's parameters; only the components it is
  // given differ.
  return isTablet() ? <CreateJournalTabletContainer /> : <FormOf form={Details} visitors={VisitorsDetails} />;
}

/**
 * With a `template`, `journal` is the template itself, not a journal to change: its name serves as
 * an example for the title, and it can't be deleted from here.
 */
function Details({ journal, template }: FormProps) {
  const texts = useStrings();
  const styles = useStyle(JournalForm);
  // A template leaves out the page with the categories. One that is still `'partly'` read counts
  // as well.
  const pages = template ? 2 : 3;
  const form = useJournalForm(journal, template, pages);
  const { fields, change, restored, discard, settle, save, maySave } = form;
  const title = isNewJournal(journal, template) ? texts.newJournal : texts.editJournal;
  // `form` is left out for a template, and the cover page goes by that: with it there are three
  // steps and a way on to the categories, without it two, and the cover page saves.
  useFirstStep({ title, journal, fields, change, save, ...(!template && { form }) });
  return (
    <Step title={title} at={1} of={pages} button={texts.next} disabled={!maySave} onPress={() => goTo('StoryCover')}>
      {restored && <DraftNote fields={fields} onDiscard={discard} />}
      {!template && <Readers journal={journal} form={form} />}
      <View style={styles.block}>
        <Title value={fields.title} example={template && journal?.name} onChange={change} begin={!journal} />
      </View>
      {!template && <Prompts form={form} />}
      <Description value={fields.description} onChange={change} />
      {journal && !template && <DeleteJournal journal={journal} onDelete={settle} />}
    </Step>
  );
}

function VisitorsDetails({ template }: { template: GuestJournal }) {
  const texts = useStrings();
  const styles = useStyle(JournalForm);
  const { fields, change, save, maySave, restored, discard } = useVisitorsForm(template, 2);
  const title = texts.newJournal;
  // Hands on no `form`, so the cover is the last step here too.
  useFirstStep({ title, journal: template, fields, change, save });
  const next = () => goTo('StoryCover', { guest: true });
  return (
    <Step title={title} at={1} of={2} button={texts.next} disabled={!maySave} onPress={next}>
      {restored && <DraftNote fields={fields} onDiscard={discard} />}
      <View style={styles.block}>
        <Title value={fields.title} example={template.name} onChange={change} begin={false} />
      </View>
      <Description value={fields.description} onChange={change} />
    </Step>
  );
}
