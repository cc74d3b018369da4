/*
 * Registers an authenticator app as a second factor. On mounting, the page requests a set-up
 * through proved and shows a loader until the answer fills started. The QR code is drawn from that
 * answer's uri and the copy button hands out its secret, so both belong to the same set-up. The
 * typed code goes to confirmApp, and an accepted answer is passed on to finishSetUp. A refused
 * set-up is explained and the page goes back, while a refused code leaves the form open for
 * another try.
 */
import { Image } from 'expo-image';
import { useEffect, useState, type ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { renderSVG } from 'uqr';

import { confirmApp, setUpApp } from '../../cloud/accountsSecurity.ts';
import { NarevoGradientButton } from '../../components/buttons/NarevoGradientButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { linkTo } from '../../components/text/link';
import { copyText } from '../../device/clipboard';
import { storePage } from '../../device/storePage';
import { useStrings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { fromHere, useParams } from '../../navigation/navigation.ts';
import { online, proved } from '../../session/proof.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { CODE_LENGTH } from './code.ts';
import { explain, type FieldError } from './explain.ts';
import { finishSetUp } from './finishSetUp.ts';
import { SecondFactor } from './secondFactorStyles.ts';
import { useSending } from './useSending.ts';

/**
 * An entry has either a page of its own or the two store ids; a page wins where the link is made.
 * The order matters, because the entries at the front are the ones shown before the list is opened
 * up.
 */
const apps = [
  { title: 'Google Authenticator', apple: 'id388497605', google: 'com.google.android.apps.authenticator2' },
  { title: 'Microsoft Authenticator', apple: 'id983156458', google: 'com.azure.authenticator' },
  { title: 'Twilio Authy Authenticator', apple: 'id494168017', google: 'com.authy.authy' },
  { title: 'Duo Mobile', apple: 'id422663827', google: 'com.duosecurity.duomobile' },
  { title: 'LastPass Authenticator', apple: 'id1079110004', google: 'com.lastpass.authenticator' },
  { title: 'Symantec VIP', page: 'https://vip.symantec.com/' },
];
/**
 * With the six entries above, slice(0, 3) ends after Twilio Authy, and the other three wait behind
 * the button.
 */
const FEW = 3;

/**
 * isLast leaves out the line below the number, which otherwise leads the eye down to the following
 * step.
 */
function Step({ number, isLast = false, children }: { number: number; isLast?: boolean; children: ReactNode }) {
  const styles = useStyle(SecondFactor);
  return (
    <View style={styles.step}>
      <View style={styles.rail}>
        <View style={styles.disc}>
          <Text style={styles.numeral}>{number}</Text>
        </View>
        {!isLast && <View style={styles.line} />}
      </View>
      <View style={styles.stepBody}>{children}</View>
    </View>
  );
}

/** The apps that show codes, a few at first. */
function Apps() {
  const texts = useStrings();
  const styles = useStyle(SecondFactor);
  // Goes from false to true and not back, as the button that sets it disappears once it is true.
  const [all, setAll] = useState(false);
  return (
    <View>
      {apps.slice(0, all ? apps.length : FEW).map(({ title, page, ...ids }) => (
        <Pressable key={title} {...linkTo(page ?? storePage(ids))} style={styles.app}>
          <Text aria-hidden style={styles.link}>
            •
          </Text>
          <Text style={styles.link}>{title}</Text>
        </Pressable>
      ))}
      {!all && (
        <Touch onPress={() => setAll(true)} style={styles.app}>
          <Text style={styles.underlined}>{texts.showMore}</Text>
        </Touch>
      )}
    </View>
  );
}

/** Adds the account to an authenticator app. One that is in use stays good until the first code of the new one is here. */
export default function MfaOtp() {
  const texts = useStrings();
  const styles = useStyle(SecondFactor);
  const { headerTitle } = useParams('MfaOtp');
  // Undefined means that no set-up has been accepted yet, and the loader stands in place of the
  // form.
  const [started, setStarted] = useState<{ uri: string; secret: string }>();
  const [code, setCode] = useState('');
  const [wrong, setWrong] = useState<FieldError>();
  const [sending, send] = useSending();

  useEffect(() => {
    // Taken before the request goes out, because the way back is used only after two waits, by
    // which time somebody may have moved to another page.
    const lead = fromHere();
    void proved(setUpApp).then(async (answer) => {
      // The refusal below is awaited first, so its explanation comes before the page goes back.
      // Without a secret there is nothing to show here.
      if (answer.ok) return setStarted(answer);
      await explain(answer, { doing: 'code' });
      return lead(goBack);
    });
  }, []);

  const verifyTOTPCode = async () => {
    // The field takes one character more than CODE_LENGTH, and trim removes a blank that was typed
    // or pasted at either end.
    const answer = await send(() => online(() => confirmApp(code.trim())));
    if (!answer) return;
    // The code stays in the field next to its error. When explain returns undefined, no error is
    // shown there.
    if (!answer.ok) return setWrong(await explain(answer, { doing: 'code' }));
    await finishSetUp(answer);
  };
  const copyToClipboard = async () => {
    // The wait makes the toast follow the copying, so a copy that throws is not announced as done.
    // The fallback satisfies the type, since the button exists only once started is set.
    await copyText(started?.secret ?? '');
    showToast({ type: 'success', text2: texts.copiedToClipboard });
  };

  return (
    <Screen title={headerTitle ?? texts.totp} scrolls>
      {started ? (
        <View role="form">
          <Step number={1}>
            <Text style={styles.text}>{texts.downloadAuthenticator}</Text>
            <Apps />
          </Step>
          <Step number={2}>
            <Text style={styles.text}>{texts.scanQrCodeInfo}</Text>
            <View style={styles.qr}>
              <Image
                source={icon(renderSVG(started.uri, { border: 2 }), 'black')}
                accessibilityLabel={started.secret}
                style={styles.qrPicture}
              />
            </View>
            <Touch onPress={copyToClipboard} style={styles.secret}>
              <Text numberOfLines={1} style={styles.secretText}>
                {started.secret}
              </Text>
              <Text style={styles.link}>{texts.copy}</Text>
              <Image source={IMAGES.copyFrame} accessibilityLabel="" style={styles.copyIcon} />
            </Touch>
          </Step>
          <Step number={3} isLast>
            <Text style={styles.text}>{texts.enterAuthenticatorCode}</Text>
            <NarevoTextField
              label={texts.mfaCodeHere}
              inputMode="numeric"
              autoComplete="one-time-code"
              maxLength={CODE_LENGTH + 1}
              value={code}
              onChange={(text) => {
                // The error belongs to the code that was sent, so the first change to the text
                // takes it away.
                setCode(text);
                setWrong(undefined);
              }}
              error={wrong && texts[wrong.text]}
              returnKeyType="go"
              onSubmitEditing={verifyTOTPCode}
              customStyle={styles.code}
            />
          </Step>
          <NarevoGradientButton
            title={texts.submit}
            customStyle={styles.button}
            borderRadius={30}
            isLoading={sending}
            onPress={verifyTOTPCode}
          />
        </View>
      ) : (
        <Loader />
      )}
    </Screen>
  );
}
