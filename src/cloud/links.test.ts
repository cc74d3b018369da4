import { ApolloClient, ApolloLink, gql, InMemoryCache } from '@apollo/client/core';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { inOrder, toServer } from './links.ts';
import { request, RequestFailure } from './request.ts';

vi.mock('./request.ts', async (load) => ({ ...(await load()), request: vi.fn() }));
const asked = vi.mocked(request);

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  asked.mockReset();
});

const client = () => new ApolloClient({ cache: new InMemoryCache(), link: ApolloLink.from([inOrder, toServer]) });
const write = (name: string, context = {}) => client().mutate({ mutation: gql`mutation { ${name} }`, context });

test('a write that got no answer is sent again under the same name, a refused one is not', async () => {
  asked.mockRejectedValueOnce(new RequestFailure('offline', 'no answer')).mockResolvedValueOnce({ a: 1 });
  const written = write('a');
  await vi.advanceTimersByTimeAsync(2000);
  expect((await written).data).toEqual({ a: 1 });
  const [first, second] = asked.mock.calls.map(([, , writeId]) => writeId);
  expect(first).toMatch(/^[\w-]{36}$/);
  expect(second).toBe(first);

  asked.mockRejectedValueOnce(new RequestFailure('notAllowed', 'not yours'));
  await expect(write('b')).rejects.toThrow('not yours');
});

test('writes with the same key leave one after another, also after one that failed', async () => {
  const answers: (() => void)[] = [];
  asked.mockImplementation(
    () =>
      new Promise((resolve, reject) =>
        answers.push(() => (answers.length === 1 ? reject(new RequestFailure('notAllowed', 'no')) : resolve({ a: 1 }))),
      ),
  );
  const key = { serializationKey: 'MUTATION' };
  const [first, second] = [write('a', key), write('a', key)];
  first.catch(() => undefined);
  await vi.advanceTimersByTimeAsync(100);
  expect(asked).toHaveBeenCalledTimes(1);
  answers[0]!();
  await expect(first).rejects.toThrow('no');
  await vi.advanceTimersByTimeAsync(100);
  answers[1]!();
  expect((await second).data).toEqual({ a: 1 });
});
