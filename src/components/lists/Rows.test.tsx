import { act, cleanup, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { Rows } from './Rows.web.tsx';

/** Several values are told in one go. */
let see: (near: boolean | boolean[], ...places: Element[]) => void;
beforeEach(() => {
  const observers: { tell: IntersectionObserverCallback; watched: Set<Element> }[] = [];
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      readonly watched = new Set<Element>();
      readonly root: Element;
      constructor(tell: IntersectionObserverCallback, { root }: { root: Element }) {
        this.root = root;
        observers.push({ tell, watched: this.watched });
      }
      observe = (element: Element) => this.watched.add(element);
      unobserve = (element: Element) => this.watched.delete(element);
      disconnect = () => this.watched.clear();
    },
  );
  see = (near, ...places) =>
    act(() => {
      for (const { tell, watched } of observers) {
        const seen = places.filter((place) => watched.has(place));
        const entries = seen.flatMap((target) =>
          [near].flat().map((isIntersecting) => ({ target, isIntersecting, boundingClientRect: { height: 80 } })),
        );
        if (seen.length) tell(entries as unknown as IntersectionObserverEntry[], undefined as never);
      }
    });
});
afterEach(() => {
  cleanup();
  vi.unstubAllGlobals();
});

const rows = Array.from({ length: 50 }, (_, at) => `row ${at}`);
const more = vi.fn();
const list = (items: string[]) => (
  <Rows
    rows={items}
    keyOf={(row) => row}
    draw={(row) => <button>{row}</button>}
    firstRows={2}
    head={<></>}
    instead={<></>}
    foot={<p>foot</p>}
    onEnd={more}
    scroll={{}}
  />
);
const drawn = () => screen.queryAllByRole('button').map(({ textContent }) => textContent);
/** Where the rows stand, by the text of one that is drawn. */
function placesOf(row: string): HTMLElement[] {
  const groups = screen.getByText(row).parentElement!.parentElement!.parentElement!.children;
  return [...groups].flatMap((group) => [...group.children]) as HTMLElement[];
}

test('rows are there while they are near the window, and keep their room and whoever is in them', async () => {
  render(list(rows));
  expect(drawn()).toEqual(['row 0', 'row 1']);
  const places = placesOf('row 0');
  expect(places).toHaveLength(rows.length);

  see(true, ...places.slice(0, 9));
  await waitFor(() => expect(drawn()).toEqual(rows.slice(0, 9)));

  screen.getByText('row 1').focus();
  see(false, ...places.slice(0, 4));
  expect(drawn()).toEqual(['row 1', ...rows.slice(4, 9)]);
  expect(places[0]!.style.height).toBe('80px');
  see(true, places[0]!);
  await screen.findByText('row 0');

  expect(more).not.toHaveBeenCalled();
  // Whoever leaps to the end was far from it just before.
  see([false, true], screen.getByText('foot').parentElement!);
  expect(more).toHaveBeenCalledOnce();
});

test('rows that were away for less than a frame hold up no others', async () => {
  render(list(rows));
  const places = placesOf('row 0');
  see([false, true], ...places.slice(0, 2));
  see(true, ...places.slice(0, 9));
  await waitFor(() => expect(drawn()).toEqual(rows.slice(0, 9)));
});
