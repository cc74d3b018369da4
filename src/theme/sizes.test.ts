import { afterEach, describe, expect, it } from 'vitest';
import {
  deviceClassOf,
  frameStore,
  getBackgroundColumnCount,
  getColosColumnCount,
  getColumnCount,
  getNewColumnCount,
  scaled,
} from './sizes.ts';

const frame = (width: number, landscape: boolean, height = 800) => ({ width, height, landscape });

describe('device class', () => {
  it.each([
    [499, false, 'mobile'],
    [500, false, 'tablet'],
    [1024, false, 'tablet'],
    [844, true, 'mobile'],
    [1023, true, 'mobile'],
    [1024, true, 'largeTablet'],
  ])('a window %i wide, landscape %s, is %s', (width, landscape, expected) => {
    expect(deviceClassOf(frame(width, landscape))).toBe(expected);
  });
});

describe('sizes', () => {
  it.each([
    ['android', 'font', 14, frame(414, false), 14],
    ['android', 'font', 14, frame(360, false), 12.174],
    ['ios', 'font', 14, frame(360, false), 14],
    ['ios', 'icon', 14, frame(360, false), 12.174],
    ['ios', 'font', 14, frame(768, false), 10.752],
    ['ios', 'icon', 21, frame(768, false), 20.677],
    ['android', 'font', 14, frame(800, true, 360), 12.174],
    ['ios', 'icon', 14, frame(800, true, 360), 12.174],
    ['android', 'font', 14, frame(960, true, 600), 14],
    ['android', 'font', 14, frame(1024, true), 11.947],
    ['android', 'icon', 21, frame(1024, true), 19.549],
    ['android', 'avatar', 36, frame(1024, true), 30.72],
    ['web', 'font', 14, frame(2560, true), 14],
    ['web', 'icon', 24, frame(900, true), 24],
  ] as const)('on %s a %s of %d', (system, kind, size, window, expected) => {
    expect(scaled(size, kind, window, system)).toBeCloseTo(expected, 2);
  });
});

describe('columns', () => {
  afterEach(() => frameStore.reset());

  // Card grid, home grid, pictures, colours; then the first three as lists.
  it.each([
    [414, false, [2, 2, 3, 6], [1, 1, 1]],
    [568, true, [2, 2, 3, 6], [1, 1, 1]],
    [844, true, [4, 4, 3, 6], [2, 2, 1]],
    [600, false, [3, 3, 3, 6], [2, 2, 1]],
    [768, false, [3, 3, 3, 9], [2, 2, 2]],
    [1024, false, [3, 4, 3, 9], [2, 3, 2]],
    [1024, true, [5, 4, 4, 9], [3, 3, 3]],
  ])('in a window %i wide, landscape %s', (width, landscape, grids, lists) => {
    frameStore.dispatch(frame(width, landscape));
    const cards = [getColumnCount, getNewColumnCount, getBackgroundColumnCount];
    expect([...cards.map((count) => count()), getColosColumnCount()]).toEqual(grids);
    expect(cards.map((count) => count(false))).toEqual(lists);
  });
});
