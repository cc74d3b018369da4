import { RADIUS, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { below, bookHeight } from '../../theme/sheets/Book.ts';

/** Journals in rows. */
export const StoryGrid = sheet((look) => {
  const { width, wide, words, theme } = look;
  /** A book that hasn't been drawn yet. */
  const book = { borderRadius: RADIUS.book, marginBottom: below, backgroundColor: theme.book };
  return {
    heading: { ...words.title, paddingTop: SPACE.l, paddingBottom: SPACE.l },
    grid: { columnGap: wide ? SPACE.l : 14, paddingBottom: SPACE.edge },
    /** Large books on a phone leave a margin at both sides. */
    list: { paddingBottom: SPACE.edge, ...(!wide && { paddingHorizontal: width / 10.8 }) },
    waiting: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: wide ? -8 : -7 },
    smallBook: { height: bookHeight('sm', look), ...book },
    largeBook: { height: bookHeight('lg', look), ...book },
  };
});
