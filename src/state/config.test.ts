import { beforeEach, expect, test } from 'vitest';

import { storage } from '../device/storage.ts';
import { _formatData } from '../lib/records.ts';
import { ConfigContext, loadConfig, type AppConfigReply } from './config.ts';

beforeEach(async () => {
  ConfigContext.reset();
  await storage.clear();
});

const reply = (data: AppConfigReply) => () => Promise.resolve(_formatData(true, data));
const offline = () => Promise.resolve(_formatData(false, 'no network'));
const subgroupsInclude = ['teamOpt3'];

test('what a reply leaves out stays as it was stored, colours come as lists', async () => {
  const momentColors = { colorOne: '#fff', colorTwo: '#eee' };
  await loadConfig(reply({ subgroupsInclude, momentColors: { colorOne: '#123' }, aiPromptsRegeneratePremium: true }));
  await loadConfig(reply({ momentColors, aiPromptsRegeneratePremium: false, redeemAIStarCount: 2 }));
  const { colorTheme, configApi, ...state } = ConfigContext.get();
  expect(colorTheme).toEqual({ subgroupsInclude, aiPromptsRegeneratePremium: true, momentColors: ['#fff', '#eee'] });
  expect(state).toMatchObject({ subgroupsInclude, aiPromptsRegeneratePremium: true });
  expect(configApi?.redeemAIStarCount).toBe(2);
});

test('a start without network finds the stored configuration', async () => {
  await loadConfig(reply({ subgroupsInclude }));
  ConfigContext.reset();
  await loadConfig(offline);
  expect(ConfigContext.get()).toMatchObject({ colorTheme: { subgroupsInclude }, subgroupsInclude, configApi: null });
});

test('a failed load takes nothing away, an unreadable store counts as empty', async () => {
  await storage.set('appConfig', '{"momentCol');
  await loadConfig(reply({ redeemArStarCount: 5 }));
  await loadConfig(offline);
  expect(ConfigContext.get().configApi?.redeemArStarCount).toBe(5);
});
