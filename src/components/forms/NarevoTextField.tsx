import { Image } from 'expo-image';
import { useId, useState, type ComponentRef, type ReactNode, type Ref } from 'react';
import { Text, TextInput, View, type StyleProp, type TextInputProps, type ViewStyle } from 'react-native';

import { useFieldSide, useStartSide, useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { Touch } from '../buttons/Touch.tsx';
import { EdgeLabel } from './EdgeLabel.tsx';
import { useFieldName } from './fieldName';
import { Form } from './formStyles.ts';

export interface NarevoTextFieldProps extends Omit<
  TextInputProps,
  'id' | 'ref' | 'onChange' | 'onChangeText' | 'style'
> {
  label: string;
  value: string;
  onChange?: (text: string) => void;
  /** What is wrong with the value; it stands under the field and is read aloud. */
  error?: string | null | undefined;
  /** What the value has to be; it stands where the error would. */
  hint?: string | undefined;
  /** Together with `autoComplete`, what a password manager knows the field by. */
  name?: string;
  /** False makes the field read-only, like `editable`; screens know it by both names. */
  disabled?: boolean;
  /** A box around the field, or a line under it. */
  mode?: 'outlined' | 'flat';
  outlineColor?: string;
  activeOutlineColor?: string;
  /** Size and place of the whole field; it fills the width that it is given. */
  customStyle?: StyleProp<ViewStyle>;
  /** A control before the text, as high as the field. */
  start?: ReactNode;
  /** What stands behind the text. */
  end?: ReactNode;
  ref?: Ref<ComponentRef<typeof TextInput>>;
}

/**
 * A field with its label. The label keeps its place above the text, so that it never lies on what the browser fills in
 * by itself. With `secureTextEntry` the text is hidden, and an eye at the end shows it. Fields that belong together
 * stand in a `<View role="form">`: that is how password managers find them.
 */
export function NarevoTextField(props: NarevoTextFieldProps) {
  const {
    label,
    onChange,
    error,
    hint,
    name,
    mode = 'outlined',
    outlineColor,
    activeOutlineColor,
    customStyle,
    start,
    end,
    disabled,
    editable = disabled ?? true,
    ...rest
  } = props;
  const { placeholder, secureTextEntry, multiline, onFocus, onBlur } = rest;
  const { showPassword, hidePassword } = useStrings();
  const { accent, danger, faint } = useTheme();
  const styles = useStyle(Form);
  // An address in a Hebrew form still begins where the form's lines begin.
  const side = useFieldSide();
  const noteSide = useStartSide();
  const id = useId();
  useFieldName(id, name);
  const [focused, setFocused] = useState(false);
  const [shown, setShown] = useState(false);
  const labelColor = error ? danger : focused ? accent : faint;
  const ring = error ? danger : (activeOutlineColor ?? accent);
  const line = focused || error ? ring : outlineColor;

  return (
    <View style={[styles.field, customStyle]}>
      <View
        style={[
          mode === 'flat' ? styles.flat : styles.box,
          !editable && styles.readOnly,
          line ? { borderColor: line } : undefined,
          focused && { boxShadow: mode === 'flat' ? `0 1px 0 ${ring}` : `0 0 0 1px ${ring}` },
        ]}
      >
        {start}
        {/* A label around both: a tap on the words leads into the field. */}
        <View role={'label' as 'none'} style={[styles.inside, mode === 'outlined' && styles.padded]}>
          {mode === 'outlined' ? (
            <EdgeLabel text={label} color={labelColor} />
          ) : (
            <Text aria-hidden style={[styles.label, { color: labelColor }]}>
              {label}
            </Text>
          )}
          <TextInput
            {...rest}
            editable={editable}
            id={id}
            aria-label={label}
            accessibilityHint={error || hint}
            {...{
              'aria-describedby': error || hint ? `${id}-note` : undefined,
              'aria-invalid': error ? true : undefined,
            }}
            placeholder={placeholder === label ? undefined : placeholder}
            placeholderTextColor={faint}
            secureTextEntry={secureTextEntry && !shown}
            onChangeText={onChange}
            onFocus={(event) => {
              setFocused(true);
              onFocus?.(event);
            }}
            onBlur={(event) => {
              setFocused(false);
              onBlur?.(event);
            }}
            // Without an answer of ours, Enter would send the form around it and load the page anew.
            onSubmitEditing={rest.onSubmitEditing ?? (multiline ? undefined : () => undefined)}
            style={[
              styles.input,
              multiline && styles.multiline,
              !editable && { color: faint },
              side,
              { outlineWidth: 0 },
            ]}
          />
        </View>
        {end}
        {secureTextEntry && (
          <Touch aria-label={shown ? hidePassword : showPassword} onPress={() => setShown(!shown)} style={styles.end}>
            <Image
              source={shown ? IMAGES.CloseEye : IMAGES.EyeIcon}
              tintColor={faint}
              style={styles.endIcon}
              accessibilityLabel=""
            />
          </Touch>
        )}
      </View>
      <View aria-live="polite">
        {error || hint ? (
          <Text
            id={`${id}-note`}
            style={[
              styles.fieldNote,
              mode === 'outlined' && styles.noteInside,
              error ? styles.error : undefined,
              noteSide,
            ]}
          >
            {error || hint}
          </Text>
        ) : null}
      </View>
    </View>
  );
}
