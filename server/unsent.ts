import type { ServerResponse } from 'node:http';
import { finished } from 'node:stream';

import { Refusal } from './errors.ts';

const MB = 1024 * 1024;

/** Milliseconds in which whoever reads an answer takes at least some of it. */
const patience = 60_000;

/**
 * Long answers lie in the memory until they are taken. Counts the bytes that wait for each person, so that nobody leaves
 * the memory of everybody lying there.
 */
export class Unsent {
  #all = 0;
  readonly #waiting = new Map<string, number>();
  readonly #mostOfOne: number;
  readonly #mostOfAll: number;

  constructor(mostOfOne = 64 * MB, mostOfAll = 256 * MB) {
    this.#mostOfOne = mostOfOne;
    this.#mostOfAll = mostOfAll;
  }

  /** Refuses somebody for whom enough is waiting. When there is much for all, whoever has taken everything still gets more. */
  check(who: string): void {
    const own = this.#waiting.get(who) ?? 0;
    if (own > this.#mostOfOne || (own > 0 && this.#all > this.#mostOfAll))
      throw new Refusal('tooMany', 'take the answers that wait for you first');
  }

  add(who: string, size: number, response: ServerResponse): void {
    this.#count(who, size);
    const { socket } = response;
    const cut = () => response.destroy();
    socket?.setTimeout(patience);
    socket?.once('timeout', cut);
    finished(response, () => {
      socket?.off('timeout', cut);
      this.#count(who, -size);
    });
  }

  #count(who: string, size: number): void {
    this.#all += size;
    const own = (this.#waiting.get(who) ?? 0) + size;
    if (own) this.#waiting.set(who, own);
    else this.#waiting.delete(who);
  }
}
