/*
 * Lays out the settings page: Person on top, then a Row for each entry that rowsFor returns, then
 * the version, with the language drawer beside the scroll view. The entries bring their own
 * action, which is wrapped in whenOnline where they ask for a network. What needs hooks, refs or
 * elements is added here, by a table keyed by row id. Row then draws one of three shapes: a
 * switch, a plain line or a line that can be pressed.
 */
import { Image } from 'expo-image';
import chevron from 'lucide-static/dist/esm/icons/chevron-right.mjs';
import { useContext, useRef, type ReactNode } from 'react';
import { Pressable, ScrollView, Text, View } from 'react-native';

import { useFetchNarevoStar } from '../../api/stars.ts';
import { NarevoGradientButton } from '../../components/buttons/NarevoGradientButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { PaperSwitch } from '../../components/forms/Switches.tsx';
import { InTab } from '../../components/screen/inTab.ts';
import { Screen } from '../../components/screen/Screen.tsx';
import { LanguageDrawer } from '../../components/sheets/LanguageDrawer.tsx';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import { Version } from '../../components/text/Version.tsx';
import { fillText, useLanguage, useRightToLeft, useStrings } from '../../i18n/index.ts';
import { chooseLanguage } from '../../session/choice.ts';
import { useLeavingApp } from '../../session/useLeavingApp.ts';
import { useMain } from '../../state/main.ts';
import { useUser } from '../../state/user.ts';
import { IMAGES } from '../../theme/images.ts';
import { COLORS, RADIUS, useStyle, useTheme } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { BackgroundPreview } from './BackgroundPreview.tsx';
import { Person } from './Person.tsx';
import { rowsFor, whenOnline, type RowId, type SettingsRow } from './rows.ts';
import { SettingScreen } from './settingsStyles.ts';

/**
 * The chevron points right, so it is mirrored where the language runs from right to left and
 * onward means left.
 */
function Arrow() {
  const styles = useStyle(SettingScreen);
  const turned = useRightToLeft();
  return (
    <Image
      source={icon(chevron, useTheme().faint)}
      accessibilityLabel=""
      style={[styles.arrow, { transform: [{ scaleX: turned ? -1 : 1 }] }]}
    />
  );
}

/**
 * The page fills these from the entry, and its table of special rows may replace any of them.
 */
interface RowProps {
  row: SettingsRow;
  /**
   * The text stored under the row's id, except for darkMode, which may get another one for a
   * child.
   */
  title: string;
  /** In place of the row's icon. */
  start?: ReactNode;
  /**
   * In place of the arrow. A row with a value shows its switch there and ignores this.
   */
  end?: ReactNode;
  /** Makes it a row that is switched on and off. */
  value?: boolean | undefined;
  /**
   * A row that has neither this nor a value is drawn as plain views that take no press.
   */
  onPress?: (() => unknown) | undefined;
}

/**
 * The value is looked at first, then the press. The row's icon is drawn only where start is null
 * or undefined, and an icon takes white on dark and gray14 on light, like the title beside it.
 */
function Row({ row, title, start, end = <Arrow />, value, onPress }: RowProps) {
  const styles = useStyle(SettingScreen);
  const { darkMode } = useTheme();
  const place = [styles.profileTouchable, row.begins && styles.begins];
  const content = (
    <>
      {start ?? (
        <Image
          source={icon(row.glyph ?? '', darkMode ? COLORS.white : COLORS.gray14)}
          accessibilityLabel=""
          style={styles.customIcon}
        />
      )}
      <Text style={styles.profileTitle}>{title}</Text>
    </>
  );
  // Compared with undefined and not just tested for truth: false is a switch that is off and must
  // still be drawn as one.
  if (value !== undefined)
    return (
      <View style={place}>
        {/* For a finger the whole row is the switch; everybody else finds the switch itself. */}
        <Pressable accessible={false} tabIndex={-1} onPress={onPress} style={styles.words}>
          {content}
        </Pressable>
        <PaperSwitch label={title} value={value} onValueChange={onPress} />
      </View>
    );
  // The reward row ends up here, since neither rows.ts nor the table below gives it a press.
  if (!onPress)
    return (
      <View style={place}>
        <View style={styles.words}>{content}</View>
        {end}
      </View>
    );
  return (
    <Touch onPress={onPress} style={place}>
      <View style={styles.words}>{content}</View>
      {end}
    </Touch>
  );
}

/**
 * A disabled button serves as a badge: it shows the balance within its text and takes no press of
 * its own.
 */
function Stars() {
  const styles = useStyle(SettingScreen);
  const { starCount } = useStrings();
  // Whoever comes by this page's address hasn't been home yet.
  useFetchNarevoStar();
  const balance = useMain(({ rewardBalance }) => rewardBalance);
  return (
    <NarevoGradientButton
      disabled
      suggestionAI
      title={fillText(starCount, { _: balance })}
      image={IMAGES.invite_star}
      imageSize={styles.star}
      borderRadius={RADIUS.round}
      customStyle={styles.buyStarsBarStyle}
      textStyle={styles.starText}
    />
  );
}

/** Before anybody has chosen, English is the American one. */
const shownCode = (code: string) => (code === 'en' ? 'en-us' : code).toUpperCase();

/** Who is signed in, and everything that can be set, read or left from here. */
export default function Setting() {
  const texts = useStrings();
  const styles = useStyle(SettingScreen);
  const { darkMode } = useTheme();
  // Inside a tab an empty view is passed as the header; elsewhere the prop is left out altogether
  // and Screen gets just the title.
  const inTab = useContext(InTab);
  // rowsFor needs both: auth tells whether there is a password, awsUser whether this is a child.
  const signedIn = useMain(({ auth, awsUser }) => ({ auth, awsUser }));
  const netState = useMain(({ netState }) => netState);
  const reminder = useUser(({ dailyReminder }) => dailyReminder);
  const language = useLanguage();
  const drawer = useRef<SheetHandle>(null);
  const isChild = signedIn.awsUser?.acccountType === 'child';
  useLeavingApp();

  // Spread after the row's own props, so whatever stands here wins. SelectLanguage has no act in
  // rows.ts and gets its press here, because opening the drawer takes the ref. A value turns
  // darkMode and dailyReminder into switches, while their presses still come from rows.ts. A child
  // in dark mode reads the lightMode text in place of the usual title.
  const special: Partial<Record<RowId, Partial<RowProps>>> = {
    reward: {
      start: <Image source={IMAGES.invite_star} accessibilityLabel="" style={styles.customIcon} />,
      end: <Stars />,
    },
    appBackgrounds: { start: <BackgroundPreview /> },
    darkMode: { value: darkMode, ...(isChild && darkMode && { title: texts.lightMode }) },
    dailyReminder: { value: reminder },
    SelectLanguage: {
      onPress: () => drawer.current?.show(),
      end: (
        <>
          <Text style={styles.note}>{shownCode(language)}</Text>
          <Arrow />
        </>
      ),
    },
  };

  return (
    <Screen title={texts.settings} {...(inTab && { header: <View /> })}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
        <Person />
        <View style={styles.headerSeparator} />
        {rowsFor(signedIn).map((row) => {
          const { id, act, online } = row;
          // Stays undefined for an entry without an act, so the check must come before the
          // wrapping: a wrapped undefined would look like a press and fail when used.
          const press = act && (online ? () => whenOnline(netState, act) : act);
          return <Row key={id} row={row} title={texts[id]} onPress={press} {...special[id]} />;
        })}
        <Version style={styles.versionText} />
      </ScrollView>
      <LanguageDrawer refAct={drawer} active={language} onSelect={(code) => void chooseLanguage(code)} />
    </Screen>
  );
}
