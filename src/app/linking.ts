import type { LinkingOptions, NavigationState, PartialState } from '@react-navigation/native';

import { pageAddress } from '../device/links';
import { watchSteps } from '../device/movement';
import { addressOf } from '../navigation/addresses.ts';
import { move, navigation, type Screens } from '../navigation/navigation.ts';
import { tabs, type RouteName, type TabName } from '../navigation/routes.ts';

type State = NavigationState | PartialState<NavigationState>;

function addressOfState(state: State): string {
  const route = state.routes[state.index ?? state.routes.length - 1]!;
  const params = route.params as Record<string, unknown> | undefined;
  if (route.name === 'Splash') return pageAddress();
  if (route.name !== 'DashBoard') return addressOf(route.name as RouteName, params);
  const inner = route.state;
  const tab = inner ? inner.routes[inner.index ?? 0]?.name : params?.['screen'];
  return tabs[tab as TabName]?.address ?? '/';
}

/**
 * Keeps the browser's address and its back button in step with the app.
 * Whatever the address, the way in leads through the splash screen: it knows whether anybody is signed in.
 */
export const linking: LinkingOptions<Screens> = {
  prefixes: [],
  getInitialURL: () => null,
  subscribe: () => undefined,
  getStateFromPath: () => ({ routes: [{ name: 'Splash' }] }),
  getPathFromState: addressOfState,
};

/**
 * Pages move also where the browser's own Back and Forward lead to them. Its history follows the app's ways, too: then
 * the page is there already. Gives what ends that.
 */
export const moveWithBrowser = (): (() => void) =>
  watchSteps((go) => {
    const isThere = () => {
      const state = navigation.getRootState();
      return !state || addressOfState(state) === pageAddress();
    };
    if (isThere()) go();
    // Of several quick steps the first one leads all the way.
    else move(() => isThere() || go());
  });
