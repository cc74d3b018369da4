/*
 * Plays news of conversations through the reducer and looks at the state that comes out. The
 * helpers build messages, memberships and each kind of news in short form, with minutes in place
 * of full times. A test folds a list of news over a state, so the order in the list is the order
 * in which the app would hear it; that order is what many of the cases are about.
 */
import { expect, test } from 'vitest';

import type { Membership, Message } from '../graphql/records.ts';
import { conversationsReducer, countUnread, nothingRead, type ChatNews, type Conversations } from './conversations.ts';

/**
 * ISO times in UTC have the same length, so the reducer can compare them as plain strings.
 */
const time = (minute: number) => new Date(Date.UTC(2026, 4, 3, 9, minute)).toISOString();
const message = (id: string, minute: number, more: Partial<Message> = {}) =>
  ({ id, channelId: 'a', senderId: 'bea', content: id, created: time(minute), _version: 1, ...more }) as Message;
/**
 * Minute is when the last message came, lastRead how far the person has read: 5 and 2 make a
 * conversation unread, 1 and 1 don't.
 */
const membership = (id: string, minute: number, lastRead: number, more: object = {}) =>
  ({
    id: `in ${id}`,
    channelId: id,
    state: 'in',
    lastRead: time(lastRead),
    channel: { id, created: time(0), lastMessageTimestamp: time(minute) },
    ...more,
  }) as Membership;

const after = (news: ChatNews[], state: Conversations = nothingRead) => news.reduce(conversationsReducer, state);
/**
 * Tests list messages oldest first, for reading; the page is turned round because the server gives
 * the newest first.
 */
const newest = (items: Message[], nextToken: string | null = null): ChatNews => ({
  type: 'newest',
  channelId: 'a',
  page: { items: items.toReversed(), nextToken },
  at: 1,
});
const older = (token: string, items: Message[]): ChatNews => ({
  type: 'older',
  channelId: 'a',
  token,
  page: { items: items.toReversed(), nextToken: null },
});
const heard = (one: Message, own = false): ChatNews => ({ type: 'message', message: one, own });
const messageIds = ({ threads }: Conversations) => threads['a']?.messages.map(({ id }) => id).join(' ');

const [m1, m2, m3, m4, m5] = [1, 2, 3, 4, 5].map((minute) => message(`m${minute}`, minute)) as [
  Message,
  Message,
  Message,
  Message,
  Message,
];

// A page of older messages counts only if its token is the one the thread waits for, so “y” is
// dropped where “x” is expected. With m4 and m5 and a further token, nothing ties the page to m2,
// so the thread starts anew; m3 at the start of a page is known already, so the pages join. In the
// case of the sender, m2 lies between m1 and m3 but is missing from the new page, and goes.
test.each<[string, ChatNews[], string | undefined]>([
  ['pages join', [newest([m3, m4], 'x'), older('x', [m1, m2])], 'm1 m2 m3 m4'],
  ['a page that comes too late is left out', [newest([m3, m4], 'x'), older('y', [m1, m2])], 'm3 m4'],
  [
    'an event comes before the answer that holds it',
    [newest([m1]), heard(m3), heard(m2), newest([m1, m2, m3])],
    'm1 m2 m3',
  ],
  ['an event comes while the page is on its way', [newest([m1, m2]), heard(m4), newest([m1, m2, m3])], 'm1 m2 m3 m4'],
  ['others were missed meanwhile', [newest([m1, m2]), newest([m4, m5], 'x')], 'm4 m5'],
  ['nothing was missed', [newest([m1, m2, m3], 'x'), newest([m3, m4], 'y')], 'm1 m2 m3 m4'],
  ['a message has gone with its sender', [newest([m1, m2, m3]), newest([m1, m3])], 'm1 m3'],
  ['an event of another conversation', [newest([m1]), heard(message('m9', 9, { channelId: 'b' }))], 'm1'],
  ['an event of one that is not open', [heard(m1)], undefined],
])('%s', (_, news, messages) => {
  expect(messageIds(after(news))).toBe(messages);
});

test('what was taken back is gone everywhere, also when an old answer still knows it', () => {
  const reply = { id: 'm1', content: 'm1' } as Message['reply'];
  const taken = message('m1', 1, { content: null, redacted: true, _version: 2 });
  // The last page brings m1 in version 1 again; version 2, without content, has to win.
  const state = after([newest([m1, message('m2', 2, { reply })]), heard(taken), newest([m1, m2])]);
  expect(state.threads['a']!.messages[0]).toMatchObject({ content: null, redacted: true });
  // Taking m1 back empties the quote inside m2, while the words of m2 itself stay.
  expect(after([newest([m1, message('m2', 2, { reply })]), heard(taken)]).threads['a']!.messages[1]).toMatchObject({
    content: 'm2',
    reply: { content: null, redacted: true },
  });
});

test('the list tells what is unread, the newest first', () => {
  const list: ChatNews = { type: 'list', memberships: [membership('a', 1, 1), membership('b', 5, 2)] };
  const state = after([list]);
  expect([state.list!.map(({ id }) => id), countUnread(state)]).toEqual([['b', 'a'], 1]);
  // The list changes although no thread is open: a moves from minute 1 to 7, comes first and is
  // unread beside b.
  const busier = after([heard(message('m7', 7))], state);
  expect([busier.list![0]!.id, countUnread(busier)]).toEqual(['a', 2]);
  // Whoever writes has seen what is there.
  expect(countUnread(after([heard(message('m8', 8), true)], busier))).toBe(1);
  // Read up to minute 5, b is no longer unread, since its last message isn't later than that.
  const seen: ChatNews = { type: 'seen', channelId: 'b', until: time(5) };
  // An answer may be older than what this device has seen.
  for (const news of [[seen], [seen, list]]) expect(countUnread(after(news, state))).toBe(0);
});

test('whoever is no longer in a conversation keeps nothing of it; a failed reading takes nothing away', () => {
  const open = after([{ type: 'list', memberships: [membership('a', 1, 1)] }, newest([m1])]);
  expect(after([{ type: 'noList' }], open)).toEqual({ ...open, failed: true });
  // Each of the three takes away the entry in the list and the open thread with it.
  for (const gone of [{ state: 'banned' }, { channel: null }, { channel: { id: 'a', _deleted: true } }])
    expect(after([{ type: 'list', memberships: [membership('a', 1, 1, gone)] }], open)).toEqual({
      ...nothingRead,
      list: [],
    });
  // Whoever left by themselves can come back.
  const left = after([{ type: 'list', memberships: [membership('a', 1, 1, { state: 'left', channel: null })] }], open);
  // The thread goes here as well; only the id is kept, and it comes from the membership because
  // the channel is null.
  expect(left).toEqual({ ...nothingRead, list: [], left: ['a'] });
});
