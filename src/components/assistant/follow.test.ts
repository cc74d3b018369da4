/*
 * Plays a scripted server to `follow`: each fetch notes its idempotency key and takes the next
 * queued answer. A case then checks the outcome, the number of requests and how many different
 * keys they carried. Only `setTimeout` is faked, so the pauses between tries pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { follow } from './follow.ts';

const piece = (content: string) => `data: ${JSON.stringify({ choices: [{ delta: { content } }] })}\n\n`;
const whole = () => new Response(`${piece('Half a ')}${piece('text')}data: [DONE]\n\n`);
const refused = (status: number, code: string) => () => Response.json({ code }, { status });
/**
 * The stream ends without `[DONE]`, which counts as a broken line.
 */
const half = () => new Response(piece('Half a '));
const failing = () => new Response(`${piece('Half a ')}data: {"error":"The writer is ill"}\n\n`);
const offline = () => Promise.reject(new TypeError('Failed to fetch'));

const presses: (string | null)[] = [];
const server = vi.fn<() => Response | Promise<Response>>();
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  vi.stubGlobal('fetch', (_: string, { headers }: RequestInit) => {
    presses.push(new Headers(headers).get('idempotency-key'));
    return server();
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  presses.length = 0;
  server.mockReset();
});

test.each([
  ['breaks in the middle', [half, offline, refused(429, 'tooMany'), whole], 1, 'Half a text'],
  ['breaks before the first word', [offline, refused(410, 'gone'), whole], 2, 'Half a text'],
  ['stays broken', [half, offline, offline, offline, offline], 1, 'the answer broke off'],
  ['holds, and the writer fails', [failing], 1, 'The writer is ill'],
  ['holds, and there are no stars', [refused(402, 'notEnoughStars')], 1, 'the server answered 402'],
  ['holds, and too many were asked for', [refused(429, 'tooMany')], 1, 'the server answered 429'],
])('a line that %s', async (_, answers, paid, outcome) => {
  for (const answer of answers) server.mockImplementationOnce(answer);
  const request = { message: 'Peas', type: 'title', action: false } as const;
  // Caught at once, so that a failure while the timers run isn't an unhandled rejection.
  const text = follow(request, new AbortController().signal, () => undefined).catch((error: Error) => error.message);
  await vi.runAllTimersAsync();
  expect(await text).toBe(outcome);
  expect(presses).toHaveLength(answers.length);
  // A retry keeps its key. Only `gone` after a break brings a new one: offline and 410 share the
  // first key, `whole` gets the second, so `paid` is 2.
  expect(new Set(presses).size).toBe(paid);
});
