/*
 * Follows a journal on its way to a printed book and checks who may order, pay for and read it.
 * Ann owns the journals, Ed is let in to edit, Rea to read, and Stan not at all. A test usually
 * makes a journal, wishes for its book, orders it in a theme and then polls until the making is
 * over, since an order is answered before the book is there. One server serves all tests, so what
 * one changes, such as a theme that was bought, is still so in the next.
 */
import { randomUUID } from 'node:crypto';

import { getDocument, VerbosityLevel } from 'pdfjs-dist/legacy/build/pdf.mjs';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';

import { enter } from '../stars.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { themeOf } from './themes.ts';

let server: TestServer;
let ann: Person;
let editor: Person;
let reader: Person;
let stranger: Person;

beforeAll(async () => {
  server = await testServer();
  [ann, editor, reader, stranger] = await Promise.all([
    server.person('Ann'),
    server.person('Ed'),
    server.person('Rea'),
    server.person('Stan'),
  ]);
});
afterAll(() => server.stop());

/**
 * The name of the record is put into both the input type and the mutation. The alias `made` lets
 * the answer be read the same way for every kind of record.
 */
async function create(person: Person, record: string, input: object): Promise<string> {
  const answer = await person.graphql<Record<string, { id: string }>>(
    `mutation ($input: Create${record}Input!) { made: create${record}(input: $input) { id } }`,
    { input },
  );
  return answer['made']!.id;
}

/**
 * Makes a journal of Ann's with one moment for each title, a day apart from July 1, 2026. They are
 * written at 23:30 UTC so that the time zone of the reader decides the printed day. The text has
 * markup, and a piece that looks like code and has to be printed as it stands.
 */
async function journal(titles: readonly string[]): Promise<string> {
  const storybookId = await create(ann, 'NarevoStorybook', {
    name: 'Été à la mer',
    astate: 'private',
    privateStateType: 'private_friends',
    userId: ann.id,
  });
  for (const [at, title] of titles.entries())
    await create(ann, 'NarevoMoment', {
      title,
      description: `<p>What <b>happened</b> in ${title}, #let x = 1</p>`,
      date: new Date(Date.UTC(2026, 6, 1 + at, 23, 30)).toISOString(),
      storybookId,
      userId: ann.id,
    });
  return storybookId;
}

const share = (to: Person, storybookId: string, permission: string) =>
  create(ann, 'NarevoStorybookSharesAndInvites', {
    storybookId,
    shareFromUserID: ann.id,
    shareToUserID: to.id,
    permission,
  });

/**
 * Gives back the id of the journal's book. A second wish for the same journal leads to the same
 * id, whoever makes it.
 */
const wish = (person: Person, storybookId: string, theme = 'linen') =>
  create(person, 'NarevoUserEbook', { userId: person.id, storybookId, ebookThemeId: theme });

/**
 * Only the status is given back, as the tests compare refusals by it: 403 for no right to edit,
 * 402 for an unpaid theme, 404 for an unknown one.
 */
async function order(person: Person, id: string, theme: string, options = {}): Promise<number> {
  const body = JSON.stringify({ story: 'ignored', theme, eBook: { id }, type: 'ebook', options });
  return (await person.fetch('/v1/ebook', { method: 'POST', body })).status;
}

/**
 * `making` is 'making' while work goes on, 'failed' when it came to nothing, and null otherwise.
 */
interface Book {
  userId: string;
  making: string | null;
  ebookPath: string | null;
  coverImagePath: string | null;
  ebookThemeId: string;
}
const fields = 'userId making ebookPath coverImagePath ebookThemeId';
/**
 * Null stands for a book that this person is not shown.
 */
const read = async (person: Person, id: string) =>
  (await person.graphql<{ getNarevoUserEbook: Book | null }>(`{ getNarevoUserEbook(id: "${id}") { ${fields} } }`))
    .getNarevoUserEbook;

/**
 * Asks every 100 ms as Ann until the work is over. A failed book ends the waiting too, so callers
 * have to look at `making` themselves. It relies on an order marking the book before it answers;
 * otherwise the state from before could be taken for the result.
 */
const finished = (id: string) =>
  vi.waitFor(
    async () => {
      const book = (await read(ann, id))!;
      expect(book.making).not.toBe('making');
      return book;
    },
    { interval: 100 },
  );

/**
 * Undefined means that the person was given no address at all, which is different from an address
 * that answers with an error. The address is fetched without the person's session.
 */
async function file(person: Person, path: string): Promise<Response | undefined> {
  const response = await person.fetch(`/media-address?path=${encodeURIComponent(path)}`);
  const { urls } = (await response.json()) as { urls: (string | null)[] };
  return urls[0] ? fetch(urls[0]) : undefined;
}

/**
 * Reads the book as Ann. Pages count from 1 in the library, hence the `at + 1`, and entries
 * without `str` are marks rather than text. The outline is flattened so that each chapter is
 * followed by its moments.
 */
async function open(path: string) {
  const data = await (await file(ann, `ebookDistro/${path}`))!.bytes();
  const pdf = await getDocument({ data, verbosity: VerbosityLevel.ERRORS }).promise;
  const pages = await Promise.all(
    Array.from({ length: pdf.numPages }, async (_, at) => (await pdf.getPage(at + 1)).getTextContent()),
  );
  const words = pages.map(({ items }) => items.map((item) => ('str' in item ? item.str : '')).join(' '));
  const outline = (await pdf.getOutline()) as { title: string; items: { title: string }[] }[];
  return { words, outline: outline.flatMap(({ title, items }) => [title, ...items.map((item) => item.title)]) };
}

it('a journal becomes a book that its readers can read, with its moments, dates and pictures', async () => {
  const storybookId = await journal(['The harbour', 'Lemon & salt']);
  const photo = `${randomUUID()}.jpg`;
  const picture = await sharp({ create: { width: 900, height: 600, channels: 3, background: '#3070c0' } })
    .jpeg()
    .toBuffer();
  await ann.fetch(`/media/images/${photo}`, { method: 'PUT', body: new Uint8Array(picture) });
  const momentId = await create(ann, 'NarevoMoment', {
    // What apps send for a photo that nobody gave a title.
    title: 'Ann',
    date: '2026-08-03T10:00:00.000Z',
    storybookId,
    userId: ann.id,
  });
  await create(ann, 'MomentMedia', { momentId, filename: photo, mediatype: 'image' });
  await share(editor, storybookId, 'edit_storybook');
  await share(reader, storybookId, 'read_storybook');

  const id = await wish(editor, storybookId);
  // Ed wished first, yet the book belongs to Ann, as the check of `userId` below shows: there is
  // one for the journal, not one for each person.
  expect(await wish(ann, storybookId)).toBe(id);
  expect(await order(editor, id, 'linen', { language: 'fr', timeZone: 'Asia/Tokyo' })).toBe(200);
  const book = await finished(id);
  expect(book).toMatchObject({ userId: ann.id, making: null, ebookThemeId: 'linen' });

  const { words, outline } = await open(book.ebookPath!);
  // The language of the order names the months. The last moment is called by its date because its
  // title is only the name of its author.
  expect(outline).toEqual(['juillet 2026', 'The harbour', 'Lemon & salt', 'août 2026', '3 août 2026']);
  // Written on July 1 at 23:30 UTC, the moment falls on July 2 at 8:30 in Tokyo, the time zone of
  // the order.
  expect(words.join('\n')).toMatch(/The harbour\s+2 juillet 2026\s+What\s+happened\s+in The harbour, #let x = 1/);
  const cover = await (await file(reader, `ebookImage/${book.coverImagePath}`))!.bytes();
  expect(await sharp(cover).metadata()).toMatchObject({ format: 'webp', width: 720, height: 960 });

  expect((await file(reader, `ebookDistro/${book.ebookPath}`))!.status).toBe(200);
  expect(await read(stranger, id)).toBeNull();
  expect(await file(stranger, `ebookDistro/${book.ebookPath}`)).toBeUndefined();

  // Made anew, it stays where links find it, and is read until the new one is there.
  expect(await order(ann, id, 'wild-garden')).toBe(200);
  expect((await file(reader, `ebookDistro/${book.ebookPath}`))!.status).toBe(200);
  const again = await finished(id);
  expect(again).toMatchObject({ ebookPath: book.ebookPath, ebookThemeId: 'wild-garden' });
  // The cover gets a new path each time, unlike the book itself.
  expect(again.coverImagePath).not.toBe(book.coverImagePath);
});

it('while a book holds what was deleted, only those who edit the journal open it', async () => {
  const storybookId = await journal(['One', 'Two', 'Three']);
  await share(editor, storybookId, 'edit_storybook');
  await share(reader, storybookId, 'read_storybook');
  const id = await wish(ann, storybookId);
  await order(ann, id, 'linen');
  const { ebookPath } = await finished(id);
  // Tells both ways in, the record and the file, as a pair such as 'true,false', so a test notices
  // when only one of them is closed.
  const opens = async (person: Person) =>
    [(await read(person, id)) !== null, (await file(person, `ebookDistro/${ebookPath}`)) !== undefined].join();
  const remove = async (title: string) => {
    const [moment] = await server.db.query<{ id: string }>(
      'select "id" from "NarevoMoment" where "storybookId" = $1 and "title" = $2',
      [storybookId, title],
    );
    await ann.graphql(`mutation { deleteNarevoMoment(input: { id: "${moment!.id}" }) { id } }`);
  };
  // One that came later isn't in it.
  await create(ann, 'NarevoMoment', { title: 'Four', storybookId, userId: ann.id });
  // Removing a moment that the book never held must not close it to readers.
  await remove('Four');
  expect(await opens(reader)).toBe('true,true');
  await remove('Two');
  // The printed file still has 'Two' in it, so Rea loses the record and the file until the book is
  // made again.
  expect(await opens(reader)).toBe('false,false');
  for (const person of [ann, editor]) expect(await opens(person)).toBe('true,true');
  await order(editor, id, 'linen');
  await finished(id);
  // The path taken before still serves, since a book made anew keeps it.
  expect(await opens(reader)).toBe('true,true');
  expect((await open(ebookPath!)).outline).not.toContain('Two');
});

it('only those who edit a journal have a book made of it, in a theme that is paid for', async () => {
  const storybookId = await journal(['One', 'Two']);
  await share(editor, storybookId, 'edit_storybook');
  await share(reader, storybookId, 'read_storybook');
  const id = await wish(ann, storybookId);
  for (const [person, status] of [
    [reader, 403],
    [stranger, 403],
  ] as const)
    expect(await order(person, id, 'linen')).toBe(status);
  expect(await order(editor, id, 'salt-and-wind')).toBe(402);
  // One that is only announced.
  themeOf('winter-lights').upcoming = true;
  // The mark is set in the program's own list and in the table, and nothing takes it back: the
  // theme stays unavailable for the tests that follow.
  await server.db.query(
    `update "NarevoEbookTheme" set "themeOptions" = '{"upcoming":true}' where "id" = 'winter-lights'`,
  );
  expect(await order(editor, id, 'winter-lights')).toBe(404);
  expect(await order(editor, id, '../secrets')).toBe(404);

  // Twenty stars are enough for 'salt-and-wind', which is bought below.
  await server.db.transaction((tx) => enter(tx, editor.id, 20, 'gift', 'birthday'));
  // Gives the code of the refusal, or an empty string when the purchase went through.
  const buy = (eBookThemeId: string) =>
    editor.refusal('mutation ($input: CreateNarevoUserRedeemInput!) { createNarevoUserRedeem(input: $input) { id } }', {
      input: { userId: editor.id, eBookThemeId, rewardId: eBookThemeId },
    });
  expect(await buy('winter-lights')).toBe('badInput');
  expect(await buy('salt-and-wind')).toBe('');
  expect(await order(editor, id, 'salt-and-wind')).toBe(200);
  await finished(id);
  // Whoever chose the theme has paid for it: the others of the journal have it made anew for nothing.
  expect(await order(ann, id, 'salt-and-wind')).toBe(200);
  // Nobody paid for this theme, so it is refused even while the order before it may still be in
  // work.
  expect(await order(ann, id, 'high-trail')).toBe(402);
  await finished(id);

  const short = await wish(ann, await journal(['Alone']));
  // One moment is too few for a book; the other journals here have at least two.
  expect(await order(ann, short, 'linen')).toBe(400);
});

it('a book that cannot be made says so, and the newest of two wishes counts', async () => {
  const storybookId = await journal(['One', 'Two']);
  const id = await wish(ann, storybookId);
  // Two equal orders at once must not get in each other's way, and the later one for another theme
  // has to win, however far the first has come.
  await Promise.all([order(ann, id, 'linen'), order(ann, id, 'linen')]);
  expect(await order(ann, id, 'gallery')).toBe(200);
  expect(await finished(id)).toMatchObject({ ebookThemeId: 'gallery', making: null });

  await order(ann, id, 'linen');
  await ann.graphql('mutation ($input: UpdateNarevoStorybookInput!) { updateNarevoStorybook(input: $input) { id } }', {
    input: { id: storybookId, deleteFlag: true },
  });
  const left = await finished(id);
  // The journal may be deleted before or after the book is done, so both ends are right. What must
  // not happen is that it stays at 'making'.
  expect(['failed', null]).toContain(left.making);
  // The book made earlier in 'gallery' is still there, even if the new one failed.
  expect(left.ebookPath).toBeTruthy();
});

it('no journal is so long that its book would take the memory of everybody', async () => {
  const storybookId = await journal(['One', 'Two']);
  const id = await wish(ann, storybookId);
  // Written straight into the table: two moments of 6 million characters make 12 million for the
  // book.
  const lengthen = `update "NarevoMoment" set "description" = repeat('a', 6000000) where "storybookId" = $1`;
  await server.db.query(lengthen, [storybookId]);
  await order(ann, id, 'linen');
  expect(await finished(id)).toMatchObject({ making: 'failed', ebookPath: null });
});

it('a book that no server survives says that it could not be made', async () => {
  const id = await wish(ann, await journal(['One', 'Two']));
  await server.db.query(`update "NarevoUserEbook" set "making" = 'making' where "id" = $1`, [id]);
  // Stands for a job whose server went away: its hold ran out a second ago, and it was lost once
  // before. Being lost again has to end it, instead of taking down one server after another.
  await server.db.query(
    `insert into "Job" ("kind", "input", "once", "held", "lost") values ('longBook', $1, $2, now() - interval '1 second', 1)`,
    [{ id, theme: 'linen', by: ann.id, wish: 'deadly' }, `book ${id}`],
  );
  // Wakes those who wait for jobs, so that the test need not wait for their next look.
  await server.db.query(`select pg_notify('jobs', 'longBook')`);
  expect(await finished(id)).toMatchObject({ making: 'failed' });
});

it('a long book is made in a row of its own, and with it the next one of that person', async () => {
  const [long, short] = [await journal(['One', 'Two']), await journal(['One', 'Two'])];
  // 'Word ' 60,000 times is 300,000 characters a moment and 600,000 for the journal: long, but far
  // below the length that fails.
  await server.db.query(`update "NarevoMoment" set "description" = repeat('Word ', 60000) where "storybookId" = $1`, [
    long,
  ]);
  const ids = [await wish(ann, long), await wish(ann, short)];
  // The spy lets queries through and only notes them. It has to be there before the orders, or the
  // change to the other kind of job could be missed.
  const rows = vi.spyOn(server.db, 'query');
  for (const id of ids) await order(ann, id, 'linen');
  for (const id of ids)
    expect(await finished(id)).toMatchObject({ making: null, ebookPath: expect.any(String) as string });
  expect(rows.mock.calls.filter(([sql]) => sql.includes(`set "kind" = 'longBook'`)).length).toBeGreaterThan(0);
  rows.mockRestore();
});

it('every theme shows a sample to everybody', async () => {
  // Fetched without any session, as a visitor would.
  const data = await (await fetch(`${server.url}/themes-preview/first-year.pdf`)).bytes();
  const pdf = await getDocument({ data, verbosity: VerbosityLevel.ERRORS }).promise;
  expect(pdf.numPages).toBeGreaterThan(8);
  expect((await fetch(`${server.url}/themes-preview/nothing.pdf`)).status).toBe(404);
});

it('the books of one person leave room for those of others', async () => {
  const id = await wish(ann, await journal(['One', 'Two']));
  // Three jobs in Ann's name that are due only in an hour: they stay waiting and count against her
  // during the test.
  await server.db.query(
    `insert into "Job" ("kind", "input", "due", "once") select 'book', $1, now() + interval '1 hour', 'book other' || n from generate_series(1, 3) n`,
    [{ by: ann.id }],
  );
  // Refused for the number of waiting books alone: once they are deleted, the same order is
  // accepted.
  expect(await order(ann, id, 'linen')).toBe(429);
  await server.db.query(`delete from "Job" where "once" like 'book other%'`);
  expect(await order(ann, id, 'linen')).toBe(200);
  await finished(id);
});
