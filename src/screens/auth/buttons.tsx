/*
 * Holds the small controls that the sign-in pages share: the button for a way in, a text link, the
 * divider between two ways, and the note on the terms. They take their looks from the one
 * LoginScreen sheet and leave what a press does to the caller. The note is the exception, as it
 * closes the sheets and opens the chosen page itself.
 */
import { Image } from 'expo-image';
import { Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { ENV_CONFIG } from '../../device/config.ts';
import type { Picture } from '../../device/picture.ts';
import { getLanguage, useStrings, type TextKey } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';
import { closeSheets } from './entering.ts';

/**
 * Where `plain` is left out or undefined, the button compares its logo with the mail picture, so
 * that one is tinted without being asked for.
 */
interface NarevoButtonProps {
  title: string;
  logo?: Picture;
  /** The logo has no colours of its own. */
  plain?: boolean | undefined;
  /** The one that stands out. */
  main?: boolean;
  onPress: () => unknown;
  /**
   * Comes last in the list of styles, so it wins over the button's own, those of `main` included.
   */
  customStyle?: StyleProp<ViewStyle>;
  customTextStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** One of the ways in: a picture and what it leads to. */
export function NarevoButton({
  title,
  logo,
  plain = logo === IMAGES.mailIconAuth,
  main = false,
  onPress,
  customStyle,
  customTextStyle,
  testID,
}: NarevoButtonProps) {
  const styles = useStyle(LoginScreen);
  // One style colours the words and tints a plain logo, so the two change together with `main`.
  // `customTextStyle` reaches the words only.
  const ink = main ? styles.mainText : styles.choiceText;
  return (
    <Touch testID={testID} onPress={onPress} style={[styles.choice, main && styles.main, customStyle]}>
      {logo != null && (
        <Image
          source={logo}
          tintColor={plain ? ink.color : undefined}
          accessibilityLabel=""
          contentFit="contain"
          style={styles.choiceLogo}
        />
      )}
      <Text style={[ink, customTextStyle]}>{title}</Text>
    </Touch>
  );
}

interface LinkProps {
  title: string;
  onPress: () => unknown;
}

/**
 * Has the role of a link for screen readers, though what a press does is entirely the caller's
 * `onPress`.
 */
export function Link({ title, onPress }: LinkProps) {
  const styles = useStyle(LoginScreen);
  return (
    <Touch role="link" onPress={onPress} style={styles.link}>
      <Text style={styles.linkText}>{title}</Text>
    </Touch>
  );
}

/** "Or", between two ways. */
export function Divider() {
  const styles = useStyle(LoginScreen);
  const { or } = useStrings();
  return (
    <View style={styles.divider}>
      <View style={styles.dashes} />
      <Text style={styles.faint}>{or}</Text>
      <View style={styles.dashes} />
    </View>
  );
}

/**
 * `title` is a key and not the words themselves, so the name of the page is looked up in the
 * language in use. `satisfies` checks the keys and still keeps the exact names for `read`.
 */
const pages = {
  terms: { url: ENV_CONFIG.TERMS_CONDITIONS, title: 'termsAndService' },
  privacyPolicy: { url: ENV_CONFIG.PRIVACY_POLICY, title: 'privacyPolicy' },
} satisfies Partial<Record<TextKey, { url: string; title: TextKey }>>;

/** What people agree to by going on, with the pages to read. */
export function SignUpTermsNote({ title }: { title: string }) {
  const styles = useStyle(LoginScreen);
  const texts = useStrings();
  const read = (page: keyof typeof pages) => {
    const { url, title: name } = pages[page];
    // The sheets hang on flags in the story state and not on the navigation, so they have to be
    // closed separately before going to the page.
    closeSheets();
    // The language is joined on with `&`, so the configured address must already have a query: one
    // that ends in `?id=1` then ends in `?id=1&lang=en`.
    goTo('WebViewComponent', { webData: { url: `${url}&lang=${getLanguage()}`, title: texts[name] } });
  };
  return (
    <View>
      <Text style={styles.faint}>{title}</Text>
      <View style={styles.middleRow}>
        <Link title={texts.terms} onPress={() => read('terms')} />
        <Text style={styles.faint}>&amp;</Text>
        <Link title={texts.privacyPolicy} onPress={() => read('privacyPolicy')} />
      </View>
    </View>
  );
}
