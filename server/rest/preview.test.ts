import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { fetchOutside, isPublic } from '../outside.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { previewOf } from './preview.ts';

const people = ['93.184.215.14', '2606:4700::6810:84e5'];
const machines = [
  '127.0.0.1',
  '10.1.2.3',
  '172.31.0.1',
  '192.168.1.1',
  '169.254.169.254',
  '100.64.0.1',
  '0.0.0.0',
  '224.0.0.1',
  '255.255.255.255',
  '::1',
  '::',
  'fe80::1',
  'fd00::1',
  'ff02::1',
  '::ffff:127.0.0.1',
  '::ffff:5db8:d70e',
  '64:ff9b::a00:1',
  '2002:a00:1::',
  'localhost',
];

test('machines in our own net, and whatever stands for them, are not public', () => {
  expect(people.filter(isPublic)).toEqual(people);
  expect(machines.filter(isPublic)).toEqual([]);
});

const image = await sharp({ create: { width: 800, height: 400, channels: 3, background: '#3070c0' } })
  .png()
  .toBuffer();
const page = (head: string) =>
  `<!doctype html><html><head>${head}</head><body><meta property="og:title" content="later">`;
const pages: Record<string, [type: string, body: string | Buffer]> = {
  '/full': [
    'text/html',
    page(`<title>Plain</title>
    <meta content="Sea &amp; sun > rain" property='og:title'><meta name=description content="A  day
      out"><meta property="og:site_name" content="Walks"><meta property="og:image" content="/picture"><meta property="og:title" content="second">`),
  ],
  '/plain': ['text/html; charset=iso-8859-1', Buffer.from(page('<title lang="fr">Caf\u00e9</title>'), 'latin1')],
  '/untitled': ['text/html', page('<meta property="og:site_name" content="Walks">')],
  '/endless': ['text/html', '<meta content="'.repeat(100_000)],
  '/picture': ['image/png', image],
  '/drawing': ['text/html', page('<title>Drawn</title><meta property="og:image" content="/drawn">')],
  '/drawn': ['image/png', '<svg xmlns="http://www.w3.org/2000/svg" width="800" height="400"><rect/></svg>'],
  '/text': ['text/plain', 'x'.repeat(50_000)],
};
const redirects: Record<string, string> = {
  '/moved': '/full',
  '/inside': 'http://169.254.169.254/latest/meta-data',
  '/named': 'http://localhost.localdomain/',
  '/round': '/round',
  '/file': 'file:///etc/passwd',
};

let site: Server;
let home: string;
let server: TestServer;
let person: Person;
beforeAll(async () => {
  site = createServer((request, response) => {
    const [type, body] = pages[request.url ?? ''] ?? [];
    const location = redirects[request.url ?? ''];
    if (location) response.writeHead(302, { location }).end();
    else response.writeHead(body ? 200 : 404, { 'content-type': type ?? 'text/html' }).end(body);
  });
  await new Promise<void>((resolve) => site.listen(0, '127.0.0.1', resolve));
  home = `http://127.0.0.1:${(site.address() as AddressInfo).port}`;
  server = await testServer();
  person = await server.person();
});
afterAll(async () => {
  site.close();
  await server.stop();
});

const near = (address: string) => address === '127.0.0.1';

test('a page is described by its head, with a small picture in the answer itself', async () => {
  const { images = [], ...words } = (await previewOf(new URL(`${home}/moved`), 'ann', near)) ?? {};
  expect(words).toEqual({
    url: `${home}/moved`,
    title: 'Sea & sun > rain',
    description: 'A day out',
    siteName: 'Walks',
  });
  const [, data = ''] = images[0]?.split(',') ?? [];
  expect(await sharp(Buffer.from(data, 'base64')).metadata()).toMatchObject({
    format: 'webp',
    width: 240,
    height: 240,
  });

  expect(await previewOf(new URL(`${home}/plain`), 'ann', near)).toMatchObject({
    title: 'Café',
    siteName: '',
    images: [],
  });
});

test('no drawing becomes a picture, whatever it is sent as: a small one can take hours', async () => {
  expect(await previewOf(new URL(`${home}/drawing`), 'ann', near)).toMatchObject({ title: 'Drawn', images: [] });
});

test.each(['/untitled', '/endless', '/text', '/picture', '/nothing', '/inside', '/named', '/round', '/file'])(
  '%s has no preview',
  async (path) => {
    expect(await previewOf(new URL(home + path), 'ann', near)).toBeNull();
  },
);

test('only the wished part of a long answer is read', async () => {
  const wish = { type: /text/, bytes: 1000, signal: AbortSignal.timeout(5000), allowed: near };
  expect((await fetchOutside(new URL(`${home}/text`), wish)).body).toHaveLength(1000);
});

test('the endpoint serves people who are signed in, and never reaches machines beside it', async () => {
  const ask = (url: string) => `/v1/preview?url=${encodeURIComponent(url)}`;
  expect((await fetch(server.url + ask('https://a.example'))).status).toBe(401);
  expect((await person.fetch(ask('file:///etc/passwd'))).status).toBe(400);
  for (const url of [`${home}/full`, home.replace('127.0.0.1', 'localhost'), home.replace('127.0.0.1', '2130706433')]) {
    expect(await (await person.fetch(ask(url))).json(), url).toBeNull();
  }
});
