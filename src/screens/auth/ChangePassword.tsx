import { changePassword } from '../../cloud/accounts.ts';
import { goBack } from '../../components/header/BackButton.tsx';
import { fromHere } from '../../navigation/navigation.ts';
import { online } from '../../session/proof.ts';
import { registerAgain } from '../../session/session.ts';
import { useMain } from '../../state/main.ts';
import { PasswordPage } from './PasswordPage.tsx';

export default function ChangePassword() {
  const login = useMain(({ auth }) => auth?.attributes?.email ?? auth?.attributes?.phone_number);
  return (
    <PasswordPage
      title="changePassword"
      button="save"
      done="passwordChanged"
      login={login}
      asksCurrent
      save={async (password, current) => {
        const lead = fromHere();
        const answer = await online(() => changePassword(current, password));
        if (!answer.ok) return answer;
        registerAgain().catch((error: unknown) => console.warn('This device gets no messages.', error));
        lead(goBack);
        return undefined;
      }}
    />
  );
}
