/*
 * Plays random sequences of deeds against `Pages` with a simulated server, and checks that records
 * written on this device stay visible. The deeds open and close the list, write records, disturb
 * the line and restart the client from an older cache. One `Dice` per seed drives both the deeds
 * and the network, and all delays run on fake timers. After a step the list may need some time to
 * catch up before `withPending` must give every written id.
 */
import { ApolloClient, ApolloLink, gql, InMemoryCache, Observable } from '@apollo/client/core';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { dice, type Dice } from '../../scripts/dice.ts';
import type { AcceptedMutation } from '../sync/offline.ts';
import { withPending } from '../sync/pending.ts';
import { Pages } from './pagination.ts';

const query = gql`
  query List($limit: Int, $nextToken: String) {
    list(limit: $limit, nextToken: $nextToken) {
      items {
        id
      }
      nextToken
      startedAt
    }
  }
`;
const limit = 3;

/** The records of a server, the newest first, and a line to it that fails as often as `isBad` says. */
function openServer({ roll }: Dice) {
  const server = { records: [] as { id: string; place: number }[], connected: true, isBad: false };
  const answer = (nextToken: string | null, startedAt: number) => {
    // A token is the place of the last record handed out, so a page goes on strictly below it.
    // With places 5 to 1 the first page holds 5, 4, 3 and gives "3"; the next holds 2, 1 and gives
    // null. Exactly three records still give a token, and an empty page follows.
    const rest = server.records.filter(({ place }) => !nextToken || place < Number(nextToken));
    const items = rest.slice(0, limit).map(({ id }) => ({ __typename: 'Item', id }));
    const end = items.length < limit ? null : String(rest[limit - 1]!.place);
    return { data: { list: { __typename: 'List', items, nextToken: end, startedAt } } };
  };
  const link = new ApolloLink(
    ({ variables }) =>
      new Observable((observer) => {
        // Taken before the request travels, so a record written on the way may be in the answer
        // although it is newer than `startedAt`.
        const asked = Date.now();
        const way = () => roll() * (server.isBad ? 800 : 20);
        const arrives = () => server.connected && !(server.isBad && roll() < 0.4);
        setTimeout(() => {
          const reply = arrives() && answer(variables['nextToken'] as string | null, asked);
          setTimeout(() => {
            if (!reply || !arrives()) return observer.error(new Error('no answer'));
            observer.next(reply);
            observer.complete();
          }, way());
        }, way());
      }),
  );
  return Object.assign(server, { link });
}

// The clock starts far from 0, because `Pages` uses a `startedAt` of 0 for a gap.
beforeEach(() => void vi.useFakeTimers({ now: 1_000_000 }));
afterEach(() => void vi.useRealTimers());

test.each(Array.from({ length: 40 }, (_, seed) => seed))(
  'what was written here stays in the list, whatever others and the network do (%i)',
  async (seed) => {
    const chance = dice(seed);
    const { roll, pick } = chance;
    const server = openServer(chance);
    const written: AcceptedMutation[] = [];
    let places = 0;
    let kept = {};
    let cache: InMemoryCache;
    let client: ApolloClient;
    let pages: Pages<{ id: string }> | undefined;
    let stop = () => {};

    /** The app starts with what it had kept a moment before it ended. */
    const start = () => {
      // A `List` has no id; without merging, a new one would replace the fields of the one in the
      // cache.
      cache = new InMemoryCache({ typePolicies: { List: { merge: true } } });
      cache.restore(kept);
      const watchQuery = { fetchPolicy: 'cache-and-network' } as const;
      client = new ApolloClient({
        cache,
        link: server.link,
        queryDeduplication: false,
        defaultOptions: { watchQuery },
      });
    };
    const close = () => {
      stop();
      pages = undefined;
    };
    const open = () => {
      if (pages) return;
      const opened = new Pages<{ id: string }>(client, query, { limit });
      // The list may have been closed or replaced within these 5 ms, so only the one still open
      // reads on.
      const readOn = () => setTimeout(() => pages === opened && opened.get().page?.nextToken && opened.more(), 5);
      pages = opened;
      stop = opened.subscribe(readOn);
      readOn();
    };
    const put = (id: string) => {
      server.records = [{ id, place: ++places }, ...server.records.filter((record) => record.id !== id)];
    };
    const write = () => {
      // `put` raises `places` afterwards, so the next id differs.
      const id = `own ${places}`;
      put(id);
      const mutation = { mutationName: 'createNarevoStorybook', variables: { id } } as const;
      written.push({ ...mutation, userId: 'me', version: 1, at: Date.now() });
      pages?.again();
    };
    /** The person hears of what another device has done. */
    const hearOf = (id: string) => {
      put(id);
      void pages?.look();
    };
    const deeds = [
      ...[open, open, open, close, write, write],
      () => hearOf(`other ${places}`),
      () => server.records.length && hearOf(pick(server.records).id),
      () => (server.connected = server.isBad || !server.connected),
      () => (server.isBad = !server.isBad),
      () => {
        // `written` outlives the restart, while the cache falls back to its last copy.
        close();
        client.stop();
        start();
      },
    ];
    const missing = () => {
      const { page = { items: [] } } = pages!.get();
      const shown = new Set(withPending('NarevoStorybook', {}, page, written).map(({ id }) => id));
      return written.map(({ variables }) => variables.id).filter((id) => !shown.has(id));
    };

    start();
    // The copy is up to a second old at a restart, so recent answers are lost.
    const keeping = setInterval(() => (kept = structuredClone(cache.extract())), 1000);
    for (let step = 0; step < 50; step++) {
      pick(deeds)();
      await vi.advanceTimersByTimeAsync(pick([5, 50, 300, 1500]));
      if (!pages || roll() < 0.5) continue;
      // Up to 5 seconds, longer than the 2500 ms after which `Pages` reports a late page as a gap.
      for (let tries = 50; tries && missing().length; tries--) await vi.advanceTimersByTimeAsync(100);
      expect(missing(), `after ${step} steps`).toEqual([]);
    }
    clearInterval(keeping);
    close();
    client!.stop();
  },
);
