import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { nameOfTeam, type MyTeam } from '../../api/teams.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { fillText, useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { teamsReducer } from '../../state/teams.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { TeamTypeLabel } from './HeaderCard.tsx';
import { nameOfRole } from './roleName.ts';
import { TeamPeople } from './teamPeopleStyles.ts';
import { useLeavingSheet } from './useLeavingSheet.ts';

interface Props {
  teams: readonly MyTeam[];
  current: string;
  /** Another team has been chosen. */
  onSwitch: () => void;
  onClose: () => void;
}

/** Leads from one's team to another. */
export function SwitchTeams({ teams, current, onSwitch, onClose }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamPeople);
  const me = useMain(({ awsUser }) => awsUser?.id);
  const { leave, sheet } = useLeavingSheet(onClose);
  const choose = (id: string) => {
    if (id !== current) {
      teamsReducer({ type: 'SET_TEAMS', payload: id });
      onSwitch();
    }
    leave();
  };
  return (
    <Sheet scrolls {...sheet} label={texts.switchTeam} onDismiss={leave}>
      <SheetTop title={texts.switchTeam} onClose={leave} />
      <View role="radiogroup" aria-label={texts.switchTeam} style={styles.form}>
        {teams.map((team) => {
          const owner = team.createdByNarevoUser;
          const isCurrent = team.id === current;
          const role = nameOfRole(texts, team.may?.role);
          return (
            <Touch
              key={team.id}
              role="radio"
              aria-checked={isCurrent}
              aria-label={nameOfTeam(team) ?? texts.teamOpt4}
              onPress={() => choose(team.id)}
              style={[styles.team, isCurrent && styles.current]}
            >
              <View aria-hidden>
                <AvatarComponent name={nameOfTeam(team)} signed={team.teamImage || owner?.profilePic} size={56} />
              </View>
              <View style={styles.words}>
                <View style={styles.naming}>
                  <Text style={styles.note}>
                    {texts.by} {team.createdByUserId === me ? texts.you : owner?.fullName}
                  </Text>
                  <TeamTypeLabel teamType={team.acccountType} />
                </View>
                <Text numberOfLines={1} style={styles.teamName}>
                  {team.teamName || texts.teamOpt4}
                </Text>
                {role && <Text style={styles.role}>{fillText(texts.youAreRole, { '{_}': role })}</Text>}
              </View>
              <Image
                source={isCurrent ? IMAGES.selected_team : IMAGES.unselected_team}
                accessibilityLabel=""
                style={styles.mark}
              />
            </Touch>
          );
        })}
      </View>
    </Sheet>
  );
}
