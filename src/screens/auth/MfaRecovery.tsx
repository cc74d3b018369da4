/*
 * Switches off a lost second factor in one submit that makes two requests: first the code that was
 * sent is checked, then the two backup codes go out with the username. The three inputs share one
 * record of texts and one record of refs, both keyed by field name, so a single function can draw
 * them and an incomplete submit can focus the first gap. After success the page waits for a notice
 * to be answered and for the account's status, which decides where to go next.
 */
import { useRef, useState, type ComponentRef } from 'react';
import { Pressable, Text, View, type TextInput } from 'react-native';

import { accountStatus } from '../../cloud/accounts.ts';
import { checkRecoveryCode, MFARecoveryAPI, sendRecoveryCode } from '../../cloud/accountsSecurity.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { linkTo } from '../../components/text/link';
import { SUPPORT_ADDRESS, useStrings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { backTo, fromHere, useParams } from '../../navigation/navigation.ts';
import { online } from '../../session/proof.ts';
import { useStyle } from '../../theme/index.ts';
import { AuthPage } from './AuthPage.tsx';
import { codeSent } from './codeSent.ts';
import { LoginScreen } from './authStyles.ts';
import { explain, type FieldError } from './explain.ts';
import { providerOf } from './refusals.ts';
import { Resend } from './Resend.tsx';
import { typing } from './typedLogin.ts';
import { useSending } from './useSending.ts';
import { useSentCode } from './useSentCode.ts';

/**
 * The order is that of the page, and the search for the first empty field relies on it. The names
 * also serve as keys into the texts, for the labels.
 */
const fields = ['verificationCode', 'securityCode1', 'securityCode2'] as const;
type Field = (typeof fields)[number];

/** For somebody who has lost the second factor: a code and two backup codes switch it off. */
export default function MfaRecovery() {
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  const { username } = useParams('MfaRecovery').user;
  // The username is part of the key, which keeps the codes of different accounts apart. What was
  // sent is needed again when the code is checked.
  const { sent, resend } = useSentCode(`recovery ${username}`, () => sendRecoveryCode(username));
  const [typed, setTyped] = useState<Record<Field, string>>({
    verificationCode: '',
    securityCode1: '',
    securityCode2: '',
  });
  // One refusal for the whole form. It is drawn at the verification code, and only when its field
  // is 'code'.
  const [wrong, setWrong] = useState<FieldError>();
  const [sending, send] = useSending();
  const inputs = useRef<Partial<Record<Field, ComponentRef<typeof TextInput> | null>>>({});
  // Blanks count as empty. With '123456', ' ' and '' this is 'securityCode1'; with three filled
  // fields it is undefined, which enables the button.
  const missing = fields.find((name) => !typed[name].trim());

  // The backup codes go out only after the sent code was accepted. A refusal of either request is
  // returned in the same form, so submit handles both alike.
  const recover = async () => {
    const checked = await online(() => checkRecoveryCode(sent?.verificationData ?? '', typed.verificationCode.trim()));
    if (!checked.ok) return checked;
    const codes: [string, string] = [typed.securityCode1, typed.securityCode2];
    return online(() => MFARecoveryAPI({ action: 'verify-mfa', username, codes }));
  };
  // The keyboard's key calls this from each field. While something is missing it moves to the
  // first gap instead of sending, which is how 'next' leads through the form.
  const submit = async () => {
    if (missing) return inputs.current[missing]?.focus();
    // Has to be taken before the waits below, since it stands for the page from which the later
    // move is made.
    const lead = fromHere();
    const answer = await send(recover);
    if (!answer) return;
    if (!answer.ok) return setWrong(await explain(answer, { doing: 'code' }));
    // Whoever comes by a provider has no password that a form could ask for.
    const [status] = await Promise.all([
      accountStatus(username),
      alert({ title: texts.recoverAccount, message: texts.mfaResetMessage }),
    ]);
    // A status that could not be had counts as no provider, so that case leads to the sign-in form
    // with the username filled in.
    const byProvider = status.ok && providerOf({ status });
    lead(() => (byProvider ? backTo('PreAuthScreen') : backTo('LoginScreen', { login: typing(username) })));
  };

  // A plain function and not a component: a component defined in here would be a new type at each
  // render, and its input would lose focus while typing.
  const field = (name: Field) => (
    <NarevoTextField
      key={name}
      ref={(input) => void (inputs.current[name] = input)}
      label={texts[name]}
      inputMode="numeric"
      autoComplete={name === 'verificationCode' ? 'one-time-code' : 'off'}
      autoFocus={name === 'verificationCode'}
      value={typed[name]}
      onChange={(text) => {
        // Builds on the latest record, so two changes that arrive before a render do not overwrite
        // each other.
        setTyped((before) => ({ ...before, [name]: text }));
        setWrong(undefined);
      }}
      error={wrong && wrong.field === 'code' && name === 'verificationCode' ? texts[wrong.text] : undefined}
      returnKeyType={name === 'securityCode2' ? 'go' : 'next'}
      onSubmitEditing={submit}
    />
  );
  return (
    <AuthPage title={texts.recoverAccount}>
      <Text role="heading" aria-level={2} style={styles.step}>
        {texts.step1}
      </Text>
      <Text style={styles.text}>{codeSent(texts, 'mfaCodeSendRestore', username)}</Text>
      {field('verificationCode')}
      <View style={styles.middleRow}>
        <Text style={styles.faint}>{texts.didntReceiveCode}</Text>
        <Resend onPress={resend} />
      </View>
      <Text role="heading" aria-level={2} style={styles.step}>
        {texts.step2}
      </Text>
      <Text style={styles.text}>{texts.mfaRecoverDescription}</Text>
      {field('securityCode1')}
      {field('securityCode2')}
      <MainButton
        title={texts.submit}
        style={styles.tabSignInButton}
        disabled={missing !== undefined}
        loading={sending}
        onPress={submit}
      />
      <View style={styles.middleRow}>
        <Text style={styles.faint}>{texts.lostSecurityCodes}</Text>
        <Pressable
          {...linkTo(`mailto:${SUPPORT_ADDRESS}?subject=${encodeURIComponent(texts.recoverySubject)}`)}
          style={styles.link}
        >
          <Text style={styles.linkText}>{texts.contactNarevo}</Text>
        </Pressable>
      </View>
    </AuthPage>
  );
}
