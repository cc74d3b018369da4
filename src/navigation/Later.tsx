import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { useStrings, type TextKey } from '../i18n/index.ts';
import { FONTS, useSizes, useTheme } from '../theme/index.ts';

/** Stands where a screen is still to come, says which, and leads back. */
export function Later({ title }: { title: TextKey }) {
  const texts = useStrings();
  const { darkMode, accent } = useTheme();
  const { getFontSize } = useSizes();
  const navigation = useNavigation();
  const text = { color: darkMode ? '#ffffff' : '#1c1c1e', fontSize: getFontSize(16) };
  return (
    <View style={[styles.page, { backgroundColor: darkMode ? '#121212' : '#ffffff' }]}>
      <Text role="heading" aria-level={1} style={[styles.title, text, { fontSize: getFontSize(24) }]}>
        {texts[title]}
      </Text>
      <Text style={[styles.text, text]}>{texts.comingSoon}</Text>
      {navigation.canGoBack() && (
        <Pressable role="button" onPress={() => navigation.goBack()} style={styles.back}>
          <Text style={[styles.text, text, { color: accent }]}>{texts.back}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 12 },
  title: { fontFamily: FONTS.fontBold, textAlign: 'center' },
  text: { fontFamily: FONTS.fontRegular, textAlign: 'center' },
  back: { padding: 14 },
});
