import { Image } from 'expo-image';
import { lazy, Suspense, useState } from 'react';
import { View } from 'react-native';

import { hasMedia, type MomentDraft, type PickedFile } from '../../api/momentPages.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { openCropperWithImage, turnPicture, type PickedMedia } from '../../components/capture/pick.ts';
import { useCapture } from '../../components/capture/useCapture.tsx';
import { lazyImport } from '../../device/lazyImport.ts';
import { useStrings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { MomentEditor } from './momentEditorStyles.ts';

// Players come when there is something to play.
const PageSound = lazy(() => lazyImport(() => import('./PageSound.tsx')));
const PageVideo = lazy(() => lazyImport(() => import('./PageVideo.tsx')));

interface Props {
  page: MomentDraft;
  /** Where its picture, video or recording can be read, as soon as that is known. */
  address: string | undefined;
  /** The same picture has been turned or cut. */
  onRedraw: (file: PickedFile) => void;
  onRemove: () => void;
}

/** What a page shows above its words, and what can be done with it. */
export function PageMedia({ page, address, onRedraw, onRemove }: Props) {
  const styles = useStyle(MomentEditor);
  const texts = useStrings();
  const replace = ({ path, objectName }: PickedMedia) => onRedraw({ path, objectName, mediatype: 'image' });
  const failed = (error: unknown) => {
    console.warn('A picture cannot be changed.', error);
    void alert({ title: texts.somethingWrong });
  };
  const crop = (path: string) =>
    openCropperWithImage(path, (result) => {
      if (result.success) replace(result.croppedImage);
      // Whoever closes the cropper knows that nothing was cut.
      else if (!(result.error instanceof Error && result.error.message === 'cancelled')) failed(result.error);
    });
  const turn = (path: string) => turnPicture(path).then(replace, failed);

  const picture = page.fileType === 'image' && address;
  // Most browsers can't show an iPhone's photo before the server has made others of it.
  const [unseen, setUnseen] = useState<string>();
  const isSeen = picture !== unseen;
  return (
    <View style={styles.media}>
      {picture && isSeen ? (
        <Image
          source={picture}
          accessibilityLabel={page.title || texts.photo}
          contentFit="cover"
          onError={() => setUnseen(picture)}
          style={styles.all}
        />
      ) : null}
      {picture && !isSeen ? (
        <View style={[styles.all, styles.centre]}>
          <DrawnPhoto label={page.title || texts.photo} />
        </View>
      ) : null}
      {address && hasMedia(page) && !picture ? (
        <Suspense fallback={null}>
          {page.fileType === 'video' ? (
            <PageVideo key={address} path={address} />
          ) : (
            <PageSound path={address} duration={page.duration} />
          )}
        </Suspense>
      ) : null}
      <View style={styles.badges}>
        {picture && isSeen ? (
          <>
            <IconButton icon={IMAGES.icon_rotate} size={36} label={texts.rotate} onPress={() => turn(picture)} />
            <IconButton icon={IMAGES.icon_crop} size={36} label={texts.crop} onPress={() => crop(picture)} />
          </>
        ) : null}
        <IconButton icon={IMAGES.delete_bg} size={36} label={texts.removeMedia} onPress={onRemove} />
      </View>
    </View>
  );
}

function DrawnPhoto({ label }: { label: string }) {
  const styles = useStyle(MomentEditor);
  const { faint } = useTheme();
  return (
    <Image source={IMAGES.new_color_gallery} tintColor={faint} accessibilityLabel={label} style={styles.emptyIcon} />
  );
}

/** Stands among pages with pictures for one that has none. */
export function MediaPlace({ onReplace }: { onReplace: (added: MomentDraft) => void }) {
  const styles = useStyle(MomentEditor);
  const { gallery } = useStrings();
  const { start } = useCapture(([added]) => added && onReplace(added), true);
  return (
    <Touch aria-label={gallery} onPress={() => start('gallery')} style={styles.empty}>
      <DrawnPhoto label="" />
    </Touch>
  );
}
