import { isLayer, walk, type Screen, type View } from './screen.ts';

/** Somewhere that something can be presented from: the app itself, or a layer over it. */
interface Place {
  name: string;
  shows?: Place;
  /** A page of the system that was opened from here. */
  page?: string | undefined;
}

/** Milliseconds that a page of the system takes to come and answer, and to leave after that. */
const STAYS = 150;
const LEAVES = 400;

/**
 * What lies over the app, by the rule of each system. An iPhone presents one thing from one place, and drops without a
 * word what comes too early; a layer that goes while a page of the system lies over it takes only that along.
 */
export class Presenting {
  readonly #app: Place = { name: 'the app' };
  readonly #layers = new Map<number, { place: Place; from: Place | undefined }>();
  readonly #one: boolean;
  readonly #faults: string[];
  /** The next page of the system goes without a word, as some do when they are pulled away. */
  silent = false;

  constructor(system: 'ios' | 'android', faults: string[]) {
    this.#one = system === 'ios';
    this.#faults = faults;
  }

  /** Whether a layer is on the screen. */
  shows = (layer: View): boolean => this.#layers.get(layer.tag)?.from !== undefined;

  follow(screen: Screen): void {
    const there = [...walk(screen.root)].filter(({ view }) => isLayer(view));
    const tags = new Set(there.map(({ view }) => view.tag));
    // The inner ones go first.
    for (const [tag, { place, from }] of [...this.#layers].reverse()) {
      if (tags.has(tag)) continue;
      this.#layers.delete(tag);
      if (this.#one && place.page && from)
        this.#faults.push(`"${place.name}" went while "${place.page}" lay over it: an empty layer takes every touch`);
      if (from?.shows === place) delete from.shows;
    }
    for (const { view, within } of there) {
      if (this.#layers.has(view.tag)) continue;
      const outer = within.findLast(isLayer);
      const from = outer ? this.#layers.get(outer.tag)!.place : this.#app;
      const place = { name: labelIn(view) };
      const free = !this.#one || !(from.shows || from.page);
      this.#layers.set(view.tag, { place, from: free ? from : undefined });
      if (!free) continue;
      from.shows = place;
      setTimeout(() => screen.tell(view.handle, 'topShow', {}), 10);
    }
  }

  /** A page of the system, which comes from whatever lies topmost. Nobody who uses the app ever asks for two. */
  async open<Answer>(page: string, answer: () => Answer): Promise<Answer> {
    let from = this.#app;
    while (from.shows) from = from.shows;
    if (from.page && (this.#one || from.page === page)) {
      this.#faults.push(`"${page}" was opened while "${from.page}" was there`);
      return new Promise<never>(() => undefined);
    }
    from.page = page;
    if (this.silent) {
      this.silent = false;
      from.page = undefined;
      return new Promise<never>(() => undefined);
    }
    await pause(STAYS);
    setTimeout(() => (from.page = undefined), this.#one ? LEAVES : 0);
    return answer();
  }
}

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

const labelIn = (layer: View): string => {
  for (const { view } of walk([layer])) {
    const label = view.props['accessibilityLabel'];
    if (typeof label === 'string') return label;
  }
  return 'a layer';
};
