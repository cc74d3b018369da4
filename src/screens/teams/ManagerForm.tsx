import { useState } from 'react';
import { Text, View } from 'react-native';

import { useTeamGroups } from '../../api/teamParts.ts';
import {
  __updateTeamManagerForTeam,
  askToJoin,
  groupsOfManager,
  isGroupRole,
  useRoles,
  useTeamManagers,
  type Manager,
  type TeamRoleRecord,
} from '../../api/teamPeople.ts';
import { myRoleIn, type MyTeam } from '../../api/teams.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import MainButton from '../../components/buttons/MainButton.tsx';
import { RadioGroup } from '../../components/forms/RadioButton.tsx';
import { useStrings, type TextKey } from '../../i18n/index.ts';
import { isTeamForAdults, type RoleSentence } from '../../lib/teamRoles.ts';
import { parseJson } from '../../lib/text.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { fromHere } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { GroupChoice } from './GroupChoice.tsx';
import { PeopleField, type Chosen } from './PeopleField.tsx';
import { nameOfRole } from './roleName.ts';
import { TeamPeople } from './teamPeopleStyles.ts';

/** What a role lets its holder do in a team. */
function RolesList({ role, adults }: { role: TeamRoleRecord | undefined; adults: boolean }) {
  const texts = useStrings();
  const styles = useStyle(TeamPeople);
  const kind = adults ? 'adults' : 'children';
  const keys = (role?.permissions ?? []).flatMap((one) => {
    const { lang_key, team = kind } = parseJson<Partial<RoleSentence<TextKey>>>(one) ?? {};
    return lang_key && team === kind ? lang_key : [];
  });
  if (!keys.length) return null;
  return (
    <View style={styles.permissions}>
      {keys.map((key) => (
        <Text key={key} style={styles.note}>
          • {texts[key]}
        </Text>
      ))}
    </View>
  );
}

interface Props {
  team: MyTeam;
  /** Whom to change; without them, somebody new is asked. */
  manager?: Manager;
  onDone: () => void;
}

const none = 'none';

/** What a grown-up is in a team, and to which sub-groups they belong. */
export function ManagerForm({ team, manager, onDone }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamPeople);
  const roles = useRoles(team);
  const { all } = useTeamGroups(team);
  const { items: managers } = useTeamManagers(team.id);
  const [person, setPerson] = useState<readonly Chosen[]>([]);
  const [roleId, setRole] = useState(manager ? (manager.link.roleId ?? none) : undefined);
  const [chosen, setChosen] = useState<readonly string[]>(() =>
    manager ? groupsOfManager(manager).map(({ groupId }) => groupId) : [],
  );
  const [saving, setSaving] = useState(false);

  const givesRoles = ['owner', 'admin'].includes(myRoleIn(team));
  const adults = isTeamForAdults(team);
  const grouped = isGroupRole(roleId) || (adults && (!manager || !roleId || roleId === none));
  const options = [
    ...(manager ? [{ roleId: none, title: texts.noRole }] : []),
    ...roles.map((role) => ({ roleId: role.roleId, title: nameOfRole(texts, role.roleId) ?? '' })),
  ];
  const groups = chosen.filter((id) => all.some((group) => group.id === id));

  const save = async () => {
    if (isGroupRole(roleId) && !groups.length)
      return showToast({ type: 'error', position: 'top', text1: texts.selectOneSubGroup });
    const role = roleId === none ? null : (roleId ?? null);
    const lead = fromHere();
    setSaving(true);
    const saved = manager
      ? await __updateTeamManagerForTeam(manager, role, groups, all)
      : await askToJoin(team.id, { userId: person[0]!.id }, role, groups);
    setSaving(false);
    if (!saved.success) return showFailure(saved.error);
    if (!manager) showToast({ type: 'success', text2: texts.askedToJoin });
    lead(onDone);
  };

  return (
    <View role="form" style={styles.fields}>
      {manager ? (
        <View style={[styles.person, styles.chosen]}>
          <AvatarComponent name={manager.fullName} signed={manager.profilePic} size={60} />
          <Text style={styles.name}>{manager.fullName}</Text>
        </View>
      ) : (
        <PeopleField
          single
          chosen={person}
          onChange={setPerson}
          except={new Set([team.createdByUserId, ...managers.map(({ id }) => id)])}
        />
      )}
      {givesRoles && (
        <View>
          <Text style={styles.caption}>{manager ? texts.selectRole : texts.selectTeamManagerRole}</Text>
          <RadioGroup
            label={texts.selectTeamManagerRole}
            options={options}
            active={roleId}
            onPress={(_, id) => setRole(id)}
            style={styles.roles}
          />
          <RolesList role={roles.find((role) => role.roleId === roleId)} adults={adults} />
        </View>
      )}
      {team.enabledSubGroups && grouped && <GroupChoice groups={all} chosen={groups} onChange={setChosen} />}
      <MainButton
        title={manager ? texts.save : texts.add}
        loading={saving}
        disabled={!manager && (!person.length || !roleId)}
        onPress={save}
        style={styles.button}
      />
    </View>
  );
}
