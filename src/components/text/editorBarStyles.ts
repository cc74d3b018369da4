import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, row } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';

/** The bar with the buttons that format a text. */
export const EditorBar = sheet(({ dark, theme }) => {
  const ink: string = dark ? COLORS.white : COLORS.black;
  const edge = dark ? COLORS.gray10 : COLORS.gray7;
  return {
    bar: { ...row, backgroundColor: dark ? COLORS.black : COLORS.white, borderTopWidth: 1, borderColor: edge },
    room: { flexGrow: 1, justifyContent: 'center' },
    buttons: { ...row, gap: 2, paddingHorizontal: 6, paddingVertical: 4 },
    button: { ...centred, width: 42, height: 42, borderRadius: 8 },
    buttonActive: { backgroundColor: dark ? COLORS.gray10 : COLORS.blue2 },
    word: { fontFamily: FONTS.fontBold, fontSize: 16, color: ink },
    active: { fontFamily: FONTS.fontBold, color: theme.accent },
    icon: { width: 21, height: 21 },
    end: { ...centred, width: 52, height: 50, borderStartWidth: 1, borderColor: edge },
  };
});
