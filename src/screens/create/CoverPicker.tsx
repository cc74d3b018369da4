import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import type { JournalForm as Fields } from '../../api/journalForm.ts';
import { chooseAction } from '../../components/alerts/questions.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { imageFromCamera, openCropperWithImage, singleImagepicker, type PickedMedia } from '../../device/pick.ts';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';

interface Props {
  files: Fields['files'];
  /** The cover that the journal has already. */
  stored?: string | null | undefined;
  onPick: (files: Fields['files']) => void;
}

/** A journal's cover: from the camera or the library, cut as the person likes. */
export function CoverPicker({ files, stored, onPick }: Props) {
  const styles = useStyle(JournalForm);
  const texts = useStrings();
  const [picked] = files;
  const shown = picked?.path ?? stored;
  const take = ({ path, objectName }: PickedMedia) => onPick([{ path, objectName }]);
  const ask = async () => {
    const from = await chooseAction({
      title: texts.action,
      actions: [
        { text: texts.camera, value: imageFromCamera },
        { text: texts.gallery, value: singleImagepicker },
      ],
    });
    from?.(take, true, false);
  };
  if (!shown)
    return (
      <Touch onPress={ask} style={styles.add}>
        <Image source={IMAGES.galleryPlaceholder} accessibilityLabel="" style={styles.addIcon} />
        <Text style={styles.addText}>{texts.addCoverImage}</Text>
      </Touch>
    );
  return (
    <View>
      <Image source={shown} accessibilityLabel={texts.cover} contentFit="cover" style={styles.cover} />
      {picked && (
        <IconButton
          icon={IMAGES.delete_bg}
          size={27}
          label={`${texts.delete}: ${texts.cover}`}
          onPress={() => onPick([])}
          style={styles.remove}
        />
      )}
      <View style={styles.tools}>
        {picked && (
          <IconButton
            icon={IMAGES.icon_crop_rotate}
            size={30}
            label={texts.crop}
            onPress={() => openCropperWithImage(picked.path, (result) => result.success && take(result.croppedImage))}
          />
        )}
        <IconButton icon={IMAGES.icon_edit} size={30} label={`${texts.edit}: ${texts.cover}`} onPress={ask} />
      </View>
    </View>
  );
}
