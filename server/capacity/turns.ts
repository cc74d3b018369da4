import { LRUCache } from 'lru-cache';

import { Refusal } from '../errors.ts';

interface Person {
  who: string;
  working: number;
  waiting: (() => void)[];
}

const mostWaiting = 500;
/** Milliseconds that a request of the app never takes, and for which it is remembered whose did. */
const slow = 5000;
const remembered = 60_000;

/**
 * Lets requests in by turns, so that nobody's hold up those of others: the more of somebody's are at work, the more
 * places have to be free for another one of theirs. Those whose requests take very long leave half of the places to the
 * others, however many they are.
 */
export class Turns {
  #free: number;
  readonly #places: number;
  readonly #slow = new LRUCache<string, true>({ max: 10_000, ttl: remembered });
  readonly #people = new Map<string, Person>();
  readonly #waiting = new Set<Person>();

  constructor(places: number) {
    this.#free = this.#places = places;
  }

  async take<Result>(who: string, work: () => Promise<Result>): Promise<Result> {
    let person = this.#people.get(who);
    if (!person) this.#people.set(who, (person = { who, working: 0, waiting: [] }));
    if (!person.waiting.length && this.#mayBegin(person)) this.#begin(person);
    else {
      if (person.waiting.length >= mostWaiting) throw new Refusal('tooMany', 'too many requests at once');
      const { promise, resolve } = Promise.withResolvers<void>();
      person.waiting.push(resolve);
      this.#waiting.add(person);
      await promise;
    }
    const began = performance.now();
    try {
      return await work();
    } finally {
      if (performance.now() - began > slow) this.#slow.set(who, true);
      person.working--;
      this.#free++;
      // Whoever has just had a place comes after all who wait for theirs.
      if (this.#waiting.delete(person)) this.#waiting.add(person);
      this.#letIn();
      if (!person.working && !person.waiting.length) this.#people.delete(who);
    }
  }

  #mayBegin({ who, working }: Person): boolean {
    const kept = this.#slow.has(who) ? Math.floor(this.#places / 2) : 0;
    return working < this.#free - kept;
  }

  #begin(person: Person): void {
    person.working++;
    this.#free--;
  }

  #letIn(): void {
    for (const person of this.#waiting) {
      if (!this.#free) return;
      if (!this.#mayBegin(person)) continue;
      this.#begin(person);
      // Whatever else has arrived meanwhile comes before the next of a long row.
      setImmediate(person.waiting.shift()!);
      this.#waiting.delete(person);
      if (person.waiting.length) this.#waiting.add(person);
    }
  }
}
