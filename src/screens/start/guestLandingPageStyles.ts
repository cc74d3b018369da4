import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, RADIUS, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** Where visitors look at templates before they sign in. */
export const GuestLandingPage = sheet(({ width, height, dark, theme, wide, words }) => {
  /** What a visitor does next is as loud as can be, on black as well. */
  const loud = dark ? COLORS.white : COLORS.primaryColor;
  return {
    pageContainer: { flex: 1, backgroundColor: theme.page },
    content: { width: '100%', maxWidth: 1280, alignSelf: 'center', paddingHorizontal: SPACE.homeEdge },
    header: { ...row, justifyContent: 'space-between', height: 56 },
    logo: { width: 115, height: 34 },
    flagButton: { ...centred, width: 44, height: 44, marginEnd: -6 },
    // White flags have an edge, too.
    flagImg: { width: 32, height: 32, borderRadius: 16, boxShadow: `0 0 0 1px ${theme.line}` },
    awaited: {
      ...row,
      gap: SPACE.m,
      width: '100%',
      maxWidth: 640,
      alignSelf: 'center',
      marginTop: SPACE.s,
      marginBottom: SPACE.m,
      padding: SPACE.m,
      borderWidth: 1,
      borderColor: theme.line,
      borderRadius: RADIUS.panel,
      backgroundColor: theme.card,
    },
    awaitedBook: { width: 48, height: 62 },
    awaitedWords: { flex: 1, gap: 2 },
    awaitedName: words.name,
    awaitedText: words.note,
    title: {
      ...words.title,
      fontSize: getFontSize(wide ? 32 : 26),
      textAlign: 'center',
      marginTop: SPACE.s,
      marginBottom: SPACE.edge,
    },
    grid: { flexDirection: 'row', flexWrap: 'wrap', margin: -SPACE.s },
    cell: { padding: SPACE.s, paddingBottom: SPACE.m },
    cover: { width: '100%', aspectRatio: 0.82 },
    catLabel: {
      position: 'absolute',
      start: 10,
      bottom: 10,
      maxWidth: '88%',
      paddingHorizontal: 10,
      paddingVertical: 4,
      borderRadius: RADIUS.panel,
      overflow: 'hidden',
      color: theme.text,
      backgroundColor: theme.bar,
      fontFamily: FONTS.fontRegular,
      fontSize: getFontSize(12),
    },
    name: { ...words.name, marginTop: SPACE.s },

    /** Fades the last row out, and lets presses through to it. */
    panel: {
      ...centred,
      position: 'absolute',
      zIndex: 1,
      start: 0,
      end: 0,
      bottom: 0,
      justifyContent: 'flex-end',
      height: Math.max(height / 3.05, 200),
    },
    ways: { alignItems: 'center', gap: SPACE.l },
    or: { ...row, gap: SPACE.m, width: wide ? width / 2.457 : 330, maxWidth: '80%' },
    line: { flex: 1, borderTopWidth: 1, borderStyle: 'dashed', borderColor: theme.faint },
    orText: { ...words.text, color: theme.faint },
    headerButtonsBotton: { flexDirection: 'row', gap: SPACE.l },
    button: {
      width: wide ? 235 : width / 2.654,
      minHeight: wide ? 60 : Math.max(44, height / 18.64),
      marginTop: 0,
      borderWidth: 1,
      borderColor: loud,
      backgroundColor: loud,
    },
    buttonlabel: { fontFamily: FONTS.fontBold, fontSize: getFontSize(16), color: dark ? COLORS.black : COLORS.white },
    quietButton: { backgroundColor: theme.page },
    quietLabel: { fontFamily: FONTS.fontBold, color: loud },
  };
});
