import { CloseCode, createClient } from 'graphql-ws/client';
import { AppState } from 'react-native';

import type { NewsKind } from '../../schema/news.ts';
import { serverUrl } from '../device/config.ts';
import { news } from '../graphql/news.ts';
import { subscriptions, type SubscriptionName } from '../graphql/subscriptions.ts';
import { MainContext } from '../state/main.ts';
import { keepAnswer } from './cache.ts';
import { parse } from './parse.ts';
import { sessionHeaders, tellRefusal, thisApp } from './session.ts';

/** Milliseconds between two questions whether the server is still there. Proxies end lines that are quiet for a minute. */
const keepAlive = 25_000;
/** Without a sign of it for so long, a line counts as dead. */
const silence = 35_000;
/** Milliseconds between two attempts to get through, at most. */
const longestPause = 30_000;

let open = false;
/** Whether news come through just now. */
export const isLive = (): boolean => open;

/** Ends the pause before the next attempt. */
let hurry = () => {};
/** When the network or the person came back: the first attempt after that needs no pause. */
let returned = 0;
/** When the server gave its last sign. */
let heardAt = 0;
let watch: ReturnType<typeof setTimeout> | undefined;

/** The session has ended, also while nobody touches the app: a new password, or an account that was deleted. */
const wasRefused = (event: unknown): boolean =>
  typeof event === 'object' && event !== null && 'code' in event && event.code === CloseCode.Forbidden;

/** One socket for the whole app. It opens with the first who listens, returns after every cut, and ends with the last. */
const socket = createClient({
  url: () => `${serverUrl().replace(/^http/, 'ws')}/graphql`,
  connectionParams: sessionHeaders,
  keepAlive,
  retryAttempts: Infinity,
  // Everybody whom a server has lost comes back at another moment.
  retryWait: (tries) =>
    new Promise((resolve) => {
      hurry = resolve;
      const pause = Date.now() - returned < 1000 ? 0 : Math.min(longestPause, 3000 * 2 ** tries);
      setTimeout(resolve, Math.random() * pause);
    }),
  shouldRetry: () => MainContext.get().awsUser !== null,
  on: {
    connected: () => (open = true),
    message: () => {
      heardAt = Date.now();
      clearTimeout(watch);
      watch = setTimeout(() => socket.terminate(), silence);
    },
    closed: (event) => {
      open = false;
      clearTimeout(watch);
      if (wasRefused(event)) tellRefusal();
    },
  },
});

function beginAnew(): void {
  returned = Date.now();
  socket.terminate();
  hurry();
}

let offline = false;
MainContext.subscribe(() => {
  const before = offline;
  offline = MainContext.get().netState === false;
  // A line through the network before says nothing any more.
  if (before && !offline) beginAnew();
});

// While a phone sleeps, the line dies and no clock runs that would tell.
AppState.addEventListener('change', (state) => {
  if (state === 'active' && Date.now() - heardAt > silence) beginAnew();
});

/**
 * Tells of each record of one kind as it is written, as far as the person may know of it. The record cache has it by then.
 * `missed` is called whenever the line has just opened: nobody sends again what came before. Gives what ends it.
 */
export function hear<Heard>(name: SubscriptionName, heard: (record: Heard) => void, missed: () => void): () => void {
  const query = subscriptions[name];
  const stops = [
    socket.on('connected', () => missed()),
    socket.subscribe<Record<string, Heard | null>>(
      { query },
      {
        next: ({ data }) => {
          if (!data?.[name]) return;
          const { appoloClient } = MainContext.get();
          if (appoloClient) keepAnswer(appoloClient, parse(query), data);
          heard(data[name]);
        },
        error: (error) => console.warn('Events of the server cannot be heard.', error),
        complete: () => undefined,
      },
    ),
  ];
  return () => stops.forEach((stop) => stop());
}

/** Tells of news from the moment `since` on, also of those that came while there was no line. Gives what ends it. */
export function listen(
  about: NewsKind,
  id: string | undefined,
  since: number,
  heard: (what: string | null) => void,
): () => void {
  let later: ReturnType<typeof setTimeout> | undefined;
  let ended = false;
  let stop = () => {};
  // The server may end what it can't deliver, and a fault there ends all.
  const beginLater = () => {
    if (!ended) later = setTimeout(begin, longestPause);
  };
  const begin = () => {
    const variables = {
      about,
      id,
      app: thisApp,
      // Asked anew each time that the line is back.
      get age() {
        return Date.now() - since;
      },
    };
    stop = socket.subscribe<{ news: string | null }>(
      { query: news, variables },
      {
        next: ({ data }) => data && heard(data.news),
        error: (error) => {
          console.warn('News of the server cannot be heard.', error);
          beginLater();
        },
        complete: beginLater,
      },
    );
  };
  begin();
  return () => {
    ended = true;
    clearTimeout(later);
    stop();
  };
}
