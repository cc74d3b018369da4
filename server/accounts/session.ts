import { createHash } from 'node:crypto';

import { LRUCache } from 'lru-cache';

import { Refusal } from '../errors.ts';
import type { Caller } from '../http.ts';
import { log } from '../log.ts';

/** Finds the session that a request shows, without prolonging it. */
type FindSession = (asked: {
  headers: Headers;
  query: { disableRefresh: true };
}) => Promise<{ user: { id: string }; session: { id: string } } | null>;

interface Known {
  asked: Promise<Caller | undefined>;
  /** Missing until the answer is there. */
  session?: string;
}

/** Milliseconds for which an answer is remembered. */
const remembered = 5_000;
const mostRemembered = 10_000;

const shownBy = (headers: Headers) => {
  const shown = `${headers.get('authorization') ?? ''}\n${headers.get('cookie') ?? ''}`;
  return shown === '\n' ? undefined : createHash('sha256').update(shown).digest('base64');
};

/**
 * Browsers send a cookie along with requests that another page on the same domain has written. What such a page cannot
 * send is a header that names a session.
 */
function trusted(headers: Headers, publicUrl: string | undefined): Headers {
  const from = headers.get('origin')?.replace(/^\w+:\/\//, '');
  if (
    !from ||
    !headers.has('cookie') ||
    from === headers.get('host') ||
    (publicUrl && from === new URL(publicUrl).host)
  )
    return headers;
  const rest = new Headers(headers);
  rest.delete('cookie');
  return rest;
}

/** Looks up who is asking. An answer is remembered for a few seconds, and forgotten at once when its session ends. */
export class Sessions {
  readonly #find: FindSession;
  readonly #publicUrl: string | undefined;
  readonly #known = new LRUCache<string, Known>({ max: mostRemembered, ttl: remembered });

  constructor(find: FindSession, publicUrl: string | undefined) {
    this.#find = find;
    this.#publicUrl = publicUrl;
  }

  whoIs = (given: Headers): Promise<Caller | undefined> => {
    const headers = trusted(given, this.#publicUrl);
    const key = shownBy(headers);
    if (!key) return Promise.resolve(undefined);
    const before = this.#known.get(key);
    if (before) return before.asked;
    const known: Known = { asked: this.#look(headers) };
    this.#known.set(key, known);
    known.asked.then(
      (caller) => (known.session = caller?.session ?? ''),
      () => this.#known.delete(key),
    );
    return known.asked;
  };

  /** A session has ended, here or on another server. Answers still on their way may be from before. */
  ended = (session: string): void => {
    for (const [key, known] of this.#known.entries())
      if (known.session === undefined || known.session === session) this.#known.delete(key);
  };

  /** What these headers stand for may have changed. */
  forget = (headers: Headers): void => {
    const key = shownBy(headers);
    if (key) this.#known.delete(key);
  };

  async #look(headers: Headers): Promise<Caller | undefined> {
    // Prolonging a session needs an answer that carries the new cookie; this one has none.
    const found = await this.#find({ headers, query: { disableRefresh: true } }).catch((error: unknown) => {
      log.warn('nobody can be recognised just now', error);
      throw new Refusal('unavailable', 'nobody can be recognised just now');
    });
    return found ? { id: found.user.id, session: found.session.id } : undefined;
  }
}
