/*
 * Asks for a code in a sheet and, for a sign-up, finishes it with that code. OtpModal holds no
 * state: text, error and actions come in as props, and extra fields can be passed as children. Otp
 * supplies them for the pending sign-up, which it reads from the main state together with the
 * sheet's visibility. Closing happens in two steps: close drops the stored sign-up and hides the
 * sheet, and forget clears the remaining data once the sheet has gone, so its contents do not
 * change while it is still leaving.
 */
import { useRef, useState, type ComponentRef, type ReactNode } from 'react';
import { Text, View, type TextInput } from 'react-native';

import { pendingSignUp, resendCode } from '../../cloud/accounts.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStrings } from '../../i18n/index.ts';
import { online } from '../../session/proof.ts';
import { mainReducer, useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';
import { CODE_LENGTH } from './code.ts';
import { CodeField } from './CodeField.tsx';
import { finishSignUp } from './entering.ts';
import { explain, type FieldError } from './explain.ts';
import { Resend, WhereCodesAre } from './Resend.tsx';
import { useSending } from './useSending.ts';

/**
 * The parent owns the code, and OtpModal reports changes through setCode. The same
 * onHandleContinue serves the button and the submit of the code field.
 */
interface OtpModalProps {
  visible: boolean;
  /** What was entered is being checked. */
  loading: boolean;
  code: string;
  setCode: (code: string) => void;
  /** Where the code was sent. */
  username: string;
  error?: string | undefined;
  onHandleResendOtp: () => unknown;
  onHandleContinue: () => unknown;
  closeModal: () => unknown;
  /** It has left the screen. */
  onGone?: () => void;
  /** What is asked for after the code. */
  children?: ReactNode;
}

/** A sheet that asks for the six digits which were sent to an address or number. */
export function OtpModal(props: OtpModalProps) {
  const {
    visible,
    loading,
    code,
    setCode,
    username,
    error,
    onHandleResendOtp,
    onHandleContinue,
    closeModal,
    onGone,
    children,
  } = props;
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  // A leading plus marks a phone number, of which only the end is shown: '+15550001234' becomes '…
  // 1234'. An email address is shown in full.
  const isPhone = username.startsWith('+');
  return (
    <Sheet
      scrolls
      place="edge"
      visible={visible}
      label={texts.verify}
      onBack={closeModal}
      onGone={onGone}
      style={styles.codeSheet}
    >
      <SheetTop start title={texts.verify} onClose={closeModal} />
      <View role="form" style={[styles.contentContainer, styles.sheetContent, styles.codeContent]}>
        <Text style={styles.sentTo}>
          {isPhone ? texts.mfaBody2 : texts.codeSentToEmail} {'\n'}
          <Text style={styles.strong}>{isPhone ? `… ${username.slice(-4)}` : username}</Text>
        </Text>
        <CodeField value={code} onChange={setCode} onSubmit={onHandleContinue} error={error} />
        {children}
        <MainButton
          title={texts.continue}
          style={styles.tabSignInButton}
          disabled={code.length < CODE_LENGTH}
          loading={loading}
          onPress={onHandleContinue}
        />
        <Resend onPress={onHandleResendOtp} />
        <WhereCodesAre />
      </View>
    </Sheet>
  );
}

/** Confirms a sign-up with the code that was sent for it, which also signs in. */
export function Otp() {
  const texts = useStrings();
  // Visibility and data are separate in the state, so the sheet can be hidden while its data is
  // still there.
  const visible = useMain(({ userVerificationModal }) => userVerificationModal);
  const pending = useMain(({ signupUserData }) => signupUserData);
  const [code, setCode] = useState('');
  // Holds a password only when the pending sign-up has an empty one; otherwise it is not used.
  const [typed, setTyped] = useState('');
  const [wrong, setWrong] = useState<FieldError>();
  const [sending, send] = useSending();
  // Null while the password field is not drawn, hence the optional call when it is to be focused.
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  // A browser has forgotten it when the page was opened anew.
  const asksPassword = pending?.password === '' && code.length === CODE_LENGTH;

  // Also clears the error, which spoke of the earlier input. Resending and forgetting go through
  // here with an empty text for the same reason.
  const enter = (digits: string) => {
    setCode(digits);
    setWrong(undefined);
  };
  const finish = async () => {
    if (!pending) return;
    // The password from the sign-up wins, and the typed one fills in when that is empty. If both
    // are empty, nothing is sent and the password field gets the focus.
    const password = pending.password || typed;
    if (!password) return field.current?.focus();
    // Here an answer means a refusal, unlike requests that return an object with ok. Nothing
    // returned leaves no error to show.
    const refused = await send(() => finishSignUp({ ...pending, password }, code));
    if (refused) setWrong(await explain(refused, { doing: 'code' }));
  };
  // Empties the field before the request, so digits from an earlier message are not left standing
  // when the new code arrives. A refusal is explained, but does not become a field error here.
  const resend = async () => {
    enter('');
    const answer = await online(() => resendCode(pending?.username ?? ''));
    if (!answer.ok) await explain(answer, { doing: 'code' });
  };
  const close = async () => {
    // The stored sign-up is dropped before the sheet is hidden. If dropping it throws, the sheet
    // stays open.
    await pendingSignUp.drop();
    mainReducer({ type: 'SET_USER_VERIFICATION_MODAL', userVerificationModal: false });
  };
  // Runs when the sheet has left the screen. Clearing the data earlier would blank the address in
  // the sheet during its closing, as username falls back to an empty text.
  const forget = () => {
    enter('');
    setTyped('');
    mainReducer({ type: 'SIGNUP_USER_DATA', signupUserData: null });
  };

  return (
    <OtpModal
      visible={visible}
      loading={sending}
      code={code}
      setCode={enter}
      username={pending?.username ?? ''}
      error={wrong?.field === 'code' ? texts[wrong.text] : undefined}
      onHandleResendOtp={resend}
      onHandleContinue={finish}
      closeModal={close}
      onGone={forget}
    >
      {asksPassword && (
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
          onChange={(text) => {
            // Clears the shared error, so a refusal shown at the code disappears as well when the
            // password is edited.
            setTyped(text);
            setWrong(undefined);
          }}
          error={wrong?.field === 'password' ? texts[wrong.text] : undefined}
          returnKeyType="go"
          onSubmitEditing={finish}
        />
      )}
    </OtpModal>
  );
}
