/*
 * Styles for the shelves of designs, their cards with ribbon and star, and the larger trending
 * covers. Wide layouts let categories stand side by side and wrap; narrow ones give each the full
 * width.
 */
import { centred, COLORS, FONTS, RADIUS, row, sheet, SPACE } from '../../theme/index.ts';

/** Designs of books, as covers on shelves. */
export const Themes = sheet(({ theme, wide, words, shadow }) => {
  // Cards keep 3 to 4: 132 by 176 when wide, 144 by 192 otherwise. On narrow screens the row's
  // negative margin cancels the page's edge and the shelf adds it back as padding, so the first
  // cover lines up with the heading; change the two together. Likewise, picksToCome is the height
  // of a pick, 196, plus the shelf's padding above and below.
  const width = wide ? 132 : 144;
  return {
    top: { gap: SPACE.xl, paddingBottom: SPACE.s },
    heading: { ...words.name, fontSize: 18 },
    /** A row runs on under the edges of the page. */
    row: wide ? {} : { marginHorizontal: -SPACE.homeEdge },
    shelf: { gap: SPACE.m, paddingVertical: SPACE.m, paddingHorizontal: wide ? 0 : SPACE.homeEdge },
    shelves: { ...(wide && { flexDirection: 'row', flexWrap: 'wrap', columnGap: SPACE.xl * 1.5 }), rowGap: SPACE.m },
    category: { ...(!wide && { width: '100%' }), flexShrink: 1 },
    page: { paddingTop: SPACE.l, paddingBottom: SPACE.xl },

    card: { width, height: (width * 4) / 3, borderRadius: RADIUS.spine, ...shadow },
    cover: { width: '100%', height: '100%', borderRadius: RADIUS.spine, backgroundColor: theme.book },
    later: { opacity: 0.2 },
    middle: { position: 'absolute', inset: 0, ...centred },
    disc: { ...centred, width: 44, height: 44, borderRadius: RADIUS.round, backgroundColor: '#2C2560' },
    star: { width: 30, height: 30 },
    ribbon: { position: 'absolute', top: 8, start: 0, ...row, height: 22, paddingStart: 8, paddingEnd: 16 },
    ribbonGround: { position: 'absolute', inset: 0 },
    ribbonText: { fontFamily: FONTS.fontMedium, fontSize: 12, color: COLORS.white },

    picksToCome: { minHeight: 196 + 2 * SPACE.m },
    pick: { width: 163, height: 196, borderRadius: RADIUS.book, overflow: 'hidden', alignItems: 'center' },
    pickTitle: {
      ...words.note,
      fontFamily: FONTS.fontBold,
      letterSpacing: 0.6,
      textTransform: 'uppercase',
      color: '#2B2F38',
      paddingVertical: SPACE.m,
    },
    pickCover: { width: 116, height: 155, borderRadius: RADIUS.spine, ...shadow },
  };
});
