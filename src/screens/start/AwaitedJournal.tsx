/*
 * Shows a card with the cover and name of the journal from a kept invitation, and who sent it. A
 * press leads to the sign-up side of PreAuthScreen. Without a journal or its id it draws nothing,
 * so LandingPage can include it unconditionally.
 */
import { Text, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { Bound } from '../../components/journals/Bound.tsx';
import { useStartSide, useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useInvitation } from '../../navigation/useInvitation.ts';
import { useStyle } from '../../theme/index.ts';
import { GuestLandingPage } from './guestLandingPageStyles.ts';

/** Reminds a visitor of the journal that they were invited to, and leads on to it. */
export function AwaitedJournal() {
  const texts = useStrings();
  const styles = useStyle(GuestLandingPage);
  const side = useStartSide();
  // The empty object lets this line work when there is no invitation. The default for who replaces
  // only undefined, not null or an empty name.
  const { journal, story_id: id, user_name: who = texts.someone } = useInvitation() ?? {};
  // This return has to stay below the hooks, which React needs to run in the same order on each
  // render.
  if (!journal || !id) return null;
  return (
    <Touch onPress={() => goTo('PreAuthScreen', { wants: 'signup' })} style={styles.awaited}>
      <Bound journal={{ id, signedImage: { mediumImage: journal.cover } }} style={styles.awaitedBook} />
      <View style={styles.awaitedWords}>
        <Text numberOfLines={2} style={[styles.awaitedName, side]}>
          {journal.name}
        </Text>
        <Text numberOfLines={3} style={[styles.awaitedText, side]}>
          {who} {texts.inviteToJournal}
        </Text>
      </View>
    </Touch>
  );
}
