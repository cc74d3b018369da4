/*
 * Greets somebody by the invitation they opened and sends them on to Welcome or to the login. The
 * picture and the words are chosen separately: the picture by whether the journal's data is there,
 * the description by whether there is a story_id, and the heading by the team first. With no
 * invitation at all, it still shows a general greeting.
 */
import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { ScrollView, Text, View } from 'react-native';

import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Bound } from '../../components/journals/Bound.tsx';
import { useInsets } from '../../components/sheets/insets';
import { fillText, useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useInvitation } from '../../navigation/useInvitation.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { InviteLandingPage as looks } from './inviteLandingPageStyles.ts';

/** Greets somebody who opened an invitation, and names who sent it. */
export default function InviteLandingPage() {
  const texts = useStrings();
  const styles = useStyle(looks);
  const { top, bottom } = useInsets();
  const navigation = useNavigation();
  const invitation = useInvitation();
  const journal = invitation?.journal;
  // Rests on the id and not on the journal, so the words can already speak of a journal while the
  // general picture is shown.
  const toJournal = Boolean(invitation?.story_id);
  // Stands in for a missing name only; an empty string would be kept.
  const who = invitation?.user_name ?? texts.someone;
  // A team goes before a journal: if both are set, the heading names the team, while the
  // description below still speaks of the journal. The team's sentence is filled by placeholder,
  // so each language can put the two names where it needs them.
  const said = invitation?.team
    ? fillText(texts.team_member_asked_n, { '{_name}': who, '{_teamnm}': invitation.team })
    : `${who} ${toJournal ? texts.inviteToJournal : texts.inviteToJoinNarevo}`;
  // Passes fromInvite along so that Welcome can tell these visitors from those who come from
  // elsewhere.
  const goOn = () => navigation.navigate('Welcome', { fromInvite: true });
  return (
    <ScrollView contentContainerStyle={[styles.container, { paddingTop: top, paddingBottom: bottom + 32 }]}>
      <View style={styles.words}>
        {journal ? (
          <View style={styles.journal}>
            <Bound
              journal={{ id: invitation.story_id ?? null, signedImage: { mediumImage: journal.cover } }}
              style={styles.book}
            />
            <Text numberOfLines={3} style={styles.name}>
              {journal.name}
            </Text>
          </View>
        ) : (
          <Image source={IMAGES.invite_bg} accessibilityLabel="" contentFit="contain" style={styles.bg} />
        )}
        <Text role="heading" aria-level={1} style={[styles.title, journal && styles.below]}>
          {said}
        </Text>
        <Text style={styles.description}>{toJournal ? texts.inviteJournalDesc : texts.inviteCreateDesc}</Text>
      </View>
      <View style={{ width: '100%', alignItems: 'center' }}>
        <MainButton title={texts.getStarted2} onPress={goOn} style={{ maxWidth: 420 }} />
        <Touch onPress={() => goTo('PreAuthScreen', { wants: 'login' })}>
          <Text style={styles.alreadyMemberLogin}>{texts.alreadyMemberLgin}</Text>
        </Touch>
      </View>
    </ScrollView>
  );
}
