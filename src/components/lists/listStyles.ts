import { row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';

/** Rows that can be dragged to another place. */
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
  lifted: { backgroundColor: theme.book, boxShadow: '0 4px 16px rgba(0, 0, 0, 0.25)' },
}));
