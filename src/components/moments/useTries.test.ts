import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { _getFileFromS3 } from '../../api/media.ts';
import { useTries } from './useTries.ts';

vi.mock('../../api/media.ts', () => ({ _getFileFromS3: vi.fn() }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a picture whose copies are still in the making is asked for until it is there, ever more rarely', async () => {
  const found = vi.mocked(_getFileFromS3);
  found.mockResolvedValueOnce('').mockResolvedValueOnce('/new.jpg');
  const { result } = renderHook(() => useTries('/old.jpg', 'a.jpg', 'medium'));
  const fail = async (pause: number) => {
    act(() => result.current.again());
    await act(() => vi.advanceTimersByTimeAsync(pause));
  };
  await fail(2000);
  // Nothing is there yet, and the old address stays to be tried.
  expect(result.current.address).toBe('/old.jpg#1');
  await fail(2000);
  expect(found).toHaveBeenCalledTimes(1);
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(result.current.address).toBe('/new.jpg#2');
});
