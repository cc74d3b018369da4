import { Image } from 'expo-image';
import { ScrollView, Text, View } from 'react-native';

import type { MomentDraft } from '../../api/momentPages.ts';
import { isTablet } from '../../device/kind';
import { useStrings } from '../../i18n/index.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { RADIUS, sheet, SPACE, useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { AvatarComponent } from '../avatar/AvatarComponent.tsx';
import MainButton from '../buttons/MainButton.tsx';
import { Touch } from '../buttons/Touch.tsx';
import { Loader } from '../loaders/Loader.tsx';
import { kinds } from './kinds.ts';
import { useCapture } from './useCapture.tsx';

/** The last card of an open journal, for those who may add to it: it asks what happens next. */
export function AddMomentLastCard() {
  const line = useStyle(Moment);
  const styles = useStyle(looks);
  const texts = useStrings();
  const { storyId, storyObject } = useParams('NewStoryDetailsContainer');
  const me = useMain(({ awsUser }) => awsUser);
  const write = (momentsArray: MomentDraft[]) =>
    goTo('ManageMoment', { storyId: storyId ?? storyObject?.id ?? '', momentsArray });
  const { start, reading, recorder } = useCapture(write);
  return (
    <View style={line.line}>
      {!isTablet() && (
        <View style={line.writer}>
          <AvatarComponent name={me?.fullName} signed={me?.profilePic} size={35} />
        </View>
      )}
      <View style={styles.card}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {texts.createMomentCardTitle}
        </Text>
        <Text style={styles.text}>{texts.addMoments}</Text>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={reading && styles.covered}
          contentContainerStyle={styles.kinds}
        >
          {kinds.map(({ kind, title, icon }) => (
            <Touch key={kind} aria-label={texts[title]} onPress={() => start(kind)} style={styles.kind}>
              <Image source={IMAGES[icon]} accessibilityLabel="" style={styles.icon} />
            </Touch>
          ))}
        </ScrollView>
        <MainButton title={texts.createMoment} onPress={() => start('text')} style={styles.button} />
        {reading && <Loader />}
        {recorder}
      </View>
    </View>
  );
}

const looks = sheet(({ theme, wide, words }) => ({
  card: {
    alignItems: 'center',
    paddingVertical: SPACE.xl,
    borderRadius: RADIUS.photo,
    borderWidth: 1,
    borderColor: theme.edge,
    backgroundColor: theme.card,
  },
  title: { ...words.name, fontSize: 18, textAlign: 'center' },
  text: { ...words.note, color: theme.text, textAlign: 'center', marginTop: SPACE.s, marginHorizontal: SPACE.m },
  /** The ring that turns over them is seen. */
  covered: { opacity: 0.15 },
  kinds: { paddingVertical: SPACE.m },
  kind: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
  button: { width: 'auto', minWidth: wide ? '55%' : 160, maxWidth: 360, minHeight: 40, paddingHorizontal: SPACE.l },
}));
