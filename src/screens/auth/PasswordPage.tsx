/*
 * Offers a form for a new password, typed twice, and optionally for the present one. The list of
 * names decides which fields exist and in which order; texts, refs and errors are looked up by
 * those names. What happens to the password is left to the save function of the caller, whose
 * result tells success from refusal. The form adds the checks before it, the toast after it, and
 * the choice of the field that gets the focus when something is wrong.
 */
import { useRef, useState, type ComponentRef } from 'react';
import { TextInput } from 'react-native';

import type { Refused } from '../../cloud/accounts.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { usePasswordRule } from '../../components/forms/usePasswordRule.ts';
import { useStrings, type TextKey } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { useStyle } from '../../theme/index.ts';
import { AuthPage } from './AuthPage.tsx';
import { LoginScreen } from './authStyles.ts';
import { explain } from './explain.ts';
import { useSending } from './useSending.ts';

interface Props {
  title: TextKey;
  button: TextKey;
  /** What is said when it has worked. */
  done: TextKey;
  /** Whose password it is; a password manager wants to know. */
  login: string | undefined;
  /** Also asks for the present password. */
  asksCurrent?: boolean;
  /**
   * Resolves to undefined on success and to the refusal otherwise. When the present password is
   * not asked for, current is an empty text.
   */
  save: (password: string, current: string) => Promise<Refused | undefined>;
}

type Field = 'currentPassword' | 'newPassword' | 'confirmPassword';

/** Where somebody chooses a password, and types it twice. */
export function PasswordPage({ title, button, done, login, asksCurrent = false, save }: Props) {
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  // The first name gets the initial focus and the last one the 'go' key, so the order here shapes
  // the form.
  const names: Field[] = asksCurrent
    ? ['currentPassword', 'newPassword', 'confirmPassword']
    : ['newPassword', 'confirmPassword'];
  const [typed, setTyped] = useState<Record<Field, string>>({
    currentPassword: '',
    newPassword: '',
    confirmPassword: '',
  });
  // The refusal of the password last sent. Editing any of the fields clears it.
  const [refusal, setRefusal] = useState<TextKey>();
  const fields = useRef<Partial<Record<Field, ComponentRef<typeof TextInput> | null>>>({});
  const [sending, send] = useSending();

  const { newPassword, confirmPassword, currentPassword } = typed;
  // An empty repetition is not a mismatch, which keeps the error away until somebody starts to
  // type there.
  const differs = confirmPassword !== '' && confirmPassword !== newPassword;
  const rule = usePasswordRule(newPassword);
  // These are spread onto the input after the password rule, so a refusal takes precedence over an
  // error that the rule may bring.
  const errors: Partial<Record<Field, TextKey | undefined>> = {
    newPassword: refusal,
    confirmPassword: differs ? 'passwordNotMatch' : undefined,
  };
  // Empty fields come first, then a mismatch. With 'abcd' and 'abce' nothing is empty, but the
  // result is 'confirmPassword', which disables the button and directs the focus.
  const missing = names.find((name) => !typed[name]) ?? (differs ? 'confirmPassword' : undefined);

  const submit = async () => {
    if (missing) return fields.current[missing]?.focus();
    const refused = await send(async () => {
      const answer = await save(newPassword, currentPassword);
      // Shown inside the sending, as soon as save has succeeded. The caller may already have left
      // this page by then, as save can navigate.
      if (!answer) showToast({ type: 'success', text2: texts[done] });
      return answer;
    });
    if (!refused) return undefined;
    const wrong = await explain(refused, { doing: 'password' });
    setRefusal(wrong?.text);
    // A refusal that concerns the password leads to the new one. Otherwise the focus goes to the
    // first field, which is the present password if that is asked for.
    return fields.current[wrong ? 'newPassword' : names[0]!]?.focus();
  };

  return (
    <AuthPage title={texts[title]}>
      {/* Never seen, but it tells a password manager which of its passwords changes. */}
      <TextInput
        aria-hidden
        tabIndex={-1}
        readOnly
        autoComplete="username"
        value={login ?? ''}
        style={{ display: 'none' }}
      />
      {names.map((name, at) => (
        <NarevoTextField
          key={name}
          mode="flat"
          ref={(field) => void (fields.current[name] = field)}
          label={texts[name]}
          name={name}
          autoComplete={name === 'currentPassword' ? 'current-password' : 'new-password'}
          autoCapitalize="none"
          autoFocus={at === 0}
          secureTextEntry
          value={typed[name]}
          onChange={(text) => {
            setTyped((before) => ({ ...before, [name]: text }));
            setRefusal(undefined);
          }}
          {...(name === 'newPassword' && rule)}
          {...(errors[name] && { error: texts[errors[name]] })}
          returnKeyType={at === names.length - 1 ? 'go' : 'next'}
          onSubmitEditing={submit}
        />
      ))}
      <MainButton
        title={texts[button]}
        style={styles.tabSignInButton}
        disabled={Boolean(missing)}
        loading={sending}
        onPress={submit}
      />
    </AuthPage>
  );
}
