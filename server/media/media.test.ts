/*
 * Sends files to a running test server as a signed-in person would, then checks what is stored,
 * who may read it, how its copies look and when it is cleared away. Most checks go the same way: a
 * file is uploaded with put, addresses asks for an address in a person's name, and a plain fetch
 * reads that address. Where HTTP shows too little, the tests look into the store and the database,
 * or run a worker and the purge themselves. One server, with its two people, serves the whole run,
 * so random names keep the files of the tests apart.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';

import sharp from 'sharp';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';

import { readPicture } from './copies.ts';
import { gif } from '../testing/gif.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';

let server: TestServer;
let ann: Person;
let ben: Person;
beforeAll(async () => {
  server = await testServer();
  [ann, ben] = [await server.person('Ann'), await server.person('Ben')];
});
afterAll(() => server.stop());

/**
 * A new random name for each file matters because a name belongs to whoever took it first; a fixed
 * one would make tests refuse each other's uploads. The ending is kept apart since the server's
 * answer can depend on it.
 */
const named = (ending: string) => `${randomUUID()}.${ending}`;
/**
 * Gives the response without looking at its status, since many tests expect a refusal. Where a
 * test ignores the result, a failed upload shows only in a later step.
 */
const put = (person: Person, path: string, body: BodyInit) => person.fetch(`/media/${path}`, { method: 'PUT', body });
/**
 * Gives an unfinished sharp pipeline and not bytes, so that a caller can still add metadata and
 * choose the format. The default of 900 by 600 is wider than high, which makes a turned picture
 * easy to tell.
 */
const picture = (width = 900, height = 600) => sharp({ create: { width, height, channels: 3, background: '#3070c0' } });

/**
 * The path parameter is repeated once for each path. The answers come in the order of the
 * question, with null where no address is given, and callers rely on that order.
 */
async function addresses(person: Person, ...paths: string[]): Promise<(string | null)[]> {
  const response = await person.fetch(`/media-address?${new URLSearchParams(paths.map((path) => ['path', path]))}`);
  expect(response.status).toBe(200);
  return ((await response.json()) as { urls: (string | null)[] }).urls;
}

/** The file at a path, as somebody reads it who may. */
async function read(path: string, init?: RequestInit): Promise<Response> {
  // The address is asked for as Ann but fetched without her session, so the address alone has to
  // carry the right to read. Only paths that Ann may read belong here: a null would make the fetch
  // itself fail.
  const [url] = await addresses(ann, path);
  return fetch(url!, init);
}

/**
 * The given input is spread last and so wins over the defaults, as with astate 'public' or a
 * filename for the cover. Without it the journal is private and has no cover.
 */
async function journal(person: Person, input: object = {}): Promise<string> {
  const created = await person.graphql<{ createNarevoStorybook: { id: string } }>(
    'mutation($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id } }',
    { input: { name: 'Summer', astate: 'private', privateStateType: 'private_friends', userId: person.id, ...input } },
  );
  return created.createNarevoStorybook.id;
}

/** A moment with one file in it; gives the ids of both and the name that the record holds. */
async function moment(
  person: Person,
  storybookId: string,
  mediatype: string,
  filename: string,
): Promise<{ id: string; media: string; filename: string }> {
  // The moment has to be made first, because the record of the file refers to it by its id.
  const { createNarevoMoment: made } = await person.graphql<{ createNarevoMoment: { id: string } }>(
    'mutation($input: CreateNarevoMomentInput!) { createNarevoMoment(input: $input) { id } }',
    { input: { title: 'A day', storybookId, userId: person.id } },
  );
  const { createMomentMedia: media } = await person.graphql<{ createMomentMedia: { id: string; filename: string } }>(
    'mutation($input: CreateMomentMediaInput!) { createMomentMedia(input: $input) { id filename } }',
    { input: { momentId: made.id, mediatype, filename } },
  );
  // The name is taken from the server's answer and not from the argument, as the two can differ:
  // the name of a copied file comes back as that of its source.
  return { id: made.id, media: media.id, filename: media.filename };
}

const share = (from: Person, to: Person, storybookId: string) =>
  from.graphql(
    'mutation($input: CreateNarevoStorybookSharesAndInvitesInput!) { createNarevoStorybookSharesAndInvites(input: $input) { id } }',
    {
      input: { storybookId, shareFromUserID: from.id, shareToUserID: to.id, permission: 'read_storybook' },
    },
  );

describe('reading', () => {
  test('gives the whole file, parts of it, and nothing when it is known already', async () => {
    const name = named('mp4');
    // Each byte is the digit of its own position, so the expected texts below show directly which
    // positions were sent.
    await put(ann, `video/${name}`, '0123456789');
    const whole = await read(`public/video/${name}`);
    expect(await whole.text()).toBe('0123456789');
    expect(Object.fromEntries(whole.headers)).toMatchObject({
      'content-type': 'video/mp4',
      'content-length': '10',
      'accept-ranges': 'bytes',
      'x-content-type-options': 'nosniff',
    });
    // 604,800 seconds are seven days. A missing max-age makes the match null and fails the test as
    // well.
    expect(Number(/max-age=(\d+)/.exec(whole.headers.get('cache-control')!)![1])).toBeGreaterThanOrEqual(604_800);

    const etag = whole.headers.get('etag')!;
    // Both ends of a range count, so 2-4 gives three bytes. An end beyond the file is cut to the
    // last byte, 9, while a start at 10 lies behind it and gives 416. An if-range that does not
    // match means the reader holds an older file, so the whole one comes with 200 and no
    // content-range.
    for (const [headers, status, text, range] of [
      [{ range: 'bytes=2-4' }, 206, '234', 'bytes 2-4/10'],
      [{ range: 'bytes=7-' }, 206, '789', 'bytes 7-9/10'],
      [{ range: 'bytes=-2' }, 206, '89', 'bytes 8-9/10'],
      [{ range: 'bytes=8-99' }, 206, '89', 'bytes 8-9/10'],
      [{ range: 'bytes=10-' }, 416, '', 'bytes */10'],
      [{ range: 'bytes=2-4', 'if-range': etag }, 206, '234', 'bytes 2-4/10'],
      [{ range: 'bytes=2-4', 'if-range': '"older"' }, 200, '0123456789', null],
      [{ 'if-none-match': etag }, 304, '', null],
    ] as const) {
      // Each read asks for its address anew, so the etag taken above has to hold across requests
      // for the same file.
      const part = await read(`public/video/${name}`, { headers });
      expect([part.status, await part.text(), part.headers.get('content-range')], JSON.stringify(headers)).toEqual([
        status,
        text,
        range,
      ]);
    }
    const head = await read(`public/video/${name}`, { method: 'HEAD' });
    expect([head.status, head.headers.get('content-length')]).toEqual([200, '10']);
  });

  test('needs an address that was made for this file and time', async () => {
    const name = named('pdf');
    await put(ann, `chat-assets/${name}`, 'text');
    const [url] = await addresses(ann, `public/chat-assets/${name}`);
    const later = new URL(url!);
    later.searchParams.set('until', String(Number(later.searchParams.get('until')) + 1));
    // In turn: the bare path without any parameters, the same name in another folder, the address
    // short of its last character, and an end that is one later than the one given out.
    const tricks = [
      `${server.url}/media/public/chat-assets/${name}`,
      url!.replace('chat-assets', 'video'),
      url!.slice(0, -1),
      later.href,
    ];
    for (const trick of tricks) expect((await fetch(trick)).status, trick).toBe(403);
    // The untouched address is tried last, which shows that the refusals came from the changes and
    // not from an address that never worked.
    expect((await fetch(url!)).status).toBe(200);
  });

  test('hands out pages and drawings as downloads, since they could carry scripts', async () => {
    for (const ending of ['svg', 'html', 'csv']) {
      const name = named(ending);
      await put(ann, `chat-assets/${name}`, '<svg onload="alert(1)"/>');
      const { headers } = await read(`public/chat-assets/${name}`);
      expect(headers.get('content-type')).toBe('application/octet-stream');
      expect(headers.get('content-disposition')).toBe(`attachment; filename*=UTF-8''${name}`);
    }
  });
});

describe('uploading', () => {
  test('refuses what is no file, no picture, too large, or comes from a visitor', async () => {
    const bytes = await picture().jpeg().toBuffer();
    // Each row breaks one rule. The still is a real picture but its name lacks the part that
    // follows the video's name, as in _2.jpeg. The import is a single byte over 10 MiB. The
    // escaped slashes and the escaped zero byte reach the server as part of the name, so they have
    // to be refused after decoding.
    for (const [path, body, status] of [
      [`images/${named('jpg')}`, 'not a picture', 400],
      [`images/${named('svg')}`, '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>', 400],
      [`images/${named('jpg')}`, '', 400],
      [`video-thumbs/${named('jpeg')}`, bytes, 400],
      [`teams-import/${named('csv')}`, 'x'.repeat(10 * 1024 * 1024 + 1), 413],
      [`other/${named('jpg')}`, bytes, 404],
      ['images/.hidden', bytes, 400],
      ['images/..%2f..%2fescape.jpg', bytes, 400],
      ['images/a%00b.jpg', bytes, 400],
      [`images/${'a'.repeat(300)}.jpg`, bytes, 400],
    ] as const)
      expect((await put(ann, path, body)).status, path).toBe(status);
    // The body is a proper picture, so only the missing session can be the reason for the 401.
    const visitor = await fetch(`${server.url}/media/images/${named('jpg')}`, { method: 'PUT', body: bytes });
    expect(visitor.status).toBe(401);
    // A stream has no length known beforehand, so no content-length is sent and the server has to
    // count the bytes as they arrive. Node's fetch demands duplex 'half' for such a body.
    const unmeasured = { method: 'PUT', duplex: 'half', body: new Blob(['x'.repeat(10 * 1024 * 1024 + 1)]).stream() };
    expect((await ann.fetch(`/media/teams-import/${named('csv')}`, unmeasured)).status).toBe(413);
    // Nor does it leave anything behind, or somebody could fill the database with names.
    expect(await server.db.query(`select "name" from "MediaFile" where "path" is null`)).toEqual([]);
  });

  test('leaves a name to whoever took it first, be it in a record', async () => {
    const [uploaded, recorded, video] = [named('jpg'), named('jpg'), named('mp4')];
    const bytes = await picture().jpeg().toBuffer();
    expect((await put(ann, `images/${uploaded}`, bytes)).status).toBe(200);
    // The same person may send a name again; only others are kept from it.
    expect((await put(ann, `images/${uploaded}`, bytes)).status).toBe(200);
    // The journal is public, so Ben may see what is in it. The refusals below therefore concern
    // writing alone.
    const id = await journal(ann, { astate: 'public' });
    await moment(ann, id, 'image', recorded);
    await moment(ann, id, 'video', video);
    // The last path is the still of the video. Only the video is named in a record, yet that
    // record also reserves the name of its still.
    for (const path of [`images/${uploaded}`, `images/${recorded}`, `video-thumbs/${video.split('.')[0]}_2.jpeg`])
      expect((await put(ben, path, bytes)).status, path).toBe(403);
    // A name that so far stands only in a record stays open to the person whose record it is.
    expect((await put(ann, `images/${recorded}`, bytes)).status).toBe(200);
    // With a name that begins alike, the still of the video could be read.
    expect((await put(ben, `video/${video.split('.')[0]}.mov`, 'moving')).status).toBe(403);
  });

  test('keeps one of the files that come with one name at once', async () => {
    const name = named('mp3');
    const sent = ['audio', 'video', 'chat-assets'].map((folder) => put(ann, `${folder}/${name}`, folder));
    const statuses = (await Promise.all(sent)).map(({ status }) => status);
    // Any of the three may win, hence the sorting.
    expect(statuses.toSorted()).toEqual([200, 403, 403]);
    const stored = await Promise.all(
      ['audio', 'video', 'chat-assets'].map((folder) => server.media.store.find(`public/${folder}/${name}`)),
    );
    // The statuses alone would not show whether a refused upload had left its file behind, so the
    // store is asked too.
    expect(stored.filter(Boolean)).toHaveLength(1);
  });

  test('takes a file whose earlier try breaks off only now', async () => {
    const name = named('mp3');
    // In PostgreSQL xmin is the transaction that wrote this version of the row, so it changes with
    // each write even if the columns stay the same. Without a row the result is undefined.
    const claim = async () => (await server.db.query('select xmin from "MediaFile" where "name" = $1', [name]))[0];
    const begin = async (signal: AbortSignal | null) => {
      // Taken before the request starts, so that the poll below can tell this upload's write to
      // the row from that of an earlier one.
      const before = await claim();
      const { readable, writable } = new TransformStream<Uint8Array, Uint8Array>();
      const streamed = { method: 'PUT', duplex: 'half', body: readable, signal };
      const sent = ann.fetch(`/media/audio/${name}`, streamed);
      const writer = writable.getWriter();
      await writer.write(Buffer.from('song'));
      // Waits until the server has noted this upload in the database. Otherwise the two tries
      // could reach it in either order, and the test would not show what it is meant to.
      await expect.poll(claim).not.toEqual(before);
      // The promise is wrapped in an object on purpose. Returned bare, the async function would
      // wait for it, and it cannot settle while the body is still open.
      return { sent, end: () => writer.close() };
    };
    const leaving = new AbortController();
    const first = await begin(leaving.signal);
    const second = await begin(null);
    leaving.abort();
    await expect(first.sent).rejects.toThrow();
    // The row has to be gone before the second upload ends. That is the hard case: the first try
    // has cleared away the claim on the name while the second was still sending.
    await expect.poll(claim).toBeUndefined();
    await second.end();
    expect((await second.sent).status).toBe(200);
    expect(await (await read(`audio/${name}`)).text()).toBe('song');
  });
});

describe('who may read', () => {
  test('follows the record that holds the file', async () => {
    const [cover, photo, face, background] = [named('png'), named('jpg'), named('jpg'), named('jpg')];
    const bytes = await picture().jpeg().toBuffer();
    // All four get JPEG bytes, also the cover, whose name ends in png.
    for (const name of [cover, photo, face, background]) await put(ann, `images/${name}`, bytes);
    const id = await journal(ann, { filename: cover });
    const added = await moment(ann, id, 'image', photo);
    await ann.graphql('mutation($input: UpdateNarevoUserInput!) { updateNarevoUser(input: $input) { id } }', {
      input: { id: ann.id, profilePic: face, customAppBackgroundImage: background },
    });
    // The lists of true and false below follow this order: cover, photo, face, background.
    const all = [cover, photo, face, background].map((name) => `resizedImages/small/${name}`);
    const seen = async (person: Person) => (await addresses(person, ...all)).map(Boolean);
    // Before anything is shared Ben sees only the profile picture. Sharing the journal adds its
    // cover and the photo in its moment, but not the background, which belongs to Ann's own
    // settings.
    expect(await seen(ann)).toEqual([true, true, true, true]);
    expect(await seen(ben)).toEqual([false, false, true, false]);
    await share(ann, ben, id);
    expect(await seen(ben)).toEqual([true, true, true, false]);
    await ann.graphql('mutation($input: DeleteMomentMediaInput!) { deleteMomentMedia(input: $input) { id } }', {
      input: { id: added.media },
    });
    // Deleting the medium takes away the photo alone; the cover is held by the journal itself and
    // stays readable.
    expect(await seen(ben)).toEqual([true, false, true, false]);
  });

  test('is never shown a photo itself, which tells where it was taken, nor told which keys lead nowhere', async () => {
    const name = named('jpg');
    await put(ann, `images/${name}`, await picture().jpeg().toBuffer());
    // The first two name one photo with and without the public prefix. The others are an unknown
    // size, a path that leads out of the folders, and a proper name that nobody has uploaded; all
    // three give the same null, so the answer does not tell them apart.
    const keys = [
      `public/images/${name}`,
      `images/${name}`,
      'resizedImages/huge/a.jpg',
      '../secret',
      `images/${named('jpg')}`,
    ];
    // Only the path is compared, as the parameters of an address change from one to the next.
    const found = (await addresses(ann, ...keys)).map((url) => url && new URL(url).pathname);
    expect(found).toEqual([
      `/media/resizedImages/original/${name}`,
      `/media/resizedImages/original/${name}`,
      null,
      null,
      null,
    ]);
  });

  test('ends with the right to see the record, also for addresses that somebody has kept', async () => {
    const [photo, film] = [named('jpg'), named('mp4')];
    await put(ann, `images/${photo}`, await picture().jpeg().toBuffer());
    await put(ann, `video/${film}`, 'a film');
    // A still is stored under the video's name with _2.jpeg in place of the ending. Below it is
    // asked for by the name of the video itself, and the server has to find the stored one.
    await put(ann, `video-thumbs/${film.replace('.mp4', '_2.jpeg')}`, await picture().jpeg().toBuffer());
    const id = await journal(ann);
    await moment(ann, id, 'image', photo);
    await moment(ann, id, 'video', film);
    const { createNarevoStorybookSharesAndInvites: given } = (await share(ann, ben, id)) as Record<
      string,
      { id: string }
    >;

    // Ben gets these while the journal is shared with him. The same addresses are used to the end,
    // never asked for again.
    const kept = await addresses(
      ben,
      `resizedImages/small/${photo}`,
      `public/video/${film}`,
      `public/video-thumbs/${film}`,
    );
    const answers = () => Promise.all(kept.map(async (url) => (await fetch(url!)).status));
    expect(await answers()).toEqual([200, 200, 200]);
    // An address names the person it was made for. Were the id not in it, the replacement would
    // change nothing and the answer would be 200, so this line checks that too.
    const forOthers = kept[0]!.replace(ben.id, ann.id);
    expect((await fetch(forOthers)).status).toBe(403);

    await ann.graphql(
      'mutation($input: DeleteNarevoStorybookSharesAndInvitesInput!) { deleteNarevoStorybookSharesAndInvites(input: $input) { id } }',
      { input: { id: given!.id, _version: 1 } },
    );
    // The addresses have not changed since they answered 200, so the right to the record has to be
    // looked up when the file is read and not only when the address is made.
    expect(await answers()).toEqual([403, 403, 403]);
  });

  test('cannot be widened by naming the file in a record of one’s own', async () => {
    const name = named('jpg');
    await put(ann, `images/${name}`, await picture().jpeg().toBuffer());
    const id = await journal(ann, { filename: name });
    // This input is used unchanged for each try to create a journal, so only the share and then
    // the state of Ann's journal differ between them.
    const input = { name: 'Mine', astate: 'private', userId: ben.id, filename: name };
    const create = 'mutation($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id } }';
    expect(await ben.refusal(create, { input })).toBe('notAllowed');
    expect(
      await ben.refusal('mutation($input: UpdateNarevoUserInput!) { updateNarevoUser(input: $input) { id } }', {
        input: { id: ben.id, customAppBackgroundImage: name },
      }),
    ).toBe('notAllowed');
    // Whoever may read it would keep it beyond that, also where its owner has deleted it.
    await share(ann, ben, id);
    expect(await ben.refusal(create, { input })).toBe('notAllowed');
    // Templates are there to be copied.
    await server.db.query(`update "NarevoStorybook" set "astate" = 'public-template' where "id" = $1`, [id]);
    expect(await ben.refusal(create, { input })).toBe('');
  });
});

test('a drawing is refused without a look at it, which could take minutes', async () => {
  // One text has 2000 times 16 characters, and 60 of them make about 1.9 million. The drawing is
  // sent under a name ending in png, so it has to be known by its content.
  const texts = `<text>${'Wörter und mehr '.repeat(2000)}</text>`.repeat(60);
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg">${texts}</svg>`;
  expect((await put(ann, `images/${named('png')}`, drawing)).status).toBe(400);
});

test.each(['vast.heic', 'vast.avif'])('%s says that it is small, takes gigabytes, and is refused', async (file) => {
  const sent = readFileSync(new URL(file, import.meta.url));
  // These two checks guard the samples: neither the size that the metadata gives nor the length of
  // the file may hint at the memory it takes, or the refusal below would prove less.
  expect(await sharp(sent).metadata()).toMatchObject({ width: 48, height: 32 });
  expect(sent.length).toBeLessThan(5000);
  for (const folder of ['images', 'chat-assets'])
    expect((await put(ann, `${folder}/${named(file.slice(5))}`, sent)).status).toBe(413);
});

test('nobody waits for all the animations of somebody else to be measured', async () => {
  // One frame takes 12 bytes, so 400,000 of them make 4.8 MB. Buffer.alloc repeats the frame until
  // the space is full, behind the beginning of an ordinary animation.
  const frame = Buffer.from([0x2c, 0, 0, 0, 0, 1, 0, 1, 0, 0, 2, 0]);
  const frames = 400_000;
  const long = Buffer.concat([
    gif([{ width: 1, height: 1 }]).subarray(0, 19),
    Buffer.alloc(frames * frame.length, frame),
  ]);
  let measured = 0;
  // All twelve start at once and are not awaited here, so Ben's picture comes while Ann's are
  // still waiting. The second argument of readPicture tells whose work it is.
  const all = Array.from({ length: 12 }, () => readPicture(long, 'ann').then((found) => (measured += found ? 1 : 0)));
  expect(await readPicture(await picture(8, 8).png().toBuffer(), 'ben')).toMatchObject({ width: 8 });
  // If the work were done simply in the order it came, all twelve would be finished by now. Fewer
  // than four means that Ben's small picture was let in between.
  expect(measured).toBeLessThan(4);
  // Waiting for the rest keeps them from slowing later tests and shows that they were put off, not
  // dropped.
  await Promise.all(all);
  expect(measured).toBe(12);
});

test('files leave some room on the disk, without which nobody could write', async () => {
  const { room } = server.media;
  // There is 1 GB free where 1.1 GB has to be left, so even a tiny file is too much, however large
  // the disk is.
  server.media.room = () => Promise.resolve({ free: 1e9, leave: 1.1e9, all: 1e12 });
  const full = await put(ann, `images/${named('png')}`, await picture().png().toBuffer());
  // Put back before the first expectation, so that one that fails does not leave later tests with
  // a full disk.
  server.media.room = room;
  expect(full.status).toBe(503);
  expect((await put(ann, `images/${named('png')}`, await picture().png().toBuffer())).status).toBe(200);
});

describe('files that others get as they are', () => {
  const place = { IFD0: { Artist: 'Ann' }, IFD3: { GPSLatitude: '52/1 30/1 0/1' } };

  test('do not tell where a picture was taken, and stand upright', async () => {
    const name = named('jpg');
    const bytes = await picture().withExif(place).withMetadata({ orientation: 6 }).jpeg().toBuffer();
    expect((await put(ann, `chat-assets/${name}`, bytes)).status).toBe(200);
    // The metadata gives the stored width and height without regard to orientation. Since 900 by
    // 600 has become 600 by 900 and no EXIF is left, the pixels themselves must have been turned.
    const { format, width, height, exif } = await sharp(await (await read(`chat-assets/${name}`)).bytes()).metadata();
    expect({ format, width, height, exif }).toEqual({ format: 'jpeg', width: 600, height: 900, exif: undefined });
  });

  // The first is shrunk by one factor for both sides: 9000 to 3840 and 6000 to 2560. The second
  // has a side far longer than 3840 and still stays, so the longer side alone does not decide.
  test.each([
    ['a vast picture of some kilobytes, which no phone could open', 9000, 6000, [3840, 2560]],
    ['a long screenshot, which stays as it was sent', 1080, 12_000, [1080, 12_000]],
  ])('are as large as people can look at them: %s', async (_, width, height, shown) => {
    const name = named('png');
    const sent = await picture(width, height).png().toBuffer();
    expect((await put(ann, `chat-assets/${name}`, sent)).status).toBe(200);
    const found = await sharp(await (await read(`chat-assets/${name}`)).bytes()).metadata();
    expect([found.width, found.height]).toEqual(shown);
  });

  test('are no pictures of a kind whose size nobody here knows', async () => {
    const vast = Buffer.alloc(64);
    vast.write('BM', 'latin1');
    vast.set([62, 0, 0, 0, 40, 0, 0, 0, 0x80, 0x3e, 0, 0, 0x80, 0x3e, 0, 0, 1, 0, 8, 0, 1], 10);
    // The same 64 bytes are refused under one ending and taken under the other, so what counts is
    // whether the content fits what the name promises.
    expect((await put(ann, `chat-assets/${named('png')}`, vast)).status).toBe(400);
    expect((await put(ann, `chat-assets/${named('bmp')}`, vast)).status).toBe(200);
  });

  test('are drawn anew in some seconds, whatever they show', async () => {
    const [side, channels] = [1500, 3] as const;
    // Random pixels, 6.75 million bytes of them, hardly compress, which makes them about the
    // hardest picture of this size to encode.
    const noise = sharp(randomBytes(side * side * channels), { raw: { width: side, height: side, channels } });
    const sent = await noise.withExif(place).avif({ effort: 0, quality: 90 }).toBuffer();
    // The clock starts only after the test has encoded its own picture. It counts processor time
    // in microseconds, so waiting does not matter, and the division by 1000 gives milliseconds.
    const began = process.cpuUsage();
    expect((await put(ann, `chat-assets/${named('avif')}`, sent)).status).toBe(200);
    expect(process.cpuUsage(began).user / 1000).toBeLessThan(5000);
  });

  test('do not tell where a film was taken, and play as before', async () => {
    // Builds one box of an MP4 file: four bytes of length, which include the eight bytes of the
    // head, then a name of four characters, then the content. Boxes can be nested by passing them
    // as content.
    const part = (name: string, ...content: (Buffer | string)[]) => {
      const body = Buffer.concat(content.map((piece) => Buffer.from(piece)));
      const head = Buffer.alloc(8);
      head.writeUInt32BE(body.length + 8);
      head.write(name, 4, 'latin1');
      return Buffer.concat([head, body]);
    };
    // The given boxes are put both into the track and beside it, since the place can be noted at
    // either level. The film data comes last, so any change of length before it would move it.
    const film = (...boxes: Buffer[]) =>
      Buffer.concat([
        part('ftyp', 'isom'),
        part('moov', part('mvhd', 'head'), part('trak', part('tkhd', 'track'), ...boxes), ...boxes),
        part('mdat', 'moving'),
      ]);
    const name = named('mp4');
    await put(ann, `video/${name}`, film(part('udta', part('xyz ', '+52.5+013.4/')), part('meta', 'Berlin')));
    // Each box is expected to turn into a free one of the same length. The inner part of udta has
    // a head of 8 bytes and 12 characters, hence 20, and 'Berlin' has 6. As nothing moves,
    // positions noted elsewhere in the film stay right.
    const empty = (length: number) => part('free', Buffer.alloc(length));
    expect(Buffer.from(await (await read(`video/${name}`)).bytes())).toEqual(film(empty(20), empty(6)));
  });
});

describe('copies of pictures', () => {
  // Reads the body to its end, so a response that is needed afterwards has to be cloned first.
  const size = async (response: Response) => {
    expect([response.status, response.headers.get('content-type')]).toEqual([200, 'image/webp']);
    const { width, height, exif } = await sharp(await response.bytes()).metadata();
    return { width, height, exif };
  };

  test('are upright, of the size asked for, and without the place', async () => {
    const name = named('jpg');
    const bytes = await picture()
      .withExif({ IFD0: { Artist: 'Ann' }, IFD3: { GPSLatitude: '52/1 30/1 0/1' } })
      .withMetadata({ orientation: 6 })
      .jpeg()
      .toBuffer();
    await put(ann, `images/${name}`, bytes);
    // Five readers ask at once, possibly before the copy exists, and each has to get a complete
    // one. The picture is 600 by 900 once upright; with the longer side at 320, the width is 600 *
    // 320 / 900, which rounds to 213.
    const readers = await Promise.all(Array.from({ length: 5 }, () => read(`resizedImages/small/${name}`)));
    for (const reader of readers) expect(await size(reader)).toEqual({ width: 213, height: 320, exif: undefined });
    expect(await size(await read(`resizedImages/original/${name}`))).toEqual({
      width: 600,
      height: 900,
      exif: undefined,
    });
  });

  test('of long scans and panoramas can be read', async () => {
    const name = named('png');
    await put(ann, `images/${name}`, await picture(1000, 8000).png().toBuffer());
    // Both sides shrink by 0.4. The long side may be 3200 here, so that 400 remain for the width.
    expect(await size(await read(`resizedImages/large/${name}`))).toMatchObject({ width: 400, height: 3200 });
  });

  test('open by the address of any other of them, and by that of no other picture', async () => {
    const [name, other] = [named('png'), named('png')];
    for (const file of [name, other]) await put(ann, `images/${file}`, await picture().png().toBuffer());
    const [url] = await addresses(ann, `resizedImages/large/${name}`);
    // The folder in the address is swapped without asking for a new one. The page copy keeps the
    // picture's own width of 900.
    expect(await size(await fetch(url!.replace('/large/', '/page/')))).toMatchObject({ width: 900 });
    expect(await size(await fetch(url!.replace('/large/', '/small/')))).toMatchObject({ width: 320 });
    for (const trick of [url!.replace(name, other), url!.replace('resizedImages/large', 'public/images')])
      expect((await fetch(trick)).status).toBe(403);
  });

  // The last number is the most frames that may be shown. For 40 it equals the lower limit checked
  // below, so the short animation has to be complete.
  test.each([
    ['all of an animation', 40, 40],
    ['the beginning of one that would take minutes to draw', 400, 300],
  ])('show %s', async (_, frames, shown) => {
    const name = named('gif');
    await put(
      ann,
      `images/${name}`,
      gif(Array.from({ length: frames }, () => ({ width: 30, height: 20, noise: true }))),
    );
    const copy = await read(`resizedImages/small/${name}`);
    // Without the animated option sharp would read only the first frame. With it, pageHeight is
    // the height of one frame, whereas height would be that of all frames together.
    const { width, pageHeight, pages } = await sharp(await copy.bytes(), { animated: true }).metadata();
    expect([width, pageHeight]).toEqual([30, 20]);
    // A small machine draws fewer.
    expect(pages).toBeGreaterThanOrEqual(40);
    expect(pages).toBeLessThanOrEqual(shown);
  });

  test('are made of HEIC photos too', async () => {
    const name = named('heic');
    expect((await put(ann, `images/${name}`, readFileSync(new URL('./sample.heic', import.meta.url)))).status).toBe(
      200,
    );
    const copy = await read(`resizedImages/medium/${name}`);
    expect(await size(copy.clone())).toEqual({ width: 48, height: 32, exif: undefined });
    // The first three raw values are the colour of the first pixel. They are compared with limits
    // and not exact values, as lossy encoding shifts them a little.
    const [red, green, blue] = await sharp(await copy.bytes())
      .raw()
      .toBuffer();
    expect([red! < 80, green! > 90, blue! > 160]).toEqual([true, true, true]);
  });

  test('show what there is of a photo whose end got lost', async () => {
    const name = named('jpg');
    const whole = await picture().jpeg().toBuffer();
    // The last 200 bytes are cut off, so the picture still begins properly but its data stops
    // early.
    await put(ann, `images/${name}`, whole.subarray(0, whole.length - 200));
    const copy = await read(`resizedImages/small/${name}`);
    expect(await size(copy)).toMatchObject({ width: 320 });
  });

  test('are there soon after the upload, before anybody asks', async () => {
    const name = named('png');
    await put(ann, `images/${name}`, await picture().png().toBuffer());
    // Looks into the store and does not read the copy, since the request could itself cause the
    // copy to be made.
    await expect.poll(() => server.media.store.find(`resizedImages/large/${name}`)).toBeDefined();
  });

  test('follow a picture that its owner sends again', async () => {
    const name = named('png');
    await put(ann, `images/${name}`, await picture(90, 60).png().toBuffer());
    // Makes sure that a copy of the first picture exists; otherwise there would be nothing
    // outdated to replace.
    await size(await read(`resizedImages/small/${name}`));
    // Whoever looks at it meanwhile always sees one of the two.
    let sent = false;
    // Runs beside the second upload and collects the different statuses it meets. The first
    // request goes out before the upload starts, so the set is never empty.
    const looking = (async () => {
      const seen = new Set<number>();
      while (!sent) seen.add((await read(`resizedImages/small/${name}`)).status);
      return [...seen];
    })();
    await put(ann, `images/${name}`, await picture(60, 90).png().toBuffer());
    sent = true;
    expect(await looking).toEqual([200]);
    // The second picture is upright while the first was wide, so the size tells which of them the
    // copy shows.
    expect(await size(await read(`resizedImages/small/${name}`))).toMatchObject({ width: 60, height: 90 });
  });
});

describe('the size of a medium', () => {
  // Gives width and height as a list, in the order in which the query names them.
  const sizeOf = async (id: string) =>
    Object.values(
      (
        await ann.graphql<{ getMomentMedia: { width: number; height: number } }>(
          'query ($id: ID!) { getMomentMedia(id: $id) { width height } }',
          { id },
        )
      ).getMomentMedia,
    );
  // One pipeline for all cases, which is why each use below clones it. Turned upright it measures
  // 600 by 900.
  const upright = picture().withMetadata({ orientation: 6 }).jpeg();

  // The last function leads from the name in the record to that of the file that is measured. For
  // a video this is its still, so the size can be known even where the video itself was never
  // sent.
  test.each([
    ['photo', 'image', 'jpg', 'images', (name: string) => name],
    ['video', 'video', 'mp4', 'video-thumbs', (name: string) => name.replace('.mp4', '_2.jpeg')],
  ])('of a %s is measured, whether its file or its record is there first', async (_, kind, ending, folder, file) => {
    const [early, late] = [named(ending), named(ending)];
    const journalId = await journal(ann);
    const store = async (name: string) => put(ann, `${folder}/${file(name)}`, await upright.clone().toBuffer());
    await store(early);
    // Here the record comes first and has no size until the picture is stored. The other order is
    // tested in the loop below, where the record is made for a file that is already there.
    const waiting = await moment(ann, journalId, kind, late);
    expect(await sizeOf(waiting.media)).toEqual([null, null]);
    if (kind === 'video') await put(ann, `video/${late}`, 'moving');
    await store(late);
    for (const { media } of [waiting, await moment(ann, journalId, kind, early)])
      expect(await sizeOf(media)).toEqual([600, 900]);
  });

  test('is found out for files of an earlier time, broken ones once', async () => {
    const [name, broken] = [named('jpg'), named('jpg')];
    const { media } = await moment(ann, await journal(ann), 'image', name);
    for (const file of [name, broken]) await put(ann, `images/${file}`, await upright.clone().toBuffer());
    // Clears the sizes of all files on the server, those of earlier tests included, so the worker
    // finds more than these two to measure.
    await server.db.query(`update "MediaFile" set "width" = null, "height" = null`);
    await server.db.query(`update "MomentMedia" set "width" = null, "height" = null`);
    // Removes only the file and leaves its row, so the worker meets a picture that it cannot copy.
    await server.media.store.remove([`public/images/${broken}`]);
    await server.media.workers['measure']!({});
    expect(await sizeOf(media)).toEqual([600, 900]);
    // Zero marks a picture that could not be measured. The search for old pictures takes only rows
    // whose width is null, so this one is not tried again, and records of moments are left
    // untouched by such a result.
    expect(await server.db.query('select "width" from "MediaFile" where "name" = $1', [broken])).toEqual([
      { width: 0 },
    ]);
  });
});

describe('a copied journal', () => {
  test('shares the files of its source', async () => {
    const name = named('jpg');
    await put(ann, `images/${name}`, await picture().jpeg().toBuffer());
    await moment(ann, await journal(ann), 'image', name);
    // The source's name is written without dashes and dots, so a-b.jpg would become a_b__jpg. The
    // next dash then ends it, and a new name follows. The record has to end up with the source's
    // own name, not with this one.
    const copy = `tmplt-${name.replaceAll('-', '_').replace('.', '__')}-${named('jpg')}`;
    expect((await moment(ann, await journal(ann), 'image', copy)).filename).toBe(name);
  });
});

describe('clearing away', () => {
  const day = 86_400_000;
  // Gives one boolean for each name, in the order asked for.
  const stored = async (...names: string[]) =>
    (await Promise.all(names.map((name) => server.media.store.find(`public/${name}`)))).map(Boolean);

  test('takes deleted moments, and files that no record needs, after a week', async () => {
    const [held, unheld, deleted, video] = [named('jpg'), named('jpg'), named('jpg'), named('mp4')];
    const still = `${video.split('.')[0]}_2.jpeg`;
    const bytes = await picture().jpeg().toBuffer();
    for (const name of [held, unheld, deleted]) await put(ann, `images/${name}`, bytes);
    await put(ann, `video/${video}`, 'moving');
    await put(ann, `video-thumbs/${still}`, bytes);
    // Has a small copy made, so that the end of the test can show that copies go together with
    // their picture.
    await read(`resizedImages/small/${unheld}`);
    const id = await journal(ann, { filename: held });
    const gone = await moment(ann, id, 'image', deleted);
    await moment(ann, id, 'video', video);
    const files = [held, unheld, deleted]
      .map((name) => `images/${name}`)
      .concat(`video/${video}`, `video-thumbs/${still}`);

    // The purge takes the present time as an argument, which lets the test move days ahead without
    // touching the clock.
    await server.media.purge(Date.now() + 6 * day);
    expect(await stored(...files)).toEqual([true, true, true, true, true]);
    await ann.graphql('mutation($input: DeleteNarevoMomentInput!) { deleteNarevoMoment(input: $input) { id } }', {
      input: { id: gone.id },
    });
    await server.media.purge(Date.now() + 6 * day);
    expect(await stored(...files)).toEqual([true, true, true, true, true]);
    // Now the week is over for the picture without a record and for the one whose moment was
    // deleted. The still stays, though only its video is named in a record.
    await server.media.purge(Date.now() + 8 * day);
    expect(await stored(...files)).toEqual([true, false, false, true, true]);
    const left = `select 1 from "NarevoMoment" where "id" = $1 union all select 1 from "MomentMedia" where "momentId" = $1`;
    expect(await server.db.query(left, [gone.id])).toEqual([]);
    expect(await server.media.store.find(`resizedImages/small/${unheld}`)).toBeUndefined();
  });

  test('takes a journal with all that is in it once its time in the bin is over, not before', async () => {
    const name = named('jpg');
    await put(ann, `images/${name}`, await picture().jpeg().toBuffer());
    const [id, other] = [await journal(ann), await journal(ann)];
    await moment(ann, id, 'image', name);
    // Times in the record are in seconds while the purge takes milliseconds, hence the factor of
    // 1000 below. The bin holds the journal for 30 days.
    const until = Math.floor(Date.now() / 1000) + 30 * 86_400;
    const update = (input: object) =>
      ann.graphql('mutation($input: UpdateNarevoStorybookInput!) { updateNarevoStorybook(input: $input) { id } }', {
        input,
      });
    await update({ id, deleteFlag: true, deleteTime: until });
    // Deleting begins with a time that is over soon; the record stays until the delete itself has come.
    await update({ id: other, deleteTime: Math.floor(Date.now() / 1000) - 1 });
    const left = async () =>
      (await server.db.query('select "id" from "NarevoStorybook" where "id" = any($1)', [[id, other]])).length;

    await server.media.purge((until - 5) * 1000);
    expect([await left(), ...(await stored(`images/${name}`))]).toEqual([2, true]);
    await server.media.purge((until + 5) * 1000);
    // The one that is left has a time long past but no delete flag, so the time alone removes
    // nothing. The photo goes in the same run as the journal that held it, without another week of
    // waiting.
    expect([await left(), ...(await stored(`images/${name}`))]).toEqual([1, false]);
    expect(await server.db.query('select 1 from "NarevoMoment" where "storybookId" = $1', [id])).toEqual([]);
  });
});
