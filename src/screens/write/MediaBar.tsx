import { Image } from 'expo-image';
import { Text, useWindowDimensions, View } from 'react-native';

import type { MomentDraft } from '../../api/momentPages.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import type { Kind } from '../../components/capture/kinds.ts';
import { useCapture } from '../../components/capture/useCapture.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { useStrings, type TextKey } from '../../i18n/index.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { fittingWords, getFontSize, SPACE, useDeviceClass, useStyle } from '../../theme/index.ts';
import { MomentEditor } from './momentEditorStyles.ts';

const tools: readonly [kind: Kind, title: TextKey, icon: ImageName][] = [
  ['gallery', 'gallery', 'new_color_gallery'],
  ['photo', 'camera', 'colored_camera'],
  ['video', 'video', 'videoColor'],
  ['audio', 'audio', 'colored_mic'],
  ['imageToText', 'imageToText', 'color_scan'],
];

interface Props {
  pages: readonly MomentDraft[];
  /** A saved moment is changed, which has room for one file. */
  one: boolean;
  take: (pages: MomentDraft[]) => void;
}

/** What can be added to the moment that is being written. */
export function MediaBar({ pages, one, take }: Props) {
  const styles = useStyle(MomentEditor);
  const texts = useStrings();
  const { start, reading, recorder } = useCapture(take, one);
  const [first, second] = pages;
  const plain = !second && first?.fileType === 'text';
  const offered = tools.filter(([kind]) => kind !== 'imageToText' || plain);
  const titles = offered.map(([, title]) => texts[title]);
  const narrow = useDeviceClass() === 'mobile';
  const room = (useWindowDimensions().width - 2 * SPACE.xs) / offered.length - SPACE.xs;
  const size = narrow && { fontSize: fittingWords(titles, room, getFontSize(12)) };
  return (
    <>
      <View style={styles.barGround}>
        <View style={styles.bar}>
          {offered.map(([kind, title, icon]) => (
            <Touch key={kind} onPress={() => start(kind)} style={styles.tool}>
              <Image source={IMAGES[icon]} accessibilityLabel="" style={styles.toolIcon} />
              <Text style={[styles.toolText, size]}>{texts[title]}</Text>
            </Touch>
          ))}
        </View>
      </View>
      {reading && <Loader />}
      {recorder}
    </>
  );
}
