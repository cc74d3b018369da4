/*
 * Checks that sizes of the design and the choice of a grid follow the window after a resize.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';

import { H, isTabletGrid, W } from './window.ts';

afterEach(() => vi.unstubAllGlobals());

describe('sizes follow the window', () => {
  const resize = (width: number, height: number) => {
    vi.stubGlobal('visualViewport', { width, height, scale: 1 });
    vi.stubGlobal('innerWidth', width);
    window.dispatchEvent(new Event('resize'));
  };

  test('a design size grows with it', () => {
    resize(375, 812);
    expect([W(100), H(406)]).toEqual([100, 406]);
    // Width and height scale apart: 100 * 750 / 375 = 200, but 406 * 800 / 812 = 400.
    resize(750, 800);
    expect([W(100), H(406)]).toEqual([200, 400]);
  });

  test('a grid needs more than 760', () => {
    resize(760, 1000);
    expect(isTabletGrid()).toBe(false);
    resize(761, 1000);
    expect(isTabletGrid()).toBe(true);
  });
});
