/**
 * What a subscription is to the library: something that it waits for and can end. Its values go straight to the socket, since
 * one event for thousands would take ten times as long this way.
 */
export class Open implements AsyncIterableIterator<never, void, void> {
  readonly #ended = Promise.withResolvers<IteratorResult<never, void>>();
  #onEnd: (() => void) | undefined;

  constructor(onEnd: () => void) {
    this.#onEnd = onEnd;
  }

  next(): Promise<IteratorResult<never, void>> {
    return this.#ended.promise;
  }

  return(): Promise<IteratorResult<never, void>> {
    this.#onEnd?.();
    this.#onEnd = undefined;
    this.#ended.resolve({ value: undefined, done: true });
    return this.#ended.promise;
  }

  [Symbol.asyncIterator](): this {
    return this;
  }

  async [Symbol.asyncDispose](): Promise<void> {
    await this.return();
  }
}
