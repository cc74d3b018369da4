import { useRoute } from '@react-navigation/native';

import { enterWithPassword } from './entering.ts';
import { PasswordPage } from './PasswordPage.tsx';

/** For somebody whose password was chosen by another person: their own lets them in. */
export default function CompletePassword() {
  const { username, password: given } = useRoute().params as { username: string; password: string };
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
