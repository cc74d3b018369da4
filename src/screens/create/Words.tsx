import { TextInput, View, type TextInputProps } from 'react-native';

import type { JournalForm as Fields } from '../../api/journalForm.ts';
import { fillText } from '../../i18n/fillText.ts';
import { useFieldSide, useStrings } from '../../i18n/index.ts';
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

/** So many letters of an example fit. */
const longest = 45;

/** A field without a box: one writes on the page itself, where the caret shows enough. */
function PlainField({ style, ...props }: TextInputProps) {
  const { faint } = useTheme();
  const side = useFieldSide();
  return <TextInput multiline placeholderTextColor={faint} {...props} style={[style, side, { outlineWidth: 0 }]} />;
}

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
  const shown = example && example.length > longest ? `${example.slice(0, longest - 3)}...` : example;
  return (
    <PlainField
      aria-label={texts.title}
      placeholder={shown ? fillText(texts.titleExample, { _: shown }) : texts.storyTitlePlaceholder}
      value={value}
      onChangeText={(title) => onChange({ title })}
      autoFocus={begin}
      maxLength={200}
      style={styles.title}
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
  return (
    <View style={styles.block}>
      <PlainField
        aria-label={texts.journalDescription}
        placeholder={texts.journalDescription}
        value={value}
        onChangeText={(description) => onChange({ description })}
        autoFocus={begin}
        maxLength={5000}
        style={styles.text}
      />
    </View>
  );
}
