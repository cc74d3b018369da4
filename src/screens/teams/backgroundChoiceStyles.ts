/*
 * Lays out the choice of a background as rows of small tiles, with a frame and a tick for the
 * marked one.
 */
import { RADIUS, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';

/**
 * Four tiles fill a row: 4 × (23% + 2 × 1%) = 100%. A column gap on top would push the fourth to
 * the next line.
 */
export const BackgroundChoiceStyles = sheet(({ theme }) => ({
  grids: { gap: SPACE.l },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -SPACE.xs, rowGap: SPACE.s },
  tile: {
    width: '23%',
    marginHorizontal: '1%',
    aspectRatio: 3 / 4,
    borderRadius: RADIUS.book,
    borderWidth: 1,
    borderColor: theme.edge,
    overflow: 'hidden',
  },
  colour: { aspectRatio: 4 / 3 },
  marked: { borderWidth: 3, borderColor: theme.accent },
  picture: { width: '100%', height: '100%' },
  tick: { position: 'absolute', top: 4, end: 4, width: 22, height: 22 },
}));
