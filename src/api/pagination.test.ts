import { ApolloClient, ApolloLink, gql, InMemoryCache, Observable, type DocumentNode } from '@apollo/client/core';
import { act, renderHook, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { openClient } from '../cloud/client.ts';
import { bridge, keepWhole } from './bridge.ts';
import { usePagination } from './pagination.ts';

vi.mock('../device/snapshot', () => ({
  snapshot: { load: () => Promise.resolve([]), save: () => Promise.resolve(), remove: () => Promise.resolve() },
}));

const query = gql`
  query List($limit: Int, $nextToken: String) {
    list(limit: $limit, nextToken: $nextToken) {
      items {
        id
        title
      }
      nextToken
      startedAt
    }
  }
`;

/** A server with these records, whose tokens name the last record of a page. */
function serverOf(ids: string[]) {
  const asked: (string | null)[] = [];
  const link = new ApolloLink(({ variables }) => {
    const { limit, nextToken } = variables as { limit: number; nextToken: string | null };
    asked.push(nextToken);
    const rest = ids.filter((id) => !nextToken || id > nextToken);
    const items = rest.slice(0, limit).map((id) => ({ __typename: 'Item', id, title: id }));
    const list = {
      __typename: 'List',
      items,
      nextToken: rest.length > limit ? items.at(-1)!.id : null,
      startedAt: Date.now(),
    };
    return new Observable((observer) => {
      observer.next({ data: { list } });
      observer.complete();
    });
  });
  const client = new ApolloClient({
    cache: new InMemoryCache(),
    link,
    defaultOptions: { watchQuery: { fetchPolicy: 'cache-and-network' } },
  });
  return { client, asked };
}

test('a list is read on page by page to its end, and all of it again after a change', async () => {
  const ids = ['b', 'c', 'd', 'e', 'f'];
  const { client, asked } = serverOf(ids);
  const { result } = renderHook(() => usePagination<{ id: string }>(client, query, { limit: 2 }));
  const shown = () => result.current.page?.items.map(({ id }) => id).join('');

  await waitFor(() => expect(shown()).toBe('bc'));
  act(result.current.more);
  await waitFor(() => expect(shown()).toBe('bcde'));
  act(result.current.more);
  await waitFor(() => expect(shown()).toBe('bcdef'));
  act(result.current.more);
  expect(asked).toEqual([null, 'c', 'e']);

  // A new first record moves the beginning of every page.
  ids.unshift('a');
  await act(() => client.refetchQueries({ include: 'active' }));
  await waitFor(() => expect(shown()).toBe('abcdef'));

  ids.splice(1);
  await act(() => client.refetchQueries({ include: 'active' }));
  await waitFor(() => expect(shown()).toBe('a'));
  expect(result.current.page?.nextToken).toBeNull();
});

test('a list that the device knows is there from the first moment, and stays until the server has answered', async () => {
  const { client } = serverOf(['b', 'c', 'd']);
  const first = renderHook(() => usePagination<{ id: string }>(client, query, { limit: 2 }));
  await waitFor(() => expect(first.result.current.loading).toBe(false));
  first.unmount();
  const drawn: (number | undefined)[] = [];
  const again = renderHook(() => {
    const read = usePagination<{ id: string }>(client, query, { limit: 2 });
    drawn.push(read.page?.items.length);
    return read;
  });
  await waitFor(() => expect(again.result.current.loading).toBe(false));
  expect(new Set(drawn)).toEqual(new Set([2]));
});

test.each([
  ['shows the records that the device knows whole', ['a', 'b'], ['a']],
  ['is not taken for empty where it knows none', ['b'], undefined],
])('without a network, a list %s', async (_, ids, shown) => {
  const client = await openClient('ann');
  client.setLink(new ApolloLink(() => new Observable((observer) => observer.error(new Error('offline')))));
  const write = (document: DocumentNode, items: { id: string; title?: string }[]) => {
    const records = items.map((item) => ({ __typename: 'Item', ...item }));
    const list = { __typename: 'ModelItemConnection', items: records, nextToken: null, startedAt: 1 };
    client.cache.writeQuery({ query: document, variables: { limit: 2, nextToken: null }, data: { list } });
  };
  write(query, [{ id: 'a', title: 'A' }]);
  // Another page reads the same list, and doesn't need their titles.
  write(
    gql(query.loc!.source.body.replace('title', '')),
    ids.map((id) => ({ id })),
  );
  const { result } = renderHook(() => usePagination<{ id: string }>(client, query, { limit: 2 }));
  await waitFor(() => expect(result.current.failed).toBe(true));
  expect(result.current.page?.items.map(({ id }) => id)).toEqual(shown);
});

test('a list that has been read again rests', async () => {
  const { client, asked } = serverOf(['b', 'c', 'd']);
  const { result } = renderHook(() => usePagination<{ id: string }>(client, query, { limit: 2 }));
  await waitFor(() => expect(result.current.page?.items).toHaveLength(2));
  await act(() => client.refetchQueries({ include: 'active' }));
  await new Promise((resolve) => setTimeout(resolve, 700));
  expect(asked).toEqual([null, null]);
});

test('pages without anything to show lead on by themselves, to the end if need be', async () => {
  const { client, asked } = serverOf(['b', 'c', 'd', 'e', 'f']);
  const late = ({ id }: { id: string }) => id > 'd';
  const { result } = renderHook(() => usePagination<{ id: string }>(client, query, { limit: 1 }, late));
  await waitFor(() => expect(result.current.page?.items).toMatchObject([{ id: 'e' }]));
  expect(asked).toEqual([null, 'b', 'c', 'd']);

  const none = ({ id }: { id: string }) => id > 'z';
  const nothing = renderHook(() => usePagination<{ id: string }>(client, query, { limit: 2 }, none));
  await waitFor(() => expect(nothing.result.current.page).toMatchObject({ items: [], nextToken: null }));
});

test('of a long list a part is looked at again at a time, its end each time', async () => {
  const ids = [...'abcdefgh'];
  const { client, asked } = serverOf(ids);
  const { result } = renderHook(() => usePagination<{ id: string }>(client, query, { limit: 1 }));
  for (const count of ids.keys()) {
    await waitFor(() => expect(result.current.page?.items).toHaveLength(count + 1));
    act(result.current.more);
  }
  const look = async () => {
    asked.length = 0;
    await act(() => Promise.resolve(result.current.look()));
    return asked.map((token) => token ?? '').sort();
  };
  expect(await look()).toEqual(['', 'a', 'b', 'c', 'd', 'g']);
  expect(await look()).toEqual(['', 'a', 'e', 'f', 'g']);
  result.current.drawn.add('b');
  await look();
  expect(asked[0]).toBe('a');
});

test('a next page that fails says so, keeps what was read, and is tried again', async () => {
  const { client } = serverOf(['b', 'c', 'd']);
  const { link } = client;
  let broken = true;
  const road = new ApolloLink((operation) =>
    broken && operation.variables['nextToken']
      ? new Observable((observer) => observer.error(new Error('503')))
      : link.request(operation, () => new Observable()),
  );
  client.setLink(road);
  const { result } = renderHook(() => usePagination<{ id: string }>(client, query, { limit: 2 }));
  await waitFor(() => expect(result.current.page?.items).toHaveLength(2));
  act(result.current.more);
  await waitFor(() => expect(result.current).toMatchObject({ end: 'failed', failed: false, page: { nextToken: 'c' } }));
  broken = false;
  act(result.current.more);
  await waitFor(() => expect(result.current.page?.items).toHaveLength(3));
  expect(result.current.end).toBeUndefined();
});

test('records that move to a page that cannot be read stay in the list, also once it is opened anew', async () => {
  const ids = [...'hijklm'];
  const { client } = serverOf(ids);
  const { link } = client;
  const open = () => renderHook(() => usePagination<{ id: string }>(client, query, { limit: 2 }));
  const shown = ({ result }: ReturnType<typeof open>) => result.current.page?.items.map(({ id }) => id).join('');
  const whole = async (list: ReturnType<typeof open>, expected: string) => {
    await waitFor(() => {
      act(list.result.current.more);
      expect(shown(list)).toBe(expected);
    });
  };
  const first = open();
  await whole(first, 'hijklm');

  const broken = new ApolloLink((operation) =>
    operation.variables['nextToken']
      ? new Observable((observer) => observer.error(new Error('503')))
      : link.request(operation, () => new Observable()),
  );
  client.setLink(broken);
  ids.unshift('g');
  await act(() => client.refetchQueries({ include: 'active' }).catch(() => undefined));
  await whole(first, 'ghijklm');
  ids.unshift(...'cdef');
  await act(() => client.refetchQueries({ include: 'active' }).catch(() => undefined));
  await waitFor(() => expect(shown(first)).toMatch(/^cd.*ghijklm$/));
  first.unmount();
  const second = open();
  await whole(second, 'cdghijklm');

  client.setLink(link);
  ids.splice(ids.indexOf('h'), 1);
  await act(() => client.refetchQueries({ include: 'active' }));
  await whole(second, 'cdefgijklm');
});

test('a record that moves to the first page while the next one is read stays, also after a restart', async () => {
  const lists: Record<string, string> = { first: 'ab', next: 'cd' };
  const { client } = serverOf([]);
  let reached = true;
  client.setLink(
    new ApolloLink(({ variables: { nextToken } }) => {
      if (!reached) return new Observable((observer) => observer.error(new Error('503')));
      const items = [...lists[nextToken ? 'next' : 'first']!].map((id) => ({ __typename: 'Item', id, title: id }));
      const list = { __typename: 'List', items, nextToken: nextToken ? null : 'next', startedAt: Date.now() };
      return new Observable((observer) => {
        observer.next({ data: { list } });
        observer.complete();
      });
    }),
  );
  const open = () => renderHook(() => usePagination<{ id: string }>(client, query, { limit: 2 }));
  const shows = ({ result }: ReturnType<typeof open>, ids: string) =>
    waitFor(() => {
      act(result.current.more);
      expect(
        result.current.page?.items
          .map(({ id }) => id)
          .sort()
          .join(''),
      ).toBe(ids);
    });
  const list = open();
  await shows(list, 'abcd');
  await act(() => new Promise((resolve) => setTimeout(resolve, 5)));
  await act(() => client.refetchQueries({ include: 'active' }));
  await act(() => new Promise((resolve) => setTimeout(resolve, 400)));

  // It has gone from the second page, and the first one can't be read any more.
  lists['next'] = 'c';
  const [, next] = [...client.getObservableQueries('active')];
  await act(() => next!.refetch());
  reached = false;
  await shows(list, 'abcd');
  list.unmount();
  const again = open();
  await shows(again, 'abcd');
  reached = true;
  Object.assign(lists, { first: 'da', next: 'bc' });
  await act(() => client.refetchQueries({ include: 'active' }));
  await shows(again, 'abcd');
  lists['first'] = 'a';
  await act(() => client.refetchQueries({ include: 'active' }));
  await shows(again, 'abc');
});

/** A server whose records change their places, and whose further pages can't be read at times. */
function serverInOrder(order: string) {
  const { client } = serverOf([]);
  const server = { client, order, reached: true };
  client.setLink(
    new ApolloLink(({ variables: { nextToken } }) => {
      if (nextToken && !server.reached) return new Observable((observer) => observer.error(new Error('503')));
      const from = nextToken ? server.order.indexOf(nextToken as string) + 1 : 0;
      const items = [...server.order.slice(from, from + 2)].map((id) => ({ __typename: 'Item', id, title: id }));
      const end = from + 2 < server.order.length ? items.at(-1)!.id : null;
      const list = { __typename: 'List', items, nextToken: end, startedAt: Date.now() };
      return new Observable((observer) => {
        observer.next({ data: { list } });
        observer.complete();
      });
    }),
  );
  return server;
}

test('records that others overtake stay in a list whose further pages cannot be read', async () => {
  const server = serverInOrder('abcdef');
  const { client } = server;
  const open = () => renderHook(() => usePagination<{ id: string }>(client, query, { limit: 2 }));
  const shows = ({ result }: ReturnType<typeof open>, ids: string) =>
    waitFor(() => {
      act(result.current.more);
      const shown = result.current.page?.items.map(({ id }) => id).sort();
      expect(shown?.join('')).toBe(ids);
    });
  const list = open();
  await shows(list, 'abcdef');
  server.reached = false;
  for (server.order of ['fdabce', 'cexfdab']) {
    await act(() => client.refetchQueries({ include: 'active' }).catch(() => undefined));
    await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
    await shows(list, 'abcdef');
  }
  list.unmount();
  server.order = 'dycexfab';
  await shows(open(), 'abcdefy');
});

test('nobody knows what a page holds that never came, and nothing that moves there vanishes', async () => {
  const server = serverInOrder('abcd');
  const { client } = server;
  server.reached = false;
  const { result } = renderHook(() => usePagination<{ id: string }>(client, query, { limit: 2 }));
  const shows = (ids: string) =>
    waitFor(() => {
      act(result.current.more);
      const shown = result.current.page?.items.map(({ id }) => id).sort();
      expect(shown?.join('')).toBe(ids);
    });
  await shows('ab');
  // What was written here long before may stand there.
  await waitFor(() => expect(result.current.page).toMatchObject({ nextToken: 'b', startedAt: 0 }));
  server.reached = true;
  await shows('abcd');
  expect(result.current.page?.startedAt).toBeGreaterThan(0);
  await act(() => client.refetchQueries({ include: 'active' }));
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));

  // One leaves the second page, and two others come before it.
  server.order = 'xydabc';
  const [first, next] = [...client.getObservableQueries('active')];
  await act(() => next!.refetch());
  server.reached = false;
  await act(() => new Promise((resolve) => setTimeout(resolve, 5)));
  await act(() => first!.refetch());
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  await shows('abcdxy');
});

test('the page after one that ends elsewhere holds what stood there, in its newest words', () => {
  const { client } = serverOf([]);
  const { cache } = client;
  const ask = (nextToken: string | null) => ({ query, variables: { limit: 2, nextToken } });
  const item = (id: string, title = id) => ({ __typename: 'Item', id, title });
  const page = (nextToken: string | null, ...items: object[]) => ({
    __typename: 'List',
    items: items as { id: string }[],
    nextToken,
    startedAt: 1,
  });
  const before = page(null, item('b'), item('c'));
  const now = page('a', item('c', 'new'), item('a'));
  for (const list of [before, now]) cache.writeQuery({ ...ask(null), data: { list } });
  bridge(client, ask, 'list', now, before);
  expect(cache.readQuery(ask('a'))).toMatchObject({ list: { items: [item('b'), item('c', 'new')], nextToken: null } });

  // Nobody has seen how the page before this one came to its end.
  keepWhole(client, ask, 'list', page(null, item('a'), item('b'), item('c')));
  bridge(client, ask, 'list', page('other', item('a')));
  expect(cache.readQuery(ask('other'))).toMatchObject({ list: { items: [item('b'), item('c', 'new')] } });
});

test('whoever comes to the end while the list is read again gets the next page', async () => {
  const { client } = serverOf(['b', 'c', 'd']);
  const { link } = client;
  const variables = { limit: 2 };
  await client.query({ query, variables: { ...variables, nextToken: null } });
  // The network is slow: the first page doesn't come back.
  const slow = new ApolloLink((operation) =>
    operation.variables['nextToken'] ? link.request(operation, () => new Observable()) : new Observable(),
  );
  client.setLink(slow);
  const { result } = renderHook(() => usePagination<{ id: string }>(client, query, variables));
  await waitFor(() => expect(result.current).toMatchObject({ loading: true, page: { nextToken: 'c' } }));
  act(result.current.more);
  await waitFor(() => expect(result.current.page?.items).toHaveLength(3));
});

test('an empty list that cannot be read again says so, and is not asked for without end', async () => {
  const { client } = serverOf([]);
  const variables = { limit: 2 };
  await client.query({ query, variables: { ...variables, nextToken: null } });
  let asked = 0;
  client.setLink(new ApolloLink(() => new Observable((observer) => observer.error(new Error(`503, ${++asked}`)))));
  const { result } = renderHook(() => usePagination<{ id: string }>(client, query, variables));
  await waitFor(() => expect(result.current).toMatchObject({ loading: false, failed: true, page: { items: [] } }));
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(asked).toBe(1);
  expect(result.current).toMatchObject({ loading: false, failed: true });
});
