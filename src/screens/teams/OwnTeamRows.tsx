import { Image } from 'expo-image';
import chevron from 'lucide-static/dist/esm/icons/chevron-right.mjs';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Text, View } from 'react-native';

import { storeFileInS3 } from '../../api/media.ts';
import { __updateTeamFields } from '../../api/teamChanges.ts';
import { nameOfTeam, type OwnTeam } from '../../api/teams.ts';
import { OwnPicture } from '../../components/avatar/OwnPicture.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { choosePicture } from '../../components/capture/choosePicture.ts';
import type { PickedMedia } from '../../components/capture/pick.ts';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { PaperSwitch } from '../../components/forms/Switches.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import { isTeamForAdults } from '../../lib/teamRoles.ts';
import { alert } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { goTo } from '../../navigation/navigation.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { DeleteTeam } from './DeleteTeam.tsx';
import { TeamChat } from './TeamChat.tsx';
import { TeamsSettingsStyle } from './teamStyles.ts';
import { tellSaved } from './tellSaved.ts';
import { useLeavingSheet } from './useLeavingSheet.ts';
import { VisibilitySheet } from './VisibilitySheet.tsx';

/** All that can be set about a team. */
export function OwnTeamRows({ team }: { team: OwnTeam }) {
  const texts = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const [open, setOpen] = useState<'visibility' | 'deletion' | 'chat'>();
  const close = () => setOpen(undefined);
  const { id, enabledSubGroups, teamMemberVisibility } = team;
  const isOpen = teamMemberVisibility === 'visible_all';
  return (
    <>
      <Label key={id} team={team} />
      {enabledSubGroups ? (
        <Row title={texts.ManageGroup} note={texts.dividedNote} onPress={() => goTo('AddSubgroup')} />
      ) : (
        <>
          <Row title={texts.teamChatGroup} onPress={() => setOpen('chat')} />
          <Row
            title={texts.teamVisibility}
            note={isOpen ? texts.teamVisibilityOpt4 : texts.teamVisibilityOpt5}
            onPress={() => setOpen('visibility')}
          />
        </>
      )}
      {!isTeamForAdults(team) && <Managers team={team} />}
      {team.enabledTeamManagers && <Row title={texts.addAdmins} onPress={() => goTo('TeamManager', { teamId: id })} />}
      <Row title={texts.selectBackground} onPress={() => goTo('TeamBackground')} />
      <Touch onPress={() => setOpen('deletion')} style={styles.deleteContainer}>
        <Image source={IMAGES.delete_orange} accessibilityLabel="" style={styles.deleteIcon} />
        <Text style={styles.deleteText}>{texts.deleteTeam}</Text>
      </Touch>
      {open === 'visibility' && <VisibilitySheet team={team} onClose={close} />}
      {open === 'chat' && <EnableTeamChatGroup team={team} onClose={close} />}
      {open === 'deletion' && <DeleteTeam team={team} onClose={close} />}
    </>
  );
}

interface RowProps {
  title: string;
  note?: string;
  onPress: () => void;
}

function Row({ title, note, onPress }: RowProps) {
  const styles = useStyle(TeamsSettingsStyle);
  const { faint } = useTheme();
  const turned = useRightToLeft();
  return (
    <Touch onPress={onPress} style={styles.settingContainer}>
      <View style={styles.words}>
        <Text style={styles.titleLabel}>{title}</Text>
        {note && <Text style={styles.menuDescription}>{note}</Text>}
      </View>
      <Image
        source={icon(chevron, faint)}
        accessibilityLabel=""
        style={[styles.arrowIcon, { transform: [{ scaleX: turned ? -1 : 1 }] }]}
      />
    </Touch>
  );
}

/** Whether others may help with the team. */
function Managers({ team }: { team: OwnTeam }) {
  const texts = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const [wanted, setWanted] = useState<boolean>();
  const change = async (enabledTeamManagers: boolean) => {
    // Only their tab goes: whoever means to shut them out has to remove them.
    const buttons = [
      { text: texts.cancel, style: 'cancel' },
      { text: texts.confirm, value: true },
    ] as const;
    if (!enabledTeamManagers && !(await alert({ message: texts.helpersStay, buttons }))) return;
    setWanted(enabledTeamManagers);
    const saved = await __updateTeamFields(team.id, { enabledTeamManagers });
    setWanted(undefined);
    if (!saved.success) showFailure(saved.error);
  };
  return (
    <View style={styles.settingContainer}>
      <View style={styles.words}>
        <Text style={styles.titleLabel}>{texts.addTeamAdmin}</Text>
        <Text style={styles.menuDescription}>{texts.enableTeamManagerNote}</Text>
      </View>
      <PaperSwitch
        label={texts.addTeamAdmin}
        value={wanted ?? team.enabledTeamManagers === true}
        onValueChange={(on) => void change(on)}
      />
    </View>
  );
}

/** The conversation of the whole team. */
function EnableTeamChatGroup({ team, onClose }: { team: OwnTeam; onClose: () => void }) {
  const texts = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const { leave, sheet } = useLeavingSheet(onClose);
  return (
    <Sheet scrolls {...sheet} label={texts.chatForTeam} onDismiss={leave}>
      <SheetTop title={texts.chatForTeam} onClose={leave} />
      <View style={styles.sheet}>
        <Text style={styles.note}>{texts.chatForTeamDesc}</Text>
        <TeamChat team={team} onClickLater={leave} />
      </View>
    </Sheet>
  );
}

/** The picture and the name by which everybody knows the team. */
function Label({ team }: { team: OwnTeam }) {
  const texts = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const [typed, setTyped] = useState<string>();
  const [picture, setPicture] = useState<PickedMedia>();
  const name = typed ?? team.teamName ?? '';

  const sending = useRef<string>(undefined);
  const saveName = async () => {
    const teamName = name.trim();
    if (!teamName || teamName === team.teamName) return setTyped(undefined);
    if (teamName === sending.current) return;
    sending.current = teamName;
    const saved = await __updateTeamFields(team.id, { teamName });
    sending.current = undefined;
    if (!saved.success) return showFailure(saved.error);
    setTyped((now) => (now === typed ? undefined : now));
    tellSaved();
  };
  // On phones a field keeps the focus until its page has gone, and never tells that it has lost it.
  const leave = useEffectEvent(() => void saveName());
  useEffect(() => () => leave(), []);
  const savePicture = async (picked: PickedMedia) => {
    setPicture(picked);
    try {
      await storeFileInS3(picked.path, picked.objectName);
      const saved = await __updateTeamFields(team.id, { teamImage: picked.objectName });
      if (!saved.success) throw saved.error;
      tellSaved();
    } catch (error) {
      setPicture(undefined);
      showFailure(error);
    }
  };

  return (
    <>
      <View style={styles.picture}>
        <OwnPicture
          photo
          name={nameOfTeam(team)}
          signed={picture ? undefined : team.teamImage}
          source={picture?.path}
          size={100}
          label={texts.addImage}
          onPress={() => choosePicture((picked) => void savePicture(picked))}
        />
      </View>
      <NarevoTextField
        label={texts.enterTeamName}
        value={name}
        onChange={setTyped}
        onBlur={() => void saveName()}
        maxLength={100}
      />
    </>
  );
}
