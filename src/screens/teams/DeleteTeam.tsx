/*
 * Deletes a team after its owner has typed a set phrase into a sheet. The order matters: the typed
 * words are checked first, then the team is deleted on the server, and only after that succeeds is
 * the person's own account set back to normal. The toast and the closing come last, so a failed
 * deletion leaves the sheet open and the account unchanged.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { __deleteTeam } from '../../api/teamChanges.ts';
import { nameOfTeam, type OwnTeam } from '../../api/teams.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { GrayTextButton } from '../../components/header/TextButton.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { fillText, useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { changeMyself } from '../../session/myself.ts';
import { useStyle } from '../../theme/index.ts';
import { TeamsSettingsStyle } from './teamStyles.ts';
import { useLeavingSheet } from './useLeavingSheet.ts';

interface Props {
  team: OwnTeam;
  onClose: () => void;
}

/** Deletes a team, once its owner has typed that they mean it. A tap beside it changes nothing. */
export function DeleteTeam({ team, onClose }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const { leave, sheet } = useLeavingSheet(onClose);
  const [typed, setTyped] = useState('');
  const [wrong, setWrong] = useState(false);
  const [deleting, setDeleting] = useState(false);
  // Serves as label, placeholder and the phrase to match, so what is asked for and what is
  // accepted can't drift apart.
  const words = texts.permanentlyDelete;
  // Dropping empty parts keeps a team without a name from leaving a colon with nothing after it.
  const title = [texts.deleteTeam, nameOfTeam(team)].filter(Boolean).join(': ');

  const remove = async () => {
    // Only the typed side is trimmed and lowercased, so the translated phrase has to be in lower
    // case without spaces around it. With a phrase of 'delete', typing ' Delete ' would pass.
    if (typed.trim().toLowerCase() !== words) return setWrong(true);
    setDeleting(true);
    const deleted = await __deleteTeam(team.id);
    if (!deleted.success) {
      // Reset only on failure, to allow another try; after a success the button keeps loading
      // while the sheet leaves.
      setDeleting(false);
      return showFailure(deleted.error);
    }
    // The server has switched teams off with it; the app learns that by the same write.
    await changeMyself({ acccountType: 'normal' });
    showToast({ type: 'success', text2: texts.deletedTeamSuccess });
    leave();
  };

  return (
    <Sheet scrolls {...sheet} label={title} onBack={leave}>
      <SheetTop title={title} onClose={leave} />
      <View role="form" style={styles.sheet}>
        <Text style={styles.note}>{texts.deleteTeamNote}</Text>
        <NarevoTextField
          label={`${words}*`}
          placeholder={words}
          value={typed}
          onChange={(text) => {
            setTyped(text);
            // The error goes with the next change of the text, and comes back only if the button
            // is pressed with wrong words again.
            setWrong(false);
          }}
          autoCapitalize="none"
          autoCorrect={false}
          error={wrong ? fillText(texts.typeToDelete, { '{words}': words }) : null}
        />
        <View style={styles.buttons}>
          <GrayTextButton title={texts.cancel} onPress={leave} style={{ marginTop: 0 }} />
          <MainButton title={texts.ok} loading={deleting} onPress={remove} style={styles.smallButton} />
        </View>
      </View>
    </Sheet>
  );
}
