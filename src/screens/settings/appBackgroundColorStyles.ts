/*
 * Computes the styles of the background chooser from the window and the theme: a centred page with
 * one grid for colours and one for pictures. Both grids get their cell width from the same formula
 * and differ in the number of columns.
 */
import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, RADIUS, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getBackgroundColumnCount, getColosColumnCount, getFontSize } from '../../theme/sizes.ts';

/** The screen on which people choose the background of the app. */
export const AppBackgroundColor = sheet(({ theme, dark, wide, width }) => {
  const gap = SPACE.m;
  // The width left for cells once the page's padding is taken off both sides. The 1000 is the
  // page's maxWidth below, and the two must change together.
  const room = Math.min(width, 1000) - 2 * SPACE.edge;
  // There is one gap fewer than there are columns. Rounding down keeps the last cell from
  // wrapping: a room of 340 with gaps of 10 and 3 columns gives 320 / 3, so 106.
  const cell = (columns: number) => Math.floor((room - gap * (columns - 1)) / columns);
  const tile = { width: cell(getBackgroundColumnCount()), borderRadius: RADIUS.book, overflow: 'hidden' } as const;
  // activeImage sets the same two properties, so it replaces this edge when it comes later in a
  // list of styles.
  const edge = { borderWidth: 1, borderColor: dark ? COLORS.gray14 : COLORS.saperatorColor };
  return {
    page: { width: '100%', maxWidth: 1000, alignSelf: 'center', padding: SPACE.edge, gap: SPACE.edge },
    grids: { gap: SPACE.edge },
    grid: { flexDirection: 'row', flexWrap: 'wrap', gap },
    colorItem: { ...edge, width: cell(getColosColumnCount()), height: wide ? 60 : 48, borderRadius: RADIUS.book },
    image: { ...edge, ...tile, aspectRatio: wide ? 4 / 3 : 2 / 3 },
    activeImage: { borderWidth: 3, borderColor: theme.accent },
    picture: { width: '100%', height: '100%' },
    tickIcon: { position: 'absolute', top: 4, end: 4, width: 22, height: 22 },
    uploadImageCard: { ...centred, gap: SPACE.s, width: '100%', height: '100%', backgroundColor: theme.book },
    chooseImageText: {
      fontFamily: FONTS.fontRegular,
      fontSize: getFontSize(12),
      color: theme.text,
      textAlign: 'center',
    },
    changeImageLabelContainer: {
      ...centred,
      position: 'absolute',
      bottom: SPACE.s,
      start: SPACE.s,
      end: SPACE.s,
      minHeight: 36,
      borderRadius: RADIUS.round,
      backgroundColor: COLORS.white,
    },
    chooseImageLabel: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), color: COLORS.black },
  };
});
