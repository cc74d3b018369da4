import { recallHere, rememberHere } from '../device/tabMemory';
import { keptOf } from './addresses.ts';
import { isStarting, navigation, openPages, type Place } from './navigation.ts';
import { routes, type Route, type RouteName, type TabName } from './routes.ts';

/** What is open: a tab of the dashboard, and the pages above it, the upper ones last. */
interface Trail {
  tab?: TabName;
  pages: readonly Place[];
  /** When this place in the browser's history was opened first. */
  since?: number;
}

/** What was open at this place in the browser's history, before a reload. */
export const recallTrail = (): Trail => recallHere<Trail>() ?? { pages: [] };

const canReturn = ({ name }: Place): boolean => {
  const { handed, kept }: Route = routes[name];
  return !handed || kept !== undefined;
};

/** What was open below this page, as far as it can be opened again. */
export const pagesBelow = (name: RouteName): readonly Place[] => {
  const { pages } = recallTrail();
  return pages.at(-1)?.name === name ? pages.slice(0, -1).filter(canReturn) : [];
};

/** The pages above the dashboard to which the browser's own Back or Forward has led, if a reload has forgotten them. */
export function pagesBefore(): readonly Place[] | undefined {
  const pages = recallHere<Trail>()?.pages;
  const last = pages?.at(-1);
  return last && !canReturn(last) ? undefined : pages?.filter(canReturn);
}

function openTab(): TabName | undefined {
  const tabs = navigation.getRootState()?.routes.find(({ name }) => name === 'DashBoard')?.state;
  return tabs?.routes[tabs.index ?? 0]?.name as TabName | undefined;
}

/** The same of the place where the app is. */
let here = 0;

/** Whether the browser has just gone forward. */
export const isAhead = (): boolean => (recallTrail().since ?? 0) > here;

/** Whether the browser has just gone from one place of the open page to another one of the same. */
export const isTwin = (): boolean => recallTrail().since === here;

/** Has reloads find again what is open, at this place in the browser's history. */
export function noteTrail(): void {
  if (isStarting()) return;
  const tab = openTab();
  here = recallTrail().since ?? Date.now();
  rememberHere({ ...(tab && { tab }), pages: openPages().map(keptOf), since: here } satisfies Trail);
}
