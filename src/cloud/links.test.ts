import { ApolloClient, gql, InMemoryCache } from '@apollo/client/core';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { toServer } from './links.ts';
import { request, RequestFailure } from './request.ts';

vi.mock('./request.ts', async (load) => ({ ...(await load()), request: vi.fn() }));
const asked = vi.mocked(request);

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  asked.mockReset();
});

test('a question that got no answer is asked again, a refused one is not', async () => {
  const client = new ApolloClient({ cache: new InMemoryCache(), link: toServer });
  const ask = (name: string) => client.query({ query: gql`{ ${name} }` });
  asked.mockRejectedValueOnce(new RequestFailure('offline', 'no answer')).mockResolvedValueOnce({ a: 1 });
  const found = ask('a');
  await vi.advanceTimersByTimeAsync(2000);
  expect((await found).data).toEqual({ a: 1 });

  asked.mockRejectedValueOnce(new RequestFailure('notAllowed', 'not yours'));
  await expect(ask('b')).rejects.toThrow('not yours');
  expect(asked).toHaveBeenCalledTimes(3);
});
