import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';

import type { PublicTemplate } from '../../api/public.ts';
import { asGuest, fetchTemplates, keptTemplates } from '../../api/templates.ts';
import { trackFAEvent } from '../../cloud/reports.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { useInsets } from '../../components/sheets/insets';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import { chooseLanguage } from '../../i18n/choice.ts';
import { getLanguage, useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { COLORS, FONTS, getFontSize, sheet, useSizes, useStyle, useTheme } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { getFlagfromLangCode } from '../../theme/pickers.ts';
import { GuestLandingPage } from '../../theme/sheets/GuestLandingPage.ts';
import { LanguageDrawer } from './LanguageDrawer.tsx';

/** The templates as the device remembers them, and then as the server has them; again whenever there is a network. */
function useTemplates() {
  const online = useMain(({ netState }) => netState !== false);
  const [templates, setTemplates] = useState<readonly PublicTemplate[]>([]);
  const [loading, setLoading] = useState(true);
  useEffect(() => {
    let current = true;
    let answered = false;
    void keptTemplates().then((kept) => current && !answered && kept.length && setTemplates(kept));
    void fetchTemplates().then((reply) => {
      if (!current) return;
      answered = reply.success;
      if (reply.success && reply.data.length) setTemplates(reply.data);
      setLoading(false);
    });
    return () => void (current = false);
  }, [online]);
  return { templates, loading, online };
}

function openTemplate(template: PublicTemplate) {
  goTo('NewStoryDetailsContainer', asGuest(template));
  trackFAEvent('landing_page_template', { userId: 'guest', template: template.id });
}

function TemplateCard({ template }: { template: PublicTemplate }) {
  const styles = useStyle(looks);
  const { name, publicUrl, categories = [] } = template;
  return (
    <Touch role="link" aria-label={name} onPress={() => openTemplate(template)} style={styles.card}>
      <View>
        <Image source={publicUrl} accessibilityLabel="" contentFit="cover" transition={200} style={styles.cover} />
        {categories.length > 0 && (
          <Text numberOfLines={1} style={styles.categories}>
            {categories.join(' / ')}
          </Text>
        )}
      </View>
      <Text numberOfLines={2} style={styles.title}>
        {name}
      </Text>
    </Touch>
  );
}

/** Where visitors look around: journals to begin with, and the ways in. */
export default function LandingPage() {
  const texts = useStrings();
  const page = useStyle(GuestLandingPage);
  const styles = useStyle(looks);
  const { darkMode } = useTheme();
  const insets = useInsets();
  const columns = useSizes().getColumnCount();
  const { templates, loading, online } = useTemplates();
  const navigation = useNavigation();
  const languages = useRef<SheetHandle>(null);

  const enter = () => navigation.navigate('PreAuthScreen');
  return (
    <View style={page.pageContainer}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingTop: insets.top, paddingBottom: insets.bottom + 200 }}
      >
        <View style={page.header}>
          <Touch aria-label={texts.selectLanguage} onPress={() => languages.current?.show()} style={styles.language}>
            <Image
              source={getFlagfromLangCode(getLanguage())}
              accessibilityLabel=""
              contentFit="contain"
              style={{ width: 32, height: 24 }}
            />
          </Touch>
        </View>
        <Text role="heading" aria-level={1} style={page.h4}>
          {texts.selectTempStart}
        </Text>
        <View style={styles.grid}>
          {templates.map((template) => (
            <View key={template.id} style={{ width: `${100 / columns}%`, padding: 10 }}>
              <TemplateCard template={template} />
            </View>
          ))}
        </View>
        {!templates.length && !loading && !online && (
          <View style={{ alignItems: 'center', gap: 16 }}>
            <Image source={IMAGES.no_internet} accessibilityLabel="" contentFit="contain" style={styles.offline} />
            <Text style={page.h4}>{texts.conectInternet}</Text>
          </View>
        )}
      </ScrollView>
      {!templates.length && loading && <Loader />}
      <LinearGradient
        colors={darkMode ? ['#00000000', '#000000', '#000000'] : ['#ffffff00', '#ffffff', '#ffffff']}
        pointerEvents="box-none"
        style={[styles.panel, { paddingBottom: insets.bottom + 24 }]}
      >
        <View style={styles.or}>
          <View style={styles.line} />
          <Text style={styles.orText}>{texts.or}</Text>
          <View style={styles.line} />
        </View>
        <View style={styles.ways}>
          <MainButton
            title={texts.login}
            onPress={enter}
            style={[styles.way, styles.outlined]}
            textStyle={styles.outlinedText}
          />
          <MainButton title={texts.signup} onPress={enter} style={styles.way} />
        </View>
      </LinearGradient>
      <LanguageDrawer refAct={languages} active={getLanguage()} onSelect={(code) => void chooseLanguage(code)} />
    </View>
  );
}

const looks = sheet(({ dark, theme, tablet }) => {
  const ink = dark ? COLORS.white : COLORS.black;
  return {
    language: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    grid: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      width: '100%',
      maxWidth: 1280,
      marginHorizontal: 'auto',
      paddingHorizontal: 10,
    },
    card: { gap: 10 },
    cover: {
      width: '100%',
      aspectRatio: 0.72,
      borderRadius: tablet ? 15 : 8,
      backgroundColor: theme.darkMode ? COLORS.black4 : COLORS.skeletonColor,
    },
    categories: {
      position: 'absolute',
      start: 8,
      bottom: 8,
      maxWidth: '90%',
      paddingHorizontal: 10,
      paddingVertical: 4,
      borderRadius: 12,
      overflow: 'hidden',
      color: COLORS.white,
      backgroundColor: 'rgba(0, 0, 0, 0.6)',
      fontFamily: FONTS.fontMedium,
      fontSize: getFontSize(12),
    },
    title: { color: ink, fontFamily: FONTS.fontMedium, fontSize: getFontSize(tablet ? 18 : 14), textAlign: 'center' },
    offline: { width: 220, height: 180 },
    panel: { position: 'absolute', start: 0, end: 0, bottom: 0, paddingTop: 60, alignItems: 'center', gap: 16 },
    or: { flexDirection: 'row', alignItems: 'center', gap: 12, width: '80%', maxWidth: 330 },
    line: { flex: 1, borderTopWidth: 1, borderStyle: 'dashed', borderColor: ink },
    orText: { color: ink, fontFamily: FONTS.fontRegular, fontSize: getFontSize(16) },
    ways: { flexDirection: 'row', gap: 16, width: '100%', maxWidth: 520, paddingHorizontal: 20 },
    way: { flex: 1, width: 'auto', marginTop: 0 },
    outlined: { backgroundColor: dark ? COLORS.black : COLORS.white, borderWidth: 1, borderColor: theme.accent },
    outlinedText: { color: theme.accent },
  };
});
