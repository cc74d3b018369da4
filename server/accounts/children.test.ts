import { randomUUID } from 'node:crypto';

import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { childLoginWorkers } from './children.ts';
import { Addresses } from './people.ts';
import { app, asking } from '../testing/asking.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { storeRow, type Row } from '../testing/rows.ts';

let server: TestServer;
let pia: Person;
/** Runs Pia's team with her. */
let otto: Person;
let team: string;
let group: string;

beforeAll(async () => {
  server = await testServer();
});
afterAll(() => server.stop());

beforeEach(async () => {
  [pia, otto] = [await server.person('Pia'), await server.person('Otto')];
  team = await teamOf(pia, { enabledSubGroups: true });
  group = await storeRow(server.db, 'NarevoGroups', { groupName: 'Garden', narevoTeamId: team });
  const role = { teamId: team, parentId: otto.id, roleId: 'narevo-team-admin' };
  await storeRow(server.db, 'NarevoParentTeams', role);
});

const teamOf = (owner: Person, more: Row = {}) =>
  storeRow(server.db, 'NarevoTeam', { createdByUserId: owner.id, acccountType: 'children', ...more });

const { ask, signIn } = asking(() => server.url);

const kim = () => ({
  id: randomUUID(),
  teamId: team,
  fullName: 'Kim',
  username: `Kim_${randomUUID().slice(0, 8)}`,
  password: 'sunflower 1',
  groups: [group],
});
const loginOf = ({ username }: { username: string }) => `${username.toLowerCase()}@kids.narevo.invalid`;
const make = async (by: Person, more: Row = {}) => {
  const form = { ...kim(), ...more };
  return { id: await ask(by, '/v1/accounts', form), login: loginOf(form), form };
};

const memberships = async (id: string) =>
  (
    await server.db.query<{ in: string }>(
      `select "teamId" as "in" from "NarevoTeamUsers" where "userId" = $1 and "_deleted" is not true
       union all select "groupId" from "NarevoUserGroups" where "userId" = $1 and "_deleted" is not true`,
      [id],
    )
  ).map((row) => row.in);

test('a child is made in one go, signs in by its name, and is told of its team', async () => {
  const { id, login, form } = await make(pia);
  expect(id).toBe(form.id);
  expect(await memberships(id)).toEqual([team, group]);
  expect(await signIn(login, form.password)).toBe(id);
  const { found } = await pia.graphql(`{ found: getNarevoUser(id: "${id}") { fullName acccountType parentId email } }`);
  expect(found).toEqual({ fullName: 'Kim', acccountType: 'child', parentId: pia.id, email: login });
  await vi.waitFor(async () => {
    const news = await server.db.query(`select "callToAction" as event from "NarevoNotification" where "userId" = $1`, [
      id,
    ]);
    expect(news).toEqual([{ event: 'team_member_added' }]);
  });
  // A second press, or an answer that got lost.
  expect(await ask(pia, '/v1/accounts', form)).toBe(id);
  expect(await ask(pia, '/v1/accounts', { ...form, id: randomUUID() })).toBe('USER_ALREADY_EXISTS');
  expect(await ask(otto, '/v1/accounts', form)).toBe('USER_ALREADY_EXISTS');
});

test('a child reads what its parent reads now, not what they signed up in', async () => {
  const chosen = { id: pia.id, languageCodeId: 'he' };
  await pia.graphql('mutation ($input: UpdateNarevoUserInput!) { updateNarevoUser(input: $input) { id } }', {
    input: chosen,
  });
  const { id } = await make(pia);
  const { found } = await pia.graphql(`{ found: getNarevoUser(id: "${id}") { languageCodeId } }`);
  expect(found).toEqual({ languageCodeId: 'he' });
});

test('what a child writes lies in its own sub-group, also when its device did not know that one', async () => {
  const { id } = await make(pia);
  await storeRow(server.db, 'NarevoMobiledevice', { userId: pia.id, deviceToken: `phone of ${pia.id}` });
  const storybookId = await storeRow(server.db, 'NarevoStorybook', { userId: id, name: 'Beans', astate: 'team' });
  const link = { id: randomUUID(), teamId: team, storybookId, groupId: null };
  const query =
    'mutation ($input: CreateNarevoTeamStorybooksInput!) { made: createNarevoTeamStorybooks(input: $input) { groupId } }';
  const answer = await server.graphql.execute({ query, variables: { input: link } }, { caller: id, origin: '' });
  expect(JSON.parse(answer)).toEqual({ data: { made: { groupId: group } } });

  // Whoever may read it hears of it, by a message that leads to the team.
  await vi.waitFor(async () => {
    const [push] = await server.outbox.last(`phone of ${pia.id}`);
    expect(JSON.parse(push!.body)).toMatchObject({
      body: 'Kim created a journal "Beans" in team Pia',
      data: { atype: 'team', teamId: team },
    });
  });
});

test('what is refused leaves nothing behind', async () => {
  const [stranger, viewer] = [await server.person('Sly'), await server.person('Vera')];
  await storeRow(server.db, 'NarevoParentTeams', { teamId: team, parentId: viewer.id, roleId: 'narevo-team-viewer' });
  const others = await storeRow(server.db, 'NarevoGroups', { narevoTeamId: await teamOf(stranger) });
  for (const [by, more, why] of [
    [stranger, {}, 'NOT_YOUR_TEAM'],
    [viewer, {}, 'NOT_YOUR_TEAM'],
    [pia, { groups: [others] }, 'NOT_YOUR_TEAM'],
    [pia, { username: 'a..b' }, 'INVALID_LOGIN'],
    [pia, { username: 'no blank' }, 'INVALID_LOGIN'],
    [pia, { username: 'x'.repeat(36) }, 'INVALID_LOGIN'],
    [pia, { fullName: '  ' }, 'VALIDATION_ERROR'],
    [pia, { password: 'short' }, 'PASSWORD_TOO_SHORT'],
    [pia, { sendEmailTo: 'somebody.else@example.com' }, 'NOT_YOUR_ADDRESS'],
    [pia, { sendPhoneTo: '+491701234567' }, 'NOT_YOUR_ADDRESS'],
  ] as const) {
    const { id, form } = await make(by, more);
    expect(id).toBe(why);
    for (const table of ['Account', 'NarevoUser'])
      expect(await server.db.query(`select 1 from "${table}" where "id" = $1`, [form.id]), why).toEqual([]);
  }
});

test('a password that was sent is replaced at the first sign-in', async () => {
  const { id, login, form } = await make(pia, { sendEmailTo: pia.email });
  const [message] = await server.outbox.last(pia.email);
  expect(message!.body).toContain(login);
  expect(message!.body).toContain(form.password);
  expect(await signIn(login, form.password)).toBe('NEW_PASSWORD_NEEDED');
  expect(await signIn(login, form.password, 'sunflower 2')).toBe(id);
  expect(await signIn(login, 'sunflower 2')).toBe(id);
});

test('a child has no codes, and no second factor that would keep out whoever looks after it', async () => {
  const { login, form } = await make(pia);
  const body = JSON.stringify({ email: login, password: form.password });
  const signedIn = await fetch(`${server.url}/api/auth/sign-in/email`, { method: 'POST', headers: app, body });
  const authorization = `Bearer ${signedIn.headers.get('set-auth-token')}`;
  for (const [path, input] of [
    ['own/code', { purpose: 'delete' }],
    ['second-factor/app', {}],
    ['second-factor/sms', { number: '+491701234567' }],
  ] as const) {
    const init = { method: 'POST', headers: { ...app, authorization }, body: JSON.stringify(input) };
    const answer = await fetch(`${server.url}/api/auth/${path}`, init);
    expect(await answer.json(), path).toMatchObject({ code: 'CHILD_LOGIN' });
  }
});

test('only a parent account shows the journal of a child to everybody', async () => {
  const { id } = await make(pia);
  const write = async (caller: string, kind: string, input: object) => {
    const query = `mutation ($input: ${kind}NarevoStorybookInput!) { ${kind.toLowerCase()}NarevoStorybook(input: $input) { id } }`;
    const answer = await server.graphql.execute({ query, variables: { input } }, { caller, origin: '' });
    return (JSON.parse(answer) as { errors?: { extensions: { code: string } }[] }).errors?.[0]?.extensions.code ?? 'ok';
  };
  const beans = { id: randomUUID(), name: 'Beans' };
  expect(await write(id, 'Create', { ...beans, userId: id, astate: 'public' })).toBe('notAllowed');
  expect(await write(id, 'Create', { ...beans, userId: id, astate: 'private' })).toBe('ok');
  expect(await write(id, 'Update', { ...beans, astate: 'public' })).toBe('notAllowed');
  expect(await write(pia.id, 'Update', { ...beans, astate: 'public' })).toBe('ok');
});

test('whoever looks after a child gives it a new password, which ends its sessions', async () => {
  const { id, login, form } = await make(pia);
  await signIn(login, form.password);
  const reset = (by: Person, password: string, username = login) =>
    ask(by, '/v1/accounts', { action: 'reset_password', username, password });
  expect(await reset(await server.person('Sly'), 'sunflower 3')).toBe('NOT_YOURS');
  expect(await reset(otto, 'sunflower 3', pia.email)).toBe('NOT_YOURS');
  expect(await reset(otto, 'x')).toBe('PASSWORD_TOO_SHORT');
  // Somebody at a computer that was left open is asked who they are.
  const age = (by: Person, hours: number) =>
    server.db.query(
      `update "AccountSession" set "createdAt" = now() - make_interval(hours => $2) where "userId" = $1`,
      [by.id, hours],
    );
  await age(otto, 1);
  expect(await reset(otto, 'sunflower 3')).toBe('PROOF_NEEDED');
  await age(otto, 0);
  const sessions = () => server.db.query('select 1 from "AccountSession" where "userId" = $1', [id]);
  expect(await sessions()).toHaveLength(1);
  expect(await reset(otto, 'sunflower 3')).toBe('ok');
  expect(await sessions()).toEqual([]);
  expect(await signIn(login, form.password)).toBe('INVALID_EMAIL_OR_PASSWORD');
  // Otto doesn't know it for long; of her parent it is the one to stay.
  expect(await signIn(login, 'sunflower 3')).toBe('NEW_PASSWORD_NEEDED');
  expect(await signIn(login, 'sunflower 3', 'sunflower 4')).toBe(id);
  expect(await reset(pia, 'sunflower 5')).toBe('ok');
  expect(await signIn(login, 'sunflower 5')).toBe(id);
});

test('no sign-up, new address or recovery takes the login of a child', async () => {
  const { login } = await make(pia);
  const free = `free_${randomUUID().slice(0, 8)}@kids.narevo.invalid`;
  for (const email of [login, free]) {
    for (const [path, body] of [
      ['/api/auth/sign-up/email', { email, password: 'correct horse', name: 'Sly' }],
      ['/api/auth/email-otp/request-password-reset', { email }],
      ['/v1/restore-account', { action: 'send', email }],
    ] as const)
      expect(await ask(null, path, body), path).toBe('CHILD_LOGIN');
    expect(await ask(pia, '/api/auth/email-otp/request-email-change', { newEmail: email })).toBe('CHILD_LOGIN');
  }
});

const restore = async (login: string, codeGoesTo: string) => {
  await server.db.query('delete from "Message"');
  const response = await fetch(`${server.url}/v1/restore-account`, {
    method: 'POST',
    headers: app,
    body: JSON.stringify({ action: 'send', email: login }),
  });
  const { verificationData } = (await response.json()) as { verificationData: string };
  const input = await server.outboxCode(codeGoesTo);
  await ask(null, '/v1/restore-account', { action: 'verify', verificationData, input });
  return ask(null, '/v1/delete-account', { action: 'recover', cognitoUsername: login });
};

test('an admin of the team deletes the account of a child, and its parent can have it back', async () => {
  const { id, login, form } = await make(pia);
  expect(await ask(await server.person('Sly'), '/v1/delete-account', { uid: id })).toBe('NOT_YOURS');
  expect(await ask(otto, '/v1/delete-account', { uid: id })).toBe('ok');
  expect(await signIn(login, form.password)).toBe('ACCOUNT_DELETED');
  expect(await memberships(id)).toEqual([]);
  expect(await restore(login, pia.email)).toBe('ok');
  // Whoever gets the code reads whose it is.
  expect((await server.outbox.last(pia.email))[0]!.body).toContain(`Kim (${login})`);
  expect(await signIn(login, form.password)).toBe(id);
  expect((await memberships(id)).sort()).toEqual([team, group].sort());
});

test('the parent of a child that comes back after its team has ended gets a new login if a former admin knows the one before', async () => {
  const { id, login, form } = await make(pia);
  const untouched = await make(pia);
  await ask(otto, '/v1/accounts', { action: 'reset_password', username: login, password: 'sunflower 2' });
  expect(await signIn(login, 'sunflower 2', 'sunflower 3')).toBe(id);
  await pia.graphql(`mutation { deleteNarevoTeam(input: { id: "${team}" }) { id } }`);
  for (const child of [login, untouched.login]) expect(await restore(child, pia.email)).toBe('ok');
  // Whether there is none any more or another one by now.
  expect(await signIn(login, 'sunflower 3', 'sunflower 4')).toMatch(/^INVALID_(EMAIL_OR_)?PASSWORD$/);
  const given = await vi.waitFor(async () => {
    const [found] = await server.db.query<{ body: string }>(
      `select "body" from "Message" where "to" = $1 and "body" like $2`,
      [pia.email, `%${login}%Password%`],
    );
    return /Password: (\S+)/.exec(found!.body)![1]!;
  });
  expect(await signIn(login, given)).toBe('NEW_PASSWORD_NEEDED');
  expect(await signIn(login, given, 'sunflower 4')).toBe(id);
  expect(await signIn(untouched.login, form.password)).toBe(untouched.id);
});

test('a new login waits while no text message leaves, and would otherwise be known to nobody', async () => {
  const { id } = await make(pia);
  const number = '+12025550187';
  await server.db.query(`update "Account" set "email" = $2 where "id" = $1`, [
    pia.id,
    `${number}@phone.narevo.invalid`,
  ]);
  await server.db.query(`update "AccountWay" set "password" = null where "userId" = $1`, [id]);
  const sent = vi.fn(() => Promise.resolve());
  const addresses = new Addresses('phone.narevo.invalid', 'kids.narevo.invalid');
  const send = (leaves: boolean) => {
    const outbox = { ...server.outbox, textsLeave: () => Promise.resolve(leaves), send: sent };
    return childLoginWorkers(server.db, addresses, outbox)['childLogin']!({ child: id });
  };
  expect(await send(false)).toBeInstanceOf(Date);
  expect(sent).not.toHaveBeenCalled();
  expect(await send(true)).toBeUndefined();
  expect(sent).toHaveBeenCalledWith(expect.objectContaining({ to: number }), expect.anything());
});

test('a team ends with all that it consists of: children in no other team go, journals of grown-ups are private', async () => {
  const [gone, stays] = [await make(pia), await make(pia)];
  const elsewhere = await teamOf(otto);
  await storeRow(server.db, 'NarevoTeamUsers', { teamId: elsewhere, userId: stays.id });
  const journal = async (userId: string) => {
    const id = await storeRow(server.db, 'NarevoStorybook', { userId, astate: 'team', name: 'Beans' });
    await storeRow(server.db, 'NarevoTeamStorybooks', { teamId: team, storybookId: id, groupId: group });
    return id;
  };
  const [hers, childs] = [await journal(pia.id), await journal(gone.id)];
  await pia.graphql('mutation { updateNarevoUser(input: { id: "' + pia.id + '", acccountType: "parent" }) { id } }');
  expect(await otto.refusal(`mutation { deleteNarevoTeam(input: { id: "${team}" }) { id } }`)).toBe('notAllowed');
  await pia.graphql(`mutation { deleteNarevoTeam(input: { id: "${team}" }) { id } }`);

  expect(await signIn(gone.login, gone.form.password)).toBe('ACCOUNT_DELETED');
  expect(await signIn(stays.login, stays.form.password)).toBe(stays.id);
  expect(await memberships(stays.id)).toEqual([elsewhere]);
  const stateOf = async (id: string) =>
    (await server.db.query('select "astate", "privateStateType" from "NarevoStorybook" where "id" = $1', [id]))[0];
  expect(await stateOf(hers)).toEqual({ astate: 'private', privateStateType: 'private_onlyme' });
  const { me } = await pia.graphql(`{ me: getNarevoUser(id: "${pia.id}") { acccountType } }`);
  expect(me).toEqual({ acccountType: 'normal' });
  for (const table of ['NarevoGroups', 'NarevoParentTeams', 'NarevoTeamStorybooks'])
    expect(
      await server.db.query(
        `select 1 from "${table}" where "${table === 'NarevoGroups' ? 'narevoTeamId' : 'teamId'}" = $1 and "_deleted" is not true`,
        [team],
      ),
    ).toEqual([]);
  await vi.waitFor(async () => {
    const notified = await server.db.query<{ userId: string }>(
      `select "userId" from "NarevoNotification" where "callToAction" = 'team_deleted' and "narevoNotificationTargetUserId" = $1`,
      [pia.id],
    );
    expect(notified.map(({ userId }) => userId).sort()).toEqual([otto.id, stays.id].sort());
    // What is theirs is put away soon after.
    expect(await stateOf(childs)).toBeUndefined();
  });
  expect(await restore(gone.login, pia.email)).toBe('ok');
  expect(await stateOf(childs)).toEqual({ astate: 'private', privateStateType: 'private_onlyme' });
});

test('children in the team of somebody else stay with its owner when their parent leaves; the others come back with them', async () => {
  const [own, others] = [await make(pia), await make(otto, {})];
  const own2 = await make(pia);
  await server.db.query('delete from "NarevoTeamUsers" where "userId" = $1', [own2.id]);
  await storeRow(server.db, 'NarevoTeamUsers', { teamId: await teamOf(otto), userId: own2.id });
  const leaves = async (person: Person) => {
    await server.db.query('delete from "Message"');
    await ask(person, '/api/auth/own/code', { purpose: 'delete' });
    const code = await server.outboxCode(person.email);
    await ask(person, '/api/auth/own/code/check', { purpose: 'delete', code });
    expect(await ask(person, '/v1/delete-account', {})).toBe('ok');
  };
  const parentOf = async (id: string) =>
    (await server.db.query('select "parentId" as id from "NarevoUser" where "id" = $1', [id]))[0]!['id'];
  await leaves(pia);
  expect(await signIn(own.login, own.form.password)).toBe('ACCOUNT_DELETED');
  // Otto looks after her now, and gives her a password that nobody else knows.
  expect(await parentOf(own2.id)).toBe(otto.id);
  expect(await signIn(own2.login, own2.form.password)).toBe('INVALID_EMAIL_OR_PASSWORD');
  const reset = { action: 'reset_password', username: own2.login, password: 'sunflower 6' };
  expect(await ask(otto, '/v1/accounts', reset)).toBe('ok');
  expect(await signIn(own2.login, reset.password)).toBe(own2.id);
  expect(await signIn(others.login, others.form.password)).toBe(others.id);

  expect(await restore(pia.email, pia.email)).toBe('ok');
  expect(await signIn(own.login, own.form.password)).toBe(own.id);
  expect(await memberships(own.id)).toContain(team);
});

test('a team has one owner with one team, six sub-groups at most, and journals where they may lie', async () => {
  const refused = (by: Person, name: string, input: Row) =>
    by.refusal(`mutation ($input: ${name[0]!.toUpperCase()}${name.slice(1)}Input!) { ${name}(input: $input) { id } }`, {
      input,
    });
  expect(await refused(pia, 'createNarevoTeam', { createdByUserId: pia.id, acccountType: 'children' })).toBe(
    'notAllowed',
  );
  expect(await refused(pia, 'updateNarevoTeam', { id: team, acccountType: 'adults' })).toBe('notAllowed');
  const id = randomUUID();
  const sixth = { id, groupName: 'Sixth', narevoTeamId: team };
  for (let at = 2; at < 6; at++)
    expect(await refused(pia, 'createNarevoGroups', { ...sixth, id: randomUUID() })).toBe('');
  expect(await refused(pia, 'createNarevoGroups', { ...sixth, groupName: ' ' })).toBe('badInput');
  // The sixth may come twice, a seventh may not.
  expect(await refused(pia, 'createNarevoGroups', sixth)).toBe('');
  expect(await refused(pia, 'createNarevoGroups', sixth)).toBe('');
  expect(await refused(pia, 'createNarevoGroups', { ...sixth, id: randomUUID() })).toBe('tooMany');

  const { id: child } = await make(pia);
  const storybookId = await storeRow(server.db, 'NarevoStorybook', { userId: pia.id, astate: 'team' });
  const link = randomUUID();
  const groupOf = async () =>
    (await server.db.query('select "groupId" from "NarevoTeamStorybooks" where "id" = $1', [link]))[0]!['groupId'];
  expect(
    await refused(pia, 'createNarevoTeamStorybooks', { id: link, teamId: team, storybookId, groupId: 'no-group' }),
  ).toBe('');
  expect(await groupOf()).toBe(team);
  expect(await refused(pia, 'updateNarevoTeamStorybooks', { id: link, groupId: randomUUID() })).toBe('notAllowed');
  expect(await refused(pia, 'updateNarevoTeamStorybooks', { id: link, groupId: group })).toBe('');
  expect(await refused(pia, 'deleteNarevoGroups', { id: group })).toBe('');
  expect(await groupOf()).toBe(team);
  expect(await memberships(child)).toEqual([team]);
});

test('strangers reach no child: they find out no id, and neither share with it, follow it nor ask it into a team', async () => {
  const sly = await server.person('Sly');
  const form = kim();
  const write = (by: Person, type: string, input: Row) =>
    by.refusal(`mutation ($input: Create${type}Input!) { create${type}(input: $input) { id } }`, { input });
  const share = async (by: Person, to: string) => {
    const storybookId = await storeRow(server.db, 'NarevoStorybook', { userId: by.id, astate: 'private' });
    const input = { storybookId, shareFromUserID: by.id, shareToUserID: to, permission: 'write_book' };
    return write(by, 'NarevoStorybookSharesAndInvites', input);
  };
  // Waits for whoever gets this name.
  expect(await share(sly, loginOf(form))).toBe('');
  const { id, login } = await make(pia, form);

  const verify = { method: 'POST', headers: app, body: JSON.stringify({ userId: login }) };
  const known = (await (await fetch(`${server.url}/v1/verify`, verify)).json()) as object;
  expect(known).toMatchObject({ userExists: true });
  expect(JSON.stringify(known)).not.toContain(id);

  for (const [by, answer] of [
    [sly, 'notAllowed'],
    [pia, ''],
    [otto, ''],
  ] as const) {
    const { found } = await by.graphql(`{ found: getNarevoUser(id: "${id}") { may { follow } } }`);
    expect(found).toEqual({ may: { follow: answer === '' } });
    expect(await write(by, 'NarevoUserfollower', { followerId: by.id, userId: id })).toBe(answer);
    expect(await share(by, id)).toBe(answer);
    expect(await share(by, login)).toBe(answer);
  }
  const hisTeam = await storeRow(server.db, 'NarevoTeam', { createdByUserId: sly.id, teamName: 'Write to me' });
  expect(await write(sly, 'NarevoTeamInvites', { teamId: hisTeam, emailOrPhone: login })).toBe('notAllowed');
  // A link that Sly has made doesn't help either.
  const storybookId = await storeRow(server.db, 'NarevoStorybook', {
    userId: sly.id,
    astate: 'private',
    privateStateType: 'private_friends',
  });
  const link = { storybookId, link: `https://example.com/${storybookId}`, permission: 'write_book', linkType: 'story' };
  await storeRow(server.db, 'NarevoStorybookLink', { ...link, _author: sly.id });
  const input = {
    storybookId,
    signupUrl: link.link,
    permission: 'write_book',
    shareFromUserID: sly.id,
    shareToUserID: id,
  };
  const query = `mutation ($input: CreateNarevoStorybookSharesAndInvitesInput!) { createNarevoStorybookSharesAndInvites(input: $input) { id } }`;
  expect(await server.graphql.execute({ query, variables: { input } }, { caller: id, origin: '' })).toContain(
    'notAllowed',
  );
  const shares = await server.db.query(
    `select distinct "shareFromUserID" as "from" from "NarevoStorybookSharesAndInvites" where "shareToUserID" = $1 and "_deleted" is not true`,
    [id],
  );
  expect(shares.map(({ from }) => from).sort()).toEqual([pia.id, otto.id].sort());
});
