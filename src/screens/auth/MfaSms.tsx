/*
 * Sets up codes by text message, for the number on file or for another one. The page has two
 * faces, chosen by whether typed is set: the stored number with an edit button, or an input with a
 * country picker. Both hand a number to ask from useContactCode, which is given the request, the
 * confirmation and the ending, and whose sheet is drawn at the bottom of the page. After
 * confirmation, finishSetUp closes the matter, preceded by a notice if the login has changed.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { pickCountry, usualCountry } from '../../api/phone.ts';
import { confirmSms, setUpSms } from '../../cloud/accountsSecurity.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { NarevoGradientButton } from '../../components/buttons/NarevoGradientButton.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { fillText, useStrings } from '../../i18n/index.ts';
import type { TypedLogin } from '../../lib/login.ts';
import { alert } from '../../messages/questions.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { CountryPicker } from './CountryPicker.tsx';
import { finishSetUp } from './finishSetUp.ts';
import { SecondFactor } from './secondFactorStyles.ts';
import { loginIn } from './typedLogin.ts';
import { useContactCode } from './useContactCode.tsx';

/** Has the codes for signing in come by text message. The number before stays good until the new one is confirmed. */
export default function MfaSms() {
  const texts = useStrings();
  const styles = useStyle(SecondFactor);
  // Undefined without a session or a stored number. It then falls to the input to supply one.
  const onFile = useMain(({ auth }) => auth?.attributes?.phone_number);
  // An account without an address was made by its number, which then changes with this one.
  const isLogin = useMain(({ auth }) => Boolean(auth?.attributes?.phone_number && !auth.attributes.email));
  // Undefined shows the number on file. The initial function runs at the first render only, so a
  // number that turns up later does not close an input already in use.
  const [typed, setTyped] = useState<TypedLogin | undefined>(() =>
    onFile ? undefined : { text: '', country: usualCountry() },
  );
  // Set on submit and cleared while typing, so a half-typed number is not marked as wrong.
  const [wrongNumber, setWrongNumber] = useState(false);
  const { ask, asking, sheet } = useContactCode({
    doing: 'number',
    request: setUpSms,
    // The first argument is not needed, because confirmSms works from the code alone.
    confirm: (_, code) => confirmSms(code),
    done: async (answer) => {
      // Worked out again from what is typed. It is undefined when the number on file was used, and
      // then there is no change of login to announce.
      const number = typed && loginIn(typed);
      // With an email on the account, isLogin is false and the notice is skipped. It is also
      // skipped when the number typed equals the one on file.
      if (isLogin && number && number !== onFile)
        await alert({ title: texts.loginChanged, message: fillText(texts.loginChangedNote, { _login: number }) });
      // Comes after the notice has been answered, so that finishing cannot overtake it.
      await finishSetUp(answer);
    },
  });
  // A text that gives no number stops here with an error at the field, and nothing is requested.
  // This check matters because the button is already enabled by any text that is not blank.
  const submit = () => {
    const number = typed && loginIn(typed);
    setWrongNumber(!number);
    return number && ask(number);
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
                // typed is known to be set in this branch. Spreading it keeps the chosen country
                // while the text changes.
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
                    // The choice is reported outside this page as well as kept in typed; the text
                    // stays as it is and is read with the new country from then on.
                    pickCountry(country);
                    setTyped({ ...typed, country });
                  }}
                />
              }
            />
            {isLogin && loginIn(typed) !== onFile && (
              <Text style={styles.text}>{fillText(texts.loginChangesNote, { _login: onFile! })}</Text>
            )}
            <NarevoGradientButton
              title={texts.submit}
              customStyle={styles.button}
              borderRadius={30}
              disabled={!typed.text.trim()}
              isLoading={asking}
              onPress={submit}
            />
          </>
        ) : (
          <>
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
            <NarevoGradientButton
              title={texts.submit}
              customStyle={styles.button}
              borderRadius={30}
              isLoading={asking}
              onPress={() => onFile && ask(onFile)}
            />
          </>
        )}
      </View>
      {sheet}
    </Screen>
  );
}
