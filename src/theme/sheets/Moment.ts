import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred, RADIUS, row, SPACE } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

const everywhere = { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0 } as const;

/** A moment on the line that leads through its journal, what it shows, and what can be done with it. */
export const Moment = sheet(({ width, height, theme, wide, words }) => {
  const narrow = width < 640 && !wide;
  return {
    /** The line on which the writers stand. The card lies 24 beside it. */
    line: {
      ...(narrow
        ? { width: '89%', alignSelf: 'flex-end', marginEnd: 10 }
        : { width: '60%', minWidth: 440, alignSelf: 'center' }),
      paddingStart: 24,
      paddingBottom: SPACE.xl,
      borderStartWidth: 1,
      borderStartColor: theme.line,
    },
    writer: { position: 'absolute', start: -18, top: SPACE.s, backgroundColor: theme.page, borderRadius: 18 },
    card: { borderRadius: RADIUS.photo, borderWidth: 1, overflow: 'hidden' },
    head: { ...row, alignItems: 'flex-start', paddingStart: SPACE.l, paddingEnd: SPACE.xs, paddingVertical: SPACE.s },
    heads: { flex: 1, alignSelf: 'center', alignItems: 'flex-start', gap: 2 },
    title: { fontFamily: FONTS.fontBold, fontSize: getFontSize(18), color: theme.title, maxWidth: '100%' },
    note: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(12), color: theme.faint },
    text: { paddingHorizontal: SPACE.l, paddingVertical: SPACE.m },
    foot: { ...row, justifyContent: 'space-between', paddingHorizontal: SPACE.s, minHeight: 50 },
    actions: { ...row },
    comments: { ...row, minHeight: 44, minWidth: 44, gap: 6, paddingHorizontal: SPACE.s },
    count: { ...words.note, fontSize: 14, color: theme.text },
    icon: { width: 20, height: 20 },

    /** How wide its picture stands, in points. */
    place: { width: narrow ? width * 0.89 - 24 : Math.max(440, width * 0.6) - 24 },
    /** What is upright is seen whole, also in a low window. */
    photo: {
      width: '100%',
      maxHeight: height * 0.8,
      alignSelf: 'center',
      borderRadius: RADIUS.photo,
      backgroundColor: theme.book,
    },
    /** Until the proportions of a picture or video are known. */
    media: { width: '100%', height: height * 0.29, borderRadius: RADIUS.photo, backgroundColor: theme.book },
    sound: { ...centred, width: '100%', height: height * 0.29 },
    play: { width: 120, height: 120 },

    /** A browser's film would otherwise be as large as it was made. */
    filling: { ...everywhere, width: '100%', height: '100%' },
    viewer: { ...everywhere, backgroundColor: COLORS.black },
    whole: { flex: 1 },
    /** Its cross can be seen on any picture. */
    close: {
      position: 'absolute',
      start: 4,
      top: 4,
      zIndex: 1,
      borderRadius: RADIUS.round,
      backgroundColor: 'rgba(0, 0, 0, 0.5)',
    },
    controls: { ...everywhere, ...centred },
    control: { width: 60, height: 60 },
    unseen: { width: 40, height: 40 },

    comment: {
      ...row,
      alignItems: 'flex-start',
      gap: SPACE.m,
      paddingVertical: SPACE.m,
      borderBottomWidth: 1,
      borderBottomColor: theme.line,
    },
    said: { flex: 1, gap: 2 },
    who: { ...row, columnGap: SPACE.s, flexWrap: 'wrap' },
    name: { fontFamily: FONTS.fontBold, fontSize: getFontSize(wide ? 16 : 14), color: theme.title },
    time: { ...words.note, fontSize: getFontSize(wide ? 14 : 12) },
    saying: { ...words.text, fontSize: getFontSize(wide ? 18 : 15) },
    commentsHead: {
      ...row,
      minHeight: 44,
      gap: SPACE.s,
      paddingStart: SPACE.l,
      borderBottomWidth: 1,
      borderBottomColor: theme.line,
    },
    commentsTitles: { flex: 1 },
    commentsTitle: { fontFamily: FONTS.fontBold, fontSize: getFontSize(16), color: theme.title },
    write: {
      ...centred,
      minHeight: 60,
      gap: SPACE.m,
      borderTopWidth: 1,
      borderTopColor: theme.line,
      paddingHorizontal: SPACE.edge,
    },
    writing: { ...row, width: '100%', maxWidth: 600, alignSelf: 'center', gap: SPACE.m },
    // Smaller words would make phones zoom in on the field.
    field: {
      flex: 1,
      maxHeight: 120,
      paddingVertical: SPACE.m,
      fontFamily: FONTS.fontRegular,
      fontSize: 16,
      color: theme.text,
    },
  };
});
