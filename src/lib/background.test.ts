/*
 * Tests how a stored choice of background is read, checked and drawn. The entries below go through
 * JSON, as they do in a person's record, so reading them is tested along with what is drawn.
 */
import { expect, test } from 'vitest';

import {
  backgroundOf,
  entryIn,
  isBackground,
  isSameEntry,
  problemOfPicture,
  type AppBackgroundEntry,
} from './background.ts';

/**
 * At position 0 the light colour isn't used: in light mode the page is drawn in #FFFFFF, while
 * #f0f0f0 remains the tint.
 */
const plain: AppBackgroundEntry = { type: 'bgcolor', appIndex: 0, light: '#f0f0f0', dark: '#000000' };
const sand: AppBackgroundEntry = { type: 'bgcolor', appIndex: 2, light: '#F6F0E6', dark: '#211C14' };
/**
 * The addresses name another host than the server below, so a right answer shows that only the
 * path from /pictures/ on is kept.
 */
const lake: AppBackgroundEntry = {
  type: 'image',
  appIndex: 13,
  light: '#DCEEF3',
  dark: '#1E3A44',
  url: 'http://localhost:4000/pictures/backgrounds/lake-wide.webp',
  mobileUrl: 'http://localhost:4000/pictures/backgrounds/lake-tall.webp',
};
const server = 'https://journal.example.org';
/**
 * Not wide, so the tall picture for phones is expected.
 */
const phone = { darkMode: false, wide: false, server };

// Only the fields under “drawn” are compared. A stored blur of 70 is cut to 10, and a broken entry
// leaves the colour undefined instead of throwing.
test.each([
  { what: 'nothing', choice: {}, drawn: { color: undefined } },
  { what: 'an unreadable entry', choice: { selectedAppBackground: '{"type":"bgcolor"' }, drawn: { color: undefined } },
  { what: 'the plain page', choice: { selectedAppBackground: JSON.stringify(plain) }, drawn: { color: '#FFFFFF' } },
  { what: 'a colour', choice: { selectedAppBackground: JSON.stringify(sand) }, drawn: { color: '#F6F0E6' } },
  {
    what: 'a picture that was chosen at another address of the server',
    choice: { selectedAppBackground: JSON.stringify(lake), appBackgroundBlurOpacity: 70 },
    drawn: { picture: `${server}/pictures/backgrounds/lake-tall.webp`, blur: 10 },
  },
  {
    what: "one's own picture over an older choice",
    choice: {
      selectedAppBackground: JSON.stringify(sand),
      currentAppBackgroundSelection: 'custom',
      customAppBackgroundImage: 'a.jpg',
    },
    drawn: { own: 'a.jpg', color: undefined, tint: undefined },
  },
])('$what is drawn', ({ choice, drawn }) => expect(backgroundOf(choice, phone)).toMatchObject(drawn));

// Empty and null fields pass, as they mean no choice. “toString” is refused because only the
// object's own keys count, and a blur of 11 is refused here although drawing would merely cut it
// to 10.
test.each([
  [{}, true],
  [{ selectedAppBackground: JSON.stringify(lake), currentAppBackgroundSelection: 'image' }, true],
  [{ selectedAppBackground: null, appBackgroundBlurOpacity: 10 }, true],
  [{ selectedAppBackground: 'sunset' }, false],
  [{ selectedAppBackground: JSON.stringify({ ...sand, light: 'url(https://elsewhere)' }) }, false],
  [{ currentAppBackgroundSelection: 'toString' }, false],
  [{ appBackgroundBlurOpacity: 11 }, false],
])('the server takes %o: %s', (fields, taken) => expect(isBackground(fields)).toBe(taken));

test('the tick follows what is drawn, not its place in the catalogue', () => {
  const moved = { ...lake, appIndex: 4, url: lake.url!.replace('localhost:4000', '192.168.0.5:4000') };
  expect(isSameEntry(entryIn(JSON.stringify(lake))!, moved)).toBe(true);
  // Type and position are equal here; the colours alone make the difference.
  expect(isSameEntry(sand, { ...plain, appIndex: 2 })).toBe(false);
});

// 2 × 1024 × 1024 is 2,097,152, the first size that is too big, and size is judged before
// resolution. A picture is too small only if both sides fall short: 1080 × 1920 passes by its
// height.
test.each([
  [{ size: 2_097_152, width: 10, height: 10 }, 'imageSizeNotSuitable'],
  [{ size: 2_097_151, width: 1919, height: 1079 }, 'uploadErrorResolution'],
  [{ size: 2_097_151, width: 1080, height: 1920 }, undefined],
])('a picture of %o has the problem %s', (file, problem) => expect(problemOfPicture(file)).toBe(problem));
