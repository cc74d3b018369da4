/*
 * Sends a typed message to the support endpoint and goes back once it has been accepted. The text
 * lives in a draft, not in the page's own state, and is settled after a successful post; a refused
 * one leaves it in the field for another try.
 */
import { Text } from 'react-native';

import { post } from '../../api/links.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { useWorking } from '../../components/buttons/useWorking.ts';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { fromHere } from '../../navigation/navigation.ts';
import { useDraft } from '../../session/drafts.ts';
import { useStyle } from '../../theme/index.ts';
import { Page } from '../../theme/sheets/Page.ts';
import { EditProfile as looks } from './settingsStyles.ts';

/** A message to the people who run the server. They answer by mail. */
export default function CrispChat() {
  const texts = useStrings();
  const styles = useStyle(looks);
  const { button } = useStyle(Page);
  const { fields, change, settle } = useDraft('support', { description: '' });
  const message = fields.description;
  const [sending, send] = useWorking(async () => {
    // Taken before the request, since the person may have moved on by the time it answers; the way
    // back then runs through what was noted here.
    const lead = fromHere();
    const sent = await post('/v1/support', { message });
    if (!sent.success) return showFailure(sent.error);
    settle();
    showToast({ type: 'success', text2: texts.supportSent });
    lead(goBack);
  });
  // The button tests the trimmed text, so blanks alone can't be sent, but the message goes out as
  // typed, with any spaces around it.
  return (
    <Screen
      scrolls
      title={texts.chatSupport}
      footer={
        <MainButton style={button} title={texts.send} loading={sending} disabled={!message.trim()} onPress={send} />
      }
    >
      <Text style={styles.note}>{texts.supportNote}</Text>
      <NarevoTextField
        multiline
        autoFocus
        numberOfLines={8}
        maxLength={4000}
        label={texts.supportMessage}
        value={message}
        onChange={(description) => change({ description })}
      />
    </Screen>
  );
}
