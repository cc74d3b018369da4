import { useRef, useState, type ComponentRef } from 'react';
import { Text, View, type TextInput } from 'react-native';

import type { Answer } from '../../cloud/accounts.ts';
import {
  __deleteUserAccount,
  checkOwnCode,
  checkRecoveryCode,
  restoreUserAccount,
  sendOwnCode,
  sendRecoveryCode,
} from '../../cloud/accountsSecurity.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings, type TextKey } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { backTo, fromHere, useParams } from '../../navigation/navigation.ts';
import { clearDevice } from '../../session/leave.ts';
import { online } from '../../session/proof.ts';
import { MainContext } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';
import { CODE_LENGTH } from './code.ts';
import { codeSent } from './codeSent.ts';
import { explain } from './explain.ts';
import { isChildLogin } from './refusals.ts';
import { Resend } from './Resend.tsx';
import { typing } from './typedLogin.ts';
import { useSending } from './useSending.ts';
import { useSentCode } from './useSentCode.ts';

interface Task {
  title: TextKey;
  message: TextKey;
  /** Where the code goes. */
  login: string;
  send: () => Promise<Answer<{ verificationData?: string }>>;
  /** What happens once the code is there. */
  submit: (code: string, verificationData: string) => Promise<Answer>;
  done: (lead: ReturnType<typeof fromHere>) => unknown;
  said: TextKey;
}

function deletion(): Task {
  const { awsUser } = MainContext.get();
  const { id = '', email, phoneNumber, isMobileVerified } = awsUser ?? {};
  return {
    title: 'deleteAccount',
    message: 'codeSendDelete',
    login: (isMobileVerified ? phoneNumber : email) ?? '',
    send: () => sendOwnCode('delete'),
    submit: async (code) => {
      const checked = await checkOwnCode('delete', code);
      return checked.ok ? __deleteUserAccount(id) : checked;
    },
    done: () => clearDevice('LandingPage'),
    said: 'deleteAccountSuccess',
  };
}

const restoration = (login: string): Task => ({
  title: 'restoreAccount',
  message: isChildLogin(login) ? 'codeSendRestoreChild' : 'codeSendRestore',
  login,
  send: () => sendRecoveryCode(login),
  submit: async (code, verificationData) => {
    const checked = await checkRecoveryCode(verificationData, code);
    return checked.ok ? restoreUserAccount(login) : checked;
  },
  done: (lead) => lead(() => backTo('LoginScreen', { login: typing(login) })),
  said: 'successRestoreAccount',
});

/**
 * Deletes the account of whoever is signed in, or brings back one that was deleted. Either takes a code that only its
 * owner can get; nothing changes on this device before the server has done it.
 */
export default function DeleteAccount() {
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  const { Restore, emailOrPhoneInput = '' } = useParams('DeleteAccount');
  const [{ title, message, login, send, submit, done, said }] = useState(() =>
    Restore ? restoration(emailOrPhoneInput) : deletion(),
  );
  const { sent, resend } = useSentCode(`${title} ${login}`, send);
  const [code, setCode] = useState('');
  const [wrong, setWrong] = useState<TextKey>();
  const [sending, run] = useSending();
  const field = useRef<ComponentRef<typeof TextInput>>(null);

  const finish = async () => {
    if (!code.trim()) {
      setWrong('validationFailed');
      return field.current?.focus();
    }
    const lead = fromHere();
    const answer = await run(() => online(() => submit(code.trim(), sent?.verificationData ?? '')));
    if (!answer) return;
    if (!answer.ok) return setWrong((await explain(answer, { doing: 'deletion' }))?.text);
    await done(lead);
    showToast({ type: 'success', text2: texts[said], visibilityTime: 3500 });
  };

  return (
    <Screen title={texts[title]} scrolls>
      <View role="form" style={styles.steps}>
        <Text role="heading" aria-level={2} style={styles.step}>
          {texts.verifyAccount}
        </Text>
        <Text style={styles.text}>{codeSent(texts, message, login)}</Text>
        <NarevoTextField
          ref={field}
          label={texts.verificationCode}
          inputMode="numeric"
          autoComplete="one-time-code"
          autoFocus
          maxLength={CODE_LENGTH}
          value={code}
          onChange={(typed) => {
            setCode(typed);
            setWrong(undefined);
          }}
          error={wrong && texts[wrong]}
          returnKeyType="go"
          onSubmitEditing={finish}
        />
        <View style={styles.middleRow}>
          <Text style={styles.faint}>{texts.didntReceiveCode}</Text>
          <Resend onPress={resend} />
        </View>
        <MainButton title={texts.submit} style={styles.tabSignInButton} loading={sending} onPress={finish} />
      </View>
    </Screen>
  );
}
