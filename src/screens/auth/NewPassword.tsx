import { StackActions, useNavigation } from '@react-navigation/native';

import { reset } from '../../cloud/accounts.ts';
import { useParams } from '../../navigation/navigation.ts';
import { online } from './entering.ts';
import { PasswordPage } from './PasswordPage.tsx';

/** The end of the way that began with a forgotten password. */
export default function NewPassword() {
  const { emailOrPhone, code } = useParams('NewPassword');
  const navigation = useNavigation();
  return (
    <PasswordPage
      title="recoverPassword"
      button="continue"
      done="passwordUpdated"
      login={emailOrPhone}
      save={async (password) => {
        const answer = await online(() => reset(emailOrPhone, code, password));
        if (!answer.ok) return answer;
        // Back to where it was found forgotten.
        navigation.dispatch(StackActions.pop(3));
        return undefined;
      }}
    />
  );
}
