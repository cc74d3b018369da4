import { Platform } from 'react-native';

import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred, RADIUS, SPACE } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

const ios = Platform.OS === 'ios';

/** The slides that greet a newcomer. */
export const WelcomeSwiper = sheet(
  ({ width, height, dark, theme }) => ({
    slide: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: dark ? COLORS.black : COLORS.white,
    },
    slideImage: { height: height / (ios ? 1.697 : 1.533), bottom: height / 18.65, resizeMode: 'contain' },
    titleText: {
      fontSize: getFontSize(24),
      fontFamily: FONTS.fontBold,
      textAlign: 'center',
      marginBottom: 10,
      color: dark ? COLORS.white : COLORS.black,
    },
    subTitleText: {
      fontSize: getFontSize(18),
      fontFamily: FONTS.fontRegular,
      textAlign: 'center',
      paddingHorizontal: 30,
      color: dark ? theme.text : COLORS.gray14,
    },
    bottomButton: {
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: COLORS.primaryColor,
      borderRadius: 5,
      height: height / 15,
      width: width / 1.3,
      marginTop: 30,
    },
    bottomButtonText: { fontSize: getFontSize(16), fontFamily: FONTS.fontMedium, color: COLORS.whiteColor },
  }),
  {
    tablet: ({ width, height }) => ({
      bottomButton: { height: height / 18, width: width / 2.7, marginTop: 60 },
      titleText: { fontSize: getFontSize(30) },
      subTitleText: { fontSize: getFontSize(22) },
    }),
    largeTablet: ({ width, height }) => ({
      bottomButton: { height: height / 18, width: width / 2.7 },
      titleText: { fontSize: getFontSize(28) },
      subTitleText: { fontSize: getFontSize(18) },
    }),
  },
);

/** The player of the tutorial video. */
export const IntroVideoPlayer = sheet(() => ({
  page: { flex: 1, backgroundColor: COLORS.orangePlaceholderColor },
  backgroundVideo: { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0, width: '100%', height: '100%' },
  skipView: {
    ...centred,
    position: 'absolute',
    end: SPACE.m,
    minHeight: 44,
    paddingHorizontal: SPACE.l,
    borderRadius: RADIUS.round,
    backgroundColor: COLORS.white,
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.25)',
  },
  skipText: { fontSize: getFontSize(16), fontFamily: FONTS.fontMedium, color: COLORS.subTitleColor },
}));
