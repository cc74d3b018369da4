import { renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { useFileAddress } from './useKeptFile.ts';

vi.mock('../../device/files', () => ({ addressNow: (name: string) => `blob:${name}` }));

test('a picked file stays in view until its stored address is known, and never in place of another one', () => {
  type Given = Parameters<typeof useFileAddress>;
  const { result, rerender } = renderHook((given: Given) => useFileAddress(...given), {
    initialProps: ['a.jpg', 'a.jpg', ''] as Given,
  });
  const shown = (...given: Given) => {
    rerender(given);
    return result.current;
  };
  expect(result.current).toBe('blob:a.jpg');
  expect(shown('a.jpg', undefined, '')).toBe('blob:a.jpg');
  expect(shown('a.jpg', undefined, '/media/a.jpg')).toBe('/media/a.jpg');
  expect(shown('b.jpg', undefined, '')).toBeUndefined();
});
