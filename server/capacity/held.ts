import type { ServerResponse } from 'node:http';
import { finished } from 'node:stream';

import { Refusal } from '../errors.ts';
import { spared } from '../memory.ts';

const MB = 1024 * 1024;

/**
 * Long requests and answers lie in the memory while somebody is served. Counts these bytes for each person, so that nobody
 * takes the memory of everybody.
 */
export class Held {
  #all = 0;
  readonly #held = new Map<string, number>();
  readonly #refusal: string;
  readonly #mostOfOne: number;
  readonly #mostOfAll: number;

  constructor(refusal: string, mostOfOne = spared(64 * MB), mostOfAll = spared(256 * MB)) {
    this.#refusal = refusal;
    this.#mostOfOne = mostOfOne;
    this.#mostOfAll = mostOfAll;
  }

  /** Refuses somebody for whom enough is held. When there is much for all, whoever has nothing there still gets in. */
  check(who: string): void {
    const own = this.#held.get(who) ?? 0;
    if (own > this.#mostOfOne || (own > 0 && this.#all > this.#mostOfAll)) throw new Refusal('tooMany', this.#refusal);
  }

  /** Until the response has ended; then it also calls `done`. */
  add(who: string, size: number, response: ServerResponse, done?: () => void): void {
    this.#count(who, size);
    finished(response, () => {
      this.#count(who, -size);
      done?.();
    });
  }

  #count(who: string, size: number): void {
    this.#all += size;
    const own = (this.#held.get(who) ?? 0) + size;
    if (own) this.#held.set(who, own);
    else this.#held.delete(who);
  }
}

/** Milliseconds in which whoever reads an answer takes at least some of it. */
const timeout = 60_000;

/** Answers until they are taken. */
export class Unsent extends Held {
  constructor() {
    super('take the answers that wait for you first');
  }

  override add(who: string, size: number, response: ServerResponse): void {
    const { socket } = response;
    const cut = () => response.destroy();
    socket?.setTimeout(timeout);
    socket?.once('timeout', cut);
    super.add(who, size, response, () => socket?.off('timeout', cut));
  }
}
