import { TextInput, View } from 'react-native';

import type { JournalForm as Fields } from '../../api/journalForm.ts';
import { fillText } from '../../i18n/fillText.ts';
import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';
import { CoverPicker, type MayBeCovered } from './CoverPicker.tsx';

type Asked = Pick<Fields, 'title' | 'description' | 'files' | 'uncovered'>;

interface Props {
  journal: MayBeCovered | undefined;
  /** The template whose name is an example. */
  example?: string | null | undefined;
  fields: Asked;
  onChange: (changes: Partial<Asked>) => void;
}

const longest = 45;

/** One writes on the page itself, where the caret shows enough. */
const noRing = { outlineWidth: 0 };

/** A journal's cover, and its title beside it. */
export function CoverAndTitle({ journal, example, fields, onChange }: Props) {
  const styles = useStyle(JournalForm);
  return (
    <View style={[styles.block, styles.beginning]}>
      <CoverPicker journal={journal} fields={fields} onPick={onChange} />
      <Title value={fields.title} example={example} onChange={onChange} begin={!journal} />
    </View>
  );
}

interface TitleProps extends Pick<Props, 'example'> {
  value: string;
  onChange: (changes: { title: string }) => void;
  /** Puts the caret into it. */
  begin: boolean;
}

export function Title({ value, example, onChange, begin }: TitleProps) {
  const texts = useStrings();
  const styles = useStyle(JournalForm);
  const { faint } = useTheme();
  const textAlign = useRightToLeft() ? 'right' : 'left';
  const shown = example && example.length > longest ? `${example.slice(0, longest - 3)}...` : example;
  return (
    <TextInput
      aria-label={texts.title}
      placeholder={shown ? fillText(texts.titleExample, { _: shown }) : texts.storyTitlePlaceholder}
      placeholderTextColor={faint}
      value={value}
      onChangeText={(title) => onChange({ title })}
      autoFocus={begin}
      multiline
      maxLength={200}
      style={[styles.title, { textAlign }, noRing]}
    />
  );
}

interface DescriptionProps {
  value: string;
  onChange: (changes: { description: string }) => void;
  /** Puts the caret into it. */
  begin?: boolean;
}

export function Description({ value, onChange, begin = false }: DescriptionProps) {
  const texts = useStrings();
  const styles = useStyle(JournalForm);
  const { faint } = useTheme();
  const textAlign = useRightToLeft() ? 'right' : 'left';
  return (
    <View style={styles.block}>
      <TextInput
        aria-label={texts.journalDescription}
        placeholder={texts.journalDescription}
        placeholderTextColor={faint}
        value={value}
        onChangeText={(description) => onChange({ description })}
        autoFocus={begin}
        multiline
        maxLength={5000}
        style={[styles.text, { textAlign }, noRing]}
      />
    </View>
  );
}
