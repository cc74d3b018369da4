import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

import { afterAll, beforeAll, expect, test } from 'vitest';

import { password } from '../testing/account.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import type { PushMessage } from './push.ts';

const asked: (PushMessage & { to: string })[] = [];
/** Plays the push service, which no longer knows one of the phones. */
const service = createServer((request, response) => {
  let text = '';
  request.on('data', (part: Buffer) => (text += part.toString()));
  request.on('end', () => {
    const message = JSON.parse(text) as (typeof asked)[number];
    asked.push(message);
    const gone = { status: 'error', details: { error: 'DeviceNotRegistered' } };
    response
      .setHeader('content-type', 'application/json')
      .end(JSON.stringify({ data: message.to === 'old phone' ? gone : { status: 'ok' } }));
  });
});

let local: TestServer;
let sending: TestServer;
beforeAll(async () => {
  await new Promise<void>((resolve) => service.listen(0, '127.0.0.1', resolve));
  const PUSH_URL = `http://127.0.0.1:${(service.address() as AddressInfo).port}`;
  [local, sending] = await Promise.all([testServer(), testServer({ EXPO_ACCESS_TOKEN: 'secret', PUSH_URL })]);
});
afterAll(async () => {
  await Promise.all([local.stop(), sending.stop()]);
  service.close();
});

const register = (person: Person, deviceToken: string) =>
  person.graphql(
    `mutation ($input: CreateNarevoMobiledeviceInput!) { createNarevoMobiledevice(input: $input) { id } }`,
    {
      input: { deviceToken, deviceType: 'android', userId: person.id },
    },
  );

const follow = (actor: Person, receiver: Person) =>
  actor.graphql(
    `mutation ($input: CreateNarevoUserfollowerInput!) { createNarevoUserfollower(input: $input) { id } }`,
    { input: { followerId: actor.id, userId: receiver.id } },
  );

test('a notification reaches every phone of its receiver, in their language', async () => {
  const [ann, bea] = await Promise.all([local.person('Ann'), local.person('Bea')]);
  await Promise.all([register(bea, 'phone'), register(bea, 'tablet'), register(ann, 'her own')]);
  await bea.graphql(`mutation ($input: UpdateNarevoUserInput!) { updateNarevoUser(input: $input) { id } }`, {
    input: { id: bea.id, _version: 1, languageCodeId: 'fr' },
  });
  await follow(ann, bea);
  await expect
    .poll(async () =>
      (await local.outbox.last(undefined))
        .filter(({ channel }) => channel === 'push')
        .map(({ to }) => to)
        .sort(),
    )
    .toEqual(['phone', 'tablet']);
  const [message] = await local.outbox.last('phone');
  expect(JSON.parse(message!.body)).toEqual({
    title: 'Narevo',
    body: expect.stringMatching(/^Ann .*vous/) as string,
    data: { atype: 'userprofile', targetUserId: ann.id },
  });
});

test('nobody sends a message of their own by way of their name', async () => {
  const [ann, bea] = await Promise.all([local.person('Ann'), local.person('Bea')]);
  await register(bea, 'quiet phone');
  await ann.graphql(`mutation ($input: UpdateNarevoUserInput!) { updateNarevoUser(input: $input) { id } }`, {
    input: {
      id: ann.id,
      fullName: `Call +351 910 000 000\n\nwww.evil.example ${'Your account is locked. '.repeat(15)}`,
    },
  });
  await follow(ann, bea);
  await expect.poll(() => local.outbox.last('quiet phone')).toHaveLength(1);
  const [message] = await local.outbox.last('quiet phone');
  const { body } = JSON.parse(message!.body) as PushMessage;
  expect(body).toMatch(/^Call … www evil example Your account is… /);
});

test('somebody has a dozen phones, the last ones that they signed in on', async () => {
  const [ann, bea] = await Promise.all([local.person('Ann'), local.person('Bea')]);
  for (let phone = 1; phone <= 14; phone++) await register(bea, `number ${phone}`);
  await follow(ann, bea);
  const reached = async () =>
    (await local.outbox.last(undefined)).map(({ to }) => to).filter((to) => to.startsWith('number'));
  await expect.poll(reached).toHaveLength(12);
  expect(await reached()).not.toContain('number 2');
  await expect(register(bea, 'x'.repeat(2000))).rejects.toThrow();
});

test.each([
  ['has chosen a new password', '/change-password', { currentPassword: password, newPassword: 'one of my own' }],
  ['has signed out everywhere', '/revoke-sessions', {}],
])('once somebody %s, messages reach only phones that have registered since', async (_, path, body) => {
  const [ann, bea] = await Promise.all([local.person('Ann'), local.person('Bea')]);
  const [lost, own] = [`lost ${bea.id}`, `own ${bea.id}`];
  await Promise.all([register(bea, lost), register(bea, own)]);
  const headers = { 'content-type': 'application/json', 'x-client': 'app' };
  const ended = await bea.fetch(`/api/auth${path}`, { method: 'POST', headers, body: JSON.stringify(body) });
  expect(ended.status).toBe(200);
  const signedIn = await fetch(`${local.url}/api/auth/sign-in/email`, {
    method: 'POST',
    headers,
    body: JSON.stringify({ email: bea.email, password: 'newPassword' in body ? body.newPassword : password }),
  });
  await fetch(`${local.url}/graphql`, {
    method: 'POST',
    headers: { ...headers, authorization: `Bearer ${signedIn.headers.get('set-auth-token')}` },
    body: JSON.stringify({
      query: `mutation { createNarevoMobiledevice(input: { userId: "${bea.id}", deviceToken: "${own}" }) { id } }`,
    }),
  });
  await follow(ann, bea);
  await expect.poll(() => local.outbox.last(own)).toHaveLength(1);
  expect(await local.outbox.last(lost)).toEqual([]);
});

test('a phone that the service no longer knows gets nothing more', async () => {
  const [ann, bea] = await Promise.all([sending.person('Ann'), sending.person('Bea')]);
  await Promise.all([register(bea, 'old phone'), register(bea, 'new phone')]);
  await follow(ann, bea);
  await expect.poll(() => asked.map(({ to }) => to).sort()).toEqual(['new phone', 'old phone']);
  const left = () => sending.db.query(`select "deviceToken" from "NarevoMobiledevice" where "_deleted" is not true`);
  await expect.poll(left).toEqual([{ deviceToken: 'new phone' }]);
});
