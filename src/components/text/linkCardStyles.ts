import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** The card that tells what a link leads to. Under a moment it is part of the page, in a chat part of a bubble. */
export const LinkCard = sheet(({ dark, tablet, width }) => {
  const ink = dark ? COLORS.white : COLORS.darkGreyTextColor;
  const bubble = { width: width * 0.7, maxWidth: 420, margin: 7, padding: 5, borderRadius: 12 };
  return {
    place: { maxWidth: 560, marginTop: 12 },
    bubble: { ...bubble, backgroundColor: '#ADCFE9' },
    ownBubble: { ...bubble, backgroundColor: COLORS.saperatorColor },
    card: {
      flexDirection: 'row',
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 10,
      borderColor: dark ? COLORS.gray14 : COLORS.saperatorColor,
      backgroundColor: dark ? COLORS.darkModeSecBgColor : COLORS.white,
    },
    picture: {
      width: tablet ? 112 : 84,
      minHeight: 84,
      backgroundColor: dark ? COLORS.gray10 : COLORS.bgImgPlaceholderColor,
    },
    words: { flex: 1, justifyContent: 'center', paddingVertical: 10, paddingHorizontal: 12, gap: 3 },
    title: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), color: ink },
    description: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(12), color: ink },
    site: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(11), color: ink },
  };
});
