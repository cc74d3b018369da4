import { Appearance } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';

import { storage } from '../device/storage';
import { chooseTheme, ThemeContext } from './store.ts';

afterEach(() => {
  vi.restoreAllMocks();
  ThemeContext.reset();
});

it.each([
  ['true', 'light', true],
  ['false', 'dark', false],
  ['TRUE', 'dark', false],
  [null, 'dark', true],
  [null, 'light', false],
  [null, null, false],
  [new Error('storage is locked'), 'dark', false],
] as const)('starts with "%s" stored and a %s system: dark is %s', async (stored, system, dark) => {
  vi.spyOn(storage, 'get').mockImplementation((key) =>
    stored instanceof Error ? Promise.reject(stored) : Promise.resolve(key === 'darkMode' ? stored : null),
  );
  vi.spyOn(Appearance, 'getColorScheme').mockReturnValue(system);
  await chooseTheme();
  expect(ThemeContext.get().darkMode).toBe(dark);
});
