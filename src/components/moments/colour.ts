import { useConfig } from '../../state/config.ts';
import { useTheme } from '../../theme/index.ts';
import { getIndexFromColorEnum } from '../../theme/pickers.ts';

/** Slots that stand for the theme's own ground. */
const plain = new Set<string | null | undefined>(['colorTwelve', 'colorThirteen', undefined, null, '']);

export interface CardColours {
  ground: string;
  edge: string;
  /** For what is read, and for dates and places. */
  text: string;
  note: string;
  /** For what can be pressed. */
  accent: string;
  /** The words are light. */
  dark: boolean;
}

/** The colours of a moment's card: those that its writer chose, and words that can be read on them. */
export function useCardColours(colorTheme: string | null | undefined): CardColours {
  const { darkMode, card, edge, text, faint, accent } = useTheme();
  const { momentColors, momentColorsDark, momentTextColors } = useConfig((state) => state.colorTheme);
  const slot = getIndexFromColorEnum(colorTheme);
  const chosen = plain.has(colorTheme) ? undefined : (darkMode ? momentColorsDark : momentColors)?.[slot];
  if (!chosen) return { ground: card, edge, text, note: faint, accent, dark: darkMode };
  const light = darkMode || momentTextColors?.[slot] === 'white-card-text';
  const words = light ? '#FFFFFF' : '#303030';
  return { ground: chosen, edge: chosen, text: words, note: words, accent: words, dark: light };
}
