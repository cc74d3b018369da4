/*
 * Runs conversations against a test server, mostly through GraphQL as different people, and looks
 * at what each of them can see, do or hear. Small helpers write records, collect refusals and read
 * lists; the database is touched directly where the interface offers no way, such as filling up a
 * limit or finding a membership. Ann, Bea and Cyd are shared by many tests and collect
 * conversations as these run, so what one test leaves behind can reach the next. Tests that block
 * people or compare everything a person can reach make new people instead.
 */
import { randomUUID } from 'node:crypto';

import { createClient } from 'graphql-ws';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { WebSocket } from 'ws';

import type { RecordName } from '../../schema/index.ts';
import { news } from '../../src/graphql/news.ts';
import { leave } from '../accounts/deletion.ts';
import { tellPeople } from '../live/news.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';

type Fields = Record<string, unknown>;

/**
 * Serves as message text and as file content alike, so that one search through an answer shows
 * whether anything of the conversation came through.
 */
const secret = 'The key lies under the blue pot';

let server: TestServer;
let ann: Person;
let bea: Person;
let cyd: Person;
// People are made once for the whole run. The cast is needed because `Promise.all` over a mapped
// array gives a list of unknown length, not three people.
beforeAll(async () => {
  server = await testServer();
  [ann, bea, cyd] = (await Promise.all(['Ann', 'Bea', 'Cyd'].map((name) => server.person(name)))) as [
    Person,
    Person,
    Person,
  ];
});
afterAll(() => server.stop());

/**
 * The alias `key` gives the result the same name for each record and kind. For example, 'Create'
 * with 'NarevoChannel' calls `createNarevoChannel` with a `CreateNarevoChannelInput`, and the
 * answer still lies under `key`.
 */
const writing = (kind: string, record: RecordName, fields = 'id') =>
  `mutation ($input: ${kind}${record}Input!) { key: ${kind.toLowerCase()}${record}(input: $input) { ${fields} } }`;
const write = async (person: Person, kind: string, record: RecordName, input: Fields, fields?: string) =>
  (await person.graphql<{ key: Record<string, string> }>(writing(kind, record, fields), { input })).key;
/**
 * Gives the code of the refusal, or an empty string if the write went through. A check that
 * something is allowed therefore compares with '' or tests for a falsy value.
 */
const refusal = (person: Person, kind: string, record: RecordName, input: Fields) =>
  person.refusal(writing(kind, record), { input });

const begin = async (person: Person, fields: Fields) =>
  (await write(person, 'Create', 'NarevoChannel', { createdByUserId: person.id, ...fields }))['id']!;
const add = (by: Person, channelId: string, person: Person) =>
  write(by, 'Create', 'NarevoChannelMember', { channelId, userId: person.id });
const say = async (person: Person, channelId: string, content: string, more: Fields = {}) =>
  (await write(person, 'Create', 'NarevoChannelMessage', { channelId, senderId: person.id, content, ...more }))['id']!;
/**
 * Asks the database itself, so it also finds the row of somebody who was banned or has left. The
 * person must have been in the conversation at some time: without a row, the `!` hides an
 * undefined and reading `id` throws.
 */
const membership = async (channelId: string, person: Person) =>
  (
    await server.db.query<{ id: string }>(
      'select "id" from "NarevoChannelMember" where "channelId" = $1 and "userId" = $2',
      [channelId, person.id],
    )
  )[0]!.id;
/**
 * `by` is who acts and `person` is whose membership changes. With the same person for both,
 * somebody leaves by themselves; with two different ones, somebody moderates.
 */
const put = async (by: Person, channelId: string, person: Person, state: string) =>
  write(by, 'Update', 'NarevoChannelMember', { id: await membership(channelId, person), state });

/**
 * Asks for `reply` and `redacted` too, although the type leaves them out, because some tests
 * search the whole answer as JSON and would otherwise miss a quoted text.
 */
const messages = async (person: Person, channelId: string) => {
  const query = `{ NarevoChannelMessagesByChannel(channelId: "${channelId}") { items { id content created redacted reply { content redacted } } } }`;
  const { NarevoChannelMessagesByChannel: page } = await person.graphql<{
    NarevoChannelMessagesByChannel: { items: { id: string; content: string; created: string }[] };
  }>(query);
  return page.items;
};
/**
 * Memberships whose channel comes back as null drop out, so the list holds just the conversations
 * that the person can still open.
 */
const inside = async (person: Person) => {
  const query = `{ NarevoChannelMembersByUser(userId: "${person.id}") { items { channel { id } } } }`;
  const { NarevoChannelMembersByUser: page } = await person.graphql<{
    NarevoChannelMembersByUser: { items: { channel: { id: string } | null }[] };
  }>(query);
  return page.items.flatMap(({ channel }) => channel?.id ?? []);
};

describe('a conversation', () => {
  it('of two people is one, whoever opens it and however often', async () => {
    // The three requests run at once, from both sides and twice from Ann, so that a server that
    // first looks and then inserts would be caught making two conversations.
    const opened = await Promise.all([
      begin(ann, { user2Id: bea.id }),
      begin(bea, { user2Id: ann.id }),
      begin(ann, { user2Id: bea.id }),
    ]);
    expect(new Set(opened).size).toBe(1);
    // Compares with the complete list of each person, so this test has to run before others put
    // Ann or Bea into further conversations.
    expect([await inside(ann), await inside(bea)]).toEqual([[opened[0]], [opened[0]]]);
    expect(await refusal(cyd, 'Create', 'NarevoChannel', { createdByUserId: ann.id, user2Id: bea.id })).toBe(
      'notAllowed',
    );
    // Nobody opens a conversation with themselves, not even under their own name.
    expect(await refusal(ann, 'Create', 'NarevoChannel', { createdByUserId: ann.id, user2Id: ann.id })).toBe(
      'notAllowed',
    );
  });

  it('shows everybody the same messages in the same order, each once', async () => {
    const channel = await begin(ann, { name: 'Choir' });
    for (const person of [bea, cyd]) await add(ann, channel, person);
    const id = randomUUID();
    // Nine different messages and one that is sent three times under the same id make ten. All are
    // sent together, so their order has to come from the server and not from the test.
    await Promise.all([
      ...[ann, bea, cyd].flatMap((person) => ['one', 'two', 'three'].map((text) => say(person, channel, text))),
      ...[1, 2, 3].map(() => say(ann, channel, 'once', { id, created: '2020-01-01T00:00:00.000Z' })),
    ]);
    const received = await Promise.all([ann, bea, cyd].map((person) => messages(person, channel)));
    expect(received[1]).toEqual(received[0]);
    expect(received[2]).toEqual(received[0]);
    // Ten different times for ten messages mean that no two share a place in the order, even when
    // they were written at the same moment.
    expect(new Set(received[0]!.map(({ created }) => created)).size).toBe(10);
    expect(received[0]!.filter((message) => message.id === id)).toHaveLength(1);
  });

  it('is no place for floods, and goes on for everybody else', async () => {
    const channel = await begin(ann, { name: 'Market' });
    await add(ann, channel, bea);
    await say(ann, channel, 'Good morning');
    // Fills the count by repeating its first entry 300 times, which is quicker than sending as
    // many messages. It needs the row that an earlier message has left behind, hence the greeting
    // before it. The key names Ann alone, so Bea can go on writing.
    await server.db.query(`update "Attempt" set "times" = array_fill("times"[1], array[300]) where "key" = $1`, [
      `messages ${ann.id}`,
    ]);
    const more = { channelId: channel, senderId: ann.id, content: 'Buy this' };
    expect(await refusal(ann, 'Create', 'NarevoChannelMessage', more)).toBe('tooMany');
    await say(bea, channel, 'Good morning');
    await server.db.query(`update "Attempt" set "times" = '{}' where "key" = $1`, [`messages ${ann.id}`]);
    await say(ann, channel, 'Tomorrow at nine');
    // This count is another one than that of messages: it stops Ann from adding people to a group
    // and from opening conversations with them, and is filled up in the same way.
    await server.db.query(`update "Attempt" set "times" = array_fill("times"[1], array[300]) where "key" = $1`, [
      `reached ${ann.id}`,
    ]);
    expect(await refusal(ann, 'Create', 'NarevoChannelMember', { channelId: channel, userId: cyd.id })).toBe('tooMany');
    expect(await refusal(ann, 'Create', 'NarevoChannel', { createdByUserId: ann.id, user2Id: cyd.id })).toBe('tooMany');
    // Ann is shared with the tests that follow, and they could not let her add anybody while this
    // count is full.
    await server.db.query(`delete from "Attempt" where "key" = $1`, [`reached ${ann.id}`]);
  });

  it('keeps nothing of a message that was taken back, also not where it was answered', async () => {
    const channel = await begin(ann, { user2Id: bea.id });
    const id = await say(ann, channel, secret);
    await say(bea, channel, 'Thank you', { replyToId: id });
    // Makes sure first that the secret does show, in the message and in the quote, as its absence
    // further down would prove nothing otherwise.
    expect(JSON.stringify(await messages(bea, channel))).toContain(secret);
    expect(await refusal(bea, 'Update', 'NarevoChannelMessage', { id, redacted: true })).toBe('notAllowed');
    expect(await refusal(ann, 'Update', 'NarevoChannelMessage', { id, content: 'Other words' })).toBe('notAllowed');
    await write(ann, 'Update', 'NarevoChannelMessage', { id, redacted: true });
    expect(JSON.stringify(await messages(bea, channel))).not.toContain(secret);
    // The answer to the message stays and still points to it, but the quote is left without its
    // words.
    expect(JSON.stringify(await messages(bea, channel))).toContain('"reply":{"content":null,"redacted":true}');
  });

  it('takes no quotes from another one, and no words in the name of somebody else', async () => {
    const [here, there] = [await begin(ann, { name: 'Here' }), await begin(ann, { name: 'There' })];
    const replyToId = await say(ann, there, secret);
    const message = { channelId: here, senderId: ann.id, content: 'Look' };
    // Ann is in both conversations and wrote the quoted message herself, so the refusal can only
    // come from quoting across conversations.
    expect(await refusal(ann, 'Create', 'NarevoChannelMessage', { ...message, replyToId })).toBe('notAllowed');
    expect(await refusal(ann, 'Create', 'NarevoChannelMessage', { ...message, senderId: bea.id })).toBe('notAllowed');
  });

  it('is moderated by whoever made the group, and by nobody else', async () => {
    const channel = await begin(ann, { name: 'Allotment' });
    const cydIn = { channelId: channel, userId: cyd.id };
    expect(await refusal(cyd, 'Create', 'NarevoChannelMember', cydIn)).toBe('notAllowed');
    await add(ann, channel, bea);
    expect(await refusal(bea, 'Create', 'NarevoChannelMember', cydIn)).toBe('notAllowed');
    expect(await refusal(bea, 'Update', 'NarevoChannel', { id: channel, name: 'Mine' })).toBe('notAllowed');
    expect(await refusal(bea, 'Delete', 'NarevoChannel', { id: channel })).toBe('notAllowed');
    const annIn = await membership(channel, ann);
    expect(await refusal(bea, 'Update', 'NarevoChannelMember', { id: annIn, state: 'banned' })).toBe('notAllowed');

    await put(ann, channel, bea, 'banned');
    // Somebody who is banned has two ways to try to return: setting their old membership back to
    // 'in', and creating a new one. Both have to be closed, and only the moderator's change below
    // lets Bea in again.
    const beaIn = { id: await membership(channel, bea), state: 'in' };
    expect(await refusal(bea, 'Update', 'NarevoChannelMember', beaIn)).toBe('notAllowed');
    expect(await refusal(bea, 'Create', 'NarevoChannelMember', { channelId: channel, userId: bea.id })).toBe(
      'notAllowed',
    );
    await put(ann, channel, bea, 'in');
    expect(await inside(bea)).toContain(channel);
  });

  it('sees whoever has left it come back only by themselves', async () => {
    const channel = await begin(ann, { name: 'Narevo' });
    await add(ann, channel, bea);
    await put(bea, channel, bea, 'left');
    const back = { channelId: channel, userId: bea.id };
    expect(await refusal(ann, 'Create', 'NarevoChannelMember', back)).toBe('notAllowed');
    expect(await inside(bea)).not.toContain(channel);
    // The input is the same one that was refused to Ann just above. What differs is who sends it,
    // so even the moderator cannot fetch back somebody who has left.
    await write(bea, 'Create', 'NarevoChannelMember', back);
    expect(await inside(bea)).toContain(channel);
  });

  // Each row brings its own way for the moderator to go. The second skips the interface and runs
  // the deletion of the account within a transaction.
  it.each([
    ['leaves', (channel: string, person: Person) => put(person, channel, person, 'left')],
    ['deletes the account', (_: string, { id }: Person) => server.db.transaction((tx) => leave(tx, id))],
  ])('goes to whoever has been in it longest when its moderator %s', async (_, end) => {
    const maker = await server.person('Maker');
    const channel = await begin(maker, { name: 'Allotment' });
    for (const person of [cyd, bea, ann]) await add(maker, channel, person);
    // Cyd was added first and would be next by time alone. Being banned, he must be passed over,
    // so the group goes to Bea, who came second, and not to Ann.
    await put(maker, channel, cyd, 'banned');
    await end(channel, maker);
    expect(await refusal(ann, 'Update', 'NarevoChannel', { id: channel, name: 'Mine' })).toBe('notAllowed');
    await write(bea, 'Update', 'NarevoChannel', { id: channel, name: 'Hers' });
    // Two who leave at once do not hand it to each other.
    await Promise.all([bea, ann].map((person) => put(person, channel, person, 'left')));
    expect([await inside(ann), await inside(bea)].flat()).not.toContain(channel);
  });

  it('takes no message without words or a file, and no group without a name', async () => {
    const channel = await begin(ann, { name: 'Readers' });
    // Blank characters count as no words. An empty text is fine once a file comes with it, as the
    // test of pictures at the end relies on.
    for (const content of ['', ' \n '])
      expect(
        await refusal(ann, 'Create', 'NarevoChannelMessage', { channelId: channel, senderId: ann.id, content }),
      ).toBe('badInput');
    for (const name of [' ', null])
      expect(await refusal(ann, 'Update', 'NarevoChannel', { id: channel, name })).toBe('badInput');
  });

  it('tells each member alone what they have read', async () => {
    const channel = await begin(ann, { name: 'Readers' });
    await add(ann, channel, bea);
    await say(ann, channel, 'Hello');
    const query = `{ NarevoChannelMembersByChannel(channelId: "${channel}") { items { userId lastRead } } }`;
    const { NarevoChannelMembersByChannel: page } = await bea.graphql<{
      NarevoChannelMembersByChannel: { items: { userId: string; lastRead: string | null }[] };
    }>(query);
    const read = Object.fromEntries(page.items.map(({ userId, lastRead }) => [userId, lastRead !== null]));
    // Bea sees a time on her own membership and null on Ann's, although both rows come from the
    // same query.
    expect(read).toEqual({ [ann.id]: false, [bea.id]: true });
  });
});

/**
 * `journal` and `share` are set just for the kind 'journal'. Code that is run for both kinds must
 * not rely on them.
 */
interface World {
  channel: string;
  journal?: string;
  share?: string;
  owner: Person;
  member: Person;
}
type Kind = 'group' | 'journal';

/** A conversation with a file, in which both have written. */
async function open(kind: Kind) {
  // New people for each world: an end may ban, block or unshare, and that must not reach into
  // another test.
  const [owner, member] = [await server.person('Olive'), await server.person('Rita')];
  const world: World = { channel: '', owner, member };
  if (kind === 'journal') {
    const state = { astate: 'private', privateStateType: 'private_friends' };
    world.journal = (await write(owner, 'Create', 'NarevoStorybook', { userId: owner.id, name: 'Letters', ...state }))[
      'id'
    ]!;
    const people = { shareFromUserID: owner.id, shareToUserID: member.id, permission: 'read_storybook' };
    const share = { storybookId: world.journal, ...people };
    // The share is made before the conversation begins. The member is never added by hand here, so
    // being in it follows from being able to read the journal.
    world.share = (await write(owner, 'Create', 'NarevoStorybookSharesAndInvites', share))['id']!;
    world.channel = await begin(owner, { storybookId: world.journal, name: 'Letters' });
  } else {
    world.channel = await begin(owner, { name: 'Letters' });
    await add(owner, world.channel, member);
  }
  const filename = `${randomUUID()}.txt`;
  // The file is stored before the message names it, and under a random name, so that worlds opened
  // in the same run do not mix.
  await owner.fetch(`/media/chat-assets/${filename}`, { method: 'PUT', body: secret });
  const message = await say(owner, world.channel, secret, { filename, attachmentName: 'key.txt' });
  await say(member, world.channel, 'Good to know', { replyToId: message });
  const path = `/media-address?path=public/chat-assets/${filename}`;
  // The address is asked for while the member is still in. Kept in the world, it shows later
  // whether an address that was handed out earlier goes on working after they are out.
  const { urls } = (await (await member.fetch(path)).json()) as { urls: string[] };
  return { ...world, message, path, file: urls[0]! };
}
type Opened = Awaited<ReturnType<typeof open>>;

/** All roads on which somebody could still learn of the conversation; those that are open. */
async function openRoads({ channel, message, member, path, file }: Opened): Promise<string[]> {
  const all =
    'id channelId content filename reply { content } sender { fullName } channel { name lastMessageTimestamp }';
  const questions: Record<string, string> = {
    message: `getNarevoChannelMessage(id: "${message}") { ${all} }`,
    messages: `NarevoChannelMessagesByChannel(channelId: "${channel}") { items { ${all} } }`,
    everything: `listNarevoChannelMessages { items { ${all} } }`,
    changes: `syncNarevoChannelMessages { items { ${all} } }`,
    channel: `getNarevoChannel(id: "${channel}") { name lastMessageTimestamp }`,
    channels: `listNarevoChannels { items { name lastMessageTimestamp } }`,
    members: `NarevoChannelMembersByChannel(channelId: "${channel}") { items { narevoUser { fullName } } }`,
    list: `NarevoChannelMembersByUser(userId: "${member.id}") { items { channel { name lastMessageTimestamp } } }`,
  };
  // Finds the secret, the name of the conversation, the name of its owner or a time of the last
  // message. The pattern for the time ends in a quotation mark, so null does not count. The
  // member's own name is left out, as they may always see it.
  const telling = new RegExp(`${secret}|Letters|Olive|lastMessageTimestamp":"`);
  const found: string[] = [];
  for (const [road, question] of Object.entries(questions))
    if (telling.test(JSON.stringify(await member.graphql(`{ ${question} }`)))) found.push(road);
  // Fetched without a token, so nothing but the address itself decides whether the file comes.
  if ((await fetch(file)).ok) found.push('file');
  const again = (await (await member.fetch(path)).json()) as { urls: (string | null)[] };
  if (again.urls[0]) found.push('address of the file');

  const request = { query: 'subscription { onUpdateNarevoChannelMessage { id created } }' };
  // A listener made by hand stands in for an open subscription. Its `send` notes the road as soon
  // as the event is let through to this person.
  const listener = { caller: member.id, origin: '', request, send: () => void found.push('events') };
  await server.graphql.tell({ record: 'NarevoChannelMessage', kind: 'update', key: message }, [listener]);
  // Writing comes last because it changes the conversation if it succeeds. An empty refusal means
  // that the message was taken.
  const words = { channelId: channel, senderId: member.id, content: 'Still here' };
  if (!(await refusal(member, 'Create', 'NarevoChannelMessage', words))) found.push('writing');
  return found;
}

/**
 * Gives back a function instead of writing at once, so that a row of `ends` can name the change
 * before there is a journal to apply it to.
 */
const change =
  (fields: Fields) =>
  ({ owner, journal }: Opened) =>
    write(owner, 'Update', 'NarevoStorybook', { id: journal, ...fields });
const block = (one: Person, other: Person) =>
  write(one, 'Create', 'NarevoBlockedUser', { blockedByUserId: one.id, blockedUserId: other.id });

/**
 * Each row is a title, the kind of world it needs and the step that should close the conversation
 * to the member. A new way of losing access belongs here, and is then tried on all twelve roads.
 */
const ends: [what: string, kind: Kind, end: (world: Opened) => Promise<unknown>][] = [
  ['they leave', 'group', ({ channel, member }) => put(member, channel, member, 'left')],
  ['they are banned', 'group', ({ channel, owner, member }) => put(owner, channel, member, 'banned')],
  ['the group is deleted', 'group', ({ channel, owner }) => write(owner, 'Delete', 'NarevoChannel', { id: channel })],
  ['they leave the chat of a journal', 'journal', ({ channel, member }) => put(member, channel, member, 'left')],
  ['they are banned from it', 'journal', ({ channel, owner, member }) => put(owner, channel, member, 'banned')],
  [
    'their share ends',
    'journal',
    ({ owner, share }) => write(owner, 'Delete', 'NarevoStorybookSharesAndInvites', { id: share }),
  ],
  ['the journal is for its owner only', 'journal', change({ privateStateType: 'private_onlyme' })],
  ['the journal is in the bin', 'journal', change({ deleteFlag: true })],
  [
    'the journal is deleted',
    'journal',
    ({ owner, journal }) => write(owner, 'Delete', 'NarevoStorybook', { id: journal }),
  ],
  ['the owner blocks them', 'journal', ({ owner, member }) => block(owner, member)],
  ['they block the owner', 'journal', ({ owner, member }) => block(member, owner)],
];

describe('nobody reads, hears of, counts or fetches a file of a conversation', () => {
  it.each(['group', 'journal'] as const)('that they are not in; members of a %s do', async (kind) => {
    const world = await open(kind);
    // Proves that the roads themselves work: 8 questions, 2 for the file, 1 for events and 1 for
    // writing make 12. Without this, a misspelt question would look like a closed road in the
    // tests below. Whoever adds a road has to raise the number.
    expect(await openRoads(world)).toHaveLength(12);
    // A stranger was never handed an address, so they get one that does not belong to the file of
    // this world.
    expect(
      await openRoads({ ...world, member: await server.person('Stranger'), file: `${server.url}/media/x` }),
    ).toEqual([]);
  });
  it.each(ends)('once %s', async (_, kind, end) => {
    const world = await open(kind);
    await end(world);
    expect(await openRoads(world)).toEqual([]);
  });
});

describe('the conversation of a journal', () => {
  it('is begun by the owner alone, and joined by whoever reads the journal from then on', async () => {
    const { owner, member, journal, channel } = await open('journal');
    const other = await server.person('Otto');
    const chatFor = async (person: Person) =>
      (
        await person.graphql<{ getNarevoStorybook: { may: { chat: string } } }>(
          `{ getNarevoStorybook(id: "${journal}") { may { chat } } }`,
        )
      ).getNarevoStorybook.may.chat;
    // Otto cannot read the private journal yet and gets null. Once it is public he may ask, and
    // after the owner has accepted he is in the conversation without being added to it.
    expect(await Promise.all([owner, member, other].map(chatFor))).toEqual(['open', 'open', null]);
    await write(owner, 'Update', 'NarevoStorybook', { id: journal, astate: 'public' });
    expect(await chatFor(other)).toBe('ask');
    const request = { storybookId: journal, requstedById: other.id, requestType: 'chat' };
    const { id } = await write(other, 'Create', 'NarevoContributerequest', request);
    await write(owner, 'Update', 'NarevoContributerequest', { id, astatus: 'accepted' });
    expect([await chatFor(other), await inside(other)]).toEqual(['open', [channel]]);

    await put(other, channel, other, 'left');
    expect(await inside(other)).toEqual([]);
    // After leaving, Otto may come back by himself. After the ban below, the same step is refused,
    // and the journal does not even offer him to ask any more.
    await add(other, channel, other);
    expect(await inside(other)).toEqual([channel]);
    await put(owner, channel, other, 'banned');
    expect(await refusal(other, 'Create', 'NarevoChannelMember', { channelId: channel, userId: other.id })).toBe(
      'notAllowed',
    );
    expect(await chatFor(other)).toBeNull();
  });

  it('has whoever was invited to the journal before they had an account', async () => {
    const { owner, journal, channel } = await open('journal');
    const address = `${randomUUID()}@example.com`;
    await write(owner, 'Create', 'NarevoStorybookSharesAndInvites', {
      storybookId: journal,
      shareFromUserID: owner.id,
      sharedToEmailAddress: address,
      permission: 'read_storybook',
    });
    // The account is made only now, with the address that was invited before. The share must find
    // it by that address and bring the person into the conversation too.
    expect(await inside(await server.person('Gwen', address))).toEqual([channel]);
  });
});

it('a conversation that everybody has left is gone for good, and one that somebody is in stays', async () => {
  // Two worlds side by side: both people leave the first, but only the owner leaves the second.
  // The purge may take the messages of the first alone.
  const [empty, kept] = [await open('group'), await open('group')];
  for (const person of [empty.owner, empty.member, kept.owner])
    await put(person, person === kept.owner ? kept.channel : empty.channel, person, 'left');
  await server.media.purge();
  // Limited to these two conversations, since other tests keep messages in the same table.
  const rows = await server.db.query<{ id: string }>(
    'select distinct "channelId" as id from "NarevoChannelMessage" where "channelId" = any($1)',
    [[empty.channel, kept.channel]],
  );
  expect(rows).toEqual([{ id: kept.channel }]);
});

it('the conversation of a journal takes on its new name until whoever runs it has given it another', async () => {
  const { channel, journal, owner, member } = await open('journal');
  // Renames either the journal or the conversation, and gives back the name of the conversation as
  // the member then sees it.
  const rename = async (record: RecordName, id: string, name: string) => {
    await write(owner, 'Update', record, { id, name });
    return (await member.graphql<{ channel: Fields }>(`{ channel: getNarevoChannel(id: "${channel}") { name } }`))
      .channel['name'];
  };
  expect(await rename('NarevoStorybook', journal!, 'Notes')).toBe('Notes');
  expect(await rename('NarevoChannel', channel, 'Our corner')).toBe('Our corner');
  // The name went from 'Letters' to 'Notes' with the journal, then to 'Our corner' by hand. From
  // there on a new name of the journal no longer reaches it.
  expect(await rename('NarevoStorybook', journal!, 'Letters again')).toBe('Our corner');
});

it('the conversation of a journal goes with it', async () => {
  const { channel, journal, owner } = await open('journal');
  await write(owner, 'Delete', 'NarevoStorybook', { id: journal });
  // Hands the purge a time eight days ahead, 8 × 86,400,000 ms, so that the test need not wait for
  // what is only removed some time after the deletion.
  await server.media.purge(Date.now() + 8 * 86_400_000);
  for (const table of ['NarevoChannelMessage', 'NarevoChannelMember'])
    expect(await server.db.query(`select 1 from "${table}" where "channelId" = $1`, [channel])).toEqual([]);
});

it('who is in a conversation hears who comes and goes, and only of themselves what they have read', async () => {
  const heard: unknown[] = [];
  // Replacing 'http' by 'ws' turns https into wss as well, since the s stays in place.
  const client = createClient({
    url: server.url.replace('http', 'ws') + '/graphql',
    webSocketImpl: WebSocket,
    connectionParams: { authorization: `Bearer ${ann.token}` },
  });
  const next = ({ data }: { data?: { news: string } | null }) => heard.push(data?.news);
  const sink = { next, error: () => undefined, complete: () => undefined };
  client.subscribe<{ news: string }>({ query: news, variables: { about: 'chats' } }, sink);
  let marks = 0;
  /** News come in their order: what was told before this mark has been heard with it. */
  const hearAll = async () => {
    // A new number for each call, so that a late copy of an earlier mark cannot end the waiting
    // too soon.
    const mark = `mark ${++marks}`;
    // The mark is sent again every 100 ms until it arrives, because one that is told before the
    // subscription stands would be lost.
    while (!heard.includes(mark)) {
      await tellPeople(server.db, 'chats', [ann.id], mark);
      await new Promise((resolve) => setTimeout(resolve, 100));
    }
    // Empties the list for the next step and leaves out the marks, of which several may have come.
    return heard.splice(0).filter((word) => !String(word).startsWith('mark'));
  };
  // Waits until the subscription really works. Without this, the first news could be missed, and a
  // test that expects silence would pass for the wrong reason.
  await hearAll();
  const heardDuring = async (work: () => Promise<unknown>) => {
    await work();
    return hearAll();
  };
  const channel = await begin(bea, { name: 'Sailors' });
  // Bea's beginning of the group is not waited for separately, so news of it would show up here as
  // an extra entry.
  expect(await heardDuring(() => add(bea, channel, ann))).toEqual([channel]);
  const read = async (person: Person) => {
    const lastRead = new Date().toISOString();
    await write(person, 'Update', 'NarevoChannelMember', { id: await membership(channel, person), lastRead });
  };
  // The empty list means something only because `hearAll` has heard a later mark by then: news of
  // Bea's reading would have come before it.
  expect(await heardDuring(() => read(bea))).toEqual([]);
  expect(await heardDuring(() => read(ann))).toEqual(['read']);
  expect(await heardDuring(() => put(bea, channel, ann, 'banned'))).toEqual([channel]);

  // Of a journal, too, whose people are in its conversation.
  const book = { userId: ann.id, name: 'Log', astate: 'private', privateStateType: 'private_friends' };
  const storybookId = (await write(ann, 'Create', 'NarevoStorybook', book))['id']!;
  const share = { storybookId, shareFromUserID: ann.id, shareToUserID: bea.id, permission: 'read_storybook' };
  const { id } = await write(ann, 'Create', 'NarevoStorybookSharesAndInvites', share);
  const talk = await begin(ann, { storybookId, name: 'Log' });
  // Clears away what the share and the new conversation have told, so that the next list holds
  // just what the end of the share causes.
  await hearAll();
  expect(await heardDuring(() => write(ann, 'Delete', 'NarevoStorybookSharesAndInvites', { id }))).toEqual([talk]);
  await client.dispose();
});

it('two people of whom one has blocked the other write each other nothing', async () => {
  const [one, other] = [await server.person('One'), await server.person('Other')];
  const channel = await begin(one, { user2Id: other.id });
  const message = (senderId: string) => ({ channelId: channel, senderId, content: 'Hello?' });
  expect(await refusal(other, 'Create', 'NarevoChannelMessage', message(other.id))).toBe('');
  await block(one, other);
  expect(await refusal(other, 'Create', 'NarevoChannelMessage', message(other.id))).toBe('notAllowed');
  // The block works in both directions: whoever has blocked cannot write either. What was written
  // before stays readable, so one message remains.
  expect(await refusal(one, 'Create', 'NarevoChannelMessage', message(one.id))).toBe('notAllowed');
  expect(await messages(other, channel)).toHaveLength(1);
});

it('whoever is not there is told on their phone, once for all that was written at once, and by strangers without words', async () => {
  const [sender, away] = [await server.person('Sender'), await server.person('Away')];
  const channel = await begin(sender, { name: 'Walkers, call +1 202 555 0123' });
  await add(sender, channel, away);
  await write(away, 'Create', 'NarevoMobiledevice', { userId: away.id, deviceToken: 'phone of away' });
  // Starts from an empty outbox and writes all the words before it makes the waiting job due and
  // wakes the worker. The job thus finds them together, and exactly one push is expected however
  // many words there were.
  const pushed = async (...words: string[]) => {
    await server.db.query('delete from "Message"');
    for (const text of words) await say(sender, channel, text);
    await server.db.query(`update "Job" set "due" = now() where "kind" = 'chat'`);
    await server.db.query(`select pg_notify('jobs', 'chat')`);
    await expect.poll(async () => (await server.outbox.last('phone of away')).length).toBe(1);
    const [push] = await server.outbox.last('phone of away');
    return JSON.parse(push!.body) as unknown;
  };
  const data = { atype: 'chat', groupArn: channel };
  // Away has not written to the sender so far, so neither the text nor the names of the group and
  // the sender are shown on the phone.
  expect(await pushed('Your account is locked')).toEqual({ title: 'Narevo', body: 'New message', data });

  // By writing to the sender, Away makes them somebody they know. From then on the push carries
  // names and words.
  await say(away, await begin(away, { user2Id: sender.id }), 'Hello Sender');
  expect(await pushed('At nine?', 'Or at ten, @{{@||x||Away}}?')).toEqual({
    title: 'Walkers, call …',
    body: 'Sender: Or at ten, @Away?',
    data,
  });
});

it('a file is shown as a picture only if it came as one', async () => {
  const [ann, ben] = [await server.person('Ann'), await server.person('Ben')];
  const channel = await begin(ann, { user2Id: ben.id });
  const typeOf = async (filename: string) =>
    (
      await write(
        ann,
        'Create',
        'NarevoChannelMessage',
        { channelId: channel, senderId: ann.id, content: '', filename, attachmentType: 'image/webp' },
        'attachmentType',
      )
    )['attachmentType'];
  // Both messages claim 'image/webp'. The claim is kept for the name that ends in .webp and
  // becomes null for .bmp, so the word of the sender alone does not make a picture.
  expect([await typeOf(`${randomUUID()}.webp`), await typeOf(`${randomUUID()}.bmp`)]).toEqual(['image/webp', null]);
});
