import { afterAll, beforeAll, describe, expect, it } from 'vitest';

import { queries } from '../../src/graphql/queries.ts';
import { spareQueries } from '../../src/graphql/spare.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';

let server: TestServer;
let ann: Person;
let bob: Person;

interface Item {
  id: string;
  name: string;
}

/** Journals of Ann, one a day, each with the given fields. */
async function journals(...given: Record<string, unknown>[]): Promise<void> {
  await server.db.query('truncate "NarevoStorybook"');
  const create = 'mutation ($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id } }';
  for (const [at, fields] of given.entries())
    await ann.graphql(create, {
      input: {
        id: `j${at}`,
        userId: ann.id,
        astate: 'private',
        created: `2026-01-${String(at + 1).padStart(2, '0')}T00:00:00.000Z`,
        ...fields,
      },
    });
  // Others find only public journals with something in them.
  await server.db.query('update "NarevoStorybook" set "numberActiveMoments" = 3');
}

const list = `query ($userId: ID, $created: ModelStringKeyConditionInput, $filter: ModelNarevoStorybookFilterInput, $limit: Int,
  $nextToken: String, $sortDirection: ModelSortDirection) {
    NarevoStorybookUserCreated(userId: $userId, created: $created, filter: $filter, limit: $limit, nextToken: $nextToken, sortDirection: $sortDirection) {
      items { id name } nextToken } }`;

const page = async (variables: object) => {
  const { NarevoStorybookUserCreated: found } = await ann.graphql<{
    NarevoStorybookUserCreated: { items: Item[]; nextToken: string | null };
  }>(list, {
    userId: ann.id,
    ...variables,
  });
  return { ids: found.items.map(({ id }) => id).join(' '), nextToken: found.nextToken };
};

beforeAll(async () => {
  server = await testServer();
  [ann, bob] = [await server.person('Ann Example'), await server.person('Bob Example')];
});
afterAll(() => server.stop());

describe('filters', () => {
  beforeAll(() =>
    journals(
      { name: 'My Summer Trip', coverStyle: 'book' },
      { name: 'Winter, 100% snow’s end', coverStyle: 'card' },
      { name: 'summer_house', coverStyle: null },
      { name: 'ÉTÉ À LA MER', description: 'Summer' },
    ),
  );

  it.each<[string, object, string]>([
    ['equal', { name: { eq: 'My Summer Trip' } }, 'j0'],
    ['no value', { coverStyle: { eq: null } }, 'j2 j3'],
    ['another value, or none', { coverStyle: { ne: 'book' } }, 'j1 j2 j3'],
    ['any value', { coverStyle: { ne: null } }, 'j0 j1'],
    ['a part in any letter case', { name: { contains: 'SUMMER' } }, 'j0 j2'],
    ['a part with accents', { name: { contains: 'été' } }, 'j3'],
    ['wildcards as they stand', { name: { contains: '0%' } }, 'j1'],
    ['an underscore as it stands', { name: { contains: 'r_' } }, 'j2'],
    ['the beginning of a phrase', { name: { matchPhrasePrefix: 'summer tr' } }, 'j0'],
    ['words in their order only', { name: { matchPhrasePrefix: 'trip summer' } }, ''],
    ['words between marks', { name: { matchPhrasePrefix: 'winter 100 SN' } }, 'j1'],
    ['an apostrophe of another keyboard', { name: { matchPhrasePrefix: "snow's e" } }, 'j1'],
    [
      'or beside another condition',
      { coverStyle: { ne: null }, or: [{ name: { contains: 'trip' } }, { name: { contains: 'mer' } }] },
      'j0',
    ],
    [
      'and within or',
      {
        or: [
          { and: [{ name: { contains: 'summer' } }, { coverStyle: { eq: null } }] },
          { description: { eq: 'Summer' } },
        ],
      },
      'j2 j3',
    ],
    ['not, where there is no value', { not: { coverStyle: { eq: 'book' } } }, 'j1 j2 j3'],
    ['none of no conditions', { or: [] }, ''],
    ['nothing that is asked', { name: null, and: [] }, 'j0 j1 j2 j3'],
  ])('find %s', async (_, filter, ids) => {
    expect((await page({ filter })).ids).toBe(ids);
  });

  it('apply before the limit, and to nested lists', async () => {
    expect((await page({ filter: { coverStyle: { eq: null } }, limit: 1 })).ids).toBe('j2');
    const { getNarevoUser } = await ann.graphql(
      `query ($id: ID!, $filter: ModelNarevoStorybookFilterInput) { getNarevoUser(id: $id) { narevoStorybooks(filter: $filter, limit: 1) { items { id } } } }`,
      { id: ann.id, filter: { name: { contains: 'mer' } } },
    );
    expect(getNarevoUser).toEqual({ narevoStorybooks: { items: [{ id: 'j0' }] } });
  });

  it('take new values for the same question', async () => {
    for (const [name, ids] of [
      ['trip', 'j0'],
      ['house', 'j2'],
      ['trip', 'j0'],
      ['snow', 'j1'],
      ['nothing', ''],
    ])
      expect((await page({ filter: { name: { contains: name } } })).ids).toBe(ids);
  });

  it('search as the app does', async () => {
    await ann.graphql(
      'mutation ($input: UpdateNarevoStorybookInput!) { updateNarevoStorybook(input: $input) { id } }',
      { input: { id: 'j0', astate: 'public' } },
    );
    const { searchNarevoStorybooks } = await bob.graphql(queries.searchQueryStory, { searchString: 'summer tr' });
    expect(searchNarevoStorybooks).toMatchObject({ items: [{ id: 'j0', narevoUser: { fullName: 'Ann Example' } }] });
  });
});

describe('pages', () => {
  const oneDay = { created: '2026-01-05T00:00:00.000Z' };
  beforeAll(() => journals({}, {}, oneDay, oneDay, oneDay, { created: '2026-01-09T00:00:00.000Z' }));

  it('are sorted by the index, oldest first unless asked otherwise', async () => {
    expect((await page({})).ids).toBe('j0 j1 j2 j3 j4 j5');
    expect((await page({ sortDirection: 'DESC' })).ids).toBe('j5 j4 j3 j2 j1 j0');
    expect((await page({ created: { beginsWith: '2026-01-05' } })).ids).toBe('j2 j3 j4');
    expect((await page({ created: { between: ['2026-01-02', '2026-01-05'] } })).ids).toBe('j1');
  });

  it.each(['ASC', 'DESC'])(
    'go on behind the last record (%s), also where times are equal and while records are added',
    async (sortDirection) => {
      const ids: string[] = [];
      let nextToken: string | null = null;
      do {
        const next = await page({ sortDirection, limit: 2, nextToken });
        ids.push(next.ids);
        nextToken = next.nextToken;
        await server.db.query(
          `insert into "NarevoStorybook" ("id", "userId", "astate", "created") values ($1, $2, 'private', $3)`,
          [`new ${sortDirection} ${ids.length}`, ann.id, sortDirection === 'ASC' ? '2025-01-01' : '2027-01-01'],
        );
      } while (nextToken);
      expect(ids.join(' ')).toBe(sortDirection === 'ASC' ? 'j0 j1 j2 j3 j4 j5' : 'j5 j4 j3 j2 j1 j0');
      await server.db.query(`delete from "NarevoStorybook" where "id" like 'new%'`);
    },
  );

  it('end without a token', async () => {
    expect((await page({ limit: 6 })).nextToken).toBeNull();
    expect((await page({ limit: 5 })).nextToken).toEqual(expect.any(String));
    expect((await page({ limit: 1_000_000_000 })).ids).toBe('j0 j1 j2 j3 j4 j5');
  });

  it('take no token but their own', async () => {
    const { nextToken } = await page({ limit: 2 });
    const changed = `${nextToken!.slice(0, -1)}${nextToken!.endsWith('A') ? 'B' : 'A'}`;
    for (const token of ['nonsense', '', changed, nextToken!.replace(/.$/, 'é')])
      expect(await ann.refusal(list, { userId: ann.id, nextToken: token })).toBe('badInput');
    expect(await ann.refusal(list, { userId: ann.id, nextToken, sortDirection: 'DESC' })).toBe('badInput');
  });

  it('leave out what is deleted; its id still finds it', async () => {
    await ann.graphql(
      'mutation ($input: DeleteNarevoStorybookInput!) { deleteNarevoStorybook(input: $input) { id } }',
      { input: { id: 'j1', _version: 1 } },
    );
    expect((await page({})).ids).toBe('j0 j2 j3 j4 j5');
    expect(await ann.graphql('{ getNarevoStorybook(id: "j1") { id _deleted _version } }')).toEqual({
      getNarevoStorybook: { id: 'j1', _deleted: true, _version: 2 },
    });
  });
});

it('a list says what it is also to whoever wants none of its records', async () => {
  await journals({});
  const query = '{ getNarevoStorybook(id: "j0") { narevoMoments { nextToken __typename } } }';
  const narevoMoments = { nextToken: null, __typename: 'ModelNarevoMomentConnection' };
  expect(await ann.graphql(query)).toEqual({ getNarevoStorybook: { narevoMoments } });
});

it('tells what has changed since the last look, deletions too', async () => {
  await journals({}, {});
  const changed = async (lastSync: number | null) =>
    (
      await ann.graphql(
        'query ($lastSync: AWSTimestamp) { syncNarevoStorybooks(lastSync: $lastSync) { items { id _deleted } startedAt } }',
        { lastSync },
      )
    )['syncNarevoStorybooks'] as { items: object[]; startedAt: number };
  await server.db.query('update "NarevoStorybook" set "_lastChangedAt" = 1000000');
  const { items, startedAt } = await changed(null);
  expect(items).toHaveLength(2);
  expect(Math.abs(startedAt - Date.now() / 1000)).toBeLessThan(60);
  await ann.graphql('mutation ($input: DeleteNarevoStorybookInput!) { deleteNarevoStorybook(input: $input) { id } }', {
    input: { id: 'j1', _version: 1 },
  });
  expect((await changed(startedAt)).items).toEqual([{ id: 'j1', _deleted: true }]);
});

it('cannot be asked what a deleted record held', async () => {
  await journals({ astate: 'public' });
  const write = (kind: string, input: string) =>
    ann.graphql(`mutation { ${kind.toLowerCase()}NarevoMoment(input: { id: "gone", ${input} }) { id } }`);
  await write('Create', `userId: "${ann.id}", storybookId: "j0", title: "Secret"`);
  await write('Delete', '_version: 1');
  const ask = (test: string) =>
    bob.graphql(`{ syncNarevoMoments(filter: { title: { ${test} } }) { items { id title _deleted } } }`);
  const expected = { syncNarevoMoments: { items: [{ id: 'gone', title: null, _deleted: true }] } };
  expect([await ask('beginsWith: "S"'), await ask('beginsWith: "T"')]).toEqual([expected, expected]);
});

it('asks the database once, however long the list', async () => {
  await journals({}, {}, {}, {}, {}, {}, {}, {});
  let statements = 0;
  const { pool } = server.db;
  const query = pool.query.bind(pool) as (...given: unknown[]) => unknown;
  pool.query = ((...given: unknown[]) => (statements++, query(...given))) as typeof pool.query;
  try {
    for (const limit of [1, 8]) {
      statements = 0;
      await ann.graphql(queries.narevoStorybookUserModified, { userId: ann.id, limit });
      // Whose session it is may have to be looked up as well.
      expect(statements, `${limit} journals`).toBeLessThanOrEqual(2);
    }
  } finally {
    Reflect.deleteProperty(pool, 'query');
  }
});

it.each([
  ['a long answer', 9, 2000],
  ['one of several megabytes', 25, 49_000],
])('sends %s packed to those who can unpack it, and the same to others as it is', async (_, length, each) => {
  await journals(...Array.from({ length }, (_, at) => ({ slug: `Day ${at}: ${'é'.repeat(each)}` })));
  const body = JSON.stringify({
    query: `{ NarevoStorybookUser(userId: "${ann.id}") { items { id slug } nextToken } }`,
  });
  const [plain, packed] = await Promise.all(
    ['identity', 'gzip'].map(async (encoding) => {
      const response = await ann.fetch('/graphql', { method: 'POST', body, headers: { 'accept-encoding': encoding } });
      return { encoding: response.headers.get('content-encoding'), answer: (await response.json()) as unknown };
    }),
  );
  expect(plain).toMatchObject({
    encoding: null,
    answer: { data: { NarevoStorybookUser: { items: { length }, nextToken: null } } },
  });
  expect(packed).toEqual({ encoding: 'gzip', answer: plain!.answer });
});

describe('what others may know', () => {
  const people = 'items { id fullName email phoneNumber }';
  type People = Record<string, { items: Record<string, string | null>[] }>;

  it('leaves out addresses and numbers, wherever a person shows', async () => {
    const { getNarevoUser, listNarevoUsers } = await bob.graphql<People>(
      `query ($id: ID!) { getNarevoUser(id: $id) { fullName email phoneNumber dateBirth } listNarevoUsers { ${people} } }`,
      { id: ann.id },
    );
    expect(getNarevoUser).toEqual({ fullName: 'Ann Example', email: null, phoneNumber: null, dateBirth: null });
    expect(listNarevoUsers!.items.find(({ id }) => id === ann.id)).toMatchObject({ email: null });
    expect(listNarevoUsers!.items.find(({ id }) => id === bob.id)).toMatchObject({ email: bob.email });
  });

  it('finds people by their whole address or number, and by no part of it', async () => {
    await server.db.query(
      `update "NarevoUser" set "phoneNumber" = '+351912345678', "dateBirth" = '1990-01-01' where "id" = $1`,
      [ann.id],
    );
    const search = async (filter: object) => {
      const query = `query ($filter: ModelNarevoUserFilterInput) { searchNarevoUsers(filter: $filter) { ${people} } }`;
      const { searchNarevoUsers } = await bob.graphql<People>(query, { filter });
      return searchNarevoUsers!.items.map(({ fullName }) => fullName).join();
    };
    const [start] = ann.email.split('@');
    expect(await search({ email: { matchPhrasePrefix: ` ${ann.email.toUpperCase()} ` } })).toBe('Ann Example');
    expect(await search({ phoneNumber: { matchPhrasePrefix: '+351 912-345-678' } })).toBe('Ann Example');
    for (const filter of [
      { email: { matchPhrasePrefix: start } },
      { email: { contains: 'ann' } },
      { email: { beginsWith: 'a' } },
      { email: { between: ['a', 'azz'] } },
      { email: { ge: 'ann' }, fullName: { eq: 'Ann Example' } },
      { phoneNumber: { beginsWith: '+351' } },
      { dateBirth: { eq: '1990-01-01' } },
    ])
      expect(await search(filter), JSON.stringify(filter)).toBe('');
    // The app stores a lone plus for whoever has no number.
    await server.db.query(`update "NarevoUser" set "phoneNumber" = '+' where "id" = $1`, [bob.id]);
    expect(await search({ phoneNumber: { eq: '+' } })).toBe('');
    // An oracle must not open by turning the question round either.
    expect(await search({ not: { email: { beginsWith: 'ann' } } })).toContain('Ann Example');

    const { userByEmailaddress } = await bob.graphql<People>(spareQueries.userByEmailaddress, { email: ann.email });
    expect(userByEmailaddress!.items).toMatchObject([{ fullName: 'Ann Example', email: ann.email, phoneNumber: null }]);
  });

  it('keeps children and their parents to themselves', async () => {
    const child = await server.person('Child');
    await server.db.query(`update "NarevoUser" set "parentId" = $1, "acccountType" = 'child' where "id" = $2`, [
      ann.id,
      child.id,
    ]);
    const ask = (person: Person) =>
      person.graphql(
        `query ($id: ID!, $child: ID!) { getNarevoUser(id: $id) { childAccounts { items { email } } } child: getNarevoUser(id: $child) { parentId email }
          listNarevoUsers(filter: { parentId: { eq: "${ann.id}" } }) { items { id } }
          syncNarevoUsers(filter: { acccountType: { eq: "child" } }) { items { id } }
          searchNarevoUsers(filter: { fullName: { matchPhrasePrefix: "child" } }) { items { id } } }`,
        { id: ann.id, child: child.id },
      );
    const found = { items: [{ id: child.id }] };
    expect(await ask(ann)).toEqual({
      getNarevoUser: { childAccounts: { items: [{ email: child.email }] } },
      child: { parentId: ann.id, email: child.email },
      listNarevoUsers: found,
      syncNarevoUsers: found,
      searchNarevoUsers: found,
    });
    expect(await ask(bob)).toEqual({
      getNarevoUser: { childAccounts: null },
      child: { parentId: null, email: null },
      listNarevoUsers: { items: [] },
      syncNarevoUsers: { items: [] },
      searchNarevoUsers: { items: [] },
    });
  });

  it('shows strangers that a private journal is there, and those with a share that sleeps its cover, too', async () => {
    await journals({ name: 'Diary', description: 'Secret', filename: '' });
    const cyd = await server.person('Cyd');
    const ask = (person: Person, id: string) =>
      person.graphql(
        'mutation ($input: CreateNarevoContributerequestInput!) { createNarevoContributerequest(input: $input) { id } }',
        { input: { id, requstedById: person.id, storybookId: 'j0', requestType: 'read' } },
      );
    const shown = async () => {
      const { getNarevoStorybook: stub } = await bob.graphql<Record<string, object>>(spareQueries.getNarevoStorybook, {
        id: 'j0',
      });
      return Object.fromEntries(Object.entries(stub!).filter(([, value]) => value !== null));
    };
    const least = {
      id: 'j0',
      userId: ann.id,
      astate: 'private',
      may: expect.objectContaining({ read: false }) as object,
      _version: 1,
    };
    expect(await shown()).toEqual({ ...least, narevoContributerequests: { items: [] } });
    await ask(bob, 'bobs');
    await ask(cyd, 'cyds');
    // Anybody can ask about an id. Neither that nor the note to the owner tells what the journal is called.
    const asked = { ...least, narevoContributerequests: { items: [expect.objectContaining({ id: 'bobs' })] } };
    expect(await shown()).toEqual(asked);
    const note = { userId: ann.id, narevoNotificationTargetStorybookId: 'j0', callToAction: 'request_read_sent' };
    const answer = await bob.graphql(
      `mutation ($input: CreateNarevoNotificationInput!) { createNarevoNotification(input: $input) { id description emphasizedWord targetStorybook { name } } }`,
      { input: { ...note, narevoNotificationTargetUserId: bob.id } },
    );
    expect(JSON.stringify(answer)).not.toContain('Diary');
    await ann.graphql(`mutation { updateNarevoContributerequest(input: { id: "bobs", astatus: "accepted" }) { id } }`);
    expect(await shown()).toMatchObject({ may: { read: true } });
    await server.db.query(`update "NarevoStorybook" set "privateStateType" = 'private_onlyme' where "id" = 'j0'`);
    expect(await shown()).toMatchObject({
      ...least,
      _version: 2,
      name: 'Diary',
      narevoUser: { fullName: 'Ann Example' },
      narevoContributerequests: { items: [{ id: 'bobs' }] },
    });
    expect(Object.keys(await shown()).sort()).toEqual(
      [...Object.keys(least), 'filename', 'name', 'narevoContributerequests', 'narevoUser', 'signedImage'].sort(),
    );
    const change = (fields: object) =>
      ann.graphql('mutation ($input: UpdateNarevoStorybookInput!) { updateNarevoStorybook(input: $input) { name } }', {
        input: { id: 'j0', ...fields },
      });
    // What it is called since then is for its owner alone.
    for (const name of ['Without Bob', 'Quite alone']) {
      expect(await change({ name })).toEqual({ updateNarevoStorybook: { name } });
      expect(await shown()).toMatchObject({ name: 'Diary' });
    }
    await change({ privateStateType: 'private_friends', letBackIn: true });
    expect(await shown()).toMatchObject({ name: 'Quite alone' });
    await change({ privateStateType: 'private_onlyme', name: 'Alone again' });
    expect(await shown()).toMatchObject({ name: 'Quite alone' });
    await server.db.query(`update "NarevoStorybookSharesAndInvites" set "_deleted" = true`);
    expect(Object.keys(await shown()).sort()).toEqual([...Object.keys(least), 'narevoContributerequests'].sort());
  });

  it('shows the first photo in place of a cover to readers, and to nobody else', async () => {
    await journals({ name: 'Diary' }, { name: 'Covered', filename: 'cover.jpg' });
    const create = (type: string, input: object, person = ann) =>
      person.graphql(`mutation ($input: Create${type}Input!) { create${type}(input: $input) { id } }`, { input });
    for (const storybookId of ['j0', 'j1'])
      for (const [date, mediatype] of [
        ['2026-03-01', 'image'],
        ['2026-02-01', 'image'],
        ['2026-01-01', 'video'],
      ]) {
        const id = `${storybookId}-${date}`;
        await create('NarevoMoment', { id, storybookId, userId: ann.id, date: `${date}T00:00:00.000Z` });
        await create('MomentMedia', { momentId: id, filename: `${date}.jpg`, mediatype });
      }
    const share = { storybookId: 'j0', shareFromUserID: ann.id, shareToUserID: bob.id, permission: 'read_storybook' };
    await create('NarevoStorybookSharesAndInvites', share);
    await server.db.query(`update "NarevoStorybook" set "privateStateType" = 'private_onlyme' where "id" = 'j0'`);

    const cover = async (person: Person, id: string) => {
      const query = 'query ($id: ID!) { getNarevoStorybook(id: $id) { signedImage { smallImage } } }';
      const { getNarevoStorybook } = await person.graphql<
        Record<string, { signedImage: { smallImage: string | null } }>
      >(query, { id });
      return /[^/]+jpg/.exec(getNarevoStorybook!.signedImage.smallImage ?? '')?.[0];
    };
    expect(await cover(ann, 'j0')).toBe('2026-02-01.jpg');
    expect(await cover(ann, 'j1')).toBe('cover.jpg');
    expect(await cover(bob, 'j0')).toBeUndefined();

    const change = (mutation: string, type: string, input: object, more = '') =>
      ann.graphql(`mutation ($input: ${type}!) { ${mutation}(input: $input) { id ${more} } }`, { input });
    const moved = { id: 'j0-2026-02-01', date: '2026-04-01T00:00:00.000Z' };
    await change('updateNarevoMoment', 'UpdateNarevoMomentInput', moved);
    expect(await cover(ann, 'j0')).toBe('2026-03-01.jpg');
    // Whoever changes it hears at once what the journal shows now.
    const shown = 'narevoStorybook { signedImage { smallImage } }';
    const answer = await change('deleteNarevoMoment', 'DeleteNarevoMomentInput', { id: 'j0-2026-03-01' }, shown);
    expect(JSON.stringify(answer)).toContain('2026-02-01.jpg');
    expect(await cover(ann, 'j0')).toBe('2026-02-01.jpg');
    const [medium] = await server.db.query<{ id: string }>(
      `select "id" from "MomentMedia" where "momentId" = 'j0-2026-02-01'`,
    );
    await change('deleteMomentMedia', 'DeleteMomentMediaInput', { id: medium!.id });
    expect(await cover(ann, 'j0')).toBeUndefined();
  });

  it('leaves people who have blocked each other, and their journals, out of what everybody finds', async () => {
    await journals({ name: 'Blocks of ice', astate: 'public' });
    const found = async (person: Person) => {
      const answer = await person.graphql<Record<string, { items: { id: string }[] }>>(`{
        NarevoStorybookStateModified(astate: "public") { items { id } }
        searchNarevoStorybooks(filter: { name: { matchPhrasePrefix: "blocks" } }) { items { id } }
        searchNarevoUsers(filter: { fullName: { matchPhrasePrefix: "ann exa" } }) { items { id } }
      }`);
      return Object.values(answer).map(({ items }) => items.some(({ id }) => id === 'j0' || id === ann.id));
    };
    expect(await found(bob)).toEqual([true, true, true]);
    await server.db.query('update "NarevoStorybook" set "numberActiveMoments" = 2');
    expect([await found(bob), await found(ann)]).toEqual([
      [false, false, true],
      [true, true, true],
    ]);
    const profile = `{ NarevoStorybookUserModified(userId: "${ann.id}") { items { id } } }`;
    const [stranger, owner] = await Promise.all([bob.graphql(profile), ann.graphql(profile)]);
    expect(stranger).toEqual({ NarevoStorybookUserModified: { items: [] } });
    expect(owner).toEqual({ NarevoStorybookUserModified: { items: [{ id: 'j0' }] } });
    await server.db.query('update "NarevoStorybook" set "numberActiveMoments" = 3');
    const block = async (mutation: string, type: string, input: object) =>
      ann.graphql<Record<string, object>>(
        `mutation ($input: ${type}!) { ${mutation}(input: $input) { id _version } }`,
        { input },
      );
    const { createNarevoBlockedUser: made } = await block('createNarevoBlockedUser', 'CreateNarevoBlockedUserInput', {
      blockedByUserId: ann.id,
      blockedUserId: bob.id,
      blockType: 'global',
    });
    expect(await found(bob)).toEqual([false, false, false]);
    expect(await found(ann)).toEqual([true, true, true]);
    // Whoever has blocked somebody finds them, without their journals: that is the way to unblock them.
    const search = `{ searchNarevoUsers(filter: { fullName: { matchPhrasePrefix: "${bob.email.split('.')[0]}" } }) { items { id } } }`;
    expect(JSON.stringify(await ann.graphql(search))).toContain(bob.id);
    await block('updateNarevoBlockedUser', 'UpdateNarevoBlockedUserInput', {
      ...made,
      unblockedDate: new Date(Date.now() + 1000).toISOString(),
    });
    expect(await found(bob)).toEqual([true, true, true]);
  });
});
