import { FONTS } from '../../theme/fonts';
import { centred, RADIUS, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** Where moments are written: the bar with what can be added, and the pages. */
export const MomentEditor = sheet(({ width, height, dark, theme, wide, words }) => {
  const column = {
    ...(wide ? { width: width / 1.8 } : { width: '100%', maxWidth: 640 }),
    alignSelf: 'center',
  } as const;
  const edge = wide ? 0 : SPACE.l;
  const media = { ...column, height: wide ? height / 4 : height / 4.2, backgroundColor: theme.book } as const;
  return {
    barGround: { backgroundColor: theme.page },
    bar: {
      ...column,
      ...row,
      alignItems: 'flex-start',
      justifyContent: 'space-between',
      paddingHorizontal: wide ? 0 : SPACE.xs,
    },
    /** On phones they share the width, and a long word takes a second line. */
    tool: {
      ...centred,
      // The icons stay in one line.
      ...(wide ? { minWidth: 64 } : { flex: 1, justifyContent: 'flex-start' }),
      minHeight: 56,
      paddingVertical: SPACE.s,
      gap: SPACE.xs,
    },
    toolIcon: { width: 22, height: 22 },
    toolText: {
      ...words.note,
      fontSize: getFontSize(wide ? 13 : 12),
      color: theme.text,
      textAlign: 'center',
      maxWidth: '100%',
    },

    pages: { flex: 1 },
    whole: { height: '100%' },
    page: { flexGrow: 1, paddingBottom: SPACE.xl },
    media: { ...media, borderRadius: wide ? RADIUS.photo : 0, overflow: 'hidden' },
    all: { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0 },
    centre: centred,
    sound: { ...centred, gap: SPACE.s },
    soundTime: { fontFamily: FONTS.fontBold, fontSize: 46, color: theme.title, fontVariant: ['tabular-nums'] },
    badges: { ...row, position: 'absolute', top: SPACE.xs, end: SPACE.xs },
    empty: {
      ...media,
      ...centred,
      backgroundColor: 'transparent',
      borderWidth: 1,
      borderStyle: 'dashed',
      borderColor: theme.faint,
    },
    emptyIcon: { width: 40, height: 40 },
    dots: { ...column, ...row, flexWrap: 'wrap', justifyContent: 'center', paddingTop: SPACE.xs },
    dotRoom: { ...centred, width: 28, height: 28 },
    dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: '#B0C4DE' },
    dotHere: { backgroundColor: theme.accent },

    form: { ...column, paddingHorizontal: edge, paddingTop: SPACE.m, gap: SPACE.l },
    date: {
      ...row,
      alignSelf: 'flex-start',
      gap: SPACE.s,
      minHeight: 32,
      paddingHorizontal: SPACE.m,
      borderRadius: RADIUS.round,
      borderWidth: 1,
      borderColor: dark ? 'rgba(255,255,255,0.16)' : 'rgba(0,0,0,0.12)',
      backgroundColor: dark ? 'rgba(255,255,255,0.08)' : 'rgba(0,0,0,0.04)',
    },
    dateIcon: { width: 16, height: 16 },
    dateText: { ...words.note },
    field: { gap: SPACE.xs },
    caption: { ...words.note, fontSize: getFontSize(12), letterSpacing: 0.5, textTransform: 'uppercase' },
    /** What is written, and the pen of the assistant beside it. */
    words: { ...row, alignItems: 'flex-start', gap: SPACE.s },
    text: { flex: 1 },
    pen: { marginTop: -10, marginEnd: -11 },
    title: { ...words.title, flex: 1, minWidth: 0, padding: 0, borderWidth: 0, backgroundColor: 'transparent' },
    untitled: { fontFamily: FONTS.fontRegular },
    tooLong: { ...words.note, color: theme.danger },
    line: { height: 1, backgroundColor: theme.line },
    choice: { ...row, justifyContent: 'space-between', minHeight: 44 },
    choiceIcon: { width: 22, height: 22 },
    swatch: { width: 22, height: 22, borderRadius: 11, borderWidth: 1, borderColor: theme.faint },
    remove: { ...row, gap: SPACE.s, minHeight: 44, alignSelf: 'flex-start' },
    removeText: { ...words.text, color: theme.danger },
  };
});
