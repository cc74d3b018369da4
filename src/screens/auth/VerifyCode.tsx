/*
 * Asks for the code that was sent to the login in the navigation parameters, and carries both on
 * to the page for the new password. Nothing is sent to check the code here: the button only waits
 * until it has its full length. Asking for another code empties the field and runs `forgot` again
 * for the same login.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { forgot } from '../../cloud/accounts.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { online } from '../../session/proof.ts';
import { useStyle } from '../../theme/index.ts';
import { AuthPage } from './AuthPage.tsx';
import { LoginScreen } from './authStyles.ts';
import { CODE_LENGTH } from './code.ts';
import { CodeField } from './CodeField.tsx';
import { explain } from './explain.ts';
import { Resend, WhereCodesAre } from './Resend.tsx';

/** Takes the code for a new password; the server looks at it when the password comes, too. */
export default function VerifyCode() {
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  const { emailOrPhone } = useParams('VerifyCode');
  const [code, setCode] = useState('');
  const goOn = () => goTo('NewPassword', { emailOrPhone, code });
  const resend = async () => {
    // Emptied before the request goes out, so what was typed is gone even if no new code can be
    // sent.
    setCode('');
    const answer = await online(() => forgot(emailOrPhone));
    // Resend goes on counting down after a refusal too, since it doesn't look at the outcome.
    if (!answer.ok) await explain(answer, { doing: 'forgot' });
  };
  return (
    <AuthPage title={texts.recoverPassword}>
      <Text style={styles.centredText}>
        {texts.codeSentTo} <Text style={styles.strong}>{emailOrPhone}</Text>
      </Text>
      <CodeField value={code} onChange={setCode} onSubmit={goOn} />
      <MainButton
        title={texts.continue}
        style={styles.tabSignInButton}
        disabled={code.length < CODE_LENGTH}
        onPress={goOn}
      />
      <Resend onPress={resend} />
      <WhereCodesAre />
    </AuthPage>
  );
}
