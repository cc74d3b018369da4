import { useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';

import { generateRandomPassword } from '../../api/password.ts';
import { myRoleIn, type MyTeam } from '../../api/teams.ts';
import { __verifyUserExistence } from '../../api/users.ts';
import { childAccountAPI } from '../../cloud/accountsChildren.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Checkbox } from '../../components/forms/Checkbox.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { usePasswordRule } from '../../components/forms/usePasswordRule.ts';
import { useLate } from '../../components/loaders/useLate.ts';
import { CHILD_LOGIN_MAIL_DOMAIN, childLogin } from '../../device/config.ts';
import { randomId } from '../../device/ids.ts';
import type { Group } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { getMaskedEmail } from '../../lib/text.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { online } from '../../session/proof.ts';
import { useMain } from '../../state/main.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { ChildForm } from './childFormStyles.ts';
import { problemOfName } from './childName.ts';
import { GroupChoice } from './GroupChoice.tsx';

/** Whether a user name is free, asked when its field is left. */
function useNameCheck() {
  const [asked, setAsked] = useState<{ name: string; taken?: boolean }>();
  const check = async (name: string) => {
    if (!name || problemOfName(name)) return;
    setAsked({ name });
    const answer = await __verifyUserExistence(childLogin(name));
    // The name may have changed meanwhile; that one is asked about by itself.
    setAsked((now) => (now?.name === name ? { name, taken: answer.success && answer.data.userExists } : now));
  };
  return { asked, check, take: (name: string) => setAsked({ name, taken: true }) };
}

interface Props {
  team: MyTeam;
  /** The sub-groups that the person sees. */
  groups: readonly Group[];
  onDone: () => void;
}

/** Makes the account of a child. */
export function AddMember({ team, groups, onDone }: Props) {
  const texts = useStrings();
  const styles = useStyle(ChildForm);
  const { success } = useTheme();
  const account = useMain(({ auth }) => auth?.attributes);
  const [id] = useState(randomId);
  const [fullName, setFullName] = useState('');
  const [username, setUsername] = useState('');
  const [password, setPassword] = useState(generateRandomPassword);
  const [wrongPassword, setWrongPassword] = useState(false);
  const [chosen, setChosen] = useState<readonly string[]>([]);
  const [byEmail, setByEmail] = useState(false);
  const [byPhone, setByPhone] = useState(false);
  const [saving, setSaving] = useState(false);
  const { asked, check, take } = useNameCheck();
  const [left, setLeft] = useState('');
  const ending = `@${CHILD_LOGIN_MAIL_DOMAIN}`;
  // Nobody can write to such an address, and it looks like a mistake.
  const hasMail = !ending.endsWith('.invalid');
  const name = username.replace(ending, '').trim();
  const verdict = asked?.name === name ? asked : undefined;
  const checking = verdict !== undefined && verdict.taken === undefined;
  const late = useLate(checking);
  const problem = username ? problemOfName(name) : undefined;
  // More may come after a period.
  const said = problem === 'userNamePeriods' && left !== name ? undefined : problem;
  const confirmed = (flag: boolean | undefined) => flag === true || account?.identities !== undefined;
  const phone = confirmed(account?.phone_number_verified) ? account?.phone_number : undefined;
  const email = confirmed(account?.email_verified) ? account?.email : undefined;

  const rule = usePasswordRule(password, wrongPassword);

  const save = async () => {
    setSaving(true);
    const made = await online(() =>
      childAccountAPI({
        id,
        teamId: team.id,
        fullName: fullName.trim(),
        username: name.toLowerCase(),
        password,
        groups: chosen,
        sendEmailTo: (byEmail && email) || null,
        sendPhoneTo: (byPhone && phone) || null,
      }),
    );
    setSaving(false);
    if (made.ok) onDone();
    else if (made.reason === 'exists') take(name);
    else if (made.reason === 'weakPassword') setWrongPassword(true);
    else showFailure(made.reason);
  };

  return (
    <View role="form" style={styles.form}>
      <NarevoTextField
        label={`${texts.fullName}*`}
        placeholder={texts.enterFullName}
        value={fullName}
        onChange={setFullName}
        maxLength={200}
      />
      <NarevoTextField
        label={`${texts.userName}*`}
        placeholder={texts.enterUserName}
        value={username}
        onChange={setUsername}
        onBlur={() => {
          setLeft(name);
          void check(name);
        }}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="off"
        error={said ? texts[said] : verdict?.taken ? texts.alreadyExists : null}
        end={
          <View style={styles.ending}>
            {late && <ActivityIndicator size="small" />}
            <Text numberOfLines={1} style={[styles.endingText, verdict?.taken === false && { color: success }]}>
              {hasMail && ending}
            </Text>
          </View>
        }
      />
      <NarevoTextField
        label={`${texts.password}*`}
        placeholder={texts.enterPassword}
        value={password}
        onChange={(text) => {
          setPassword(text);
          setWrongPassword(false);
        }}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="off"
        {...rule}
      />
      <GroupChoice groups={groups} chosen={chosen} onChange={setChosen} />
      {myRoleIn(team) !== 'owner' && <Text style={styles.note}>{texts.parentUntilLeaving}</Text>}
      {(phone || email) && (
        <View role="group" aria-label={texts.sendCredentialsVia}>
          <Text style={styles.caption}>{texts.sendCredentialsVia}</Text>
          <View style={styles.ways}>
            {phone && <Checkbox labelled label={getMaskedEmail(phone)} value={byPhone} onPress={setByPhone} />}
            {email && <Checkbox labelled label={getMaskedEmail(email)} value={byEmail} onPress={setByEmail} />}
          </View>
        </View>
      )}
      <MainButton
        title={texts.addMember}
        loading={saving}
        // Not while the name is looked up: that begins as the field is left for this button, and the server looks anyway.
        disabled={!fullName.trim() || name.length < 2 || Boolean(problem) || verdict?.taken || !password}
        onPress={save}
        style={styles.button}
      />
    </View>
  );
}
