import { FONTS } from '../../theme/fonts';
import { RADIUS, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** The sheet by which a journal gets into a team. */
export const CopyJournal = sheet(({ theme }) => {
  const text = { fontFamily: FONTS.fontRegular, fontSize: getFontSize(14), lineHeight: 21, color: theme.faint };
  return {
    form: { gap: SPACE.l, paddingHorizontal: SPACE.edge, paddingBottom: SPACE.xl },
    note: text,
    caption: { ...text, fontFamily: FONTS.fontMedium, color: theme.title },
    alone: { paddingHorizontal: SPACE.edge, paddingBottom: SPACE.xl },
    progress: { ...text, color: theme.text, padding: SPACE.m, borderRadius: RADIUS.panel, backgroundColor: theme.book },
    button: { alignSelf: 'center', width: '60%', minWidth: 200 },
  };
});
