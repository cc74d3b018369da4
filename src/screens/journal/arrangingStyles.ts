import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, RADIUS, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** Where moments are put in order by hand. */
export const Arranging = sheet(({ words, wide }) => ({
  note: { ...words.note, textAlign: 'center', padding: SPACE.m },
  list: { width: '100%', maxWidth: 640, alignSelf: 'center' },
  row: { height: 84 },
  badge: { ...centred, width: 36, height: 36, borderRadius: 18, backgroundColor: COLORS.primaryColor },
  badgeText: { color: COLORS.white, fontFamily: FONTS.fontBold, fontSize: getFontSize(13) },
  words: { flex: 1, gap: 2 },
  title: { ...words.name, fontSize: getFontSize(wide ? 18 : 14) },
  text: words.note,
  preview: { width: 60, height: 60, borderRadius: RADIUS.photo, overflow: 'hidden' },
  sound: { width: 45, height: 45 },
  film: {
    ...centred,
    ...row,
    position: 'absolute',
    top: 0,
    bottom: 0,
    start: 0,
    end: 0,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
}));
