import { useEffect, useId } from 'react';
import { createStore, useStore } from '../state/store.ts';

type Change = { add: string } | { remove: string };

/**
 * Each sheet covers what lies below it, the app's own hosts included. So it brings hosts along, and of all that are
 * there only the one that came last draws.
 */
export function createStack() {
  const stack = createStore<readonly string[], Change>([], (ids, change) =>
    'add' in change ? [...ids, change.add] : ids.filter((id) => id !== change.remove),
  );
  return function useTopmost(leaving = false): boolean {
    const id = useId();
    useEffect(() => {
      if (leaving) return undefined;
      stack.dispatch({ add: id });
      return () => stack.dispatch({ remove: id });
    }, [id, leaving]);
    return useStore(stack, (ids) => ids.at(-1) === id);
  };
}
