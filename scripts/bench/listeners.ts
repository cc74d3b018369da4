/*
 * Opens 2000 sockets with three subscriptions each, then changes journals and measures how soon
 * the news arrive, what that costs the processors and whether reading a journal gets slower
 * meanwhile. Two counters that all sockets share, `heard` and `heardByAll`, tell when a change has
 * reached everybody it concerns. They aren't reset, so turns must go on counting upwards: the
 * first part takes turns 1 to 30, the second 31 to 60, and the part with the shared journal has
 * its own counter and turns. Each change is waited for before the next is made.
 */
import { createClient, type Client } from 'graphql-ws';
import { WebSocket } from 'ws';

import { openDatabase } from '../../server/db/index.ts';
import { large } from '../../server/seed/large.ts';
import { news } from '../../src/graphql/news.ts';
import { queries } from '../../src/graphql/queries.ts';
import { computed } from './cpu.ts';
import { addPeople, removePeople } from './people.ts';
import type { Row } from './row.ts';
import { databaseProcess, signIn, startDatabase, startServer } from './server.ts';

const listening = 2000;
const concerned = 10;
const turns = 30;
/** Milliseconds in which the server tells in one go what happens to the same journal. */
const apart = 250;
/** A journal that all of them have open. */
const shared = large.longJournal;
const sharedTurns = 3;
/** Milliseconds in which the server asks each line once whether it is still there, which costs as much as an event. */
const heartbeat = 25_000;

interface Ears {
  own: () => void;
  shared: () => void;
}

/** A socket like that of an open app, which hears what concerns the person, and of two journals. */
const listen = (url: string, authorization: string, id: string, heard: Ears) =>
  new Promise<Client>((resolve, reject) => {
    const client = createClient({
      url: `${url.replace('http', 'ws')}/graphql`,
      webSocketImpl: WebSocket,
      lazy: false,
      retryAttempts: 0,
      connectionParams: { authorization },
      onNonLazyError: reject,
      on: { connected: () => resolve(client) },
    });
    // The first two share a counter, so a notification to anybody here would count like news of
    // the changed journal.
    for (const [variables, next] of [
      [{ about: 'notifications' }, heard.own],
      [{ about: 'journal', id }, heard.own],
      [{ about: 'journal', id: shared }, heard.shared],
    ] as const)
      client.subscribe({ query: news, variables }, { next, error: reject, complete: () => {} });
  });

/**
 * Sorts the given list in place and takes the upper of two middles: of 5, 1, 3 and 9 it gives 5.
 */
const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1]!;

/** How long others wait for a journal while news are on their way to the few whom they concern, and what that costs. */
export async function listeners(): Promise<Row[]> {
  const database = await startDatabase();
  const db = openDatabase(database.url, { timeout: 0 });
  const server = await startServer({ DATABASE_URL: database.url });
  const clients: Client[] = [];
  const setState = (id: string, state: unknown) =>
    db.query(`update "NarevoStorybook" set "astate" = $2 where "id" = $1`, [id, state]);
  // Read before anything is changed, so that the end can put back the state each journal had.
  const kept = await db.query<{ id: string; state: unknown }>(
    `select "id", "astate" as state from "NarevoStorybook" where "id" in ($1, $2)`,
    [large.journal, shared],
  );
  try {
    const people = await addPeople(db, listening);
    for (const { id } of kept) await setState(id, 'public');
    let heard = 0;
    let heardByAll = 0;
    const ears = { own: () => void heard++, shared: () => void heardByAll++ };
    // People 0 to 9 listen to the changed journal, the others to ids like `other-10`, so one
    // change makes ten calls of `own`.
    for (const [at, { authorization }] of people.entries())
      clients.push(await listen(server.url, authorization, at < concerned ? large.journal : `other-${at}`, ears));

    const headers = { ...(await signIn(server)), 'content-type': 'application/json' };
    const ask = async (query: string, variables: object) => {
      const body = JSON.stringify({ query, variables });
      const answer = await (await fetch(`${server.url}/graphql`, { method: 'POST', headers, body })).text();
      if (answer.includes('"errors"')) throw new Error(answer.slice(0, 500));
    };
    const journal = async () => {
      const began = performance.now();
      await ask(queries.momentsOfStory, { storybookId: large.journal });
      return performance.now() - began;
    };
    // The turn goes into the description, so that each change to a journal writes something new.
    const change = (turn: number, id: string = large.journal) =>
      ask('mutation ($input: UpdateNarevoStorybookInput!) { updateNarevoStorybook(input: $input) { id } }', {
        input: { id, description: `Turn ${turn}` },
      });
    // After turn 3 it waits until 30 have come in all, the news of earlier turns included.
    const all = async (turn: number) => {
      while (heard < turn * concerned) await new Promise((resolve) => setTimeout(resolve, 1));
    };

    const [without, during, until]: [number[], number[], number[]] = [[], [], []];
    // `computed` gives a running total, so the difference between two readings is what counts. It
    // takes in the pauses between turns as well.
    const idle = computed(server.process, databaseProcess());
    for (let turn = 1; turn <= turns; turn++) {
      const began = performance.now();
      await change(turn);
      await all(turn);
      until.push(performance.now() - began);
      await new Promise((resolve) => setTimeout(resolve, apart));
    }
    const cost = (computed(server.process, databaseProcess()) - idle) / turns;
    for (let turn = turns + 1; turn <= 2 * turns; turn++) {
      // One reading before the change and one right after its answer, while the news may still be
      // on their way.
      without.push(await journal());
      await change(turn);
      during.push(await journal());
      await all(turn);
      await new Promise((resolve) => setTimeout(resolve, apart));
    }
    const costOfAll: number[] = [];
    for (let turn = 1; turn <= sharedTurns; turn++) {
      const before = computed(server.process, databaseProcess());
      // Started before the change, so that this stretch lasts at least one whole heartbeat,
      // however soon everybody has heard.
      const over = new Promise((resolve) => setTimeout(resolve, heartbeat));
      await change(turn, shared);
      while (heardByAll < turn * listening) await new Promise((resolve) => setTimeout(resolve, 50));
      await over;
      const then = computed(server.process, databaseProcess());
      await new Promise((resolve) => setTimeout(resolve, heartbeat));
      // The second stretch is a heartbeat without a change. Subtracting it leaves what the change
      // took: 900 ms with it and 820 ms without make 80.
      costOfAll.push(then - before - (computed(server.process, databaseProcess()) - then));
    }
    // Two parts of 30 turns with 10 listeners make 600. `all` goes on as soon as enough have come,
    // so news that came twice show up here.
    if (heard !== 2 * turns * concerned) throw new Error(`${heard} came instead of ${2 * turns * concerned}`);
    const [usual, longer, late] = [median(without), median(during), median(until)];
    const while_ = `while ${listening.toLocaleString('en')} people listen and it concerns ${concerned}`;
    return [
      {
        what: `a change until it is heard of, ${while_}`,
        goal: '1000 ms',
        measured: `${late.toFixed(0)} ms`,
        met: late <= 1000,
      },
      {
        what: 'what it takes of the processors',
        goal: '100 ms',
        measured: `${cost.toFixed(0)} ms`,
        met: cost <= 100,
      },
      {
        what: 'the same when it concerns them all',
        goal: '100 ms',
        measured: `${median(costOfAll).toFixed(0)} ms`,
        met: median(costOfAll) <= 100,
      },
      {
        what: 'a journal of somebody else meanwhile',
        goal: 'at most twice as long',
        measured: `${(longer / usual).toFixed(1)} times as long (${longer.toFixed(0)} instead of ${usual.toFixed(0)} ms)`,
        met: longer <= 2 * usual,
      },
    ];
  } finally {
    for (const client of clients) await client.dispose();
    await server.stop();
    // Goes straight to the database, so it works with the server already stopped, but has to come
    // before `db` is closed.
    for (const { id, state } of kept) await setState(id, state);
    await removePeople(db);
    await db.close();
    await database.stop();
  }
}
