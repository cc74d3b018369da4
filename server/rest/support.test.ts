import { afterAll, beforeAll, expect, it } from 'vitest';

import { contact } from '../../src/legal/contact.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';

let server: TestServer;
let willa: Person;

beforeAll(async () => {
  server = await testServer();
  willa = await server.person('Willa');
});
afterAll(() => server.stop());

const write = (message: string) =>
  willa.fetch('/v1/support', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ message }),
  });

it('passes a question on to those who run the server, who can answer it, and limits how many come', async () => {
  expect((await write('   ')).status).toBe(400);
  expect((await write('x'.repeat(4001))).status).toBe(400);
  expect((await write('Where is my journal?')).status).toBe(200);
  const sent = async () =>
    (await fetch(`${server.url}/dev/outbox?to=${encodeURIComponent(contact)}`)).json() as Promise<{ body: string }[]>;
  await expect
    .poll(async () => (await sent()).map(({ body }) => body.split('\n').slice(0, 4)))
    .toEqual([['Where is my journal?', '', 'Willa', willa.email]]);
  await server.db.query('update "Account" set "emailVerified" = false where "id" = $1', [willa.id]);
  expect((await write('Let me in')).status).toBe(200);
  await expect.poll(async () => (await sent())[0]!.body).toContain(`${willa.email} (not confirmed`);
  for (let more = 0; more < 8; more++) expect((await write('And now?')).status).toBe(200);
  expect((await write('And now?')).status).toBe(429);
});
