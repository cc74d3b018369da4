import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import type { Listed } from '../../api/read.ts';
import { PagedList } from './PagedList.tsx';

afterEach(() => {
  cleanup();
  vi.unstubAllGlobals();
});

test('a server that can’t give the next page is asked again by a press alone', () => {
  // Whoever watches hears at once that the end is near.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      readonly tell: IntersectionObserverCallback;
      constructor(tell: IntersectionObserverCallback) {
        this.tell = tell;
      }
      observe = (target: Element) => this.tell([{ target, isIntersecting: true } as never], this as never);
      unobserve = () => undefined;
      disconnect = () => undefined;
    },
  );
  const asked = vi.fn();
  const list = (end?: Listed<{ id: string }>['end']) => (
    <PagedList
      list={{
        items: [{ id: 'row' }],
        loading: false,
        failed: false,
        again: () => undefined,
        end,
        more: () => void asked(),
      }}
      renderItem={({ id }) => <p>{id}</p>}
      empty={{ picture: 'no_profiles', message: '' }}
    />
  );
  const { rerender } = render(list());
  expect(asked).toHaveBeenCalled();
  asked.mockClear();
  for (let turn = 0; turn < 3; turn++) rerender(list('failed'));
  expect(asked).not.toHaveBeenCalled();
  act(() => void fireEvent.click(screen.getByRole('button')));
  expect(asked).toHaveBeenCalledTimes(1);
});
