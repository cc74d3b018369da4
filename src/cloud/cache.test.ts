import type { ApolloClient } from '@apollo/client/core';
import { ApolloLink, gql, Observable } from '@apollo/client/core';
import { expect, test, vi } from 'vitest';

import { mainReducer } from '../state/main.ts';
import { followWrite, keepAnswer } from './cache.ts';
import { openClient } from './client.ts';

vi.mock('../device/snapshot', () => ({
  snapshot: { load: () => Promise.resolve([]), save: () => Promise.resolve(), remove: () => Promise.resolve() },
}));

const connection = (record: string, items: object[] = []) => ({
  __typename: `Model${record}Connection`,
  items,
  nextToken: null,
  startedAt: 1,
});

/** A server that knows one journal without likes, and counts how often it is asked. */
async function clientWithJournal(): Promise<{ client: ApolloClient; asked: () => number }> {
  let asked = 0;
  const client = await openClient('ann');
  client.setLink(
    new ApolloLink(() => {
      asked++;
      const ann = { __typename: 'NarevoUser', id: 'ann', fullName: 'Ann' };
      const likes = connection('NarevoLike');
      const journal = { __typename: 'NarevoStorybook', id: 'j', name: 'Sea', userId: 'ann', narevoUser: ann };
      return new Observable((observer) => {
        observer.next({
          data: { NarevoStorybookUser: connection('NarevoStorybook', [{ ...journal, narevoLikes: likes }]) },
        });
        observer.complete();
      });
    }),
  );
  mainReducer({ type: 'SET_APPOLO_CLIENT', payload: client });
  return { client, asked: () => asked };
}

const journals = gql`
  query Journals($userId: ID) {
    NarevoStorybookUser(userId: $userId) {
      items {
        id
        name
        narevoUser {
          id
          fullName
        }
        narevoLikes {
          items {
            id
            reaction
            deleteTime
            narevoUser {
              id
              fullName
            }
            narevoMoment {
              id
              title
            }
          }
          nextToken
          startedAt
        }
      }
      nextToken
      startedAt
    }
  }
`;

test('lists follow a write: a new title and a new like at once, without asking again; a new journal by reading', async () => {
  const { client, asked } = await clientWithJournal();
  const shown: string[] = [];
  const watch = client.watchQuery<{
    NarevoStorybookUser: { items: { name: string; narevoLikes: { items: unknown[] } }[] };
  }>({
    query: journals,
    variables: { userId: 'ann' },
  });
  watch.subscribe(({ data }) => {
    const [journal] = data?.NarevoStorybookUser?.items ?? [];
    if (journal) shown.push(`${journal.name} ${JSON.stringify(journal.narevoLikes!.items)}`);
  });
  await vi.waitFor(() => expect(shown.at(-1)).toBe('Sea []'));

  const update = gql`
    mutation U {
      updateNarevoStorybook {
        id
        name
      }
    }
  `;
  keepAnswer(client, client.cache.transformDocument(update), {
    updateNarevoStorybook: { __typename: 'NarevoStorybook', id: 'j', name: 'Lake' },
  });
  await vi.waitFor(() => expect(shown.at(-1)).toBe('Lake []'));

  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'ben', fullName: 'Ben' } });
  const variables = { id: 'l', userId: 'ben', storybookId: 'j', momentId: '-', reaction: 'love' };
  await followWrite({ mutationName: 'createNarevoLike', variables });
  await vi.waitFor(() => expect(shown.at(-1)).toMatch(/"id":"l","reaction":"love".*"fullName":"Ben"/));
  expect(asked()).toBe(1);

  await followWrite({ mutationName: 'createNarevoStorybook', variables: { id: 'new', userId: 'ann' } });
  expect(asked()).toBe(2);
  await followWrite({ mutationName: 'createNarevoStorybook', variables: { id: 'other', userId: 'ben' } });
  expect(asked()).toBe(2);
});

test('the page of a new journal, which asked for it too early, reads it once the server has it', async () => {
  const client = await openClient('ann');
  let journal: object | null = null;
  client.setLink(
    new ApolloLink(
      () =>
        new Observable((observer) => {
          observer.next({ data: { getNarevoStorybook: journal } });
          observer.complete();
        }),
    ),
  );
  mainReducer({ type: 'SET_APPOLO_CLIENT', payload: client });
  const query = gql`
    query Journal($id: ID!) {
      getNarevoStorybook(id: $id) {
        id
        name
      }
    }
  `;
  const shown = vi.fn();
  client.watchQuery({ query, variables: { id: 'new' } }).subscribe(({ data }) => void shown(data));
  await vi.waitFor(() => expect(shown).toHaveBeenLastCalledWith({ getNarevoStorybook: null }));

  journal = { __typename: 'NarevoStorybook', id: 'new', name: 'Sea' };
  await followWrite({ mutationName: 'createNarevoStorybook', variables: { id: 'new', userId: 'ann' } });
  await vi.waitFor(() => expect(shown).toHaveBeenLastCalledWith({ getNarevoStorybook: journal }));
});

test('somebody who is put into a sub-group joins its members, and not the memberships of whoever asked for their own', async () => {
  const client = await openClient('ann');
  mainReducer({ type: 'SET_APPOLO_CLIENT', payload: client });
  const query = gql`
    query Group($userId: ID!) {
      getNarevoGroups {
        id
        narevoUserGroups {
          items {
            id
          }
        }
        own: narevoUserGroups(filter: { userId: { eq: $userId } }) {
          items {
            id
          }
        }
      }
    }
  `;
  const none = { __typename: 'ModelNarevoUserGroupsConnection', items: [] };
  const group = { __typename: 'NarevoGroups', id: 'g', narevoUserGroups: none, own: none };
  const asked = { query: client.cache.transformDocument(query), variables: { userId: 'ann' } };
  client.cache.writeQuery({ ...asked, data: { getNarevoGroups: group } });
  const join = (userId: string) =>
    followWrite({ mutationName: 'createNarevoUserGroups', variables: { id: `g ${userId}`, groupId: 'g', userId } });
  await join('ben');
  await join('ann');
  const ids = (list: { items: { id: string }[] }) => list.items.map(({ id }) => id);
  const { getNarevoGroups: found } = client.cache.readQuery<{ getNarevoGroups: Record<string, typeof none> }>(asked)!;
  expect([ids(found['narevoUserGroups']!), ids(found['own']!)]).toEqual([['g ben', 'g ann'], ['g ann']]);
});
