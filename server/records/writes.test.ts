import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';

import type { RecordName } from '../../schema/index.ts';
import { mutations } from '../../src/graphql/mutations.ts';
import { blocked } from '../rules/fragments.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { refusalOf, storeRow } from '../testing/rows.ts';

let server: TestServer;
let ann: Person;
let bob: Person;
let cyd: Person;

type Fields = Record<string, unknown>;

const write = (kind: string, record: RecordName, selection = 'id') =>
  `mutation ($input: ${kind}${record}Input!) { done: ${kind.toLowerCase()}${record}(input: $input) { ${selection} } }`;

const done = async (person: Person, kind: string, record: RecordName, input: Fields, selection?: string) =>
  (await person.graphql<{ done: Fields }>(write(kind, record, selection), { input })).done;
const refused = (person: Person, kind: string, record: RecordName, input: Fields) =>
  person.refusal(write(kind, record), { input });

const stored = async (record: RecordName, id: string) =>
  (await server.db.query(`select * from "${record}" where "id" = $1`, [id]))[0]!;

beforeAll(async () => {
  server = await testServer();
  [ann, bob, cyd] = await Promise.all([server.person('Ann'), server.person('Bob'), server.person('Cyd')]);
});
afterAll(() => server.stop());

/** A journal of Ann's with one moment, new for each test. */
beforeEach(async () => {
  await server.db.query(
    'truncate "NarevoStorybook", "NarevoMoment", "NarevoLike", "NarevoStorybookSharesAndInvites", "NarevoStorybookLink"',
  );
  await done(ann, 'Create', 'NarevoStorybook', {
    id: 'j',
    userId: ann.id,
    name: 'Diary',
    astate: 'private',
    privateStateType: 'private_onlyme',
    commenting: true,
  });
  await done(ann, 'Create', 'NarevoMoment', { id: 'm', userId: ann.id, storybookId: 'j', title: 'First' });
});

const share = (to: Person, permission: string, from = ann) =>
  done(from, 'Create', 'NarevoStorybookSharesAndInvites', {
    storybookId: 'j',
    shareFromUserID: from.id,
    shareToUserID: to.id,
    permission,
  });

describe('a write', () => {
  it('takes the loose values that clients send', async () => {
    expect(await stored('NarevoStorybook', 'j')).toMatchObject({ commenting: 'true' });
    await done(bob, 'Create', 'NarevoStorybookreporting', {
      id: 'r',
      reportedStorybookId: 'j',
      reporterId: bob.id,
      reason: 'Spam',
      timeOfReport: 1_790_000_000,
    });
    expect(await stored('NarevoStorybookreporting', 'r')).toMatchObject({
      timeOfReport: '1790000000',
      reportStatus: 'pending',
    });
    await done(bob, 'Create', 'NarevoUserfollower', { followerId: bob.id, userId: ann.id });
    expect(
      await ann.graphql(
        `query { NarevoNotificationsByUser(userId: "${ann.id}") { items { isRead targetStorybook { id } } } }`,
        { unknown: [1] },
      ),
    ).toEqual({
      NarevoNotificationsByUser: { items: [{ isRead: false, targetStorybook: null }] },
    });
    await done(ann, 'Update', 'NarevoUser', { id: ann.id, phoneNumber: '+', aboutMe: 'Hello' });
    await done(ann, 'Update', 'NarevoUser', { id: ann.id, aboutMe: null });
    expect(await stored('NarevoUser', ann.id)).toMatchObject({ aboutMe: null, email: ann.email });
  });

  it.each<[string, RecordName, Fields]>([
    ['an unknown field', 'NarevoMoment', { id: 'm', nonsense: 1 }],
    ['a list for a text', 'NarevoMoment', { id: 'm', title: ['a'] }],
    ['a text that is no time', 'NarevoMoment', { id: 'm', date: 'yesterday' }],
    ['nothing where something is needed', 'NarevoMoment', { id: 'm', date: null }],
    ['an unknown choice', 'MomentMedia', { id: 'm', mediatype: 'hologram' }],
    ['a character that cannot be stored', 'NarevoMoment', { id: 'm', title: 'a\0b' }],
    ['an id that is a path', 'NarevoMoment', { id: '../m' }],
    ['a title of many pages', 'NarevoMoment', { id: 'm', title: 'a'.repeat(5001) }],
    ['a comment of many pages', 'NarevoComment', { id: 'c', acomment: 'a'.repeat(30_001) }],
  ])('refuses %s', async (_, record, input) => {
    expect(await refused(ann, 'Update', record, input)).toBe('badInput');
  });

  it('that is refused answers with null and an error', async () => {
    const response = await bob.fetch('/graphql', {
      method: 'POST',
      body: JSON.stringify({
        query: write('Update', 'NarevoStorybook'),
        variables: { input: { id: 'j', name: 'Mine' } },
      }),
    });
    expect(await response.json()).toMatchObject({
      data: { done: null },
      errors: [{ path: ['done'], extensions: { code: 'notAllowed' } }],
    });
    expect(await stored('NarevoStorybook', 'j')).toMatchObject({ name: 'Diary', _version: 1 });
  });

  it('that comes twice stores one record and changes nothing', async () => {
    const input = { id: 'again', userId: ann.id, storybookId: 'j', title: 'Once' };
    await done(ann, 'Create', 'NarevoMoment', input);
    expect(await done(ann, 'Create', 'NarevoMoment', { ...input, title: 'Twice' }, 'title _version')).toEqual({
      title: 'Once',
      _version: 1,
    });
    expect(await refused(bob, 'Create', 'NarevoMoment', { ...input, userId: bob.id })).toBe('notAllowed');
  });

  it('changes exactly the fields it carries, also with an old version', async () => {
    await done(ann, 'Update', 'NarevoMoment', { id: 'm', title: 'From the phone', _version: 1 });
    await done(ann, 'Update', 'NarevoMoment', { id: 'm', location: 'From the tablet', _version: 1 });
    expect(await stored('NarevoMoment', 'm')).toMatchObject({
      title: 'From the phone',
      location: 'From the tablet',
      _version: 3,
    });
  });

  /** Changes the moment and gives its answer, or the code of the refusal. */
  async function change(fields: Fields, extensions: object): Promise<unknown> {
    const query = write('Update', 'NarevoMoment', Object.keys(fields).join(' '));
    const body = { query, variables: { input: { id: 'm', ...fields } }, extensions };
    const reply = await ann.fetch('/graphql', { method: 'POST', body: JSON.stringify(body) });
    const { errors, data } = (await reply.json()) as { errors?: { extensions: Fields }[]; data: { done: Fields } };
    return errors?.[0]?.extensions['code'] ?? data.done;
  }

  it('that comes again after somebody has written something newer does not bring back the old', async () => {
    const [phone, tablet] = [{ title: 'From the phone' }, { title: 'From the tablet' }];
    await change(phone, { writeId: 'the-write-of-the-phone' });
    await change(tablet, { writeId: 'the-write-of-the-tablet' });
    expect(await change(phone, { writeId: 'the-write-of-the-phone' })).toEqual(tablet);
  });

  it('does not replace a description that its writer has not seen', async () => {
    const [phone, tablet, both] = ['Phone', 'Tablet', 'Both'].map((text) => ({ description: `<p>${text}</p>` }));
    expect(await change(phone!, { seen: '' })).toEqual(phone);
    expect(await change(tablet!, { seen: '' })).toBe('changed');
    // It has arrived already.
    expect(await change(phone!, { seen: '' })).toEqual(phone);
    expect(await change(both!, { seen: phone!.description })).toEqual(both);
  });

  it('does not touch what the server keeps', async () => {
    await done(ann, 'Update', 'NarevoStorybook', {
      id: 'j',
      createdAt: 'x',
      _version: 99,
      asearch: 'x',
      numberActiveMoments: 99,
      isFeatured: true,
      name: 'New Name',
    });
    expect(await stored('NarevoStorybook', 'j')).toMatchObject({
      _version: 2,
      asearch: 'new name',
      numberActiveMoments: 1,
      isFeatured: null,
    });
    await done(ann, 'Update', 'NarevoUser', { id: ann.id, email: 'other@example.com', isSuperuser: true });
    expect(await stored('NarevoUser', ann.id)).toMatchObject({ email: ann.email, isSuperuser: false });
  });

  it('that announces a deletion takes the record from everybody else at once', async () => {
    await share(bob, 'read_storybook');
    const read = () => bob.graphql('{ moment: getNarevoMoment(id: "m") { title _deleted } }');
    expect(await read()).toEqual({ moment: { title: 'First', _deleted: null } });
    const marked = await done(ann, 'Update', 'NarevoMoment', { id: 'm', deleteTime: 1_790_000_000 }, 'id deleteTime');
    expect(marked).toEqual({ id: 'm', deleteTime: 1_790_000_000 });
    expect(await read()).toEqual({ moment: { title: null, _deleted: true } });
    await done(ann, 'Delete', 'NarevoMoment', { id: 'm' });
    const born = { id: 'born', userId: ann.id, storybookId: 'j', deleteTime: 1_790_000_000 };
    expect(await done(ann, 'Create', 'NarevoMoment', born, 'deleteTime')).toEqual({ deleteTime: null });
  });

  it('cannot speak for somebody else, or move what it owns', async () => {
    await share(bob, 'edit_storybook');
    for (const [record, input] of [
      ['NarevoStorybook', { userId: ann.id, astate: 'private' }],
      ['NarevoMoment', { userId: ann.id, storybookId: 'j' }],
      ['NarevoComment', { userId: ann.id, momentId: 'm' }],
      ['NarevoLike', { userId: ann.id, momentId: 'm', likeType: 'moment' }],
      ['NarevoUserfollower', { followerId: ann.id, userId: cyd.id }],
      ['NarevoNotification', { userId: cyd.id, narevoNotificationTargetUserId: ann.id, callToAction: 'following' }],
      [
        'NarevoStorybookSharesAndInvites',
        { storybookId: 'j', shareFromUserID: ann.id, shareToUserID: cyd.id, permission: 'edit_storybook' },
      ],
      ['NarevoStorybookreporting', { reportedStorybookId: 'j', reporterId: ann.id, reason: 'x' }],
    ] satisfies [RecordName, Fields][])
      expect(await refused(bob, 'Create', record, input), record).toBe('notAllowed');
    expect(await refused(bob, 'Update', 'NarevoStorybook', { id: 'j', userId: bob.id })).toBe('notAllowed');
    expect(await refused(bob, 'Update', 'NarevoMoment', { id: 'm', storybookId: 'elsewhere' })).toBe('notAllowed');

    await done(bob, 'Create', 'NarevoStorybook', { id: 'own', userId: bob.id, astate: 'private' });
    for (const [record, input, moved] of [
      ['NarevoInvite', { sharerId: bob.id }, { sharerId: ann.id }],
      ['NarevoContributerequest', { requstedById: bob.id }, { requstedById: cyd.id }],
      ['NarevoStorybookLink', { link: 'x', permission: 'read_storybook' }, { storybookId: 'j' }],
      ['NarevoUserEbook', { userId: bob.id, ebookThemeId: '-' }, { userId: ann.id }],
    ] satisfies [RecordName, Fields, Fields][]) {
      const made = await done(bob, 'Create', record, { ...input, storybookId: 'own' });
      expect(await refused(bob, 'Update', record, { ...made, ...moved }), record).toBe('notAllowed');
    }
  });

  it('answers with what the app needs to show it', async () => {
    const moment = await ann.graphql(mutations.createNarevoMoment, {
      input: { userId: ann.id, storybookId: 'j', description: '<b onclick="x()">Hi</b>' },
    });
    expect(moment).toMatchObject({
      createNarevoMoment: { narevoUser: { fullName: 'Ann' }, description: '<b>Hi</b>', media: { items: [] } },
    });
    const acomment = 'Fish & chips <3, a<b and b>c';
    const comment = { userId: ann.id, momentId: 'm', acomment };
    expect(await done(ann, 'Create', 'NarevoComment', comment, 'acomment')).toEqual({ acomment });
    const media = await ann.graphql<{ createMomentMedia: { signedMedia: Record<string, string> } }>(
      mutations.createMomentMedia,
      {
        input: { momentId: 'm', filename: 'rose.jpg', mediatype: 'image' },
      },
    );
    expect(media.createMomentMedia.signedMedia['largeImage']).toContain('rose.jpg');
  });
});

describe('journals', () => {
  it('count their moments, however many come at once, and have changed with the last of them', async () => {
    const ids = Array.from({ length: 20 }, (_, at) => `m${at}`);
    await Promise.all(ids.map((id) => done(ann, 'Create', 'NarevoMoment', { id, userId: ann.id, storybookId: 'j' })));
    await Promise.all(ids.slice(5).map((id) => done(ann, 'Delete', 'NarevoMoment', { id })));
    const newest = (await Promise.all(ids.map((id) => stored('NarevoMoment', id))))
      .map((moment) => String(moment['createdAt']))
      .toSorted()
      .at(-1);
    expect(await stored('NarevoStorybook', 'j')).toMatchObject({ numberActiveMoments: 6, modified: newest });
  });

  it('count a view for whoever reads them, whatever number is sent', async () => {
    await share(bob, 'read_storybook');
    await done(bob, 'Update', 'NarevoStorybook', { id: 'j', aviews: 5000 });
    await done(ann, 'Update', 'NarevoStorybook', { id: 'j', aviews: 0 });
    expect(await stored('NarevoStorybook', 'j')).toMatchObject({ aviews: 2 });
    expect(await refused(cyd, 'Update', 'NarevoStorybook', { id: 'j', aviews: 1 })).toBe('notAllowed');
    expect(await refused(bob, 'Update', 'NarevoStorybook', { id: 'j', aviews: 1, name: 'Mine' })).toBe('notAllowed');
  });

  it('go to the bin by their owner’s hand, and stay there for 30 days whatever time is sent', async () => {
    await share(bob, 'edit_storybook');
    const bin = { id: 'j', deleteFlag: true, deleteTime: 1 };
    expect(await refused(bob, 'Update', 'NarevoStorybook', bin)).toBe('notAllowed');
    await done(bob, 'Update', 'NarevoStorybook', { id: 'j', deleteFlag: false, name: 'Mended' });
    await done(ann, 'Update', 'NarevoStorybook', bin);
    await done(ann, 'Update', 'NarevoStorybook', { id: 'j', deleteTime: 1 });
    const { deleteTime } = await stored('NarevoStorybook', 'j');
    expect(Math.round((Number(deleteTime) - Date.now() / 1000) / 86_400)).toBe(30);
    expect(await refused(bob, 'Update', 'NarevoStorybook', { id: 'j', deleteFlag: null })).toBe('notAllowed');
    await done(ann, 'Update', 'NarevoStorybook', { id: 'j', deleteFlag: null, deleteTime: null });
    expect(await stored('NarevoStorybook', 'j')).toMatchObject({ deleteFlag: null, deleteTime: null, name: 'Mended' });
  });

  it('become templates or blocked only by those who may', async () => {
    for (const astate of ['public-template', 'private-template', 'blocked']) {
      expect(await refused(ann, 'Update', 'NarevoStorybook', { id: 'j', astate })).toBe('notAllowed');
      expect(await refused(ann, 'Create', 'NarevoStorybook', { userId: ann.id, astate })).toBe('notAllowed');
    }
    await share(bob, 'read_storybook');
    await server.db.query(`update "NarevoStorybook" set "astate" = 'blocked' where "id" = 'j'`);
    expect(await refused(ann, 'Update', 'NarevoStorybook', { id: 'j', astate: 'public' })).toBe('notAllowed');
    expect(await bob.graphql('{ getNarevoStorybook(id: "j") { astate narevoMoments { items { id } } } }')).toEqual({
      getNarevoStorybook: { astate: 'blocked', narevoMoments: null },
    });
  });

  it('know moments without a title by the new name of whoever wrote them', async () => {
    const titles = async () =>
      (await server.db.query('select "title" from "NarevoMoment" order by "id"')).map(({ title }) => title);
    await done(ann, 'Create', 'NarevoMoment', { id: 'n', userId: ann.id, storybookId: 'j', title: 'Ann' });
    await done(ann, 'Update', 'NarevoUser', { id: ann.id, fullName: 'Ann Fern' });
    expect(await titles()).toEqual(['First', 'Ann Fern']);
    await done(ann, 'Update', 'NarevoUser', { id: ann.id, fullName: 'Ann' });
    expect(await titles()).toEqual(['First', 'Ann']);
  });

  it('of a child are open to the parent account, whomever the child blocks', async () => {
    await server.db.query(`update "NarevoUser" set "parentId" = $1, "acccountType" = 'child' where "id" = $2`, [
      cyd.id,
      ann.id,
    ]);
    const block = await done(ann, 'Create', 'NarevoBlockedUser', { blockedByUserId: ann.id, blockedUserId: cyd.id });
    expect(await cyd.graphql('{ momentsOfStory(storybookId: "j") { items { id } } }')).toEqual({
      momentsOfStory: { items: [{ id: 'm' }] },
    });
    await done(ann, 'Delete', 'NarevoBlockedUser', block);
    await done(cyd, 'Update', 'NarevoUser', { id: ann.id, fullName: 'Ann' });
    expect(await refused(ann, 'Update', 'NarevoUser', { id: ann.id, acccountType: 'parent' })).toBe('notAllowed');
    expect(await refused(ann, 'Update', 'NarevoUser', { id: ann.id, parentId: null })).toBe('notAllowed');
    expect(await refused(bob, 'Update', 'NarevoUser', { id: bob.id, acccountType: 'child' })).toBe('notAllowed');
    await server.db.query(`update "NarevoUser" set "parentId" = null, "acccountType" = 'normal' where "id" = $1`, [
      ann.id,
    ]);
  });
});

describe('likes', () => {
  const like = { momentId: 'm', likeType: 'moment' };

  it('are one for each person and target, and come back after they were taken away', async () => {
    const mine = { ...like, userId: ann.id };
    await done(ann, 'Create', 'NarevoLike', { ...mine, id: 'l1', reaction: 'like' });
    expect(await done(ann, 'Create', 'NarevoLike', { ...mine, id: 'l2', reaction: 'love' }, 'id reaction')).toEqual({
      id: 'l1',
      reaction: 'love',
    });
    // Announced to leave, and then wanted again before the delete has come.
    await done(ann, 'Update', 'NarevoLike', { id: 'l1', deleteTime: 1_790_000_000 });
    expect(await done(ann, 'Create', 'NarevoLike', { ...mine, id: 'l3' })).toEqual({ id: 'l3' });
    await done(ann, 'Delete', 'NarevoLike', { id: 'l1' });
    await done(ann, 'Delete', 'NarevoLike', { id: 'l3' });
    expect(await done(ann, 'Create', 'NarevoLike', { ...mine, id: 'l4' })).toEqual({ id: 'l4' });
    const { momentsOfStory } = await ann.graphql(
      '{ momentsOfStory(storybookId: "j") { items { likes { items { id } } } } }',
    );
    expect(momentsOfStory).toEqual({ items: [{ likes: { items: [{ id: 'l4' }] } }] });
  });

  it('stay one when they come at once', async () => {
    const ids = await Promise.all(
      Array.from({ length: 10 }, (_, at) =>
        done(ann, 'Create', 'NarevoLike', { ...like, userId: ann.id, id: `at-once-${at}` }),
      ),
    );
    expect(new Set(ids.map(({ id }) => id)).size).toBe(1);
  });

  it('are of a journal or of a moment', async () => {
    expect(await refused(ann, 'Create', 'NarevoLike', { ...like, userId: ann.id, storybookId: 'j' })).toBe('badInput');
    expect(await refused(ann, 'Create', 'NarevoLike', { ...like, userId: ann.id, momentId: '-' })).toBe('badInput');
  });
});

it('no record takes the name that links to nothing have', async () => {
  for (const id of ['-', 'storyID'])
    expect(await refused(cyd, 'Create', 'NarevoStorybook', { id, userId: cyd.id, astate: 'public' })).toBe('badInput');
  expect(await refused(cyd, 'Create', 'NarevoMoment', { id: '-', userId: cyd.id, storybookId: 'j' })).toBe('badInput');
});

it('no journal, team or sub-group takes the id of another: it would get its chat, or what lies under it', async () => {
  await storeRow(server.db, 'NarevoTeam', { id: 'anns', createdByUserId: ann.id });
  await storeRow(server.db, 'NarevoGroups', { id: 'altos', narevoTeamId: 'anns' });
  const answers = [await refusalOf(bob, 'createNarevoTeam', { id: 'j', createdByUserId: bob.id })];
  await storeRow(server.db, 'NarevoTeam', { id: 'bobs', createdByUserId: bob.id });
  for (const id of ['anns', 'j'])
    answers.push(await refusalOf(bob, 'createNarevoGroups', { id, narevoTeamId: 'bobs', groupName: 'Mine' }));
  for (const id of ['anns', 'altos'])
    answers.push(await refusalOf(bob, 'createNarevoStorybook', { id, userId: bob.id, astate: 'private' }));
  answers.push(await refusalOf(bob, 'createNarevoGroupChat', { groupId: 'j', teamId: 'bobs' }));
  // Whoever follows a link into Ann's team would accept this with it.
  answers.push(await refusalOf(bob, 'createNarevoTeamInvites', { id: 'anns', teamId: 'bobs', userId: cyd.id }));
  expect(answers).toEqual(Array(7).fill('notAllowed'));
  await server.db.query('truncate "NarevoTeam", "NarevoGroups"');
});

it('no write gives its maker the right to make it', async () => {
  await done(ann, 'Create', 'NarevoTeam', { id: 'team', createdByUserId: ann.id });
  await done(cyd, 'Create', 'NarevoTeam', { id: 'mine', createdByUserId: cyd.id });
  await done(ann, 'Update', 'NarevoStorybook', { id: 'j', astate: 'team', privateStateType: null });
  for (const [record, input] of [
    [
      'NarevoStorybookSharesAndInvites',
      { storybookId: 'j', shareFromUserID: cyd.id, shareToUserID: cyd.id, permission: 'edit_storybook' },
    ],
    ['NarevoParentTeams', { teamId: 'team', parentId: cyd.id, roleId: 'narevo-team-admin' }],
    ['NarevoTeamUsers', { teamId: 'team', userId: cyd.id, roleId: 'narevo-team-admin' }],
    ['NarevoTeamStorybooks', { teamId: 'mine', storybookId: 'j', groupId: 'mine' }],
  ] satisfies [RecordName, Fields][])
    expect(await refused(cyd, 'Create', record, input), record).toBe('notAllowed');
});

describe('shares', () => {
  const reads = async (person: Person) => {
    const { getNarevoStorybook } = await person.graphql<{ getNarevoStorybook: { narevoMoments: object | null } }>(
      '{ getNarevoStorybook(id: "j") { narevoMoments { items { id } } } }',
    );
    return getNarevoStorybook.narevoMoments !== null;
  };
  const take = (person: Person, permission: string, signupUrl: string) => ({
    storybookId: 'j',
    shareFromUserID: ann.id,
    shareToUserID: person.id,
    permission,
    signupUrl,
  });

  it('open a journal that was for its owner only, and sleep while it is so again', async () => {
    expect(await reads(bob)).toBe(false);
    await share(bob, 'edit_storybook');
    expect(await reads(bob)).toBe(true);
    await done(ann, 'Update', 'NarevoStorybook', { id: 'j', privateStateType: 'private_onlyme' });
    expect(await reads(bob)).toBe(false);
    expect(await refused(bob, 'Update', 'NarevoMoment', { id: 'm', title: 'x' })).toBe('notAllowed');
    await done(ann, 'Update', 'NarevoStorybook', { id: 'j', privateStateType: 'private_friends', letBackIn: true });
    expect(await reads(bob)).toBe(true);
  });

  it('with an address take nothing from whoever can do more already', async () => {
    const { id } = await share(bob, 'write_book');
    const byAddress = (permission: string) =>
      done(ann, 'Create', 'NarevoStorybookSharesAndInvites', {
        ...take(bob, permission, ''),
        shareToUserID: bob.email,
      });
    expect(await byAddress('read_storybook')).toEqual({ id });
    await done(bob, 'Create', 'NarevoMoment', { userId: bob.id, storybookId: 'j' });
    await byAddress('edit_storybook');
    await done(bob, 'Update', 'NarevoStorybook', { id: 'j', name: 'Ours' });
  });

  it('reach an address, whether its owner has an account already or gets one later', async () => {
    const later = 'later@example.com';
    for (const address of [bob.email.toUpperCase(), later])
      await done(ann, 'Create', 'NarevoStorybookSharesAndInvites', {
        storybookId: 'j',
        shareFromUserID: ann.id,
        shareToUserID: address,
        sharedToEmailAddress: address,
        permission: 'read_storybook',
      });
    expect(await reads(bob)).toBe(true);
    expect(await reads(await server.person('Later', later))).toBe(true);

    // No editor lets somebody in whom the owner doesn't see among those with access.
    const hidden = { storybookId: 'j', shareFromUserID: ann.id, sharedToEmailAddress: 'hidden@example.com' };
    const input = { ...hidden, permission: 'edit_storybook' };
    expect(await done(ann, 'Create', 'NarevoStorybookSharesAndInvites', input, 'shareToUserID')).toEqual({
      shareToUserID: 'hidden@example.com',
    });
  });

  it('count by the newest, whatever time they claim, and end with it', async () => {
    const forever = { modified: '9999-01-01T00:00:00.000Z', created: '9999-01-01T00:00:00.000Z' };
    await done(ann, 'Create', 'NarevoStorybookSharesAndInvites', {
      ...take(bob, 'edit_storybook', ''),
      ...forever,
    });
    const { id } = await share(bob, 'read_storybook');
    expect(await refused(bob, 'Update', 'NarevoStorybook', { id: 'j', name: 'x' })).toBe('notAllowed');
    expect(await reads(bob)).toBe(true);
    await done(ann, 'Delete', 'NarevoStorybookSharesAndInvites', { id });
    expect(await reads(bob)).toBe(false);

    // An older one that was changed last is the newest, and giving it up brings none of the others back.
    const older = await share(bob, 'write_book');
    await share(bob, 'edit_storybook');
    await done(ann, 'Update', 'NarevoStorybookSharesAndInvites', { id: older.id, permission: 'read_storybook' });
    await done(bob, 'Delete', 'NarevoStorybookSharesAndInvites', { id: older.id });
    expect(await reads(bob)).toBe(false);
  });

  it('are no flood that slows down whoever gets them', async () => {
    const eve = await server.person('Eve');
    const many = Array.from(
      { length: 101 },
      (_, at) => `s${at}: createNarevoStorybookSharesAndInvites(input: $input) { id }`,
    );
    const input = { storybookId: 'j', shareFromUserID: ann.id, shareToUserID: eve.id, permission: 'read_storybook' };
    const query = `mutation ($input: CreateNarevoStorybookSharesAndInvitesInput!) { ${many.join(' ')} }`;
    expect(await ann.refusal(query, { input })).toBe('notAllowed');
    expect((await server.db.query(`select 1 from "NarevoStorybookSharesAndInvites"`)).length).toBe(100);
    expect((await server.db.query(`select 1 from "NarevoNotification" where "userId" = $1`, [eve.id])).length).toBe(1);
  });

  it('are made by whoever follows a stored link, with exactly what it grants', async () => {
    await share(bob, 'edit_storybook');
    await done(bob, 'Create', 'NarevoStorybookLink', {
      storybookId: 'j',
      link: 'https://example.com/write',
      permission: 'write_book',
      linkType: 'storybook',
    });
    for (const input of [
      take(cyd, 'write_book', 'https://example.com/guessed'),
      take(cyd, 'edit_storybook', 'https://example.com/write'),
      take(cyd, 'write_book', ''),
    ])
      expect(await refused(cyd, 'Create', 'NarevoStorybookSharesAndInvites', input)).toBe('notAllowed');
    expect(
      await done(
        cyd,
        'Create',
        'NarevoStorybookSharesAndInvites',
        take(cyd, 'write_book', 'https://example.com/write'),
        'shareFromUserID',
      ),
    ).toEqual({ shareFromUserID: bob.id });
    await done(cyd, 'Create', 'NarevoMoment', { userId: cyd.id, storybookId: 'j' });
  });

  it('that an editor has ended or changed do not come back through an older link', async () => {
    const link = async (permission: string, address: string) => {
      await done(ann, 'Create', 'NarevoStorybookLink', { storybookId: 'j', link: address, permission });
      return (person: Person) =>
        refused(person, 'Create', 'NarevoStorybookSharesAndInvites', take(person, permission, address));
    };
    const follow = await link('edit_storybook', 'https://example.com/old');
    expect(await follow(bob)).toBe('');
    const [{ id } = { id: '' }] = await server.db.query<{ id: string }>(
      'select "id" from "NarevoStorybookSharesAndInvites"',
    );
    const { narevoStorybook } = await done(
      ann,
      'Delete',
      'NarevoStorybookSharesAndInvites',
      { id },
      'narevoStorybook { narevoStorybookLinks { items { link } } }',
    );
    expect(narevoStorybook).toEqual({ narevoStorybookLinks: { items: [{ link: 'https://example.com/old' }] } });
    expect([await follow(bob), await follow(cyd)]).toEqual(['notAllowed', '']);
    // Nor does it raise what somebody may do, even if they leave for it.
    const mine = await share(bob, 'read_storybook');
    expect(await follow(bob)).toBe('notAllowed');
    await done(bob, 'Delete', 'NarevoStorybookSharesAndInvites', mine);
    expect(await follow(bob)).toBe('notAllowed');
    const newer = await link('read_storybook', 'https://example.com/new');
    expect(await newer(bob)).toBe('');
  });

  it('do not come from the link of somebody who has been shown out', async () => {
    await share(bob, 'edit_storybook');
    await done(bob, 'Create', 'NarevoStorybookLink', {
      storybookId: 'j',
      link: 'https://example.com/back',
      permission: 'edit_storybook',
    });
    await server.db.query(`update "NarevoStorybookSharesAndInvites" set "_deleted" = true`);
    for (const person of [bob, cyd])
      expect(
        await refused(
          person,
          'Create',
          'NarevoStorybookSharesAndInvites',
          take(person, 'edit_storybook', 'https://example.com/back'),
        ),
      ).toBe('notAllowed');
  });

  it('that have ended leave no way back through what one wrote', async () => {
    await share(bob, 'write_book');
    const moment = { id: 'bobs', userId: bob.id, storybookId: 'j', title: 'Mine' };
    await done(bob, 'Create', 'NarevoMoment', moment);
    await server.db.query(`update "NarevoStorybookSharesAndInvites" set "_deleted" = true`);
    expect(await refused(bob, 'Create', 'NarevoMoment', moment)).toBe('notAllowed');
    expect(await refused(bob, 'Update', 'NarevoMoment', { id: 'bobs', title: 'x' })).toBe('notAllowed');
  });
});

it('links show to editors and their maker, and those of a public journal end when it is no longer public', async () => {
  await done(ann, 'Update', 'NarevoStorybook', { id: 'j', astate: 'public', privateStateType: null });
  const link = { storybookId: 'j', permission: 'share_story' };
  await done(ann, 'Create', 'NarevoStorybookLink', { ...link, link: 'https://example.com/ann' });
  await done(bob, 'Create', 'NarevoStorybookLink', { ...link, link: 'https://example.com/bob' });
  const links = async (person: Person) => {
    const { getNarevoStorybook: found } = await person.graphql<{
      getNarevoStorybook: { narevoStorybookLinks: { items: { link: string }[] } };
    }>('{ getNarevoStorybook(id: "j") { narevoStorybookLinks { items { link } } } }');
    return found.narevoStorybookLinks.items.map((item) => item.link.slice(-3)).sort();
  };
  expect([await links(ann), await links(bob), await links(cyd)]).toEqual([['ann', 'bob'], ['bob'], []]);
  await done(ann, 'Update', 'NarevoStorybook', { id: 'j', astate: 'private', privateStateType: 'private_friends' });
  expect(await links(ann)).toEqual([]);
});

it('whoever asks for the same again waits for the answer to the first request', async () => {
  const ask = (requestType: string) =>
    done(cyd, 'Create', 'NarevoContributerequest', { storybookId: 'j', requstedById: cyd.id, requestType });
  const all = await Promise.all(Array.from({ length: 8 }, () => ask('read')));
  const [first = {}] = all;
  expect(all).toEqual(Array(8).fill(first));
  expect(await ask('contribute')).not.toEqual(first);
  await done(ann, 'Update', 'NarevoContributerequest', { ...first, astatus: 'declined' });
  expect(await ask('read')).not.toEqual(first);
});

it('nobody asks somebody who has blocked them, nor for anything unheard of', async () => {
  const dan = await server.person('Dan');
  const asks = (requestType: string) =>
    refused(dan, 'Create', 'NarevoContributerequest', { storybookId: 'j', requstedById: dan.id, requestType });
  expect([await asks('read'), await asks('Buy this')]).toEqual(['', 'badInput']);
  await done(ann, 'Create', 'NarevoBlockedUser', { blockedByUserId: ann.id, blockedUserId: dan.id });
  expect(await asks('contribute')).toBe('notAllowed');
});

it('nobody buries a public journal under comments', async () => {
  await done(ann, 'Update', 'NarevoStorybook', { id: 'j', astate: 'public' });
  const eve = await server.person('Eve');
  const many = Array.from({ length: 51 }, (_, at) => `c${at}: createNarevoComment(input: $input) { id }`);
  const input = { userId: eve.id, momentId: 'm', acomment: 'Me again' };
  const query = `mutation ($input: CreateNarevoCommentInput!) { ${many.join(' ')} }`;
  expect([await eve.refusal(query, { input }), await eve.refusal(query, { input })]).toEqual(['', 'tooMany']);
  expect((await server.db.query('select 1 from "NarevoComment" where "userId" = $1', [eve.id])).length).toBe(100);
});

it('comments and names are as long as the app lets people write them', async () => {
  const comment = (length: number) => ({ userId: ann.id, momentId: 'm', acomment: 'x'.repeat(length) });
  await done(ann, 'Create', 'NarevoComment', comment(5000));
  expect(await refused(ann, 'Create', 'NarevoComment', comment(5001))).toBe('badInput');
  await done(ann, 'Update', 'NarevoStorybook', { id: 'j', name: 'x'.repeat(200), description: 'x'.repeat(5000) });
  expect(await refused(ann, 'Update', 'NarevoStorybook', { id: 'j', name: 'x'.repeat(501) })).toBe('badInput');
  await done(ann, 'Update', 'NarevoStorybook', { id: 'j', name: 'Summer' });
});

it('a clock that runs ahead does not keep a journal at the top', async () => {
  const created = '9999-01-01T00:00:00.000Z';
  await done(ann, 'Create', 'NarevoStorybook', { id: 'ahead', userId: ann.id, astate: 'public', created });
  await done(ann, 'Update', 'NarevoStorybook', { id: 'j', created: new Date().toISOString(), modified: created });
  for (const id of ['ahead', 'j']) {
    const journal = await stored('NarevoStorybook', id);
    expect(String(journal['modified']) < '9999').toBe(true);
    expect(journal['created']).toBe(journal['createdAt']);
  }
});

it('a public journal is for everybody to read, like and talk about, and for its people to write', async () => {
  await done(ann, 'Update', 'NarevoStorybook', { id: 'j', astate: 'public', privateStateType: null });
  await done(cyd, 'Create', 'NarevoComment', { userId: cyd.id, momentId: 'm', acomment: 'Lovely' });
  await done(cyd, 'Create', 'NarevoLike', { userId: cyd.id, storybookId: 'j', likeType: 'story' });
  expect(await refused(cyd, 'Create', 'NarevoMoment', { userId: cyd.id, storybookId: 'j' })).toBe('notAllowed');
  await done(cyd, 'Create', 'NarevoStorybookLink', {
    storybookId: 'j',
    link: 'https://example.com/read',
    permission: 'share_story',
  });
  expect(
    await refused(cyd, 'Create', 'NarevoStorybookLink', {
      storybookId: 'j',
      link: 'https://example.com/w',
      permission: 'write_book',
    }),
  ).toBe('notAllowed');
  // What somebody passed on while it was public opens nothing once it is not.
  await done(ann, 'Update', 'NarevoStorybook', { id: 'j', astate: 'private', privateStateType: 'private_friends' });
  const share = {
    storybookId: 'j',
    shareFromUserID: cyd.id,
    shareToUserID: cyd.id,
    permission: 'share_story',
    signupUrl: 'https://example.com/read',
  };
  expect(await refused(cyd, 'Create', 'NarevoStorybookSharesAndInvites', share)).toBe('notAllowed');
});

it('two blocks at once are one, which is lifted at once and can be made again', async () => {
  const pair = { blockedByUserId: ann.id, blockedUserId: bob.id };
  const block = (blockType: string) => done(ann, 'Create', 'NarevoBlockedUser', { ...pair, blockType });
  const [{ id }, other] = await Promise.all([block('global'), block('chat')]);
  expect(other.id).toBe(id);
  const inForce = async () => {
    const [found] = await server.db.query<{ yes: boolean }>(`select ${blocked('$1', '$2')} as yes`, [bob.id, ann.id]);
    return found!.yes;
  };
  expect(await inForce()).toBe(true);
  // A clock that runs behind lifts it all the same.
  await done(ann, 'Update', 'NarevoBlockedUser', { id, unblockedDate: '2001-01-01T00:00:00.000Z' });
  expect(await inForce()).toBe(false);
  expect((await block('chat')).id).toBe(id);
  expect(await inForce()).toBe(true);
});

describe('teams', () => {
  const team = (id: string, owner: Person, more: Fields = {}) =>
    storeRow(server.db, 'NarevoTeam', { id, createdByUserId: owner.id, ...more });
  const member = (teamId: string, person: Person, roleId: string | null = null) =>
    storeRow(server.db, 'NarevoParentTeams', { teamId, parentId: person.id, roleId });

  it('lose their admin only by the hand of an owner or admin', async () => {
    await team('ranked', ann);
    const managing = await member('ranked', bob, 'narevo-team-admin');
    for (const roleId of ['narevo-group-admin', 'narevo-team-manager']) {
      const id = await member('ranked', cyd, roleId);
      expect(await refused(cyd, 'Delete', 'NarevoParentTeams', { id: managing })).toBe('notAllowed');
      expect(await refused(cyd, 'Update', 'NarevoParentTeams', { id, roleId: 'narevo-team-admin' })).toBe('notAllowed');
      await done(bob, 'Delete', 'NarevoParentTeams', { id });
    }
  });

  it('get a journal only from its owner, so that no editor keeps it in a team of their own', async () => {
    await share(cyd, 'edit_storybook');
    await team('kept', cyd);
    const link = { teamId: 'kept', storybookId: 'j', groupId: 'kept' };
    expect(await refused(cyd, 'Create', 'NarevoTeamStorybooks', link)).toBe('notAllowed');

    await team('hers', ann);
    await member('hers', cyd);
    await done(ann, 'Create', 'NarevoTeamStorybooks', { ...link, id: 'link', teamId: 'hers', groupId: 'hers' });
    expect(await refused(cyd, 'Update', 'NarevoTeamStorybooks', { id: 'link', teamId: 'kept' })).toBe('notAllowed');
    await done(cyd, 'Update', 'NarevoTeamStorybooks', { id: 'link', storybookContributors: 'allow_all_members' });
  });

  it('show members the journals of others only when they are told to, and take them with them', async () => {
    await team('gone', ann);
    await member('gone', cyd);
    await done(ann, 'Update', 'NarevoStorybook', { id: 'j', astate: 'team', privateStateType: null });
    const journal = { teamId: 'gone', storybookId: 'j', groupId: 'gone' };
    const { id } = await done(ann, 'Create', 'NarevoTeamStorybooks', journal);
    const moments = async () =>
      (
        await cyd.graphql<{ found: { items: object[] } }>(
          '{ found: momentsOfStory(storybookId: "j") { items { id } } }',
        )
      ).found.items.length;
    expect(await moments()).toBe(0);
    await done(ann, 'Update', 'NarevoTeam', { id: 'gone', teamMemberVisibility: 'visible_all' });
    expect(await moments()).toBe(1);

    await done(ann, 'Update', 'NarevoTeam', { id: 'gone', enabledSubGroups: true });
    const group = { id: 'small', groupName: 'Small', narevoTeamId: 'gone', createdByUserId: ann.id };
    await done(ann, 'Create', 'NarevoGroups', { ...group, groupVisibility: 'visible_none' });
    await done(ann, 'Create', 'NarevoUserGroups', { groupId: 'small', userId: cyd.id });
    await done(ann, 'Update', 'NarevoTeamStorybooks', { id, groupId: 'small' });
    expect(await moments()).toBe(0);
    await done(ann, 'Update', 'NarevoGroups', { id: 'small', groupVisibility: 'visible_all' });
    expect(await moments()).toBe(1);

    await done(ann, 'Delete', 'NarevoTeam', { id: 'gone' });
    expect(await moments()).toBe(0);
  });

  it('let their viewers read, and add nothing', async () => {
    await team('seen', ann);
    await member('seen', cyd, 'narevo-team-viewer');
    await done(ann, 'Update', 'NarevoStorybook', { id: 'j', astate: 'team' });
    const journal = { teamId: 'seen', storybookContributors: 'allow_all_members' };
    await done(ann, 'Create', 'NarevoTeamStorybooks', { ...journal, storybookId: 'j' });
    await done(cyd, 'Create', 'NarevoLike', { momentId: 'm', userId: cyd.id, likeType: 'moment' });
    expect(await refused(cyd, 'Create', 'NarevoMoment', { userId: cyd.id, storybookId: 'j' })).toBe('notAllowed');
    await done(cyd, 'Create', 'NarevoStorybook', { id: 'cyds', userId: cyd.id, astate: 'team' });
    expect(await refused(cyd, 'Create', 'NarevoTeamStorybooks', { ...journal, storybookId: 'cyds' })).toBe(
      'notAllowed',
    );
  });

  it('may open a chat again that they closed', async () => {
    await team('chatting', ann);
    const chat = { groupId: 'chatting', teamId: 'chatting' };
    const first = await done(ann, 'Create', 'NarevoGroupChat', chat, 'chimeGroupId _deleted');
    await done(ann, 'Delete', 'NarevoGroupChat', { groupId: 'chatting' }, 'groupId');
    const second = await done(ann, 'Create', 'NarevoGroupChat', chat, 'chimeGroupId _deleted');
    expect(second).toEqual({ chimeGroupId: expect.any(String) as string, _deleted: null });
    expect(second).not.toEqual(first);
    // Nobody takes the chat of somebody else's team to one of their own.
    await done(ann, 'Delete', 'NarevoGroupChat', { groupId: 'chatting' }, 'groupId');
    await team('listening', bob);
    const taken = { groupId: 'chatting', teamId: 'listening' };
    const query = write('Create', 'NarevoGroupChat', 'groupId');
    expect(await bob.refusal(query, { input: taken })).toBe('notAllowed');
  });
});
