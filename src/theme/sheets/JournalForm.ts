/*
 * Turns the window's size, the theme's colours, the shared `words` and the flags `wide` and `dark`
 * into one table of named styles, which `sheet` receives as a function. The table runs from the
 * single page of questions, through the same questions asked step by step, to the panel with ways
 * to begin and its shelf of templates. Shared pieces such as `row`, `centred` and `words.note` are
 * spread first in an entry, so keys written after them win. Several entries hold only what differs
 * from another one and have to be applied after it. The function keeps no state.
 */
import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred, RADIUS, row, SPACE } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** The page on which a journal is made or changed, and the three ways to begin one. */
export const JournalForm = sheet(({ width, height, theme, wide, words, dark }) => {
  // Side of the square cover in points: 80 on wide windows, 100 otherwise. The same number is the
  // least width and height of `add` and the least height of `title`, so the cover, the button
  // beside it and an empty title begin equally high inside `beginning`. That row aligns its
  // children to the start, so a title that grows over several lines does not stretch the others.
  // Keep the value at or below 130, the greatest width of `add`, or its least width would exceed
  // its greatest.
  const cover = wide ? 80 : 100;
  // `chosen` changes just a colour, because `preview` already carries a transparent border of 2
  // points; adding the border on choosing would shift the picture. `picked` and `pickedText`
  // likewise go over `chip` and `chipText`, whose size and padding stay. A narrow preview takes
  // 0.255 of the window: 360 gives 91.8, and from about 408 on it stays at 104. `options` is at
  // least 0.35 of the height, so 280 in a window of 800, or 252.8 when wide. In `choice`, the
  // negative end margin cancels the end padding, which keeps a larger area to press without
  // indenting the arrow.
  return {
    /** Thin lines part the questions; nothing stands in a box. */
    block: { paddingVertical: SPACE.l, borderBottomWidth: 1, borderBottomColor: theme.line },
    last: { borderBottomWidth: 0 },
    question: { ...row, gap: SPACE.s, justifyContent: 'space-between', minHeight: 60, paddingVertical: SPACE.s },
    asked: { flex: 1 },
    caption: { fontFamily: FONTS.fontBold, fontSize: getFontSize(16), color: theme.title },
    note: { ...words.note, fontSize: getFontSize(14) },
    /** Its arrow ends where the lines do. */
    choice: { ...row, ...centred, gap: 6, minHeight: 44, paddingHorizontal: SPACE.s, marginEnd: -SPACE.s },
    choiceText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), color: theme.accent },
    choiceIcon: { width: 16, height: 16 },
    arrow: { width: 14, height: 8 },

    beginning: { ...row, alignItems: 'flex-start', gap: SPACE.l },
    cover: { width: cover, height: cover, borderRadius: 10, overflow: 'hidden', backgroundColor: theme.book },
    unseen: centred,
    add: { ...centred, minWidth: cover, maxWidth: 130, minHeight: cover, gap: SPACE.xs },
    addIcon: { width: 40, height: 40 },
    addText: { ...words.note, textAlign: 'center' },
    remove: { position: 'absolute', top: -16, end: -16 },
    tools: { ...row, justifyContent: 'center', marginTop: SPACE.xs },
    title: {
      flex: 1,
      minHeight: cover,
      paddingVertical: SPACE.xs,
      textAlignVertical: 'top',
      fontFamily: FONTS.fontBold,
      fontSize: getFontSize(18),
      lineHeight: getFontSize(26),
      color: theme.title,
    },
    text: {
      minHeight: 90,
      padding: 0,
      textAlignVertical: 'top',
      fontFamily: FONTS.fontRegular,
      fontSize: getFontSize(16),
      lineHeight: getFontSize(24),
      color: theme.text,
    },

    looks: { ...row, alignItems: 'flex-start', gap: wide ? SPACE.xl : SPACE.m, marginTop: SPACE.m },
    look: { ...centred, flexGrow: wide ? 0 : 1, gap: SPACE.s },
    preview: {
      width: wide ? 91 : Math.min(104, width * 0.255),
      height: wide ? 150 : 172,
      borderRadius: 10,
      borderWidth: 2,
      borderColor: 'transparent',
    },
    chosen: { borderColor: theme.accent },
    lookName: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(14), color: theme.text },
    lookRow: { ...row, gap: 6, minHeight: 32 },
    tick: { width: 20, height: 20 },

    chips: { flexDirection: 'row', flexWrap: 'wrap', marginTop: SPACE.s },
    chip: {
      ...row,
      gap: SPACE.s,
      maxWidth: '100%',
      paddingHorizontal: wide ? 18 : 15,
      paddingVertical: wide ? 12 : 10,
      marginVertical: SPACE.xs,
      marginEnd: SPACE.s,
      borderRadius: 100,
      borderWidth: 1,
      borderColor: dark ? COLORS.gray12 : COLORS.gray14,
    },
    chipText: {
      flexShrink: 1,
      fontFamily: FONTS.fontRegular,
      fontSize: getFontSize(wide ? 16 : 13),
      color: theme.text,
    },
    picked: { backgroundColor: dark ? COLORS.white1 : COLORS.gray14 },
    pickedText: { fontFamily: FONTS.fontRegular, color: dark ? COLORS.black : COLORS.white },
    aside: { opacity: 0.5 },

    delete: { ...row, ...centred, gap: SPACE.s, minHeight: 44, marginTop: SPACE.l },
    deleteText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(16), color: theme.danger },

    /** The same questions one after the other. */
    onward: { width: '100%', alignSelf: 'center', marginTop: 0 },
    steps: { ...row, justifyContent: 'center', gap: SPACE.s, minHeight: 20 },
    step: { width: 8, height: 8, borderRadius: 4, backgroundColor: dark ? COLORS.gray14 : COLORS.gray12 },
    stepHere: { backgroundColor: theme.accent },
    stepTitle: { ...words.title, fontSize: getFontSize(20), marginBottom: SPACE.s },
    pickers: { ...row, gap: SPACE.m, marginVertical: SPACE.m },
    picker: {
      ...row,
      ...centred,
      flex: 1,
      gap: SPACE.s,
      minHeight: 48,
      borderRadius: RADIUS.panel,
      borderWidth: 1,
      borderColor: theme.edge,
    },
    pickerText: { ...words.text, color: theme.title },
    frame: { width: '100%', maxWidth: 420, aspectRatio: 1, alignSelf: 'center' },
    framed: { width: '100%', height: '100%', borderRadius: 10, backgroundColor: theme.book },
    emptyFrame: {
      ...centred,
      gap: SPACE.s,
      borderRadius: 10,
      backgroundColor: dark ? '#495057' : COLORS.placeHolderBg,
    },
    frameIcon: { width: 64, height: 64 },
    unframe: { position: 'absolute', top: SPACE.xs, end: SPACE.xs },

    options: wide ? { width: '82%', maxWidth: '100%', minHeight: height * 0.316 } : { minHeight: height * 0.35 },
    panel: { padding: SPACE.edge, gap: SPACE.edge },
    panelTitle: { fontFamily: FONTS.fontBold, fontSize: getFontSize(18), color: theme.title },
    panelBar: { borderBottomWidth: 1, borderBottomColor: theme.line },
    ways: { ...row, alignItems: 'flex-start', justifyContent: wide ? 'space-evenly' : 'space-between', gap: SPACE.m },
    way: { flex: 1, maxWidth: wide ? 220 : 180, alignItems: 'center', gap: SPACE.s },
    wayBox: {
      ...centred,
      width: '100%',
      paddingVertical: SPACE.l,
      borderRadius: 10,
      borderWidth: 1,
      borderColor: dark ? COLORS.gray14 : COLORS.gray12,
    },
    wayIcon: wide ? { width: 90, height: 90 } : { width: 60, height: 60 },
    wayName: {
      fontFamily: FONTS.fontRegular,
      fontSize: getFontSize(wide ? 18 : 15),
      color: theme.title,
      textAlign: 'center',
    },

    templates: { ...words.name, marginTop: SPACE.l, marginBottom: SPACE.s, paddingHorizontal: SPACE.edge },
    shelf: { paddingHorizontal: SPACE.edge, gap: SPACE.m },
    template: { width: wide ? 180 : 140 },
    templateCover: { width: '100%', height: wide ? 230 : 180 },
    templateName: { ...words.name, fontSize: getFontSize(14), marginTop: SPACE.s, borderRadius: RADIUS.photo },
  };
});
