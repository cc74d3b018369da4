import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { isLive, listen } from '../../src/cloud/live.ts';
import { mainReducer } from '../../src/state/main.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { phone } from '../testing/phone.ts';

// The app's own client, as it runs on a phone.
vi.mock('react-native', () => import('../testing/phone.ts'));
vi.mock('../../src/device/config.ts', () => import('../testing/phone.ts'));
vi.mock('../../src/device/sessionToken', () => import('../testing/phone.ts'));
vi.mock('../../src/device/window.ts', () => ({ windowSize: () => ({ width: 400, height: 800 }) }));
vi.mock('../../src/device/kind', () => ({ isTablet: () => false }));

let server: TestServer;
let ann: Person;
beforeAll(async () => {
  server = await testServer();
  ann = await server.person('Ann');
  Object.assign(phone, { url: server.url, token: ann.token });
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: ann.id } });
});
afterAll(() => server.stop());

const rename = (teamName: string) =>
  ann.graphql('mutation ($input: UpdateNarevoTeamInput!) { updateNarevoTeam(input: $input) { id } }', {
    input: { id: 't', teamName },
  });

test('the app hears of news until it no longer listens, also of those that came while the line was cut', async () => {
  await ann.graphql('mutation ($input: CreateNarevoTeamInput!) { createNarevoTeam(input: $input) { id } }', {
    input: { id: 't', createdByUserId: ann.id },
  });
  const heard: unknown[] = [];
  const stop = listen('teams', undefined, Date.now(), (what) => heard.push(what));
  let name = 0;
  await vi.waitFor(async () => {
    // Nobody hears of a name that stays.
    await rename(`Swallows ${++name}`);
    expect(heard).toContain('t');
  });

  // The network goes, and the device notices only when it is back.
  mainReducer({ type: 'SET_NET_STATE', payload: false });
  heard.length = 0;
  mainReducer({ type: 'SET_NET_STATE', payload: true });
  expect(isLive()).toBe(false);
  await rename('Wrens');
  await vi.waitFor(() => expect(heard).not.toEqual([]));

  stop();
  heard.length = 0;
  await rename('Robins');
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(heard).toEqual([]);
  await vi.waitFor(() => expect(isLive()).toBe(false));
});
