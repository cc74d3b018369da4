import { NO_COLOR } from '../../api/momentPages.ts';
import { useMomentColours } from '../../components/colours/useMomentColours.ts';
import { useCardColours } from '../../components/moments/colour.ts';
import { useTheme } from '../../theme/index.ts';
import { getColorEnumfromIndex } from '../../theme/pickers.ts';

/** The colours that a page may have, with "empty" for none, and those of one page. */
export function usePageColours(colorTheme: number | null) {
  const { page, card, title } = useTheme();
  const colours = useMomentColours();
  const { ground, text, dark: light } = useCardColours(getColorEnumfromIndex(colorTheme ?? NO_COLOR));
  const coloured = ground !== card;
  return {
    colorArr: [...colours, 'empty'],
    ground: coloured ? ground : page,
    ink: coloured ? text : title,
    /** Words on it are light. */
    light,
    coloured,
  };
}
