import { useRoute } from '@react-navigation/native';

import { useStrings } from '../../i18n/index.ts';
import { AccountForm } from './AccountForm.tsx';
import { AuthPage } from './AuthPage.tsx';
import { SignUpTermsNote } from './buttons.tsx';
import type { TypedLogin } from './typedLogin.ts';

export default function SignupScreen() {
  const texts = useStrings();
  const { login } = (useRoute().params ?? {}) as { login?: TypedLogin };
  return (
    <AuthPage title={texts.signup} footer={<SignUpTermsNote title={texts.signinTermsNote} />}>
      <AccountForm task="signup" begun={login} />
    </AuthPage>
  );
}
