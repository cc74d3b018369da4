import { createAccounts, prepareAccounts } from '../accounts/index.ts';
import { serverSecret } from '../accounts/secret.ts';
import { height, width } from '../art/brush.ts';
import { withDatabase } from '../db/command.ts';
import type { Database, Querier } from '../db/index.ts';
import { log } from '../log.ts';
import type { Outbox } from '../messages/index.ts';
import { keyFor } from '../secret.ts';
import { readSettings, type Settings } from '../settings.ts';
import { prepareTables } from '../tables/prepare.ts';
import { fillBusy } from './busy.ts';
import { seed } from './index.ts';
import { sampleJournals } from './journals.ts';
import { fill, fillPeople, numbers, oneOf } from './many.ts';
import { sampleFile } from './names.ts';

/** What measurements can rely on after `npm run seed -- --large`. */
export const large = {
  email: 'bench@example.com',
  password: 'measure twice',
  /** 25 moments with authors, pictures, likes and comments. */
  journal: 'large-journal-2',
  /** 2,000 moments with pictures. */
  longJournal: 'large-journal-1',
  /** Shared with 1,000 people, one of 500 journals of the same person. */
  sharedJournal: 'busy-journal-1',
} as const;

const people = 200;
const journals = 2000;
const moments = 50_000;
const long = 2000;
const short = 25;

/** The one who measures owns the two known journals; the others belong to everybody in turn. */
const owner = (journal: string) =>
  `case when ${journal} <= 2 then (select "id" from "NarevoUser" where "email" = '${large.email}') else 'large-user-' || 1 + ${journal} % ${people} end`;

const momentRows = `select n, case when n <= ${long} then 1 when n <= ${long + short} then 2 else 3 + (n - ${long + short + 1}) % ${journals - 2} end as j
  from generate_series(1, ${moments}) n`;
/** So many rows for each moment; those of the short journal get more. */
const perMoment = (usual: string, inShort: number) =>
  `select m.*, k from (${momentRows}) m, lateral generate_series(1, case when m.j = 2 then ${inShort} else ${usual} end) k`;
const someone = (number: string) => `'large-user-' || 1 + (${number}) % ${people}`;

export async function fillLarge(tx: Querier): Promise<void> {
  const samples = Object.values(sampleJournals).flatMap((journal) => journal.moments);
  const titles = samples.map(({ title }) => title);
  const texts = samples.map(({ text }) => `<p>${text.split('\n')[0]}</p>`);
  const files = samples.flatMap(({ picture }) => (picture ? sampleFile(picture) : []));

  await fillPeople(tx, 'large', 'Person', people, files);
  await fill(tx, 'NarevoTeam', {
    from: numbers(10),
    by: someone('n * 17'),
    minute: 'n',
    fields: {
      id: `'large-team-' || n`,
      createdByUserId: someone('n * 17'),
      teamName: `'Team ' || n`,
      acccountType: `'adults'`,
      enabledSubGroups: 'false',
      teamMemberVisibility: `'visible_all'`,
    },
  });
  await fill(tx, 'NarevoParentTeams', {
    from: `select n, k from generate_series(1, 10) n, generate_series(1, 20) k`,
    by: someone('n * 17'),
    minute: 'n',
    fields: {
      id: `'large-team-' || n || '-' || k`,
      teamId: `'large-team-' || n`,
      parentId: someone('n * 17 + k'),
      roleId: `case when k = 1 then 'narevo-team-admin' end`,
    },
  });

  const state = `case when n <= 2 then 'private' else (array['private', 'public', 'private', 'private', 'team'])[1 + n % 5] end`;
  await fill(
    tx,
    'NarevoStorybook',
    {
      from: numbers(journals),
      by: owner('n'),
      minute: 'n * 60',
      fields: {
        id: `'large-journal-' || n`,
        userId: owner('n'),
        name: `${oneOf('$1', 'n')} || ' ' || n`,
        description: oneOf('$2', 'n * 7'),
        filename: oneOf('$3', 'n * 3'),
        astate: state,
        privateStateType: `'private_friends'`,
        deleteFlag: 'false',
        arrangement: `''`,
        aviews: 'n % 90',
        numberActiveMoments: `case when n = 1 then ${long} when n = 2 then ${short} else 1 + (${moments - long - short - 1} - (n - 3)) / ${journals - 2} end`,
      },
    },
    [titles, texts, files],
  );
  await fill(tx, 'NarevoTeamStorybooks', {
    from: `select n from generate_series(3, ${journals}) n where n % 5 = 4`,
    by: owner('n'),
    minute: 'n * 60',
    fields: {
      id: `'large-team-journal-' || n`,
      teamId: `'large-team-' || 1 + n % 10`,
      groupId: `'large-team-' || 1 + n % 10`,
      storybookId: `'large-journal-' || n`,
      storybookContributors: `'allow_all_members'`,
    },
  });
  await fill(tx, 'NarevoStorybookSharesAndInvites', {
    from: `select n, k from generate_series(1, ${journals}) n, lateral generate_series(1, case when n = 2 then 5 else 2 end) k`,
    by: owner('n'),
    minute: 'n * 60 + k',
    fields: {
      id: `'large-share-' || n || '-' || k`,
      storybookId: `'large-journal-' || n`,
      shareFromUserID: owner('n'),
      shareToUserID: someone('n + k * 37'),
      permission: `case when n = 2 or k = 1 then 'write_book' else 'read_storybook' end`,
    },
  });
  await fill(tx, 'NarevoUserfollower', {
    from: `select n, k from generate_series(1, ${people}) n, generate_series(1, 10) k`,
    by: `'large-user-' || n`,
    minute: 'n + k',
    fields: {
      id: `'large-follow-' || n || '-' || k`,
      followerId: `'large-user-' || n`,
      userId: someone('n + k * 13'),
      active: 'true',
    },
  });

  // The journals know their numbers already; counting every moment on its own would take longer than all the rest.
  for (const table of ['NarevoMoment', 'MomentMedia']) await tx.query(`alter table "${table}" disable trigger user`);
  const author = `case when j = 2 then ${someone('2 + (1 + n % 5) * 37')} else ${owner('j')} end`;
  await fill(
    tx,
    'NarevoMoment',
    {
      from: momentRows,
      by: author,
      minute: 'n * 10',
      fields: {
        id: `'large-moment-' || n`,
        storybookId: `'large-journal-' || j`,
        userId: author,
        title: oneOf('$1', 'n'),
        description: oneOf('$2', 'n * 11'),
        date: 's.time',
        published: 'true',
        position: 'n',
      },
    },
    [titles, texts],
  );
  await fill(
    tx,
    'MomentMedia',
    {
      from: perMoment('1 + (n % 4 = 0)::int', 2),
      by: author,
      minute: 'n * 10',
      fields: {
        id: `'large-media-' || n || '-' || k`,
        width: String(width),
        height: String(height),
        momentId: `'large-moment-' || n`,
        mediatype: `'image'`,
        filename: oneOf('$1', 'n * 5 + k'),
      },
    },
    [files],
  );
  for (const table of ['NarevoMoment', 'MomentMedia']) await tx.query(`alter table "${table}" enable trigger user`);
  await tx.query('analyze "NarevoMoment", "MomentMedia"');
  await tx.query(`update "NarevoStorybook" set "firstPhoto" = first_photo("id") where "id" like 'large-%'`);

  await fill(
    tx,
    'NarevoComment',
    {
      from: perMoment('(n % 3 = 0)::int', 4),
      by: someone('n + k * 41'),
      minute: 'n * 10 + k',
      fields: {
        id: `'large-comment-' || n || '-' || k`,
        momentId: `'large-moment-' || n`,
        userId: someone('n + k * 41'),
        acomment: oneOf('$1', 'n + k'),
        submitDate: 's.time',
        isRemoved: 'false',
      },
    },
    [titles],
  );
  await fill(tx, 'NarevoLike', {
    from: perMoment('n % 3', 10),
    by: someone('n + k * 19'),
    minute: 'n * 10 + k',
    fields: {
      id: `'large-like-' || n || '-' || k`,
      momentId: `'large-moment-' || n`,
      storybookId: `'-'`,
      userId: someone('n + k * 19'),
      likeType: `'like'`,
      reaction: `(array['like', 'love', 'wow'])[1 + (n + k) % 3]`,
      astate: '1',
    },
  });
}

/** An account with which somebody can sign in at once: the code that confirms it goes no further than here. */
async function addAccount(db: Database, settings: Settings): Promise<void> {
  const { email, password } = large;
  const [there] = await db.query(`select 1 from "NarevoUser" where "email" = $1`, [email]);
  if (there) return;
  let otp = '';
  const leave = () => Promise.resolve();
  const outbox: Outbox = {
    textsLeave: () => Promise.resolve(true),
    send: ({ body }) => {
      otp = /\b\d{6}\b/.exec(body)?.[0] ?? '';
      return Promise.resolve();
    },
    last: () => Promise.resolve([]),
    workers: { message: leave, text: leave, push: leave },
  };
  const accounts = createAccounts(db, outbox, keyFor(await serverSecret(db, settings.secret), 'accounts'), settings);
  await prepareAccounts(db, accounts);
  const { api } = accounts;
  const headers = new Headers({ host: 'localhost:4000' });
  await api.signUpEmail({ body: { email, password, name: 'Bench' }, headers });
  const confirmation = { email, otp, password };
  await api.verifyEmailOTP({ body: confirmation, headers });
}

async function main(): Promise<void> {
  if (!process.argv.includes('--large')) {
    console.log('npm run seed -- --large adds 200 people, 2,000 journals and 50,000 moments for measuring.');
    return;
  }
  const began = performance.now();
  const settings = readSettings();
  await withDatabase(settings, async (db) => {
    await prepareTables(db);
    await addAccount(db, settings);
    await seed(db, { samples: settings.samples });
    const isThere = async (journal: string) =>
      (await db.query(`select 1 from "NarevoStorybook" where "id" = $1`, [journal])).length > 0;
    if (await isThere(large.sharedJournal)) return log.info('the large set is there already');
    if (!(await isThere(large.journal))) await db.transaction(fillLarge);
    await db.transaction((tx) => fillBusy(tx, large.email));
    await db.query('analyze');
    log.info(
      `the large set is there (${Math.round(performance.now() - began)} ms): sign in as ${large.email} with "${large.password}"`,
    );
  });
}

if (import.meta.main) await main();
