import { createClient, type Client } from 'graphql-ws';
import { WebSocket } from 'ws';

import { openDatabase, type Database } from '../../server/db/index.ts';
import { large } from '../../server/seed/large.ts';
import { mutations } from '../../src/graphql/mutations.ts';
import { queries } from '../../src/graphql/queries.ts';
import { subscriptions } from '../../src/graphql/subscriptions.ts';
import { addPeople, removePeople, type BenchPerson } from './people.ts';
import type { Row } from './row.ts';
import { signIn, startDatabase, startServer } from './server.ts';

const listening = 2000;
const concerned = 10;
const turns = 30;
const team = 'bench-team';

const removeTeam = async (db: Database) => {
  await db.query(`delete from "NarevoTeamUsers" where "teamId" = $1`, [team]);
  await db.query(`delete from "NarevoTeam" where "id" = $1`, [team]);
};

async function addTeam(db: Database, members: BenchPerson[]): Promise<void> {
  await removeTeam(db);
  await db.query(
    `insert into "NarevoTeam" ("id", "createdByUserId") select $1, "id" from "NarevoUser" where "email" = $2`,
    [team, large.email],
  );
  await db.query(
    `insert into "NarevoTeamUsers" ("id", "teamId", "userId") select id, $1, id from unnest($2::text[]) id`,
    [team, members.map(({ id }) => id)],
  );
}

const listen = (url: string, authorization: string, heard: () => void) =>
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
    client.subscribe({ query: subscriptions.onUpdateNarevoTeam }, { next: heard, error: reject, complete: () => {} });
  });

const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1]!;

/** How long others wait for a journal while an event is on its way to the few whom it concerns. */
export async function listeners(): Promise<Row[]> {
  const database = await startDatabase();
  const db = openDatabase(database.url, { patience: 0 });
  const server = await startServer({ DATABASE_URL: database.url });
  const clients: Client[] = [];
  try {
    const people = await addPeople(db, listening);
    await addTeam(db, people.slice(0, concerned));
    let heard = 0;
    for (const { authorization } of people) clients.push(await listen(server.url, authorization, () => heard++));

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
    const [without, during]: [number[], number[]] = [[], []];
    for (let turn = 1; turn <= turns; turn++) {
      without.push(await journal());
      await ask(mutations.updateNarevoTeam, { input: { id: team, teamName: `Team ${turn}` } });
      during.push(await journal());
      while (heard < turn * concerned) await new Promise((resolve) => setTimeout(resolve, 5));
    }
    if (heard !== turns * concerned) throw new Error(`${heard} events came instead of ${turns * concerned}`);
    const [usual, longer] = [median(without), median(during)];
    return [
      {
        what: `a journal, while ${listening.toLocaleString('en')} people listen and an event concerns ${concerned}`,
        goal: 'at most twice as long',
        measured: `${(longer / usual).toFixed(1)} times as long (${longer.toFixed(0)} instead of ${usual.toFixed(0)} ms)`,
        met: longer <= 2 * usual,
      },
    ];
  } finally {
    for (const client of clients) await client.dispose();
    await server.stop();
    await removeTeam(db);
    await removePeople(db);
    await db.close();
    await database.stop();
  }
}
