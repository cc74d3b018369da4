import { expect, test } from 'vitest';

import Color, { createScreenFactory } from './navigationParts.web.ts';

test.each([
  ['rgb(255, 59, 48)', false, 'rgba(255, 59, 48, 0.12)'],
  ['#fff', true, 'rgba(255, 255, 255, 0.12)'],
  ['#00729F', false, 'rgba(0, 114, 159, 0.12)'],
])('the tabs learn of %s whether it is light (%s), and how it shines through', (name, light, clear) => {
  expect(Color(name).isLight()).toBe(light);
  expect(Color(name).alpha(0.12).rgb().string()).toBe(clear);
});

test('the navigators, which ask for this as they load, get something', () =>
  expect(createScreenFactory()).toBeInstanceOf(Function));
