import { createHash } from 'node:crypto';

import type { Accounts } from './index.ts';

/** Who is asking, as the session says. */
export interface Caller {
  id: string;
}

const remembered = 5_000;

/** Looks up who is asking. An answer is remembered for a few seconds, and forgotten at once when a session ends. */
export class Sessions {
  readonly #accounts: Accounts;
  readonly #known = new Map<string, { until: number; caller: Promise<Caller | undefined> }>();

  constructor(accounts: Accounts) {
    this.#accounts = accounts;
  }

  whoIs = (headers: Headers): Promise<Caller | undefined> => {
    const shown = `${headers.get('authorization') ?? ''}\n${headers.get('cookie') ?? ''}`;
    if (shown === '\n') return Promise.resolve(undefined);
    const key = createHash('sha256').update(shown).digest('base64');
    const known = this.#known.get(key);
    if (known && known.until > Date.now()) return known.caller;
    const caller = this.#look(headers);
    if (this.#known.size > 10_000) this.#known.clear();
    this.#known.set(key, { until: Date.now() + remembered, caller });
    caller.catch(() => this.#known.delete(key));
    return caller;
  };

  forget = (): void => this.#known.clear();

  async #look(headers: Headers): Promise<Caller | undefined> {
    const found = await this.#accounts.api.getSession({ headers });
    return found ? { id: found.user.id } : undefined;
  }
}
