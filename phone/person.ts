import { setTimeout as pause } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';

import type { RouteName } from '../src/navigation/routes.ts';
import { audit } from './audit.ts';
import type { Phone } from './phone.ts';
import { isLayer, textOf, walk, type Handle, type View } from './screen.ts';

type Name = string | RegExp;
interface Found {
  view: View;
  within: readonly View[];
}
interface Navigation {
  push: (name: string, params?: object) => void;
  pop: (count: number) => void;
  getState: () => { routes: { name: string; params?: Record<string, unknown> }[] };
}

/** Milliseconds until something has to be there, on a busy machine, too. */
const TIMEOUT = 180_000;

const isDisabled = ({ props }: View) =>
  Boolean((props['accessibilityState'] as { disabled?: boolean } | undefined)?.disabled);

/** Whether it does something when it is touched. A finger goes through some views to what lies around them. */
const isFelt = ({ view, within }: Found) =>
  ![...within, view].some(({ props }) => props['pointerEvents'] === 'none') &&
  [...within, view].some(({ props }) => props['onClick'] ?? props['isPressable']);

/** Of the pages that lie above each other, the last one is open. */
const isOpen = ({ within }: Found) =>
  within.every((view, at) => {
    const stack = within[at - 1];
    return stack?.name !== 'RNSScreenStack' || stack.children.at(-1)?.tag === view.tag;
  });

/** Somebody who looks at a phone and uses their finger. */
export class Person {
  readonly #phone: Phone;

  constructor(phone: Phone) {
    this.#phone = phone;
  }

  /** What can be seen and touched: the topmost layer, or the page that is open. */
  #seen(): Found[] {
    const { screen, presenting } = this.#phone;
    const top = [...walk(screen.root)].findLast(({ view }) => isLayer(view) && presenting.shows(view))?.view;
    const shows = (view: View) =>
      (view === top || !isLayer(view)) && view.props['display'] !== 'none' && view.props['activityState'] !== 0;
    return [...walk(top ? [top] : screen.root, shows)].filter(isOpen);
  }

  #find = (name: Name, kind = /./, touched = false): Found | undefined =>
    this.#seen().findLast(
      (found) =>
        kind.test(found.view.name) &&
        (!touched || isFelt(found)) &&
        [found.view.props['accessibilityLabel'], found.view.props['placeholder'], textOf(found.view)].some(
          (text) => typeof text === 'string' && (typeof name === 'string' ? text === name : name.test(text)),
        ),
    );

  /** Everything that can be read, a line for each thing. */
  read = (): string =>
    this.#seen()
      .flatMap(({ view }) => textOf(view) || (view.props['accessibilityLabel'] as string) || [])
      .join('\n');

  /** Waits until something is there, and says what was there instead. */
  async #until<Result>(what: string, look: () => Result | undefined | false): Promise<Result> {
    for (const end = Date.now() + TIMEOUT; ; await pause(50)) {
      const faults = [...this.#phone.faults.splice(0), ...this.twins()];
      if (faults.length) throw new Error(`${faults.join('\n')}\nThere was:\n${this.read()}`);
      const found = look();
      if (found) return found;
      if (Date.now() > end) throw new Error(`${what} never came. There was:\n${this.read()}`);
    }
  }

  sees = (name: Name): Promise<unknown> => this.#until(`"${name}"`, () => this.#find(name));
  misses = (name: Name): Promise<unknown> => this.#until(`the end of "${name}"`, () => !this.#find(name));

  /** Waits until the phone would still have this text after a sudden end of the app. */
  keeps = (text: string): Promise<unknown> =>
    this.#until(`"${text}", to be kept,`, () => [...this.#phone.storage.values()].some((kept) => kept.includes(text)));

  /** Everything that feels a finger just now, and all fields to write in. */
  around(): { buttons: View[]; fields: View[] } {
    const seen = this.#seen().filter(
      ({ view, within }) => ![...within, view].some((one) => one.props['pointerEvents'] === 'none' || isDisabled(one)),
    );
    const views = seen.map(({ view }) => view);
    return {
      buttons: views.filter(({ props }) => props['onClick'] ?? props['isPressable']),
      fields: views.filter(({ name }) => /TextInput/.test(name)),
    };
  }

  /** A finger on a view, whatever has come over it. What was drawn anew under the finger has not felt it. */
  async touch({ tag: target, handle }: View): Promise<boolean> {
    const touch = { target, identifier: 0, pageX: 20, pageY: 20, locationX: 5, locationY: 5, timestamp: Date.now() };
    const { tell } = this.#phone.screen;
    const stands = () => [...walk(this.#phone.screen.root)].some(({ view }) => view.tag === target);
    if (!stands()) return false;
    tell(handle, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] });
    await pause(20);
    const felt = stands();
    tell(handle, 'topTouchEnd', { ...touch, touches: [], changedTouches: [touch] });
    return felt;
  }

  async #press(name: Name): Promise<View> {
    const { view } = await this.#until(`"${name}", to be pressed,`, () => {
      const found = this.#find(name, /./, true);
      return found && ![...found.within, found.view].some(isDisabled) && found;
    });
    return (await this.touch(view)) ? view : this.#press(name);
  }

  press = async (name: Name): Promise<void> => void (await this.#press(name));

  /** Presses again before the phone has shown that it felt the first time, as people do. Whatever opens has to open once. */
  pressTwice = async (name: Name): Promise<void> => void (await this.touch(await this.#press(name)));

  /** Goes back by the key that Android phones have; on an iPhone there is this button for it. */
  back = async (name: Name): Promise<void> => {
    const { view } = await this.#until(`"${name}"`, () => this.#find(name));
    const { system, screen, presenting, emit } = this.#phone;
    if (system === 'ios') return this.press(name);
    const top = [...walk(screen.root)].findLast(({ view }) => isLayer(view) && presenting.shows(view));
    if (top) screen.tell(top.view.handle, 'topRequestClose', {});
    else emit('hardwareBackPress', null);
    await this.#until('the way back', () => this.#find(name)?.view.tag !== view.tag);
  };

  fill = async (name: Name, text: string): Promise<void> => {
    const { view } = await this.#until(`the field "${name}"`, () => this.#find(name, /TextInput/));
    await this.write(view, text);
  };

  async write({ tag: target, handle }: View, text: string): Promise<void> {
    const { tell } = this.#phone.screen;
    tell(handle, 'topFocus', { target });
    tell(handle, 'topChange', { target, text, eventCount: 1 });
    // What depends on it is drawn anew.
    await pause(50);
  }

  /** The app's own way from page to page, which every page is handed. */
  #navigation(): Navigation | undefined {
    const page = [...walk(this.#phone.screen.root)].find(({ view }) => view.name === 'RNSScreen');
    let handle: Handle | null | undefined = page?.view.handle;
    while (handle && !handle.memoizedProps?.['navigation']) handle = handle.return;
    return handle?.memoizedProps?.['navigation'] as Navigation | undefined;
  }
  #stack = () => this.#navigation()?.getState().routes ?? [];

  /** How many pages lie above each other. */
  depth = (): number => this.#stack().length;

  /** A page that lies above itself: somebody goes back, and nothing changes. */
  twins(): string[] {
    const [below, top] = this.#stack().slice(-2);
    const same = top && below?.name === top.name && isDeepStrictEqual(below.params, top.params);
    return same ? [`${top.name} was opened twice`] : [];
  }

  /** What the open page was opened with. */
  params = (): Record<string, unknown> => this.#stack().at(-1)?.params ?? {};

  open = (name: RouteName, params: object): void => this.#navigation()?.push(name, params);

  /** Whether a page opens, with nothing in it that phones refuse. Then it goes away again. */
  opens = async (name: RouteName, how: () => unknown): Promise<void> => {
    const before = this.#stack().length;
    await how();
    await this.#until(
      `the page ${name}`,
      () =>
        this.#stack()
          .slice(before)
          .some((page) => page.name === name) && this.read(),
    );
    await pause(100);
    const refused = audit(this.#phone.screen.root);
    if (refused.length) throw new Error(`${name}:\n${refused.join('\n')}`);
    this.#navigation()?.pop(this.#stack().length - before);
  };
}
