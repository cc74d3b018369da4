import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { containerPading, getFontSize } from '../../theme/sizes.ts';

/** Pages that wait, and the margins of those that are there. */
export const Loading = sheet(({ dark, tablet }) => ({
  page: { ...centred, flex: 1, padding: 24, backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.whiteColor },
  picture: { width: 200, height: 200, marginBottom: 16 },
  message: {
    fontFamily: FONTS.fontMedium,
    fontSize: getFontSize(16),
    textAlign: 'center',
    color: dark ? COLORS.whiteColor : COLORS.darkModeBgColor,
  },
  // The indicator covers its place, so the place has to have its size.
  spinner: { width: 45, height: 45, marginTop: 30 },
  margins: { flex: 1, paddingHorizontal: tablet ? containerPading : 0 },
}));
