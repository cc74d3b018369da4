import { afterEach, expect, it, vi } from 'vitest';

import { endMove, movePage } from './movement.web.ts';

const still = vi.fn(() => ({ matches: false }));

/** A browser that shows the page anew when it gets to it, as browsers do. */
function browser() {
  const done: Promise<void>[] = [];
  const startViewTransition = vi.fn((change: () => Promise<void>) => {
    const finished = Promise.resolve().then(change);
    done.push(finished);
    return { ready: finished, finished };
  });
  vi.stubGlobal('document', { hidden: false, getElementById: () => null, startViewTransition });
  vi.stubGlobal('matchMedia', still);
  return { startViewTransition, moved: () => Promise.all(done) };
}

afterEach(() => {
  vi.unstubAllGlobals();
  still.mockReturnValue({ matches: false });
});

it('makes one movement of changes that are asked for together, in their order', async () => {
  const { startViewTransition, moved } = browser();
  const pages: string[] = [];
  for (const page of ['closed', 'opened']) movePage(() => pages.push(page) > 0);
  expect(pages).toEqual([]);
  setTimeout(endMove);
  await moved();
  expect(pages).toEqual(['closed', 'opened']);
  expect(startViewTransition).toHaveBeenCalledTimes(1);
});

it('changes the page at once for whoever wants no motion', () => {
  const { startViewTransition } = browser();
  still.mockReturnValue({ matches: true });
  const change = vi.fn(() => true);
  movePage(change);
  expect(change).toHaveBeenCalledOnce();
  expect(startViewTransition).not.toHaveBeenCalled();
});
