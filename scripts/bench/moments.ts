/*
 * Measures how fast the GraphQL server stores new moments, and checks that those it confirmed are
 * really in the database. It talks to one database in two ways: directly, to prepare, count and
 * clear the rows, and through the server, which gets the same address and takes the load. All of
 * these rows belong to users whose ids begin with bench-person-, by which they are found again.
 */
import { openDatabase } from '../../server/db/index.ts';
import { mutations } from '../../src/graphql/mutations.ts';
import { allLines, atLeast, best, load, type Load } from './load.ts';
import { addPeople, removePeople } from './people.ts';
import type { Row } from './row.ts';
import { startDatabase, startServer } from './server.ts';

const seconds = 3;
/** Others may use the machine as well: the best of several turns tells what it can do. */
const turns = 4;

/** How many moments people can add, each to a journal of their own. */
export async function moments(): Promise<Row[]> {
  const database = await startDatabase();
  const db = openDatabase(database.url, { timeout: 0 });
  const written = (what: string, from: string) =>
    db.query<{ count: number }>(`${what} from "${from}" where "userId" like 'bench-person-%'`);
  const remove = async () => {
    await written('delete', 'NarevoStorybook');
    await written('delete', 'NarevoMoment');
    await removePeople(db);
  };
  const server = await startServer({ DATABASE_URL: database.url });
  try {
    // Clears what an interrupted run may have left, since old moments would raise the count below.
    await remove();
    const people = await addPeople(db, allLines);
    await db.query(
      `insert into "NarevoStorybook" ("id", "userId", "astate", "created") select id, id, 'private', '' from unnest($1::text[]) id`,
      [people.map(({ id }) => id)],
    );
    const moment = { title: 'A day at the lake', description: '<p>We swam to the island.</p>' };
    const requests = people.map(({ id, authorization }) => ({
      headers: { authorization },
      body: JSON.stringify({
        query: mutations.createNarevoMoment,
        variables: { input: { storybookId: id, userId: id, ...moment } },
      }),
    }));
    const loads: Load[] = [];
    for (let turn = 0; turn < turns; turn++)
      loads.push(await load({ address: `${server.url}/graphql`, requests }, seconds));

    const [stored] = await written('select count(*)', 'NarevoMoment');
    // Rate times seconds gives back the number of answers: 3,000 a second for 3 seconds are 9,000.
    // The turns are added up because nothing is deleted between them.
    const answered = loads.reduce((sum, { rate }) => sum + rate * seconds, 0);
    if (stored!.count < answered) throw new Error(`${answered} new moments were answered, ${stored!.count} are there`);
    return [atLeast(2500, 'new moments', best(loads))];
  } finally {
    await server.stop();
    // Needs the connection and the database, so both close only afterwards.
    await remove();
    await db.close();
    await database.stop();
  }
}
