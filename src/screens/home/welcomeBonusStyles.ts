import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, RADIUS, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** The first stars. The ground is the same in both themes. */
export const WelcomeBonus = sheet(({ words }) => ({
  ground: { ...centred, flexGrow: 1, paddingHorizontal: SPACE.xl, paddingTop: 32, paddingBottom: SPACE.l },
  /** Stars above the words, none behind them. */
  sky: { position: 'absolute', top: 0, start: 0, end: 0, height: 120 },
  stars: { width: 220, height: 90, marginBottom: SPACE.l },
  title: { ...words.title, color: COLORS.white, textAlign: 'center' },
  text: { ...words.text, color: COLORS.white, textAlign: 'center', marginTop: SPACE.s, maxWidth: 400 },
  invite: {
    ...centred,
    minHeight: 48,
    minWidth: 180,
    marginTop: SPACE.xl,
    paddingHorizontal: SPACE.xl,
    borderRadius: RADIUS.round,
    backgroundColor: COLORS.white,
  },
  inviteText: { fontFamily: FONTS.fontBold, fontSize: getFontSize(16), color: '#4A3A8C' },
  later: { ...centred, minHeight: 44, minWidth: 88, marginTop: SPACE.s },
  laterText: {
    fontFamily: FONTS.fontMedium,
    fontSize: getFontSize(15),
    color: COLORS.white,
    textDecorationLine: 'underline',
  },
}));
