import { afterEach, expect, test, vi } from 'vitest';
import { isDesktop, isTablet } from './kind';

afterEach(() => vi.unstubAllGlobals());

test.each([
  { name: 'a phone', touch: true, screen: [390, 844], window: 390, tablet: false, desktop: false },
  { name: 'a phone on its side', touch: true, screen: [844, 390], window: 844, tablet: false, desktop: false },
  { name: 'a tablet', touch: true, screen: [820, 1180], window: 820, tablet: true, desktop: false },
  {
    name: 'a tablet that shares its screen',
    touch: true,
    screen: [820, 1180],
    window: 400,
    tablet: true,
    desktop: false,
  },
  { name: 'a desktop', touch: false, screen: [1920, 1080], window: 1280, tablet: true, desktop: true },
  { name: 'a narrow desktop window', touch: false, screen: [1920, 1080], window: 400, tablet: false, desktop: true },
])('$name', ({ touch, screen: [width, height], window: innerWidth, tablet, desktop }) => {
  vi.stubGlobal('matchMedia', (query: string) => ({ matches: touch && query === '(pointer: coarse)' }));
  vi.stubGlobal('screen', { width, height });
  vi.stubGlobal('innerWidth', innerWidth);
  expect({ tablet: isTablet(), desktop: isDesktop() }).toEqual({ tablet, desktop });
});
