import { expect, test, vi } from 'vitest';

import { request, RequestFailure } from '../cloud/request.ts';
import { withOthersWords } from './othersWords.ts';

vi.mock('../cloud/request.ts', async (actual) => ({ ...(await actual<object>()), request: vi.fn() }));

const own = { id: 'm', title: 'Sea', description: '<div>Mine.</div>' };

test.each([
  ['the text that its writer saw', '<p>Old.</p>', own.description],
  ['what somebody else has written', '<p>Theirs.</p>', '<div>Mine.</div><div>Theirs.</div>'],
  ['what has arrived already', own.description, own.description],
  ['nothing', null, own.description],
])('a new description meets %s', async (_, description, sent) => {
  vi.mocked(request).mockResolvedValue({ getNarevoMoment: { description } });
  expect(await withOthersWords(own, '<p>Old.</p>')).toEqual({ ...own, description: sent });
});

test('without an answer nothing is sent that might replace the words of others', async () => {
  vi.mocked(request).mockRejectedValue(new RequestFailure('offline', 'no answer'));
  await expect(withOthersWords(own, '')).rejects.toThrow(RequestFailure);
});
