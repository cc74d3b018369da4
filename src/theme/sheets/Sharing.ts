import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred, RADIUS, row, SPACE } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** With whom a journal is shared: one line says who, one what they may do. */
export const Sharing = sheet(
  ({ dark, theme, shadow, words, width }) => ({
    panel: { flex: 1, width: '100%' },
    column: { flex: 1, width: '100%', maxWidth: 640, alignSelf: 'center', paddingHorizontal: SPACE.edge },
    heading: {
      fontFamily: FONTS.fontBold,
      fontSize: getFontSize(18),
      color: theme.title,
      marginTop: SPACE.xl,
      marginBottom: SPACE.m,
    },

    /** What is found lies over the list. */
    inviting: { ...row, gap: SPACE.m, zIndex: 1 },
    field: {
      ...row,
      flex: 1,
      minHeight: 48,
      borderWidth: 1,
      borderColor: COLORS.textfieldBorder,
      borderRadius: RADIUS.panel,
      backgroundColor: theme.card,
    },
    focused: { borderColor: theme.accent, boxShadow: `0 0 0 1px ${theme.accent}` },
    // Smaller words would make phones zoom in on the field.
    input: {
      flex: 1,
      minWidth: 0,
      height: 46,
      paddingHorizontal: SPACE.l,
      fontFamily: FONTS.fontRegular,
      fontSize: Math.max(16, getFontSize(16)),
      color: theme.text,
    },
    invite: {
      ...centred,
      minHeight: 36,
      marginEnd: 5,
      paddingHorizontal: SPACE.l,
      borderRadius: RADIUS.round,
      backgroundColor: COLORS.primaryColor,
    },
    inviteText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), color: COLORS.white },
    contacts: {
      width: 48,
      height: 48,
      borderRadius: RADIUS.panel,
      backgroundColor: dark ? COLORS.darkModeSecBgColor : COLORS.blue3,
    },
    found: {
      position: 'absolute',
      top: 52,
      start: 0,
      width: '80%',
      maxHeight: 200,
      borderWidth: 1,
      borderColor: theme.edge,
      borderRadius: RADIUS.panel,
      backgroundColor: theme.card,
      ...shadow,
    },
    person: { ...row, minHeight: 50, gap: SPACE.m, paddingHorizontal: SPACE.m, outlineOffset: -2 },
    nobody: { ...centred, minHeight: 50, padding: SPACE.m },
    foundText: { flexShrink: 1, fontFamily: FONTS.fontRegular, fontSize: getFontSize(15), color: theme.text },

    /** As much wider as the buttons at its end reach beyond the line: whoever moves on to one would push it aside. */
    list: { flex: 1, marginHorizontal: -12 },
    people: { maxWidth: 664, paddingHorizontal: 12 },

    entry: {
      flexDirection: 'row',
      gap: 10,
      paddingTop: SPACE.m,
      paddingBottom: SPACE.s,
      borderBottomWidth: 1,
      borderBottomColor: theme.line,
    },
    words: { flex: 1, minWidth: 0 },
    who: { ...row, minHeight: 34, gap: SPACE.s },
    named: { flex: 1, minWidth: 0 },
    names: { ...row, gap: SPACE.s },
    name: { flexShrink: 1, fontFamily: FONTS.fontMedium, fontSize: getFontSize(16), color: theme.title },
    unsavedName: { paddingEnd: 2, fontStyle: 'italic', fontFamily: FONTS.fontBold },
    note: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(13), color: theme.faint },
    unsaved: {
      paddingHorizontal: SPACE.s,
      paddingVertical: 2,
      borderRadius: RADIUS.round,
      backgroundColor: '#FFDD80',
    },
    unsavedText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(12), color: COLORS.darkGreyTextColor },
    /** The picture ends where the line below does. */
    bin: { height: 34, marginEnd: -12 },
    earn: { alignItems: 'center', gap: SPACE.m, paddingHorizontal: SPACE.xl, paddingTop: SPACE.l, paddingBottom: 32 },
    stars: { width: 176, height: 72 },
    earnTitle: words.title,
    earnText: { ...words.text, lineHeight: 24, textAlign: 'center', maxWidth: 420, marginBottom: SPACE.s },
    inviteNow: { minWidth: 200 },
    // In the narrowest windows the three begin below the picture, or the last one would have no room.
    choices: width < 360 ? { columnGap: SPACE.m, marginStart: -44 } : { columnGap: SPACE.l },
    links: { ...row, gap: SPACE.m, marginTop: SPACE.m },
    linksNote: { flexShrink: 1 },
    endLinks: { fontFamily: FONTS.fontMedium, color: theme.faint, textDecorationLine: 'underline' },
    leaves: { ...words.text, marginTop: SPACE.m, textAlign: 'center' },
    save: { width: '100%', maxWidth: '100%', marginTop: SPACE.m, marginBottom: SPACE.l },
  }),
  {
    tablet: ({ width, theme, dark }) => ({
      panel: {
        width: '88%',
        alignSelf: 'center',
        marginVertical: SPACE.l,
        borderRadius: RADIUS.panel,
        backgroundColor: dark ? theme.card : COLORS.veryLightGreyColor,
      },
      column: { width: width * 0.47, paddingHorizontal: 0 },
    }),
  },
);
