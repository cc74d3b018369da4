import { StackActions } from '@react-navigation/native';
import { useEffect } from 'react';

import { reset } from '../../cloud/accounts.ts';
import { goTo, navigation, replaceWith, useParams } from '../../navigation/navigation.ts';
import { online } from '../../session/proof.ts';
import { PasswordPage } from './PasswordPage.tsx';
import { typing } from './typedLogin.ts';

/** The end of the way that began with a forgotten password. */
export default function NewPassword() {
  const { emailOrPhone, code } = useParams('NewPassword');
  // The page was opened anew, and only the address is still known.
  useEffect(() => {
    if (!code) replaceWith('VerifyCode', { emailOrPhone });
  }, [code, emailOrPhone]);
  if (!code) return null;
  return (
    <PasswordPage
      title="recoverPassword"
      button="continue"
      done="passwordUpdated"
      login={emailOrPhone}
      save={async (password) => {
        const answer = await online(() => reset(emailOrPhone, code, password));
        if (!answer.ok) return answer;
        // Back to where it was found forgotten, unless the page was opened anew on the way.
        const isWhole = (navigation.getRootState()?.routes.length ?? 0) > 3;
        navigation.dispatch(StackActions.pop(3));
        if (!isWhole) goTo('LoginScreen', { login: typing(emailOrPhone) });
        return undefined;
      }}
    />
  );
}
