/*
 * Offers one form, `OwnTeamSettings`, in two frames: a screen of its own with an explanation of
 * the steps, and a panel within the team's home. The form joins two facts, the account type of the
 * person and the team they own, into one switch. Switching on without a team first opens the
 * choice of a kind; confirming it creates the team and then changes the account. With a team, the
 * switch changes the account alone.
 */
import { LinearGradient } from 'expo-linear-gradient';
import info from 'lucide-static/dist/esm/icons/info.mjs';
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';

import { __createTeam } from '../../api/teamChanges.ts';
import { useOwnTeam } from '../../api/teams.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { PaperSwitch } from '../../components/forms/Switches.tsx';
import { TeamInfo, TeamInfoModal } from '../../components/header/TeamInfo.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import { useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { changeMyself } from '../../session/myself.ts';
import { useMain } from '../../state/main.ts';
import { COLORS, useStyle, useTheme } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { CultSelection, type TeamKind } from './CultSelection.tsx';
import { OwnTeamRows } from './OwnTeamRows.tsx';
import { TeamHome, TeamsSettingsStyle } from './teamStyles.ts';

/** Switches teams on, and changes one's own. */
export default function TeamsSettings() {
  const texts = useStrings();
  const { title } = useTheme();
  // Only the account type counts here, unlike in the form below, where a team has to be there as
  // well.
  const isOn = useMain(({ awsUser }) => awsUser?.acccountType === 'parent');
  const steps = useRef<SheetHandle>(null);
  const explain = (
    <IconButton icon={icon(info, title)} label={texts.getStartedThreeSteps} onPress={() => steps.current?.show()} />
  );
  return (
    <Screen scrolls title={texts.enableTeam} end={isOn && explain}>
      <OwnTeamSettings withSteps />
      <TeamInfo refInfo={steps} />
    </Screen>
  );
}

/** The same within the team's home. */
export const SettingsInHome = () => (
  <View style={useStyle(TeamHome).panel}>
    <OwnTeamSettings />
  </View>
);

/** `withSteps` shows how a team is set up while there is none. */
function OwnTeamSettings({ withSteps = false }: { withSteps?: boolean }) {
  const texts = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const me = useMain(({ awsUser }) => awsUser);
  const { team, loading } = useOwnTeam();
  const [choosing, setChoosing] = useState(false);
  /** What was chosen shows at once, and goes back if it can't be saved. */
  const [wanted, setWanted] = useState<boolean>();
  // Without a choice under way, an account of type 'parent' that has no team counts as off. `??`
  // is needed rather than `||`: with `wanted` false and the account still 'parent', `||` would go
  // on to the stored values and show the switch as on.
  const isOn = wanted ?? (me?.acccountType === 'parent' && team !== undefined);

  // The result is returned as well as reported, because `create` passes it on to the sheet as its
  // own.
  const switchTo = async (on: boolean): Promise<boolean> => {
    setWanted(on);
    const saved = await changeMyself({ acccountType: on ? 'parent' : 'normal' });
    // Cleared after success and failure alike: from here on the switch follows the account and the
    // team again, which is what takes it back after a failure.
    setWanted(undefined);
    if (!saved.success) showFailure(saved.error);
    return saved.success;
  };
  // The team comes first, and the account is changed only if that succeeded. If the second step
  // fails, the answer is false although the team exists; once `useOwnTeam` reports it, the switch
  // goes straight to `switchTo` and makes no second one.
  const create = async (kind: TeamKind): Promise<boolean> => {
    const made = await __createTeam(me?.id ?? '', kind);
    if (!made.success) showFailure(made.error);
    return made.success && switchTo(true);
  };

  // While the first team is being made, its list is read again below the sheet.
  if (loading && !choosing && wanted === undefined) return <Loader />;
  // Switching on without a team saves nothing yet: it only opens the sheet, and `isOn` stays false
  // until `create` gets as far as `switchTo`. Closing the sheet therefore leaves nothing to undo.
  return (
    <View>
      <LinearGradient
        colors={[COLORS.gradientColor, COLORS.primaryColor]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={styles.frame}
      >
        <View style={styles.enableTeamContainer}>
          <Text style={styles.enableTeamLabel}>{texts.enableTeam}</Text>
          <PaperSwitch
            label={texts.enableTeam}
            value={isOn}
            onValueChange={(on) => (on && !team ? setChoosing(true) : void switchTo(on))}
          />
        </View>
      </LinearGradient>
      <Text style={styles.descriptions}>{texts.enableTeamNote}</Text>
      <Text style={[styles.descriptions, styles.strong]}>{texts.teamJournalNote}</Text>
      {isOn && team && <OwnTeamRows team={team} />}
      {!isOn && withSteps && <TeamInfoModal />}
      {choosing && <CultSelection onConfirm={create} onClose={() => setChoosing(false)} />}
    </View>
  );
}
