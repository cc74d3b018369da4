import { wantsNoMotion } from './motion.web.ts';
import type { Passage } from './movement.ts';

export type { Passage };

/** Milliseconds that the page before stands still while the next one gets ready. */
const timeout = 500;
/** In which a page takes what this device knows already: nobody sees its first, emptier states. */
const settling = 40;
/** That are worth waiting for a page that has nothing to show yet. */
const emptiness = 250;
/** In which a picture is drawn that the device has. The page doesn't wait for one that the network has yet to bring. */
const drawing = 100;
/** In which one page passes into the next, as in `public/index.html`. */
const time = 200;

/**
 * A page that leaves has nothing to press any more, however somebody looks for its buttons. Once the next one is there, the
 * navigator sees to that. Gives what ends it.
 */
function leave(): () => void {
  const root = document.getElementById('root');
  root?.setAttribute('aria-hidden', 'true');
  return () => root?.removeAttribute('aria-hidden');
}

/** In which two presses are one double press. */
const twice = 500;

const pause = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

let waiting: (() => Passage | undefined)[] | undefined;
let shown = () => {};

/** The page that was opened stands there. */
export const endMove = (): void => shown();

const moves = (): boolean =>
  'startViewTransition' in document && !document.hidden && !document.getElementById('launch') && !wantsNoMotion();

/** Marks a journal's book: its page opens out of it, and closes into it. */
export const asBook = (journal: string | null | undefined): object => ({ dataSet: { book: journal } });

/** A busy device gets more time: only what passes while it has nothing else to do counts. */
async function pass(time: number, until = () => false): Promise<void> {
  for (let passed = 0; passed < time && !until(); passed += 25) await pause(25);
}

const isInView = (element: Element): boolean => {
  const { top, bottom } = element.getBoundingClientRect();
  return bottom > 0 && top < innerHeight && element.checkVisibility({ visibilityProperty: true });
};

/** What tells how far it has come, such as an upload, is something to look at. */
const EMPTY = '[role="progressbar"]:not([aria-valuenow]), [aria-busy="true"]';
const hasContent = () => ![...document.querySelectorAll(EMPTY)].some(isInView);

/** Where each book stands in the window. */
function booksInView(): Map<string, DOMRect> {
  const books = [...document.querySelectorAll<HTMLElement>('[data-book]')].filter(isInView);
  return new Map(books.map((book) => [book.dataset['book']!, book.getBoundingClientRect()]));
}

/** Whether most of a picture is to be seen, and not only its edge. */
const isLookedAt = (image: HTMLImageElement): boolean => {
  const { top, height } = image.getBoundingClientRect();
  const middle = top + height / 2;
  return middle > 0 && middle < innerHeight && image.checkVisibility();
};

/** Pictures that belong to a page's first look are drawn with it. */
const pictures = () =>
  Promise.allSettled(
    [...document.querySelectorAll<HTMLImageElement>('img[loading="eager"]')]
      .filter((image) => !image.complete && isLookedAt(image))
      .map((image) => image.decode()),
  );

/**
 * The picture that the browser has taken of a page grows out of a book, or shrinks into it. These three go on evenly while
 * the next page is still at work; round corners, or a name that both share, would wait for it.
 */
function grow({ x, y, width, height }: DOMRect, way: 'opens' | 'closes'): Animation {
  const scale = Math.max(width / innerWidth, height / innerHeight);
  const side = (innerWidth - width / scale) / 2;
  const book = {
    transform: `translate(${x - side * scale}px, ${y}px) scale(${scale})`,
    clipPath: `inset(0 ${side}px ${innerHeight - height / scale}px)`,
    opacity: 0,
  };
  const page = { transform: 'none', clipPath: 'inset(0)', opacity: 1 };
  const between = { opacity: 1, offset: way === 'opens' ? 0.4 : 0.6 };
  return document.documentElement.animate(way === 'opens' ? [book, between, page] : [page, between, book], {
    duration: time,
    fill: 'both',
    easing: 'cubic-bezier(0.3, 0.3, 0.2, 1)',
    pseudoElement: `::view-transition-${way === 'opens' ? 'new' : 'old'}(root)`,
  });
}

/** Whether the next page is there, with what it shows first. The one before stands until then, or until that takes too long. */
async function isReady(there: Promise<void>): Promise<boolean> {
  const ready = there
    .then(() => pause(settling))
    .then(() => pass(emptiness, hasContent))
    .then(() => Promise.race([pictures(), pass(drawing)]));
  return Promise.race([ready.then(() => true), pass(timeout).then(() => false)]);
}

/**
 * Whoever presses twice means one page, and not what lies there on the next one. Whoever touches the next one while it is
 * coming has it at once: a finger that draws finds nothing to scroll before.
 */
function hearPresses(hurry: () => void) {
  let state: 'stands' | 'comes' | 'there' = 'stands';
  /** Whether the first of several quick presses was meant for the page before. */
  let early = true;
  const begin = () => {
    if (state === 'comes') hurry();
  };
  const hear = (event: MouseEvent) => {
    // An arrow key that leads on to the next tab opens it by a press of its own.
    if (!event.isTrusted && event.detail === 0) return;
    if (state === 'stands' || (early && event.detail > 1)) event.stopPropagation();
  };
  const count = (event: MouseEvent) => {
    if (event.detail === 1) early = state === 'stands';
  };
  const over = new AbortController();
  const first = { capture: true, signal: over.signal };
  addEventListener('pointerdown', begin, first);
  addEventListener('click', hear, first);
  addEventListener('mousedown', count, first);
  return {
    begin: () => void (state = 'comes'),
    end: () => {
      state = 'there';
      setTimeout(() => over.abort(), twice);
    },
  };
}

/**
 * Lets one page pass into the next, where the browser knows how and the person wants it. `change` says where it led, if
 * another page comes up. Changes that are asked for together are one movement, in their order.
 */
export function movePage(change: () => Passage | undefined): void {
  if (waiting) return void waiting.push(change);
  if (!moves()) {
    change();
    return hearPresses(() => undefined).end();
  }
  const changes = [change];
  waiting = changes;
  const changeAll = (): Passage | undefined => {
    if (waiting === changes) waiting = undefined;
    const passages = changes.splice(0).flatMap((one) => one() ?? []);
    return passages[0] && { ...passages.at(-1), from: passages[0].from };
  };
  const presses = hearPresses(() => transition.skipTransition());
  const stay = leave();
  // A browser that doesn't draw the page, since another one lies over it, would never begin.
  const late = setTimeout(() => {
    changeAll();
    transition.skipTransition();
  }, timeout);
  const { dataset } = document.documentElement;
  let grown: (() => Animation) | undefined;
  let growth: Animation | undefined;

  const transition = document.startViewTransition(async () => {
    clearTimeout(late);
    delete dataset['moves'];
    const before = booksInView();
    const there = new Promise<void>((resolve) => (shown = resolve));
    void there.then(stay);
    const passage = changeAll();
    if (!passage) return;
    const ready = await isReady(there);
    const { from, to, tab } = passage;
    const book = to ? before.get(to) : from && booksInView().get(from);
    if (tab) dataset['moves'] = 'tab';
    if (!ready || !book || from === to) return;
    const way = to ? 'opens' : 'closes';
    dataset['moves'] = way;
    grown = () => grow(book, way);
  });
  const nothing = () => undefined;
  // A movement that is cut short has changed the page all the same.
  void transition.ready
    .then(() => (growth = grown?.()), nothing)
    .then(presses.begin)
    .then(stay);
  void transition.finished.catch(nothing).then(() => {
    presses.end();
    // It would go on to hold the next movement's pictures.
    growth?.cancel();
  });
}

/**
 * Hears of the browser's own Back and Forward before the app does, which then gets to know by `go`. Where the browser has
 * moved the page by itself, as after a swipe, the app hears of it at once, unless `moved` says that the step is undone.
 * Gives what ends that.
 */
export function watchSteps(tell: (go: () => void) => unknown, moved = () => false): () => void {
  let passing = false;
  const hear = (event: PopStateEvent) => {
    if (passing) return;
    const isMoved = event.hasUAVisualTransition;
    if (isMoved && !moved()) return;
    event.stopImmediatePropagation();
    if (isMoved) return;
    tell(() => {
      passing = true;
      dispatchEvent(new PopStateEvent('popstate', { state: event.state as unknown }));
      passing = false;
    });
  };
  addEventListener('popstate', hear, true);
  return () => removeEventListener('popstate', hear, true);
}
