import { beforeEach, expect, test } from 'vitest';

import { _formatData } from '../lib/records.ts';
import { ConfigContext, loadConfig, type AppConfigReply } from './config.ts';

beforeEach(() => {
  ConfigContext.reset();
  localStorage.clear();
});

const reply = (data: AppConfigReply) => () => Promise.resolve(_formatData(true, data));
const offline = () => Promise.resolve(_formatData(false, 'no network'));
const childAccountCategories = ['Travel'];

test('what a reply leaves out stays as it was stored, colours come as lists', async () => {
  const momentColors = { colorOne: '#fff', colorTwo: '#eee' };
  await loadConfig(reply({ childAccountCategories, momentColors: { colorOne: '#123' } }));
  await loadConfig(reply({ momentColors, redeemAIStarCount: 2 }));
  const { colorTheme, configApi } = ConfigContext.get();
  expect(colorTheme).toEqual({ childAccountCategories, momentColors: ['#fff', '#eee'] });
  expect(configApi?.redeemAIStarCount).toBe(2);
});

test('a start without network finds the stored configuration', async () => {
  await loadConfig(reply({ childAccountCategories }));
  ConfigContext.reset();
  await loadConfig(offline);
  expect(ConfigContext.get()).toMatchObject({ colorTheme: { childAccountCategories }, configApi: null });
});

test('whose accounts people can sign in with is known before the server answers, once it has said so', async () => {
  const asked = loadConfig(reply({ signInProviders: ['google'] }));
  expect(ConfigContext.get().signIn).toBeNull();
  await asked;
  ConfigContext.reset();
  await loadConfig(offline);
  expect(ConfigContext.get().signIn).toEqual({ providers: ['google'] });
});

test('a failed load takes nothing away, an unreadable store counts as empty', async () => {
  localStorage.setItem('appConfig', '{"momentCol');
  await loadConfig(reply({ redeemArStarCount: 5 }));
  await loadConfig(offline);
  expect(ConfigContext.get().configApi?.redeemArStarCount).toBe(5);
});
