import { Image } from 'expo-image';
import { useState } from 'react';
import { Text, View } from 'react-native';

import type { JournalForm as Fields } from '../../api/journalForm.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { cropPicture, imageFromCamera, singleImagepicker, type PickedMedia } from '../../components/capture/pick.ts';
import { useKeptFile } from '../../components/journals/useKeptFile.ts';
import { useStrings } from '../../i18n/index.ts';
import { chooseAction } from '../../messages/questions.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';

type Asked = Pick<Fields, 'files' | 'uncovered'>;

/** What may have a cover already. */
export interface MayBeCovered {
  filename?: string | null;
  /** The cover's copy on this device, while the server doesn't have it. */
  waiting?: string;
  signedImage?: { largeImage?: string | null; mediumImage?: string | null } | null;
}

interface Props {
  journal: MayBeCovered | undefined;
  fields: Asked;
  onPick: (cover: Asked) => void;
}

/** The picture that is a journal's cover just now, and what takes another one or none. */
export function useCover({ journal, fields: { files, uncovered }, onPick }: Props) {
  const [picked] = files;
  const waiting = useKeptFile(journal?.waiting);
  const { largeImage, mediumImage } = journal?.signedImage ?? {};
  // Without a cover of its own, a journal shows its first photo.
  const stored =
    (journal?.filename || journal?.waiting) && !uncovered ? (waiting ?? largeImage ?? mediumImage) : undefined;
  return {
    shown: picked?.path ?? stored,
    take: ({ path, objectName }: PickedMedia) => onPick({ files: [{ path, objectName }], uncovered: false }),
    remove: () => onPick({ files: [], uncovered: true }),
  };
}

/** A journal's cover: from the camera or the library, cut as the person likes. */
export function CoverPicker(props: Props) {
  const styles = useStyle(JournalForm);
  const texts = useStrings();
  const { faint } = useTheme();
  const { shown, take, remove } = useCover(props);
  const [last, setLast] = useState<{ cut: string; whole: string }>();
  // Most browsers can't show an iPhone's photo before the server has made others of it, and can't cut it either.
  const [unseen, setUnseen] = useState<string>();
  const isSeen = shown !== unseen;
  const ask = async () => {
    const from = await chooseAction({
      title: texts.action,
      actions: [
        { text: texts.camera, value: imageFromCamera },
        { text: texts.gallery, value: singleImagepicker },
      ],
    });
    await from?.(take, true, false);
  };
  /** Whoever cuts again has all of the picture before them. */
  const cutAgain = () => {
    const whole = last?.cut === shown ? last!.whole : shown!;
    return cropPicture(whole, (cut) => {
      setLast({ cut: cut.path, whole });
      take(cut);
    });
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
      {isSeen ? (
        <Image
          source={shown}
          accessibilityLabel={texts.cover}
          contentFit="cover"
          onError={() => props.fields.files.length && setUnseen(shown)}
          style={styles.cover}
        />
      ) : (
        <View style={[styles.cover, styles.unseen]}>
          <Image
            source={IMAGES.new_color_gallery}
            tintColor={faint}
            accessibilityLabel={texts.cover}
            style={styles.addIcon}
          />
        </View>
      )}
      <IconButton
        icon={IMAGES.delete_bg}
        size={27}
        label={`${texts.delete}: ${texts.cover}`}
        onPress={remove}
        style={styles.remove}
      />
      <View style={styles.tools}>
        {isSeen && <IconButton icon={IMAGES.icon_crop_rotate} size={30} label={texts.crop} onPress={cutAgain} />}
        <IconButton icon={IMAGES.icon_edit} size={30} label={`${texts.edit}: ${texts.cover}`} onPress={ask} />
      </View>
    </View>
  );
}
