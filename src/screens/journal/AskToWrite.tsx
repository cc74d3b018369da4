import { Text, View } from 'react-native';

import type { StoryPermissionFlags } from '../../api/permissions.ts';
import { useRequest } from '../../api/requests.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';
import type { ShownJournal } from './shown.ts';

/** Whether readers of a journal are offered to ask for more. */
export const mayAskToWrite = (flags: StoryPermissionFlags): boolean =>
  !flags.isECO &&
  !flags.isGuest &&
  ((!flags.isTemplate && !flags.isTeamJournal) || flags.allowTeamContributionRequestForJournal);

/** At the end of a journal: its readers may ask to write in it. */
export function AskToWrite({ journal }: { journal: ShownJournal }) {
  const texts = useStrings();
  const styles = useStyle(StoryDetail);
  const { asked, ask } = useRequest(journal, 'contribute');
  return (
    <View style={styles.asking}>
      <Text style={styles.askingTitle}>{asked ? texts.contributeRequestSent : texts.requestToContribute}</Text>
      <Text style={styles.askingText}>{texts.addPhotosVideoMore}</Text>
      <MainButton
        title={asked ? texts.requestSent : texts.contribute}
        disabled={asked}
        onPress={ask}
        style={styles.askingButton}
      />
    </View>
  );
}
