import { Refusal } from './errors.ts';

interface Person {
  working: number;
  waiting: (() => void)[];
}

const mostWaiting = 500;

/**
 * Lets requests in by turns, so that nobody's hold up those of others: the more of somebody's are at work, the more
 * places have to be free for another one of theirs.
 */
export class Turns {
  #free: number;
  readonly #people = new Map<string, Person>();
  readonly #waiting = new Set<Person>();

  constructor(places: number) {
    this.#free = places;
  }

  async take<Result>(who: string, work: () => Promise<Result>): Promise<Result> {
    let person = this.#people.get(who);
    if (!person) this.#people.set(who, (person = { working: 0, waiting: [] }));
    if (!person.waiting.length && person.working < this.#free) this.#begin(person);
    else {
      if (person.waiting.length >= mostWaiting) throw new Refusal('tooMany', 'too many requests at once');
      const { promise, resolve } = Promise.withResolvers<void>();
      person.waiting.push(resolve);
      this.#waiting.add(person);
      await promise;
    }
    try {
      return await work();
    } finally {
      person.working--;
      this.#free++;
      this.#letIn();
      if (!person.working && !person.waiting.length) this.#people.delete(who);
    }
  }

  #begin(person: Person): void {
    person.working++;
    this.#free--;
  }

  #letIn(): void {
    for (const person of this.#waiting) {
      if (!this.#free) return;
      if (person.working >= this.#free) continue;
      this.#begin(person);
      // Whatever else has arrived meanwhile comes before the next of a long row.
      setImmediate(person.waiting.shift()!);
      this.#waiting.delete(person);
      if (person.waiting.length) this.#waiting.add(person);
    }
  }
}
