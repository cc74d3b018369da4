import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { forgetMediaAddresses } from '../cloud/mediaAddresses.ts';
import { getMIMEfromEXT } from '../lib/mime.ts';
import { _getFileFromS3, downloadPDF, getMediaUrlFromStorage, mediaNameHelper } from './media.ts';

const saved = vi.hoisted(() => vi.fn<(url: string, name: string) => Promise<void>>());
vi.mock('../device/download', () => ({ download: saved }));

/** What the server was asked for, request by request. */
let asked: string[][];
let reachable: boolean;
beforeEach(() => {
  asked = [];
  reachable = true;
  forgetMediaAddresses();
  localStorage.clear();
  vi.stubGlobal('fetch', (address: string) => {
    const paths = new URL(address).searchParams.getAll('path');
    asked.push(paths);
    if (!reachable) return Promise.reject(new TypeError('Network request failed'));
    return Promise.resolve(
      Response.json({ urls: paths.map((path) => (path.includes('secret') ? null : `at ${path}`)) }),
    );
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each<[Parameters<typeof _getFileFromS3>, string]>([
  [['a.jpg'], 'public/images/a.jpg'],
  [['folder/a.jpg'], 'folder/a.jpg'],
  [['a.jpg', 'medium', 'image'], 'resizedImages/medium/a.jpg'],
  [['images/a.jpg', 'medium', 'image'], 'resizedImages/medium/a.jpg'],
  [['a.pdf', 'original', 'chat'], 'public/chat-assets/a.pdf'],
  [['chat-assets/a.pdf', 'original', 'chat'], 'chat-assets/a.pdf'],
  [['a.mp4', 'medium', 'thumb'], 'public/video-thumbs/a.mp4'],
])('the key and kind %j lead to %s', async (args, path) => {
  expect(await _getFileFromS3(...args)).toBe(`at ${path}`);
});

test('a missing key is answered without a request, a refused one with nothing', async () => {
  expect([await _getFileFromS3(''), await getMediaUrlFromStorage(null), asked]).toEqual(['', null, []]);
  expect([await _getFileFromS3('secret.jpg'), await getMediaUrlFromStorage('secret.jpg')]).toEqual(['', null]);
});

test('a list asks once for all its rows, and each size has an address of its own', async () => {
  const paths = await Promise.all([
    getMediaUrlFromStorage('a.jpg', null, 'resizedImages/small/'),
    getMediaUrlFromStorage('a.jpg', null, 'resizedImages/original/'),
    getMediaUrlFromStorage('a.jpg'),
    getMediaUrlFromStorage('a.jpg', 'images'),
    getMediaUrlFromStorage('a.jpg'),
  ]);
  const wanted = [
    'resizedImages/small/a.jpg',
    'resizedImages/original/a.jpg',
    'resizedImages/medium/a.jpg',
    'public/images/a.jpg',
  ];
  expect(paths).toEqual([...wanted, wanted[2]].map((path) => `at ${path}`));
  expect(asked).toEqual([wanted]);
});

test('an address is remembered for a week, over restarts and without a network', async () => {
  vi.useFakeTimers();
  const read = async (fresh?: boolean) => {
    const url = getMediaUrlFromStorage('a.jpg', null, null, fresh);
    await vi.advanceTimersByTimeAsync(20);
    return url;
  };
  await read();
  await vi.advanceTimersByTimeAsync(2000);
  forgetMediaAddresses();
  reachable = false;
  expect([await read(), asked.length]).toEqual(['at resizedImages/medium/a.jpg', 1]);
  expect([await read(true), asked.length]).toEqual(['at resizedImages/medium/a.jpg', 2]);
  await vi.advanceTimersByTimeAsync(604_800_000);
  expect([await read(), asked.length]).toEqual([null, 3]);
});

test.each([
  ['file:///cache/IMG_1.HEIC', 'image', 'HEIC'],
  ['/cache/picture.Jpg', 'image', 'jpg'],
  ['blob:http://localhost/1234', 'image', 'jpg'],
  ['/cache/clip.MOV', 'video', 'MOV'],
  ['/cache/clip.webm', 'video', 'mp4'],
  ['/cache/voice.wav', 'Sound', 'm4a'],
  [undefined, undefined, 'jpg'],
])('%s, a file of the kind %s, gets a new name ending in .%s', (path, kind, extension) => {
  const [name, other] = [mediaNameHelper(path, kind), mediaNameHelper(path, kind)];
  expect(name).toMatch(
    new RegExp(`^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}\\.${extension}$`),
  );
  expect(other).not.toBe(name);
});

test('the ending of a name tells its type', () => {
  expect(['csv', 'jpg', 'JPG', 'mp4'].map(getMIMEfromEXT)).toEqual([
    'text/comma-separated-values',
    'image/jpeg',
    false,
    false,
  ]);
});

test.each([
  ['Été / “2026”: 100 %?', 'Salt & Wind', 'Été “2026” 100 %_Salt & Wind.pdf'],
  ['../..\\etc\u202e\nfdp', '', '.. .. etc fdp_.pdf'],
  ['👩‍👧'.repeat(60), 'Linen', `${'👩👧'.repeat(30)}_Linen.pdf`],
])('an e-book of "%s" gets a name that every system takes', async (journal, theme, name) => {
  await downloadPDF('https://narevo.test/book', journal, theme);
  expect(saved.mock.lastCall![1]).toMatch(/^file_\w{3} \d\d, \d{4}_/);
  expect(saved.mock.lastCall![1].replace(/^file_[^_]+_/, '')).toBe(name);
});
