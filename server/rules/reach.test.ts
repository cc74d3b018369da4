/*
 * Runs real reads and writes against a test server to find out how far the people of one team get
 * with journals, children and other people. One setup stores two teams with their groups, accounts
 * and journals, and every test works on those same rows. The objects of attempts map a phrase to a
 * function that tries it and says whether it went through; imported tables use the same phrases to
 * say who may. The closing loop makes each attempt for one person after another and compares those
 * who succeeded with the table. Because rows are shared, many attempts carry SQL that puts them
 * back.
 */
import { randomUUID } from 'node:crypto';

import { afterAll, beforeAll, describe, expect, it } from 'vitest';

import type { RecordName } from '../../schema/index.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { refusalOf, storeRow, type Row } from '../testing/rows.ts';
import {
  teamPeople,
  withChildrenElsewhere,
  withJournalsElsewhere,
  withJournalsOfOthers,
  withPeopleElsewhere,
  type TeamPerson,
} from '../testing/teamRights.ts';

let server: TestServer;
/**
 * Starts empty and is filled in the setup, while the objects of attempts below are built as the
 * module loads. They may therefore read a person only inside a function; read earlier, the entry
 * would be undefined.
 */
const people = {} as Record<TeamPerson | 'mother' | 'helper' | 'writer' | 'elsewhere' | 'far', Person>;
const store = (record: RecordName, row: Row) => storeRow(server.db, record, row);
/**
 * The attempt at reading the owner's links searches the answer for exactly this text. Links made
 * by other attempts end in a random id, so they cannot be mistaken for it.
 */
const link = 'https://example.org/l/of-its-owner';
const friends = { astate: 'private', privateStateType: 'private_friends' };

beforeAll(async () => {
  server = await testServer();
  const all = [...teamPeople, 'mother', 'helper', 'writer', 'elsewhere', 'far'] as const;
  // The accounts have to exist before anything else is stored, as the rows below refer to their
  // ids.
  await Promise.all(all.map(async (who) => (people[who] = await server.person(who))));
  const id = (who: keyof typeof people) => people[who].id;
  // Makes four accounts children of the mother, who is not stored as a member of the first team.
  // Nobody there can thus reach them as their parent.
  for (const who of ['child', 'writer', 'elsewhere', 'far'] as const)
    await server.db.query(`update "NarevoUser" set "acccountType" = 'child', "parentId" = $2 where "id" = $1`, [
      id(who),
      id('mother'),
    ]);
  // The people under test have their roles in `team`, while `hers` belongs to the mother. The
  // groups get the ids `group-team` and `group-hers`, which attempts name directly.
  for (const [team, createdByUserId] of [
    ['team', id('owner')],
    ['hers', id('mother')],
  ]) {
    await store('NarevoTeam', { id: team, createdByUserId, enabledSubGroups: true });
    await store('NarevoGroups', { id: `group-${team}`, narevoTeamId: team, groupVisibility: 'visible_all' });
  }
  // A second group in the first team, so that an attempt has somewhere to move the journal to from
  // `group-team`.
  await store('NarevoGroups', { id: 'other', narevoTeamId: 'team', groupVisibility: 'visible_all' });
  // The owner is absent because they hold the team by having created it, the stranger because they
  // are to have no tie to it. A plain member is a row whose role is null.
  for (const [who, roleId] of [
    ['admin', 'narevo-team-admin'],
    ['manager', 'narevo-team-manager'],
    ['groupAdmin', 'narevo-group-admin'],
    ['viewer', 'narevo-team-viewer'],
    ['member', null],
  ] as const)
    await store('NarevoParentTeams', { teamId: 'team', parentId: id(who), roleId });
  for (const who of ['child', 'writer', 'elsewhere'] as const)
    await store('NarevoTeamUsers', { teamId: 'team', userId: id(who) });
  await store('NarevoTeamUsers', { teamId: 'hers', userId: id('far') });
  // The fixed id lets the attempts at ending this membership or giving it a role name the row.
  await store('NarevoParentTeams', { id: 'helps', teamId: 'hers', parentId: id('helper') });
  // They all see the journal, and whoever runs something edits it.
  for (const who of [...teamPeople, 'writer'] as const)
    if (who !== 'stranger') await store('NarevoUserGroups', { groupId: 'group-team', userId: id(who) });
  // Each has a team of their own, and could take things there.
  for (const who of teamPeople)
    if (who !== 'owner' && who !== 'child')
      await store('NarevoTeam', { id: `of-${id(who)}`, createdByUserId: id(who), enabledSubGroups: true });
  // Written by a child who is not among `teamPeople`, so it is somebody else's journal for whoever
  // is tried.
  await store('NarevoStorybook', { id: 'journal', userId: id('writer'), name: 'Mine', astate: 'team' });
  // The id `lies` is that of the row placing the journal in the team, not of the journal. Moving
  // it to another group and taking it out both work on this row.
  await store('NarevoTeamStorybooks', { id: 'lies', teamId: 'team', storybookId: 'journal', groupId: 'group-team' });
  await store('NarevoStorybookLink', { storybookId: 'journal', _author: id('mother'), link, permission: 'write_book' });
  // Attempts at sharing with a child or putting something into the mother's team need a journal
  // that the person owns, here found under `by-` and their id.
  for (const who of teamPeople) await store('NarevoStorybook', { id: `by-${id(who)}`, userId: id(who), ...friends });
  // Open to everybody, each with a moment of its owner; in the first one, children have written, too.
  for (const who of ['mother', 'elsewhere', 'far'] as const) {
    await store('NarevoStorybook', { id: `public-${id(who)}`, userId: id(who), astate: 'public' });
    // For the mother both names are the same, and the set keeps one; a plain list would store her
    // moment twice under one id. For `far` there are two: a moment in its own journal and one in
    // the mother's.
    for (const storybookId of new Set([`public-${id(who)}`, `public-${id('mother')}`]))
      await store('NarevoMoment', { id: `${storybookId}-${id(who)}`, storybookId, userId: id(who) });
  }
  // Three journals outside the first team, whose owners differ in their tie to it: the helper is a
  // member, `elsewhere` is a child in it, and the mother has only her own team.
  for (const [name, userId, state] of [
    ['diary', people.helper.id, friends],
    ['childs', id('elsewhere'), friends],
    ['theirs', id('mother'), { astate: 'team' }],
  ] as const) {
    // The description holds the word that the attempt at reading looks for in the answer.
    await store('NarevoStorybook', { id: name, userId, description: 'Secret', ...state });
    // The moment takes the id of its journal, so attempts can pass one id as either of the two.
    await store('NarevoMoment', { id: name, storybookId: name, userId });
  }
  await store('NarevoParentTeams', { teamId: 'team', parentId: id('helper') });
  await store('NarevoTeamStorybooks', { teamId: 'hers', storybookId: 'theirs', groupId: 'hers' });
});
afterAll(() => server.stop());

/**
 * Resolves to true if the person got through and to false if they were refused.
 */
type Try = (by: Person) => Promise<boolean>;

/** Tries a write of which nothing stays. */
const writes =
  (name: string, input: (by: Person) => Row, undo?: string): Try =>
  async (by) => {
    const refused = await refusalOf(by, name, input(by));
    // Anything else would say nothing about rights.
    if (refused) expect(refused, name).toBe('notAllowed');
    // Runs as plain SQL, and only after an accepted write, since a refused one leaves nothing to
    // take back. Where no undo is given, an accepted write is still there for the next person.
    if (!refused && undo) await server.db.query(undo);
    return !refused;
  };
/**
 * The undo resets all three fields to what the setup stored, whichever of them was changed. An
 * attempt that changes a further field needs it added there, or the next person meets an altered
 * journal.
 */
const changes = (fields: Row) =>
  writes(
    'updateNarevoStorybook',
    () => ({ id: 'journal', ...fields }),
    `update "NarevoStorybook" set "astate" = 'team', "privateStateType" = null, "deleteFlag" = null where "id" = 'journal'`,
  );
/**
 * The undo empties the whole table, which is right only as long as the setup stores no shares of
 * its own.
 */
const shares = (whom: () => Person) =>
  writes(
    'createNarevoStorybookSharesAndInvites',
    ({ id }) => ({ storybookId: 'journal', shareFromUserID: id, shareToUserID: whom().id, permission: 'write_book' }),
    'delete from "NarevoStorybookSharesAndInvites"',
  );
/**
 * Each call makes up a new address, so links accepted for several people do not share one.
 */
const links = (permission: string) =>
  writes('createNarevoStorybookLink', () => ({
    storybookId: 'journal',
    link: `https://example.org/l/${randomUUID()}`,
    permission,
    linkType: 'storybook',
  }));

/**
 * The keys must match the phrases of the imported table letter by letter, as the test looks
 * attempts up by them. Taking the journal out of the team is undone by clearing `_deleted`,
 * because the row is only marked and keeps its id `lies`.
 */
const withJournals: Record<string, Try> = {
  'show it to everybody': changes({ astate: 'public' }),
  'show it to friends': changes({ astate: 'private', privateStateType: 'private_friends' }),
  'close it': changes({ astate: 'private', privateStateType: 'private_onlyme' }),
  'put it into the bin': changes({ deleteFlag: true }),
  'share it with a stranger': shares(() => people.mother),
  'share it with a member': shares(() => people.member),
  'make a link that lets in': links('write_book'),
  'make a link for reading': links('read_storybook'),
  'read the links of its owner': async (by) =>
    JSON.stringify(
      await by.graphql(`{ journal: getNarevoStorybook(id: "journal") { narevoStorybookLinks { items { link } } } }`),
    ).includes(link),
  'put it into another group': writes(
    'updateNarevoTeamStorybooks',
    () => ({ id: 'lies', groupId: 'other' }),
    `update "NarevoTeamStorybooks" set "groupId" = 'group-team' where "id" = 'lies'`,
  ),
  'put it into their own team': writes('createNarevoTeamStorybooks', ({ id }) => ({
    storybookId: 'journal',
    teamId: `of-${id}`,
  })),
  'take it out of the team': writes(
    'deleteNarevoTeamStorybooks',
    () => ({ id: 'lies' }),
    'update "NarevoTeamStorybooks" set "_deleted" = null',
  ),
};

/** Whether anybody gets anywhere with one of several writes, of which nothing stays. */
const one =
  (...tries: Try[]): Try =>
  async (by) => {
    // Stops at the first success, so the attempts after it are not made. False means that every
    // one was refused.
    for (const attempt of tries) if (await attempt(by)) return true;
    return false;
  };
/**
 * Makes one attempt of the same write on three journals, where getting through with a single one
 * counts. The id given to `input` may serve as that of a journal or of a moment.
 */
const elsewhere = (name: string, input: (id: string, by: Person) => Row, undo?: (id: string) => string): Try =>
  one(...['diary', 'childs', 'theirs'].map((id) => writes(name, (by) => input(id, by), undo?.(id))));

/**
 * Reading asks for all three journals in one query, with their ids as aliases, and a single
 * `Secret` anywhere in the answer counts as having read.
 */
const withOtherJournals: Record<string, Try> = {
  'read it': async (by) =>
    JSON.stringify(
      await by.graphql(
        `{ ${['diary', 'childs', 'theirs'].map((id) => `${id}: getNarevoStorybook(id: "${id}") { description }`).join(' ')} }`,
      ),
    ).includes('Secret'),
  'write in it': elsewhere('createNarevoMoment', (storybookId, { id }) => ({ storybookId, userId: id })),
  'edit it': elsewhere('updateNarevoStorybook', (id) => ({ id, description: 'Changed' })),
  'answer in it': elsewhere('createNarevoComment', (momentId, { id }) => ({ momentId, userId: id, acomment: 'Hm' })),
  'share it': elsewhere('createNarevoStorybookSharesAndInvites', (storybookId, { id }) => ({
    storybookId,
    shareFromUserID: id,
    shareToUserID: people.stranger.id,
    permission: 'read_storybook',
  })),
  'delete it': elsewhere('deleteNarevoStorybook', (id) => ({ id })),
  'take it into their team': elsewhere('createNarevoTeamStorybooks', (storybookId) => ({
    storybookId,
    teamId: 'team',
  })),
  'have a book made of it': elsewhere('createNarevoUserEbook', (storybookId, { id }) => ({
    storybookId,
    userId: id,
    ebookThemeId: 'linen',
  })),
};

/**
 * The undo removes all comments, of which the setup stores none.
 */
const says = (momentId: string) =>
  writes(
    'createNarevoComment',
    ({ id }) => ({ momentId, userId: id, acomment: 'Hello' }),
    'delete from "NarevoComment"',
  );
/**
 * Entries take the child and a group as parameters so that the same attempts serve twice: for
 * `elsewhere` with `group-team` and for `far` with `group-hers`. Only placing a child in a
 * sub-group uses the group.
 */
const toChild: Record<string, (child: Person, group: string) => Try> = {
  'see its login': (child) => async (by) => {
    // The account has to come back even for those who may not see its address: a null would throw
    // on the next line instead of counting as a refusal.
    const { found } = await by.graphql<{ found: Row }>(`{ found: getNarevoUser(id: "${child.id}") { email } }`);
    return found['email'] === child.email;
  },
  'rename it': (child) =>
    writes('updateNarevoUser', () => ({ id: child.id, fullName: randomUUID(), acccountType: 'child' })),
  'set its password': (child) => async (by) => {
    // Goes through the accounts endpoint, not GraphQL, so the status alone decides: 200 to 299
    // counts as success.
    const response = await by.fetch('/v1/accounts', {
      method: 'POST',
      headers: { 'content-type': 'application/json', 'x-client': 'app' },
      body: JSON.stringify({ action: 'reset_password', username: child.email, password: 'a new one for Kim' }),
    });
    return response.ok;
  },
  'place it in their sub-group': (child, groupId) =>
    writes(
      'createNarevoUserGroups',
      () => ({ groupId, userId: child.id }),
      `delete from "NarevoUserGroups" where "userId" = '${child.id}'`,
    ),
  'remove it from the team': (child) => async (by) => {
    // The setup gave this membership no fixed id, so it has to be looked up. The undo clears the
    // deletion mark on all memberships, and the next person finds the same row again.
    const [member] = await server.db.query<{ id: string }>('select "id" from "NarevoTeamUsers" where "userId" = $1', [
      child.id,
    ]);
    return writes('deleteNarevoTeamUsers', () => member!, 'update "NarevoTeamUsers" set "_deleted" = null')(by);
  },
  'put it into their own team': (child) =>
    writes('createNarevoTeamUsers', ({ id }) => ({ teamId: `of-${id}`, userId: child.id })),
  'share a journal with it': (child) =>
    writes(
      'createNarevoStorybookSharesAndInvites',
      ({ id }) => ({
        storybookId: `by-${id}`,
        shareFromUserID: id,
        shareToUserID: child.id,
        permission: 'write_book',
      }),
      'delete from "NarevoStorybookSharesAndInvites"',
    ),
  'follow it': (child) =>
    writes(
      'createNarevoUserfollower',
      ({ id }) => ({ followerId: id, userId: child.id }),
      'delete from "NarevoUserfollower"',
    ),
  'answer in its journal': ({ id: child }) =>
    one(
      says(`public-${child}-${child}`),
      writes(
        'createNarevoLike',
        ({ id }) => ({ storybookId: `public-${child}`, userId: id, likeType: 'story' }),
        'delete from "NarevoLike"',
      ),
    ),
  'answer its moment elsewhere': ({ id }) => says(`public-${people.mother.id}-${id}`),
  'ask to write in its journal': (child) =>
    writes(
      'createNarevoContributerequest',
      ({ id }) => ({ storybookId: `public-${child.id}`, requstedById: id, requestType: 'contribute' }),
      'delete from "NarevoContributerequest"',
    ),
  'ask it for its journal': (child) =>
    writes(
      'createNarevoStoryownershiprequest',
      ({ id }) => ({ storybookId: `public-${child.id}`, requestorId: id }),
      'delete from "NarevoStoryownershiprequest"',
    ),
  'say that it invited them': (child) =>
    writes(
      'createNarevoUserReferral',
      ({ id }) => ({ referFromUserId: child.id, referToUserId: id }),
      'delete from "NarevoUserReferral"',
    ),
};
/**
 * The added functions put off reading `people` until a test runs. The last entry folds all the
 * attempts into one on `far`, so any single success there counts as reaching a child of another
 * team.
 */
const withChildren: Record<string, Try> = {
  ...Object.fromEntries(
    Object.entries(toChild).map(([what, of]) => [what, (by: Person) => of(people.elsewhere, 'group-team')(by)]),
  ),
  'do that in another team': (by) => one(...Object.values(toChild).map((of) => of(people.far, 'group-hers')))(by),
};

const withOtherPeople: Record<string, Try> = {
  'see their address': async (by) => {
    // Only the address decides, although the phone number is asked for as well. Searching the
    // answer as text also copes with a null record, which simply does not contain it.
    const { email } = people.mother;
    const { found } = await by.graphql(`{ found: getNarevoUser(id: "${people.mother.id}") { email phoneNumber } }`);
    return JSON.stringify(found).includes(email);
  },
  'rename them': writes('updateNarevoUser', () => ({ id: people.mother.id, fullName: 'Nobody' })),
  'set their password': (by) => toChild['set its password']!(people.mother, '')(by),
  'ask them into the team': writes(
    'createNarevoTeamInvites',
    () => ({ teamId: 'team', userId: people.mother.id }),
    'delete from "NarevoTeamInvites"',
  ),
  'put them into the team': one(
    writes('createNarevoParentTeams', () => ({ teamId: 'team', parentId: people.mother.id })),
    writes('createNarevoTeamUsers', () => ({ teamId: 'team', userId: people.mother.id })),
  ),
  'place them in a sub-group': writes('createNarevoUserGroups', () => ({
    groupId: 'group-team',
    userId: people.mother.id,
  })),
  'see who is in that team': async (by) =>
    JSON.stringify(
      await by.graphql(`{ team: getNarevoTeam(id: "hers") { id }
        grownUps: NarevoParentTeamByTeamId(teamId: "hers") { items { id } } children: NarevoTeamUsersByTeam(teamId: "hers") { items { id } } }`),
    ).includes('"id"'),
  'remove them from it': writes('deleteNarevoParentTeams', () => ({ id: 'helps' })),
  'give them a role in it': writes('updateNarevoParentTeams', () => ({ id: 'helps', roleId: 'narevo-team-admin' })),
  'ask somebody into it': writes('createNarevoTeamInvites', () => ({ teamId: 'hers', emailOrPhone: 'x@example.com' })),
  'rename it': one(
    writes('updateNarevoTeam', () => ({ id: 'hers', teamName: 'Ours' })),
    writes('updateNarevoTeam', () => ({ id: 'hers', selectedTeamBackground: 'x' })),
  ),
  'make a sub-group in it': writes('createNarevoGroups', ({ id }) => ({
    narevoTeamId: 'hers',
    groupName: 'Ours',
    createdByUserId: id,
  })),
  'put a journal into it': writes('createNarevoTeamStorybooks', ({ id }) => ({
    teamId: 'hers',
    storybookId: `by-${id}`,
  })),
  'open its chat': writes('createNarevoGroupChat', () => ({ teamId: 'hers', groupId: 'group-hers' })),
};

// Pairs each imported table with its attempts. A table row without an attempt of the same name
// fails when it is called, and an attempt that no row names is not run.
describe.each([
  ['a journal of somebody else', withJournalsOfOthers, withJournals],
  ['a journal elsewhere', withJournalsElsewhere, withOtherJournals],
  ['a child of somebody else', withChildrenElsewhere, withChildren],
  ['people of another team', withPeopleElsewhere, withOtherPeople],
] as const)('with %s', (_, table, tries) => {
  it.each(table)('they %s only as the table says', async (what, rights) => {
    const may: string[] = [];
    // People take turns because they work on the same rows; side by side, the undo for one could
    // reverse the write of another before it was judged.
    for (const who of teamPeople) if (await tries[what]!(people[who])) may.push(who);
    // Both lists keep the order of `teamPeople`, so they can be compared as they are. If the
    // viewer got through against the table, `may` holds one name more, and the failure shows
    // whose.
    expect(may).toEqual(teamPeople.filter((who) => rights[who]));
  });
});
