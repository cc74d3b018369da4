/*
 * Lets somebody read a journal, takes the right away and checks that nothing they have kept still
 * leads to it. `open` builds a world around a fresh reader and journal, an `End` withdraws the
 * access, and then `telling` asks the API about each id the reader holds while `hears` listens for
 * events. The questions are derived from `described`, so a new record or link in the schema is
 * asked about without a change here, once `open` makes such a record. The first test shows that
 * the same questions do reveal the journal while it is open.
 */
import { randomUUID } from 'node:crypto';

import sharp from 'sharp';
import { afterAll, beforeAll, expect, it } from 'vitest';

import { described, type Described, type RecordName } from '../../schema/index.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { storeRow } from '../testing/rows.ts';

/** Stands in all that the owner has written in a journal. */
const secret = 'For readers only';

type Fields = Record<string, unknown>;
/**
 * For each kind of record the ids in the order they were made. `remove` takes the first one, so
 * the order matters.
 */
type Ids = Partial<Record<RecordName, string[]>>;

let server: TestServer;
let owner: Person;
let picture: Buffer<ArrayBuffer>;

beforeAll(async () => {
  server = await testServer();
  owner = await server.person('Olive');
  // A real JPEG of 60 by 40 pixels, because a small version of it is asked for later on.
  picture = await sharp({ create: { width: 60, height: 40, channels: 3, background: '#3070c0' } })
    .jpeg()
    .toBuffer();
});
afterAll(() => server.stop());

/**
 * For 'Create' and `NarevoLike` this asks for `createNarevoLike` with a `CreateNarevoLikeInput`.
 * The alias `key` lets `write` read the answer without knowing the name of the mutation.
 */
const writing = (kind: string, record: RecordName) =>
  `mutation ($input: ${kind}${record}Input!) { key: ${kind.toLowerCase()}${record}(input: $input) { ${described[record].key} } }`;
/**
 * Only the key field of the record is selected, so the first value is the id, whatever that field
 * is called.
 */
const write = async (person: Person, kind: string, record: RecordName, input: Fields) =>
  Object.values((await person.graphql<{ key: Record<string, string> }>(writing(kind, record), { input })).key)[0]!;

interface World {
  reader: Person;
  journal: string;
  /** Every id that the reader has come to know. */
  ids: Ids;
  /** An address that the reader was given. */
  photo: string;
}
/**
 * An end learns everything from the world it is given. That is why the table below can be written
 * down before there is a server.
 */
type End = (world: World) => Promise<unknown>;

/**
 * Takes the fields now and the world later, as `remove` does, and always acts as the owner.
 */
const change =
  (fields: Fields): End =>
  ({ journal }) =>
    write(owner, 'Update', 'NarevoStorybook', { id: journal, ...fields });
const remove =
  (record: RecordName): End =>
  ({ ids }) =>
    write(owner, 'Delete', record, { id: ids[record]![0]! });
const block = (one: Person, other: Person) =>
  write(one, 'Create', 'NarevoBlockedUser', { blockedByUserId: one.id, blockedUserId: other.id });
/** Somebody who reads a team's journal asks to write in it, and may. */
const accept: End = async ({ reader, journal: storybookId }) => {
  // The reader has to ask before the owner can accept. The result is a right to write that does
  // not come from the team itself.
  const request = { storybookId, requstedById: reader.id, requestType: 'contribute' };
  const id = await write(reader, 'Create', 'NarevoContributerequest', request);
  await write(owner, 'Update', 'NarevoContributerequest', { id, astatus: 'accepted' });
};
/**
 * Serves twice: as the state of a journal that is shared with one person, and as the end of one in
 * a team or in public. There the reader was never given a share, so 'for friends' shuts them out.
 */
const unshared = { astate: 'private', privateStateType: 'private_friends' };

/** How somebody came to read a journal, and how that ends. */
const ends: [what: string, by: 'share' | 'team' | 'group' | 'public', end: End][] = [
  ['the share is taken back', 'share', remove('NarevoStorybookSharesAndInvites')],
  ['the journal is for its owner only', 'share', change({ privateStateType: 'private_onlyme' })],
  ['the journal is in the bin', 'share', change({ deleteFlag: true })],
  ['the journal is deleted', 'share', remove('NarevoStorybook')],
  ['the owner blocks the reader', 'share', ({ reader }) => block(owner, reader)],
  ['the reader blocks the owner', 'share', ({ reader }) => block(reader, owner)],
  ['the reader leaves the team', 'team', remove('NarevoTeamUsers')],
  [
    'the reader leaves the team that let them write',
    'team',
    async (world) => {
      // The request must be accepted while the reader is still in the team. The case then asks
      // whether that extra right outlives the membership.
      await accept(world);
      await remove('NarevoTeamUsers')(world);
    },
  ],
  ['the journal leaves the team', 'team', remove('NarevoTeamStorybooks')],
  ['the journal is for friends', 'team', change(unshared)],
  ['the owner blocks a member of the team', 'team', ({ reader }) => block(owner, reader)],
  ['the reader leaves the sub-group', 'group', remove('NarevoUserGroups')],
  ['the journal is no longer public', 'public', change(unshared)],
  ['the owner of a public journal blocks the reader', 'public', ({ reader }) => block(owner, reader)],
];

/** A journal that somebody reads, in which both have written. */
async function open(by: (typeof ends)[number][1]): Promise<World> {
  const reader = await server.person('Rita');
  const ids: Ids = { NarevoUser: [owner.id, reader.id] };
  // Writes through the API as the given person and notes the id, so whatever is made this way is
  // asked about later. The owner's moment and comment are made before the reader's and therefore
  // stand first in their lists.
  const make = async (person: Person, record: RecordName, input: Fields) => {
    const id = await write(person, 'Create', record, input);
    ids[record] = [...(ids[record] ?? []), id];
    return id;
  };
  const filename = `${randomUUID()}.jpg`;
  await owner.fetch(`/media/images/${filename}`, { method: 'PUT', body: picture });
  const state = { share: unshared, team: { astate: 'team' }, group: { astate: 'team' }, public: { astate: 'public' } };
  const metadata = { name: 'Letters', description: secret, filename };
  const storybookId = await make(owner, 'NarevoStorybook', { userId: owner.id, ...metadata, ...state[by] });

  if (by === 'share') {
    const people = { shareFromUserID: owner.id, shareToUserID: reader.id };
    await make(owner, 'NarevoStorybookSharesAndInvites', { storybookId, ...people, permission: 'write_book' });
  } else if (by !== 'public') {
    const createdByUserId = owner.id;
    const enabledSubGroups = by === 'group';
    const team = { createdByUserId, teamMemberVisibility: 'visible_all', enabledSubGroups };
    // The team and the membership are stored directly and not by `make`, so their ids have to be
    // noted by hand. Without that, `remove('NarevoTeamUsers')` would have nothing to delete.
    const teamId = (ids.NarevoTeam = [await storeRow(server.db, 'NarevoTeam', team)])[0]!;
    ids.NarevoTeamUsers = [await storeRow(server.db, 'NarevoTeamUsers', { teamId, userId: reader.id })];
    const group = { groupName: 'Garden', narevoTeamId: teamId, createdByUserId, groupVisibility: 'visible_all' };
    // In a team without sub-groups the team's own id stands in for the group.
    const groupId = by === 'group' ? await make(owner, 'NarevoGroups', group) : teamId;
    if (by === 'group') await make(owner, 'NarevoUserGroups', { groupId, userId: reader.id });
    const storybookContributors = 'allow_all_members';
    await make(owner, 'NarevoTeamStorybooks', { teamId, groupId, storybookId, storybookContributors });
  }

  const momentId = await make(owner, 'NarevoMoment', { storybookId, userId: owner.id, title: secret });
  await make(owner, 'MomentMedia', { momentId, filename, mediatype: 'image' });
  await make(owner, 'NarevoComment', { momentId, userId: owner.id, acomment: secret });
  await make(owner, 'NarevoChatGPTResponse', { storybookId, chatGptResponse: secret });
  // What the reader has left there leads back to it.
  const userId = reader.id;
  await make(reader, 'NarevoComment', { momentId, userId, acomment: 'Mine' });
  await make(reader, 'NarevoLike', { momentId, userId, likeType: 'moment' });
  await make(reader, 'NarevoLike', { storybookId, userId, likeType: 'story' });
  // A public journal can be read by the reader but not continued, so there they leave only a
  // comment, likes and a request.
  if (by !== 'public') await make(reader, 'NarevoMoment', { storybookId, userId, title: 'Mine' });
  await make(owner, 'NarevoUserEbook', { storybookId, userId: owner.id, ebookThemeId: '-', userOptions: secret });
  await make(reader, 'NarevoContributerequest', { storybookId, requstedById: userId, requestType: 'chat' });

  // The address is fetched while the reader still may see the picture. The tests try it again
  // after the end, when it must no longer work.
  const address = await reader.fetch(`/media-address?path=resizedImages/small/${filename}`);
  const { urls } = (await address.json()) as { urls: string[] };
  return { reader, journal: storybookId, ids, photo: urls[0]! };
}

/** All that a record holds itself, and what it leads to. */
function everything(type: Described, depth: number): string {
  const links = Object.entries(type.links).flatMap(([name, link]) => {
    // Signed links hold addresses of files and lead to no further record, so they are asked for
    // even at depth 0.
    if ('signed' in link) return link.signed === 'photo' ? name : `${name} { largeImage }`;
    // Records link to each other in circles, so the depth is what ends the recursion.
    if (depth === 0) return [];
    const inner = everything(described[('one' in link ? link.one : link.many) as RecordName], depth - 1);
    return 'many' in link && !link.single ? `${name} { items { ${inner} } }` : `${name} { ${inner} }`;
  });
  return [...Object.keys(type.fields), ...links].join(' ');
}

/** Every question about the ids that somebody has kept. */
const questions = (ids: Ids): string[] =>
  (Object.keys(ids) as RecordName[]).flatMap((name) => {
    const type = described[name];
    const listed = `{ items { ${everything(type, 0)} } }`;
    // A query by some field needs ids to ask with. They come from the link that is held in the
    // same field: a query by `momentId` is asked once for each known moment. If there is no such
    // link, or no id of that kind, the query is left out.
    const indexes = Object.entries(type.queries ?? {}).flatMap(([query, { by }]) => {
      const link = Object.values(type.links).find((to) => 'one' in to && to.by === by);
      const known = link && 'one' in link ? ids[link.one as RecordName] : [];
      return (known ?? []).map((id) => `${query}(${by}: "${id}") ${listed}`);
    });
    // A record asked for by its id is followed one link further, the lists show only what the
    // records hold themselves.
    return [
      ...ids[name]!.map((id) => `get${name}(${type.key}: "${id}") { ${everything(type, 1)} }`),
      `list${name}s(limit: 1000) ${listed}`,
      `sync${type.plural} ${listed}`,
      ...(type.search ? [`search${type.plural} ${listed}`] : []),
      ...indexes,
    ];
  });

/** The questions whose answers tell what the owner has written. */
async function telling({ reader, ids }: World): Promise<string[]> {
  const caller = { caller: reader.id, origin: '' };
  const revealing = await Promise.all(
    questions(ids).map(async (question) => {
      const answer = await server.graphql.execute({ query: `{ ${question} }` }, caller);
      // A question that fails also reveals nothing. Without this check a mistake in building the
      // questions would look like a closed road.
      expect(answer).not.toContain('"errors"');
      // Keeps only the part before the first brace, such as the name with its id, so a failing
      // test lists the roads that are still open.
      return answer.includes(secret) ? [question.split(' {')[0]!] : [];
    }),
  );
  return revealing.flat();
}

/** Whether the reader hears what happens in the journal. */
async function hears({ reader, journal: key }: World): Promise<boolean> {
  let heard = false;
  const request = { query: 'subscription { onUpdateNarevoChatGPTResponse { storybookId } }' };
  // Any message counts here, whatever is in it: even being told that something happened is too
  // much for somebody who was shown out.
  const listener = { caller: reader.id, origin: '', request, send: () => void (heard = true) };
  await server.graphql.tell({ record: 'NarevoChatGPTResponse', kind: 'update', key }, [listener]);
  return heard;
}

it('whoever reads a journal is told of it on many roads', async () => {
  const world = await open('share');
  // Guards the other tests: an empty list after an end means something only if the same questions
  // find plenty before it.
  expect((await telling(world)).length).toBeGreaterThan(20);
  // The address is fetched without the reader's session, so the answer depends on the address
  // alone.
  expect([(await fetch(world.photo)).status, await hears(world)]).toEqual([200, true]);
});

it('whoever was shown out does not learn how the journal is called now', async () => {
  const world = await open('share');
  await remove('NarevoStorybookSharesAndInvites')(world);
  // The new name is given only after the share is gone, so the reader cannot have seen it before.
  await change({ name: secret })(world);
  expect(await telling(world)).toEqual([]);
});

// The lists and searches are not bound to one journal, and the secret is the same in each. A
// journal that an earlier case leaves public could therefore answer here too, which is why the
// case that does so stands last in the table.
it.each(ends)('once %s, all roads are closed', async (_, by, end) => {
  const world = await open(by);
  await end(world);
  expect(await telling(world)).toEqual([]);
  expect([(await fetch(world.photo)).status, await hears(world)]).toEqual([403, false]);

  const { reader, journal: storybookId, ids } = world;
  const userId = reader.id;
  const momentId = ids.NarevoMoment![0];
  // Writing is tried as well, with ids that were good a moment ago. Even where the journal is
  // deleted, the refusal must be `notAllowed` and no other error.
  const writes: [RecordName, Fields][] = [
    ['NarevoMoment', { storybookId, userId }],
    ['NarevoComment', { momentId, userId, acomment: 'Once more' }],
    ['NarevoLike', { momentId, userId, likeType: 'moment' }],
    ['NarevoUserEbook', { storybookId, userId, ebookThemeId: '-' }],
    ['NarevoStorybookLink', { storybookId, link: randomUUID(), permission: 'share_story', linkType: 'storybook' }],
  ];
  for (const [record, input] of writes)
    expect(await reader.refusal(writing('Create', record), { input }), record).toBe('notAllowed');
});
