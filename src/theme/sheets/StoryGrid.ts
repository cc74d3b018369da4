import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred } from '../layout.ts';
import { sheet, type Look } from '../sheet.ts';
import { containerPading, getFontSize, getIconSize } from '../sizes.ts';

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

/** Cards of a row on tablets: a wide margin at its ends, a narrow one between them. */
function cardsInRow(width: number, columns: number) {
  const [wide, narrow] = [width / 8.3, width / 58.51];
  const maxWidth = (width - 2 * containerPading - 2 * (width / 16.26) - (columns - 1) * narrow) / columns;
  return {
    firstMargin: { marginStart: wide, marginEnd: narrow, maxWidth },
    lastMargin: { marginStart: narrow, marginEnd: wide, maxWidth },
    marginHorizontalGrid: { marginHorizontal: narrow, maxWidth },
  };
}
const onTablets = ({ width }: Look, columns: number) => ({
  ...cardsInRow(width, columns),
  likeImageGrid: getIconSize(21),
});

/** A journal's card on the home screen. */
export const StoryCard = sheet(
  ({ width, dark }) => {
    const maxWidth = width / 2.287;
    return {
      card: {},
      firstMargin: { marginStart: width / 22.631, maxWidth },
      lastMargin: { marginStart: width / 28.66, marginEnd: width / 22.631, maxWidth },
      marginHorizontalGrid: { maxWidth },
      imageContainer: { flex: 1, flexDirection: 'column' },
      likeImageContainer: { flexDirection: 'row', justifyContent: 'space-between' },
      likeImageTouchable: { width: 40, justifyContent: 'center' },
      likeImageGrid: getIconSize(24),
      likeImageStyle: getIconSize(24),
      overLapIcons: { width: 20, height: 20, marginStart: -5 },
      stateView: {
        ...centred,
        ...getIconSize(30),
        position: 'absolute',
        top: 5,
        end: 5,
        borderRadius: 50,
        borderColor: dark ? COLORS.gray10 : COLORS.white4,
        backgroundColor: dark ? COLORS.black : COLORS.white,
      },
      statesIcon: { ...getIconSize(14), tintColor: dark ? COLORS.white : COLORS.gray11 },
    };
  },
  {
    tablet: (look) => onTablets(look, 3),
    largeTablet: (look) => ({ ...onTablets(look, 4), card: { marginVertical: 10 } }),
  },
);
