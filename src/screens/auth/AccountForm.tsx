import { useRef, useState, type ComponentRef } from 'react';
import { View, type TextInput } from 'react-native';

import type { Refused } from '../../cloud/accounts.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { usePasswordRule } from '../../components/forms/usePasswordRule.ts';
import { useStrings, type TextKey } from '../../i18n/index.ts';
import type { TypedLogin } from '../../lib/login.ts';
import { alert } from '../../messages/questions.ts';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';
import { Link } from './buttons.tsx';
import { DeviceKeyButton } from './DeviceKeyButton.tsx';
import { beginSignUp, enterWithPassword } from './entering.ts';
import { explain, toReset } from './explain.ts';
import { LoginField } from './LoginField.tsx';
import { isChildLogin } from './refusals.ts';
import { loginIn, loginsIn, typing } from './typedLogin.ts';
import { useSending } from './useSending.ts';

export type Task = 'login' | 'signup';

interface Difference {
  password: TextKey;
  autoComplete: 'current-password' | 'new-password';
  send: (login: string, password: string, name: string) => Promise<Refused | undefined>;
}

const tasks: Record<Task, Difference> = {
  login: {
    password: 'password',
    autoComplete: 'current-password',
    send: (login, password) => enterWithPassword(login, password),
  },
  signup: { password: 'setPassword', autoComplete: 'new-password', send: beginSignUp },
};

interface Props {
  task: Task;
  /** Over a page, where the button waits until everything is filled in. */
  sheet?: boolean;
  /** What was typed before somebody was led here. */
  begun?: TypedLogin;
}

/** Signing in and signing up: the same fields, on a page of their own or in a sheet. */
export function AccountForm({ task, sheet = false, begun = typing('') }: Props) {
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  const [name, setName] = useState('');
  // What somebody is known by may be found only after a reload.
  const [changed, setLogin] = useState<TypedLogin>();
  const login = changed ?? begun;
  const [password, setPassword] = useState('');
  const [passwordError, setPasswordError] = useState<TextKey>();
  const rule = usePasswordRule(password);
  const [sending, send] = useSending();
  const fields = useRef<Record<'name' | 'login' | 'password', ComponentRef<typeof TextInput> | null>>({
    name: null,
    login: null,
    password: null,
  });

  const isNew = task === 'signup';
  const logins = isNew ? [loginIn(login)].filter((one) => one !== undefined) : loginsIn(login);
  const [known] = logins;
  const empty = isNew && !name.trim() ? 'name' : !login.text.trim() ? 'login' : !password ? 'password' : undefined;

  const submit = async () => {
    if (empty) await alert({ message: texts.fieldAlert });
    if (empty || !known) return fields.current[empty ?? 'login']?.focus();
    let used = known;
    const refused = await send(async () => {
      let answer: Refused | undefined;
      for (used of logins) {
        answer = await tasks[task].send(used, password, name.trim());
        if (answer?.reason !== 'unknown') break;
      }
      return answer;
    });
    // Somebody whom nobody knows goes on with what they have typed.
    const as = refused?.reason !== 'unknown' && isChildLogin(used) ? { text: used } : login;
    const wrong = refused && (await explain(refused, { doing: task }, { login: as, password }));
    if (!wrong) return undefined;
    setPasswordError(wrong.text);
    return fields.current.password?.focus();
  };
  /** Enter leads through the fields, and sends the form when none is empty. */
  const enter = () => (empty ? fields.current[empty]?.focus() : void submit());

  return (
    <>
      {isNew && (
        <NarevoTextField
          mode="flat"
          ref={(field) => void (fields.current.name = field)}
          label={texts.yourName}
          name="name"
          autoComplete="name"
          autoCapitalize="words"
          maxLength={100}
          value={name}
          onChange={setName}
          returnKeyType="next"
          onSubmitEditing={enter}
        />
      )}
      <LoginField
        ref={(field) => void (fields.current.login = field)}
        value={login}
        onChange={setLogin}
        names={!isNew}
        returnKeyType="next"
        onSubmitEditing={enter}
        testID="usernameInput"
      />
      <NarevoTextField
        mode="flat"
        ref={(field) => void (fields.current.password = field)}
        label={texts[tasks[task].password]}
        name="password"
        autoComplete={tasks[task].autoComplete}
        autoCapitalize="none"
        secureTextEntry
        value={password}
        onChange={(typed) => {
          setPassword(typed);
          setPasswordError(undefined);
        }}
        {...(isNew && rule)}
        {...(passwordError && { error: texts[passwordError] })}
        returnKeyType="go"
        onSubmitEditing={enter}
        testID="passwordInput"
      />
      {!isNew && (
        <View style={styles.linkRow}>
          <Link title={texts.forgotPassword} onPress={() => toReset(login)} />
          <DeviceKeyButton />
        </View>
      )}
      <MainButton
        title={sheet ? texts.continue : texts[task]}
        style={styles.tabSignInButton}
        disabled={sheet && Boolean(empty ?? !known)}
        loading={sending}
        onPress={submit}
        testID={isNew ? 'onHandleUserExist' : 'logInButton'}
      />
    </>
  );
}
