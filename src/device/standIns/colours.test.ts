import { processColor } from 'react-native';
import { expect, test } from 'vitest';

import normalizeColor from './colours.web.ts';

test.each([
  '#fff',
  '#0a8f',
  '#0275A3',
  '#0275A380',
  'rgb(1, 20, 255)',
  'rgba(0,0,0,0.5)',
  'rgba(255, 255, 255, 0.08)',
  'rgba(3, 4, 5, 0)',
  '#12345',
  '',
  0xff0000ff,
  -1,
  undefined,
])('%s is read as the toolkit reads it', (color) => {
  const read = normalizeColor(color);
  // There the transparency comes first.
  expect(read === null ? undefined : ((read << 24) | (read >>> 8)) >>> 0).toBe(processColor(color) ?? undefined);
});
