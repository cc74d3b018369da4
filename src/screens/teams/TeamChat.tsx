import { useState } from 'react';

import { __createTeamChat, useTeamChats } from '../../api/teamPeople.ts';
import { myRoleIn, type MyTeam } from '../../api/teams.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import MainButton from '../../components/buttons/MainButton.tsx';
import { useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { fromHere, goTo } from '../../navigation/navigation.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { TeamPeople } from './teamPeopleStyles.ts';

interface Props {
  team: MyTeam;
  /** The sub-group that it stands for; without one, the whole team. */
  group?: { id: string; groupName: string | null };
  /** Closes the sheet that the button stands in. */
  onClickLater?: (() => void) | undefined;
}

/** Leads to the conversation of a team or sub-group. Its owner gets one made, if there is none. */
export function TeamChat({ team, group, onClickLater }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamPeople);
  const [making, setMaking] = useState(false);
  const about = group?.id ?? team.id;
  const known = useTeamChats(team.id).get(about);
  const isOwner = myRoleIn(team) === 'owner';
  const open = (groupArn: string) => {
    onClickLater?.();
    goTo('DashBoard', { screen: 'Chat', params: { groupArn } });
  };
  const press = async () => {
    if (known) return open(known);
    const lead = fromHere();
    setMaking(true);
    const made = await __createTeamChat(about, team.id);
    setMaking(false);
    if (!made.success) return showFailure(made.error);
    const { chimeGroupId } = made.data ?? {};
    if (chimeGroupId) lead(() => open(chimeGroupId));
  };
  if (!known && !isOwner) return null;
  const title = known ? texts.redirectChat : texts.createChat;
  if (!group) return <MainButton title={title} loading={making} onPress={press} style={styles.button} />;
  return (
    <IconButton
      icon={known ? IMAGES.chat_blue : IMAGES.add_chat_blue}
      label={`${title}: ${group.groupName ?? ''}`}
      onPress={press}
    />
  );
}
