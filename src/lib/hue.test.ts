/*
 * Holds the background colours in the server's settings against the names that `hueOf` gives them.
 * A colour that is changed there so that it gets another name fails here.
 */
import { expect, test } from 'vitest';

import { remoteConfig } from '../../server/remoteConfig.ts';
import { hueOf } from './hue.ts';

test('colours are called what people call them, in the light and in the dark', () => {
  const { plain, mist, sand, peach, rose, lavender, sky, lagoon, mint, lemon } = remoteConfig.appBgColors;
  const named = { white: plain, gray: mist, beige: sand, orange: peach, pink: rose, purple: lavender, blue: sky };
  for (const [name, { light, dark }] of Object.entries({ ...named, turquoise: lagoon, green: mint, yellow: lemon })) {
    expect(hueOf(light), light).toBe(name);
    // The plain pair has next to no hue, so its dark half turns from white to black.
    expect(hueOf(dark), dark).toBe(name === 'white' ? 'black' : name);
  }
});
