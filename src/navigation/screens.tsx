import { useIsFocused } from '@react-navigation/native';
import { createElement, Suspense, use, useEffect, useState, type ComponentType } from 'react';

import { hideLaunchScreen } from '../device/launch';
import { Splash } from '../screens/start/Splash.tsx';
import { arrived } from './arrivals.ts';
import { Later } from './Later.tsx';
import { routes, tabs, type Route, type RouteName, type TabName } from './routes.ts';

type Loadable = Pick<Route, 'screen' | 'title'>;

/** Loads once; after a failure, such as a missing network, anew when the screen is opened again. */
function loader({ screen, title }: Loadable): () => Promise<ComponentType> {
  let loading: Promise<ComponentType> | undefined;
  return () => {
    loading ??= screen ? screen().then((module) => module.default) : Promise.resolve(() => <Later title={title} />);
    loading.catch(() => (loading = undefined));
    return loading;
  };
}

const Loaded = ({ screen }: { screen: Promise<ComponentType> }) => createElement(use(screen));

let tellShown = () => {};
/** Done once somebody sees a page of the app. What isn't needed for that waits for it. */
export const firstShown = new Promise<void>((resolve) => (tellShown = resolve));

/** The first page that is there to be used takes the place of what the system or browser shows at the start. */
function Shown() {
  const focused = useIsFocused();
  useEffect(() => {
    if (!focused) return;
    void arrived().then(() => {
      hideLaunchScreen();
      tellShown();
    });
  }, [focused]);
  return null;
}

/** A screen whose code comes when it is opened; until then the page stays empty in the theme's colour. */
export function toScreen(route: Loadable): ComponentType {
  const load = loader(route);
  return function Screen() {
    const [screen] = useState(load);
    return (
      <Suspense fallback={null}>
        <Loaded screen={screen} />
        <Shown />
      </Suspense>
    );
  };
}

export const screens: Record<RouteName, ComponentType> = {
  ...(Object.fromEntries(Object.entries(routes).map(([name, route]) => [name, toScreen(route)])) as Record<RouteName, ComponentType>),
  Splash,
};

export const tabScreens = Object.fromEntries(
  Object.entries(tabs).map(([name, { screen, title }]) => [
    name,
    typeof screen === 'string' ? screens[screen] : toScreen({ screen, title }),
  ]),
) as Record<TabName, ComponentType>;
