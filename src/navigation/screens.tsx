import { useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
import { createElement, useEffect, useState, type ComponentType } from 'react';
import { Text, View } from 'react-native';

import { hideLaunchScreen } from '../device/launch';
import { lazyImport } from '../device/lazyImport.ts';
import { endMove } from '../device/movement';
import { useStrings } from '../i18n/index.ts';
import { useMain } from '../state/main.ts';
import { useStyle } from '../theme/index.ts';
import { SPACE } from '../theme/layout.ts';
import { sheet } from '../theme/sheet.ts';
import { arrived } from './arrivals.ts';
import { mayShow } from './destinations.ts';
import { startOver } from './navigation.ts';
import { routes, tabs, type RouteName, type Tab, type TabName } from './routes.ts';

/** Fetches the module of a screen. */
type Fetch = () => Promise<{ default: ComponentType }>;

/** What comes with the app itself: the way in, and what is seen first of the dashboard. */
type Built = 'Splash' | 'Gallery' | 'HomeNavigator' | 'Add' | 'Settings' | 'Chat';
/** The screens of all routes; a tab that is no page of its own has one by its name. */
export type Pages = Readonly<Record<Exclude<RouteName | TabName, Built>, Fetch>> & { readonly Gallery?: Fetch };

let pages: { readonly [Name in RouteName | TabName]?: Fetch } = {};

/** The app names its screens at the start, before one is opened. */
export function nameScreens(named: Pages): void {
  pages = named;
}

const codeOf = (name: RouteName | TabName): Code =>
  new Code(() => pages[name]?.() ?? Promise.reject(new Error(`${name} has no screen.`)));

/** A screen's code. After a failure, such as a missing network, it is asked for anew when the screen is opened again. */
class Code {
  loaded: ComponentType | undefined;
  #loading: Promise<ComponentType> | undefined;
  readonly #fetch: Fetch;

  constructor(fetch: Fetch) {
    this.#fetch = fetch;
  }

  load = (): Promise<ComponentType> => {
    this.#loading ??= this.#fetch().then((module) => module.default);
    this.#loading.then(
      (component) => (this.loaded = component),
      () => (this.#loading = undefined),
    );
    return this.#loading;
  };
}

/** Done once the browser has painted what has changed. One in the background doesn't. */
const painted = () =>
  new Promise<void>((resolve) => {
    requestAnimationFrame(() => setTimeout(resolve));
    setTimeout(resolve, 100);
  });

let tellShown = () => {};
/** Done once somebody sees a page of the app. What isn't needed for that waits for it. */
export const firstShown = new Promise<void>((resolve) => (tellShown = resolve));

/** The first page that is there to be used takes the place of what the system or browser shows at the start. */
function Shown() {
  const focused = useIsFocused();
  const navigation = useNavigation();
  useEffect(() => {
    if (!focused) return;
    endMove();
    void arrived().then(() => {
      // Something else may have been opened above it, and isn't there yet.
      if (!navigation.isFocused()) return;
      hideLaunchScreen();
      void painted().then(tellShown);
    });
  }, [focused, navigation]);
  return null;
}

/** Stands there as long as a screen's code can't be had. It comes by itself once the network is back. */
function Missing() {
  const texts = useStrings();
  const styles = useStyle(looks);
  useEffect(hideLaunchScreen, []);
  return (
    <Text role="alert" style={styles.missing}>
      {texts.NoInternetSubtitle}
    </Text>
  );
}

const looks = sheet(({ words }) => ({
  missing: { ...words.text, margin: 'auto', padding: SPACE.xl, textAlign: 'center' },
}));

const WHOLE = { flex: 1 };

/**
 * A screen whose code comes when it is opened; until then the page stays empty in the theme's colour. It waits by itself:
 * React shows what comes out of a Suspense a third of a second late.
 */
function toScreen(code: Code): ComponentType {
  return function Screen() {
    const [{ screen, missing }, setCode] = useState<{ screen?: ComponentType | undefined; missing?: boolean }>({
      screen: code.loaded,
    });
    useEffect(() => {
      if (!screen) void lazyImport(code.load, () => setCode({ missing: true })).then((screen) => setCode({ screen }));
    }, [screen]);
    if (missing) return <Missing />;
    if (!screen) return <View aria-busy style={WHOLE} />;
    return (
      <>
        {createElement(screen)}
        <Shown />
      </>
    );
  };
}

const codes = Object.fromEntries((Object.keys(routes) as RouteName[]).map((name) => [name, codeOf(name)])) as Record<
  RouteName,
  Code
>;

/** Fetches a screen's code before it is opened. If it can't be had, the screen says so itself. */
export const preloadScreen = (name: RouteName): Promise<unknown> => codes[name].load().catch(() => undefined);

/**
 * The one check for every page about to show, whichever way it comes: the browser's back button also knows pages from
 * before somebody signed in or out. They lead to where the person who is here begins.
 */
function forWhoeverIsHere(name: RouteName, Screen: ComponentType): ComponentType {
  return function Page() {
    const signedIn = useMain(({ awsUser }) => awsUser !== null);
    const isChild = useMain(({ awsUser }) => awsUser?.acccountType === 'child');
    const { params } = useRoute();
    const focused = useIsFocused();
    const allowed = mayShow(name, params, signedIn, isChild);
    useEffect(() => {
      if (!allowed && focused) startOver(signedIn ? 'DashBoard' : 'PreAuthScreen');
    }, [allowed, focused, signedIn]);
    return allowed && <Screen />;
  };
}

export const screens = Object.fromEntries(
  Object.entries(codes).map(([name, code]) => [name, forWhoeverIsHere(name as RouteName, toScreen(code))]),
) as Record<RouteName, ComponentType>;

/** A part of a page whose code comes when it is opened. */
export const partOf = (fetch: Fetch): ComponentType => toScreen(new Code(fetch));

/** The tabs of the dashboard that don't come with it. */
export const tabScreens = Object.fromEntries(
  Object.entries<Tab>(tabs).map(([name, { screen }]) => [
    name,
    screen ? screens[screen] : toScreen(codeOf(name as TabName)),
  ]),
) as Record<TabName, ComponentType>;
