import { useParams } from '../../navigation/navigation.ts';
import { enterWithPassword } from './entering.ts';
import { PasswordPage } from './PasswordPage.tsx';

/** For somebody whose password was chosen by another person: their own lets them in. */
export default function CompletePassword() {
  const { username, password: given } = useParams('CompletePassword');
  return (
    <PasswordPage
      title="newPassword"
      button="continue"
      done="passwordUpdated"
      login={username}
      save={(password) => enterWithPassword(username, given, password)}
    />
  );
}
