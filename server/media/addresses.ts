import { createHmac, timingSafeEqual } from 'node:crypto';

import { LRUCache } from 'lru-cache';

const day = 86_400;
const validDays = 7;
const mostKnown = 50_000;

/** Addresses that open one file to whoever holds them, for at least seven days. */
export class Addresses {
  readonly #key: string;
  readonly #known = new LRUCache<string, string>({ max: mostKnown });
  #today = 0;

  constructor(key: string) {
    this.#key = key;
  }

  /** The path with its seal. It stays the same until midnight, so that browsers keep the file. */
  seal(path: string): string {
    const today = Math.floor(Date.now() / 1000 / day);
    if (today !== this.#today) this.#known.clear();
    this.#today = today;
    let sealed = this.#known.get(path);
    if (!sealed) {
      const until = (today + 1 + validDays) * day;
      sealed = `${path}?until=${until}&seal=${this.#sealOf(path, until)}`;
      this.#known.set(path, sealed);
    }
    return sealed;
  }

  /** The seconds for which an address is still good, 0 if it is not. */
  remaining(path: string, query: URLSearchParams): number {
    const until = Number(query.get('until'));
    const given = Buffer.from(query.get('seal') ?? '');
    const right = Buffer.from(this.#sealOf(path, until));
    if (given.length !== right.length || !timingSafeEqual(given, right)) return 0;
    return Math.max(0, Math.floor(until - Date.now() / 1000));
  }

  #sealOf(path: string, until: number): string {
    return createHmac('sha256', this.#key).update(`${until} ${path}`).digest('base64url').slice(0, 22);
  }
}
