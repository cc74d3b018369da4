import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { listen } from '../../src/cloud/live.ts';
import { mainReducer } from '../../src/state/main.ts';
import { testServer, type TestServer } from '../testing/index.ts';
import { phone } from '../testing/phone.ts';

// The app's own client, as it runs on a phone.
vi.mock('../../src/device/config.ts', () => import('../testing/phone.ts'));
vi.mock('../../src/device/sessionToken', () => import('../testing/phone.ts'));
vi.mock('../../src/device/window.ts', () => ({ windowSize: () => ({ width: 400, height: 800 }) }));
vi.mock('../../src/device/kind', () => ({ isTablet: () => false }));

let server: TestServer;
beforeAll(async () => (server = await testServer()));
afterAll(() => server.stop());

test('the app hears of a change until it no longer listens', async () => {
  const ann = await server.person('Ann');
  Object.assign(phone, { url: server.url, token: ann.token });
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: ann.id } });
  await ann.graphql('mutation ($input: CreateNarevoTeamInput!) { createNarevoTeam(input: $input) { id } }', {
    input: { id: 't', createdByUserId: ann.id },
  });
  const rename = (teamName: string) =>
    ann.graphql('mutation ($input: UpdateNarevoTeamInput!) { updateNarevoTeam(input: $input) { id } }', {
      input: { id: 't', teamName },
    });
  const heard: unknown[] = [];
  const stop = listen<{ teamName: string }>('onUpdateNarevoTeam', ({ teamName }) => heard.push(teamName));
  await vi.waitFor(async () => {
    await rename('Swallows');
    expect(heard).toContain('Swallows');
  });
  stop();
  heard.length = 0;
  await rename('Robins');
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(heard).toEqual([]);
});
