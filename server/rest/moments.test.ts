import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import sharp, { type Sharp } from 'sharp';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { testServer, type Person, type TestServer } from '../testing/index.ts';

const asked: string[] = [];
let geocoder: Server;
let server: TestServer;
let ann: Person;
beforeAll(async () => {
  geocoder = createServer((request, response) => {
    asked.push(request.url ?? '');
    const found = request.url?.includes('prox=48.8566') && [
      { Result: [{ Location: { Address: { Label: 'Place de l’Hôtel de Ville, Paris' } } }] },
    ];
    response.end(JSON.stringify({ Response: { View: found || [] } }));
  });
  await new Promise<void>((resolve) => geocoder.listen(0, '127.0.0.1', resolve));
  const url = `http://127.0.0.1:${(geocoder.address() as AddressInfo).port}`;
  server = await testServer({ GEOCODING_URL: url, GEOCODING_APP_ID: 'id', GEOCODING_APP_CODE: 'code' });
  ann = await server.person('Ann');
});
afterAll(async () => {
  geocoder.close();
  await server.stop();
});

test('the place of a photo gets its name from the geocoder', async () => {
  const nameOf = async (place: string) => {
    const reply = await ann.fetch(`/v1/place?${place}`);
    return reply.ok ? ((await reply.json()) as { address: string | null }).address : reply.status;
  };
  expect(await nameOf('latitude=48.8566&longitude=2.3522')).toBe('Place de l’Hôtel de Ville, Paris');
  expect(asked).toEqual([
    '/6.2/reversegeocode.json?prox=48.8566%2C2.3522%2C50&mode=retrieveAddresses&maxresults=1&gen=9&app_id=id&app_code=code',
  ]);
  expect(await nameOf('latitude=0&longitude=-30')).toBeNull();
  expect(await nameOf('latitude=91&longitude=2')).toBe(400);
  expect(await nameOf('longitude=2')).toBe(400);
  expect((await fetch(`${server.url}/v1/place?latitude=1&longitude=1`)).status).toBe(401);
});

test('the words of a photographed page are read, for whoever has sent it', async () => {
  const send = async (name: string, lines: string[]) => {
    const words = lines.map((line, at) => `<text x="60" y="${140 + at * 90}">${line}</text>`).join('');
    const svg = `<svg width="1100" height="400" font-size="60" font-family="sans-serif"><rect width="100%" height="100%" fill="#eee"/>${words}</svg>`;
    const body = new Uint8Array(await sharp(Buffer.from(svg)).jpeg().toBuffer());
    expect((await ann.fetch(`/media/img-to-text/${name}`, { method: 'PUT', body })).status).toBe(200);
  };
  const read = async (person: Person, filename: string, language = 'en-us') => {
    const headers = { 'content-type': 'application/json' };
    const body = JSON.stringify({ filename, language });
    const reply = await person.fetch('/v1/imagetext', { method: 'POST', headers, body });
    return reply.json() as Promise<unknown>;
  };
  const english = ['We left at six, with coffee', 'in a jar and no plan.'];
  const french = ['Où est passée la forêt ?', 'Le garçon a mangé une crêpe.'];
  await send('page.jpg', english);
  await send('feuille.jpg', french);
  expect(await read(ann, 'page.jpg')).toEqual({ success: true, text: english.join('\n') });
  expect(await read(ann, 'feuille.jpg', 'fr')).toEqual({ success: true, text: french.join('\n') });
  expect(await read(await server.person('Otto'), 'page.jpg')).toMatchObject({ success: false, code: 'notFound' });
  expect(await read(ann, '../page.jpg')).toMatchObject({ success: false, code: 'badInput' });
  expect(await read(ann, 'x'.repeat(5000))).toMatchObject({ success: false, code: 'tooLarge' });
  // What the reader can't cope with ends nothing but this request.
  const drawn = vi.spyOn(sharp.prototype as Sharp, 'toBuffer');
  drawn.mockImplementationOnce(() => Promise.resolve(Buffer.from('no picture')) as never);
  expect(await read(ann, 'page.jpg')).toMatchObject({ success: false, code: 'internal' });
  drawn.mockRestore();
});
