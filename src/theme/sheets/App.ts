import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { sheet, type Look } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** Labels of a bottom tab bar. No page uses them by now: those of the tabs stand in `src/app/DashBoard.tsx`. */
export const App = sheet((look) => ({
  iconLabel: { ...tabLabel(look), marginTop: look.height * 0.005 },
  activeIconLabel: {
    ...tabLabel(look),
    marginTop: look.height * 0.005,
    color: look.theme.accent,
    fontFamily: FONTS.fontBold,
  },
  addIcon: { ...tabLabel(look), textTransform: 'capitalize' },
}));

const tabLabel = ({ dark, tablet }: Look) =>
  ({
    color: dark ? COLORS.gray12 : COLORS.gray8,
    fontSize: getFontSize(tablet ? 14 : 12),
    fontFamily: FONTS.fontRegular,
    textAlign: 'center',
  }) as const;
