import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useContext } from 'react';
import { Text, View } from 'react-native';

import { goBack } from '../components/header/BackButton.tsx';
import { TextButton } from '../components/header/TextButton.tsx';
import { InTab } from '../components/screen/inTab.ts';
import { useStrings, type TextKey } from '../i18n/index.ts';
import { IMAGES } from '../theme/images.ts';
import { centred, sheet, SPACE, useDeviceClass, useStyle } from '../theme/index.ts';

/** Stands where a screen is still to come, says which, and leads back. */
export default function Later({ title }: { title: TextKey }) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const navigation = useNavigation();
  const inTab = useContext(InTab);
  const wide = useDeviceClass() !== 'mobile';
  return (
    <View style={styles.page}>
      <Image
        source={wide ? IMAGES.add_moments_iPad : IMAGES.add_moments_ios}
        accessibilityLabel=""
        contentFit="contain"
        style={styles.picture}
      />
      <Text role="heading" aria-level={1} style={styles.title}>
        {texts[title]}
      </Text>
      <Text style={styles.text}>{texts.comingSoon}</Text>
      {!inTab && navigation.canGoBack() && <TextButton title={texts.back} onPress={goBack} />}
    </View>
  );
}

const looks = sheet(({ theme, words, wide }) => ({
  page: { ...centred, flex: 1, padding: SPACE.xl, gap: SPACE.s, backgroundColor: theme.page },
  picture: { width: wide ? 400 : 260, height: 260, marginBottom: SPACE.m },
  title: { ...words.title, textAlign: 'center' },
  text: { ...words.text, textAlign: 'center' },
}));
