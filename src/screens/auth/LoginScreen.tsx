import { useRoute } from '@react-navigation/native';

import { useStrings } from '../../i18n/index.ts';
import { AccountForm } from './AccountForm.tsx';
import { AuthPage } from './AuthPage.tsx';
import { SignUpTermsNote } from './buttons.tsx';
import type { TypedLogin } from './typedLogin.ts';
import { Version } from './Version.tsx';

export default function LoginScreen() {
  const texts = useStrings();
  const { login } = (useRoute().params ?? {}) as { login?: TypedLogin };
  return (
    <AuthPage
      title={texts.login}
      footer={
        <>
          <SignUpTermsNote title={texts.signinTermsNote} />
          <Version />
        </>
      }
    >
      <AccountForm task="login" begun={login} />
    </AuthPage>
  );
}
