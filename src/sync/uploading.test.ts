/*
 * Checks that the name shown is that of the earliest upload still running, whichever file reports
 * progress.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';

import { followUpload, useUploadingName } from './uploading.ts';

test('of several files, the one that began first is told of until it is there', async () => {
  const { result } = renderHook(useUploadingName);
  const files = ['a', 'b'].map((name) => {
    const end = Promise.withResolvers<void>();
    let tell: (share: number) => void = () => {};
    void followUpload(name, (onProgress) => {
      tell = onProgress;
      return end.promise;
    });
    return { end: end.resolve, tell: (share: number) => tell(share) };
  });
  // A report from b overwrites its share in place, so a stays the first key.
  for (const file of [files[0]!, files[1]!, files[0]!]) {
    act(() => file.tell(0.5));
    expect(result.current).toBe('a');
  }
  // The name is dropped in a `finally` after the promise settles, hence the awaited `act`.
  await act(async () => {
    files[0]!.end();
    await Promise.resolve();
  });
  expect(result.current).toBe('b');
});
