import { useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
import { createElement, useEffect, useState, type ComponentType } from 'react';

import { hideLaunchScreen } from '../device/launch';
import type { TextKey } from '../i18n/index.ts';
import { useMain } from '../state/main.ts';
import { arrived } from './arrivals.ts';
import { mayShow } from './destinations.ts';
import { startOver } from './navigation.ts';
import { routes, tabs, type Route, type RouteName, type Tab, type TabName } from './routes.ts';

type Described = Pick<Route, 'screen' | 'title'>;

/** A screen's code. After a failure, such as a missing network, it is asked for anew when the screen is opened again. */
class Code {
  loaded: ComponentType | undefined;
  #loading: Promise<ComponentType> | undefined;
  readonly #described: Described;

  constructor(described: Described) {
    this.#described = described;
  }

  load = (): Promise<ComponentType> => {
    const { screen, title } = this.#described;
    this.#loading ??= screen
      ? screen().then((module) => (module as { default: ComponentType }).default)
      : import('./Later.tsx').then(({ default: Later }) => () => <Later title={title} />);
    this.#loading.then(
      (component) => (this.loaded = component),
      () => (this.#loading = undefined),
    );
    return this.#loading;
  };
}

let tellShown = () => {};
/** Done once somebody sees a page of the app. What isn't needed for that waits for it. */
export const firstShown = new Promise<void>((resolve) => (tellShown = resolve));

/** The first page that is there to be used takes the place of what the system or browser shows at the start. */
function Shown() {
  const focused = useIsFocused();
  const navigation = useNavigation();
  useEffect(() => {
    if (!focused) return;
    void arrived().then(() => {
      // Something else may have been opened above it, and isn't there yet.
      if (!navigation.isFocused()) return;
      hideLaunchScreen();
      tellShown();
    });
  }, [focused, navigation]);
  return null;
}

/**
 * A screen whose code comes when it is opened; until then the page stays empty in the theme's colour. It waits by itself:
 * React shows what comes out of a Suspense a third of a second late.
 */
function toScreen(code: Code): ComponentType {
  return function Screen() {
    const [{ screen, error }, setCode] = useState<{ screen?: ComponentType | undefined; error?: Error }>({
      screen: code.loaded,
    });
    useEffect(() => {
      if (screen) return;
      code.load().then(
        (loaded) => setCode({ screen: loaded }),
        (error: Error) => setCode({ error }),
      );
    }, [screen]);
    if (error) throw error;
    return (
      screen && (
        <>
          {createElement(screen)}
          <Shown />
        </>
      )
    );
  };
}

const codes = Object.fromEntries(Object.entries(routes).map(([name, route]) => [name, new Code(route)])) as Record<
  RouteName,
  Code
>;

/** Fetches a screen's code before it is opened. If it can't be had, the screen says so itself. */
export const prepareScreen = (name: RouteName): Promise<unknown> => codes[name].load().catch(() => undefined);

/**
 * The one check for every page about to show, whichever way it comes: the browser's back button also knows pages from
 * before somebody signed in or out. They lead to where the person who is here begins.
 */
function forWhoeverIsHere(name: RouteName, Screen: ComponentType): ComponentType {
  return function Page() {
    const signedIn = useMain(({ awsUser }) => awsUser !== null);
    const { params } = useRoute();
    const focused = useIsFocused();
    const allowed = mayShow(name, params, signedIn);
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
export const partOf = (title: TextKey, screen: Route['screen']): ComponentType =>
  toScreen(new Code({ title, ...(screen && { screen }) }));

/** The tabs of the dashboard that don't come with it. */
export const tabScreens = Object.fromEntries(
  Object.entries<Tab>(tabs).map(([name, { screen, title }]) => [
    name,
    screen ? screens[screen] : toScreen(new Code({ title })),
  ]),
) as Record<TabName, ComponentType>;
