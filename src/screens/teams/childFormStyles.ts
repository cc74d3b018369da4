import { FONTS } from '../../theme/fonts';
import { row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** The forms about a child: its account, and a new password. */
export const ChildForm = sheet(({ theme, width }) => ({
  form: { gap: SPACE.l, paddingHorizontal: SPACE.edge, paddingTop: SPACE.s, paddingBottom: SPACE.xl },
  picture: { alignItems: 'center' },
  caption: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), color: theme.title },
  note: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(14), color: theme.faint },
  ways: { ...row, flexWrap: 'wrap', columnGap: SPACE.xl },
  ending: { ...row, gap: SPACE.s, maxWidth: Math.min(width * 0.45, 220), paddingEnd: SPACE.m },
  endingText: { flexShrink: 1, fontFamily: FONTS.fontRegular, fontSize: getFontSize(14), color: theme.faint },
  button: { alignSelf: 'center', width: '60%', minWidth: 200 },
}));
