import { expect, test, vi } from 'vitest';

import type { OpenJournal } from '../graphql/records.ts';
import { writes } from '../sync/writes.ts';
import { fromAPI, fromAPIProduction, oneFromAPI, search, toAPI } from './records.ts';
import { request, RequestFailure } from './request.ts';

vi.mock('./request.ts', async (actual) => ({ ...(await actual<object>()), request: vi.fn() }));

const variablesSent = () => vi.mocked(request).mock.lastCall?.[1];

test('a list comes without what is deleted, a short one also without what is in the bin', async () => {
  const items = [{ id: 'a' }, { id: 'b', _deleted: true }, { id: 'c', deleteFlag: true }];
  vi.mocked(request).mockResolvedValue({ NarevoStorybookUser: { items, nextToken: 'next' } });

  const short = await fromAPI('narevoStorybookUserHeader', { userId: 'me' });
  expect(short).toEqual({ nextToken: 'next', data: [items[0]] });
  expect(variablesSent()).toEqual({ userId: 'me', limit: 23 });

  const all = await fromAPIProduction('narevoStorybookUserHeader', { userId: 'me', limit: 5 });
  expect(all?.data).toEqual([items[0], items[2]]);
  expect(variablesSent()).toEqual({ userId: 'me', limit: 5 });
});

test('a reply with errors counts as far as it carries data; without any there is no list', async () => {
  const failure = (data?: Record<string, unknown>) => new RequestFailure('server', '', data && { data });
  vi.mocked(request).mockRejectedValueOnce(failure({ getNarevoUser: { id: 'me' } }));
  expect(await oneFromAPI('getNarevoUserOverView', 'me')).toEqual({ id: 'me' });
  vi.mocked(request).mockRejectedValue(failure());
  expect(await oneFromAPI('getNarevoUser', 'me')).toBeNull();
  expect(await fromAPI('narevoStorybookUserHeader', { userId: 'me' })).toBeUndefined();
  await expect(search('searchUsers', { searchString: 'Ann' })).rejects.toThrow(RequestFailure);
});

test('what had no answer is the same record when it is asked for again, and a new one after that', async () => {
  const ids: unknown[] = [];
  const order = async (id: string, answer: () => Promise<Record<string, unknown>>) => {
    vi.mocked(request).mockImplementationOnce((_, variables) => {
      ids.push((variables as { input: { id: string } }).input.id);
      return answer();
    });
    await toAPI('createNarevoUserRedeem', { input: { id, userId: 'me', rewardId: 'mug', created: `at ${id}` } });
  };
  const lost = () => Promise.reject(new RequestFailure('offline', ''));
  const made = () => Promise.resolve({ createNarevoUserRedeem: { id: 'a' } });
  await order('a', lost);
  await order('b', lost);
  await order('c', made);
  await order('d', made);
  expect(ids).toEqual(['a', 'a', 'a', 'd']);
});

/** Never called. The type check fails as soon as one of these mistakes compiles. */
export async function mistakes(journal: OpenJournal) {
  // @ts-expect-error a misspelt variable
  await fromAPI('narevoStorybookUserHeader', { userId: 'me', limt: 5 });
  // @ts-expect-error nobody says whose journals
  await fromAPI('narevoStorybookUserHeader', {});
  // @ts-expect-error a list is not one record
  await oneFromAPI('narevoStorybookUserHeader', 'me');
  // @ts-expect-error a field that the record doesn't have
  await toAPI('updateNarevoStorybook', { input: { id: 'a', nme: 'Garden' } });
  // @ts-expect-error a moment without its journal
  await writes.enqueueOptimisticMutation({ mutationName: 'createNarevoMoment', variables: { id: 'a', userId: 'me' } });
  // @ts-expect-error the document doesn't ask for it
  void journal.isTopPick;
  // @ts-expect-error there is no such right
  void journal.may?.explode;
  // @ts-expect-error another kind of record
  const moment: Awaited<ReturnType<typeof oneFromAPI<'getNarevoMoment'>>> = journal;
  return moment;
}
