import { useWindowDimensions } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { fittingSize } from '../../theme/index.ts';

/** Pixels that a line leaves free because the next word is too long for it. */
const lost = 40;

/** What can be searched for, or "Search" alone where that has no room. `beside` is how wide everything else in the row is. */
export function useSearchHint(beside: number, size: number, lines: number): string {
  const { search, searchHere } = useStrings();
  const room = (useWindowDimensions().width - beside) * lines - lost * (lines - 1);
  return fittingSize([searchHere], room, size) < size ? search : searchHere;
}
