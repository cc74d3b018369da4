import { ApolloLink, Observable } from '@apollo/client/core';
import { print } from 'graphql';

import type { Page } from '../../schema/types.ts';
import { mayPass, request } from './request.ts';

const pause = (milliseconds: number, signal: AbortSignal) =>
  new Promise<void>((resolve) => {
    setTimeout(resolve, milliseconds);
    signal.addEventListener('abort', () => resolve(), { once: true });
  });

const firstPause = 500;
const attempts = 3;

/** Has each list tell when it was asked for, by this device's clock: what was written later isn't in it. */
function dated(data: Record<string, unknown>, asked: number): Record<string, unknown> {
  for (const list of Object.values(data))
    if (typeof list === 'object' && list && 'startedAt' in list) (list as Page<unknown>).startedAt ??= asked;
  return data;
}

/**
 * Sends a query; writes have a way of their own. What never got an answer, or met a fault of the server, is tried again
 * after growing pauses; a refusal is final. The session is looked up for each attempt.
 */
export const toServer = new ApolloLink(
  ({ query, variables }) =>
    new Observable((observer) => {
      const stop = new AbortController();
      const send = async () => {
        const text = print(query);
        for (let attempt = 1; ; attempt++) {
          const asked = Date.now();
          try {
            return dated(await request(text, variables), asked);
          } catch (error) {
            if (!mayPass(error) || attempt >= attempts || stop.signal.aborted) throw error;
            await pause(firstPause * 2 ** (attempt - 1) * (0.75 + Math.random() / 2), stop.signal);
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
