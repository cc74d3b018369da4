/** A browser that refuses to remember anything shows the app all the same. */
function memory(): Storage | undefined {
  try {
    return sessionStorage;
  } catch {
    return undefined;
  }
}

/** Keeps something as long as the tab, reloads included. Everybody at this browser can read it: no place for secrets. */
export function remember(name: string, value: object | null): void {
  const kept = memory();
  // Should there be no room, then nothing is there rather than what was before.
  kept?.removeItem(name);
  try {
    if (value) kept?.setItem(name, JSON.stringify(value));
  } catch (error) {
    console.warn('There is no room to remember this.', name, error);
  }
}

export const recall = <Value extends object>(name: string): Value | undefined =>
  (JSON.parse(memory()?.getItem(name) ?? 'null') as Value | null) ?? undefined;

const here = (): string | undefined => {
  const { id } = (history.state ?? {}) as { id?: string };
  return id && `page ${id}`;
};

let beginning: string | undefined;

/** The same for one entry of the browser's history: it is there after a reload, and for no other visit to the address. */
export function rememberHere(value: object): void {
  const name = here();
  beginning ??= name;
  if (name) remember(name, value);
}

export function recallHere<Value extends object>(): Value | undefined {
  const name = here();
  return name ? recall<Value>(name) : undefined;
}

/** Whether this is the entry at which the app was loaded. */
export const beganHere = (): boolean => beginning !== undefined && here() === beginning;

const OWNER = 'owner';
const owner = recall<{ person: string }>(OWNER);
let claimed = owner?.person;

let ending = false;

/** The page is about to be read anew. The next one has to know for whom this one was. */
export const endClaims = (): void => void (ending = true);

/** Notes who uses this tab, "" for a visitor. What was kept for somebody else goes. */
export function claimPage(person: string): void {
  if (ending || claimed === person) return;
  claimed = person;
  memory()?.clear();
  if (person) remember(OWNER, { person });
}

/**
 * Whether the browser has brought back a page that somebody else had open, such as a tab from yesterday. A page that is
 * opened by its address has no state yet.
 */
export const isLeftBehind = (person: string): boolean =>
  owner !== undefined && owner.person !== person && history.state !== null;

const byLink = history.state === null && location.pathname !== '/';

/** Whether the app was opened by the address of a page, and not by a reload. */
export const cameByLink = (): boolean => byLink;
export const noteLink = (): void => undefined;
