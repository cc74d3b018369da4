/*
 * Sizes template banners and their names either as fractions of the window or with fixed measures,
 * depending on the device and on how the window lies. It does so with conditions inside the base
 * instead of overrides.
 */
import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** Where visitors look at templates before they sign in. */
export const GuestLandingPage = sheet(({ width, height, dark, tablet, desktop, landscape }) => {
  const ink = dark ? COLORS.white : COLORS.black;
  // A fraction of the width would make banners very large here, so they get a fixed 225 by 330. An
  // upright phone of 414 by 896 gets about 162 by 240, and the name below it nearly the same
  // width.
  const wide = desktop || landscape;
  const name = { fontFamily: FONTS.fontMedium, textAlign: 'center', marginVertical: 10, color: ink } as const;
  return {
    pageContainer: { flex: 1, backgroundColor: dark ? COLORS.black : COLORS.backgroundWhite },
    header: { alignItems: 'flex-end', marginTop: 5, marginHorizontal: width * 0.03 },
    h4: {
      fontSize: getFontSize(18),
      fontFamily: FONTS.fontRegular,
      textAlign: 'center',
      marginHorizontal: width * 0.05,
      lineHeight: getFontSize(21),
      marginBottom: 30,
      color: ink,
    },
    headerButtonsBotton: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      paddingBottom: tablet ? 90 : height / 18.64,
    },
    cardTouch: {},
    banner: {
      ...(wide || tablet ? { width: 225, height: 330 } : { width: width / 2.559, height: height / 3.728 }),
      borderRadius: tablet ? 15.6 : 6,
      marginHorizontal: 15,
    },
    name: { ...name, fontSize: getFontSize(13), lineHeight: getFontSize(18), width: wide ? 225 : width / 2.56 },
    ipadName: { ...name, fontSize: getFontSize(18), width: 225 },
  };
});
