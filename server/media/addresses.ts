import { createHmac, timingSafeEqual } from 'node:crypto';

import { LRUCache } from 'lru-cache';

const day = 86_400;
const validDays = 7;
const mostKnown = 50_000;

/** Whoever may see one copy of a picture may see the others: the app takes the one that its place needs. */
const anySize = /(?<=^resizedImages\/)\w+(?=\/)/;

export interface Opened {
  /** Whom the address was made for; nobody for a visitor. */
  viewer: string | null;
  /** The seconds for which it is still good. */
  remaining: number;
}

/** Addresses of one file for one person, good for at least seven days as long as that person may see the file. */
export class Addresses {
  readonly #key: string;
  readonly #known = new LRUCache<string, string>({ max: mostKnown });
  #today = 0;

  constructor(key: string) {
    this.#key = key;
  }

  /** The path with its seal. It stays the same until midnight, so that browsers keep the file. */
  seal(path: string, viewer: string | null): string {
    const today = Math.floor(Date.now() / 1000 / day);
    if (today !== this.#today) this.#known.clear();
    this.#today = today;
    const key = `${viewer ?? ''} ${path}`;
    let sealed = this.#known.get(key);
    if (!sealed) {
      const until = (today + 1 + validDays) * day;
      const query = new URLSearchParams({ ...(viewer !== null && { for: viewer }), until: String(until) });
      sealed = `${path}?${query.toString()}&seal=${this.#sealOf(path, viewer, until)}`;
      this.#known.set(key, sealed);
    }
    return sealed;
  }

  /** What an address opens, nothing if it was not made here or is too old. */
  open(path: string, query: URLSearchParams): Opened | undefined {
    const until = Number(query.get('until'));
    const viewer = query.get('for');
    const given = Buffer.from(query.get('seal') ?? '');
    const right = Buffer.from(this.#sealOf(path, viewer, until));
    if (given.length !== right.length || !timingSafeEqual(given, right)) return undefined;
    const remaining = Math.floor(until - Date.now() / 1000);
    return remaining > 0 ? { viewer, remaining } : undefined;
  }

  #sealOf(path: string, viewer: string | null, until: number): string {
    return createHmac('sha256', this.#key)
      .update(JSON.stringify([path.replace(anySize, ''), viewer, until]))
      .digest('base64url')
      .slice(0, 22);
  }
}
