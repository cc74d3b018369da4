import { ApolloLink, Observable, type ApolloClient } from '@apollo/client/core';
import { renderHook, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { openClient } from '../cloud/client.ts';
import { documentOf } from '../cloud/documents.ts';
import type { Membership, Message } from '../graphql/records.ts';
import { ChatContext } from '../state/chat.ts';
import { mainReducer } from '../state/main.ts';
import { followChat, useConversations } from './chat.ts';

vi.mock('../device/snapshot', () => ({
  snapshot: { load: () => Promise.resolve([]), save: () => Promise.resolve(), remove: () => Promise.resolve() },
}));
const line = vi.hoisted(() => ({ hear: (_: unknown) => {} }));
vi.mock('./live.ts', () => ({
  followNews: () => () => {},
  followRecords: (_: unknown, heard: typeof line.hear) => {
    line.hear = heard;
    return () => {};
  },
}));

let client: ApolloClient;
beforeEach(async () => {
  client = await openClient('ann');
  // The server doesn't answer.
  client.setLink(new ApolloLink(() => new Observable(() => undefined)));
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'ann' } });
  mainReducer({ type: 'SET_APPOLO_CLIENT', payload: client });
});

test('whoever opens a conversation first, as from a push message, sees at once what the device has', async () => {
  const nobody = { user1: null, user2: null, user1Id: null, user2Id: null, createdByUserId: null };
  const channel = {
    ...{ __typename: 'NarevoChannel', id: 'c', created: '2027', name: 'Cooks', profilePic: null, ...nobody },
    ...{
      storybookId: null,
      teamId: null,
      lastMessageTimestamp: null,
      narevoStorybook: null,
      _version: 1,
      _deleted: null,
    },
  };
  const membership = {
    ...{ __typename: 'NarevoChannelMember', id: 'in c', created: '2027', channelId: 'c', userId: 'ann', state: 'in' },
    ...{ lastRead: null, _version: 1, _deleted: null, channel },
  };
  const list = { __typename: 'ModelNarevoChannelMemberConnection', items: [membership], nextToken: null, startedAt: 1 };
  client.cache.writeQuery({
    query: documentOf('narevoChannelMembersByUser'),
    variables: { userId: 'ann', nextToken: null },
    data: { NarevoChannelMembersByUser: list as never },
  });
  const { result } = renderHook(useConversations);
  await waitFor(() => expect(result.current.items).toMatchObject([{ name: 'Cooks' }]));
  // One that isn't among them may have begun since: nobody says yet that it is closed.
  expect(result.current.loading).toBe(true);
});

test('what is heard in a conversation stays on the device like what was read there', () => {
  const message = (id: string, created: string, content: string) =>
    ({
      ...{ __typename: 'NarevoChannelMessage', id, created, channelId: 'c', senderId: 'ben', content },
      ...{
        filename: null,
        attachmentName: null,
        attachmentSize: null,
        attachmentType: null,
        width: null,
        height: null,
      },
      ...{ replyToId: null, redacted: null, signedFile: null, reply: null, _version: 1, _deleted: null },
      sender: { __typename: 'NarevoUser', id: 'ben', fullName: 'Ben', profilePic: null, _deleted: null },
    }) as Message;
  const page = { items: [message('b', '2027-02', 'Hello')], nextToken: 'older', startedAt: 1 };
  const variables = { channelId: 'c', sortDirection: 'DESC', limit: 40, nextToken: null } as const;
  const asked = { query: documentOf('narevoChannelMessagesByChannel'), variables };
  const list = { __typename: 'ModelNarevoChannelMessageConnection', ...page };
  client.cache.writeQuery({ ...asked, data: { NarevoChannelMessagesByChannel: list } });
  const membership = { id: 'in c', channelId: 'c', state: 'in', lastRead: '2027-02', channel: { id: 'c' } };
  ChatContext.dispatch({ type: 'list', memberships: [membership as Membership] });
  ChatContext.dispatch({ type: 'newest', channelId: 'c', page, at: 1 });

  const stop = followChat();
  const kept = () => client.cache.readQuery(asked)?.NarevoChannelMessagesByChannel?.items.map(({ content }) => content);
  line.hear(message('c', '2027-03', 'How are you?'));
  expect(kept()).toEqual(['How are you?', 'Hello']);
  line.hear({ ...message('b', '2027-02', ''), redacted: true, _version: 2 });
  expect(kept()).toEqual(['How are you?', '']);
  // It stands further back than the device remembers.
  line.hear({ ...message('a', '2027-01', ''), redacted: true, _version: 2 });
  expect(kept()).toEqual(['How are you?', '']);
  stop();
});
