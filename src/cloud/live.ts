import type { Client } from 'graphql-ws';
import { addTypenameToDocument } from '@apollo/client/utilities';
import { parse, print } from 'graphql';

import { keepAnswer } from './cache.ts';
import { serverUrl } from '../device/config.ts';
import { subscriptions } from '../graphql/subscriptions.ts';
import { MainContext } from '../state/main.ts';
import { sessionHeaders } from './session.ts';

let socket: Promise<Client> | undefined;

/** One connection for all who listen. It opens with the first of them, returns after every cut, and ends with the last. */
const connect = (): Promise<Client> =>
  (socket ??= import('graphql-ws').then(({ createClient }) =>
    createClient({
      url: `${serverUrl().replace(/^http/, 'ws')}/graphql`,
      connectionParams: sessionHeaders,
      retryAttempts: Infinity,
      shouldRetry: () => MainContext.get().awsUser !== null,
    }),
  ));

/**
 * Tells of each event of one kind, with the record that it is about, which also goes into the record cache. Gives what
 * ends it.
 */
export function listen<Heard = unknown>(name: keyof typeof subscriptions, heard: (record: Heard) => void): () => void {
  const query = addTypenameToDocument(parse(subscriptions[name], { noLocation: true }));
  let ended = false;
  let stop = () => {};
  connect().then(
    (client) => {
      if (ended) return;
      stop = client.subscribe<Record<string, Heard | null>>(
        { query: print(query) },
        {
          next: ({ data }) => {
            const record = data?.[name];
            if (!data || !record) return;
            const { appoloClient } = MainContext.get();
            if (appoloClient) keepAnswer(appoloClient, query, data);
            heard(record);
          },
          error: (error) => console.warn('Events of the server cannot be heard.', error),
          complete: () => undefined,
        },
      );
    },
    (error: unknown) => console.warn('Events of the server cannot be heard.', error),
  );
  return () => {
    ended = true;
    stop();
  };
}
