import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { Form } from './formStyles.ts';
import { ItemCapsule } from './ItemCapsule.tsx';
import { NarevoTextField } from './NarevoTextField.tsx';

export interface Choice {
  id: string;
  title: string;
  /** Stands before the title, such as a face. */
  start?: ReactNode;
}

interface Search {
  text: string;
  onChange: (text: string) => void;
  placeholder?: string;
  /** What there is to say about what it has found. */
  note?: string | undefined;
}

interface Props<One extends Choice> {
  label: string;
  /** What there is to choose from; with a search, what it has found. */
  options: readonly One[];
  chosen: readonly One[];
  onChange: (chosen: readonly One[]) => void;
  /** More can't be chosen. Where it is one, the next takes its place. */
  most?: number;
  /** For more than can be shown at once. Enter takes the first that was found, Backspace gives the last back. */
  search?: Search;
}

/** Lets several things be chosen. What is chosen stays in view, whatever is searched for next. */
export function ChoiceField<One extends Choice>(props: Props<One>) {
  const { label, options, chosen, onChange, most = Infinity, search } = props;
  const styles = useStyle(Form);
  const isChosen = ({ id }: One) => chosen.some((one) => one.id === id);
  const open = options.filter((one) => !isChosen(one));
  const isFull = most > 1 && chosen.length >= most;

  const toggle = (one: One) => {
    if (isChosen(one)) return onChange(chosen.filter(({ id }) => id !== one.id));
    if (isFull) return;
    search?.onChange('');
    onChange(most === 1 ? [one] : [...chosen, one]);
  };

  return (
    // With a search, the label is that of its field.
    <View {...(!search && { role: 'group', 'aria-label': label })} style={styles.several}>
      {search ? (
        <NarevoTextField
          label={label}
          placeholder={search.placeholder}
          value={search.text}
          onChange={search.onChange}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="off"
          submitBehavior="submit"
          blurOnSubmit={false}
          onSubmitEditing={() => search.text.trim() && open[0] && toggle(open[0])}
          onKeyPress={({ nativeEvent }) => {
            if (nativeEvent.key === 'Backspace' && !search.text) onChange(chosen.slice(0, -1));
          }}
        />
      ) : (
        <Text style={styles.severalCaption}>{label}</Text>
      )}
      {search?.note && (
        <Text role="status" style={styles.severalNote}>
          {search.note}
        </Text>
      )}
      <View style={styles.capsules}>
        {(search ? [...chosen, ...open] : options).map((one) => (
          <ItemCapsule
            key={one.id}
            title={one.title}
            start={one.start}
            isSelected={isChosen(one)}
            disabled={isFull}
            onPress={() => toggle(one)}
          />
        ))}
      </View>
    </View>
  );
}
