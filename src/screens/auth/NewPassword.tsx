import { useEffect } from 'react';

import { reset } from '../../cloud/accounts.ts';
import { backTo, closePages, goTo, openPages, useParams } from '../../navigation/navigation.ts';
import type { RouteName } from '../../navigation/routes.ts';
import { online } from '../../session/proof.ts';
import { PasswordPage } from './PasswordPage.tsx';
import { typing } from './typedLogin.ts';

const way = new Set<RouteName>(['ForgotPassword', 'VerifyCode', 'NewPassword']);

/** Back to where the password was found forgotten, or else on to the sign-in. */
function leaveWay(emailOrPhone: string): void {
  const login = typing(emailOrPhone);
  const pages = openPages();
  const begun = pages.findLastIndex(({ name }) => !way.has(name));
  if (pages[begun]?.name === 'LoginScreen') return backTo('LoginScreen', { login });
  closePages(pages.length - 1 - begun);
  goTo('LoginScreen', { login });
}

/** The end of the way that began with a forgotten password. */
export default function NewPassword() {
  const { emailOrPhone, code } = useParams('NewPassword');
  // The page was opened anew, and only the address is still known.
  useEffect(() => {
    if (!code) backTo('VerifyCode', { emailOrPhone });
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
        leaveWay(emailOrPhone);
        return undefined;
      }}
    />
  );
}
