import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { waitingSignIn } from '../../cloud/accountsSecurity.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { useStrings } from '../../i18n/index.ts';
import { backTo, fromHere, replaceWith } from '../../navigation/navigation.ts';
import { online } from '../../session/proof.ts';
import type { DirectoryUser } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { AuthPage } from './AuthPage.tsx';
import { LoginScreen } from './authStyles.ts';
import { Link } from './buttons.tsx';
import { CODE_LENGTH } from './code.ts';
import { CodeField } from './CodeField.tsx';
import { enterWithFactor } from './entering.ts';
import { explain, type FieldError } from './explain.ts';
import { useSending } from './useSending.ts';

/**
 * Takes the code of the second factor. The server knows which sign-in waits for it in this browser, so the page can be
 * opened anew, and by way of a provider's page, too.
 */
export default function MFAScreen() {
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  const [waiting, setWaiting] = useState<DirectoryUser>();
  const [code, setCode] = useState('');
  const [wrong, setWrong] = useState<FieldError>();
  const [sending, send] = useSending();

  useEffect(() => {
    const lead = fromHere();
    void online(waitingSignIn).then(async (answer) => {
      if (answer.ok) return setWaiting(answer.auth);
      if (answer.reason !== 'notSignedIn') await explain(answer, { doing: 'login' });
      // The sign-in begins anew, with what was typed before.
      return lead(() => backTo('LoginScreen'));
    });
  }, []);

  const enter = (digits: string) => {
    setCode(digits);
    setWrong(undefined);
  };
  const finish = async () => {
    const refused = waiting && (await send(() => enterWithFactor(waiting, code)));
    if (refused) setWrong(await explain(refused, { doing: 'code' }));
  };

  if (!waiting)
    return (
      <AuthPage title={texts.mfaTitle}>
        <View style={{ height: 200 }}>
          <Loader />
        </View>
      </AuthPage>
    );
  const byApp = waiting.challengeName === 'SOFTWARE_TOKEN_MFA';
  return (
    <AuthPage title={texts.mfaTitle}>
      <Text style={styles.centredText}>
        {byApp ? texts.mfaBody : `${texts.mfaBody2} ${waiting.challengeParam?.CODE_DELIVERY_DESTINATION}`}
      </Text>
      <CodeField value={code} onChange={enter} onSubmit={finish} error={wrong && texts[wrong.text]} />
      <MainButton
        title={texts.continue}
        style={styles.tabSignInButton}
        disabled={code.length < CODE_LENGTH}
        loading={sending}
        onPress={finish}
      />
      <View style={styles.middleRow}>
        <Text style={styles.faint}>{texts.lostyourDevicetitle}</Text>
        <Link
          title={texts.recoverAccount}
          onPress={() => replaceWith('MfaRecovery', { user: { username: waiting.username } })}
        />
      </View>
    </AuthPage>
  );
}
