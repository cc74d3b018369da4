import { useRoute } from '@react-navigation/native';
import { Image } from 'expo-image';
import chevron from 'lucide-static/dist/esm/icons/chevron-right.mjs';
import key from 'lucide-static/dist/esm/icons/key-round.mjs';
import languages from 'lucide-static/dist/esm/icons/languages.mjs';
import logOut from 'lucide-static/dist/esm/icons/log-out.mjs';
import moon from 'lucide-static/dist/esm/icons/moon.mjs';
import shield from 'lucide-static/dist/esm/icons/shield-check.mjs';
import userX from 'lucide-static/dist/esm/icons/user-round-x.mjs';
import { useRef, type ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { leaveSession } from '../../app/leave.ts';
import { askToDelete } from '../../components/alerts/askToDelete.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { PaperSwitch } from '../../components/forms/Switches.tsx';
import { Header } from '../../components/header/Header.tsx';
import { useInsets } from '../../components/sheets/insets';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import { storage } from '../../device/storage.ts';
import { chooseLanguage } from '../../i18n/choice.ts';
import { findLanguage, getLanguage, Strings, useRightToLeft, useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { ThemeContext, useStyle, useTheme } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { getFlagfromLangCode } from '../../theme/pickers.ts';
import { SettingScreen } from '../../theme/sheets/SettingScreen.ts';
import { LanguageDrawer } from '../start/LanguageDrawer.tsx';

interface RowProps {
  glyph: string;
  title: string;
  /** It takes something away. */
  danger?: boolean;
  /** What stands at the end; a row that leads somewhere shows an arrow by itself. */
  end?: ReactNode;
  onPress?: () => unknown;
}

function Row({ glyph, title, danger = false, end, onPress }: RowProps) {
  const styles = useStyle(SettingScreen);
  const theme = useTheme();
  const turned = useRightToLeft();
  const content = (
    <>
      <Image source={icon(glyph, danger ? theme.danger : theme.accent)} accessibilityLabel="" style={styles.icon} />
      <Text style={[styles.title, danger && styles.danger]}>{title}</Text>
      {end !== undefined ? (
        end
      ) : (
        <Image
          source={icon(chevron, theme.faint)}
          accessibilityLabel=""
          style={[styles.arrow, { transform: [{ scaleX: turned ? -1 : 1 }] }]}
        />
      )}
    </>
  );
  return onPress ? (
    <Touch onPress={onPress} style={styles.row}>
      {content}
    </Touch>
  ) : (
    <View style={styles.row}>{content}</View>
  );
}

async function setDark(darkMode: boolean): Promise<void> {
  ThemeContext.dispatch({ type: 'DARK_MODE', payload: darkMode });
  await storage.set('darkMode', String(darkMode));
}

async function deleteAccount(): Promise<void> {
  if (await askToDelete(Strings.confirmationDel, Strings.deleteAccPopTitle)) goTo('DeleteAccount');
}

/** Who is signed in, how the app looks and speaks, and the way out. */
export default function Setting() {
  const texts = useStrings();
  const styles = useStyle(SettingScreen);
  const { darkMode } = useTheme();
  const { top } = useInsets();
  const inTab = useRoute().name !== 'Setting';
  const person = useMain(({ awsUser }) => awsUser);
  const account = useMain(({ auth }) => auth?.attributes);
  const drawer = useRef<SheetHandle>(null);
  const language = getLanguage();
  return (
    <View style={[styles.mainContainer, { paddingTop: top }]}>
      <Header title={texts.settings} onlyTitle={inTab} backTitle={!inTab} />
      <ScrollView contentContainerStyle={styles.column}>
        <View style={[styles.group, styles.person]}>
          <AvatarComponent name={person?.fullName} signed={person?.profilePic} size="medium" />
          <View style={styles.words}>
            <Text style={styles.name}>{person?.fullName}</Text>
            <Text style={styles.note}>{account?.email ?? account?.phone_number}</Text>
          </View>
        </View>
        <View style={styles.group}>
          <Row
            glyph={languages}
            title={texts.SelectLanguage}
            end={
              <>
                <Text style={styles.note}>{findLanguage(language)?.ownName ?? 'English'}</Text>
                <Image
                  source={getFlagfromLangCode(language)}
                  accessibilityLabel=""
                  contentFit="contain"
                  style={styles.flag}
                />
              </>
            }
            onPress={() => drawer.current?.show()}
          />
          <View style={styles.line} />
          <Row
            glyph={moon}
            title={texts.darkMode}
            end={<PaperSwitch label={texts.darkMode} value={darkMode} onValueChange={setDark} />}
          />
          {/* Who came by a provider has no password here. */}
          {!account?.identities && (
            <>
              <View style={styles.line} />
              <Row glyph={key} title={texts.changePassword} onPress={() => goTo('ChangePassword')} />
            </>
          )}
          <View style={styles.line} />
          <Row glyph={shield} title={texts.security} onPress={() => goTo('MfaAuth')} />
        </View>
        <View style={styles.group}>
          <Row glyph={userX} title={texts.deleteAccount} danger onPress={deleteAccount} />
          <View style={styles.line} />
          <Row glyph={logOut} title={texts.logout} danger end={null} onPress={() => leaveSession('PreAuthScreen')} />
        </View>
      </ScrollView>
      <LanguageDrawer refAct={drawer} active={language} onSelect={(code) => void chooseLanguage(code)} />
    </View>
  );
}
