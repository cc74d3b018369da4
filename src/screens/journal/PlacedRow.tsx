import { Image } from 'expo-image';
import { memo } from 'react';
import { Text, View } from 'react-native';

import type { PlacedMoment } from '../../api/arrange.ts';
import { useMomentName } from '../../components/moments/useMomentName.ts';
import { wordsOf } from '../../richtext/parse.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Arranging } from './arrangingStyles.ts';

/** A moment with its place, from 1. */
export const PlacedRow = memo(({ moment, at }: { moment: PlacedMoment; at: number }) => {
  const styles = useStyle(Arranging);
  const { name } = useMomentName(moment);
  const text = moment.description ? wordsOf(moment.description).replace(/\s+/g, ' ').trim() : '';
  return (
    <>
      <View style={styles.badge}>
        <Text style={styles.badgeText}>{String(at + 1).padStart(2, '0')}</Text>
      </View>
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.title}>
          {name}
        </Text>
        {text ? (
          <Text numberOfLines={1} style={styles.text}>
            {text}
          </Text>
        ) : null}
      </View>
      <MediaPreview media={moment.media?.items ?? []} />
    </>
  );
});

/** The first photo, video or recording of a moment, small. */
function MediaPreview({ media }: { media: NonNullable<PlacedMoment['media']>['items'] }) {
  const styles = useStyle(Arranging);
  const first = media.find(({ _deleted }) => !_deleted);
  if (first?.mediatype === 'sound')
    return <Image source={IMAGES.audioRecord} accessibilityLabel="" style={styles.sound} />;
  const isVideo = first?.mediatype === 'video';
  const source = isVideo ? first.signedMedia?.thumbnailImage : first?.signedMedia?.smallImage;
  if (!source) return null;
  return (
    <View style={styles.preview}>
      <Image source={source} accessibilityLabel="" contentFit="cover" style={{ width: '100%', height: '100%' }} />
      {isVideo && (
        <View style={styles.film}>
          <Image source={IMAGES.play_light} accessibilityLabel="" style={{ width: 20, height: 20 }} />
        </View>
      )}
    </View>
  );
}
