import { useState } from 'react';
import { Text, View } from 'react-native';

import type { Child } from '../../api/teamParts.ts';
import { childAccountResetPasswordAPI } from '../../cloud/accountsChildren.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { usePasswordRule } from '../../components/forms/usePasswordRule.ts';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { fillText, useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { proved } from '../../session/proof.ts';
import { useStyle } from '../../theme/index.ts';
import { ChildForm } from './childFormStyles.ts';
import { useLeavingSheet } from './useLeavingSheet.ts';

interface Props {
  child: Child;
  onClose: () => void;
  onSaved: () => void;
}

/** Gives a child a new password, by which it signs in anew on all of its devices. */
export function ResetTeamPassword({ child, onClose, onSaved }: Props) {
  const texts = useStrings();
  const styles = useStyle(ChildForm);
  const { leave, sheet } = useLeavingSheet(onClose);
  const [password, setPassword] = useState('');
  const [again, setAgain] = useState('');
  const [weak, setWeak] = useState(false);
  const [saving, setSaving] = useState(false);
  const rule = usePasswordRule(password, weak);
  const differs = again !== '' && again !== password;

  const save = async () => {
    setSaving(true);
    const saved = await proved(() => childAccountResetPasswordAPI({ username: child.email ?? '', password }));
    setSaving(false);
    if (saved.ok) {
      onSaved();
      leave();
    } else if (saved.reason === 'weakPassword') setWeak(true);
    else if (saved.reason !== 'cancelled') showFailure(saved.reason === 'deleted' ? 'gone' : saved.reason);
  };

  return (
    <Sheet scrolls draggable {...sheet} label={texts.resetPassword} onDismiss={leave}>
      <SheetTop title={texts.resetPassword} onClose={leave} />
      <View role="form" style={styles.form}>
        <Text style={styles.note}>{fillText(texts.passwordOpens, { '{_}': child.fullName ?? '' })}</Text>
        <NarevoTextField
          secureTextEntry
          label={`${texts.newPassword}*`}
          value={password}
          onChange={(text) => {
            setPassword(text);
            setWeak(false);
          }}
          name="password"
          autoComplete="new-password"
          {...rule}
        />
        <NarevoTextField
          secureTextEntry
          label={`${texts.confirmPassword}*`}
          value={again}
          onChange={setAgain}
          name="password-again"
          autoComplete="new-password"
          error={differs ? texts.passwordNotMatch : null}
        />
        <MainButton
          title={texts.submit}
          loading={saving}
          disabled={!again || differs}
          onPress={save}
          style={styles.button}
        />
      </View>
    </Sheet>
  );
}
