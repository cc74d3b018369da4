import type { Page } from '../../schema/types.ts';
import type { Channel, Membership, Message } from '../graphql/records.ts';

/** A conversation that the signed-in person is in. */
export interface Conversation extends Channel {
  /** The record that says so. */
  membershipId: string;
  /** When the newest message was written that they have seen. */
  lastRead: string;
}

/** What has been read of a conversation, from its newest message back. */
export interface Thread {
  /** The oldest first. */
  messages: readonly Message[];
  /** Where the older ones begin, until all are there. */
  nextToken: string | null;
  /** When this device last read the newest ones. */
  readAt: number;
}

export interface Conversations {
  /** Those changed last first; nothing before they have been read. */
  list: readonly Conversation[] | undefined;
  /** The ids of those that the person has left, and can come back into. */
  left: readonly string[];
  /** The last reading of the list failed. */
  failed: boolean;
  /** The list is what the device remembers: the server has yet to answer. */
  remembered: boolean;
  threads: Readonly<Record<string, Thread>>;
}

export const nothingRead: Conversations = { list: undefined, left: [], failed: false, remembered: false, threads: {} };

/** All that can be learnt of conversations, from answers, pages and live events alike. */
export type ChatNews =
  | { type: 'list'; memberships: readonly Membership[]; remembered?: boolean }
  | { type: 'noList' }
  /** The newest messages, as the server gives them: the newest first. */
  | { type: 'newest'; channelId: string; page: Page<Message>; at: number }
  /** Those before `token`. */
  | { type: 'older'; channelId: string; token: string; page: Page<Message> }
  /** One that is new, or was taken back. */
  | { type: 'message'; message: Message; own: boolean }
  | { type: 'seen'; channelId: string; until: string };

const newestFirst = (a: Conversation, b: Conversation) => lastChange(b).localeCompare(lastChange(a));

/** One without a message stands where it was begun. */
export const lastChange = ({ lastMessageTimestamp, created }: Conversation): string =>
  lastMessageTimestamp || created || '';

export const isUnread = ({ lastMessageTimestamp, lastRead }: Conversation): boolean =>
  (lastMessageTimestamp ?? '') > lastRead;

export const countUnread = ({ list }: Conversations): number => list?.filter(isUnread).length ?? 0;

/** Messages by their time, each once and as it was changed last. The server gives no two of a conversation the same time. */
function merged(before: readonly Message[], news: readonly Message[]): readonly Message[] {
  const last = before.at(-1);
  const [first] = news;
  if (news.length === 1 && first && (!last || first.created! > last.created!)) return [...before, first];
  const known = new Map(before.map((message) => [message.id, message]));
  for (const message of news)
    if ((known.get(message.id)?._version ?? 0) <= (message._version ?? 0)) known.set(message.id, message);
  return [...known.values()].sort((a, b) => (a.created! < b.created! ? -1 : 1));
}

/** Whoever quotes a message that was taken back quotes nothing more. */
const withoutQuotes = (messages: readonly Message[], { id, content, filename, redacted }: Message) =>
  messages.map((message) =>
    message.reply?.id === id ? { ...message, reply: { ...message.reply, content, filename, redacted } } : message,
  );

function withNewest(thread: Thread | undefined, page: Page<Message>, at: number): Thread {
  const messages = page.items.toReversed();
  const nextToken = page.nextToken ?? null;
  const [oldest] = messages;
  const joins = thread?.messages.some(({ id }) => id === oldest?.id);
  // Between what was read before and these, others may be missing.
  if (!thread || !oldest || (nextToken && !joins)) return { messages, nextToken, readAt: at };
  const newest = messages.at(-1)!;
  const found = new Set(messages.map(({ id }) => id));
  // What is no longer among them has gone, with its sender; what is newer has come by itself meanwhile.
  const kept = thread.messages.filter(
    ({ id, created }) => found.has(id) || created! < oldest.created! || created! > newest.created!,
  );
  return { messages: merged(kept, messages), nextToken: thread.nextToken, readAt: at };
}

function withMessage(state: Conversations, message: Message, own: boolean): Conversations {
  const { channelId, created } = message;
  const time = created ?? '';
  const list = state.list
    ?.map((one) =>
      one.id === channelId && time > (one.lastMessageTimestamp ?? '')
        ? { ...one, lastMessageTimestamp: time, lastRead: own ? time : one.lastRead }
        : one,
    )
    .sort(newestFirst);
  const thread = state.threads[channelId];
  if (!thread) return { ...state, list };
  const messages = merged(thread.messages, [message]);
  const quoted = message.redacted ? withoutQuotes(messages, message) : messages;
  return { ...state, list, threads: { ...state.threads, [channelId]: { ...thread, messages: quoted } } };
}

/** What the app knows of conversations once it has heard this. News of a conversation never touch another one. */
export function conversationsReducer(state: Conversations, news: ChatNews): Conversations {
  switch (news.type) {
    case 'list': {
      // What has been read stays read: the server may hear of it only now.
      const read = new Map(state.list?.map(({ membershipId, lastRead }) => [membershipId, lastRead]));
      const list = news.memberships.flatMap(({ id, state, channel, lastRead }) =>
        state === 'in' && channel && !channel._deleted
          ? [{ ...channel, membershipId: id, lastRead: [lastRead ?? '', read.get(id) ?? ''].sort()[1]! }]
          : [],
      );
      const open = new Set(list.map(({ id }) => id));
      const threads = Object.fromEntries(Object.entries(state.threads).filter(([id]) => open.has(id)));
      const left = news.memberships.flatMap(({ state, channelId }) => (state === 'left' ? [channelId] : []));
      return { list: list.sort(newestFirst), left, failed: false, remembered: news.remembered === true, threads };
    }
    case 'noList':
      return { ...state, failed: true };
    case 'newest': {
      const thread = withNewest(state.threads[news.channelId], news.page, news.at);
      return { ...state, threads: { ...state.threads, [news.channelId]: thread } };
    }
    case 'older': {
      const thread = state.threads[news.channelId];
      // An answer that comes too late belongs to an opening that is over.
      if (thread?.nextToken !== news.token) return state;
      const messages = merged(news.page.items.toReversed(), thread.messages);
      const next = { ...thread, messages, nextToken: news.page.nextToken ?? null };
      return { ...state, threads: { ...state.threads, [news.channelId]: next } };
    }
    case 'message':
      return withMessage(state, news.message, news.own);
    case 'seen': {
      const isNews = ({ id, lastRead }: Conversation) => id === news.channelId && lastRead < news.until;
      if (!state.list?.some(isNews)) return state;
      return { ...state, list: state.list.map((one) => (isNews(one) ? { ...one, lastRead: news.until } : one)) };
    }
  }
}

/** The other one of two people, or nobody in a group. */
export const otherOf = ({ user1Id, user1, user2 }: Channel, me: string | undefined): Channel['user1'] =>
  user1Id === me ? user2 : user1;

export const isOfTwo = ({ user2Id }: Pick<Channel, 'user2Id'>): boolean => Boolean(user2Id);
