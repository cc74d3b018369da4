const mostWaiting = 1000;

/**
 * Values handed over as they come; ending it (the subscriber has left) also ends whoever waits for the next one.
 * It ends by itself when nobody takes the values: whoever comes back reads anew what they missed.
 */
export class Queue<Value> implements AsyncIterableIterator<Value, void, void> {
  readonly #values: Value[] = [];
  #waiting: ((result: IteratorResult<Value, void>) => void) | undefined;
  #ended = false;
  readonly #onEnd: () => void;

  constructor(onEnd: () => void) {
    this.#onEnd = onEnd;
  }

  push(value: Value): void {
    if (this.#ended) return;
    if (this.#waiting) {
      this.#waiting({ value, done: false });
      this.#waiting = undefined;
    } else if (this.#values.push(value) > mostWaiting) void this.return();
  }

  next(): Promise<IteratorResult<Value, void>> {
    if (this.#ended) return Promise.resolve({ value: undefined, done: true });
    if (this.#values.length) return Promise.resolve({ value: this.#values.shift()!, done: false });
    return new Promise((resolve) => (this.#waiting = resolve));
  }

  return(): Promise<IteratorResult<Value, void>> {
    if (!this.#ended) {
      this.#ended = true;
      this.#waiting?.({ value: undefined, done: true });
      this.#onEnd();
    }
    return Promise.resolve({ value: undefined, done: true });
  }

  [Symbol.asyncIterator](): this {
    return this;
  }

  async [Symbol.asyncDispose](): Promise<void> {
    await this.return();
  }
}
