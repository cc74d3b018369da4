import { afterEach, expect, test, vi } from 'vitest';

import { serverNow } from './clock.ts';
import { request } from './request.ts';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

const failure = (response: Response) => {
  vi.stubGlobal('fetch', () => Promise.resolve(response));
  return request('{ a }').catch((error: unknown) => error);
};

test.each([
  [
    'our refusal',
    Response.json({ data: null, errors: [{ message: 'no', extensions: { code: 'notAllowed' } }] }),
    'notAllowed',
  ],
  [
    'our refusal before the query was read',
    Response.json({ error: 'sign in', code: 'notSignedIn' }, { status: 401 }),
    'notSignedIn',
  ],
  ['a full account', Response.json({ error: 'delete something first', code: 'full' }, { status: 507 }), 'full'],
  [
    'our own fault',
    Response.json({ data: null, errors: [{ message: 'oh', extensions: { code: 'internal' } }] }),
    'server',
  ],
  ["a hotel's login page", new Response('<form>', { status: 200 }), 'server'],
  ['a guard on the way', new Response('Forbidden', { status: 403 }), 'server'],
])('%s is told as such', async (_, response, code) => {
  expect(await failure(response)).toMatchObject({ code });
});

test.each([
  ['an hour ahead', -3_600_000, 3_600_000],
  ['nearly right', -5000, 0],
  ['an hour behind', 3_600_000, -3_600_000],
])('a device whose clock is %s knows the time of the server', async (_, late, ahead) => {
  const date = new Date(Date.now() + late).toUTCString();
  await failure(Response.json({ data: {} }, { headers: { date } }));
  expect(Math.abs(Date.now() - Date.parse(serverNow()) - ahead)).toBeLessThan(2000);
});

test('a request that gets no answer ends by itself', async () => {
  const limit = new AbortController();
  vi.spyOn(AbortSignal, 'timeout').mockReturnValue(limit.signal);
  vi.stubGlobal('fetch', (_: string, { signal }: { signal: AbortSignal }) => {
    return new Promise((_resolve, reject) => signal.addEventListener('abort', () => reject(new Error('too long'))));
  });
  const asked = request('{ a }').catch((error: unknown) => error);
  setTimeout(() => limit.abort());
  expect(await asked).toMatchObject({ code: 'offline' });
});
