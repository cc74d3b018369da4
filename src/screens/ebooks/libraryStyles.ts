/*
 * Styles for books shown as covers with a round menu button on top, and for a block of journals
 * with small covers.
 */
import { centred, RADIUS, sheet, SPACE } from '../../theme/index.ts';

/**
 * The height of a card follows from its width: 150 wide gives 200 high. The cover repeats the
 * card's radius because the card doesn't clip what it holds. The menu button is placed by top and
 * end, so it changes sides in right-to-left layouts.
 */
export const Library = sheet(({ theme, words, shadow }) => ({
  list: { paddingTop: SPACE.l, paddingBottom: SPACE.xl },
  card: { width: '100%', aspectRatio: 3 / 4, marginBottom: SPACE.l, borderRadius: RADIUS.spine, ...shadow },
  open: { flex: 1 },
  cover: { width: '100%', height: '100%', borderRadius: RADIUS.spine, backgroundColor: theme.book },
  more: { position: 'absolute', top: SPACE.xs, end: SPACE.xs },
  moreDisc: { ...centred, width: 32, height: 32, borderRadius: RADIUS.round, backgroundColor: theme.page, ...shadow },
  dots: { width: 16, height: 16, transform: [{ rotate: '90deg' }] },
  beginning: {
    width: '100%',
    maxWidth: 1200,
    alignSelf: 'center',
    paddingHorizontal: SPACE.homeEdge,
    paddingVertical: SPACE.xl,
    gap: SPACE.m,
  },
  title: { ...words.name },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.m },
  journal: { gap: SPACE.s },
  journalCover: { width: '100%', height: 100, borderRadius: RADIUS.panel },
  name: { ...words.text, fontSize: 14 },
}));
