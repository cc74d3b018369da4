import { Image } from 'expo-image';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { mostGroups } from '../../../schema/limits.ts';
import {
  __createTeamUserGroup,
  __deleteTeamUserGroup,
  __updateTeamUserGroup,
  type GroupFields,
} from '../../api/teamChanges.ts';
import type { useTeamGroups } from '../../api/teamParts.ts';
import { __createTeamChat, useTeamChats } from '../../api/teamPeople.ts';
import type { MyTeam } from '../../api/teams.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import MainButton from '../../components/buttons/MainButton.tsx';
import { NarevoDropDown } from '../../components/forms/NarevoDropDown.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { PaperSwitch } from '../../components/forms/Switches.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { randomId } from '../../device/ids.ts';
import type { Group } from '../../graphql/records.ts';
import { fillText, useStrings } from '../../i18n/index.ts';
import type { ApiResult } from '../../lib/records.ts';
import { askToDelete } from '../../messages/askToDelete.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { TeamChat } from './TeamChat.tsx';
import { TeamsSettingsStyle } from './teamStyles.ts';
import { useLeavingSheet } from './useLeavingSheet.ts';

interface FormProps {
  group?: Group;
  /** Brings nothing where it has said itself why nothing was saved. */
  onSave: (fields: GroupFields, withChat: boolean) => Promise<ApiResult | undefined>;
  onSaved: () => void;
}

/** What a sub-group is called, and whether its members see each other's journals. */
function EditGroupForm({ group, onSave, onSaved }: FormProps) {
  const texts = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const [groupName, setName] = useState(group?.groupName ?? '');
  const [groupVisibility, setVisibility] = useState(group ? (group.groupVisibility ?? 'visible_none') : null);
  const [withChat, setWithChat] = useState(false);
  const [saving, setSaving] = useState(false);
  const options = [
    { key: 'visible_all', label: texts.teamVisibilityOpt1, value: texts.subGroupVisibilityOp1 },
    { key: 'visible_none', label: texts.teamVisibilityOpt3, value: texts.subGroupVisibilityOp2 },
  ];
  const save = async () => {
    setSaving(true);
    const saved = await onSave({ groupName: groupName.trim(), groupVisibility }, withChat);
    setSaving(false);
    if (!saved) return;
    if (!saved.success) return showFailure(saved.error);
    if (!group) setName('');
    onSaved();
  };
  return (
    <View role="form">
      <NarevoTextField label={texts.entersubgroupname} value={groupName} onChange={setName} maxLength={100} />
      <NarevoDropDown
        dropdownOptions={options}
        label={texts.GroupMemberVisibility}
        value={options.find(({ key }) => key === groupVisibility)?.value}
        onItemSelected={({ key }) => setVisibility(key)}
      />
      {!group && (
        <View style={styles.settingContainer}>
          <Text style={[styles.titleLabel, styles.words]}>{texts.enablechatgroup}</Text>
          <PaperSwitch label={texts.enablechatgroup} value={withChat} onValueChange={setWithChat} />
        </View>
      )}
      <MainButton
        title={group ? texts.save : texts.add}
        loading={saving}
        disabled={!groupName.trim()}
        onPress={save}
        style={styles.button}
      />
    </View>
  );
}

interface NewProps {
  team: Pick<MyTeam, 'id'>;
  /** How many there are. */
  count: number;
  onMade: () => void;
}

export function NewGroup({ team, count, onMade }: NewProps) {
  const { groupLimitWarning } = useStrings();
  const me = useMain(({ awsUser }) => awsUser?.id) ?? '';
  // A second press after a lost answer makes no second one.
  const [id, setId] = useState(randomId);
  const make = async (fields: GroupFields, withChat: boolean) => {
    if (count < mostGroups) {
      const made = await __createTeamUserGroup(id, team.id, me, fields);
      if (made.success) setId(randomId());
      const chat = made.success && made.data && withChat ? await __createTeamChat(made.data.id, team.id) : undefined;
      // The sub-group is there all the same.
      if (chat?.success === false) showFailure(chat.error);
      return made;
    }
    const text2 = fillText(groupLimitWarning, { _: mostGroups });
    showToast({ type: 'error', position: 'top', text2, visibilityTime: 3500 });
    return undefined;
  };
  return <EditGroupForm onSave={make} onSaved={onMade} />;
}

function EditGroup({ group, onClose }: { group: Group; onClose: () => void }) {
  const { ManageGroup } = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const { leave, sheet } = useLeavingSheet(onClose);
  return (
    <Sheet scrolls {...sheet} label={ManageGroup} onDismiss={leave}>
      <SheetTop title={ManageGroup} onClose={leave} />
      <View style={styles.sheet}>
        <EditGroupForm group={group} onSave={(fields) => __updateTeamUserGroup(group.id, fields)} onSaved={leave} />
      </View>
    </Sheet>
  );
}

interface ManageProps {
  team: MyTeam | undefined;
  read: ReturnType<typeof useTeamGroups>;
  /** Closes the sheet that they stand in. */
  onLeave?: () => void;
}

/** The sub-groups of a team, to be changed and deleted. */
export function ManageGroups({ team, read, onLeave }: ManageProps) {
  const texts = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const chats = useTeamChats(team?.id ?? '');
  const [editing, setEditing] = useState<Group>();
  const remove = async ({ id, groupName }: Group) => {
    const question = [texts.deleteSubgroup, ...(chats.has(id) ? [texts.subgroupChatGoes] : [])].join('\n');
    if (!(await askToDelete(groupName ?? texts.delete, question))) return;
    const deleted = await __deleteTeamUserGroup(id);
    if (!deleted.success) showFailure(deleted.error);
  };
  return (
    <View>
      <Text role="heading" aria-level={2} style={styles.headerLabels}>
        {texts.availableGroups}
      </Text>
      {!read.all.length && (
        <Instead read={read} empty={{ picture: 'personalize_sub_groups', message: texts.nosubGroupsfound }} />
      )}
      {read.all.map((group) => {
        const { id, groupName, groupVisibility } = group;
        const open = groupVisibility === 'visible_all';
        return (
          <View key={id} role="group" aria-label={groupName ?? undefined} style={styles.group}>
            <View style={styles.words}>
              <Text numberOfLines={1} style={styles.groupName}>
                {groupName}
              </Text>
              <View style={styles.visibility}>
                <Image
                  source={open ? IMAGES.visible_all_icon : IMAGES.visible_none_icon}
                  accessibilityLabel=""
                  style={styles.visibilityIcon}
                />
                <Text style={styles.menuDescription}>{open ? texts.teamVisibilityOpt1 : texts.teamVisibilityOpt3}</Text>
              </View>
            </View>
            {team && <TeamChat team={team} group={group} onClickLater={onLeave} />}
            <IconButton
              icon={IMAGES.edit_group_gray}
              label={`${texts.edit}: ${groupName}`}
              onPress={() => setEditing(group)}
            />
            <IconButton
              icon={IMAGES.delete_orange}
              label={`${texts.delete}: ${groupName}`}
              onPress={() => remove(group)}
            />
          </View>
        );
      })}
      {editing && <EditGroup group={editing} onClose={() => setEditing(undefined)} />}
    </View>
  );
}
