/*
 * Compares the rights that the server tells people in a record's `may` field with what happens
 * when they try the matching write. The setup stores one owner's journals in several states, all
 * in one team, and people who stand in different relations to them. `surprises` reads the told
 * rights for each person, makes the writes listed for that record type and collects every
 * mismatch, so an empty list is a pass. Further tests hold the told rights against fixed
 * expectations, including those for visitors and blocked people. The tests share one database and
 * follow each other on the same rows.
 */
import { randomUUID } from 'node:crypto';

import { afterAll, beforeAll, describe, expect, it } from 'vitest';

import { described, type RecordName } from '../../schema/index.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { journalKinds, people as visiting, rightsIn } from '../testing/journalRights.ts';
import { storeRow, type Row } from '../testing/rows.ts';

/**
 * What a record tells people about their rights is what their writes then meet: for each kind of person, in journals
 * of every state. All of these journals belong to a team; the contributor wrote the moment, the reader the comment.
 */
// The owner comes last: a journal that they share no longer is for their eyes only.
const kinds = ['editor', 'contributor', 'reader', 'member', 'admin', 'stranger', 'blocked', 'owner'] as const;
type Kind = (typeof kinds)[number];

/**
 * The keys become the ids of the journals, and `moment-` and `comment-` before a key give the ids
 * of what is in it. The journal in the bin is public apart from its flag, so a difference from
 * `public` comes from the flag.
 */
const journals = {
  shared: { astate: 'private', privateStateType: 'private_friends' },
  'for-its-owner': { astate: 'private', privateStateType: 'private_onlyme' },
  'of-a-team': { astate: 'team' },
  public: { astate: 'public' },
  template: { astate: 'public-template' },
  blocked: { astate: 'blocked' },
  'in-the-bin': { astate: 'public', deleteFlag: true },
};

/**
 * What a write is built from: the record's id, its state and the person who tries. The state is
 * empty for records other than journals.
 */
interface Tried {
  id: string;
  astate: string;
  userId: string;
}
/**
 * The mutation's name also determines the name of its input type, so it has to follow the schema's
 * naming.
 */
type Write = (tried: Tried) => [mutation: string, input: object];

/**
 * Each key must be a right that the record's `may` has, because the outcome is compared with the
 * field of that name. Rights without a write here, such as `role` and `restore`, are checked in
 * tests of their own.
 */
const writes: Partial<Record<RecordName, Record<string, Write>>> = {
  NarevoStorybook: {
    // A random text makes each edit a real change, also when several people edit the same record
    // in turn.
    edit: ({ id }) => ['updateNarevoStorybook', { id, description: randomUUID() }],
    arrange: ({ id }) => ['updateNarevoStorybook', { id, arrangement: 'manually' }],
    // A blocked journal is asked to leave that state, which the told right rules out for
    // everybody. A private one is set to `private_friends`, and this opens the one for its owner
    // to others. Elsewhere only `privateStateType` changes, so a public journal stays public for
    // the writes that follow.
    setState: ({ id, astate }) => [
      'updateNarevoStorybook',
      astate === 'blocked'
        ? { id, astate: 'private' }
        : { id, privateStateType: astate === 'private' ? 'private_friends' : randomUUID() },
    ],
    delete: ({ id }) => ['deleteNarevoStorybook', { id }],
    addMoment: ({ id, userId }) => ['createNarevoMoment', { storybookId: id, userId }],
    share: ({ id, userId }) => [
      'createNarevoStorybookSharesAndInvites',
      { storybookId: id, shareFromUserID: userId, sharedToEmailAddress: 'new@example.com', permission: 'share_story' },
    ],
    shareLink: ({ id }) => [
      'createNarevoStorybookLink',
      { storybookId: id, link: `https://example.com/${randomUUID()}`, permission: 'read_storybook', linkType: 'story' },
    ],
    like: ({ id, userId }) => ['createNarevoLike', { storybookId: id, userId, likeType: 'storybook' }],
    // Comments hang on moments, so the journal's right to comment is tried on the moment that the
    // setup put into it.
    comment: ({ id, userId }) => ['createNarevoComment', { momentId: `moment-${id}`, userId, acomment: 'Nice' }],
    report: ({ id, userId }) => [
      'createNarevoStorybookreporting',
      { reportedStorybookId: id, reporterId: userId, reason: 'Something else' },
    ],
  },
  NarevoMoment: {
    edit: ({ id }) => ['updateNarevoMoment', { id, title: randomUUID() }],
    delete: ({ id }) => ['deleteNarevoMoment', { id }],
    comment: ({ id, userId }) => ['createNarevoComment', { momentId: id, userId, acomment: 'Nice' }],
    like: ({ id, userId }) => ['createNarevoLike', { momentId: id, userId, likeType: 'moment' }],
  },
  NarevoComment: {
    edit: ({ id }) => ['updateNarevoComment', { id, acomment: randomUUID() }],
    delete: ({ id }) => ['deleteNarevoComment', { id }],
  },
  NarevoTeam: {
    edit: ({ id }) => ['updateNarevoTeam', { id, teamName: randomUUID() }],
    manage: ({ id }) => ['createNarevoTeamInvites', { teamId: id, emailOrPhone: `${randomUUID()}@example.com` }],
    // Aims at the membership of somebody who is not among the people tried, so an accepted change
    // of role leaves their own rights as they were.
    grantRole: () => ['updateNarevoParentTeams', { id: 'managing', roleId: 'narevo-team-viewer' }],
    // Offers the person's own private journal, so that only their standing in the team is in
    // question.
    addJournal: ({ id, userId }) => ['createNarevoTeamStorybooks', { teamId: id, storybookId: `of-${userId}` }],
    delete: ({ id }) => ['deleteNarevoTeam', { id }],
  },
};

let server: TestServer;
const people = {} as Record<Kind, Person>;

const store = (record: RecordName, row: Row) => storeRow(server.db, record, row);

beforeAll(async () => {
  server = await testServer();
  for (const kind of kinds) {
    people[kind] = await server.person(kind);
    // Gives each person a journal of their own for the attempt at adding one to the team.
    await store('NarevoStorybook', { id: `of-${people[kind].id}`, userId: people[kind].id, astate: 'private' });
  }
  const id = (kind: Kind) => people[kind].id;
  await store('NarevoTeam', { id: 'team', createdByUserId: id('owner'), teamMemberVisibility: 'visible_all' });
  await store('NarevoTeamUsers', { teamId: 'team', userId: id('member') });
  await store('NarevoParentTeams', { teamId: 'team', parentId: id('admin'), roleId: 'narevo-team-admin' });
  // The parent named here is none of the accounts made above; the row exists so that its role can
  // be changed.
  await store('NarevoParentTeams', { id: 'managing', teamId: 'team', parentId: 'somebody else' });
  await store('NarevoBlockedUser', { blockedByUserId: id('owner'), blockedUserId: id('blocked') });
  for (const [name, state] of Object.entries(journals)) {
    const journal = { storybookId: name };
    await store('NarevoStorybook', { id: name, userId: id('owner'), name, ...state });
    await store('NarevoTeamStorybooks', { ...journal, teamId: 'team', storybookContributors: 'allow_all_members' });
    // Only these three get a share. The member and the admin come to the journals through the team
    // alone, and the stranger and the blocked person have neither way.
    for (const [kind, permission] of [
      ['editor', 'edit_storybook'],
      ['contributor', 'write_book'],
      ['reader', 'read_storybook'],
    ] as const)
      await store('NarevoStorybookSharesAndInvites', {
        ...journal,
        shareFromUserID: id('owner'),
        shareToUserID: id(kind),
        permission,
      });
    await store('NarevoMoment', { id: `moment-${name}`, ...journal, userId: id('contributor') });
    await store('NarevoComment', { id: `comment-${name}`, momentId: `moment-${name}`, userId: id('reader') });
  }
});
afterAll(() => server.stop());

/**
 * Asks for all the rights that the schema describes for the record type, under the alias `found`.
 * The result is undefined if the server returns no record.
 */
const rightsOf = async (kind: Kind, record: RecordName, id: string) => {
  const rights = Object.keys(described[record].may!).join(' ');
  const { found } = await people[kind].graphql(`{ found: get${record}(id: "${id}") { may { ${rights} } } }`);
  return (found as { may: Record<string, unknown> } | null)?.may;
};

/** The rights that were told otherwise than the write went. */
async function surprises(record: RecordName, id: string, astate = ''): Promise<string[]> {
  const found: string[] = [];
  for (const kind of kinds) {
    // Read once, before any write by this person. The writes must therefore not change the
    // person's own rights midway, or the later ones are held against an outdated answer.
    const may = await rightsOf(kind, record, id);
    // Who may not see a record is told nothing about it.
    if (!may) continue;
    for (const [right, write] of Object.entries(writes[record]!)) {
      const [mutation, input] = write({ id, astate, userId: people[kind].id });
      // For example, `updateNarevoStorybook` becomes `UpdateNarevoStorybookInput!`.
      const type = `${mutation[0]!.toUpperCase()}${mutation.slice(1)}Input!`;
      const refusal = await people[kind].refusal(`mutation ($input: ${type}) { ${mutation}(input: $input) { id } }`, {
        input,
      });
      // Brings the record back after each write, as one of them may have deleted it. Otherwise the
      // next rights and the next people would be judged on a deleted record.
      await server.db.query(`update "${record}" set "_deleted" = null where "id" = $1`, [id]);
      // An empty refusal means that the write went through. Any refusal other than `notAllowed` is
      // listed as it is, since it says nothing about rights. A reader told true who is then
      // refused an edit gives `reader edit: told true`.
      if (refusal !== '' && refusal !== 'notAllowed') found.push(`${kind} ${right}: ${refusal}`);
      else if (may[right] !== (refusal === '')) found.push(`${kind} ${right}: told ${String(may[right])}`);
    }
  }
  return found;
}

it('gives everybody the rights that the table names', async () => {
  // Translates the kinds of journal in the imported table into the ids stored here.
  const stored = { friends: 'shared', team: 'of-a-team', public: 'public', template: 'template' };
  // The order of these entries fixes the order of the letters: somebody who may read and add
  // moments, but not edit or delete, comes out as `RM`.
  const names = { read: 'R', addMoment: 'M', edit: 'E', delete: 'D' };
  for (const kind of journalKinds)
    for (const who of visiting) {
      const query = `{ found: getNarevoStorybook(id: "${stored[kind]}") { may { ${Object.keys(names).join(' ')} } } }`;
      // Calls the server directly because a visitor has no account to ask through; a null caller
      // stands for them.
      const answer = await server.graphql.execute(
        { query },
        { caller: who === 'visitor' ? null : people[who].id, origin: '' },
      );
      const { data } = JSON.parse(answer) as { data: { found: { may: Record<string, boolean> } | null } };
      // A journal that is not returned gives no letters at all, so the table has to hold an empty
      // text for it.
      const held = Object.entries(names).map(([right, letter]) => (data.found?.may[right] ? letter : ''));
      expect(held.join(''), `${who} in a journal for ${kind}`).toBe(rightsIn(kind, who));
    }
});

describe.each(Object.entries(journals))('the journal %s', (name, { astate }) => {
  it('tells what people may do with it', async () => {
    expect(await surprises('NarevoStorybook', name, astate)).toEqual([]);
  });
  it('tells what they may do with its moments and comments', async () => {
    expect(await surprises('NarevoMoment', `moment-${name}`)).toEqual([]);
    expect(await surprises('NarevoComment', `comment-${name}`)).toEqual([]);
  });
});

it('tells what people are in a journal and its team', async () => {
  const roles = await Promise.all(
    kinds.map(async (kind) => {
      // Every kind gets an answer here, even the stranger, whose `read` is false; without a record
      // this would throw.
      const { role, teamRole, read } = (await rightsOf(kind, 'NarevoStorybook', 'of-a-team'))!;
      return [kind, role, teamRole, read];
    }),
  );
  // The two roles are independent: the editor has one in the journal and none in the team, the
  // member the reverse, and the owner both.
  expect(roles).toEqual([
    ['editor', 'editor', null, true],
    ['contributor', 'contributor', null, true],
    ['reader', 'reader', null, true],
    ['member', null, 'member', true],
    ['admin', null, 'narevo-team-admin', true],
    ['stranger', null, null, false],
    ['blocked', null, null, false],
    ['owner', 'owner', 'narevo-team-owner', true],
  ]);
});

it('lets nobody read, answer or follow who has been blocked', async () => {
  // The journal still comes back with its rights, all three of them false, whereas its moment is
  // not returned at all, hence undefined below.
  const may = await rightsOf('blocked', 'NarevoStorybook', 'public');
  expect(may).toMatchObject({ read: false, comment: false, like: false });
  expect(await rightsOf('blocked', 'NarevoMoment', 'moment-public')).toBeUndefined();
  const follow = `mutation ($input: CreateNarevoUserfollowerInput!) { createNarevoUserfollower(input: $input) { id } }`;
  const input = { followerId: people.blocked.id, userId: people.owner.id };
  expect(await people.blocked.refusal(follow, { input })).toBe('notAllowed');
});

it('offers to bring a journal back only to those who may, and only from the bin', async () => {
  const restore = async (name: string) =>
    (await Promise.all(kinds.map((kind) => rightsOf(kind, 'NarevoStorybook', name)))).map((may) => may!['restore']);
  // The answers follow the order of `kinds`, so this expects true in the owner's place and false
  // in all others. In the public journal even the owner gets false, since the right also requires
  // the deletion flag.
  expect(await restore('in-the-bin')).toEqual(kinds.map((kind) => kind === 'owner'));
  expect(await restore('public')).toEqual(kinds.map(() => false));
});

it('comes with the answer to a write, and lets visitors do nothing', async () => {
  const input = { userId: people.stranger.id, astate: 'public', name: 'New' };
  // The rights are asked for in the same request as the write, so they must already take the new
  // journal into account.
  const { createNarevoStorybook: made } = await people.stranger.graphql(
    `mutation ($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id may { role edit } } }`,
    { input },
  );
  expect(made).toMatchObject({ may: { role: 'owner', edit: true } });
  const rights = 'may { role read edit like comment report shareLink }';
  const query = `{ getNarevoStorybook(id: "public") { ${rights} } }`;
  const answer = JSON.parse(await server.graphql.execute({ query }, { caller: null, origin: '' })) as unknown;
  const may = { role: null, read: true, edit: false, like: false, comment: false, report: false, shareLink: false };
  // Compares the whole answer, so an error next to the data would fail the test too.
  expect(answer).toEqual({ data: { getNarevoStorybook: { may } } });
});

// Its journals are private once it has been deleted.
it('tells what people may do with a team', async () => {
  expect(await surprises('NarevoTeam', 'team')).toEqual([]);
});
