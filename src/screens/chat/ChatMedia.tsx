import { Image } from 'expo-image';
import { View } from 'react-native';

import { goBack } from '../../components/header/BackButton.tsx';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { useInsets } from '../../components/sheets/insets';
import { usePull } from '../../components/sheets/usePull.ts';
import { download } from '../../device/download';
import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { useParams } from '../../navigation/navigation.ts';
import { COLORS, sheet, useStyle } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';

/** So far a finger pulls the picture down to close it. */
const far = 200;

/** A picture of a conversation on the whole screen. */
export default function ChatMedia() {
  const { chatAsset, fileKey } = useParams('ChatMedia');
  const styles = useStyle(looks);
  const texts = useStrings();
  const { top, bottom } = useInsets();
  const turned = useRightToLeft();
  const { pull, grip } = usePull(far, goBack);
  const save = async () => {
    try {
      await download(chatAsset, `image_${fileKey.slice(fileKey.lastIndexOf('/') + 1)}`);
      showToast({ type: 'success', text2: texts.pictureSaved });
    } catch (error) {
      showFailure(error);
    }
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
          iconStyle={{ transform: [{ scaleX: turned ? -1 : 1 }] }}
        />
        <IconButton
          icon={IMAGES.download_icon_white}
          tintColor={COLORS.gray12}
          label={texts.savePicture}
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
  whole: { flex: 1 },
}));
