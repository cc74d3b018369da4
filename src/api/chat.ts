import { useEffect, useEffectEvent, useState } from 'react';

import type { Page } from '../../schema/types.ts';
import { documentOf } from '../cloud/documents.ts';
import { refreshLists } from '../cloud/refresh.ts';
import { RequestFailure } from '../cloud/request.ts';
import type { ListName, Membership, Message } from '../graphql/records.ts';
import type { QueryVariables } from '../graphql/types.ts';
import type { Conversation } from '../lib/conversations.ts';
import { ChatContext } from '../state/chat.ts';
import { MainContext } from '../state/main.ts';
import { useStore } from '../state/store.ts';
import { useFresh } from './fresh.ts';
import { followNews, followRecords } from './live.ts';

/** So many messages are read at a time. */
const atOnce = 40;

const me = () => MainContext.get().awsUser?.id ?? '';

/** From the server, unless it is to tell what the device remembers. Long reading would fill its memory. */
type From = 'network-only' | 'device' | 'no-cache';

async function pageOf<Item>(
  name: ListName,
  variables: QueryVariables[ListName],
  from: From = 'network-only',
): Promise<Page<Item>> {
  const client = MainContext.get().appoloClient;
  const asked = { query: documentOf(name), variables };
  const data =
    from === 'device'
      ? client?.cache.readQuery<Record<string, Page<Item>>>(asked)
      : (await client?.query<Record<string, Page<Item>>>({ ...asked, fetchPolicy: from }))?.data;
  const [page] = Object.values(data ?? {});
  if (!page) throw new RequestFailure('offline', 'there is no answer');
  return page;
}

/** Everything that the person is in. A part of it would look as if they had left the rest. */
async function wholeList(from?: From): Promise<void> {
  const memberships: Membership[] = [];
  let nextToken: string | null = null;
  do {
    const variables = { userId: me(), nextToken };
    const page: Page<Membership> = await pageOf('narevoChannelMembersByUser', variables, from);
    memberships.push(...page.items);
    nextToken = page.nextToken ?? null;
  } while (nextToken);
  ChatContext.dispatch({ type: 'list', memberships, remembered: from === 'device' });
}

let reading: Promise<void> | undefined;

/** Reads the list of conversations. Whoever asks while it is on its way waits for the same answer. */
const readList = (): Promise<void> =>
  (reading ??= wholeList()
    .catch(() => ChatContext.dispatch({ type: 'noList' }))
    .finally(() => (reading = undefined)));

/** Reads it once more: an answer that is on its way may be older than what there is news of, or what one has just done. */
export const readListAnew = (): Promise<void> => Promise.resolve(reading).then(readList);

/** Shows at once what the device remembers, before the server has answered. */
function beginList(): void {
  if (!ChatContext.get().list)
    void wholeList('device')
      .catch(() => undefined)
      .then(readList);
}

const newest = (channelId: string) => ({ channelId, sortDirection: 'DESC', limit: atOnce, nextToken: null }) as const;

/** What is heard stays on the device like what was read: the next start may have no network. */
function keep(message: Message): void {
  const { channelId, created } = message;
  const { list, threads } = ChatContext.get();
  const cache = MainContext.get().appoloClient?.cache;
  if (!cache || !channelId || !created) return;
  // In a conversation that wasn't read, others may be missing before it.
  if (threads[channelId])
    cache.updateQuery(
      { query: documentOf('narevoChannelMessagesByChannel'), variables: newest(channelId) },
      (known) => {
        const page = known?.NarevoChannelMessagesByChannel;
        if (!page) return undefined;
        const { items } = page;
        const isKnown = items.some(({ id }) => id === message.id);
        // An older one that isn't there stands in a page that the device doesn't keep.
        if (!isKnown && created <= (items[0]?.created ?? '')) return undefined;
        const now = isKnown ? items.map((one) => (one.id === message.id ? message : one)) : [message, ...items];
        return { NarevoChannelMessagesByChannel: { ...page, items: now } };
      },
    );
  const conversation = list?.find(({ id }) => id === channelId);
  if (!conversation) return;
  const { membershipId, lastMessageTimestamp, lastRead } = conversation;
  const change = (__typename: string, id: string, fields: Record<string, () => unknown>) =>
    cache.modify({ id: cache.identify({ __typename, id })!, fields });
  change('NarevoChannel', channelId, { lastMessageTimestamp: () => lastMessageTimestamp });
  change('NarevoChannelMember', membershipId, { lastRead: () => lastRead });
}

function take(message: Message): void {
  ChatContext.dispatch({ type: 'message', message, own: message.senderId === me() });
  keep(message);
}

/** What is said while messages are read: the answer may be older. */
const saidMeanwhile = new Set<Message[]>();

async function readNewest(channelId: string, from?: From): Promise<void> {
  const said: Message[] = [];
  saidMeanwhile.add(said);
  const at = Date.now();
  try {
    const page = await pageOf<Message>('narevoChannelMessagesByChannel', newest(channelId), from);
    ChatContext.dispatch({ type: 'newest', channelId, page, at: from ? 0 : at });
  } finally {
    saidMeanwhile.delete(said);
  }
  for (const message of said) if (message.channelId === channelId) take(message);
}

/** What may have come unheard: the list tells which conversations have news, and those that were read go on from there. */
function catchUp(): void {
  void readListAnew();
  for (const channelId of openThreads) readNewest(channelId).catch(() => undefined);
}

/** Conversations that are on the screen. */
const openThreads = new Set<string>();

/** Follows all conversations of the person. Gives what ends that. */
export function followChat(): () => void {
  beginList();
  const hear = (message: Message) => {
    for (const said of saidMeanwhile) said.push(message);
    take(message);
  };
  const stops = [
    followRecords(['onCreateNarevoChannelMessage', 'onUpdateNarevoChannelMessage'], hear, catchUp),
    followNews('chats', (what) => {
      void readListAnew();
      // Who has blocked whom decides who can write.
      if (what === 'blocks') refreshLists();
    }),
  ];
  return () => stops.forEach((stop) => stop());
}

/** The conversations of the person, those changed last first. */
export function useConversations() {
  const { list, failed, remembered } = useStore(ChatContext, ({ list, failed, remembered }) => ({
    list,
    failed,
    remembered,
  }));
  // A push message leads here before anything else of the app has asked.
  useEffect(beginList, []);
  useFresh(() => void readList());
  return {
    items: list ?? [],
    // There may be others, of which the device hasn't heard yet.
    loading: (!list || remembered) && !failed,
    failed,
    again: () => void readList(),
  };
}

export const useConversation = (id: string | undefined): Conversation | undefined =>
  useStore(ChatContext, ({ list }) => list?.find((one) => one.id === id));

/** What is said in a conversation, as far as it has been read, and the way to what was said before. */
export function useThread(channelId: string) {
  const thread = useStore(ChatContext, ({ threads }) => threads[channelId]);
  const [failed, setFailed] = useState(false);
  const [end, setEnd] = useState<'loading' | 'failed'>();
  const again = () =>
    void readNewest(channelId).then(
      () => {
        setFailed(false);
        // Whoever comes back to a server that is well again reads on by scrolling.
        setEnd((now) => (now === 'failed' ? undefined : now));
      },
      () => setFailed(true),
    );
  const begin = useEffectEvent(again);
  useEffect(() => {
    openThreads.add(channelId);
    if (ChatContext.get().threads[channelId]) begin();
    else
      void readNewest(channelId, 'device')
        .catch(() => undefined)
        .then(() => begin());
    return () => void openThreads.delete(channelId);
  }, [channelId]);
  useFresh(again);
  const token = thread?.nextToken;
  const more = () => {
    if (!token || end === 'loading') return;
    setEnd('loading');
    const variables = { ...newest(channelId), nextToken: token };
    pageOf<Message>('narevoChannelMessagesByChannel', variables, 'no-cache').then(
      (page) => {
        ChatContext.dispatch({ type: 'older', channelId, token, page });
        setEnd(undefined);
      },
      () => setEnd('failed'),
    );
  };
  return { thread, loading: !thread && !failed, failed, again, end, more: token ? more : undefined };
}
