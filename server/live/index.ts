import pg from 'pg';

import type { Database, Querier } from '../db/index.ts';
import { log } from '../log.ts';

type Listener = (payload: string) => void;

/** Milliseconds between two questions on the line, and for an answer. Some networks forget a quiet one, and tell neither side. */
const patience = { heartbeat: 20_000, timeout: 10_000 };

/**
 * Live events between servers, through the database: what one announces, all hear.
 * An event counts only when its transaction holds.
 */
export class Live {
  readonly #url: string;
  readonly #listeners = new Map<string, Set<Listener>>();
  #client: pg.Client | undefined;
  readonly #afterGap: (() => void)[] = [];
  #answer: Promise<boolean> | undefined;
  #closed = false;
  readonly #timeout: number;
  readonly #watch: NodeJS.Timeout;

  constructor(url: string, { heartbeat, timeout } = patience) {
    this.#url = url;
    this.#timeout = timeout;
    this.#watch = setInterval(() => void this.#look(), heartbeat).unref();
  }

  async start(): Promise<void> {
    const client = new pg.Client({
      connectionString: this.#url,
      keepAlive: true,
      connectionTimeoutMillis: this.#timeout,
      query_timeout: this.#timeout,
    });
    this.#client = client;
    client.on('notification', ({ channel, payload }) => {
      for (const listener of this.#listeners.get(channel) ?? [])
        try {
          listener(payload ?? '');
        } catch (error) {
          // A server of another version may word it otherwise, and this one goes on.
          log.error('an event cannot be read', error);
        }
    });
    client.on('error', (error) => this.#again(client, error));
    await client.connect();
    for (const channel of this.#listeners.keys()) await client.query(`listen "${channel}"`);
  }

  /** A connection may tell more than once that it is broken. */
  #again(broken: pg.Client | undefined, error: unknown): void {
    if (this.#closed || !broken || this.#client !== broken) return;
    this.#client = undefined;
    log.warn('live events are interrupted', error);
    broken.end().catch(() => undefined);
    setTimeout(() => {
      if (this.#closed) return;
      this.start().then(
        () => this.#afterGap.forEach((look) => look()),
        (next: unknown) => this.#again(this.#client, next),
      );
    }, 1000).unref();
  }

  async listen(channel: string, listener: Listener): Promise<() => void> {
    const before = this.#listeners.get(channel);
    const listeners = before ?? new Set();
    listeners.add(listener);
    this.#listeners.set(channel, listeners);
    if (!before) await this.#client?.query(`listen "${channel}"`);
    return () => void listeners.delete(listener);
  }

  /** Has somebody look anew when events are heard again after some may have been missed. */
  onGap(look: () => void): void {
    this.#afterGap.push(look);
  }

  /** A payload may have 8,000 bytes: send what changed, not its content. */
  static async tell(on: Querier | Database, channel: string, payload: string): Promise<void> {
    await on.query('select pg_notify($1, $2)', [channel, payload]);
  }

  /** Whether the database answers, on a line that no request keeps busy. */
  isWell(): Promise<boolean> {
    // However many want to know, the line is asked once.
    this.#answer ??= this.#ask().finally(() => (this.#answer = undefined));
    return this.#answer;
  }

  async #ask(): Promise<boolean> {
    const answer = await this.#client?.query('select 1').catch(() => undefined);
    return answer !== undefined;
  }

  async #look(): Promise<void> {
    const client = this.#client;
    if (client && !(await this.isWell())) this.#again(client, new Error('the database does not answer'));
  }

  async stop(): Promise<void> {
    this.#closed = true;
    clearInterval(this.#watch);
    await this.#client?.end();
  }
}
