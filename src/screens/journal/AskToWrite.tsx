import { Text, View } from 'react-native';

import type { StoryPermissionFlags } from '../../api/permissions.ts';
import { useRequest } from '../../api/requests.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';
import type { ShownJournal } from './shown.ts';

/** Whether readers of a journal are offered to ask for more. */
export const mayAskToWrite = (flags: StoryPermissionFlags): boolean =>
  !flags.isECO &&
  // Parent accounts write in the journals of their children.
  !flags.allowAddMoments &&
  !flags.isGuest &&
  flags.isAnswered &&
  ((!flags.isTemplate && !flags.isTeamJournal) || flags.allowTeamContributionRequestForJournal);

/** At the end of a journal: its readers may ask to write in it. */
export function AskToWrite({ journal }: { journal: ShownJournal }) {
  const texts = useStrings();
  const { asked, ask } = useRequest(journal, 'contribute');
  return (
    <Offer
      title={asked ? texts.contributeRequestSent : texts.requestToContribute}
      text={texts.addPhotosVideoMore}
      button={asked ? texts.requestSent : texts.contribute}
      disabled={asked}
      onPress={ask}
    />
  );
}

/** At the end of somebody else's template: it can be the beginning of a journal of one's own. */
export function TemplateMomentsFooter({ journal, onPress }: { journal: ShownJournal; onPress: () => unknown }) {
  const texts = useStrings();
  return journal.editedGuestTemplate ? (
    <Offer title={texts.saveJournalAndBrowse} button={texts.saveJournal} onPress={onPress} />
  ) : (
    <Offer
      title={texts.useTemplateForJournal}
      text={texts.addPhotosVideoMore}
      button={texts.useTemplate}
      onPress={onPress}
    />
  );
}

/** At the end of a public journal, for visitors. */
export function OwnJournalFooter() {
  const texts = useStrings();
  const signUp = () => goTo('PreAuthScreen', { wants: 'signup' });
  return <Offer title={texts.writeJournals} button={texts.signup} onPress={signUp} />;
}

interface OfferProps {
  title: string;
  text?: string;
  button: string;
  disabled?: boolean;
  onPress: () => unknown;
}

function Offer({ title, text, button, disabled = false, onPress }: OfferProps) {
  const styles = useStyle(StoryDetail);
  return (
    <View style={styles.asking}>
      <Text style={styles.askingTitle}>{title}</Text>
      {text ? <Text style={styles.askingText}>{text}</Text> : null}
      <MainButton title={button} disabled={disabled} onPress={onPress} style={styles.askingButton} />
    </View>
  );
}
