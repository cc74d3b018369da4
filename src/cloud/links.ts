import { ApolloLink, Observable } from '@apollo/client/core';
import { print } from 'graphql';

import type { Page } from '../../schema/types.ts';
import { randomId } from '../device/ids.ts';
import { mayPass, request } from './request.ts';

const pause = (milliseconds: number, signal: AbortSignal) =>
  new Promise<void>((resolve) => {
    setTimeout(resolve, milliseconds);
    signal.addEventListener('abort', () => resolve(), { once: true });
  });

const firstPause = 500;
const longestPause = 30_000;
const attempts = { query: 3, mutation: 8, subscription: 1 };

/** Has each list tell when it was asked for, by this device's clock: what was written later isn't in it. */
function dated(data: Record<string, unknown>, asked: number): Record<string, unknown> {
  for (const list of Object.values(data))
    if (typeof list === 'object' && list && 'startedAt' in list) (list as Page<unknown>).startedAt ??= asked;
  return data;
}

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
        const writeId = operation.operationType === 'mutation' ? randomId() : undefined;
        for (let attempt = 1; ; attempt++) {
          const asked = Date.now();
          try {
            return dated(await request(query, operation.variables, writeId), asked);
          } catch (error) {
            if (!mayPass(error) || attempt >= attempts[operation.operationType] || stop.signal.aborted) throw error;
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

const lanes = new Map<string, Promise<void>>();

/** Operations with the same `serializationKey` in their context leave one after another, in the order they were sent. */
export const inOrder = new ApolloLink((operation, forward) => {
  const key = (operation.getContext() as { serializationKey?: string }).serializationKey;
  if (!key) return forward(operation);
  return new Observable((observer) => {
    const turn = (lanes.get(key) ?? Promise.resolve()).then(
      () =>
        new Promise<void>((done) => {
          if (!observer.closed) forward(operation).subscribe(observer);
          observer.add(done);
        }),
    );
    lanes.set(key, turn);
  });
});
