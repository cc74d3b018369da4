/*
 * Checks how lists of people are read and then imported into teams, from raw bytes to accounts,
 * invites and mails. The first tests call `readTable` and `peopleIn` directly, without a server:
 * bytes become rows, and rows become people and headings. The later ones go through HTTP: a team
 * is made, a CSV file uploaded, an import started under the file's name, and its log polled until
 * the job is over. They share one server and its database, which each test leaves filled, so
 * queries are narrowed to a team or an import. The last test relies on the imports that earlier
 * ones left behind.
 */
import { randomUUID } from 'node:crypto';

import { zipSync, strToU8 } from 'fflate';
import { afterAll, beforeAll, expect, inject, it, vi } from 'vitest';

import { clearAccounts } from '../accounts/sweep.ts';
import { enqueue } from '../jobs/index.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import german from '../../src/i18n/tables/de.ts';
import { storeRow } from '../testing/rows.ts';
import { peopleIn } from './people.ts';
import { readTable } from './table.ts';

let server: TestServer;
/**
 * Used by one test alone. The others make people of their own, so that teams and mails do not mix.
 */
let owner: Person;
beforeAll(async () => {
  server = await testServer();
  owner = await server.person('Olga');
});
afterAll(() => server.stop());

/** A workbook as small as one can be. */
const workbook = (rows: string[][], more: Record<string, Uint8Array> = {}) => {
  // Inline strings spare the workbook a part for shared strings. There are letters for three
  // columns only, and the text goes in unescaped, so cells must not hold `<` or `&`.
  const cell = (text: string, row: number, column: number) =>
    `<c r="${'ABC'[column]}${row + 1}" t="inlineStr"><is><t>${text}</t></is></c>`;
  // Rows and cell references count from 1 in a sheet, array indexes from 0: the first cell of the
  // second row is A2.
  const sheet = rows.map((row, at) => `<row r="${at + 1}">${row.map((text, to) => cell(text, at, to)).join('')}</row>`);
  const main = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main';
  const parts = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships';
  // A reader gets from the package to the workbook, and from there to the sheet, through such
  // relationships. Each part has just one, so the id is always rId1, which the workbook's `r:id`
  // refers to.
  const links = (target: string, type: string) =>
    `<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships"><Relationship Id="rId1" Type="${parts}/${type}" Target="${target}"/></Relationships>`;
  return zipSync({
    '_rels/.rels': strToU8(links('xl/workbook.xml', 'officeDocument')),
    'xl/workbook.xml': strToU8(
      `<workbook xmlns="${main}" xmlns:r="${parts}"><sheets><sheet name="People" sheetId="1" r:id="rId1"/></sheets></workbook>`,
    ),
    'xl/_rels/workbook.xml.rels': strToU8(links('worksheets/sheet1.xml', 'worksheet')),
    'xl/worksheets/sheet1.xml': strToU8(
      `<worksheet xmlns="${main}"><sheetData>${sheet.join('')}</sheetData></worksheet>`,
    ),
    ...more,
  });
};
const list = [
  ['Full Name', 'Username', 'Groups'],
  ['Kim Berg', '', 'Class A'],
];

/**
 * The app's texts are German here, so "Vollständiger Name" is known from them, while English or
 * Spanish headings must be found in the built-in words.
 */
const read = (rows: string[][], adults = false) => peopleIn(rows, { adults, texts: german, callingCode: '+49' });
const readList = async (bytes: Uint8Array) => read(await readTable(bytes)).people;

it('reads what spreadsheet programs write', async () => {
  const rows = [['Kim Berg', '', 'Class A']];
  expect(await readList(workbook(list))).toEqual(rows);
  // Without its headings the list has to give the same result: a single row is never taken for a
  // title, and the places of user name and groups fall back to the second and third column.
  expect(await readList(workbook(list.slice(1)))).toEqual(rows);
  // Separator, line ending and a missing last line break must make no difference. The run of
  // spaces around a no-break space has to become one space before `peopleIn`, which leaves the
  // inside of a name as it is.
  for (const text of [
    'Full Name,Username,Groups\nKim Berg,,Class A\n',
    'Full Name;Username;Groups\r\nKim Berg;;Class A',
    'Full Name;Username;Groups\r\nKim \u00a0 Berg;;Class A',
  ])
    expect(await readList(strToU8(text))).toEqual(rows);
  // In Latin-1 the é is a single byte that is not valid UTF-8 before a semicolon, so the reader
  // has to notice and decode the bytes differently. There is no column for groups, which gives an
  // empty text and not a shorter row.
  expect(await readList(Buffer.from('Name;Username\nZoé;zoe', 'latin1'))).toEqual([['Zoé', 'zoe', '']]);
});

/**
 * The particle in "de Vries" is deliberate input for the case with two name columns: a surname may
 * start with small words as long as a capital follows.
 */
const mila = ['Mila Sommer', '', 'Bären'];
const tom = ['Tom de Vries', '', 'Füchse'];
// In the texts "|" parts lines and ";" parts cells. Without headings, the second column decides.
// "Sommer" and "de Vries" all look like surnames beside single first names, so both columns make
// up the name. Of Bären, Füchse, Bären, Füchse all four occur twice, more than half, so that
// column is the group and nobody has a user name. "Mila" above full names would pass for a title,
// but she shares Bären with Lea and so stays a child.
it.each<[string, string, string[][], string[]]>([
  ['no headings', 'Mila Sommer;;Bären|Tom de Vries;;Füchse', [mila, tom], []],
  ['no headings, and numbers', '1;Mila Sommer;;Bären|2;Tom de Vries;;Füchse', [mila, tom], []],
  ['names in two columns', 'Mila;Sommer;Bären|Tom;de Vries;Füchse', [mila, tom], []],
  [
    'what a school program writes',
    'Nr.;Name;Vorname;geb.;Klasse|7;Sommer;Mila;2019;Bären',
    [mila],
    ['Nr., Name, Vorname, geb., Klasse'],
  ],
  ['other words for both names', 'Nombre;Apellidos;Grupo|Mila;Sommer;Bären', [mila], ['Nombre, Apellidos, Grupo']],
  [
    'a title',
    'Klasse 3b|Vollständiger Name*;Benutzername;Gruppen (optional)|Mila Sommer;;Bären',
    [mila],
    ['Klasse 3b', 'Vollständiger Name*, Benutzername, Gruppen (optional)'],
  ],
  ['a title alone', 'Klasse 3b|Mila Sommer;;Bären|Tom de Vries;;Füchse', [mila, tom], ['Klasse 3b']],
  ['headings that nobody knows', 'Zwerge;;|Mila Sommer;;Bären|Tom de Vries;;Füchse', [mila, tom], ['Zwerge']],
  [
    'one short name',
    'Mila;;Bären|Lea Sun;;Bären|Tom de Vries;;Füchse',
    [['Mila', '', 'Bären'], ['Lea Sun', '', 'Bären'], tom],
    [],
  ],
  [
    'first names alone',
    'Mila|Tom|Kim',
    [
      ['Mila', '', ''],
      ['Tom', '', ''],
      ['Kim', '', ''],
    ],
    [],
  ],
  [
    'user names',
    'Mila;mila.s|Tom;4711',
    [
      ['Mila', 'mila.s', ''],
      ['Tom', '4711', ''],
    ],
    [],
  ],
  [
    'names and classes alone',
    'Mila Sommer;Bären|Tom de Vries;Füchse|Kim Berg;Bären|Lea Sun;Füchse',
    [mila, tom, ['Kim Berg', '', 'Bären'], ['Lea Sun', '', 'Füchse']],
    [],
  ],
  ['dates of birth', 'Mila Sommer;01.02.2019;Bären|Tom de Vries;5.11.2018;Füchse', [mila, tom], []],
  ['addresses of parents', 'Mila Sommer;ada@example.com;Bären|Tom de Vries;;Füchse', [mila, tom], []],
])('finds the children of a list with %s', (_, text, people, headings) => {
  // Headings are compared as well, because a line wrongly taken for a title would otherwise drop a
  // child unnoticed. Empty cells are left out of them: "Zwerge;;" becomes "Zwerge".
  expect(read(text.split('|').map((line) => line.split(';')))).toEqual({ people, headings });
});

it('finds grown-ups by their addresses, with numbers as one dials them at home', () => {
  // Column 1 holds two addresses and the others none, so it is the address column. The first
  // person is in row 2 and the last known heading above in row 1, hence two lines of headings. "?"
  // is no address but is kept as written, so that the importer can be told about it.
  const rows = [
    ['Chor'],
    ['Name', 'E-Mail', 'Gruppe'],
    ['Ada', 'ada@example.com', 'Alt'],
    ['Bo', '0171/2345678', 'Bass'],
    ['Cy', '?', 'Alt'],
  ];
  expect(read(rows, true)).toEqual({
    people: [
      ['ada@example.com', 'Alt'],
      ['+491712345678', 'Bass'],
      ['?', 'Alt'],
    ],
    headings: ['Chor', 'Name, E-Mail, Gruppe'],
  });
  // With an address in the very first line nothing is cut off as a heading, and the groups,
  // expected in the next column, are empty.
  expect(read([['0171 2345678'], ['bo@example.com']], true).people).toEqual([
    ['+491712345678', ''],
    ['bo@example.com', ''],
  ]);
});

// Each input is made by a function, so the 200 MiB of zeros, which shrink to very little in the
// archive, exist only while their own test runs. "Headings alone" is a readable table: it is
// refused because no person remains below the headings.
it.each<[string, () => Uint8Array]>([
  ['a picture', () => Uint8Array.from([0x89, 0x50, 0x4e, 0x47, 0, 1, 2, 3, 4, 5])],
  ['an archive of something else', () => zipSync({ 'a.txt': strToU8('Hello') })],
  ['what programs tell each other', () => strToU8('[{"name": "Kim"},\n{"name": "Lea"}]')],
  ['headings alone', () => strToU8('Full Name,Username')],
  ['gigabytes in a small file', () => workbook(list, { 'xl/more.xml': new Uint8Array(200 * 1024 * 1024) })],
  ['nothing', () => new Uint8Array()],
])('refuses %s', async (_, make) => {
  await expect(readList(make())).rejects.toMatchObject({ code: 'badInput' });
});

it('refuses more people than are taken in at a time, without looking through them', () => {
  // 2000 people below a heading are the most that pass. 2001 rows still get through the first
  // check, which leaves room for five lines of headings, and fail on the count of people found.
  // 300,000 fail on the first check. They are read as grown-ups, where spreading that many row
  // lengths into `Math.max` could overflow the stack and throw a different error.
  const people = (count: number) => Array.from({ length: count }, (_, at) => [`Kim Berg${at}`]);
  expect(read([['Name'], ...people(2000)]).people).toHaveLength(2000);
  for (const count of [2001, 300_000]) expect(() => read(people(count), count > 9999)).toThrow('too many people');
});

const post = (by: Person, path: string, body: object = {}) =>
  by.fetch(path, { method: 'POST', headers: { 'content-type': 'application/json' }, body: JSON.stringify(body) });

/** The list that is read is the same however often one asks; a database that was away or a busy machine may refuse it at first. */
const begin = (by: Person, list: object) =>
  vi.waitFor(async () => expect((await post(by, '/v1/teamimports', list)).status).toBe(200));

/**
 * The `acccountType` passed in is that of the team, while the user becomes a 'parent' first. In
 * these tests a team of 'children' gets accounts from an import and one of 'adults' gets invites.
 */
async function teamOf(by: Person, acccountType: string): Promise<string> {
  await by.graphql('mutation ($input: UpdateNarevoUserInput!) { updateNarevoUser(input: $input) { id } }', {
    input: { id: by.id, acccountType: 'parent' },
  });
  const { team } = await by.graphql<{ team: { id: string } }>(
    'mutation ($input: CreateNarevoTeamInput!) { team: createNarevoTeam(input: $input) { id } }',
    { input: { createdByUserId: by.id, acccountType, enabledSubGroups: true } },
  );
  return team.id;
}

/**
 * The name returned is also the id of the import: it is sent as `filename`, then used in the path
 * of the log and as "id" in "TeamImport". A random one keeps imports apart.
 */
async function upload(by: Person, text: string): Promise<string> {
  const name = `${randomUUID()}.csv`;
  const stored = await by.fetch(`/media/teams-import/${name}`, { method: 'PUT', body: text });
  expect(stored.status).toBeLessThan(300);
  return name;
}

/**
 * One entry in `log` for each person, in the order of the list. `login` is missing where no
 * account was made.
 */
interface Log {
  over: boolean;
  log: { name: string; outcome: string; login?: string; left?: string[] }[];
}
/**
 * Polls without a limit of its own, so an import that never ends shows up as a timeout of the
 * test.
 */
async function finished(by: Person, id: string): Promise<Log['log']> {
  for (;;) {
    const answer = (await (await post(by, `/v1/teamimports/${id}`)).json()) as Log;
    if (answer.over) return answer.log;
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
}

it('makes accounts for the children of a list, once, and sends their logins to whoever imported it', async () => {
  const teamId = await teamOf(owner, 'children');
  // The quoted cell puts one child into two groups. The last three rows are a name that looks like
  // a formula, a row without a name, and a user name with spaces.
  const filename = await upload(
    owner,
    'Full Name,Username,Groups\nKim Berg,,"Class A, Class B"\nLea Sun,lea.sun,Class A\nKim Bach,,\n=1+1,formula,\n,nameless,\nTim,no good name,',
  );
  const body = { filename, teamId, creator: owner.id, sendEmailTo: owner.email };
  expect((await post(owner, '/v1/teamimports', body)).status).toBe(200);
  const log = await finished(owner, filename);
  expect(log.map(({ outcome }) => outcome)).toEqual(['Added', 'Added', 'Added', 'Added', 'NoName', 'BadName']);
  // Entries without a login vanish in `flatMap`, which leaves the four added children, each with a
  // different login.
  expect(new Set(log.flatMap(({ login }) => login ?? [])).size).toBe(4);
  const children = () => server.db.query('select 1 from "NarevoTeamUsers" where "teamId" = $1', [teamId]);
  expect(await children()).toHaveLength(4);
  const groups = await server.db.query(
    `select g."groupName", count(*)::int as members from "NarevoGroups" g join "NarevoUserGroups" x on x."groupId" = g."id"
     where g."narevoTeamId" = $1 group by 1 order by 1`,
    [teamId],
  );
  expect(groups).toEqual([
    { groupName: 'Class A', members: 2 },
    { groupName: 'Class B', members: 1 },
  ]);
  const mail = (await server.outbox.last(owner.email)).find(({ subject }) => subject?.includes('Imported'))!;
  // The leading apostrophe makes a spreadsheet show the name as text instead of calculating it.
  expect(mail.body).toContain(`'=1+1`);
  // The mail has no line of headings, so index 1 is the second child, Lea Sun: name, login,
  // password.
  const [, login, sent] = mail.body.split('\n')[1]!.split(',');
  const signedIn = await fetch(`${server.url}/api/auth/sign-in/email`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', 'x-client': 'app' },
    body: JSON.stringify({ email: login, password: sent }),
  });
  // The password is right, and has to be replaced.
  expect(await signedIn.json()).toMatchObject({ code: 'NEW_PASSWORD_NEEDED' });

  // The job runs again, as after a sudden end, and then the same list is imported a second time.
  await server.db.query(`update "TeamImport" set "over" = false, "log" = "log" - '1' where "id" = $1`, [filename]);
  // The update above removed entry 1, Lea Sun's, as rows count from 0. The run therefore meets a
  // child whose account exists already and must not make a second one. The notification wakes the
  // servers that listen for jobs.
  await server.db.query(`insert into "Job" ("kind", "input") values ('teamImport', $1)`, [{ id: filename }]);
  await server.db.query(`select pg_notify('jobs', 'teamImport')`);
  await finished(owner, filename);
  const again = await upload(owner, 'Full Name,Username,Groups\nKim Berg,,\nLea Sun,lea.sun,');
  await post(owner, '/v1/teamimports', { ...body, filename: again });
  expect((await finished(owner, again)).map(({ outcome }) => outcome)).toEqual(['There', 'There']);
  expect(await children()).toHaveLength(4);
});

it('makes each child once when two people import the same list at the same moment, and both of two with one name', async () => {
  // Each server takes in one of the lists.
  const [{ database } = { database: '' }] = await server.db.query<{ database: string }>(
    'select current_database() as database',
  );
  // The cluster's address ends in the database "postgres". Replacing that with the first server's
  // database lets both servers take jobs from the same table.
  const second = await testServer({ DATABASE_URL: inject('cluster').replace(/\/postgres$/, `/${database}`) });
  const [head, admin] = [await server.person('Hanna'), await server.person('Adam')];
  const teamId = await teamOf(head, 'children');
  // `teamOf` gives the team to Hanna alone. Without this row Adam's import would be refused.
  await storeRow(server.db, 'NarevoParentTeams', { teamId, parentId: admin.id, roleId: 'narevo-team-admin' });
  // Twenty numbered names and two Annas make 22, and Lea, who has a user name, makes 23 in each
  // list. The Annas differ only in capitals and stand for two children of one name.
  const names = [...Array.from({ length: 20 }, (_, at) => `Kim Berg${at}`), 'Anna Berg', 'anna berg'];
  const lists = await Promise.all(
    [head, admin].map(async (by) => ({
      by,
      filename: await upload(by, `Full Name,Username\n${names.join('\n')}\nLea,lea.two`),
    })),
  );
  await Promise.all(lists.map(({ by, filename }) => begin(by, { filename, teamId })));
  const logs = await Promise.all(lists.map(({ by, filename }) => finished(by, filename)));
  await second.stop();
  // Which import adds a given child is a matter of chance, so only the sums over both logs are
  // fixed: of 46 entries, 23 added and 23 there already.
  const outcomes = logs.flat().map(({ outcome }) => outcome);
  expect(outcomes.filter((one) => one === 'Added')).toHaveLength(23);
  expect(outcomes.filter((one) => one === 'There')).toHaveLength(23);
  const children = await server.db.query<{ name: string }>(
    `select lower(u."fullName") as name from "NarevoTeamUsers" x join "NarevoUser" u on u."id" = x."userId" where x."teamId" = $1`,
    [teamId],
  );
  expect(children.map(({ name }) => name).sort()).toEqual([...names, 'Lea'].map((name) => name.toLowerCase()).sort());
});

it('names what is wrong with a user name: that somebody elsewhere has it, or that nobody could sign in with it', async () => {
  const [one, other] = [await server.person('Una'), await server.person('Ole')];
  const bring = async (by: Person, names: string[]) => {
    const filename = await upload(by, `Full Name,Username\n${names.map((name) => `Lea Sun,${name}`).join('\n')}`);
    await begin(by, { filename, teamId: await teamOf(by, 'children') });
    return (await finished(by, filename)).map(({ outcome }) => outcome);
  };
  expect(await bring(one, ['lea.of.una'])).toEqual(['Added']);
  // The first name belongs to a child in Una's team, so user names are unique across teams. The
  // others have a doubled, a leading and a trailing dot.
  expect(await bring(other, ['lea.of.una', 'le..a', '.lea', 'lea.'])).toEqual([
    'Taken',
    'BadName',
    'BadName',
    'BadName',
  ]);
  const [mail] = await server.outbox.last(other.email);
  // Login and password stay empty for a child that was not added, and the last field gives the
  // user name with the reason.
  expect(mail!.body.split('\n')[0]).toBe('Lea Sun,,,lea.of.una: Already Exists');
});

it('takes no children from whoever has no address for their logins', async () => {
  const by = await server.person('Nora');
  const teamId = await teamOf(by, 'children');
  const filename = await upload(by, 'Full Name\nKim');
  // Done only after the team and the file exist, so that the refusal below concerns the address
  // and not an earlier step.
  await server.db.query('update "Account" set "emailVerified" = false where "id" = $1', [by.id]);
  expect((await post(by, '/v1/teamimports', { filename, teamId })).status).toBe(400);
});

it('finds a login for each of many children whose names look alike, also when the database is away for a moment', async () => {
  const by = await server.person('Ida');
  const teamId = await teamOf(by, 'children');
  const names = [...Array.from({ length: 40 }, (_, at) => `Kim Berg${at}`), 'Weiß Øst'];
  const filename = await upload(by, `Full Name\n${names.join('\n')}`);
  await begin(by, { filename, teamId });
  // Waits for the first entries in the log, so that the connections are cut in the middle of the
  // import and not before it has begun.
  await vi.waitFor(async () =>
    expect(
      await server.db.query(`select 1 from "TeamImport" where "id" = $1 and "log" <> '{}'`, [filename]),
    ).not.toEqual([]),
  );
  // Ends every connection to this database but the one that runs the query. The job has to connect
  // again and carry on without losing a child or adding one twice.
  await server.db.query(
    'select pg_terminate_backend("pid") from pg_stat_activity where "datname" = current_database() and "pid" <> pg_backend_pid()',
  );
  const log = await finished(by, filename);
  expect(log.map(({ outcome }) => outcome)).toEqual(names.map(() => 'Added'));
  expect(new Set(log.map(({ login }) => login)).size).toBe(names.length);
  // Letters outside ASCII are spelled out, ß as "ss" and Ø as "o", and of the last name only the
  // initial is used. Names such as "Kim Berg0" to "Kim Berg39" thus compete for the same login.
  expect(log.at(-1)!.login).toMatch(/^weiss\.o@/);
});

it('invites grown-ups by address, once each', async () => {
  const by = await server.person('Ada');
  const teamId = await teamOf(by, 'adults');
  const filename = await upload(
    by,
    `Username,Groups\nNew@example.com,Garden\nnew@example.com,\n+351 912 345 678,\nnobody,\n${by.email},`,
  );
  await begin(by, { filename, teamId });
  // The first two rows are one address in different spellings. Which of them is invited is left
  // open, so at least two of the first three must be. The last two are fixed: no address, and the
  // importer, who is in the team already.
  expect((await finished(by, filename)).map(({ outcome }) => outcome)).toSatisfy(
    (all: string[]) => all.filter((one) => one === 'Invited').length >= 2 && all.slice(3).join() === 'BadAddress,There',
  );
  // "is not true" also keeps rows where "_deleted" is null, which "= false" would miss.
  const invites = await server.db.query(
    'select "emailOrPhone" from "NarevoTeamInvites" where "teamId" = $1 and "_deleted" is not true',
    [teamId],
  );
  expect(invites.map(({ emailOrPhone }) => emailOrPhone).sort()).toEqual(['+351912345678', 'new@example.com']);
});

it('takes nothing but a file of the caller for a team that they run', async () => {
  const [teller, other] = [await server.person('Tom'), await server.person('Eve')];
  const teamId = await teamOf(teller, 'children');
  const filename = await upload(teller, 'Full Name,Username\nKim,');
  // `body` is spread last and overrides the valid request, so each call below differs from it in
  // one respect.
  const status = async (by: Person, body: object) =>
    (await post(by, '/v1/teamimports', { filename, teamId, ...body })).status;
  expect(await status(other, {})).toBe(403);
  expect(await status(teller, { filename: '../../etc/passwd' })).toBe(400);
  // Somebody else's file is answered like one that does not exist, as is somebody else's log
  // further down.
  expect(await status(teller, { filename: await upload(other, 'Full Name\nKim') })).toBe(404);
  expect(await status(teller, { sendEmailTo: other.email })).toBe(400);
  expect(await status(teller, { creator: other.id })).toBe(403);
  // The unchanged request passes, which shows that each refusal came from the one thing changed.
  // It comes after them because it starts the import.
  expect(await status(teller, {})).toBe(200);
  expect((await post(other, `/v1/teamimports/${filename}`)).status).toBe(404);
});

it('ends for somebody who may no longer add people', async () => {
  const [head, former] = [await server.person('Hedda'), await server.person('Finn')];
  // Finn has no part in Hedda's team, so the import is written straight into the database: a
  // request from him would be refused before any job began.
  const list = [randomUUID(), former.id, await teamOf(head, 'children'), JSON.stringify([['Kim', '', '']])];
  await server.db.query('insert into "TeamImport" ("id", "userId", "teamId", "rows") values ($1, $2, $3, $4)', list);
  await enqueue(server.db, 'teamImport', { id: list[0] });
  expect(await finished(former, list[0]!)).toEqual([]);
});

it('that no server survives ends, and brings the logins of those who were added before', async () => {
  const by = await server.person('Greta');
  const added = { name: 'Kim', outcome: 'Added', login: 'kim@example.com' };
  const rows = [['Kim'], ['Lea']].map((row) => JSON.stringify(row));
  // The log is keyed by row number. Kim, row 0, counts as done, and Lea has no entry yet.
  const list = [randomUUID(), by.id, await teamOf(by, 'children'), `[${rows.join()}]`, JSON.stringify({ 0: added })];
  await server.db.query(
    'insert into "TeamImport" ("id", "userId", "teamId", "rows", "log") values ($1, $2, $3, $4, $5)',
    list,
  );
  // A hold that ended a second ago and one earlier loss make this look like a job whose servers
  // went down with it. It is closed instead of being tried again, so Lea is refused.
  await server.db.query(
    `insert into "Job" ("kind", "input", "held", "lost") values ('teamImport', $1, now() - interval '1 second', 1)`,
    [{ id: list[0] }],
  );
  await server.db.query(`select pg_notify('jobs', 'teamImport')`);
  expect(await finished(by, list[0]!)).toEqual([added, { name: 'Lea', outcome: 'Refused' }]);
  const mail = (await server.outbox.last(by.email)).find(({ subject }) => subject?.includes('Imported'))!;
  // The log entry holds no password, yet the mail has one for Kim: it must be made when the mail
  // is written.
  expect(mail.body).toMatch(/^Kim,kim@example.com,\w+-\d+,Added\nLea,,,Could not be added\n$/);
});

it('keeps the names of children for a week at most', async () => {
  const lists = () => server.db.query('select 1 from "TeamImport"');
  const day = 86_400_000;
  // The time is handed in, so the days pass without waiting. After six the imports of the earlier
  // tests must still be there, and after eight they must be gone. Run alone, this test would find
  // none to begin with.
  await clearAccounts(server.db, Date.now() + 6 * day);
  expect(await lists()).not.toEqual([]);
  await clearAccounts(server.db, Date.now() + 8 * day);
  expect(await lists()).toEqual([]);
});
