import { useEffect, useEffectEvent, useRef } from 'react';

import type { MomentDraft } from '../../api/momentPages.ts';
import { nameOfPlace } from '../../api/places.ts';
import { useMain } from '../../state/main.ts';

/** Asks for the names of the places where photos were taken. Until they come, and without any, pages hold positions. */
export function usePlaceNames(
  pages: readonly MomentDraft[],
  change: (id: string, changes: Partial<MomentDraft>) => void,
): void {
  const asked = useRef(new Set<MomentDraft['place']>());
  const hear = useEffectEvent((id: string, place: MomentDraft['place'], location: string | null) => {
    // The photo may be gone by now.
    if (location && pages.some((page) => page.id === id && page.place === place)) change(id, { location });
  });
  const signedIn = useMain(({ awsUser }) => awsUser !== null);
  useEffect(() => {
    // The server tells nobody else.
    if (!signedIn) return;
    for (const { id, place } of pages) {
      if (!place || asked.current.has(place)) continue;
      asked.current.add(place);
      void nameOfPlace(place).then((location) => hear(id, place, location));
    }
  }, [pages, signedIn]);
}
