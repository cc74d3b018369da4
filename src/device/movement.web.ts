import type { Passage } from './movement.ts';

export type { Passage };

/** Milliseconds that the page before stands still while the next one gets ready. */
const patience = 500;
/** In which a page takes what this device knows already: nobody sees its first, emptier states. */
const settling = 40;
/** In which one page passes into the next, as in `public/index.html`. */
const time = 200;

const pause = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

let waiting: (() => Passage | undefined)[] | undefined;
let shown = () => {};

/** The page that was opened stands there. */
export const endMove = (): void => shown();

const moves = (): boolean =>
  'startViewTransition' in document &&
  !document.hidden &&
  !document.getElementById('launch') &&
  !matchMedia('(prefers-reduced-motion: reduce)').matches;

/** Marks a journal's book: its page opens out of it, and closes into it. */
export const asBook = (journal: string | null | undefined): object => ({ dataSet: { book: journal } });

/** Where each book stands in the window. */
function booksInView(): Map<string, DOMRect> {
  const books = new Map<string, DOMRect>();
  for (const book of document.querySelectorAll<HTMLElement>('[data-book]')) {
    const place = book.getBoundingClientRect();
    const inView = place.bottom > 0 && place.top < innerHeight && book.checkVisibility({ visibilityProperty: true });
    if (inView) books.set(book.dataset['book']!, place);
  }
  return books;
}

/** Pictures that belong to a page's first look are drawn with it. */
const pictures = () =>
  Promise.allSettled(
    [...document.querySelectorAll<HTMLImageElement>('img[loading="eager"]')]
      .filter((image) => !image.complete && image.checkVisibility())
      .map((image) => image.decode()),
  );

/**
 * The picture that the browser has taken of a page grows out of a book, or shrinks into it. Nothing but how it is drawn
 * changes: that goes on evenly while the next page is still at work.
 */
function grow({ x, y, width, height }: DOMRect, way: 'opens' | 'closes'): void {
  const scale = Math.max(width / innerWidth, height / innerHeight);
  const side = (innerWidth - width / scale) / 2;
  const book = {
    transform: `translate(${x - side * scale}px, ${y}px) scale(${scale})`,
    clipPath: `inset(0 ${side}px ${innerHeight - height / scale}px round ${12 / scale}px)`,
    opacity: 0,
  };
  const page = { transform: 'none', clipPath: 'inset(0 0 0 round 0)', opacity: 1 };
  const between = { opacity: 1, offset: way === 'opens' ? 0.4 : 0.6 };
  document.documentElement.animate(way === 'opens' ? [book, between, page] : [page, between, book], {
    duration: time,
    fill: 'both',
    easing: 'cubic-bezier(0.3, 0.3, 0.2, 1)',
    pseudoElement: `::view-transition-${way === 'opens' ? 'new' : 'old'}(root)`,
  });
}

/**
 * Lets one page pass into the next, where the browser knows how and the person wants it. `change` says where it led, if
 * another page comes up. Changes that are asked for together are one movement, in their order.
 */
export function movePage(change: () => Passage | undefined): void {
  if (waiting) return void waiting.push(change);
  if (!moves()) return void change();
  const changes = [change];
  waiting = changes;
  const changeAll = (): Passage | undefined => {
    if (waiting === changes) waiting = undefined;
    const passages = changes.splice(0).flatMap((one) => one() ?? []);
    return passages[0] && { from: passages[0].from, to: passages.at(-1)!.to };
  };

  let stands = true;
  /** Whoever presses twice means one page, and not what lies there on the next one. */
  const hear = (event: MouseEvent) => {
    if (stands || event.detail > 1) event.stopPropagation();
  };
  addEventListener('click', hear, true);

  // A browser that doesn't draw the page, since another one lies over it, would never begin.
  const late = setTimeout(() => {
    changeAll();
    transition.skipTransition();
  }, patience);
  const { dataset } = document.documentElement;
  let growth = () => {};
  const transition = document.startViewTransition(async () => {
    clearTimeout(late);
    delete dataset['moves'];
    const before = booksInView();
    const there = new Promise<void>((resolve) => (shown = resolve));
    const passage = changeAll();
    if (!passage) return;
    const ready = there.then(() => pause(settling)).then(pictures);
    const isReady = await Promise.race([ready.then(() => true), pause(patience)]);
    const { from, to } = passage;
    const book = to ? before.get(to) : from && booksInView().get(from);
    if (!isReady || !book || from === to) return;
    const way = to ? 'opens' : 'closes';
    dataset['moves'] = way;
    growth = () => grow(book, way);
  });
  const begin = () => {
    stands = false;
    growth();
  };
  const end = () => removeEventListener('click', hear, true);
  // A movement that is cut short has changed the page all the same.
  transition.ready.then(begin, begin);
  transition.finished.then(end, end);
}

/**
 * Hears of the browser's own Back and Forward before the app does, which then gets to know by `go`. Where the browser has
 * moved the page by itself, as after a swipe, nobody needs to. Gives what ends that.
 */
export function watchSteps(tell: (go: () => void) => void): () => void {
  let passing = false;
  const hear = (event: PopStateEvent) => {
    if (passing || event.hasUAVisualTransition) return;
    event.stopImmediatePropagation();
    tell(() => {
      passing = true;
      dispatchEvent(new PopStateEvent('popstate', { state: event.state as unknown }));
      passing = false;
    });
  };
  addEventListener('popstate', hear, true);
  return () => removeEventListener('popstate', hear, true);
}
