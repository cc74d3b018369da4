import type { LinkingOptions, NavigationState, PartialState } from '@react-navigation/native';

import { passTwin, takeStep } from '../device/covers';
import { leaveTwin, noteAddress, pageAddress } from '../device/links';
import { watchSteps } from '../device/movement';
import { withdrawQuestions } from '../messages/questions.ts';
import { addressOf } from '../navigation/addresses.ts';
import { mayShow } from '../navigation/destinations.ts';
import { move, navigation, type Screens } from '../navigation/navigation.ts';
import { tabs, type RouteName, type TabName } from '../navigation/routes.ts';
import { isAhead, isTwin, noteTrail, pagesBefore } from '../navigation/trail.ts';
import { MainContext } from '../state/main.ts';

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
 * What to show at an entry of the browser's history that the app doesn't know, as after a reload. It comes at once, all
 * of it: pages that open one after the other would be new entries, and Forward would lead nowhere. Where nobody has
 * written down what it was, the splash screen finds the way in.
 */
function stateHere(): PartialState<NavigationState<Screens>> {
  const { awsUser } = MainContext.get();
  const isChild = awsUser?.acccountType === 'child';
  const pages = pagesBefore();
  const may = pages?.every(({ name, params }) => mayShow(name, params, awsUser !== null, isChild));
  // Visitors have no home below their pages.
  if (!may || !(awsUser || pages?.length)) return { routes: [{ name: 'Splash' }] };
  return { routes: [...(awsUser ? [{ name: 'DashBoard' } as const] : []), ...(pages ?? [])] };
}

/** Keeps the browser's address and its back button in step with the app. */
export const linking: LinkingOptions<Screens> = {
  prefixes: [],
  getInitialURL: () => null,
  subscribe: () => undefined,
  getStateFromPath: stateHere,
  getPathFromState: addressOfState,
};

/**
 * Pages move also where the browser's own Back and Forward lead to them. Its history follows the app's ways, too: then
 * the page is there already. Gives what ends that.
 */
export function moveWithBrowser(): () => void {
  /** Where the browser's last step has led, while the pages have yet to follow. */
  let ahead: string | undefined;
  /** The app itself goes from one place of a page to another one. */
  let leaving = false;
  const isThere = () => {
    const state = navigation.getRootState();
    return !state || addressOfState(state) === pageAddress();
  };
  // The browser's history follows the app's a moment later.
  const settle = () =>
    setTimeout(() => {
      if (ahead !== undefined || !isThere()) return;
      noteTrail();
      leaving ||= leaveTwin();
    });
  const leave = () => {
    if (takeStep(isAhead())) return false;
    withdrawQuestions();
    return true;
  };
  const follow = (go: () => void) => {
    ahead = undefined;
    go();
    settle();
  };
  const pass = () => {
    const own = leaving;
    leaving = false;
    if (!isTwin()) return false;
    if (!own) passTwin();
    return true;
  };
  const stopSteps = watchSteps(
    (go) => {
      if (pass()) return;
      if (isThere()) return follow(go);
      if (!leave()) return;
      ahead = pageAddress();
      move(() => {
        // What has changed on the page before since then, the router has noted at the place of this one.
        if (ahead !== undefined) noteAddress(ahead);
        // Of several quick steps the first one leads all the way.
        if (isThere()) ahead = undefined;
        else follow(go);
      });
    },
    () => pass() || !leave(),
  );
  const stopSettling = navigation.addListener('state', settle);
  return () => {
    stopSteps();
    stopSettling();
  };
}
