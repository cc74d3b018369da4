/*
 * Checks what phone builds are told, partly by reading the app's settings files and partly by
 * calling its config function. Variables go into the environment before that call and are taken
 * out after each test, so no case depends on the one before. The splash image is measured pixel by
 * pixel.
 */
import type { ExportedConfig } from 'expo/config-plugins';
import sharp from 'sharp';
import { afterEach, expect, it, vi } from 'vitest';

import { expo as app } from '../app.json' with { type: 'json' };
import eas from '../eas.json' with { type: 'json' };

import config from '../app.config.ts';
import { LANGUAGES } from '../src/i18n/languages.ts';

afterEach(() => vi.unstubAllEnvs());

it.each(['preview', 'production'] as const)('no %s build is made without the address of its server', (profile) => {
  // The profile's own variables come first, so the address stubbed below wins over one that a
  // profile may set.
  for (const [name, value] of Object.entries(eas.build[profile].env)) vi.stubEnv(name, value);
  for (const address of ['', 'http://journal.example.org']) {
    vi.stubEnv('EXPO_PUBLIC_SERVER_URL', address);
    expect(() => config({ config: {} })).toThrow('Set EXPO_PUBLIC_SERVER_URL');
  }
  vi.stubEnv('EXPO_PUBLIC_SERVER_URL', 'https://journal.example.org');
  expect(config({ config: {} })).toMatchObject({ ios: { associatedDomains: ['applinks:journal.example.org'] } });
});

it('iPhones ask for each permission in every language that the app has texts in', () => {
  const asked = Object.keys(app.ios.infoPlist).filter((name) => name.endsWith('UsageDescription'));
  expect(asked).toHaveLength(6);
  const locales: Partial<Record<string, { ios: object }>> = app.locales;
  const written = LANGUAGES.map(({ code }) => code).filter((code) => !code.startsWith('en-'));
  // With an empty list the loop below would check nothing and still pass.
  expect(written).not.toHaveLength(0);
  // The code stands on both sides only so that a failure names the language. One without an entry
  // yields an empty list and fails too.
  for (const code of written)
    expect([code, Object.keys(locales[code]?.ios ?? {}).sort()]).toEqual([code, asked.sort()]);
});

it('Android offers the app also to tablets without a camera or microphone', async () => {
  const { mods } = config({ config: { name: 'Narevo', slug: 'narevo' } }) as ExportedConfig;
  const feature = (name: string, required: string) => ({ $: { 'android:name': name, 'android:required': required } });
  const before = [feature('android.hardware.camera', 'true'), feature('android.hardware.touchscreen', 'true')];
  // The config's mod hands its result on to a next one; this one returns it as it is, so the test
  // can look at it.
  const modRequest = { nextMod: (made: object) => made };
  const given = { modRequest, modResults: { manifest: { 'uses-feature': before } } };
  const made = (await mods!.android!.manifest!(given as never)) as unknown as typeof given;
  // The camera that was required is replaced, not listed twice, while the touchscreen entry stays
  // as it was.
  expect(made.modResults.manifest['uses-feature']).toEqual([
    before[1],
    ...['camera', 'camera.autofocus', 'microphone'].map((name) => feature(`android.hardware.${name}`, 'false')),
  ]);
});

it('Android shows the whole logo at the start, of which it cuts out a circle', async () => {
  const [, splash] = app.plugins.find(([name]) => name === 'expo-splash-screen') as [
    string,
    { image: string; android: { imageWidth: number } },
  ];
  const { data, info } = await sharp(splash.image).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  const { width, height } = info;
  let farthest = 0;
  // Each pixel has four bytes, the last its alpha, so whatever is not fully transparent counts.
  // The distance is taken from the middle of the image.
  for (let at = 0; at < width * height; at++)
    if (data[4 * at + 3]) farthest = Math.max(farthest, Math.hypot((at % width) - width / 2, at / width - height / 2));
  // Image pixels are scaled to the width shown: 400 of 1000 at a width of 200 make 80, which is
  // below 96.
  expect((farthest / width) * splash.android.imageWidth).toBeLessThan(192 / 2);
});
