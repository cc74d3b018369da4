/*
 * Lets 200 people in channels of 20 write at the same time and notes on each one's socket what
 * arrives and when. Writing goes over HTTP, hearing over a WebSocket; `sent` links the two by the
 * message's id, `times` gathers the delays and `screens` the ids in order of arrival. People,
 * channels and memberships have to be there before the sockets open, and all sockets before the
 * first message.
 */
import { createClient, type Client } from 'graphql-ws';
import { WebSocket } from 'ws';

import { openDatabase } from '../../server/db/index.ts';
import { mutations } from '../../src/graphql/mutations.ts';
import { subscriptions } from '../../src/graphql/subscriptions.ts';
import { addPeople, removePeople, type BenchPerson } from './people.ts';
import type { Row } from './row.ts';
import { startDatabase, startServer } from './server.ts';

/**
 * Has to be a multiple of `together`: 200 / 20 gives the channels 0 to 9, and person 47 belongs to
 * channel 2.
 */
const talking = 200;
const together = 20;
/** Milliseconds between two messages of one person, and how many each writes. */
const pause = 2000;
const each = 10;

interface Heard {
  id: string;
  channelId: string;
}

/** How soon messages are on all screens while many people write at once, and whether each comes once and in order. */
export async function chat(): Promise<Row[]> {
  const database = await startDatabase();
  const db = openDatabase(database.url, { timeout: 0 });
  const server = await startServer({ DATABASE_URL: database.url });
  const clients: Client[] = [];
  try {
    const people = await addPeople(db, talking);
    const channelOf = (at: number) => `bench-channel-${Math.floor(at / together)}`;
    await db.query(
      `insert into "NarevoChannel" ("id", "name", "createdByUserId") select 'bench-channel-' || n, 'Bench', 'bench-person-1' from generate_series(0, $1::int - 1) n`,
      [talking / together],
    );
    // The person's id serves as the membership's id too, which stays unique because nobody is in
    // two channels.
    for (const [at, { id }] of people.entries())
      await db.query(
        `insert into "NarevoChannelMember" ("id", "channelId", "userId", "state") values ($1, $2, $1, 'in')`,
        [id, channelOf(at)],
      );

    const sent = new Map<string, number>();
    const times: number[] = [];
    const screens = people.map(() => [] as string[]);
    const open = ({ authorization }: BenchPerson, at: number) =>
      new Promise<void>((resolve, reject) => {
        // With `lazy` off the client connects at once, and with no retries a failed connection
        // rejects right away.
        const client = createClient({
          url: `${server.url.replace('http', 'ws')}/graphql`,
          webSocketImpl: WebSocket,
          lazy: false,
          retryAttempts: 0,
          connectionParams: { authorization },
          onNonLazyError: reject,
          on: { connected: () => resolve() },
        });
        clients.push(client);
        const next = ({ data }: { data?: Record<string, Heard> | null }) => {
          const [message] = Object.values(data ?? {});
          if (!message) return;
          screens[at]!.push(message.id);
          times.push(performance.now() - sent.get(message.id)!);
        };
        const sink = { next, error: reject, complete: () => undefined };
        client.subscribe<Record<string, Heard>>({ query: subscriptions.onCreateNarevoChannelMessage }, sink);
      });
    for (const [at, person] of people.entries()) await open(person, at);
    // `connected` comes before the server has taken up the subscription, so the last ones get a
    // second for that.
    await new Promise((resolve) => setTimeout(resolve, 1000));

    const say = async ({ id: senderId, authorization }: BenchPerson, at: number, turn: number) => {
      const id = `bench-message-${at}-${turn}`;
      const input = { id, channelId: channelOf(at), senderId, content: `Message ${turn}` };
      // Noted before the request, since the message may reach a socket before the request is
      // answered.
      sent.set(id, performance.now());
      const response = await fetch(`${server.url}/graphql`, {
        method: 'POST',
        headers: { authorization, 'content-type': 'application/json' },
        body: JSON.stringify({ query: mutations.createNarevoChannelMessage, variables: { input } }),
      });
      const answer = await response.text();
      if (answer.includes('"errors"')) throw new Error(answer.slice(0, 500));
    };
    await Promise.all(
      people.map(async (person, at) => {
        // Spreads the starts over one pause: person 50 begins after 500 ms, and together they
        // write about 100 messages a second.
        await new Promise((resolve) => setTimeout(resolve, (at / talking) * pause));
        for (let turn = 0; turn < each; turn++) {
          // The timer starts before the message is sent, so the time for the answer is part of the
          // pause and doesn't lengthen it, unless it takes more than the two seconds.
          const next = new Promise((resolve) => setTimeout(resolve, pause));
          await say(person, at, turn);
          await next;
        }
      }),
    );
    await new Promise((resolve) => setTimeout(resolve, 2000));

    // Writers hear their own messages as well: 20 * 10 = 200 on each screen.
    const expected = together * each;
    const whole = screens.filter((heard) => heard.length === expected && new Set(heard).size === expected).length;
    // The first person of a channel is the measure for the rest: screen 47 is compared with screen
    // 47 - 7 = 40.
    const alike = screens.filter((heard, at) => heard.join() === screens[at - (at % together)]!.join()).length;
    // Of 40000 times the one at index 38000 counts. With none at all, `Infinity` misses the goal.
    const late = times.sort((a, b) => a - b)[Math.floor(times.length * 0.95)] ?? Infinity;
    return [
      {
        what: `95 % of the messages on all screens, while ${talking} people write every ${pause / 1000} s`,
        goal: '200 ms',
        measured: `${late.toFixed(0)} ms`,
        met: late <= 200,
      },
      {
        what: 'screens with every message once, in the same order as the others',
        goal: `${talking}`,
        measured: `${Math.min(whole, alike)}`,
        met: Math.min(whole, alike) === talking,
      },
    ];
  } finally {
    for (const client of clients) await client.dispose();
    await server.stop();
    await db.query(`delete from "NarevoChannelMessage" where "channelId" like 'bench-channel-%'`);
    await db.query(`delete from "NarevoChannelMember" where "channelId" like 'bench-channel-%'`);
    await db.query(`delete from "NarevoChannel" where "id" like 'bench-channel-%'`);
    await removePeople(db);
    await db.close();
    await database.stop();
  }
}
