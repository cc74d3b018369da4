/** Keeps what was used last, up to a total weight. */
export class Recent<Value> {
  readonly #entries = new Map<string, { value: Value; weight: number }>();
  readonly #most: number;
  #total = 0;

  constructor(most: number) {
    this.#most = most;
  }

  get(key: string): Value | undefined {
    const entry = this.#entries.get(key);
    if (!entry) return undefined;
    // A Map iterates in insertion order, so putting the entry in again makes it the newest.
    this.#entries.delete(key);
    this.#entries.set(key, entry);
    return entry.value;
  }

  set(key: string, value: Value, weight: number): void {
    // Takes the old weight off first, or a replaced key would count twice.
    this.#remove(key);
    this.#entries.set(key, { value, weight });
    this.#total += weight;
    // Oldest first; an entry of 11 where 10 fit finally removes itself.
    for (const oldest of this.#entries.keys()) {
      if (this.#total <= this.#most) break;
      this.#remove(oldest);
    }
  }

  #remove(key: string): void {
    this.#total -= this.#entries.get(key)?.weight ?? 0;
    this.#entries.delete(key);
  }
}
