import { useState } from 'react';
import { Text } from 'react-native';

import { forgot } from '../../cloud/accounts.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { SUPPORT_ADDRESS, useStrings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { fromHere, goTo, useParams } from '../../navigation/navigation.ts';
import { online } from '../../session/proof.ts';
import { useStyle } from '../../theme/index.ts';
import { AuthPage } from './AuthPage.tsx';
import { LoginScreen } from './authStyles.ts';
import { explain } from './explain.ts';
import { LoginField } from './LoginField.tsx';
import { isChildLogin } from './refusals.ts';
import { loginIn, problemOf, typing, withEnding } from './typedLogin.ts';
import { useSending } from './useSending.ts';

/** Sends a code to the address of somebody who has forgotten their password. */
export default function ForgotPassword() {
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  const { enteredEmail } = useParams('ForgotPassword');
  const [login, setLogin] = useState(() => typing(enteredEmail ?? ''));
  const [sending, send] = useSending();
  // Children know their name alone, and read here whom to ask.
  const whole = withEnding(login);
  const known = problemOf(whole, true) ? undefined : loginIn(whole);

  const submit = async () => {
    if (!known) return;
    if (isChildLogin(known)) return void (await alert({ message: texts.recoverPasswordChild }));
    const lead = fromHere();
    const answer = await send(() => online(() => forgot(known)));
    if (answer?.ok) lead(() => goTo('VerifyCode', { emailOrPhone: known }));
    else if (answer) await explain(answer, { doing: 'forgot' }, { login });
  };

  return (
    <AuthPage title={texts.recoverPassword}>
      <LoginField
        emailOnly
        names
        autoFocus
        value={login}
        onChange={setLogin}
        returnKeyType="go"
        onSubmitEditing={submit}
      />
      <MainButton
        title={texts.continue}
        style={styles.tabSignInButton}
        disabled={!known}
        loading={sending}
        onPress={submit}
      />
      <Text style={styles.faint}>
        {texts.recoverNote} {SUPPORT_ADDRESS}
      </Text>
    </AuthPage>
  );
}
