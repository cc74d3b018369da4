/*
 * Drives the browser's page movement against a stubbed document. `movePage` hands its change to
 * `startViewTransition`, and `endMove` then reports that the next page stands. The stub runs the
 * change in a microtask, so `endMove` is put into a timer: called at once, it would come before
 * the movement listens for it. The module keeps changes that wait between calls, so a test has to
 * let its movement run before the next begins.
 */
import { afterEach, expect, it, vi } from 'vitest';

import { endMove, movePage, watchSteps } from './movement.web.ts';

const still = vi.fn(() => ({ matches: false }));

const root = document.createElement('div');

/** A browser that shows the page anew when it gets to it, as browsers do. */
function browser(books: readonly object[] = [], images: readonly object[] = []) {
  const done: Promise<void>[] = [];
  const startViewTransition = vi.fn((change: () => Promise<void>) => {
    // Puts the change off until the calling code is done, which leaves room for a second
    // `movePage` to join the first.
    const finished = Promise.resolve().then(change);
    done.push(finished);
    return { ready: finished, finished, skipTransition: (): void => undefined };
  });
  const animate = vi.fn((_steps: object[], _options: { pseudoElement: string }) => ({ cancel: () => undefined }));
  vi.stubGlobal('document', {
    hidden: false,
    documentElement: { dataset: {}, animate },
    // Anything but the root is missing, `launch` too: while that was there, the page would change
    // without a movement.
    getElementById: (id: string) => (id === 'root' ? root : null),
    // Nothing is found for the selector of empty states, so the next page counts as having content
    // at once.
    querySelectorAll: (wanted: string) => (wanted === '[data-book]' ? books : wanted.startsWith('img') ? images : []),
    startViewTransition,
  });
  vi.stubGlobal('addEventListener', () => undefined);
  vi.stubGlobal('removeEventListener', () => undefined);
  vi.stubGlobal('matchMedia', still);
  return { startViewTransition, animate, moved: () => Promise.all(done) };
}

afterEach(() => {
  vi.unstubAllGlobals();
  // Unstubbing takes the globals away but leaves this mock's answer as a test has set it.
  still.mockReturnValue({ matches: false });
});

it('makes one movement of changes that are asked for together, in their order', async () => {
  const { startViewTransition, moved } = browser();
  const pages: string[] = [];
  // `push` gives the new length, so the passages lead to '1' and '2', of which no book is in view.
  for (const page of ['closed', 'opened']) movePage(() => ({ to: String(pages.push(page)) }));
  expect(pages).toEqual([]);
  setTimeout(endMove);
  await moved();
  expect(pages).toEqual(['closed', 'opened']);
  expect(startViewTransition).toHaveBeenCalledTimes(1);
});

it('hides the buttons of a page that leaves, until the next one is there', async () => {
  const { moved } = browser();
  const hidden = () => root.ariaHidden;
  movePage(() => ({}));
  expect(hidden()).toBe('true');
  setTimeout(endMove);
  await moved();
  expect(hidden()).toBeNull();
});

it('has a journal’s page open out of its book, and close into it', async () => {
  const place = { x: 20, y: 100, width: 150, height: 200, top: 100, bottom: 300 };
  const book = { dataset: { book: 'lake' }, getBoundingClientRect: () => place, checkVisibility: () => true };
  const { animate, moved } = browser([book]);
  // Opening finds the lake's book before the change and animates the new picture; closing finds it
  // after the change and animates the old one. The sea has no book, hence two animations for three
  // movements.
  for (const passage of [{ to: 'lake' }, { from: 'lake' }, { to: 'sea' }]) {
    movePage(() => passage);
    setTimeout(endMove);
    await moved();
  }
  expect(animate.mock.calls.map(([, { pseudoElement }]) => pseudoElement)).toEqual([
    '::view-transition-new(root)',
    '::view-transition-old(root)',
  ]);
});

// At the edge the picture's middle lies at `innerHeight` + 100, out of view, so only the 40 ms of
// settling pass. In full view up to 100 ms for drawing are added: 140, within the 200.
it.each([
  ['in full view', 100, 200],
  ['at the lower edge', innerHeight - 50, 50],
])('does not wait long for a picture %s that the network has yet to bring', async (_, top, ms) => {
  vi.useFakeTimers();
  // Never settles, so only the time limit for drawing can end the wait.
  const decode = () => new Promise(() => undefined);
  const image = { getBoundingClientRect: () => ({ top, height: 300 }), checkVisibility: () => true, decode };
  const { moved } = browser([], [image]);
  movePage(() => ({}));
  setTimeout(endMove);
  const over = vi.fn();
  void moved().then(over);
  await vi.advanceTimersByTimeAsync(ms);
  expect(over).toHaveBeenCalled();
  vi.useRealTimers();
});

it('is over once somebody touches the next page, which a finger could not scroll before', async () => {
  const { startViewTransition } = browser();
  const window = new EventTarget();
  vi.stubGlobal('addEventListener', window.addEventListener.bind(window));
  const pressed = vi.fn();
  // Listens without capture, so the movement's capturing listener goes first and can keep a press
  // from it, though it was added later.
  window.addEventListener('click', pressed);
  const click = (detail: number) => window.dispatchEvent(Object.assign(new Event('click'), { detail }));
  const touch = () => window.dispatchEvent(new Event('pointerdown'));
  // Two separate promises hold the movement between its stages: until `ready` resolves, the page
  // before still stands.
  const { promise: ready, resolve: comes } = Promise.withResolvers<void>();
  const { promise: finished, resolve: skipTransition } = Promise.withResolvers<void>();
  const skip = vi.fn(() => skipTransition());
  startViewTransition.mockImplementationOnce((change) => {
    void change();
    return { ready, finished, skipTransition: skip };
  });
  movePage(() => ({}));
  touch();
  click(1);
  expect(skip).not.toHaveBeenCalled();
  expect(pressed).not.toHaveBeenCalled();
  // What an arrow key presses on its way to the next tab.
  click(0);
  expect(pressed).toHaveBeenCalledOnce();
  pressed.mockClear();
  comes();
  // The movement takes note of `ready` some promise steps later, so the touch is repeated until it
  // counts.
  await vi.waitFor(() => {
    touch();
    expect(skip).toHaveBeenCalled();
  });
  await finished;
  // The second half of a double press.
  click(2);
  expect(pressed).not.toHaveBeenCalled();
  touch();
  click(1);
  expect(pressed).toHaveBeenCalledOnce();
});

it.each([false, true])(
  'keeps the second of two quick presses from the next page; wants no motion: %s',
  async (matches) => {
    const { moved } = browser();
    still.mockReturnValue({ matches });
    const window = new EventTarget();
    vi.stubGlobal('addEventListener', window.addEventListener.bind(window));
    const pressed = vi.fn();
    window.addEventListener('click', pressed);
    const press = (detail: number) => {
      // The order matters: `mousedown` settles whether the first press was meant for the page
      // before, and `click` goes by that.
      for (const type of ['pointerdown', 'mousedown', 'click'])
        window.dispatchEvent(Object.assign(new Event(type), { detail }));
    };
    movePage(() => ({}));
    setTimeout(endMove);
    await moved();
    press(2);
    expect(pressed).not.toHaveBeenCalled();
    // A first press on the new page ends the guard, so the second one after it gets through as
    // well: two in all.
    press(1);
    press(2);
    expect(pressed).toHaveBeenCalledTimes(2);
  },
);

it('changes the page at once for whoever wants no motion', () => {
  const { startViewTransition } = browser();
  still.mockReturnValue({ matches: true });
  const change = vi.fn(() => ({}));
  movePage(change);
  expect(change).toHaveBeenCalledOnce();
  expect(startViewTransition).not.toHaveBeenCalled();
});

it('tells the app of the browser’s own steps when their movement begins, unless the browser has moved the page', () => {
  const window = new EventTarget();
  vi.stubGlobal('addEventListener', window.addEventListener.bind(window));
  vi.stubGlobal('removeEventListener', window.removeEventListener.bind(window));
  vi.stubGlobal('dispatchEvent', window.dispatchEvent.bind(window));
  vi.stubGlobal('PopStateEvent', Event);
  const held: (() => void)[] = [];
  const stop = watchSteps((go) => held.push(go));
  const app = vi.fn();
  window.addEventListener('popstate', app);
  window.dispatchEvent(new Event('popstate'));
  expect(app).not.toHaveBeenCalled();
  // Sends the step out again, and this time the watcher lets it pass to the app.
  held[0]?.();
  expect(app).toHaveBeenCalledOnce();
  window.dispatchEvent(Object.assign(new Event('popstate'), { hasUAVisualTransition: true }));
  expect(app).toHaveBeenCalledTimes(2);
  stop();
});
