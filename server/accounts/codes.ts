import { randomInt, randomUUID } from 'node:crypto';

import { constantTimeEqual } from 'better-auth/crypto';

import { allow, day, forget } from '../capacity/limits.ts';
import type { Database, Querier } from '../db/index.ts';
import type { Outbox } from '../messages/index.ts';
import { openSealed, seal } from '../secret.ts';
import { codeMessage, codeSeconds } from './messages.ts';
import { refuse } from './refusals.ts';

/** What a code was sent for; it opens nothing else. */
export type Purpose = 'restore' | 'recover' | 'delete' | 'confirm' | 'address' | 'number';

export interface Sent {
  purpose: Purpose;
  /** The account that it is for, or the address where there is none. */
  account: string;
  /** The number that it proves. */
  number?: string;
  /** The e-mail address that it proves. */
  address?: string;
}

/** Tries that one code leaves. */
const wrongCodes = { most: 5, seconds: day };

/** One-time codes for what the account library has none for. They lie sealed beside its own. */
export class Codes {
  readonly #db: Database;
  readonly #outbox: Outbox;
  readonly #key: string;
  readonly #host: string | undefined;

  constructor(db: Database, outbox: Outbox, key: string, host: string | undefined) {
    this.#db = db;
    this.#outbox = outbox;
    this.#key = key;
    this.#host = host;
  }

  /** Whether a code can leave now: text messages of a day come to an end. */
  leaves = async (to: string): Promise<boolean> => !to.startsWith('+') || this.#outbox.textsLeave(true);

  /** Brings a code to an address or number, in the language of the account that one of the owners names. */
  async deliver(to: string, code: string, owners: (string | undefined)[], about?: string): Promise<void> {
    if (!(await this.leaves(to))) throw refuse('TOO_MANY_CODES');
    const [known] = await this.#db.query<{ language: string | null }>(
      `select coalesce(u."languageCodeId", a."language") as "language" from "Account" a left join "NarevoUser" u on u."id" = a."id"
       where a."email" = any($1) or a."id" = any($1)`,
      [owners.filter(Boolean)],
    );
    await this.#outbox.send(codeMessage(to, code, known?.language ?? 'en', this.#host, about));
  }

  /** Draws a code, which `check` knows by this name, and gives what sends it. */
  async draw(name: string, sent: Sent): Promise<(to: string, about?: string) => Promise<void>> {
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    await this.#keep(`code ${name}`, seal(this.#key, JSON.stringify({ ...sent, code })));
    return (to, about) => this.deliver(to, code, [sent.account], about);
  }

  /** What this code was sent for. It can be typed again, since answers get lost, until what it proves has been used. */
  async check(name: string, typed: string): Promise<Sent> {
    const [kept] = await this.#db.query<{ value: string }>(
      `select "value" from "AccountCode" where "identifier" = $1 and "expiresAt" > now()`,
      [`code ${name}`],
    );
    if (!kept) throw refuse('OTP_EXPIRED');
    const { code, ...sent } = JSON.parse(openSealed(this.#key, kept.value)) as Sent & { code: string };
    // Whoever had a code sent uses up the tries of that code alone.
    if (!(await allow(this.#db, `code typed ${name}`, wrongCodes))) throw refuse('TOO_MANY_TRIES');
    if (!constantTimeEqual(code, typed)) throw refuse('INVALID_OTP');
    await forget(this.#db, `code typed ${name}`);
    return sent;
  }

  /** The code is used up. */
  async spend(name: string, on: Querier = this.#db): Promise<void> {
    await on.query('delete from "AccountCode" where "identifier" = $1', [`code ${name}`]);
  }

  /** Remembers for ten minutes that the right code has been typed. */
  prove = (name: string, { purpose, account }: Sent): Promise<void> => this.#keep(`proved ${purpose} ${account}`, name);

  /** Whether it has; a proof is good for one use, which is over only if the transaction holds. */
  async use(tx: Querier, purpose: Purpose, account: string): Promise<boolean> {
    const used = await tx.query(
      `delete from "AccountCode" where "identifier" = $1 returning "value" as "name", "expiresAt" > now() as "valid"`,
      [`proved ${purpose} ${account}`],
    );
    for (const { name } of used) await this.spend(String(name), tx);
    return used.some(({ valid }) => valid === true);
  }

  async #keep(identifier: string, value: string): Promise<void> {
    await this.#db.query(
      `with before as (delete from "AccountCode" where "identifier" = $2)
       insert into "AccountCode" ("id", "identifier", "value", "expiresAt", "createdAt", "updatedAt")
       values ($1, $2, $3, now() + make_interval(secs => $4), now(), now())`,
      [randomUUID(), identifier, value, codeSeconds],
    );
  }
}
