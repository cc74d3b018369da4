import { Version } from '../../components/text/Version.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useParams } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { AccountForm } from './AccountForm.tsx';
import { AuthPage } from './AuthPage.tsx';
import { LoginScreen as looks } from './authStyles.ts';
import { SignUpTermsNote } from './buttons.tsx';

export default function LoginScreen() {
  const texts = useStrings();
  const { login } = useParams('LoginScreen');
  const styles = useStyle(looks);
  return (
    <AuthPage
      title={texts.login}
      scene="login"
      footer={
        <>
          <SignUpTermsNote title={texts.signinTermsNote} />
          <Version style={styles.small} />
        </>
      }
    >
      {/* Who comes back with a new password begins anew. */}
      <AccountForm key={login?.text} task="login" begun={login} />
    </AuthPage>
  );
}
