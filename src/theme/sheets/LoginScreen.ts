/*
 * Builds the styles for signing up and in from three inputs: `dark`, `theme` and `tablet`. A few
 * local values hold the common text and link looks, and the returned table spreads them into its
 * entries, so a change to one of them reaches all entries built on it. Widths are capped rather
 * than switched by window size, while `tablet` decides on larger logos, code cells and top
 * padding. Entries such as `activeCell`, `wrongCell`, `countryChosen` and `main` hold differences
 * and belong after their base style.
 */
import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred, row } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** Every page and sheet on which people sign up and in, or choose a password. */
export const LoginScreen = sheet(({ dark, theme, tablet }) => {
  // Colour of ordinary words and of the digits in the code cells; quieter or warning texts replace
  // it with their own.
  const ink = dark ? COLORS.white : COLORS.black;
  // Base of the running text. Entries spread it first and then override: `error` sets its size
  // from 14 instead of 16 but keeps the line height made from 24, so its lines stand as far apart
  // as the others.
  const text = {
    fontFamily: FONTS.fontRegular,
    fontSize: getFontSize(16),
    lineHeight: getFontSize(24),
    color: ink,
  } as const;
  // Spread after `text` in `linkText`, so its font and colour win while size and line height
  // remain. The entry `link` below is something else: the box around the words, at least 44 high.
  const link = { fontFamily: FONTS.fontMedium, color: theme.accent } as const;
  // `welcome` and `footer` can grow just because `scrollViewContentContainer` fills the window;
  // without that there is no spare height to share out. The 448 of `contentContainer` include 24
  // of padding on either side, which leaves at most 400 for the fields. `activeCell` draws its
  // extra ring as a shadow, so the cell keeps its size and its neighbours do not move.
  return {
    mainContainer: { flex: 1, backgroundColor: dark ? COLORS.black : COLORS.white },
    scrollViewContentContainer: { flexGrow: 1 },
    /** What people fill in stays within easy reach of the eye, however wide the window. */
    contentContainer: { width: '100%', maxWidth: 448, alignSelf: 'center', paddingHorizontal: 24, gap: 16 },
    pageContent: { paddingTop: tablet ? 48 : 28, paddingBottom: 24 },
    sheetContent: { paddingTop: 8, paddingBottom: 24 },
    /** Takes the room that is left, so that what follows stands at the bottom. */
    footer: { flexGrow: 1, justifyContent: 'flex-end', paddingHorizontal: 24, paddingBottom: 20, gap: 4 },
    button: { width: '100%', marginTop: 4 },
    text: { ...text },
    centredText: { ...text, textAlign: 'center' },
    faint: { ...text, fontSize: getFontSize(15), textAlign: 'center', color: dark ? COLORS.gray12 : COLORS.gray11 },
    small: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(12), textAlign: 'center', color: theme.faint },
    linkRow: { ...row, flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 },
    middleRow: { ...row, flexWrap: 'wrap', justifyContent: 'center', columnGap: 6 },
    link: { ...centred, minHeight: 44 },
    linkText: { ...text, ...link },

    logo: { width: tablet ? 168 : 140, height: tablet ? 80 : 60, alignSelf: 'center' },
    /** Pushes what people choose from into the middle, as far as there is room. */
    welcome: {
      flexGrow: 1,
      justifyContent: 'flex-end',
      gap: 16,
      paddingHorizontal: 24,
      paddingTop: 24,
      paddingBottom: 40,
    },
    strong: { fontFamily: FONTS.fontBold },
    motto: { fontFamily: FONTS.fontBold, fontStyle: 'italic' },
    choices: { width: '100%', maxWidth: 384, alignSelf: 'center', paddingHorizontal: 24, gap: 12 },

    choice: {
      ...centred,
      flexDirection: 'row',
      width: '100%',
      minHeight: 50,
      paddingHorizontal: 12,
      gap: 12,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: dark ? COLORS.gray8 : COLORS.gray12,
    },
    choiceLogo: { width: 22, height: 22 },
    choiceText: { ...text, fontFamily: FONTS.fontMedium },
    main: { borderColor: COLORS.primaryColor, backgroundColor: COLORS.primaryColor },
    divider: { ...row, gap: 12, marginVertical: 8 },
    dashes: {
      flex: 1,
      height: 0,
      borderTopWidth: 1,
      borderStyle: 'dashed',
      borderColor: dark ? COLORS.gray8 : COLORS.gray12,
    },

    badge: {
      ...centred,
      width: 36,
      height: 36,
      borderRadius: 18,
      backgroundColor: dark ? COLORS.gray14 : COLORS.blue3,
    },
    badgeIcon: { width: 20, height: 20 },
    deviceKey: { ...row, gap: 8, minHeight: 44 },

    country: {
      ...row,
      alignSelf: 'stretch',
      gap: 8,
      paddingStart: 12,
      paddingEnd: 10,
      borderEndWidth: 1,
      borderEndColor: dark ? COLORS.gray14 : COLORS.saperatorColor,
    },
    flag: { width: 24, height: 16, borderRadius: 2 },
    countryRow: { ...row, gap: 14, minHeight: 48, paddingHorizontal: 24 },
    countryName: { ...text, flex: 1 },
    countryChosen: { fontFamily: FONTS.fontBold, color: theme.accent },

    cells: { flexDirection: 'row', gap: tablet ? 12 : 8, justifyContent: 'center' },
    cell: {
      ...centred,
      flex: 1,
      maxWidth: tablet ? 64 : 52,
      height: tablet ? 68 : 56,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: COLORS.textfieldBorder,
      backgroundColor: dark ? COLORS.darkModeSecBgColor : COLORS.white,
    },
    activeCell: { borderColor: theme.accent, boxShadow: `0 0 0 1px ${theme.accent}` },
    wrongCell: { borderColor: theme.danger },
    digit: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(24), color: ink },
    error: {
      ...text,
      fontFamily: FONTS.fontMedium,
      fontSize: getFontSize(14),
      textAlign: 'center',
      color: theme.danger,
    },
    resendDisabledText: { ...text, color: theme.faint },
  };
});
