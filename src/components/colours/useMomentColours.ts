import { NO_COLOR } from '../../api/momentPages.ts';
import { useConfig } from '../../state/config.ts';
import { useTheme } from '../../theme/index.ts';

/** The colours that moments can have, in the order of their slots. From there on, a slot stands for no colour. */
export function useMomentColours(): string[] {
  const { darkMode } = useTheme();
  const { momentColors = [], momentColorsDark = [] } = useConfig((state) => state.colorTheme);
  return (darkMode ? momentColorsDark : momentColors).slice(0, NO_COLOR);
}
