import { routes, type RouteName } from './routes.ts';

export interface Place {
  name: RouteName;
  params?: Record<string, string>;
}

const patterns = (Object.keys(routes) as RouteName[]).map((name) => ({ name, parts: routes[name].address.split('/').filter(Boolean) }));
const decoded = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/** The route that an address of ours leads to. */
export function placeOf(address: string): Place | undefined {
  const given = address.split(/[?#]/, 1)[0]!.split('/').filter(Boolean).map(decoded);
  for (const { name, parts } of patterns) {
    if (parts.length !== given.length || !parts.every((part, at) => part.startsWith(':') || part === given[at])) continue;
    const params = Object.fromEntries(parts.flatMap((part, at) => (part.startsWith(':') ? [[part.slice(1), given[at]!]] : [])));
    return Object.keys(params).length ? { name, params } : { name };
  }
  return undefined;
}

/** The address of a route. Only what its pattern names gets in: other parameters are records, or nobody's business. */
export function addressOf(name: RouteName, params: Record<string, unknown> = {}): string {
  const parts = routes[name].address.split('/').map((part) => {
    if (!part.startsWith(':')) return part;
    const value = params[part.slice(1)];
    return typeof value === 'string' ? encodeURIComponent(value) : '';
  });
  return parts.join('/').replace(/\/+$/, '') || '/';
}
