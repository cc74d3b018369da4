/*
 * Puts the account form, set to sign up, on a page with the terms in its footer. The form begins
 * with the login handed over by the navigation, else with the invited address, else with an empty
 * one.
 */
import { useStrings } from '../../i18n/index.ts';
import { useParams } from '../../navigation/navigation.ts';
import { useInvitation } from '../../navigation/useInvitation.ts';
import { AccountForm } from './AccountForm.tsx';
import { AuthPage } from './AuthPage.tsx';
import { SignUpTermsNote } from './buttons.tsx';
import { typing } from './typedLogin.ts';

export default function SignupScreen() {
  const texts = useStrings();
  const { login } = useParams('SignupScreen');
  // Whoever was invited by mail has that address.
  const address = useInvitation()?.address;
  return (
    <AuthPage title={texts.signup} scene="signup" footer={<SignUpTermsNote title={texts.signinTermsNote} />}>
      <AccountForm task="signup" begun={login ?? typing(address ?? '')} />
    </AuthPage>
  );
}
