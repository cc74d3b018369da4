import { useStrings } from '../../i18n/index.ts';
import { useParams } from '../../navigation/navigation.ts';
import { AccountForm } from './AccountForm.tsx';
import { AuthPage } from './AuthPage.tsx';
import { SignUpTermsNote } from './buttons.tsx';

export default function SignupScreen() {
  const texts = useStrings();
  const { login } = useParams('SignupScreen');
  return (
    <AuthPage title={texts.signup} scene="signup" footer={<SignUpTermsNote title={texts.signinTermsNote} />}>
      <AccountForm task="signup" begun={login} />
    </AuthPage>
  );
}
