import { useStrings } from '../../i18n/index.ts';
import { useParams } from '../../navigation/navigation.ts';
import { AccountForm } from './AccountForm.tsx';
import { AuthPage } from './AuthPage.tsx';
import { SignUpTermsNote } from './buttons.tsx';
import { Version } from './Version.tsx';

export default function LoginScreen() {
  const texts = useStrings();
  const { login } = useParams('LoginScreen');
  return (
    <AuthPage
      title={texts.login}
      scene="login"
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
