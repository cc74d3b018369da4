/**
 * What RxJS needs of a package that translates new JavaScript into old. Nobody hands it streams, so what would read those
 * is left out.
 */
export function __awaiter<Result>(
  self: unknown,
  _given: unknown,
  _kind: unknown,
  work: () => Generator<unknown, Result>,
): Promise<Result> {
  return new Promise((resolve, reject) => {
    const steps = work.call(self);
    const go = (step: () => IteratorResult<unknown, Result>): void => {
      try {
        const { done, value } = step();
        if (done) resolve(value);
        else
          Promise.resolve(value).then(
            (result) => go(() => steps.next(result)),
            (error: unknown) => go(() => steps.throw(error)),
          );
      } catch (error) {
        reject(error instanceof Error ? error : new Error(String(error)));
      }
    };
    go(() => steps.next());
  });
}

export const __asyncValues = <Item>(items: AsyncIterable<Item>): AsyncIterator<Item> => items[Symbol.asyncIterator]();

export function __asyncGenerator(): never {
  throw new TypeError('streams are not read here');
}
export const __await = __asyncGenerator;
