import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native';

import type { RouteName } from './routes.ts';

export type Screens = Record<RouteName, object | undefined>;

/** The way to every screen for code that stands outside of them. */
export const navigation = createNavigationContainerRef<Screens>();

/** Opens a page above those that are open; the dashboard, which is below them, comes up again. */
export const goTo = (name: RouteName, params?: object): void =>
  navigation.dispatch(
    name === 'DashBoard' ? CommonActions.navigate(name, params, { pop: true }) : StackActions.push(name, params),
  );

/** Leads on from a page that nobody should come back to. */
export const replaceWith = (name: RouteName, params?: object): void =>
  navigation.dispatch(StackActions.replace(name, params));

/** Whether the app is still on its way to the first page. */
export const isStarting = (): boolean =>
  !navigation.isReady() || navigation.getRootState()?.routes[0]?.name === 'Splash';

/** Drops every page that is open and begins with this one. The splash screen finds its way by itself. */
export function startOver(name: RouteName): void {
  if (!isStarting()) navigation.resetRoot({ routes: [{ name }] });
}
