import { useRef, useSyncExternalStore } from 'react';

/**
 * An app-wide store: a state record that only its reducer changes.
 * Components read it through `useStore` and redraw for the part they select, not for every change.
 */
export interface Store<State, Action> {
  get: () => State;
  dispatch: (action: Action) => void;
  subscribe: (listener: () => void) => () => void;
  /** Back to the initial state, for sign-out and tests. */
  reset: () => void;
}

export function createStore<State, Action>(
  initial: State,
  reducer: (state: State, action: Action) => State,
): Store<State, Action> {
  let state = initial;
  const listeners = new Set<() => void>();
  const set = (next: State) => {
    if (Object.is(next, state)) return;
    state = next;
    for (const listener of [...listeners]) listener();
  };
  return {
    get: () => state,
    dispatch: (action) => set(reducer(state, action)),
    subscribe: (listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    reset: () => set(initial),
  };
}

/** The selected part of a store. The component redraws when that part changes, or an entry of it if it has some. */
export function useStore<State, Action, Selected>(
  store: Store<State, Action>,
  select: (state: State) => Selected,
): Selected {
  const last = useRef<{ value: Selected } | undefined>(undefined);
  const read = () => {
    const next = select(store.get());
    if (last.current && sameEntries(last.current.value, next)) return last.current.value;
    last.current = { value: next };
    return next;
  };
  return useSyncExternalStore(store.subscribe, read, read);
}

function sameEntries(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false;
  if (Array.isArray(a) !== Array.isArray(b)) return false;
  const left = Object.entries(a);
  const right = b as Record<string, unknown>;
  if (left.length !== Object.keys(b).length) return false;
  return left.every(([key, value]) => key in right && Object.is(value, right[key]));
}
