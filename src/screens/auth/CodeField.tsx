import { useEffect, useEffectEvent, useId, useRef, useState, type ComponentRef } from 'react';
import { AppState, StyleSheet, Text, TextInput, View } from 'react-native';

import { copiedText } from '../../device/clipboard';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';
import { CODE_LENGTH, codeIn, typedCode } from './code.ts';

interface Props {
  value: string;
  onChange: (code: string) => void;
  /** Enter, once all digits are there. */
  onSubmit: () => unknown;
  error?: string | undefined;
}

/**
 * Six digits. It is one field behind six boxes, so that a code can be pasted, filled in by the system and read aloud
 * as a whole. Whoever comes back from their mails with the code copied finds it there.
 */
export function CodeField({ value, onChange, onSubmit, error }: Props) {
  const styles = useStyle(LoginScreen);
  const { mfaCodeHere } = useStrings();
  const id = useId();
  const input = useRef<ComponentRef<typeof TextInput>>(null);
  const [focused, setFocused] = useState(false);

  const fill = useEffectEvent((code: string) => {
    if (!value) onChange(code);
  });
  useEffect(() => {
    const copied = async () => codeIn(await copiedText());
    // What was there from the beginning is no answer to this question, and a wrong code stays there, too.
    let known = copied();
    const look = async () => {
      const [before, now] = await Promise.all([known, copied()]);
      known = Promise.resolve(now);
      if (now && now !== before) fill(now);
    };
    const back = AppState.addEventListener('change', (state) => {
      if (state === 'active') void look();
    });
    return () => back.remove();
  }, []);

  useEffect(() => {
    if (error) input.current?.focus();
  }, [error]);

  return (
    <View style={{ gap: 8 }}>
      {/* Digits read from left to right in every language. */}
      <View {...{ dir: 'ltr' }} style={[styles.cells, { direction: 'ltr' }]}>
        {Array.from({ length: CODE_LENGTH }, (_, at) => (
          <View
            key={at}
            aria-hidden
            style={[
              styles.cell,
              error && styles.wrongCell,
              focused && at === Math.min(value.length, CODE_LENGTH - 1) && styles.activeCell,
            ]}
          >
            <Text style={styles.digit}>{value[at] ?? ''}</Text>
          </View>
        ))}
        <TextInput
          ref={input}
          aria-label={mfaCodeHere}
          {...{ 'aria-describedby': error ? id : undefined, 'aria-invalid': error ? true : undefined }}
          value={value}
          onChangeText={(text) => onChange(typedCode(text, value))}
          onSubmitEditing={() => value.length === CODE_LENGTH && onSubmit()}
          autoFocus
          autoComplete="one-time-code"
          textContentType="oneTimeCode"
          inputMode="numeric"
          caretHidden
          selection={{ start: value.length, end: value.length }}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          style={[StyleSheet.absoluteFill, { opacity: 0 }]}
        />
      </View>
      <View aria-live="polite">
        {error ? (
          <Text id={id} style={styles.error}>
            {error}
          </Text>
        ) : null}
      </View>
    </View>
  );
}
