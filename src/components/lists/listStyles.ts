import { COLORS } from '../../theme/colors.ts';
import { centred, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';

/** Rows that can be dragged to another place, and such that go on beyond the window. */
export const Lists = sheet(({ theme }) => ({
  sortable: {
    ...row,
    flex: 1,
    gap: SPACE.m,
    paddingHorizontal: SPACE.edge,
    borderBottomWidth: 1,
    borderColor: theme.line,
    backgroundColor: theme.page,
    userSelect: 'none',
  },
  grip: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: SPACE.m, marginHorizontal: -SPACE.m },
  fade: { position: 'absolute', end: 0, top: 0, bottom: 0, width: 40 },
  arrow: {
    ...centred,
    position: 'absolute',
    width: 44,
    height: 44,
    borderRadius: 22,
    backgroundColor: COLORS.white,
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.3)',
  },
  lifted: { backgroundColor: theme.book, boxShadow: '0 4px 16px rgba(0, 0, 0, 0.25)' },
}));
