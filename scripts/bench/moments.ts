import { openDatabase } from '../../server/db/index.ts';
import { large } from '../../server/seed/large.ts';
import { mutations } from '../../src/graphql/mutations.ts';
import { allLines, atLeast, best, load, type Load } from './load.ts';
import type { Row } from './row.ts';
import { signIn, startDatabase, startServer } from './server.ts';

const seconds = 3;
/** Others may use the machine as well: the best of several turns tells what it can do. */
const turns = 4;

/** As many journals as there are people writing at once. */
const journals = Array.from({ length: allLines }, (_, at) => `bench-journal-${at}`);

/** How many moments people can add, each to a journal of their own. */
export async function moments(): Promise<Row[]> {
  const database = await startDatabase();
  const db = openDatabase(database.url, { patience: 0 });
  const clean = async () => {
    await db.query(`delete from "NarevoStorybook" where "id" = any($1)`, [journals]);
    await db.query(`delete from "NarevoMoment" where "storybookId" = any($1)`, [journals]);
  };
  const server = await startServer({ DATABASE_URL: database.url });
  try {
    await clean();
    const [me] = await db.query<{ id: string }>(`select "id" from "NarevoUser" where "email" = $1`, [large.email]);
    const userId = me!.id;
    await db.query(
      `insert into "NarevoStorybook" ("id", "userId", "astate", "created") select id, $2, 'private', '' from unnest($1::text[]) id`,
      [journals, userId],
    );
    const request = {
      address: `${server.url}/graphql`,
      headers: await signIn(server),
      bodies: journals.map((storybookId) =>
        JSON.stringify({
          query: mutations.createNarevoMoment,
          variables: {
            input: { storybookId, userId, title: 'A day at the lake', description: '<p>We swam to the island.</p>' },
          },
        }),
      ),
    };
    const loads: Load[] = [];
    for (let turn = 0; turn < turns; turn++) loads.push(await load(request, seconds));
    const [stored] = await db.query<{ count: number }>(
      `select count(*) from "NarevoMoment" where "storybookId" = any($1)`,
      [journals],
    );
    const answered = loads.reduce((sum, { rate }) => sum + rate * seconds, 0);
    if (stored!.count < answered) throw new Error(`${answered} new moments were answered, ${stored!.count} are there`);
    return [atLeast(2500, 'new moments', best(loads))];
  } finally {
    await server.stop();
    await clean();
    await db.close();
    await database.stop();
  }
}
