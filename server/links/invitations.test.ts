import { afterAll, beforeAll, expect, test } from 'vitest';

import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { storeRow } from '../testing/rows.ts';

let server: TestServer;
let willa: Person;

beforeAll(async () => {
  server = await testServer();
  willa = await server.person('Willa of www.evil.example/now');
  await willa.graphql(
    `mutation ($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id } }`,
    {
      input: {
        id: 'letters',
        userId: willa.id,
        name: 'Letters',
        astate: 'private',
        privateStateType: 'private_friends',
      },
    },
  );
});
afterAll(() => server.stop());

async function share(to: string): Promise<void> {
  const input = { storybookId: 'letters', shareFromUserID: willa.id, shareToUserID: to, permission: 'read_storybook' };
  await willa.graphql(
    `mutation ($input: CreateNarevoStorybookSharesAndInvitesInput!) { createNarevoStorybookSharesAndInvites(input: $input) { id } }`,
    { input },
  );
  const waiting = () => server.db.query(`select 1 from "Job" where "kind" = 'invite'`);
  await expect.poll(waiting).toEqual([]);
}

test.each(['new@example.com', '+351912345678'])(
  'whoever has no account hears at %s of a journal that was shared with them',
  async (to) => {
    await share(to);
    const [message, ...others] = await server.outbox.last(to);
    expect(others).toEqual([]);
    const [said, link] = message!.body.split(/\n.*?(?=http)/s);
    expect(said).toBe('Willa of www evil example now shared a journal Letters');
    const address = `${server.url}/v1/links/${link!.split('/l/')[1]}`;
    const open = async () => (await fetch(address, { method: 'POST' })).json() as Promise<unknown>;
    expect(await open()).toMatchObject({ storyId: 'letters', emailOrPhone: to, journal: { name: 'Letters' } });
    await server.db.query(`update "NarevoStorybookSharesAndInvites" set "_deleted" = true where "shareToUserID" = $1`, [
      to,
    ]);
    expect(await open()).not.toHaveProperty('journal');
  },
);

test('nobody is told twice who has an account, and no address gets many', async () => {
  const otto = await server.person('Otto');
  const before = (await server.outbox.last(otto.email)).length;
  await share(otto.email);
  expect(await server.outbox.last(otto.email)).toHaveLength(before);
  await share('one@example.com, two@example.com');
  expect(await server.outbox.last('one@example.com, two@example.com')).toEqual([]);
  for (let at = 0; at < 8; at++) await share(`often+${at}@example.com`);
  const often = (await server.outbox.last(undefined)).filter(({ to }) => to.startsWith('often'));
  expect(often).toHaveLength(5);
});

test('somebody new has few text messages sent; what is over waits for the next day', async () => {
  const nell = await server.person('Nell');
  const teamId = await storeRow(server.db, 'NarevoTeam', { createdByUserId: nell.id, teamName: 'Oaks' });
  const numbers = Array.from({ length: 12 }, (_, at) => `+3519123400${at + 10}`);
  for (const emailOrPhone of numbers)
    await nell.graphql(
      'mutation ($input: CreateNarevoTeamInvitesInput!) { createNarevoTeamInvites(input: $input) { id } }',
      { input: { teamId, emailOrPhone } },
    );
  const due = () =>
    server.db.query(`select 1 from "Job" where "kind" = 'teamInvite' and "due" < now() + interval '1 hour'`);
  await expect.poll(due).toEqual([]);
  const sent = (await server.outbox.last(undefined)).filter(({ to }) => numbers.includes(to));
  expect(sent).toHaveLength(10);
  expect(await server.db.query(`select 1 from "Job" where "kind" = 'teamInvite'`)).toHaveLength(2);
});
