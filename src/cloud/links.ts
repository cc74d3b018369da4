import { ApolloLink, Observable } from '@apollo/client/core';
import { print } from 'graphql';

import { request, RequestFailure } from './request.ts';

const pause = (milliseconds: number, signal: AbortSignal) =>
  new Promise<void>((resolve) => {
    setTimeout(resolve, milliseconds);
    signal.addEventListener('abort', () => resolve(), { once: true });
  });

const firstPause = 500;
const longestPause = 30_000;
const attempts = { query: 3, mutation: 8, subscription: 1 };

/**
 * Sends an operation. What never got an answer, or met a fault of the server, is tried again after growing pauses;
 * a refusal is final. The session is looked up for each attempt.
 */
export const toServer = new ApolloLink(
  (operation) =>
    new Observable((observer) => {
      const stop = new AbortController();
      const send = async () => {
        const query = print(operation.query);
        for (let attempt = 1; ; attempt++) {
          try {
            return await request(query, operation.variables);
          } catch (error) {
            const passing = error instanceof RequestFailure && error.reason !== 'refused';
            if (!passing || attempt >= attempts[operation.operationType] || stop.signal.aborted) throw error;
            const wait = Math.min(firstPause * 2 ** (attempt - 1), longestPause);
            await pause(wait * (0.75 + Math.random() / 2), stop.signal);
          }
        }
      };
      send().then(
        (data) => {
          observer.next({ data });
          observer.complete();
        },
        (error: unknown) => observer.error(error),
      );
      return () => stop.abort();
    }),
);

const lanes = new Map<string, Promise<unknown>>();

/** Operations with the same `serializationKey` in their context leave one after another, in the order they were sent. */
export const inOrder = new ApolloLink((operation, forward) => {
  const key = (operation.getContext() as { serializationKey?: string }).serializationKey;
  if (!key) return forward(operation);
  return new Observable((observer) => {
    const before = lanes.get(key) ?? Promise.resolve();
    let done = () => {};
    const turn = new Promise<void>((resolve) => (done = resolve));
    lanes.set(
      key,
      before.then(() => turn),
    );
    let subscription: { unsubscribe(): void } | undefined;
    let left = false;
    void before.then(() => {
      if (left) return;
      subscription = forward(operation).subscribe({
        next: (result) => observer.next(result),
        error: (error: unknown) => {
          done();
          observer.error(error);
        },
        complete: () => {
          done();
          observer.complete();
        },
      });
    });
    return () => {
      left = true;
      done();
      subscription?.unsubscribe();
    };
  });
});
