import { randomBytes, randomUUID } from 'node:crypto';

import sharp from 'sharp';
import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest';

import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { flicker, gif } from '../testing/gif.ts';
import { storeRow } from '../testing/rows.ts';
import { workFor } from '../testing/work.ts';
import { recountTexts } from './space.ts';

/** One account can't fill the disk or the memory of everybody. */

const MB = 1024 * 1024;

let server: TestServer;
let ann: Person;
let room: TestServer['media']['room'];
beforeAll(async () => {
  server = await testServer({ ACCOUNT_TEXTS: '2' });
  ann = await server.person('Ann');
  ({ room } = server.media);
});
afterEach(() => void (server.media.room = room));
afterAll(() => server.stop());

const put = async (path: string, body: BodyInit) => (await ann.fetch(`/media/${path}`, { method: 'PUT', body })).status;
const write = (kind: string, fields: object) => {
  const query = `mutation ($input: ${kind}NarevoStorybookInput!) { ${kind.toLowerCase()}NarevoStorybook(input: $input) { id } }`;
  return ann.refusal(query, { input: { userId: ann.id, astate: 'private', ...fields } });
};

it('keeps so many texts of one account, until some are deleted', async () => {
  const long = 'x'.repeat(49_000);
  let written = 0;
  while ((await write('Create', { id: `j${written}`, slug: long, localImagePath: 'x' })) === '') written++;
  expect(written * long.length).toBeGreaterThan(1.7 * MB);
  expect(written * long.length).toBeLessThan(2.5 * MB);
  // Others go on, and so does whoever makes room.
  const bob = await server.person('Bob');
  const aboutMe = 'mutation ($input: UpdateNarevoUserInput!) { updateNarevoUser(input: $input) { id } }';
  expect(await bob.refusal(aboutMe, { input: { id: bob.id, aboutMe: 'Hello' } })).toBe('');
  expect(await write('Update', { id: 'j0', name: 'Shorter', slug: '' })).toBe('');
  await server.db.query(`delete from "NarevoStorybook" where "_author" = $1`, [ann.id]);
  await recountTexts(server.db, 2 * MB);
  const [kept] = await server.db.query<{ texts: number }>(`select "texts" from "AccountSpace" where "userId" = $1`, [
    ann.id,
  ]);
  expect(kept!.texts).toBeLessThan(20_000);
});

it.each([
  ['a template', '/v1/copy', (story: string) => ({ story })],
  [
    'a journal of a team',
    '/v1/teamcopies',
    (story: string) => ({ story, id: randomUUID(), teamId: 'team', keepCopy: true }),
  ],
])('counts each copy of %s', async (_, path, body) => {
  const eve = await server.person('Eve');
  await storeRow(server.db, 'NarevoTeam', { id: 'team', createdByUserId: eve.id });
  const id = randomUUID();
  await storeRow(server.db, 'NarevoStorybook', { id, userId: eve.id, name: 'Long', astate: 'public-template' });
  for (let at = 0; at < 10; at++)
    await storeRow(server.db, 'NarevoMoment', {
      storybookId: id,
      userId: eve.id,
      date: `2026-01-0${at}`,
      description: randomBytes(20_000).toString('hex'),
    });
  const copy = async () => {
    const headers = { 'content-type': 'application/json' };
    return (await eve.fetch(path, { method: 'POST', headers, body: JSON.stringify(body(id)) })).status;
  };
  const answers = [];
  while (answers.at(-1) !== 507 && answers.length < 20) answers.push(await copy());
  expect(answers.length).toBeLessThan(12);
  expect(answers.slice(0, -1)).toEqual(Array(answers.length - 1).fill(200));
  await server.db.query('delete from "NarevoTeam"');
});

it('refuses long texts before the disk is full, and a film before photos', async () => {
  const photo = await sharp({ create: { width: 9, height: 9, channels: 3, background: 'red' } })
    .png()
    .toBuffer();
  server.media.room = () => Promise.resolve({ free: 1.5e9, leave: 1e9, all: 1e12 });
  expect(await put(`images/${randomUUID()}.png`, photo)).toBe(200);
  expect(await put(`video/${randomUUID()}.mp4`, Buffer.alloc(70 * MB))).toBe(503);
  // A quarter of a small disk is the most that one account gets.
  server.media.room = () => Promise.resolve({ free: 1e9, leave: 1e6, all: 16 * MB });
  expect(await put(`video/${randomUUID()}.mp4`, Buffer.alloc(5 * MB))).toBe(507);
  expect(await put(`video/${randomUUID()}.mp4`, Buffer.alloc(3 * MB))).toBe(200);
});

it('counts the copies of a picture for whoever sent it, and draws none without room', async () => {
  const eve = await server.person('Eve');
  const small = flicker(200, 40);
  const copiesOf = async (name: string) =>
    (
      await Promise.all(
        ['small', 'page', 'original'].map((size) => server.media.store.find(`resizedImages/${size}/${name}`)),
      )
    ).filter(Boolean).length;
  const send = async (name = `${randomUUID()}.gif`) => {
    const { status } = await eve.fetch(`/media/images/${name}`, { method: 'PUT', body: small });
    return { name, status };
  };
  // A quarter of the disk is for one account: much more than what it sends here.
  server.media.room = () => Promise.resolve({ free: 1e9, leave: 1e6, all: 32 * MB });
  let sent = 0;
  for (let last = await send(); last.status !== 507; last = await send()) {
    expect(last.status).toBe(200);
    expect(++sent * small.length).toBeLessThan(4 * MB);
    await vi.waitFor(async () => expect(await copiesOf(last.name)).toBe(3), 20_000);
  }
  expect(sent).toBeGreaterThan(1);

  // It is the last one for which there was room.
  const name = `${randomUUID()}.gif`;
  server.media.room = async () => {
    const isStored = await server.media.store.find(`public/images/${name}`);
    return { free: isStored ? 0.9e9 : 1.01e9, leave: 1e9, all: 1e12 };
  };
  expect((await send(name)).status).toBe(200);
  const [url] = (
    (await (await eve.fetch(`/media-address?path=resizedImages/small/${name}`)).json()) as { urls: string[] }
  ).urls;
  expect((await fetch(url!)).status).toBe(503);
  expect(await copiesOf(name)).toBe(0);
});

const part = (length: number, name: string) => {
  const head = Buffer.alloc(8);
  head.writeUInt32BE(length);
  head.write(name, 4, 'latin1');
  return head;
};

it.each<[string, () => Promise<Uint8Array> | Uint8Array, string, number]>([
  [
    'a film of parts in parts',
    () => {
      const parts = Array.from({ length: 1_000_000 }, (_, at) => part(8 * (1_000_000 - at), at ? 'trak' : 'moov'));
      return Buffer.concat([part(8, 'ftyp'), ...parts]);
    },
    'video/a.mp4',
    200,
  ],
  [
    'a film of empty parts',
    () => Buffer.concat([part(8, 'ftyp'), ...Array.from({ length: 1_000_000 }, () => part(8, 'free'))]),
    'video/b.mp4',
    400,
  ],
  [
    'a picture that has to be open as a whole',
    () =>
      sharp({ create: { width: 16_000, height: 16_000, channels: 3, background: 'red' } })
        .png({ progressive: true })
        .toBuffer(),
    'images/c.png',
    413,
  ],
  ['a picture of 90 KB with 256 million dots', () => gif([{ width: 16_000, height: 16_000 }]), 'images/d.gif', 413],
])('%s takes little memory and time', async (_, make, path, status) => {
  const body = await make();
  // As large as the others, and nothing in it.
  const plain = Buffer.concat([part(8, 'ftyp'), part(8_000_000, 'free'), Buffer.alloc(7_999_992)]);
  // The line on which something was refused before may just be closing.
  const usual = await vi.waitFor(() => workFor(() => put('video/plain.mp4', new Uint8Array(plain))));
  const before = process.memoryUsage().rss;
  const work = await workFor(async () => expect(await put(path, new Uint8Array(body))).toBe(status));
  expect(work).toBeLessThan(50 * usual);
  expect(process.memoryUsage().rss - before).toBeLessThan(300 * MB);
});
