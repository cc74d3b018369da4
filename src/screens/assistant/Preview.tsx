import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { ScrollView, Text, View } from 'react-native';

import { BackButton } from '../../components/header/BackButton.tsx';
import { Skeleton } from '../../components/loaders/Skeleton.tsx';
import { useInsets } from '../../components/sheets/insets';
import { useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { COLORS, useStyle } from '../../theme/index.ts';
import { Assisted } from './assistedStyles.ts';
import type { AssistedJournal } from './reply.ts';

/** What the journal will look like. */
export function Preview({ journal, backBtnVisible = true }: { journal: AssistedJournal; backBtnVisible?: boolean }) {
  const styles = useStyle(Assisted);
  const texts = useStrings();
  const { top } = useInsets();
  const owner = useMain(({ awsUser }) => awsUser?.fullName);
  return (
    <ScrollView contentContainerStyle={styles.preview}>
      <View style={styles.previewCover}>
        {journal.cover ? (
          <Image
            source={journal.cover}
            accessibilityLabel={texts.cover}
            contentFit="cover"
            style={styles.previewPicture}
          />
        ) : (
          <LinearGradient
            colors={[COLORS.gradientColor, COLORS.primaryColor]}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 0 }}
            style={styles.previewPicture}
          />
        )}
        <View style={styles.veil} />
        <View style={[styles.previewBar, { top: (backBtnVisible ? top : 0) + 10 }]}>
          {backBtnVisible && (
            <View style={styles.round}>
              <BackButton onWhite />
            </View>
          )}
          <Text style={styles.previewName}>{texts.preview}</Text>
          {backBtnVisible && <View style={styles.room} />}
        </View>
        <View style={styles.titles}>
          {journal.title && (
            <Text role="heading" aria-level={2} numberOfLines={2} style={styles.previewTitle}>
              {journal.title.replace(/[\r\n]+/g, '')}
            </Text>
          )}
          <Text style={styles.owner}>{owner}</Text>
        </View>
      </View>
      <Text style={styles.about}>{journal.description}</Text>
      {[1, 2].map((moment) => (
        <View key={moment} aria-hidden style={styles.ghostRow}>
          <Skeleton style={styles.ghostFace} />
          <View style={styles.ghostCard}>
            <Skeleton style={styles.ghostTitle} />
            <Skeleton style={styles.ghostDate} />
            <Skeleton style={styles.ghostPhoto} />
          </View>
        </View>
      ))}
    </ScrollView>
  );
}
