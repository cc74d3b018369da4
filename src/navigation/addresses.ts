import { routes, tabs, type Route, type RouteName, type TabName } from './routes.ts';

export interface Place {
  name: RouteName;
  params?: Record<string, string>;
}

const patternOf = (address: string) => address.split('/').filter(Boolean);

const patterns: { place: Place; parts: string[] }[] = [
  // Some tabs show what is also a page of its own; their address leads to the tab.
  ...(Object.keys(tabs) as TabName[])
    .filter((tab) => tab !== 'HomeNavigator' && !(tab in routes))
    .map((tab) => ({
      place: { name: 'DashBoard', params: { screen: tab } } as const,
      parts: patternOf(tabs[tab].address),
    })),
  ...(Object.keys(routes) as RouteName[]).map((name) => ({ place: { name }, parts: patternOf(routes[name].address) })),
];

/** The text as it was written. One that was never encoded stays as it is. */
export const decoded = (text: string): string => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/** The route that an address of ours leads to. */
export function placeOf(address: string): Place | undefined {
  const given = address.split(/[?#]/, 1)[0]!.split('/').filter(Boolean).map(decoded);
  for (const { place, parts } of patterns) {
    if (parts.length !== given.length || !parts.every((part, at) => part.startsWith(':') || part === given[at]))
      continue;
    const named = parts.flatMap((part, at) => (part.startsWith(':') ? [[part.slice(1), given[at]!]] : []));
    // The router takes each record of parameters only once.
    const params = { ...place.params, ...Object.fromEntries(named) } as Record<string, string>;
    return { name: place.name, ...(Object.keys(params).length && { params }) };
  }
  return undefined;
}

/** Screens are often handed a whole record; its id is what an address can hold. */
const records: Record<string, string> = { storyId: 'storyObject', userId: 'narevoUser' };

type Params = Partial<Record<string, unknown>>;

const named = (params: Params, field: string): unknown =>
  params[field] ?? (params[records[field] ?? ''] as { id?: unknown } | null | undefined)?.id;

/** Of an open page, what a browser may write down to find it again: what its address names, and what is kept. */
export function keptOf({ name, params = {} }: { name: RouteName; params?: object }) {
  const { address, kept = [] }: Route = routes[name];
  const fields = [...patternOf(address).flatMap((part) => (part.startsWith(':') ? [part.slice(1)] : [])), ...kept];
  return { name, params: Object.fromEntries(fields.map((field) => [field, named(params, field)])) };
}

/** The address of a route. Only what its pattern names gets in: other parameters are records, or nobody's business. */
export function addressOf(name: RouteName, params: Params = {}): string {
  const parts = routes[name].address.split('/').map((part) => {
    if (!part.startsWith(':')) return part;
    const value = named(params, part.slice(1));
    return typeof value === 'string' ? encodeURIComponent(value) : '';
  });
  return parts.join('/').replace(/\/+$/, '') || '/';
}
