import { afterEach, expect, it, vi } from 'vitest';

import { log } from './log.ts';

const written = vi.spyOn(process.stderr, 'write').mockReturnValue(true);
const lines = () => written.mock.calls.map(([text]) => String(text));
afterEach(() => {
  written.mockClear();
  vi.useRealTimers();
});

it('names the cause of a request that failed', async () => {
  log.error('a photo failed', await fetch('http://127.0.0.1:1').catch((error: unknown) => error));
  expect(lines()).toEqual([expect.stringContaining('fetch failed: ')]);
  expect(lines()[0]).toMatch(/bad port|ECONNREFUSED/);
});

it.each([
  ['no memory left', 'a page failed {"error":"no memory left"}\n'],
  [null, 'a page failed {"error":"null"}\n'],
  [{ pages: 2 }, 'a page failed {"pages":2}\n'],
])('tells of %j, which is no error', (about, said) => {
  log.error('a page failed', about);
  expect(lines()).toEqual([said]);
});

it('names nobody', () => {
  log.error(
    'a mail failed',
    new Error('554 Relay access denied for <anna.berg+news@mail.example.org>, +4915112345678'),
  );
  expect(lines()[0]).toContain('"554 Relay access denied for <…>, …"');
});

it('tells once what fails again and again, and a minute later how often', () => {
  vi.useFakeTimers();
  const failure = new Error('the database does not answer just now');
  for (let times = 0; times < 800; times++) log.error('jobs have to wait', failure);
  log.error('another thing');
  expect(lines()).toHaveLength(2);
  vi.advanceTimersByTime(60_000);
  expect(lines()).toHaveLength(3);
  expect(lines()[2]).toMatch(/^jobs have to wait .*"more":799/);
  log.error('jobs have to wait', failure);
  expect(lines()).toHaveLength(4);
});
