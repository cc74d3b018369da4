/*
 * Asks for up to a few categories and, for teams, whether members may contribute, both on the
 * answers that `useSteps` hands over. The inner part keeps no state of its own: each choice goes
 * through `change`, and the button runs `save` of that same form.
 */
import { Text } from 'react-native';

import { useCategories } from '../../api/categories.ts';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';
import { Categories, Contributions } from './Questions.tsx';
import { Step } from './Step.tsx';
import { useSteps } from './steps.ts';
import type { JournalAnswers } from './useJournalForm.ts';

/** The last step: what the journal is about. It also saves the journal. */
export default function Category() {
  const steps = useSteps();
  // Forms made from a template or by a visitor are handed on without `form`, and then nothing is
  // drawn here.
  return steps?.form && <About title={steps.title} form={steps.form} />;
}

function About({ title, form }: { title: string; form: JournalAnswers }) {
  const texts = useStrings();
  const styles = useStyle(JournalForm);
  const categories = useCategories();
  // `change` also takes a function of all answers, so a category is toggled on the answers it
  // passes in, not on this render's `fields`.
  const { fields, change, save, maySave } = form;
  return (
    <Step title={title} at={3} of={3} button={texts.save} disabled={!maySave} onPress={save}>
      <Text role="heading" aria-level={2} style={styles.stepTitle}>
        {texts.selectCategory} <Text style={styles.note}>{texts.max2}</Text>
      </Text>
      <Categories
        categories={categories}
        chosen={fields.categories}
        onChoose={(turn) => change((all) => ({ categories: turn(all.categories) }))}
      />
      <Contributions form={form} />
    </Step>
  );
}
