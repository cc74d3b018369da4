/*
 * Checks the arithmetic of cards without a canvas: where photos hang, which font is named and how
 * text is broken into lines.
 */
import { expect, test } from 'vitest';

import { faceOf, hangPhotos, linesOf, mostPhotos } from './cards.ts';

/**
 * What drawCard leaves to photos above a title: 720 less two margins of 44, and 600 less 44 and
 * 96.
 */
const room = { width: 632, height: 460 };
const shapes = [1.5, 0.67, 4, 0.2, 1];

test('photos hang whole, inside their frame, and none over another one', () => {
  for (let count = 1; count <= mostPhotos; count++)
    for (let first = 0; first < shapes.length; first++) {
      // Goes round the list: from the fourth shape, three photos are 0.2, 1 and 1.5.
      const these = Array.from({ length: count }, (_, at) => shapes[(first + at) % shapes.length]!);
      const places = hangPhotos(these, room);
      expect(places).toHaveLength(count);
      for (const [at, { x, y, width, height }] of places.entries()) {
        expect(width / height).toBeCloseTo(these[at]!);
        expect(Math.min(x, y)).toBeGreaterThan(-0.01);
        expect(x + width).toBeLessThan(room.width + 0.01);
        expect(y + height).toBeLessThan(room.height + 0.01);
        // Places come row by row, so a later one has to lie further right or further down.
        for (const other of places.slice(at + 1)) expect(other.x >= x + width || other.y >= y + height).toBe(true);
      }
    }
});

test('cards are written in a font that a canvas takes', () => {
  expect(faceOf(20)).toMatch(/^400 20px [\w ,-]+$/);
});

test.each([
  [
    'a list keeps its lines',
    'Packing\n\n  *  Socks\n  *  A real corkscrew\n',
    ['Packing', '* Socks', '* A real', 'corkscrew'],
  ],
  ['words without blanks are cut', '今日は雨が降っていましたね', ['今日は雨が降っていま', 'したね']],
  [
    'what has no room is hinted at',
    'one two three four five six seven eight nine ten',
    ['one two', 'three four', 'five six', 'seven…'],
  ],
])('on a card, %s', (_, text, lines) => {
  // Ten characters stand in for the width that a canvas would measure.
  expect(linesOf(text, 4, (line) => line.length <= 10)).toEqual(lines);
});
