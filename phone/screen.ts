/** What React keeps for a view. Events are handed back with it. */
export interface Handle {
  memoizedProps: Record<string, unknown> | null;
  return: Handle | null;
  stateNode: {
    canonical?: { currentProps: Record<string, unknown>; viewConfig: { validAttributes: { style?: object } } };
  } | null;
}

/** A view as React Native gives it to the system. */
export interface View {
  tag: number;
  name: string;
  props: Record<string, unknown>;
  handle: Handle;
  children: View[];
}

export type Tell = (handle: Handle, event: string, payload: object) => void;

export const isLayer = ({ name }: View) => name === 'ModalHostView' || name === 'RCTModalHostView';

const clone = (view: View, change: Partial<View>): View => ({ ...view, ...change });
const SIZE = { x: 0, y: 0, width: 390, height: 300 };
type Measured = (...numbers: number[]) => void;
const measures = {
  measure: (_view: View, done: Measured) => done(0, 0, SIZE.width, SIZE.height, 0, 0),
  measureInWindow: (_view: View, done: Measured) => done(0, 0, SIZE.width, SIZE.height),
  measureLayout: (_view: View, _to: View, _fail: () => void, done: Measured) => done(0, 0, SIZE.width, SIZE.height),
  getBoundingClientRect: () => [0, 0, SIZE.width, SIZE.height],
  compareDocumentPosition: () => 0,
};

/** The side of React Native's renderer that belongs to the system: it keeps the views and tells what happens to them. */
export class Screen {
  /** The views on the screen. */
  root: View[] = [];
  tell: Tell = () => undefined;
  /** The app has asked for the keyboard. */
  keyboard = false;
  readonly #laidOut = new Set<number>();
  #parents = new Map<number, View | undefined>();
  readonly #changed: (root: View[]) => void;

  constructor(changed: (root: View[]) => void) {
    this.#changed = changed;
  }

  readonly manager = {
    createNode: (tag: number, name: string, _root: number, props: View['props'], handle: Handle): View => ({
      tag,
      name,
      props: { ...props },
      handle,
      children: [],
    }),
    cloneNode: (view: View) => clone(view, {}),
    cloneNodeWithNewChildren: (view: View) => clone(view, { children: [] }),
    cloneNodeWithNewProps: (view: View, props: object) => clone(view, { props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: object) =>
      clone(view, { props: { ...view.props, ...props }, children: [] }),
    createChildSet: (): View[] => [],
    appendChild: (parent: View, child: View) => {
      parent.children.push(child);
      return parent;
    },
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot: (_root: number, views: View[]) => {
      this.root = views;
      this.#parents = new Map([...walk(views)].map(({ view, within }) => [view.tag, within.at(-1)]));
      this.#changed(views);
      this.#layOut();
    },
    registerEventHandler: (tell: Tell) => void (this.tell = tell),
    ...measures,
    configureNextLayoutAnimation: () => undefined,
    sendAccessibilityEvent: () => undefined,
    findShadowNodeByTag_DEPRECATED: () => null,
    findNodeAtPoint: () => undefined,
    setNativeProps: () => undefined,
    dispatchCommand: (_view: View, command: string) => {
      if (command === 'focus' || command === 'blur') this.keyboard = command === 'focus';
    },
    setIsJSResponder: () => undefined,
    unstable_DefaultEventPriority: 0,
    unstable_DiscreteEventPriority: 1,
    unstable_ContinuousEventPriority: 2,
    unstable_IdleEventPriority: 3,
    unstable_getCurrentEventPriority: () => 0,
  };

  /** The same views as a document, in which events rise. */
  readonly dom = {
    ...measures,
    getParentNode: ({ tag }: View) => this.#parents.get(tag)?.handle,
    getChildNodes: ({ children }: View) => children.map(({ handle }) => handle),
    isConnected: ({ tag }: View) => this.#parents.has(tag),
  };

  /** Every view is told once how large it is, and every picture that it has loaded. */
  #layOut(): void {
    for (const { view } of walk(this.root)) {
      if (this.#laidOut.has(view.tag)) continue;
      this.#laidOut.add(view.tag);
      const loaded = { cacheType: 'none', source: { url: '', width: 1200, height: 800, mediaType: 'image/jpeg' } };
      setTimeout(() => {
        if (view.props['onLayout']) this.tell(view.handle, 'topLayout', { layout: SIZE });
        if (view.name.includes('ExpoImage')) this.tell(view.handle, 'topLoad', loaded);
      });
    }
  }
}

/** The words of a text. */
export function textOf(view: View): string | undefined {
  if (!/^RCT(Selectable)?Text$/.test(view.name)) return undefined;
  return [...walk([view])].map(({ view }) => (view.name === 'RCTRawText' ? String(view.props['text']) : '')).join('');
}

/** All views below these with those that hold them, the outermost first. `into` leaves out what lies in a view. */
export function* walk(
  views: readonly View[],
  into: (view: View) => boolean = () => true,
  within: readonly View[] = [],
): Generator<{ view: View; within: readonly View[] }> {
  for (const view of views) {
    yield { view, within };
    if (into(view)) yield* walk(view.children, into, [...within, view]);
  }
}
