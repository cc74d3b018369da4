/*
 * Compares how fast the server answers for one journal with how fast the database gives the same
 * JSON to a single statement. `question` and `byHand` describe the same fields, so a field added
 * to one has to be added to the other; `check` compares the two answers first and throws when they
 * differ. After that the statement, the question and the app's own query are loaded in turn,
 * several times over. The first two give a share, the third is held against a fixed number by
 * itself.
 */
import { large } from '../../server/seed/large.ts';
import { queries } from '../../src/graphql/queries.ts';
import { atLeast, best, load, describeLoad, type Load, type Work } from './load.ts';
import type { Row } from './row.ts';
import { signIn, startDatabase, startServer } from './server.ts';

/** Asks for the fields of the statement below. What the app asks for grows with it, and would tell nothing beside that. */
const question = `query ($storybookId: ID) { momentsOfStory(storybookId: $storybookId) {
  items {
    id title description location date created modified published userId storybookId colorTheme position
    media {
      items {
        id momentId dbmomentId aurl filename width height signedMedia { largeImage audioFile videoFile }
        mediatype created localMediaPath deleteTime _version _deleted _lastChangedAt createdAt updatedAt
      }
      nextToken startedAt
    }
    comments {
      items {
        id momentId acomment submitDate isRemoved dbuserId userId narevoUser { id fullName profilePic }
        _version _deleted _lastChangedAt createdAt updatedAt may { edit delete }
      }
      nextToken startedAt
    }
    likes {
      items {
        id created modified likeType deleteTime reaction momentId storybookId astate userId
        _version _deleted _lastChangedAt
        narevoStorybook { id _version _deleted _lastChangedAt } narevoUser { id fullName profilePic aboutMe username }
      }
      nextToken startedAt
    }
    narevoUser { id fullName profilePic username }
    _version _deleted _lastChangedAt createdAt updatedAt may { edit delete comment like }
  }
  nextToken startedAt
} }`;

/** What somebody would write by hand for one journal, without asking who may read it. */
const byHand = `
  select json_build_object('data', json_build_object('momentsOfStory', json_build_object('items', coalesce(json_agg(m), '[]'), 'nextToken', null, 'startedAt', null)))::text
  from (
    select m."id", "title", "description", "location", "date", "created", "modified", "published", "userId", "storybookId", "colorTheme", "position",
      (select json_build_object('items', coalesce(json_agg(f), '[]'), 'nextToken', null, 'startedAt', null) from (
        select "id", "momentId", "dbmomentId", "aurl", "filename", "width", "height",
          json_build_object('largeImage', 'resizedImages/large/' || "filename", 'audioFile', null, 'videoFile', null) as "signedMedia",
          "mediatype", "created", "localMediaPath", "deleteTime", "_version", "_deleted", "_lastChangedAt", "createdAt", "updatedAt"
        from "MomentMedia" where "momentId" = m."id" and "_deleted" is not true order by "created", "id") f) as "media",
      (select json_build_object('items', coalesce(json_agg(c), '[]'), 'nextToken', null, 'startedAt', null) from (
        select c."id", "momentId", "acomment", "submitDate", "isRemoved", "dbuserId", "userId",
          (select row_to_json(u) from (select "id", "fullName", "profilePic" from "NarevoUser" where "id" = c."userId") u) as "narevoUser",
          "_version", "_deleted", "_lastChangedAt", "createdAt", "updatedAt",
          json_build_object('edit', c."userId" = (select "userId" from "NarevoStorybook" where "id" = $1), 'delete', true) as "may"
        from "NarevoComment" c where "momentId" = m."id" and "_deleted" is not true order by "submitDate", "id") c) as "comments",
      (select json_build_object('items', coalesce(json_agg(l), '[]'), 'nextToken', null, 'startedAt', null) from (
        select l."id", "created", "modified", "likeType", "deleteTime", "reaction", "momentId", "storybookId", "astate", "userId",
          "_version", "_deleted", "_lastChangedAt",
          (select row_to_json(s) from (select "id", "_version", "_deleted", "_lastChangedAt" from "NarevoStorybook" where "id" = l."storybookId") s) as "narevoStorybook",
          (select row_to_json(u) from (select "id", "fullName", "profilePic", "aboutMe", "username" from "NarevoUser" where "id" = l."userId") u) as "narevoUser"
        from "NarevoLike" l where "momentId" = m."id" and "_deleted" is not true order by "created", "id") l) as "likes",
      (select row_to_json(u) from (select "id", "fullName", "profilePic", "username" from "NarevoUser" where "id" = m."userId") u) as "narevoUser",
      "_version", "_deleted", "_lastChangedAt", "createdAt", "updatedAt",
      json_build_object('edit', true, 'delete', true, 'comment', true, 'like', true) as "may"
    from "NarevoMoment" m where "storybookId" = $1 and "_deleted" is not true order by "date", m."id") m`;

/**
 * Handed to each of the twelve loads: four turns with three kinds of work.
 */
const seconds = 3;
/** Others may use the machine as well: the best of several turns tells what it can do. */
const turns = 4;

/** Signed addresses differ from one server to the next; what they lead to does not. */
const unsigned = (json: string) => JSON.parse(json.replace(/"http[^"]*\/media\/([^"?]*)\?[^"]*"/g, '"$1"')) as unknown;

/**
 * Gives one row for the share and one for the app's own query. The server and the database are
 * stopped even when `check` or a load fails.
 */
export async function journal(): Promise<Row[]> {
  const database = await startDatabase();
  const server = await startServer({ DATABASE_URL: database.url });
  try {
    const headers = await signIn(server);
    // Both GraphQL queries ask for the journal that `byHand` gets as `$1`, so all three read the
    // same moments.
    const ask = (query: string) => JSON.stringify({ query, variables: { storybookId: large.journal } });
    const address = `${server.url}/graphql`;
    const request = { address, requests: [{ headers, body: ask(question) }] };
    // The headers of the sign-in are copied, so that this request alone asks for gzip. Its answer
    // isn't compared with the statement's.
    const byBrowsers = { headers: { ...headers, 'accept-encoding': 'gzip' }, body: ask(queries.momentsOfStory) };
    const asBrowsers = { address, requests: [byBrowsers] };
    const statement = { database: database.url, statement: byHand, values: [large.journal] };
    // Stands before the loads, so that different answers end the run at once.
    await check(request, statement);

    const asked: Load[] = [];
    const packed: Load[] = [];
    const written: Load[] = [];
    // The three kinds take turns instead of running in blocks, so that a slow spell of the machine
    // is more likely to hit them all than just one.
    for (let turn = 0; turn < turns; turn++) {
      written.push(await load(statement, seconds));
      asked.push(await load(request, seconds));
      packed.push(await load(asBrowsers, seconds));
    }
    const [graphql, sql] = [best(asked), best(written)];
    // A rate of 700 against 1000 by hand would be 0.7 and just enough. The unrounded share
    // decides, so 0.696 shows as 70 % and still misses.
    const share = graphql.rate / sql.rate;
    return [
      {
        what: 'a journal of 25 moments over GraphQL, rights checked',
        goal: '70 % of a statement by hand',
        measured: `${Math.round(share * 100)} % (${describeLoad(graphql)}; by hand ${describeLoad(sql)})`,
        met: share >= 0.7,
      },
      atLeast(900, 'the same journal, packed as browsers ask for it', best(packed)),
    ];
  } finally {
    // The server goes first, as it works with the database.
    await server.stop();
    await database.stop();
  }
}

/** Both must tell the same, or the comparison is worth nothing. */
async function check(request: Extract<Work, { address: string }>, statement: { database: string; values: unknown[] }) {
  // The text that runs is the module's `byHand`; `statement` gives just the database and the
  // values.
  const { default: pg } = await import('pg');
  const { isDeepStrictEqual } = await import('node:util');
  const client = new pg.Client({ connectionString: statement.database });
  await client.connect();
  // The statement gives its column no name, and rows as arrays let it be read by position. The
  // cast to text keeps `pg` from parsing the JSON, so both answers reach `unsigned` as strings.
  const { rows } = await client.query<string[]>({ text: byHand, values: statement.values, rowMode: 'array' });
  await client.end();
  const { headers, body } = request.requests[0]!;
  const answer = await (
    await fetch(request.address, { method: 'POST', headers: { ...headers, 'content-type': 'application/json' }, body })
  ).text();
  // The order of keys doesn't matter here, but that of lists does, which is why `byHand` sorts its
  // rows. It also needs `coalesce`, because `json_agg` of no rows is null where the server tells
  // an empty list. `unsigned` cuts a signed address that ends in
  // `/media/resizedImages/large/a.jpg?x=1` down to `resizedImages/large/a.jpg`, the form that the
  // statement builds.
  if (!isDeepStrictEqual(unsigned(answer), unsigned(rows[0]![0]!)))
    throw new Error('the server and the statement by hand tell different things');
}
