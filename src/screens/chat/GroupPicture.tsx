import { Image } from 'expo-image';
import cameraGlyph from 'lucide-static/dist/esm/icons/camera.mjs';
import { View } from 'react-native';

import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { imageFromCamera, singleImagepicker, type PickedMedia } from '../../components/capture/pick.ts';
import { useStrings } from '../../i18n/index.ts';
import { chooseAction } from '../../messages/questions.ts';
import { COLORS, useStyle } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { ChatScreen } from './chatStyles.ts';

interface Props {
  name: string;
  signed?: string | null | undefined;
  picked: PickedMedia | undefined;
  onPick: (picked: PickedMedia) => void;
}

/** A group's picture, which a press replaces. */
export function GroupPicture({ name, signed, picked, onPick }: Props) {
  const styles = useStyle(ChatScreen);
  const texts = useStrings();
  const choose = async () => {
    const pick = await chooseAction<typeof singleImagepicker>({
      title: texts.selectFrom,
      actions: [
        { text: texts.gallery, value: singleImagepicker, atOnce: true },
        { text: texts.camera, value: imageFromCamera, atOnce: true },
      ],
    });
    await pick?.(onPick, 'square');
  };
  return (
    <View style={styles.avatar}>
      <AvatarComponent name={name} signed={picked ? undefined : signed} source={picked?.path} size={82} fontSize={28} />
      <View style={styles.pencil}>
        <Image source={icon(cameraGlyph, COLORS.white)} accessibilityLabel="" style={styles.pencilIcon} />
      </View>
      <Touch aria-label={texts.changePicture} onPress={choose} style={styles.whole} />
    </View>
  );
}
