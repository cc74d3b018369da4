/*
 * Follows invitations from the GraphQL mutation to the message in the test outbox, on one server
 * and database that all the tests here share. Sharing a journal or inviting to a team leaves a row
 * in "Job"; the tests wait until no due row is left and then read what was sent. The daily limits
 * are counted in that same database, so each test writes to addresses of its own.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { storeRow } from '../testing/rows.ts';

let server: TestServer;
let willa: Person;

beforeAll(async () => {
  server = await testServer();
  // The dots and the slash let the first test see that a name cannot bring a web address into a
  // message.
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

/**
 * Returns once no 'invite' job is left, so that a test may read the outbox right after it. A job
 * put off until tomorrow would keep its row and make the poll fail.
 */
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
    // Cuts out everything from the first line break up to "http": one break in a text message, a
    // describing line as well in a mail.
    const [said, link] = message!.body.split(/\n.*?(?=http)/s);
    expect(said).toBe('Willa of www evil example now shared a journal Letters');
    const address = `${server.url}/v1/links/${link!.split('/l/')[1]}`;
    const open = async () => (await fetch(address, { method: 'POST' })).json() as Promise<unknown>;
    expect(await open()).toMatchObject({ storyId: 'letters', emailOrPhone: to, journal: { name: 'Letters' } });
    // The link itself stays and still answers; only the share behind it is gone, and with it the
    // journal's name.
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
  // All eight count for one mailbox, whatever follows the plus sign. Five leave; the other three
  // are dropped, not put off, so `share` still finds the queue empty.
  for (let at = 0; at < 8; at++) await share(`often+${at}@example.com`);
  const often = (await server.outbox.last(undefined)).filter(({ to }) => to.startsWith('often'));
  expect(often).toHaveLength(5);
});

test.each([
  ['text messages', 10, (at: number) => `+351912340${100 + at}`],
  ['mails', 100, (at: number) => `parent${at}@school.example.com`],
])('somebody new has few %s sent to strangers; what is over waits for the next days', async (_, most, addressOf) => {
  const nell = await server.person('Nell');
  const teamId = await storeRow(server.db, 'NarevoTeam', { createdByUserId: nell.id, teamName: 'Oaks' });
  const addresses = Array.from({ length: most + 2 }, (_, at) => addressOf(at));
  for (const emailOrPhone of addresses)
    await nell.graphql(
      'mutation ($input: CreateNarevoTeamInvitesInput!) { createNarevoTeamInvites(input: $input) { id } }',
      { input: { teamId, emailOrPhone } },
    );
  // A job that was put off is due in a day and a minute: '1 hour' misses it, '2 days' finds it.
  const waiting = (until: string) =>
    server.db.query(
      `select 1 from "Job" j join "NarevoTeamInvites" i on i."id" = j."input"->>'invite'
       where j."kind" = 'teamInvite' and i."_author" = $1 and j."due" < now() + $2::interval`,
      [nell.id, until],
    );
  const sent = async () => {
    await expect.poll(() => waiting('1 hour')).toEqual([]);
    const found = await server.db.query('select 1 from "Message" where "to" = any($1)', [addresses]);
    return found.length;
  };
  expect(await sent()).toBe(most);
  expect(await waiting('2 days')).toHaveLength(2);
  // Two days later there is room again for one of them.
  const used = `update "Attempt" set "times" = "times"[1:$2] where "key" like '%' || $1`;
  // Two days old is still within the week in which a job is put off again and not given up.
  await server.db.query(`update "NarevoTeamInvites" set "createdAt" = $2 where "_author" = $1`, [
    nell.id,
    new Date(Date.now() - 2 * 86_400_000).toISOString(),
  ]);
  // Leaves 9 of 10 counted times, or 99 of 100, so one of the two waiting invitations fits and the
  // other waits again.
  await server.db.query(used, [nell.id, most - 1]);
  await server.db.query(`update "Job" set "due" = now() where "kind" = 'teamInvite'`);
  await server.db.query(`select pg_notify('jobs', 'teamInvite')`);
  expect(await sent()).toBe(most + 1);
  expect(await waiting('2 days')).toHaveLength(1);
});
