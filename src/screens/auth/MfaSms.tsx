import { useState } from 'react';
import { Text, View } from 'react-native';

import { refreshSession } from '../../app/session.ts';
import { confirmSms, setUpSms } from '../../cloud/accountsSecurity.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { NarevoGradientButton } from '../../components/buttons/NarevoGradientButton.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { SecondFactor } from '../../theme/sheets/SecondFactor.ts';
import { CountryPicker } from './CountryPicker.tsx';
import { online, proved } from './entering.ts';
import { explain, type FieldError } from './explain.ts';
import { finishSetUp } from './finishSetUp.ts';
import { OtpModal } from './Otp.tsx';
import { loginIn, pickCountry, usualCountry, type TypedLogin } from './typedLogin.ts';
import { useSending } from './useSending.ts';

/** Has the codes for signing in come by text message. The number before stays good until the new one is confirmed. */
export default function MfaSms() {
  const texts = useStrings();
  const styles = useStyle(SecondFactor);
  const onFile = useMain(({ auth }) => auth?.attributes?.phone_number);
  const [typed, setTyped] = useState<TypedLogin | undefined>(() =>
    onFile ? undefined : { text: '', country: usualCountry() },
  );
  const [wrongNumber, setWrongNumber] = useState(false);
  /** The number that a code is on its way to. */
  const [asked, setAsked] = useState('');
  const [open, setOpen] = useState(false);
  const [code, setCode] = useState('');
  const [wrong, setWrong] = useState<FieldError>();
  const [sending, send] = useSending();

  const enter = (digits: string) => {
    setCode(digits);
    setWrong(undefined);
  };
  const sendCodeSms = async (number: string) => {
    enter('');
    const answer = await send(() => proved(() => setUpSms(number)));
    if (!answer) return;
    if (!answer.ok) return void (await explain(answer, { doing: 'number' }));
    setAsked(number);
    setOpen(true);
  };
  const submit = () => {
    const number = typed && loginIn(typed);
    setWrongNumber(!number);
    return number && sendCodeSms(number);
  };
  const onPressSmsVerify = async () => {
    const answer = await send(() => online(() => confirmSms(code)));
    if (!answer) return;
    if (!answer.ok) return setWrong(await explain(answer, { doing: 'code' }));
    setOpen(false);
    void refreshSession();
    await finishSetUp(answer);
  };

  return (
    <Screen title={texts.smsMFA} scrolls>
      <View role="form" style={styles.form}>
        <Text style={styles.text}>{texts.enableTwoFALabel}</Text>
        {typed ? (
          <>
            <NarevoTextField
              label={texts.mobileNumber}
              mode="flat"
              inputMode="tel"
              autoComplete="tel"
              autoFocus
              value={typed.text}
              onChange={(text) => {
                setTyped({ ...typed, text });
                setWrongNumber(false);
              }}
              error={wrongNumber ? texts.enterValidPhone : undefined}
              returnKeyType="go"
              onSubmitEditing={submit}
              start={
                <CountryPicker
                  country={typed.country!}
                  onPick={(country) => {
                    pickCountry(country);
                    setTyped({ ...typed, country });
                  }}
                />
              }
            />
            <NarevoGradientButton
              title={texts.submit}
              customStyle={styles.button}
              borderRadius={30}
              disabled={!typed.text.trim()}
              isLoading={sending && !open}
              onPress={submit}
            />
          </>
        ) : (
          <View style={styles.number}>
            <NarevoTextField
              label={texts.mobileNumber}
              value={onFile ?? ''}
              disabled={false}
              customStyle={styles.field}
            />
            <IconButton
              icon={IMAGES.edit_blue}
              label={texts.edit}
              onPress={() => setTyped({ text: '', country: usualCountry() })}
            />
          </View>
        )}
      </View>
      <OtpModal
        visible={open}
        loading={sending}
        code={code}
        setCode={enter}
        username={asked}
        error={wrong && texts[wrong.text]}
        onHandleResendOtp={() => sendCodeSms(asked)}
        onHandleContinue={onPressSmsVerify}
        closeModal={() => setOpen(false)}
      />
    </Screen>
  );
}
