import { useState } from 'react';
import { Text, View } from 'react-native';

import { pendingSignUp, resendCode } from '../../cloud/accounts.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStrings, type TextKey } from '../../i18n/index.ts';
import { mainReducer, useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from '../../theme/sheets/LoginScreen.ts';
import { CODE_LENGTH } from './code.ts';
import { CodeField } from './CodeField.tsx';
import { finishSignUp, online } from './entering.ts';
import { explain } from './explain.ts';
import { Resend } from './Resend.tsx';
import { useSending } from './useSending.ts';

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
}

/** A sheet that asks for the six digits which were sent to an address or number. */
export function OtpModal(props: OtpModalProps) {
  const { visible, loading, code, setCode, username, error, onHandleResendOtp, onHandleContinue, closeModal, onGone } =
    props;
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  const isPhone = username.startsWith('+');
  return (
    <Sheet scrolls visible={visible} label={texts.verify} onBack={closeModal} onGone={onGone}>
      <SheetTop title={texts.verify} onClose={closeModal} />
      <View role="form" style={[styles.contentContainer, styles.sheetContent]}>
        <Text style={styles.centredText}>
          {isPhone ? `${texts.mfaBody2} ${username.slice(-4)}` : texts.codeSentToEmail}
        </Text>
        <CodeField value={code} onChange={setCode} onSubmit={onHandleContinue} error={error} />
        <MainButton
          title={texts.continue}
          style={styles.button}
          disabled={code.length < CODE_LENGTH}
          loading={loading}
          onPress={onHandleContinue}
        />
        <Resend onPress={onHandleResendOtp} />
      </View>
    </Sheet>
  );
}

/** Confirms a sign-up with the code that was sent for it, which also signs in. */
export function Otp() {
  const texts = useStrings();
  const visible = useMain(({ userVerificationModal }) => userVerificationModal);
  const pending = useMain(({ signupUserData }) => signupUserData);
  const [code, setCode] = useState('');
  const [error, setError] = useState<TextKey>();
  const [sending, send] = useSending();

  const enter = (typed: string) => {
    setCode(typed);
    setError(undefined);
  };
  const finish = async () => {
    const refused = pending && (await send(() => finishSignUp(pending, code)));
    if (refused) setError((await explain(refused, { doing: 'code' }))?.text);
  };
  const resend = async () => {
    enter('');
    const answer = await online(() => resendCode(pending?.username ?? ''));
    if (!answer.ok) await explain(answer, { doing: 'code' });
  };
  const close = async () => {
    await pendingSignUp.drop();
    mainReducer({ type: 'SET_USER_VERIFICATION_MODAL', userVerificationModal: false });
  };
  const forget = () => {
    enter('');
    mainReducer({ type: 'SIGNUP_USER_DATA', signupUserData: null });
  };

  return (
    <OtpModal
      visible={visible}
      loading={sending}
      code={code}
      setCode={enter}
      username={pending?.username ?? ''}
      error={error && texts[error]}
      onHandleResendOtp={resend}
      onHandleContinue={finish}
      closeModal={close}
      onGone={forget}
    />
  );
}
