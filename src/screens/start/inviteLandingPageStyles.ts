import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** What somebody sees who opened an invitation. */
export const InviteLandingPage = sheet(
  ({ width, height, dark, theme }) => {
    const text = {
      fontSize: getFontSize(18),
      fontFamily: FONTS.fontRegular,
      color: dark ? COLORS.backgroundWhite : COLORS.darkGreyTextColor,
      textAlign: 'center',
    } as const;
    return {
      container: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-between' },
      /** A long word breaks at the edge. */
      words: { width: '100%' },
      bg: { height: Math.min(270, height * 0.32), width },
      journal: { alignItems: 'center', paddingTop: 56, gap: 16, marginHorizontal: 25 },
      book: { width: Math.min(180, height * 0.22), height: Math.min(240, height * 0.29) },
      name: { ...text, maxWidth: '100%', fontSize: getFontSize(26), fontFamily: FONTS.fontBold },
      below: { marginTop: 24 },
      title: { ...text, fontSize: getFontSize(22), fontFamily: FONTS.fontBold, marginTop: 80, marginHorizontal: 60 },
      description: {
        ...text,
        marginTop: 20,
        marginHorizontal: 25,
        lineHeight: getFontSize(26),
        letterSpacing: 0.15,
      },
      alreadyMemberLogin: {
        ...text,
        fontFamily: FONTS.fontMedium,
        color: theme.accent,
        marginTop: 30,
        marginHorizontal: 25,
      },
    };
  },
  { tablet: ({ width }) => ({ bg: { height: 470, width } }) },
);
