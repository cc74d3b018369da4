import { Image } from 'expo-image';
import { useEffect, useId, useRef, useState, type ComponentRef } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View, type KeyDownEvent } from 'react-native';

import { useStartSide } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { useFrame } from '../../theme/sizes.ts';
import { Above } from '../sheets/Above';
import { useArrived } from '../sheets/useArrived.ts';
import { createTypeAhead, moveTo } from './choosing.ts';
import { EdgeLabel } from './EdgeLabel.tsx';
import { Form } from './formStyles.ts';

export interface DropDownOption {
  label: string;
  /** What tells the row from others. Where it is more than the label, it explains that in a second line. */
  value: string;
}

interface Props<Option extends DropDownOption> {
  dropdownOptions: readonly Option[];
  label: string;
  placeholder?: string;
  /** The `value` of the chosen row. */
  value?: string | null | undefined;
  onItemSelected?: (option: Option) => void;
  marginTop?: number;
}

interface Place {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** A field with a list to choose from. */
export function NarevoDropDown<Option extends DropDownOption>(props: Props<Option>) {
  const { dropdownOptions, label, placeholder = label, value, onItemSelected, marginTop = 10 } = props;
  const styles = useStyle(Form);
  const { faint } = useTheme();
  const side = useStartSide();
  const id = useId();
  const box = useRef<ComponentRef<typeof View>>(null);
  const [place, setPlace] = useState<Place>();
  const arrived = useArrived(Boolean(place));
  const chosen = dropdownOptions.find((option) => option.value === value);

  const open = () => box.current?.measureInWindow((left, top, width, height) => setPlace({ left, top, width, height }));
  const choose = (option: Option) => {
    setPlace(undefined);
    onItemSelected?.(option);
  };

  return (
    <View ref={box} style={[styles.field, { marginTop }]}>
      <Pressable
        role="combobox"
        aria-label={`${label}${chosen ? `, ${chosen.label}` : ''}`}
        aria-expanded={Boolean(place)}
        {...{ 'aria-haspopup': 'listbox', 'aria-controls': place ? `${id}-list` : undefined, tabIndex: 0 }}
        onPress={open}
        onKeyDown={(event: KeyDownEvent) => {
          if (!['ArrowDown', 'ArrowUp', ' '].includes(event.nativeEvent.key)) return;
          event.preventDefault();
          open();
        }}
        style={styles.box}
      >
        <View style={[styles.inside, styles.padded]}>
          <EdgeLabel text={label} />
          <Text numberOfLines={1} style={[styles.input, side, !chosen && { color: faint }]}>
            {chosen?.label ?? (placeholder === label ? ' ' : placeholder)}
          </Text>
        </View>
        <View style={styles.end}>
          <Image source={IMAGES.carrot_bottom} style={[styles.endIcon, place && styles.turned]} accessibilityLabel="" />
        </View>
      </Pressable>
      {place && (
        <Above label={label} onBack={() => setPlace(undefined)}>
          <Pressable
            aria-hidden
            tabIndex={-1}
            onPress={arrived ? () => setPlace(undefined) : undefined}
            style={StyleSheet.absoluteFill}
          />
          <Options
            id={`${id}-list`}
            label={label}
            options={dropdownOptions}
            value={value}
            under={place}
            onChoose={choose}
          />
        </Above>
      )}
    </View>
  );
}

interface OptionsProps<Option> {
  id: string;
  label: string;
  options: readonly Option[];
  value: string | null | undefined;
  under: Place;
  onChoose: (option: Option) => void;
}

const MOST = 340;
const GAP = 4;

function Options<Option extends DropDownOption>({ id, label, options, value, under, onChoose }: OptionsProps<Option>) {
  const styles = useStyle(Form);
  const { height } = useFrame();
  const [at, setAt] = useState(() =>
    Math.max(
      0,
      options.findIndex((option) => option.value === value),
    ),
  );
  const [typeAhead] = useState(createTypeAhead);
  const active = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => active.current?.focus(), [at]);

  const roomBelow = height - under.top - under.height - 2 * GAP;
  const above = roomBelow < 200 && under.top > roomBelow;
  const edge = above ? { bottom: height - under.top + GAP } : { top: under.top + under.height + GAP };

  return (
    <View
      id={id}
      role={'listbox' as 'list'}
      aria-label={label}
      onKeyDown={(event: KeyDownEvent) => {
        const { key } = event.nativeEvent;
        const option = options[at];
        const next =
          key === ' '
            ? undefined
            : (moveTo(key, at, options.length) ??
              typeAhead(
                key,
                options.map((one) => one.label),
                at,
              ));
        if (next !== undefined) setAt(next);
        else if (key === ' ' && option) onChoose(option);
        else return;
        event.preventDefault();
      }}
      style={[
        styles.list,
        edge,
        { left: under.left, width: under.width, maxHeight: Math.min(MOST, above ? under.top : roomBelow) },
      ]}
    >
      <ScrollView keyboardShouldPersistTaps="handled">
        {options.map((option, index) => (
          <Pressable
            key={option.value}
            ref={index === at ? active : undefined}
            role="option"
            aria-selected={option.value === value}
            tabIndex={index === at ? 0 : -1}
            onPress={() => onChoose(option)}
            style={(state) => [
              styles.option,
              (index === at || (state as { hovered?: boolean }).hovered) && styles.optionActive,
              // Inside, or the neighbours would cut the ring off.
              { outlineOffset: -2, boxShadow: 'none' },
            ]}
          >
            <View style={styles.optionWords}>
              <Text style={styles.optionText}>{option.label}</Text>
              {option.value !== option.label ? <Text style={styles.optionNote}>{option.value}</Text> : null}
            </View>
            {option.value === value && (
              <Image source={IMAGES.circular_tick} style={styles.endIcon} accessibilityLabel="" />
            )}
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}
