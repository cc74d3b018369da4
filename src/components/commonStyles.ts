import type { TextStyle } from 'react-native';
import { isTablet } from '../device/kind';
import { FONTS, getFontSize } from '../theme/index.ts';

export const commonStyles = {
  /** The caption above a field. It is sized for the window of the moment. */
  get NEW_CAPTION_STYLE(): TextStyle {
    return { fontFamily: FONTS.fontMedium, fontSize: getFontSize(isTablet() ? 18 : 16) };
  },
};
