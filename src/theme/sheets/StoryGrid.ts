import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** The page that shows journals as a grid. */
export const StoryGrid = sheet(({ width, height, dark }) => ({
  safeArea: { flex: 1, backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.whiteColor },
  flatListContainer: {
    ...centred,
    flex: 1,
    backgroundColor: dark ? COLORS.darkModeSeperatorColor : COLORS.saperatorColor,
    paddingHorizontal: 40,
  },
  titleContainer: { marginVertical: height * 0.1, alignItems: 'center' },
  description: {
    textAlign: 'center',
    fontSize: getFontSize(14),
    fontFamily: FONTS.fontRegular,
    color: dark ? COLORS.backgroundWhite : COLORS.lightGreyColor,
    backgroundColor: dark ? COLORS.darkGreyColor : COLORS.greyColor,
    padding: 10,
    width: width / 2,
    borderRadius: 30,
  },
  activityIndicator: { paddingVertical: 7 },
}));
