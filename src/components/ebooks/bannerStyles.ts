import { centred, COLORS, FONTS, RADIUS, row, sheet, SPACE } from '../../theme/index.ts';
import { overButtons } from '../../theme/layout.ts';

/** What lies over pages while a book is made, and when it is ready. The pages stay usable. */
export const EbookBanners = sheet(({ height, words }) => ({
  place: { position: 'absolute', start: 0, end: 0, alignItems: 'center', zIndex: 2 },
  making: { bottom: height * 0.15 },
  ready: { bottom: overButtons(height) },
  banner: {
    width: '90%',
    maxWidth: 480,
    padding: SPACE.m,
    borderRadius: RADIUS.panel,
    backgroundColor: COLORS.black1,
    gap: SPACE.m,
  },
  row: { ...row, gap: SPACE.m },
  picture: { width: 44, height: 44 },
  text: { ...words.text, flex: 1, color: COLORS.white },
  buttons: { flexDirection: 'row', gap: SPACE.m },
  button: {
    ...centred,
    flex: 1,
    minHeight: 44,
    paddingHorizontal: SPACE.s,
    borderWidth: 1,
    borderColor: COLORS.white,
    borderRadius: RADIUS.round,
  },
  label: { ...words.text, fontFamily: FONTS.fontMedium, color: COLORS.white },
}));
