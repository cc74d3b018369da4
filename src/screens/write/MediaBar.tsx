import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import type { MomentDraft } from '../../api/momentPages.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import type { Kind } from '../../components/capture/kinds.ts';
import { useCapture } from '../../components/capture/useCapture.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { useStrings, type TextKey } from '../../i18n/index.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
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
  return (
    <>
      <View style={styles.barGround}>
        <View style={styles.bar}>
          {tools
            .filter(([kind]) => kind !== 'imageToText' || plain)
            .map(([kind, title, icon]) => (
              <Touch key={kind} onPress={() => start(kind)} style={styles.tool}>
                <Image source={IMAGES[icon]} accessibilityLabel="" style={styles.toolIcon} />
                <Text style={styles.toolText}>{texts[title]}</Text>
              </Touch>
            ))}
        </View>
      </View>
      {reading && <Loader />}
      {recorder}
    </>
  );
}
