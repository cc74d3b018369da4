import { startTransition } from 'react';

/** What the place of a row is told. */
export interface RowState {
  near: boolean;
  /** How high the row was when it was last drawn. */
  height?: number;
}

interface Place {
  /** Its row is drawn, or about to be. */
  near: boolean;
  tell: (state: RowState) => void;
}

/** Rows are drawn so far above and below the window. */
const margin = '150%';
/** So many points of rows are drawn at a time, so that the page can answer in between. */
const portion = 200;
/** Rows lower than this one take little time. */
const small = 150;

/** Has rows drawn as they come near the window, and taken away when they have left it. The browser does the watching. */
export class Nearness {
  /** How high rows are that were never drawn: like any other one. */
  usual = 100;
  readonly #places = new Map<Element, Place & { number: number }>();
  #numbers = 0;
  /** Those that the browser calls near, by their numbers: the window is in the middle of them. */
  readonly #around = new Set<number>();
  /** Near, and not drawn yet. */
  readonly #waiting = new Set<Element>();
  readonly #drawing = new Set<Element>();
  #resting = false;
  #observer: IntersectionObserver | undefined;

  watch(element: HTMLElement, place: Place): () => void {
    this.#observer ??= new IntersectionObserver((entries) => this.#see(entries), {
      // Around the place stand its group, all of them, the content, and what scrolls.
      root: element.parentElement!.parentElement!.parentElement!.parentElement,
      rootMargin: `${margin} 0px`,
    });
    this.#observer.observe(element);
    const number = this.#numbers++;
    this.#places.set(element, { ...place, number });
    return () => {
      this.#observer?.unobserve(element);
      this.#around.delete(number);
      this.#places.delete(element);
      this.#waiting.delete(element);
      this.drawn(element);
    };
  }

  /** The next small ones come after the next frame: what is drawn for one frame is also painted at once. */
  drawn(element: Element): void {
    if (!this.#drawing.delete(element) || this.#drawing.size) return;
    if (this.usual >= small) return this.#drawMore();
    this.#resting = true;
    requestAnimationFrame(() =>
      setTimeout(() => {
        this.#resting = false;
        this.#drawMore();
      }),
    );
  }

  #see(entries: IntersectionObserverEntry[]): void {
    for (const { target, isIntersecting, boundingClientRect } of entries) {
      const place = this.#places.get(target);
      if (!place) continue;
      const { height } = boundingClientRect;
      if (isIntersecting) {
        this.#around.add(place.number);
        if (!place.near) this.#waiting.add(target);
      }
      // On a page below another one nothing has a height, and everything keeps its place.
      if (isIntersecting || !height) continue;
      this.#around.delete(place.number);
      this.#waiting.delete(target);
      // Whoever moves by keyboard keeps their place.
      if (!place.near || target.contains(document.activeElement)) continue;
      if (!this.#drawing.delete(target)) this.usual = height;
      place.near = false;
      startTransition(() => place.tell({ near: false, height }));
    }
    this.#drawMore();
  }

  /** Whoever scrolls faster than rows can be drawn sees those first that are in the window by then. */
  #drawMore(): void {
    if (this.#resting || this.#drawing.size || !this.#waiting.size) return;
    const middle = (Math.min(...this.#around) + Math.max(...this.#around)) / 2;
    const away = (element: Element) => Math.abs(this.#places.get(element)!.number - middle);
    const next = [...this.#waiting]
      .sort((a, b) => away(a) - away(b))
      .slice(0, Math.max(1, Math.floor(portion / this.usual)));
    const draw = () => {
      for (const element of next) {
        this.#waiting.delete(element);
        this.#drawing.add(element);
        const place = this.#places.get(element)!;
        place.near = true;
        place.tell({ near: true });
      }
    };
    // Small rows are drawn in one go: between the frames of a fast scroll, little would come of them bit by bit.
    if (this.usual < small) draw();
    else startTransition(draw);
  }
}
