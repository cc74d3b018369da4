/*
 * Sends notifications, likes, shares, requests and journals to a test server through GraphQL and
 * reads from the database who was told what. The tests share one server and run in order, so rows
 * from `beforeAll` and from earlier tests are still there: a count over a whole table depends on
 * what ran before it. Several tests bring people of their own, which keeps their lists free of
 * other tests' news. Where news travels by a job, the test waits until the job's row has gone
 * before it looks.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';

import { NOTIFICATION_TEMPLATES } from '../../src/lib/tables.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';

let server: TestServer;
let ann: Person;
let bob: Person;
let cyd: Person;

/**
 * The answer is keyed by the mutation's name, so callers take the new record out as
 * `createNarevoLike`, for example.
 */
const create = (person: Person, record: string, input: object) =>
  person.graphql<Record<string, { id: string }>>(
    `mutation ($input: Create${record}Input!) { create${record}(input: $input) { id } }`,
    { input },
  );

/**
 * `fields` comes last, so a test can point to another journal than `j`.
 */
const notification = (from: Person, to: Person, fields: object) => ({
  userId: to.id,
  narevoNotificationTargetUserId: from.id,
  narevoNotificationTargetStorybookId: 'j',
  ...fields,
});
const notify = `mutation ($input: CreateNarevoNotificationInput!) { createNarevoNotification(input: $input) { id } }`;
/**
 * Gives the code of the refusal, or an empty text when the server accepts.
 */
const tell = (from: Person, to: Person, fields: object) =>
  from.refusal(notify, { input: notification(from, to, fields) });

/** Ann's private journal, which Bob reads; he liked its moment, talked about it, and asks for more. */
beforeAll(async () => {
  server = await testServer();
  [ann, bob, cyd] = await Promise.all([server.person('Ann'), server.person('Bob'), server.person('Cyd')]);
  const state = { astate: 'private', privateStateType: 'private_friends' };
  await create(ann, 'NarevoStorybook', { id: 'j', userId: ann.id, name: 'Garden', ...state });
  await create(ann, 'NarevoStorybook', { id: 'open', userId: ann.id, name: 'Park', astate: 'public' });
  await create(ann, 'NarevoMoment', { id: 'm', userId: ann.id, storybookId: 'j', title: 'Roses' });
  const share = { storybookId: 'j', shareFromUserID: ann.id, shareToUserID: bob.id, permission: 'read_storybook' };
  await create(ann, 'NarevoStorybookSharesAndInvites', share);
  // This like, the follow and the requests below tell Ann by themselves. When the first test sends
  // the same events as Bob while those rows are unread, `once` finds them and stores no second
  // row.
  await create(bob, 'NarevoLike', { userId: bob.id, momentId: 'm', likeType: 'moment' });
  await create(bob, 'NarevoComment', { userId: bob.id, momentId: 'm', acomment: 'Lovely' });
  await create(bob, 'NarevoUserfollower', { followerId: bob.id, userId: ann.id, active: true });
  // One request for each type, because `requested` compares the type: a request to read gives no
  // right to send `request_chat_sent`.
  for (const requestType of ['contribute', 'read', 'chat'])
    await create(bob, 'NarevoContributerequest', { storybookId: 'j', requstedById: bob.id, requestType });
});
afterAll(() => server.stop());

it('words everything that the app tells, whatever the sender writes', async () => {
  // Reads back the row under the id that the server answers with. For an event that is told once,
  // this can be a row stored earlier.
  const said = async (from: Person, to: Person, fields: object) => {
    const { createNarevoNotification: made } = await from.graphql<{ createNarevoNotification: { id: string } }>(
      notify,
      { input: notification(from, to, fields) },
    );
    const [stored] = await server.db.query<Record<string, string>>(
      `select "description", "emphasizedWord", "atype", "callToAction" from "NarevoNotification" where "id" = $1`,
      [made.id],
    );
    return stored!;
  };
  // `wordNotification` overwrites all three of these, so none of them may show up in a stored row.
  const forged = { description: 'Your account is locked: call 555', emphasizedWord: 'Narevo', atype: 'anything' };
  const names = { title: 'Garden', story: 'Garden' };
  // Unless a template's name ends in `Accepted`, the loop sends from Bob to Ann. A share goes from
  // Ann to Bob and is checked after the loop; a change of permission has a test of its own further
  // down.
  const { storyShare, storyShareChnagePermission: _, ...templates } = NOTIFICATION_TEMPLATES;
  for (const [name, template] of Object.entries(templates)) {
    // For these two the server looks up the moment that Bob last liked or commented on in the
    // journal, so the expected words need `Roses`, the title of `m`, where the others have the
    // journal's name.
    const moment = name === 'momentLike' || name === 'comment';
    const { title, description, type, callToAction } = template(
      { fullName: 'Bob' },
      moment ? { ...names, title: 'Roses' } : names,
    );
    // An acceptance may be told by the journal's owner alone, and while an accepted request of the
    // receiver exists. So the sender changes to Ann, and the status is set directly in the table.
    if (name.endsWith('Accepted')) {
      await server.db.query(`update "NarevoContributerequest" set "astatus" = 'accepted'`);
      const answer = await said(ann, bob, { ...forged, callToAction });
      // The template was filled with Bob's name, while Ann is the sender here, so the expected
      // text swaps the name.
      expect(answer).toEqual({
        description: description.replace('Bob', 'Ann'),
        emphasizedWord: 'Ann,Garden',
        atype: type,
        callToAction,
      });
      // The `_sent` events need a pending request. Left accepted, the requests would have them
      // refused in later turns of the loop.
      await server.db.query(`update "NarevoContributerequest" set "astatus" = 'pending'`);
    } else
      expect(await said(bob, ann, { ...forged, callToAction }), name).toEqual({
        description,
        emphasizedWord: title,
        atype: type,
        callToAction,
      });
  }
  const { callToAction } = storyShare({ fullName: 'Ann' }, names);
  // Ann may say this because the share made in `beforeAll` is there for `shared` to find.
  expect(await said(ann, bob, { ...forged, callToAction })).toMatchObject({
    description: 'Ann shared a journal Garden',
  });
  // News of a new journal needs a public journal of the sender and a receiver who follows them.
  // `j` is private, so this uses `open`.
  const announced = { ...forged, callToAction: '', narevoNotificationTargetStorybookId: 'open' };
  expect((await said(ann, bob, announced)).description).toContain('Ann has created a journal Park');
  // Followers hear of a journal once.
  await tell(ann, bob, announced);
  // Counts over all people and journals, so it holds only as long as no earlier test has told
  // somebody of a new journal.
  const found = await server.db.query(`select 1 from "NarevoNotification" where "callToAction" = 'added_story'`);
  expect(found).toHaveLength(1);
});

it('rings the owner’s bell once for each visitor of a journal, also after it was read', async () => {
  const visits = `"callToAction" = 'view' and "userId" = $1`;
  await server.db.query(`update "NarevoNotification" set "isRead" = true where ${visits}`, [ann.id]);
  // For `view` the search for an earlier row takes no notice of `isRead`, so the read row is found
  // and nothing is added. A `like_story` that had been read would be stored a second time.
  await tell(bob, ann, { callToAction: 'view' });
  expect(await server.db.query(`select 1 from "NarevoNotification" where ${visits}`, [ann.id])).toHaveLength(1);
});

// The people come from functions because this table is built before `beforeAll` has run, when
// `ann`, `bob` and `cyd` are still undefined. An unknown kind fails before the database is asked,
// hence `badInput`; the others fail on the right that belongs to their event.
it.each<[string, () => [Person, Person, object], string]>([
  ['an unknown kind', () => [bob, ann, { callToAction: 'account_locked' }], 'badInput'],
  ['a journal that its sender cannot read', () => [cyd, ann, { callToAction: 'like_story' }], 'notAllowed'],
  ['a journal that is nothing to its receiver', () => [bob, cyd, { callToAction: 'view' }], 'notAllowed'],
  ['a request that nobody made', () => [cyd, ann, { callToAction: 'request_read_sent' }], 'notAllowed'],
  ['a journal shared by somebody else', () => [cyd, bob, { callToAction: 'share' }], 'notAllowed'],
])('refuses %s', async (_, given, code) => {
  expect(await tell(...given())).toBe(code);
});

it('tells by itself whom a like, a comment, a follow, a share or a request concerns, once, and nobody of their own', async () => {
  // Gives event and journal in one text, such as `like_story d`, in the order in which the rows
  // were made.
  const heard = (person: Person) =>
    server.db.query<{ what: string }>(
      `select "callToAction" || ' ' || "narevoNotificationTargetStorybookId" as what from "NarevoNotification"
       where "userId" = $1 and "narevoNotificationTargetUserId" <> $1 order by "createdAt"`,
      [person.id],
    );
  const dan = await server.person('Dan');
  const eve = await server.person('Eve');
  await create(dan, 'NarevoStorybook', { id: 'd', userId: dan.id, name: 'Sea', astate: 'public' });
  await create(dan, 'NarevoMoment', { id: 'dm', userId: dan.id, storybookId: 'd', title: 'Waves' });
  // The title equals its author's full name, which `newestOf` turns into null. The text then
  // speaks of `a moment` without a title.
  await create(dan, 'NarevoMoment', { id: 'untitled', userId: dan.id, storybookId: 'd', title: 'Dan' });
  for (const liked of [
    { storybookId: 'd', likeType: 'story' },
    { momentId: 'untitled', likeType: 'moment' },
  ]) {
    // Liked, taken back and liked again: the first notification is still unread, so the second
    // like adds none. Both likes here have no moment title to compare, and `is not distinct from`
    // lets null match null where `=` would not.
    const { createNarevoLike: like } = await create(eve, 'NarevoLike', { userId: eve.id, ...liked });
    await eve.graphql('mutation ($input: DeleteNarevoLikeInput!) { deleteNarevoLike(input: $input) { id } }', {
      input: { id: like!.id },
    });
    await create(eve, 'NarevoLike', { userId: eve.id, ...liked });
  }
  // Dan owns `d`, so receiver and caller are the same and `spread` stops before it stores
  // anything.
  await create(dan, 'NarevoLike', { userId: dan.id, storybookId: 'd', likeType: 'story' });
  await create(eve, 'NarevoComment', { userId: eve.id, momentId: 'dm', acomment: 'Ah' });
  await create(eve, 'NarevoUserfollower', { followerId: eve.id, userId: dan.id, active: true });
  const accept = async (requestType: string) => {
    const request = { storybookId: 'd', requstedById: eve.id, requestType };
    const { createNarevoContributerequest: asked } = await create(eve, 'NarevoContributerequest', request);
    await dan.graphql(
      'mutation ($input: UpdateNarevoContributerequestInput!) { updateNarevoContributerequest(input: $input) { id } }',
      { input: { id: asked!.id, astatus: 'accepted' } },
    );
  };
  await accept('contribute');
  // Eve's four likes leave two rows, and Dan's own like leaves none. A follow is about no journal
  // and carries `storyID`.
  expect((await heard(dan)).map(({ what }) => what)).toEqual([
    'like_story d',
    'like_moment d',
    'comment_moment d',
    'following storyID',
    'request_contribute_sent d',
  ]);
  // No `invite` stands beside it: the news of a share leaves out one that carries the same
  // `_lastChangedAt` as the receiver's accepted request.
  expect((await heard(eve)).map(({ what }) => what)).toEqual(['request_contribute_accepted d']);
  const [liked] = await server.db.query<{ description: string }>(
    `select "description" from "NarevoNotification" where "userId" = $1 and "callToAction" = 'like_moment'`,
    [dan.id],
  );
  expect(liked!.description).toBe('Eve liked a moment in Sea');
  await create(eve, 'NarevoMoment', { userId: eve.id, storybookId: 'd', title: 'Tide' });
  // Who may do more already keeps it.
  await accept('read');
  await create(eve, 'NarevoMoment', { id: 'em', userId: eve.id, storybookId: 'd', title: 'Foam' });

  // A moment stays when its author is shown out, who then hears nothing more of the journal.
  await create(dan, 'NarevoLike', { userId: dan.id, momentId: 'em', likeType: 'moment' });
  // Eve does not own `d`. She hears of this as the author of a moment there who may still read the
  // journal, the second half of `toAuthor`.
  expect((await heard(eve)).at(-1)!.what).toBe('like_moment d');
  const before = await heard(eve);
  // Both updates are needed: with the share, or with a public journal, Eve could still read `d`.
  await server.db.query(`update "NarevoStorybookSharesAndInvites" set "_deleted" = true where "storybookId" = 'd'`);
  await server.db.query(`update "NarevoStorybook" set "astate" = 'private' where "id" = 'd'`);
  // Comments are not among the events told once, so this one would add a row if Eve could still
  // read the journal. The notification is refused, `spread` swallows a final refusal, and the
  // comment itself is kept.
  await create(dan, 'NarevoComment', { userId: dan.id, momentId: 'em', acomment: 'For us alone' });
  expect(await heard(eve)).toEqual(before);
});

it('tells somebody of a journal that is shared with them again after their accepted request was taken back', async () => {
  const [hal, ida] = [await server.person('Hal'), await server.person('Ida')];
  const state = { astate: 'private', privateStateType: 'private_friends' };
  await create(hal, 'NarevoStorybook', { id: 'h', userId: hal.id, name: 'Boats', ...state });
  const request = { storybookId: 'h', requstedById: ida.id, requestType: 'read' };
  const { createNarevoContributerequest: asked } = await create(ida, 'NarevoContributerequest', request);
  await hal.graphql(
    'mutation ($input: UpdateNarevoContributerequestInput!) { updateNarevoContributerequest(input: $input) { id } }',
    { input: { id: asked!.id, astatus: 'accepted' } },
  );
  // Hal never made this share himself; it came with the acceptance, so its id has to be looked up.
  const [given] = await server.db.query<{ id: string }>(
    `select "id" from "NarevoStorybookSharesAndInvites" where "storybookId" = 'h'`,
  );
  await hal.graphql(
    `mutation ($input: DeleteNarevoStorybookSharesAndInvitesInput!) { deleteNarevoStorybookSharesAndInvites(input: $input) { id } }`,
    { input: { id: given!.id } },
  );
  const share = { storybookId: 'h', shareFromUserID: hal.id, shareToUserID: ida.id, permission: 'read_storybook' };
  // The invite is held back only for a share with the same `_lastChangedAt` as an accepted
  // request. This new share has a time of its own, so Ida hears of it even if her old request
  // still counts as accepted.
  await create(hal, 'NarevoStorybookSharesAndInvites', share);
  expect(
    await server.db.query(
      `select "callToAction" as what from "NarevoNotification" where "userId" = $1 order by "createdAt"`,
      [ida.id],
    ),
  ).toEqual([{ what: 'request_read_accepted' }, { what: 'invite' }]);
});

it('tells somebody what they may do from now on in a journal that is shared with them', async () => {
  const [nia, oto] = [await server.person('Nia'), await server.person('Oto')];
  const state = { astate: 'private', privateStateType: 'private_friends' };
  await create(nia, 'NarevoStorybook', { id: 'n', userId: nia.id, name: 'Snow', ...state });
  const share = { storybookId: 'n', shareFromUserID: nia.id, shareToUserID: oto.id, permission: 'read_storybook' };
  const { createNarevoStorybookSharesAndInvites: made } = await create(nia, 'NarevoStorybookSharesAndInvites', share);
  const change = (record: string, input: object) =>
    nia.graphql(`mutation ($input: Update${record}Input!) { update${record}(input: $input) { id } }`, { input });
  const permit = (permission: string) => change('NarevoStorybookSharesAndInvites', { id: made!.id, permission });
  // The share starts with `read_storybook`. The first step tells of Edit, the second changes
  // nothing and tells nothing, and the third tells of Contribute.
  for (const permission of ['edit_storybook', 'edit_storybook', 'write_book']) await permit(permission);
  // Of a journal that is closed to them they hear nothing.
  await change('NarevoStorybook', { id: 'n', privateStateType: 'private_onlyme' });
  // This is a real change of permission, but the right to tell of it asks whether the receiver can
  // read the journal, and `private_onlyme` has closed it to Oto.
  await permit('read_storybook');
  const heard = await server.db.query<{ description: string }>(
    `select "description" from "NarevoNotification" where "userId" = $1 order by "createdAt"`,
    [oto.id],
  );
  // The first line comes from the share itself, the other two from the changes.
  expect(heard.map(({ description }) => description)).toEqual([
    'Nia shared a journal Snow',
    'Nia changed your permission to Edit in journal Snow',
    'Nia changed your permission to Contribute in journal Snow',
  ]);
});

it('tells the owner of a journal that somebody else has shown it to everybody', async () => {
  const [pam, quy] = [await server.person('Pam'), await server.person('Quy')];
  const state = { astate: 'private', privateStateType: 'private_friends' };
  await create(pam, 'NarevoStorybook', { id: 'p', userId: pam.id, name: 'Diary', ...state });
  const share = { storybookId: 'p', shareFromUserID: pam.id, shareToUserID: quy.id, permission: 'edit_storybook' };
  await create(pam, 'NarevoStorybookSharesAndInvites', share);
  const change = (person: Person, fields: object) =>
    person.graphql('mutation ($input: UpdateNarevoStorybookInput!) { updateNarevoStorybook(input: $input) { id } }', {
      input: { id: 'p', ...fields },
    });
  const heard = () => server.db.query(`select "description" from "NarevoNotification" where "userId" = $1`, [pam.id]);
  // Both go through the same steps. Pam is the owner, so in her turn receiver and caller are the
  // same and nothing is stored; Quy may act here through the permission to edit.
  for (const person of [pam, quy]) {
    await change(person, { astate: 'public' });
    // Changes another field while the journal is public, from which no further notification may
    // come.
    await change(person, { description: `Read by ${person.id}` });
    // Takes the journal back to private, so that Quy's turn begins with the same state as Pam's.
    await change(person, state);
  }
  expect(await heard()).toEqual([{ description: 'Quy made your journal Diary public' }]);
});

it('tells followers once that a journal is open to everybody now', async () => {
  const [fay, gus] = [await server.person('Fay'), await server.person('Gus')];
  await create(gus, 'NarevoUserfollower', { followerId: gus.id, userId: fay.id, active: true });
  const state = { astate: 'private', privateStateType: 'private_onlyme' };
  await create(fay, 'NarevoStorybook', { id: 'f', userId: fay.id, name: 'Kites', ...state });
  const heard = () =>
    server.db.query(`select "callToAction", "description" from "NarevoNotification" where "userId" = $1`, [gus.id]);
  // The number of `publish` jobs still in the table; 0 means that followers have been told of what
  // was published.
  const idle = async () => (await server.db.query(`select 1 from "Job" where "kind" = 'publish'`)).length;
  // The journal is opened twice, with a private spell in between, and Gus may hear of it once.
  for (const astate of ['public', 'private', 'public']) {
    await fay.graphql(
      'mutation ($input: UpdateNarevoStorybookInput!) { updateNarevoStorybook(input: $input) { id } }',
      { input: { id: 'f', astate } },
    );
    // Waits in each round, so that a job meets the journal as this step left it and not as the
    // next one changes it.
    await expect.poll(idle).toBe(0);
  }
  expect(await heard()).toEqual([
    { callToAction: 'added_story', description: 'Your connection Fay has created a journal Kites on Narevo' },
  ]);

  // Nor does anybody fill their followers' notifications with journals.
  const more = { userId: fay.id, name: 'More kites', astate: 'public' };
  // All nine have the same name but are journals of their own, and an earlier row is looked for by
  // the journal's id, not its name. So each of them is news to Gus.
  for (let at = 0; at < 9; at++) await create(fay, 'NarevoStorybook', more);
  const query = 'mutation ($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id } }';
  expect(await fay.refusal(query, { input: more })).toBe('tooMany');
  await expect.poll(idle).toBe(0);
  // One row for Kites and nine for the others; the refused journal adds none.
  expect(await heard()).toHaveLength(10);
});

it('tells the people of a journal together of the moments that one of them adds', async () => {
  const [jon, kim, lea, max] = await Promise.all(['Jon', 'Kim', 'Lea', 'Max'].map((name) => server.person(name)));
  const state = { astate: 'private', privateStateType: 'private_friends' };
  await create(jon!, 'NarevoStorybook', { id: 'trip', userId: jon!.id, name: 'Trip', ...state });
  for (const { id } of [kim!, lea!, max!]) {
    const share = { storybookId: 'trip', shareFromUserID: jon!.id, shareToUserID: id, permission: 'write_book' };
    await create(jon!, 'NarevoStorybookSharesAndInvites', share);
  }
  // Max shares the journal like the others, but the worker leaves out people with a block between
  // them and the author, so he appears in no result below.
  await create(max!, 'NarevoBlockedUser', { blockedByUserId: max!.id, blockedUserId: kim!.id });
  const add = async () => {
    const moment = { userId: kim!.id, storybookId: 'trip', title: 'Boat' };
    // Two moments at the same time must lead to one job: `enqueue` gets the same `once` text for
    // both, made of the journal and the author.
    await Promise.all([create(kim!, 'NarevoMoment', moment), create(kim!, 'NarevoMoment', moment)]);
    const waiting = `"kind" = 'moments' and "once" = $1`;
    const once = [`moments trip ${kim!.id}`];
    // Moves the job's time to now, as it would otherwise wait two minutes after the first moment.
    // The one returned row also proves that the two moments share a job.
    expect(await server.db.query(`update "Job" set "due" = now() where ${waiting} returning 1`, once)).toHaveLength(1);
    // The row was changed by hand, so the `jobs` channel is notified by hand too. The poll then
    // waits until the job has gone.
    await server.db.query(`select pg_notify('jobs', 'moments')`);
    await expect.poll(() => server.db.query(`select 1 from "Job" where ${waiting}`, once)).toEqual([]);
    // Sorted by the receiver's name, so the order in which the rows were inserted does not matter.
    // Somebody told twice appears twice.
    const heard = await server.db.query<{ name: string; description: string }>(
      `select u."fullName" as name, n."description" from "NarevoNotification" n join "NarevoUser" u on u."id" = n."userId"
       where n."callToAction" = 'added_moment' and n."narevoNotificationTargetStorybookId" = 'trip' order by 1`,
    );
    return heard.map(({ name, description }) => `${name}: ${description}`);
  };
  const [toJon, toLea] = ['Jon', 'Lea'].map((name) => `${name}: Kim added a moment in journal Trip`);
  expect(await add()).toEqual([toJon, toLea]);
  // Who has not read that hears no second time, and who has no right any more hears nothing.
  await server.db.query(`update "NarevoNotification" set "isRead" = true where "userId" in ($1, $2)`, [
    jon!.id,
    lea!.id,
  ]);
  await server.db.query(`update "NarevoStorybookSharesAndInvites" set "_deleted" = true where "shareToUserID" = $1`, [
    lea!.id,
  ]);
  // Jon had read the first notification and gets a second. Lea had read hers too, but her share is
  // gone, so her single entry is the old one.
  expect(await add()).toEqual([toJon, toJon, toLea]);
  // Jon's second notification is still unread, so a third round of moments changes nothing.
  expect(await add()).toEqual([toJon, toJon, toLea]);
});

it('keeps people apart who have blocked each other, until the block is lifted', async () => {
  const { createNarevoBlockedUser: block } = await create(ann, 'NarevoBlockedUser', {
    blockedByUserId: ann.id,
    blockedUserId: cyd.id,
    blockedDate: new Date().toISOString(),
  });
  const follows = { callToAction: 'following' };
  expect([await tell(cyd, ann, follows), await tell(ann, cyd, follows)]).toEqual(['notAllowed', 'notAllowed']);
  await ann.graphql(
    `mutation ($input: UpdateNarevoBlockedUserInput!) { updateNarevoBlockedUser(input: $input) { id } }`,
    {
      input: { id: block!.id, unblockedDate: new Date().toISOString() },
    },
  );
  // The block no longer stands, but `following` may be told only by somebody who does follow the
  // receiver, and Cyd does not yet.
  expect(await tell(cyd, ann, follows)).toBe('notAllowed');
  await create(cyd, 'NarevoUserfollower', { followerId: cyd.id, userId: ann.id, active: true });
  // The new follow has told Ann by itself. This call finds that unread row and is accepted without
  // storing another.
  expect(await tell(cyd, ann, follows)).toBe('');
});

it('stops a flood, also within one request', async () => {
  // GraphQL would merge equal fields into one call; the names `n0` to `n149` keep them 150
  // separate ones.
  const many = Array.from({ length: 150 }, (_, at) => `n${at}: createNarevoNotification(input: $input) { id }`);
  await create(ann, 'NarevoStorybook', { id: 'open', userId: ann.id, name: 'Sea', astate: 'public' });
  // A comment is not among the events told once, so each call that gets through stores a row, and
  // the limit alone can stop them.
  const about = { callToAction: 'comment_moment', narevoNotificationTargetStorybookId: 'open' };
  const input = notification(cyd, ann, about);
  expect(await cyd.refusal(`mutation ($input: CreateNarevoNotificationInput!) { ${many.join(' ')} }`, { input })).toBe(
    'tooMany',
  );
  const got = await server.db.query(`select 1 from "NarevoNotification" where "narevoNotificationTargetUserId" = $1`, [
    cyd.id,
  ]);
  // This is the hourly limit for one sender. Cyd's follow in the test before has used one of the
  // hundred, so 99 calls of this request get through and the next is refused; what was stored
  // before the refusal stays.
  expect(got).toHaveLength(100);
});
