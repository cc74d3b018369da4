import { Image } from 'expo-image';
import { Text, useWindowDimensions, View } from 'react-native';

import { myRoleIn, nameOfTeam, type MyTeam } from '../../api/teams.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { useStrings } from '../../i18n/index.ts';
import { isTeamForAdults, teamPermission } from '../../lib/teamRoles.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { fittingWords, getFontSize, SPACE, useDeviceClass, useStyle } from '../../theme/index.ts';
import { TeamHome } from './teamStyles.ts';

export type TeamTab = 'MEMBERS' | 'JOURNALS' | 'COPARENTS' | 'SETTINGS';

/** Whom a team is for. */
export function TeamTypeLabel({ teamType }: { teamType: string | null | undefined }) {
  const texts = useStrings();
  const styles = useStyle(TeamHome);
  return (
    <Text style={styles.kind}>{isTeamForAdults({ acccountType: teamType }) ? texts.forAdults : texts.forChildren}</Text>
  );
}

interface Props {
  /** None for somebody who has no team yet. */
  team: MyTeam | undefined;
  activeTab: TeamTab;
  tabSetter: (tab: TeamTab) => void;
  /** Given to those who are in several teams. */
  onSwitch?: (() => void) | undefined;
}

/** The team, who made it, and the way to its parts. */
export function HeaderCard({ team, activeTab, tabSetter, onSwitch }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamHome);
  const me = useMain(({ awsUser }) => awsUser);
  const owner = team?.createdByNarevoUser;
  const mine = team?.createdByUserId === me?.id;
  const settings = team && teamPermission(myRoleIn(team)).teamManageUI;
  const tabs: [id: TeamTab, label: string, chosen: ImageName, other: ImageName][] = [
    ['MEMBERS', texts.teamOpt4, 'team_unactive_members', 'team_active_members'],
    ['JOURNALS', texts.Journals, 'team_unactive_journals', 'team_active_journals'],
    ...(team?.enabledTeamManagers && !isTeamForAdults(team)
      ? ([['COPARENTS', texts.admins, 'team_unactive_coparents', 'team_active_coparents']] as typeof tabs)
      : []),
    ...(settings
      ? ([['SETTINGS', texts.settings, 'team_unactive_settings', 'team_active_settings']] as typeof tabs)
      : []),
  ];
  const narrow = useDeviceClass() === 'mobile';
  const labels = [...tabs.map(([, label]) => label), ...(onSwitch ? [texts.switchTeam] : [])];
  const room = (useWindowDimensions().width - 2 * (SPACE.homeEdge + SPACE.m)) / labels.length - SPACE.xs;
  const size = narrow && { fontSize: fittingWords(labels, room, getFontSize(12)) };
  return (
    <View style={styles.head}>
      <View style={styles.team}>
        <AvatarComponent
          name={team ? nameOfTeam(team) : me?.fullName}
          signed={team ? team.teamImage || owner?.profilePic : me?.profilePic}
          size={Number(styles.avatar.width)}
        />
        <View style={styles.words}>
          <View style={styles.naming}>
            <Text role="heading" aria-level={1} numberOfLines={1} style={styles.name}>
              {(team && nameOfTeam(team)) ?? texts.teamOpt4}
            </Text>
            <TeamTypeLabel teamType={team?.acccountType} />
          </View>
          {owner && (
            <Text numberOfLines={1} style={styles.note}>
              {texts.by} {mine ? texts.you : owner.fullName}
            </Text>
          )}
        </View>
      </View>
      <View style={styles.tabs}>
        <View role="tablist" style={[styles.tabList, { flexGrow: tabs.length }]}>
          {tabs.map(([id, label, chosen, other]) => {
            const selected = id === activeTab;
            return (
              <Touch key={id} role="tab" aria-selected={selected} onPress={() => tabSetter(id)} style={styles.tab}>
                <View style={[styles.disc, selected && styles.chosenDisc]}>
                  <Image source={IMAGES[selected ? chosen : other]} accessibilityLabel="" style={styles.icon} />
                </View>
                <Text style={[styles.tabText, selected && styles.chosenText, size]}>{label}</Text>
              </Touch>
            );
          })}
        </View>
        {onSwitch && (
          <Touch onPress={onSwitch} style={styles.tab}>
            <View style={styles.disc}>
              <Image source={IMAGES.switch_team_blue} accessibilityLabel="" style={styles.icon} />
            </View>
            <Text style={[styles.tabText, size]}>{texts.switchTeam}</Text>
          </Touch>
        )}
      </View>
    </View>
  );
}
