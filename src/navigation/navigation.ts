import { CommonActions, createNavigationContainerRef, StackActions, useRoute } from '@react-navigation/native';

import { movePage } from '../device/movement';
import { keptOf } from './addresses.ts';
import { tabs, type ParamsOf, type RouteName } from './routes.ts';

type Optional<Params> = Record<never, never> extends Params ? Params | undefined : Params;
export type Screens = { [Name in RouteName]: Optional<ParamsOf<Name>> };

/** The way to every screen for code that stands outside of them. */
export const navigation = createNavigationContainerRef<Screens>();

/** A screen's parameters as the last argument of a call: left out where it takes none, or needs none. */
type Given<Name extends RouteName> =
  ParamsOf<Name> extends undefined
    ? []
    : Record<never, never> extends ParamsOf<Name>
      ? [params?: ParamsOf<Name>]
      : [params: ParamsOf<Name>];

/** A page and what it takes, where both come from outside, such as an address. */
export interface Place {
  name: RouteName;
  params?: object;
}

/** The open page, whose it is where it is a journal's, and whether it is a tab of the dashboard. */
function here() {
  const route = navigation.isReady() ? navigation.getCurrentRoute() : undefined;
  const { storyId } = route?.name === 'NewStoryDetailsContainer' ? keptOf(route).params : {};
  return { key: route?.key, journal: storyId as string | undefined, tab: route !== undefined && route.name in tabs };
}

/** Changes of the page that a movement is still to make. */
let coming = 0;

/** Changes the page in a movement, where the device or browser has one. */
export function move(change: () => void): void {
  coming++;
  movePage(() => {
    coming--;
    const before = here();
    change();
    const after = here();
    if (before.key === after.key) return undefined;
    return { from: before.journal, to: after.journal, tab: before.tab && after.tab };
  });
}

/**
 * Remembers the open page. What this gives leads on from there once something is done, unless its person has gone on by
 * themselves meanwhile.
 */
export function fromHere(): (go: () => void) => void {
  let { key } = here();
  // Whoever is on the way to another page is there already.
  if (coming) move(() => void ({ key } = here()));
  return (go) => {
    if (here().key === key) go();
  };
}

const same = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** Whether this is the open page, as after a second quick press, or a link to where somebody is. */
function isOpen({ name, params = {} }: Place): boolean {
  const route = navigation.getCurrentRoute();
  if (route?.name !== name) return false;
  const now = (route.params ?? {}) as Record<string, unknown>;
  const asked = Object.entries(params) as [string, unknown][];
  return same(keptOf({ name, params }), keptOf(route)) && asked.every(([field, value]) => same(value, now[field]));
}

/**
 * Opens a page above those that are open, though never above itself: Back would lead nowhere. The dashboard, which is below
 * them, comes up again.
 */
export function openPlace(place: Place): void {
  const { name, params } = place;
  move(() => {
    if (name === 'DashBoard') navigation.dispatch(CommonActions.navigate(name, params, { pop: true }));
    else if (!isOpen(place)) navigation.dispatch(StackActions.push(name, params));
  });
}

/** The pages that are open above the dashboard, the upper ones last. */
export const openPages = (): Place[] =>
  (navigation.getRootState()?.routes ?? [])
    .filter(({ name }) => name !== 'DashBoard')
    .map(({ name, params }) => ({ name: name as RouteName, ...(params && { params }) }));

export const goTo = <Name extends RouteName>(name: Name, ...[params]: Given<Name>): void => openPlace({ name, params });

/** Leads on from a page that nobody should come back to. */
export function replaceWith<Name extends RouteName>(name: Name, ...[params]: Given<Name>): void {
  move(() => navigation.dispatch(StackActions.replace(name, params)));
}

/** Leaves so many pages, the upper ones first. */
export function closePages(count: number): void {
  if (count > 0) move(() => navigation.dispatch(StackActions.pop(count)));
}

/** Back to a page that is open below; where there is none, it takes the place of this one. */
export const backTo = <Name extends RouteName>(name: Name, ...[params]: Given<Name>): void =>
  move(() => navigation.dispatch(StackActions.popTo(name, params)));

/** What the screen of that route was opened with. A page that came back without anything has none of it. */
export const useParams = <Name extends RouteName>(_name: Name): NonNullable<ParamsOf<Name>> =>
  (useRoute().params ?? {}) as NonNullable<ParamsOf<Name>>;

/** Whether the app is still on its way to the first page. */
export const isStarting = (): boolean =>
  !navigation.isReady() || navigation.getRootState()?.routes[0]?.name === 'Splash';

/** Drops every page that is open and begins with this one. The splash screen finds its way by itself. */
export function startOver(name: RouteName): void {
  if (!isStarting()) navigation.resetRoot({ routes: [{ name }] });
}
