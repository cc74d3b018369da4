/*
 * Asks the signed-in person for a password or a sent code, and reports the outcome to whoever
 * requested the proof. Requests wait in the proofs store, and the first of them is shown.
 * Submitting or closing merely records a result in proved, which hides the sheet; settle is called
 * with it when the sheet has gone. The requester therefore does not carry on while the sheet is
 * still on the screen.
 */
import { useEffect, useRef, useState, type ComponentRef } from 'react';
import { Text, View, type TextInput } from 'react-native';

import { checkOwnCode, checkOwnPassword, sendOwnCode } from '../../cloud/accountsSecurity.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStrings } from '../../i18n/index.ts';
import { online } from '../../session/proof.ts';
import { proofs } from '../../session/proof.ts';
import { useMain } from '../../state/main.ts';
import { useStore } from '../../state/store.ts';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';
import { CODE_LENGTH } from './code.ts';
import { CodeField } from './CodeField.tsx';
import { explain, type FieldError } from './explain.ts';
import { Resend } from './Resend.tsx';
import { useSending } from './useSending.ts';

/** Asks whoever is signed in to show that it is really them. */
export function ProofSheet() {
  // Takes the first request in line. Its id is the key, so a following request gets a new Proof
  // with empty input, and a result or password from the one before is not carried over.
  const asked = useStore(proofs, ([first]) => first);
  return asked ? <Proof key={asked.id} settle={asked.settle} /> : null;
}

/**
 * Used for the first code and for a repeated one. A refusal is explained on the spot, and the
 * returned promise gives no sign of it.
 */
async function sendCode(): Promise<void> {
  const answer = await online(() => sendOwnCode('confirm'));
  if (!answer.ok) await explain(answer, { doing: 'code' });
}

function Proof({ settle }: { settle: (proved: boolean) => void }) {
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  // Undefined without a session, in which case byCode is false and the password is asked for.
  const account = useMain(({ auth }) => auth?.attributes);
  // Who came by a provider has no password here, and gets a code.
  const byCode = Boolean(account?.identities);
  // Holds the password or the code, depending on byCode, as only one of the two fields is drawn.
  const [typed, setTyped] = useState('');
  const [wrong, setWrong] = useState<FieldError>();
  // Has three states: undefined while the question is open, true when proved, false when given up.
  // The sheet is visible only in the first.
  const [proved, setProved] = useState<boolean>();
  const [sending, send] = useSending();
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const change = (text: string) => {
    setTyped(text);
    setWrong(undefined);
  };

  // Empties the field first, so digits of the earlier code are not sent by mistake with the new
  // one on its way.
  const resend = () => {
    change('');
    return sendCode();
  };
  // Sends the first code without being asked. With a password there is nothing to send, and the
  // effect does nothing.
  useEffect(() => {
    if (byCode) void sendCode();
  }, [byCode]);

  const submit = async () => {
    const answer = await send(() => online(() => (byCode ? checkOwnCode('confirm', typed) : checkOwnPassword(typed))));
    // Only hides the sheet; the requester hears of it from onGone. Returning here also avoids
    // focusing a field that is about to leave.
    if (answer?.ok) return setProved(true);
    if (answer) setWrong(await explain(answer, { doing: 'code' }));
    // The Enter key has left it.
    return field.current?.focus();
  };
  // Counts as a refusal to prove, and reaches the requester as false by the same path as a
  // success.
  const close = () => setProved(false);
  const error = wrong && texts[wrong.text];

  return (
    <Sheet
      scrolls
      visible={proved === undefined}
      label={texts.verifyAccount}
      onBack={close}
      onGone={() => settle(proved === true)}
    >
      <SheetTop title={texts.verifyAccount} onClose={close} />
      <View role="form" style={[styles.contentContainer, styles.sheetContent]}>
        {byCode ? (
          <>
            <Text style={styles.centredText}>
              {texts.enterCodeFirst} <Text style={styles.strong}>{account?.phone_number ?? account?.email}</Text>
            </Text>
            <CodeField value={typed} onChange={change} onSubmit={submit} error={error} />
          </>
        ) : (
          <>
            <Text style={styles.centredText}>{texts.enterPasswordFirst}</Text>
            <NarevoTextField
              ref={field}
              mode="flat"
              label={texts.password}
              name="password"
              autoComplete="current-password"
              autoCapitalize="none"
              autoFocus
              secureTextEntry
              value={typed}
              onChange={change}
              error={error}
              returnKeyType="go"
              onSubmitEditing={submit}
            />
          </>
        )}
        <MainButton
          title={texts.continue}
          style={styles.tabSignInButton}
          disabled={byCode ? typed.length < CODE_LENGTH : !typed}
          loading={sending}
          onPress={submit}
        />
        {byCode && <Resend onPress={resend} />}
      </View>
    </Sheet>
  );
}
