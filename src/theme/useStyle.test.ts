import { act, renderHook } from '@testing-library/react';
import { afterEach, describe, expect, it } from 'vitest';

import { setLanguage } from '../i18n/index.ts';
import { COLORS } from './colors.ts';
import { build, lookOf, sheet } from './sheet.ts';
import { Common } from './sheets/Common.ts';
import { frameStore } from './sizes.ts';
import { ThemeContext } from './store.ts';
import { useStyle } from './useStyle.ts';

const Page = sheet(
  ({ width, dark }) => ({
    container: { width, backgroundColor: dark ? 'black' : 'white' },
    title: { fontSize: 10, margin: 1 },
    note: { margin: 1, padding: 1 },
  }),
  {
    tablet: () => ({ title: { fontSize: 20 }, note: { margin: 2 } }),
    largeTablet: () => ({ note: { padding: 3 } }),
  },
);
const upright = { width: 414, height: 896, landscape: false };

afterEach(() => {
  frameStore.reset();
  ThemeContext.reset();
});

describe('overrides', () => {
  it.each([
    ['mobile', { fontSize: 10, margin: 1 }, { margin: 1, padding: 1 }],
    ['tablet', { fontSize: 20, margin: 1 }, { margin: 2, padding: 1 }],
    // A style that both name takes nothing from the tablet's override.
    ['largeTablet', { fontSize: 20, margin: 1 }, { margin: 1, padding: 3 }],
  ] as const)('on %s change the properties they name', (device, title, note) => {
    expect(build(Page, lookOf(upright, false), device)).toMatchObject({ title, note });
  });
});

describe('useStyle', () => {
  it('lays a sheet whole over the common one', () => {
    frameStore.dispatch(upright);
    const { result } = renderHook(() => useStyle(Page));
    expect(result.current.container).toEqual({ width: 414, backgroundColor: 'white' });
    expect(result.current.p2).toEqual({ padding: 6 });
    expect(renderHook(() => useStyle()).result.current.container).toEqual({ flex: 1 });
  });

  it('gives everyone the same record until window or theme change', () => {
    const one = renderHook(() => useStyle(Page));
    const other = renderHook(() => useStyle(Page));
    const first = one.result.current;
    one.rerender();
    act(() => {
      ThemeContext.dispatch({ type: 'DARK_MODE', payload: false });
      frameStore.dispatch({ ...frameStore.get() });
    });
    expect(one.result.current).toBe(first);
    expect(other.result.current).toBe(first);

    act(() => ThemeContext.dispatch({ type: 'DARK_MODE', payload: true }));
    expect(one.result.current.container.backgroundColor).toBe('black');
    expect(other.result.current).toBe(one.result.current);

    act(() => frameStore.dispatch({ ...upright, width: 300 }));
    expect(one.result.current.container.width).toBe(300);
  });

  it('follows the browser window', () => {
    const { result } = renderHook(() => useStyle(Page));
    Object.defineProperty(document.documentElement, 'clientWidth', { value: 777, configurable: true });
    act(() => {
      window.dispatchEvent(new Event('resize'));
    });
    expect(result.current.container.width).toBe(777);
  });
});

it('sets the weight beside the face, for scripts that the face lacks', () => {
  const label = build(Common, lookOf(upright, false), 'mobile').label;
  expect(label).toMatchObject({ fontWeight: '600', color: COLORS.greyBackground });
});

it.each([
  ['el', { fontFamily: undefined, fontWeight: '700' }],
  ['ur', { fontFamily: 'Geeza Pro', fontWeight: '700' }],
  ['fr', { fontFamily: 'Nunito-Bold' }],
])('a phone in the language %s draws bold words as %o', async (language, drawn) => {
  const phone = await import('./fonts.ts');
  await act(() => setLanguage(language));
  const { result } = renderHook(phone.useScript);
  expect(phone.dressed({ fontFamily: phone.FONTS.fontBold }, result.current)).toEqual(drawn);
});
