import { kept } from '../state/kept.ts';
import { refusalOf, send } from './request.ts';

/** The server promises at least this long. */
const LIFETIME = 604_800_000;
const MOST_REMEMBERED = 500;
const MOST_AT_ONCE = 50;

type Remembered = Map<string, { url: string; since: number }>;
let remembered: Promise<Remembered> | undefined;
/** The same, once it has been read. */
let atHand: Remembered | undefined;
let saving: ReturnType<typeof setTimeout> | undefined;

const recall = (): Promise<Remembered> =>
  (remembered ??= kept.mediaAddresses
    .get()
    // Files also show where nothing can be remembered.
    .catch(() => null)
    .then((known) => (atHand = new Map(known))));

/** An address that is remembered and still good. */
function addressIn(all: Remembered | undefined, path: string): string | null {
  const known = all?.get(path);
  return known && Date.now() - known.since < LIFETIME ? known.url : null;
}

/** The same without waiting for anything. */
export const addressAtHand = (path: string): string | null => addressIn(atHand, path);

const save = () => {
  saving = undefined;
  recall()
    .then((all) => kept.mediaAddresses.set([...all].slice(-MOST_REMEMBERED)))
    .catch(console.error);
};

/** For signing out: what one person may see is not the next one's. */
export function forgetMediaAddresses(): void {
  clearTimeout(saving);
  saving = undefined;
  remembered = undefined;
  atHand = undefined;
}

interface Asker {
  resolve: (url: string | null) => void;
  reject: (error: unknown) => void;
}
let waiting = new Map<string, Asker[]>();

/** Rows of a list ask at the same time, and go in one request. */
const ask = (path: string): Promise<string | null> =>
  new Promise((resolve, reject) => {
    if (!waiting.size) setTimeout(() => void askTogether(), 10);
    waiting.set(path, [...(waiting.get(path) ?? []), { resolve, reject }]);
    if (waiting.size === MOST_AT_ONCE) void askTogether();
  });

async function askTogether(): Promise<void> {
  const asked = [...waiting];
  waiting = new Map();
  if (!asked.length) return;
  try {
    const response = await send(
      `/media-address?${asked.map(([path]) => `path=${encodeURIComponent(path)}`).join('&')}`,
    );
    if (!response.ok) throw await refusalOf(response);
    const { urls } = (await response.json()) as { urls: (string | null)[] };
    for (const [place, [, askers]] of asked.entries()) for (const { resolve } of askers) resolve(urls[place] ?? null);
  } catch (error) {
    for (const [, askers] of asked) for (const { reject } of askers) reject(error);
  }
}

/**
 * An address under which a stored file can be read, or null if there is none for this person. It is remembered while it
 * is good. `fresh` asks the server all the same, and falls back on memory when there is no answer.
 */
export async function mediaAddress(path: string, fresh = false): Promise<string | null> {
  const all = await recall();
  const good = addressIn(all, path);
  if (good && !fresh) return good;
  try {
    const url = await ask(path);
    all.delete(path);
    if (url) all.set(path, { url, since: Date.now() });
    saving ??= setTimeout(save, 1000);
    return url;
  } catch {
    return good;
  }
}
