import { COLORS } from '../../theme/colors.ts';
import { centred, RADIUS, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';

/** The thumb, the faces beside it, the strip to choose one from, and the list of who reacted. */
export const Reactions = sheet(({ theme, words, tablet, shadow }) => ({
  row: { ...row, gap: SPACE.xs, minHeight: 44 },
  spread: { justifyContent: 'space-between' },
  thumb: { ...centred, width: 40, height: 44 },
  icon: { width: 22, height: 22 },
  /** What was reacted with, newest on top of none: the first one lies above the others. */
  strip: { ...row, gap: 6, minWidth: 44, minHeight: 44, paddingHorizontal: 2 },
  faces: { ...row },
  face: { ...centred, width: 24, height: 24, borderRadius: 12, backgroundColor: theme.page },
  faceIcon: { width: 20, height: 20 },
  count: { ...words.note, fontSize: 14 },
  // The picker stays light in the dark, as a thing that lies on top.
  picker: {
    ...row,
    ...shadow,
    position: 'absolute',
    zIndex: 9999,
    start: tablet ? 7 : -1,
    bottom: tablet ? 40 : 36,
    height: 40,
    paddingHorizontal: SPACE.xs,
    borderRadius: RADIUS.round,
    backgroundColor: COLORS.whiteColor,
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.28)',
  },
  /** The next book would cover what is wider than its own. */
  narrow: { maxWidth: '101%' },
  choice: { ...centred, width: 40, height: 40, flexShrink: 1, borderRadius: RADIUS.round },
  choiceIcon: { width: '76%', maxWidth: 30, aspectRatio: 1 },

  tabs: { ...row, paddingHorizontal: SPACE.l, borderBottomWidth: 1, borderBottomColor: theme.line },
  tab: {
    ...row,
    minHeight: 44,
    gap: 6,
    paddingHorizontal: SPACE.m,
    borderBottomWidth: 3,
    borderBottomColor: 'transparent',
  },
  chosen: { borderBottomColor: theme.accent },
  people: { paddingHorizontal: SPACE.edge },
  tabText: { ...words.note, fontSize: 14, color: theme.text },
}));
