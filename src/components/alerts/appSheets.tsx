import { useEffectEvent, useId, useLayoutEffect, type ComponentType } from 'react';

import { createStack } from '../../messages/topmost.ts';
import { createStore, useStore } from '../../state/store.ts';

type Drawn = ComponentType<{ paused: boolean }>;

/** The sheets of the app itself, such as the one for signing in. */
export const appSheets = createStore<readonly Drawn[], readonly Drawn[]>([], (_, named) => named);

/**
 * A sheet that can be wanted on every page, and while any other sheet is open. It opens over whatever lies topmost by
 * then, and stays there until it has gone.
 */
export function appSheet(useWanted: () => boolean, Sheet: ComponentType): Drawn {
  const useTopmost = createStack();
  const places = createStore<string | null, string | null>(null, (_, place) => place);
  return function AppSheet({ paused }) {
    const id = useId();
    const wanted = useWanted();
    const topmost = useTopmost(paused);
    const place = useStore(places, (held) => held);
    const reopen = useEffectEvent(() => {
      if (place === id && !topmost) places.dispatch(null);
    });
    useLayoutEffect(() => {
      if (wanted) reopen();
    }, [wanted]);
    useLayoutEffect(() => {
      if (wanted && topmost && place === null) places.dispatch(id);
    }, [wanted, topmost, place, id]);
    // A sheet that closes below it hands it on.
    useLayoutEffect(
      () => () => {
        if (places.get() === id) places.dispatch(null);
      },
      [id],
    );
    return place === id ? <Sheet /> : null;
  };
}
