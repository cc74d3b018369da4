import { Image } from 'expo-image';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { imageFromCamera, singleImagepicker } from '../../components/capture/pick.ts';
import { NarevoImageViewer } from '../../components/moments/NarevoImageViewer.tsx';
import { useStrings } from '../../i18n/index.ts';
import { chooseAction } from '../../messages/questions.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { Assisted } from './assistedStyles.ts';

interface Props {
  covers: readonly string[];
  chosen: string | undefined;
  onChoose: (cover: string) => void;
  /** Adds a picture of one's own. */
  onAdd: (cover: string) => void;
  /** The journal is made, and nothing changes any more. */
  disabled: boolean;
}

/** The pictures that can be the cover. A long press shows one on the whole screen. */
export function AIImageCard({ covers, chosen, onChoose, onAdd, disabled }: Props) {
  const styles = useStyle(Assisted);
  const texts = useStrings();
  const { title } = useTheme();
  const [near, setNear] = useState<string>();
  const add = async () => {
    const pick = await chooseAction({
      title: texts.action,
      actions: [
        { text: texts.camera, value: imageFromCamera },
        { text: texts.gallery, value: singleImagepicker },
      ],
    });
    await pick?.(({ path }) => onAdd(path), true, false);
  };
  return (
    <View role="radiogroup" aria-label={texts.cover} style={styles.covers}>
      {covers.map((cover, at) => (
        <Touch
          key={cover}
          role="radio"
          aria-checked={cover === chosen}
          aria-label={`${texts.cover} ${at + 1}`}
          disabled={disabled}
          onPress={() => onChoose(cover)}
          onLongPress={() => setNear(cover)}
          style={[styles.frame, cover === chosen && styles.chosenFrame]}
        >
          <Image source={cover} accessibilityLabel="" contentFit="cover" style={styles.cover} />
          {cover === chosen && <Image source={IMAGES.circular_tick} accessibilityLabel="" style={styles.tick} />}
        </Touch>
      ))}
      <Touch disabled={disabled} onPress={add} style={styles.add}>
        <Image source={IMAGES.upload_new} tintColor={title} accessibilityLabel="" style={styles.addIcon} />
        <Text style={styles.addText}>{texts.addCoverImage}</Text>
      </Touch>
      <NarevoImageViewer
        images={near ? [{ url: near }] : []}
        label={texts.cover}
        modalVisible={near !== undefined}
        setModalVisible={() => setNear(undefined)}
        {...(near !== undefined && { item: near, callback: onChoose })}
      />
    </View>
  );
}
