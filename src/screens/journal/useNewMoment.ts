import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import type { ShownMoment } from '../../graphql/records.ts';
import { momentReducer, useMoment } from '../../state/moment.ts';

/** The moment that somebody has just written, while the list has still to bring it into view. */
export function useNewMoment(moments: readonly ShownMoment[]): string | undefined {
  const focused = useIsFocused();
  const written = useMoment(({ newMoment }) => newMoment);
  const shown = focused ? moments.find(({ id }) => id === written)?.id : undefined;
  useEffect(() => {
    if (shown) momentReducer({ type: 'SET_NEW_MOMENT', newMoment: null });
  }, [shown]);
  return shown;
}
