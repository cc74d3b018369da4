/*
 * Seeds one server with three teams and a journal in each of six places, then holds two tables of
 * rights against it: `teamJournalRights` for reading and writing the journals, `teamManagement`
 * for running a team. Each person of `teamPeople` really makes the attempt, and what gets through
 * is compared with their entry in the table. The server, the people and the rows are shared by the
 * whole run, and the attempts follow one another on the same team `divided`. An attempt that would
 * change the outcome for the next person therefore has to put the rows back.
 */
import { randomUUID } from 'node:crypto';

import { afterAll, beforeAll, describe, expect, it } from 'vitest';

import type { RecordName } from '../../schema/index.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { refusalOf as mutation, storeRow, type Row } from '../testing/rows.ts';
import { teamJournalRights, teamManagement, teamPeople, type TeamPerson } from '../testing/teamRights.ts';

/**
 * Set in `beforeAll`. The tables are laid out before that runs, so code outside a test or hook may
 * only name people and places, not touch the server.
 */
let server: TestServer;
/**
 * Empty until `beforeAll` has signed everybody up. The cast hides this from the compiler, so
 * reading `people.owner` any earlier gives undefined.
 */
const people = {} as Record<TeamPerson | 'author', Person>;
/**
 * Is handed the database instead of a person, so seeding a row needs nobody who is allowed to make
 * it. It gives back the id of the row, which the attempts at removing somebody rely on.
 */
const store = (record: RecordName, row: Row) => storeRow(server.db, record, row);

/**
 * The keys must be names out of `people`, because the seeding looks up an account for each of
 * them. `member` has a row in the team too, only with null for its role.
 */
const roles = {
  admin: 'narevo-team-admin',
  manager: 'narevo-team-manager',
  groupAdmin: 'narevo-group-admin',
  viewer: 'narevo-team-viewer',
  member: null,
};

/** Where the journals of the table lie. */
const places: Record<string, { team: string; visibility: string; group?: string }> = {
  'an open team': { team: 'open', visibility: 'visible_all' },
  'a closed team': { team: 'closed', visibility: 'visible_none' },
  'their open sub-group': { team: 'divided', visibility: 'visible_all', group: 'first' },
  'their closed sub-group': { team: 'divided', visibility: 'visible_all', group: 'hidden' },
  'another open sub-group': { team: 'divided', visibility: 'visible_all', group: 'other' },
  'no sub-group': { team: 'divided', visibility: 'visible_all' },
};

/**
 * Turns 'an open team' into `an-open-team`. The journal, its moment, its comment and its picture
 * all carry this one id. No place's id is the beginning of another's, so a search for `Secret of
 * an-open-team` cannot hit the text of a different journal.
 */
const idOf = (place: string) => place.replaceAll(' ', '-');

beforeAll(async () => {
  server = await testServer();
  // Everybody is signed up at once, and the assignment inside the callback fills `people`. This
  // must be finished before `id` is used below.
  await Promise.all(([...teamPeople, 'author'] as const).map(async (who) => (people[who] = await server.person(who))));
  const id = (who: keyof typeof people) => people[who].id;
  // Makes an account a child of the owner. Both `child` and `author` become one, so the owner is
  // the parent of two accounts in the teams.
  const child = (who: Person) =>
    server.db.query(`update "NarevoUser" set "acccountType" = 'child', "parentId" = $2 where "id" = $1`, [
      who.id,
      id('owner'),
    ]);
  await Promise.all([child(people.child), child(people.author)]);
  for (const { team, visibility } of Object.values(places)) {
    // `divided` stands for four of the six places. Only the first of them makes the team and its
    // members; storing them again would repeat ids such as `divided-admin`.
    const known = await server.db.query('select 1 from "NarevoTeam" where "id" = $1', [team]);
    if (known.length) continue;
    const enabledSubGroups = team === 'divided';
    await store('NarevoTeam', {
      id: team,
      createdByUserId: id('owner'),
      teamMemberVisibility: visibility,
      enabledSubGroups,
    });
    for (const [who, roleId] of Object.entries(roles))
      await store('NarevoParentTeams', {
        id: `${team}-${who}`,
        teamId: team,
        parentId: id(who as keyof typeof roles),
        roleId,
      });
    // A grown-up without a role whom no test signs in as. The attempts at giving somebody a role
    // work on this row, so the roles of the real people stay as they are.
    if (enabledSubGroups) await store('NarevoParentTeams', { id: 'divided-new', teamId: team, parentId: 'new' });
    for (const who of ['child', 'author'] as const) await store('NarevoTeamUsers', { teamId: team, userId: id(who) });
  }
  for (const [group, groupVisibility] of [
    ['first', 'visible_all'],
    ['hidden', 'visible_none'],
    ['other', 'visible_all'],
  ]) {
    await store('NarevoGroups', { id: group, groupName: group, narevoTeamId: 'divided', groupVisibility });
    // Nobody is put into `other`, and the stranger into no sub-group at all. That is what makes
    // `first` and `hidden` "theirs" in the table and `other" somebody else's.
    if (group !== 'other')
      for (const who of teamPeople)
        if (who !== 'stranger') await store('NarevoUserGroups', { groupId: group, userId: id(who) });
  }
  for (const [where, { team, group }] of Object.entries(places)) {
    const place = idOf(where);
    // Nobody is its parent account here: what people may do comes from the team alone.
    await store('NarevoStorybook', {
      id: place,
      userId: 'author',
      name: place,
      description: `Secret of ${place}`,
      astate: 'team',
    });
    // A journal that lies in no sub-group carries the id of its team as `groupId`: for 'no
    // sub-group' both are `divided`, while 'their open sub-group' has `divided` and `first`.
    await store('NarevoTeamStorybooks', {
      teamId: team,
      storybookId: place,
      groupId: group ?? team,
      storybookContributors: 'allow_all_members',
    });
    // The same secret goes into a different field of each record, so whichever road leads to the
    // journal, its answer can be recognised by one text.
    await store('NarevoMoment', { id: place, storybookId: place, userId: 'author', title: `Secret of ${place}` });
    await store('NarevoComment', { id: place, momentId: place, userId: 'author', acomment: `Secret of ${place}` });
    await store('MomentMedia', { id: place, momentId: place, filename: `Secret of ${place}`, mediatype: 'image' });
  }
});
afterAll(() => server.stop());

/** Every way to what a team journal holds. */
const roads = (place: string, team: string) => [
  `getNarevoStorybook(id: "${place}") { description }`,
  `NarevoTeamStorybooksByTeam(teamId: "${team}") { items { narevoStorybook { description } } }`,
  `getNarevoTeam(id: "${team}") { createdByNarevoUser { narevoTeamStorybooks { items { narevoStorybook { description } } } } }`,
  `searchNarevoStorybooks { items { description } }`,
  `NarevoStorybookState(astate: "team") { items { description } }`,
  `momentsOfStory(storybookId: "${place}") { items { title } }`,
  `getNarevoMoment(id: "${place}") { title }`,
  `NarevoCommentByMoment(momentId: "${place}") { items { acomment } }`,
  `getMomentMedia(id: "${place}") { filename }`,
  `syncMomentMedias { items { filename } }`,
];

describe.each(teamJournalRights)('a journal in %s', (where, rights) => {
  const place = idOf(where);
  it.each(teamPeople)('is read, continued and edited as the table says by the %s', async (who) => {
    const person = people[who];
    const { team } = places[where]!;
    const all = roads(place, team);
    // All ten roads go out in one request, under the aliases `r0` to `r9`, so each answer is found
    // again by the position of its road.
    const answer = await person.graphql(`{ ${all.map((road, at) => `r${at}: ${road}`).join(' ')} }`);
    const may = rights[who];
    all.forEach((road, at) => {
      // A road that is closed may answer with null or an empty list. Both turn into text without
      // the secret, so no special case is needed.
      const shows = JSON.stringify(answer[`r${at}`]).includes(`Secret of ${place}`);
      // The road over the team's creator is checked in one direction only: it must not show the
      // journal to those without R, but readers need not find it there.
      if (!road.startsWith('getNarevoTeam(')) expect(shows, road).toBe(may.includes('R'));
      else if (!may.includes('R')) expect(shows, road).toBe(false);
    });
    // Neither write touches the secret: M adds a moment called 'Mine' and E changes only the slug.
    // The people who come later therefore still find the texts they look for.
    const writes = {
      M: ['createNarevoMoment', 'CreateNarevoMomentInput', { storybookId: place, userId: person.id, title: 'Mine' }],
      E: ['updateNarevoStorybook', 'UpdateNarevoStorybookInput', { id: place, slug: randomUUID() }],
    } as const;
    // An empty refusal means that the write went through. Otherwise it has to be exactly
    // `notAllowed`, so a write that fails for another reason does not pass as a refusal.
    for (const [letter, [name, type, input]] of Object.entries(writes))
      expect(
        await person.refusal(`mutation ($input: ${type}!) { ${name}(input: $input) { _version } }`, { input }),
        letter,
      ).toBe(may.includes(letter) ? '' : 'notAllowed');
  });

  it('is heard of by those who may read it', async () => {
    const { team } = places[where]!;
    // The link was stored without an id of its own choosing, so it has to be looked up by journal
    // and team.
    const [link] = await server.db.query<{ id: string }>(
      'select "id" from "NarevoTeamStorybooks" where "storybookId" = $1 and "teamId" = $2',
      [place, team],
    );
    const heard: string[] = [];
    const query = 'subscription { onCreateNarevoTeamStorybooks { narevoStorybook { description } } }';
    const listeners = teamPeople.map((who) => ({
      caller: people[who].id,
      origin: '',
      request: { query },
      // Only a message that contains the secret counts as hearing of the journal. A person who got
      // it twice would be listed twice and fail the comparison.
      send: (json: string) => void (json.includes('Secret') && heard.push(who)),
    }));
    await server.graphql.tell({ record: 'NarevoTeamStorybooks', kind: 'create', key: link!.id }, listeners);
    // Both sides are sorted because the order of delivery does not matter. `filter` makes a new
    // list, so `teamPeople` itself keeps its order.
    expect(heard.sort()).toEqual(teamPeople.filter((who) => rights[who].includes('R')).sort());
  });
});

/** Somebody's child that is in no team yet. */
async function childOf({ id }: Person): Promise<string> {
  // Stored with a fresh id on each call, so every attempt at adding a child starts with one that
  // no earlier attempt has put into the team.
  const child = randomUUID();
  await store('NarevoUser', { id: child, acccountType: 'child', parentId: id, fullName: 'Kim' });
  return child;
}

it('offers to look after a child where the server lets them, and for one that they have made whatever their role is', async () => {
  const lookingAfter = async (child: string) => {
    const may: TeamPerson[] = [];
    for (const who of teamPeople) {
      const { found } = await people[who].graphql(`{ found: getNarevoUser(id: "${child}") { may { lookAfter } } }`);
      if ((found as { may: { lookAfter: boolean } }).may.lookAfter) may.push(who);
    }
    return may;
  };
  // Looking after a child is offered to the same people who may set its password, so that line of
  // the table serves as the expectation. The title must match exactly, or nothing is found to take
  // apart.
  const [, rights] = teamManagement.find(([what]) => what === 'set its password')!;
  expect(await lookingAfter(people.child.id)).toEqual(teamPeople.filter((who) => rights[who]));
  // This time the child belongs to the manager, not to the owner. The names are expected in the
  // order of `teamPeople`, since `lookingAfter` asks in that order.
  const child = await childOf(people.manager);
  await store('NarevoTeamUsers', { teamId: 'divided', userId: child });
  expect(await lookingAfter(child)).toEqual(['owner', 'admin', 'manager']);
});

/**
 * The keys are the titles of `teamManagement`, and true means that the attempt succeeded.
 * `mutation` gives the reason of a refusal, or something empty when there was none, hence the
 * negation in the entries.
 */
const tries: Record<string, (person: Person) => Promise<boolean>> = {
  'rename the team': async (by) => !(await mutation(by, 'updateNarevoTeam', { id: 'divided', teamName: randomUUID() })),
  'change its background': async (by) =>
    !(await mutation(by, 'updateNarevoTeam', {
      id: 'divided',
      selectedTeamBackground: `bg${by.id.length}.png${by.id}`,
    })),
  'make a sub-group': async (by) => {
    // The id is chosen beforehand so that the group can be deleted again without asking for it.
    // After a refusal the delete simply finds nothing.
    const id = randomUUID();
    const refused = await mutation(by, 'createNarevoGroups', { id, groupName: 'New', narevoTeamId: 'divided' });
    await server.db.query('delete from "NarevoGroups" where "id" = $1', [id]);
    return !refused;
  },
  "make it in another's name": async (by) => {
    const input = { groupName: 'New', narevoTeamId: 'divided', createdByUserId: people.author.id };
    return !(await mutation(by, 'createNarevoGroups', input));
  },
  'rename a sub-group': async (by) =>
    !(await mutation(by, 'updateNarevoGroups', { id: 'other', groupName: randomUUID() })),
  'add a child of theirs': async (by) =>
    !(await mutation(by, 'createNarevoTeamUsers', { teamId: 'divided', userId: await childOf(by) })),
  'add the child of another': async (by) =>
    !(await mutation(by, 'createNarevoTeamUsers', { teamId: 'divided', userId: await childOf(people.author) })),
  "see the child's login": async (by) => {
    // Compares with the real address instead of asking for any answer at all, so a login that
    // comes back as null counts as not seen.
    const { found } = await by.graphql(`{ found: getNarevoUser(id: "${people.child.id}") { email } }`);
    return (found as { email: string | null }).email === people.child.email;
  },
  'rename the child': async (by) =>
    !(await mutation(by, 'updateNarevoUser', { id: people.child.id, fullName: randomUUID(), acccountType: 'child' })),
  'make the child a parent': async (by) =>
    !(await mutation(by, 'updateNarevoUser', { id: people.child.id, acccountType: 'parent' })),
  'move the child': async (by) => {
    // The child already sits in `first`, so the row has to go before it can be made anew.
    // `Object.values` fills $1 and $2 in the order of these two keys; swapping them would delete
    // nothing.
    const place = { groupId: 'first', userId: people.child.id };
    await server.db.query(
      'delete from "NarevoUserGroups" where "groupId" = $1 and "userId" = $2',
      Object.values(place),
    );
    const refused = await mutation(by, 'createNarevoUserGroups', place);
    // Whether the move was allowed or not, the child is back in `first` afterwards, and the next
    // person starts from the same place.
    if (refused) await store('NarevoUserGroups', place);
    return !refused;
  },
  'set its password': async (by) => {
    // This one goes through the accounts address and not through GraphQL, so success is read from
    // the HTTP status.
    const response = await by.fetch('/v1/accounts', {
      method: 'POST',
      headers: { 'content-type': 'application/json', 'x-client': 'app' },
      body: JSON.stringify({ action: 'reset_password', username: people.child.email, password: 'a new one for Kim' }),
    });
    return response.ok;
  },
  'add a grown-up': async (by) =>
    !(await mutation(by, 'createNarevoParentTeams', { teamId: 'divided', parentId: people.stranger.id })),
  'ask a grown-up': async (by) =>
    !(await mutation(by, 'createNarevoTeamInvites', { teamId: 'divided', userId: people.stranger.id })),
  'ask somebody to be admin': async (by) =>
    !(await mutation(by, 'createNarevoTeamInvites', {
      teamId: 'divided',
      emailOrPhone: 'admin@example.com',
      roleId: 'narevo-team-admin',
    })),
  'ask a child of another': async (by) =>
    !(await mutation(by, 'createNarevoTeamInvites', { teamId: 'divided', userId: await childOf(people.author) })),
  'give a manager a role': async (by) => {
    const refused = await mutation(by, 'updateNarevoParentTeams', { id: 'divided-new', roleId: 'narevo-team-viewer' });
    // Takes the role away again in either case, so the next person also meets a grown-up without
    // one.
    await server.db.query('update "NarevoParentTeams" set "roleId" = null where "id" = \'divided-new\'');
    return !refused;
  },
  'invent a role': async (by) =>
    !(await mutation(by, 'updateNarevoParentTeams', { id: 'divided-new', roleId: 'narevo-team-owner' })),
  'place a grown-up': async (by) => {
    const id = randomUUID();
    const refused = await mutation(by, 'createNarevoUserGroups', { id, groupId: 'first', userId: 'new' });
    await server.db.query('delete from "NarevoUserGroups" where "id" = $1', [id]);
    return !refused;
  },
  'place themselves': async (by) => {
    const id = randomUUID();
    const refused = await mutation(by, 'createNarevoUserGroups', { id, groupId: 'other', userId: by.id });
    await server.db.query('delete from "NarevoUserGroups" where "id" = $1', [id]);
    return !refused;
  },
  'remove a manager': async (by) => {
    // Each attempt gets a manager made for it, with a random account. Deleting the row of
    // `people.manager` would change what the later attempts find.
    const id = await store('NarevoParentTeams', { teamId: 'divided', parentId: randomUUID(), roleId: roles.manager });
    return !(await mutation(by, 'deleteNarevoParentTeams', { id }));
  },
  'remove an admin': async (by) => {
    const id = await store('NarevoParentTeams', { teamId: 'divided', parentId: randomUUID(), roleId: roles.admin });
    return !(await mutation(by, 'deleteNarevoParentTeams', { id }));
  },
  'open its chat': async (by) => {
    const refused = await mutation(by, 'createNarevoGroupChat', { groupId: 'other', teamId: 'divided' });
    // Empties both tables without a condition, so nobody meets a chat that an earlier person has
    // opened. A test that keeps chats of its own on this server would lose them here.
    await server.db.query('delete from "NarevoGroupChat"');
    await server.db.query('delete from "NarevoChannel"');
    return !refused;
  },
};

describe.each(teamManagement)('%s', (what, rights) => {
  it('is for those whom the table names', async () => {
    const may: string[] = [];
    // One person after the other, on purpose: the attempts change and restore the same rows, and
    // side by side they would meet each other's half-finished state.
    for (const who of teamPeople) if (await tries[what]!(people[who])) may.push(who);
    expect(may).toEqual(teamPeople.filter((who) => rights[who]));
  });
});
