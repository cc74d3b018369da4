import { useState } from 'react';
import { Text, View } from 'react-native';

import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useStory } from '../../state/story.ts';
import { useStyle } from '../../theme/index.ts';
import { AccountForm, type Task } from './AccountForm.tsx';
import { LoginScreen } from './authStyles.ts';
import { Divider, Link, SignUpTermsNote } from './buttons.tsx';
import { closeSheets } from './entering.ts';
import { toForm } from './explain.ts';
import { SocialButtons } from './SocialButtons.tsx';

/** Signing in or up over whatever page is open; what was typed stays when somebody changes between the two. */
export function AccountSheet() {
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  const wanted = useStory(({ loginModal, signupModal }) => (loginModal ? 'login' : signupModal ? 'signup' : undefined));
  const [task, setTask] = useState<Task>(wanted ?? 'login');
  // On its way out the sheet stays as it was.
  if (wanted && wanted !== task) setTask(wanted);
  const isNew = task === 'signup';
  return (
    <Sheet scrolls visible={wanted !== undefined} label={texts[task]} onBack={closeSheets}>
      <SheetTop title={texts[task]} onClose={closeSheets} />
      <View role="form" style={[styles.contentContainer, styles.sheetContent]}>
        <AccountForm task={task} sheet />
        <View style={styles.middleRow}>
          <Text style={styles.faint}>{isNew ? texts.alreadyMember : texts.noAccountYet}</Text>
          <Link
            title={isNew ? texts.login : texts.signup}
            onPress={() => toForm(isNew ? 'LoginScreen' : 'SignupScreen')}
          />
        </View>
        <Divider />
        <SocialButtons doing={task} />
        <SignUpTermsNote title={isNew ? texts.signUpTermsNote : texts.signinTermsNote} />
      </View>
    </Sheet>
  );
}

export { ConfirmAddress } from './ConfirmAddress.tsx';
export { Otp } from './Otp.tsx';
export { ProofSheet } from './ProofSheet.tsx';
