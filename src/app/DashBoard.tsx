import { createBottomTabNavigator, type BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import { useIsFocused, useNavigation, useNavigationState, useRoute } from '@react-navigation/native';
import { Image } from 'expo-image';
import bell from 'lucide-static/dist/esm/icons/bell.mjs';
import bookOpen from 'lucide-static/dist/esm/icons/book-open.mjs';
import house from 'lucide-static/dist/esm/icons/house.mjs';
import messageCircle from 'lucide-static/dist/esm/icons/message-circle.mjs';
import settings from 'lucide-static/dist/esm/icons/settings.mjs';
import { useEffect, useState, type ReactNode } from 'react';
import { View, useWindowDimensions } from 'react-native';

import { later } from '../components/loaders/later.tsx';
import { InTab } from '../components/screen/inTab.ts';
import { useInsets } from '../components/sheets/insets';
import { pageAddress } from '../device/links';
import { endMove } from '../device/movement';
import { useStrings } from '../i18n/index.ts';
import { countUnread } from '../lib/conversations.ts';
import { arrived } from '../navigation/arrivals.ts';
import { move } from '../navigation/navigation.ts';
import { tabs, type TabName } from '../navigation/routes.ts';
import { firstShown, tabScreens } from '../navigation/screens.tsx';
import { recallTrail } from '../navigation/trail.ts';
import Home from '../screens/home/Home.tsx';
import { ChatContext } from '../state/chat.ts';
import { useMain } from '../state/main.ts';
import { useStore } from '../state/store.ts';
import { useUser } from '../state/user.ts';
import { COLORS, dressed, fittingSize, FONTS, useDeviceClass, useScript, useTheme } from '../theme/index.ts';
import { TAB_BAR } from '../theme/layout.ts';
import { add } from '../theme/pictures/homeGlyphs.ts';
import { blended, filled, icon } from '../theme/pictures/icon.ts';
import { useBackgroundTasks } from './useBackgroundTasks.ts';

const CreateJournalOptions = later(() => import('../screens/create/CreateJournalOptions.tsx'));
const Tabs = createBottomTabNavigator();

const glyphs: Record<TabName, string> = {
  HomeNavigator: house,
  eBook: bookOpen,
  Add: add,
  Chat: messageCircle,
  NotificationList: bell,
  Settings: settings,
};

const plus = blended(add, COLORS.gradientColor, COLORS.primaryColor);

const grownUp: TabName[] = ['HomeNavigator', 'eBook', 'Add', 'Chat', 'Settings'];
const child: TabName[] = ['HomeNavigator', 'eBook', 'Add', 'NotificationList', 'Settings'];

const HIDDEN: object = { visibility: 'hidden' };
/** Milliseconds that a page above the tabs has for itself. */
const PAUSE = 1000;

/** In a browser, the Tab key would otherwise lead through the tabs behind the one that shows. */
function Tab({ children }: { children: ReactNode }) {
  const { key } = useRoute();
  const shown = useNavigationState((state) => state.routes[state.index]?.key === key);
  useEffect(() => {
    if (shown) endMove();
  }, [shown]);
  return <View style={[{ flex: 1 }, !shown && HIDDEN]}>{children}</View>;
}

/**
 * Whether the tabs are drawn. Whoever comes by the address of another page sees that one sooner if they wait until
 * somebody has read it for a moment, or goes back to them.
 */
function useTurn(): boolean {
  const navigation = useNavigation();
  const focused = useIsFocused();
  const [turn, setTurn] = useState(() => pageAddress() === '/');
  useEffect(() => {
    if (turn) return;
    let stays = true;
    const begin = () => stays && setTurn(true);
    if (focused) void arrived().then(() => navigation.isFocused() && begin());
    else void firstShown.then(() => setTimeout(begin, PAUSE));
    return () => {
      stays = false;
    };
  }, [turn, focused, navigation]);
  return turn;
}

/** Where Back leads from a page that was opened by its address: to the tab from which it was opened, or belongs to. */
function tabBelow(): TabName {
  const address = pageAddress();
  const owner = /^\/(settings\/|bin|about|support)/.test(address) ? 'Settings' : /^\/chat\//.test(address) && 'Chat';
  return recallTrail().tab ?? (owner || 'HomeNavigator');
}

/** Where somebody who is signed in is at home. */
export default function DashBoard() {
  const turn = useTurn();
  const [below] = useState(tabBelow);
  const texts = useStrings();
  const theme = useTheme();
  const script = useScript();
  const { bottom } = useInsets();
  const wide = useDeviceClass() === 'largeTablet';
  const isChild = useMain(({ awsUser }) => awsUser?.acccountType === 'child');
  const names = isChild ? child : grownUp;
  const captions = names.map((name) => texts[tabs[name].title]);
  const room = useWindowDimensions().width / names.length;
  const wantsJournal = useMain(({ showModal }) => showModal);
  const [beginning, setBeginning] = useState(wantsJournal ? true : undefined);
  const [wanted, setWanted] = useState(wantsJournal);
  if (wantsJournal !== wanted) {
    setWanted(wantsJournal);
    if (wantsJournal) setBeginning(true);
  }
  const unread = useUser(({ notificationCount }) => notificationCount);
  const unreadChats = useStore(ChatContext, countUnread);

  useBackgroundTasks({ isChild, turn });
  useEffect(() => {
    // So that the sheet is there when somebody asks for it.
    firstShown.then(CreateJournalOptions.fetch).catch(() => undefined);
  }, []);
  const quiet = theme.darkMode ? COLORS.gray12 : COLORS.gray8;
  const look: BottomTabNavigationOptions = {
    headerShown: false,
    tabBarPosition: wide ? 'left' : 'bottom',
    tabBarVariant: wide ? 'material' : 'uikit',
    tabBarLabelPosition: 'below-icon',
    tabBarHideOnKeyboard: true,
    tabBarActiveTintColor: theme.accent,
    tabBarInactiveTintColor: quiet,
    // The router's own is darker, and the name on it too faint.
    ...(wide && { tabBarActiveBackgroundColor: `${theme.accent}14` }),
    // As in every other app, they stay as they are in large letters.
    tabBarAllowFontScaling: false,
    // Long names have the whole width of their tab.
    tabBarLabelStyle: {
      ...dressed({ fontFamily: FONTS.fontMedium }, script),
      fontSize: fittingSize(captions, room, 12),
      // Marks above and below the letters of some scripts would be cut.
      paddingVertical: 2,
      marginVertical: -2,
      ...(!wide && { marginHorizontal: -8, maxWidth: '130%' }),
    },
    tabBarStyle: {
      backgroundColor: theme.darkMode ? COLORS.black1 : COLORS.white,
      ...(!wide && { height: TAB_BAR + bottom }),
    },
  };

  return (
    <InTab value={true}>
      {turn && (
        <Tabs.Navigator
          initialRouteName={below}
          backBehavior="firstRoute"
          screenOptions={look}
          screenLayout={({ children }) => <Tab>{children}</Tab>}
        >
          {names.map((name) => {
            const title = texts[tabs[name].title];
            const news = { Chat: unreadChats, NotificationList: unread }[name as string] ?? 0;
            const badge = news > 99 ? '99+' : news || undefined;
            return (
              <Tabs.Screen
                key={name}
                name={name}
                component={name === 'HomeNavigator' ? Home : tabScreens[name]}
                options={{
                  title,
                  // On iPhones it would be followed by its number, in English.
                  tabBarAccessibilityLabel: badge ? `${title}, ${badge}` : title,
                  tabBarIcon: ({ focused, color, size }) => (
                    <Image
                      source={name === 'Add' ? plus : focused ? filled(glyphs[name], color) : icon(glyphs[name], color)}
                      accessibilityLabel=""
                      style={{ width: size, height: size }}
                    />
                  ),
                  ...(badge && { tabBarBadge: badge }),
                }}
                listeners={({ navigation }) => ({
                  tabPress: (event) => {
                    const begins = name === 'Add' && !isChild;
                    if (!begins && navigation.isFocused()) return;
                    event.preventDefault();
                    if (begins) setBeginning(true);
                    else move(() => navigation.navigate(name));
                  },
                })}
              />
            );
          })}
        </Tabs.Navigator>
      )}
      {beginning !== undefined && <CreateJournalOptions visible={beginning} onClose={() => setBeginning(false)} />}
    </InTab>
  );
}
