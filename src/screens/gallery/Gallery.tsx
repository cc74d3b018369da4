/*
 * Draws a bar of tabs above a scrolling page of sections. The tabs for light and dark dispatch to
 * the theme, those for languages call setLanguage, and those for sections scroll the page. Each
 * section writes its vertical offset into a map when it is laid out, and its tab reads the offset
 * from there when pressed. Every section has a Suspense of its own, so one that is still loading
 * shows an empty block without hiding the others.
 */
import { Suspense, useRef, type ComponentRef } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { Direction } from '../../components/Direction.tsx';
import { getLanguage, setLanguage, useStrings } from '../../i18n/index.ts';
import { COLORS, FONTS, sheet, ThemeContext, useStyle, useTheme } from '../../theme/index.ts';
import { Device } from './Device';
import { Near } from './Near';
import { sections } from './sections/index.ts';
import { Tab } from './Tab.tsx';

/**
 * The keys go to setLanguage and are compared with getLanguage. Each name is written in its own
 * language, so that its readers find it whatever language is on.
 */
const LANGUAGES = { en: 'English', fr: 'Français', he: 'עברית' };

/**
 * Dispatches on ThemeContext itself, not through a hook, so it can stand outside the component.
 */
const setDark = (payload: boolean) => ThemeContext.dispatch({ type: 'DARK_MODE', payload });

/** Every shared component in all its states. Only development builds have this page. */
export default function Gallery() {
  return (
    <Device>
      <Page />
    </Device>
  );
}

function Page() {
  const styles = useStyle(looks);
  const { darkMode } = useTheme();
  // Also a condition below: while texts is falsy, no language tab is marked as active.
  const texts = useStrings();
  const page = useRef<ComponentRef<typeof ScrollView>>(null);
  // Offsets by section title. They live in a ref because nothing drawn depends on them, so a new
  // offset need not render the page again. Titles must be unique, as they are the keys both here
  // and in the lists below.
  const tops = useRef(new Map<string, number>());

  return (
    <Direction style={styles.page}>
      <View role="navigation" aria-label="Gallery" style={styles.bar}>
        <Text role="heading" aria-level={1} style={styles.name}>
          Gallery
        </Text>
        <Tab title="Light" active={!darkMode} onPress={() => setDark(false)} />
        <Tab title="Dark" active={darkMode} onPress={() => setDark(true)} />
        <View style={styles.gap} />
        {Object.entries(LANGUAGES).map(([code, name]) => (
          <Tab key={code} title={name} active={texts && getLanguage() === code} onPress={() => setLanguage(code)} />
        ))}
        <View style={styles.gap} />
        {sections.map(({ title }) => (
          <Tab key={title} title={title} onPress={() => page.current?.scrollTo({ y: tops.current.get(title) })} />
        ))}
      </View>
      <ScrollView ref={page} contentContainerStyle={styles.sections}>
        {sections.map(({ title, Section }) => (
          <View
            key={title}
            style={styles.section}
            onLayout={({ nativeEvent }) => void tops.current.set(title, nativeEvent.layout.y)}
          >
            <Text role="heading" aria-level={2} style={styles.title}>
              {title}
            </Text>
            <Near>
              <Suspense fallback={<View style={styles.coming} />}>
                <Section />
              </Suspense>
            </Near>
          </View>
        ))}
      </ScrollView>
    </Direction>
  );
}

/**
 * The block named coming holds a height of 400 for a section that is still loading, so that the
 * sections after it do not all crowd together at first.
 */
const looks = sheet(({ dark }) => {
  const color = dark ? COLORS.white : COLORS.darkGreyTextColor;
  const line = dark ? COLORS.newBorderColor : COLORS.saperatorColor;
  return {
    page: { flex: 1, backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.backgroundWhite },
    bar: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      paddingHorizontal: 12,
      borderBottomWidth: 1,
      borderBottomColor: line,
    },
    name: { color, fontFamily: FONTS.fontBold, fontSize: 18, marginEnd: 12 },
    gap: { width: 12 },
    sections: { paddingBottom: 80 },
    coming: { height: 400 },
    section: { padding: 20, gap: 20, borderBottomWidth: 1, borderBottomColor: line },
    title: { color, fontFamily: FONTS.fontBold, fontSize: 24 },
  };
});
