import { NO_COLOR } from '../../api/momentPages.ts';
import { useCardColours } from '../../components/moments/colour.ts';
import { useConfig } from '../../state/config.ts';
import { useTheme } from '../../theme/index.ts';
import { getColorEnumfromIndex } from '../../theme/pickers.ts';

/** The colours that a page may have, with "empty" for none, and those of one page. */
export function usePageColours(colorTheme: number | null) {
  const { darkMode, page, card, title } = useTheme();
  const { momentColors = [], momentColorsDark = [] } = useConfig((state) => state.colorTheme);
  const { ground, text, dark: light } = useCardColours(getColorEnumfromIndex(colorTheme ?? NO_COLOR));
  const coloured = ground !== card;
  return {
    // From there on, a slot stands for no colour.
    colorArr: [...(darkMode ? momentColorsDark : momentColors).slice(0, NO_COLOR), 'empty'],
    ground: coloured ? ground : page,
    ink: coloured ? text : title,
    /** Words on it are light. */
    light,
    coloured,
  };
}
