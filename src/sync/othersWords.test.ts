import { beforeEach, expect, test, vi } from 'vitest';

import { request, RequestFailure } from '../cloud/request.ts';
import { _formatData } from '../lib/records.ts';
import { withOthersWords } from './othersWords.ts';
import type { QueuedInput } from './queue.ts';

vi.mock('../cloud/request.ts', async (actual) => ({ ...(await actual<object>()), request: vi.fn() }));

let stored: string;
/** What others write between a reading and the write that follows it. */
let faster: string[];
beforeEach(() => {
  faster = [];
  vi.mocked(request).mockImplementation(() => {
    const answer = { getNarevoMoment: { description: stored } };
    stored = faster.shift() ?? stored;
    return Promise.resolve(answer);
  });
});

const send = (input: QueuedInput, saw?: string) => {
  if (stored !== saw) return Promise.resolve(_formatData(false, new RequestFailure('changed', 'by others')));
  stored = input['description'] as string;
  return Promise.resolve(_formatData());
};
const write = () => withOthersWords({ id: 'm', description: '<div>Mine.</div>' }, '<p>Old.</p>', send);

test.each([
  ['the text that its writer saw', '<p>Old.</p>', [], '<div>Mine.</div>'],
  ['what others have written', '<p>Theirs.</p>', [], '<div>Mine.</div><div>Theirs.</div>'],
  ['others who are faster', '<p>A.</p>', ['<p>B.</p>', '<p>C.</p>'], '<div>Mine.</div><div>C.</div>'],
])('a new description meets %s', async (_, there, meanwhile, after) => {
  [stored, faster] = [there, meanwhile];
  expect(await write()).toMatchObject({ success: true });
  expect(stored).toBe(after);
});

test('without an answer nothing replaces the words of others', async () => {
  stored = '<p>Theirs.</p>';
  vi.mocked(request).mockRejectedValue(new RequestFailure('offline', 'no answer'));
  await expect(write()).rejects.toThrow(RequestFailure);
  expect(stored).toBe('<p>Theirs.</p>');
});
