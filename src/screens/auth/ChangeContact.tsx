import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Text } from 'react-native';

import { changeContact, confirmContact } from '../../cloud/accounts.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { useStrings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { useStyle } from '../../theme/index.ts';
import { AuthPage } from './AuthPage.tsx';
import { LoginScreen } from './authStyles.ts';
import { LoginField } from './LoginField.tsx';
import { loginIn, problemOf, typing } from './typedLogin.ts';
import { useContactCode } from './useContactCode.tsx';

/** Another address or number to sign in with. It counts once the code that was sent to it has come back. */
export default function ChangeContact() {
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  const navigation = useNavigation();
  const [login, setLogin] = useState(() => typing(''));
  const known = problemOf(login) ? undefined : loginIn(login);
  const { ask, asking, sheet } = useContactCode({
    doing: 'contact',
    request: changeContact,
    confirm: confirmContact,
    done: () => {
      showToast({ type: 'success', text2: texts.contactChanged });
      if (navigation.isFocused()) goBack();
    },
  });
  const submit = () => known && ask(known);

  return (
    <AuthPage title={texts.changeContact}>
      <Text style={styles.faint}>{texts.changeContactNote}</Text>
      <LoginField autoFocus value={login} onChange={setLogin} returnKeyType="go" onSubmitEditing={submit} />
      <MainButton
        title={texts.continue}
        style={styles.tabSignInButton}
        disabled={!known}
        loading={asking}
        onPress={submit}
      />
      {sheet}
    </AuthPage>
  );
}
