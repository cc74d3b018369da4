import { appScheme, serverUrl } from '../device/config.ts';
import type { SignedInUser } from '../state/main.ts';
import type { NavigationIntent } from '../state/navigationIntent.ts';
import { decoded, placeOf } from './addresses.ts';
import { routes, type Route, type RouteName, type TabName } from './routes.ts';
import { pagesBelow, recallTrail } from './trail.ts';

/** The schemes under which phones hand addresses to the app: its own, and that of texts which other apps share. */
const ownScheme = 'narevo://';
const shareScheme = 'narevoshare://';

/** What an address from outside asks for. Sign-in pages and shares come back to the app by addresses, too. */
export function intentOf(address: string): Partial<NavigationIntent> | undefined {
  const scheme = address.slice(0, address.indexOf('://') + 3).toLowerCase();
  if (scheme === shareScheme) return { sharedData: decoded(address.slice(scheme.length)), sharedMimeType: 'text' };
  if (scheme === appScheme || address.startsWith(`${ownScheme}expo-sharing`)) return undefined;
  return { deeplink: address };
}

export type Destination =
  | { name: RouteName; params?: object }
  /** One of our own short links: the server knows where it leads. */
  | { link: string }
  /** A person whose record has to be looked up. */
  | { person: string }
  /** Visitors may open a journal if it is open to everybody. */
  | { visit: string }
  /** Nobody is signed in: it has to wait for that. */
  | 'later'
  /** One of our addresses, but there is nothing. */
  | 'nowhere';

const inTab = (screen: TabName, params: object): Destination => ({ name: 'DashBoard', params: { screen, params } });
const journal = (storyId: string): Destination => ({ name: 'NewStoryDetailsContainer', params: { storyId } });

/** The path of an address of ours, however it came. */
function pathOf(address: string): string | undefined {
  if (address.startsWith(ownScheme)) return `/${address.slice(ownScheme.length)}`;
  return address.startsWith(`${serverUrl()}/`) ? address.slice(serverUrl().length) : undefined;
}

/**
 * Whether a page is for whoever is here: the ways in are closed to those who are in, all others to visitors, and some to
 * children.
 */
export function mayShow(name: RouteName, params: object | undefined, signedIn: boolean, isChild = false): boolean {
  const { open, guests, grownUps }: Route = routes[name];
  if (isChild && grownUps) return false;
  if (open) return open === 'everybody' || !signedIn;
  return signedIn || (guests !== undefined && guests in (params ?? {}));
}

function ofLink(address: string, signedIn: boolean): Destination | undefined {
  const path = pathOf(address);
  if (path === undefined) return undefined;
  const parts = path.split(/[?#]/, 1)[0]!.split('/').filter(Boolean);
  if (parts[0] === 'l' && parts[1]) return { link: parts[1] };
  const place = placeOf(path);
  // Older addresses name the person invited after the journal.
  const storyId =
    parts[0] === 'storybook'
      ? parts[1]
      : place?.name === 'NewStoryDetailsContainer'
        ? place.params?.['storyId']
        : undefined;
  if (storyId) return signedIn ? journal(storyId) : { visit: storyId };
  if (!place) return 'nowhere';
  if (place.name === 'Splash') return undefined;
  const { open, handed, kept }: Route = routes[place.name];
  const before = recallTrail().pages.at(-1);
  const params = kept && before?.name === place.name ? before.params : undefined;
  if (params) return mayShow(place.name, params, signedIn) ? { name: place.name, params } : undefined;
  // What the page was handed is gone with a reload; the one below it is still of use.
  if (handed) {
    const below = pagesBelow(place.name).at(-1);
    return below && mayShow(below.name, below.params, signedIn) ? below : undefined;
  }
  if (open) return mayShow(place.name, place.params, signedIn) ? place : undefined;
  if (place.name === 'DashBoard' && !place.params) return undefined;
  if (!signedIn) return 'later';
  return place.params?.['userId'] ? { person: place.params['userId'] } : place;
}

function ofMessage(note: Partial<Record<string, string>>, isChild: boolean): Destination | undefined {
  const { atype, targetTargetStorybookId, targetUserId, groupArn, teamId } = note;
  if (atype === 'storybook' && targetTargetStorybookId) return journal(targetTargetStorybookId);
  if (atype === 'userprofile' && targetUserId) return { person: targetUserId };
  if (atype === 'chat' && groupArn && !isChild) return inTab('Chat', { groupArn, fromNotification: true });
  if (atype === 'team') return inTab('HomeNavigator', { tab: 'teams', teamId });
  return undefined;
}

const fileKinds = [
  ['Image', 'image/', /\.(png|jpe?g|heic|webp|gif)$/i],
  ['Video', 'video/', /\.(mov|mp4|m4v|avi)$/i],
] as const;

function ofShare(sharedData: string, type: string | null): Destination {
  const isText = !type || type.startsWith('text');
  const kind = fileKinds.find(([, start, ending]) => type?.startsWith(start) || (!isText && ending.test(sharedData)));
  return { name: 'SelectJournal', params: { sharedData, mimeType: kind?.[0] ?? 'text' } };
}

/** Where something that came from outside leads the person who is here; nowhere if it isn't for them. */
export function destinationOf(intent: NavigationIntent, person: SignedInUser | null): Destination | undefined {
  const { deeplink, pushNote, sharedData, sharedMimeType } = intent;
  if (deeplink !== null) return ofLink(deeplink, person !== null);
  if (pushNote === null && sharedData === null) return undefined;
  if (!person) return 'later';
  return pushNote ? ofMessage(pushNote, person.acccountType === 'child') : ofShare(sharedData!, sharedMimeType);
}
