import { Image } from 'expo-image';
import chevronLeft from 'lucide-static/dist/esm/icons/chevron-left.mjs';
import chevronRight from 'lucide-static/dist/esm/icons/chevron-right.mjs';
import { useState } from 'react';
import { View } from 'react-native';

import { IconButton } from '../../components/buttons/IconButton.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { useInsets } from '../../components/sheets/insets';
import { usePull } from '../../components/sheets/usePull.ts';
import { savePicture } from '../../device/savePicture';
import type { Message } from '../../graphql/records.ts';
import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import { getAttachmentType } from '../../lib/messages.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { tellDenied } from '../../messages/tellDenied.ts';
import { showToast } from '../../messages/toast.ts';
import { useParams } from '../../navigation/navigation.ts';
import { ChatContext } from '../../state/chat.ts';
import { useStore } from '../../state/store.ts';
import { IMAGES } from '../../theme/images.ts';
import { COLORS, sheet, useStyle } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';

/** So far a finger pulls the picture down to close it. */
const far = 200;

const earlier = icon(chevronLeft, COLORS.gray12);
const later = icon(chevronRight, COLORS.gray12);

/** The pictures among the messages, as far as these have been read. */
const picturesIn = (messages: readonly Message[] = []) =>
  messages.flatMap(({ filename, attachmentType, signedFile }) =>
    filename && signedFile?.originalImage && getAttachmentType(filename, attachmentType) === 'image'
      ? [{ fileKey: filename, chatAsset: signedFile.originalImage }]
      : [],
  );

/** The server hands out its own copy, whatever kind of picture was sent. */
const nameOf = (fileKey: string) => `image_${fileKey.replace(/^.*\/|\.\w+$/g, '')}.webp`;

/** A picture of a conversation on the whole screen, and the way to those before and after it. */
export default function ChatMedia() {
  const { groupArn, ...first } = useParams('ChatMedia');
  const [{ chatAsset, fileKey }, show] = useState(first);
  const pictures = picturesIn(useStore(ChatContext, ({ threads }) => threads[groupArn]?.messages));
  const place = pictures.findIndex((picture) => picture.fileKey === fileKey);
  const styles = useStyle(looks);
  const texts = useStrings();
  const { top, bottom } = useInsets();
  const mirrored = useRightToLeft() ? { transform: [{ scaleX: -1 }] } : {};
  const { pull, grip } = usePull(far, goBack);
  // One that is still on its way lies on this device already.
  const stored = pictures[place]?.chatAsset ?? (/^https?:/.test(chatAsset) ? chatAsset : undefined);
  const save = async () => {
    if (!stored) return;
    try {
      if (await savePicture(stored, nameOf(fileKey))) showToast({ type: 'success', text2: texts.pictureSaved });
      else await tellDenied(texts.permissionDeninedAlert, '', [texts.cancel, texts.goToSettings]);
    } catch (error) {
      showFailure(error);
    }
  };
  const beside = (side: -1 | 1) => {
    const other = place < 0 ? undefined : pictures[place + side];
    if (!other) return <View style={styles.nothing} />;
    return (
      <IconButton
        icon={side < 0 ? earlier : later}
        label={side < 0 ? texts.earlierPicture : texts.laterPicture}
        onPress={() => show(other)}
        iconStyle={mirrored}
      />
    );
  };
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.bar}>
        <IconButton
          icon={IMAGES.chatBackIconDark}
          tintColor={COLORS.gray12}
          size={18}
          label={texts.back}
          onPress={goBack}
          iconStyle={mirrored}
        />
        <View style={styles.ways}>
          {beside(-1)}
          {beside(1)}
        </View>
        <IconButton
          icon={IMAGES.download_icon_white}
          tintColor={COLORS.gray12}
          label={texts.savePicture}
          disabled={!stored}
          onPress={save}
        />
      </View>
      <View {...grip} style={[styles.whole, { transform: [{ translateY: pull }] }]}>
        <Image source={chatAsset} contentFit="contain" accessibilityLabel={texts.photo} style={styles.whole} />
      </View>
    </View>
  );
}

const looks = sheet(() => ({
  page: { flex: 1, backgroundColor: COLORS.black },
  bar: { flexDirection: 'row', justifyContent: 'space-between', minHeight: 44, paddingHorizontal: 4 },
  ways: { flexDirection: 'row' },
  nothing: { width: 44 },
  whole: { flex: 1 },
}));
