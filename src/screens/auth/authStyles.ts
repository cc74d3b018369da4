/*
 * Works out the styles of the sign-in, sign-up and password pages from the theme and the window
 * that `sheet` passes in. The pieces that several entries share, which are the base text, the
 * link's look, the column and a control height, are made first and then spread or read in the
 * table below, so a change to one of them reaches many places. Some sizes turn on `tablet` and
 * others on `wide`, and a new entry has to choose between the two deliberately. Components get the
 * result through `useStyle(LoginScreen)`.
 */
import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** Every page and sheet on which people sign up and in, or choose a password. */
export const LoginScreen = sheet(({ dark, theme, tablet, wide, width, height }) => {
  // Entries spread this first and then override it, and the order matters: spread last, it would
  // undo their colour and size. What an entry doesn't name it keeps, so `step` has letters of size
  // 18 on the line height made for 16. `small` and `digit` don't spread it and therefore set no
  // line height.
  const text = {
    fontFamily: FONTS.fontRegular,
    fontSize: getFontSize(16),
    lineHeight: getFontSize(24),
    color: theme.title,
  } as const;
  // Holds only the font and the colour, and goes over `text` in `linkText`. It is not the entry
  // called `link` below, which is the box around the words and gives them 44 of height to press.
  const link = { fontFamily: FONTS.fontMedium, color: theme.accent } as const;
  /** What people fill in stays within easy reach of the eye, however wide the window. */
  const column = { width: tablet ? Math.min(width / 2.457, 360) : 330, maxWidth: '85%', alignSelf: 'center' } as const;
  // Follows the height of the window but never falls below 44: a height of 1366 gives about 60,
  // while 900 gives 39.5 and is raised to 44. `tabSignInButton` uses it on tablets and has 50
  // elsewhere; `choice` uses it in wide windows and otherwise divides by 18.64, so 900 gives about
  // 48.
  const tall = Math.max(44, height / 22.76);
  // The column on a tablet is about 334 at a width of 820 and stops at 360 from about 885 on;
  // elsewhere it is 330, until 85% of its parent is less. `scene` is 160 high in a window of 800,
  // stops at 180 from 900 on, and drops to 100 below 700. `sceneAtDoor` is laid over it and
  // replaces the height alone: 120 at 800.
  return {
    mainContainer: { flex: 1, backgroundColor: theme.page },
    scrollViewContentContainer: { flexGrow: 1 },
    contentContainer: { ...column, gap: SPACE.m },
    pageContent: { paddingTop: wide ? 40 : SPACE.l, paddingBottom: SPACE.xl },
    sheetContent: { paddingTop: SPACE.s, paddingBottom: SPACE.xl },
    /** Takes the room that is left, so that what follows stands at the bottom. */
    footer: { flexGrow: 1, justifyContent: 'flex-end', paddingHorizontal: SPACE.xl, paddingBottom: 20 },
    tabSignInButton: {
      width: '100%',
      maxWidth: '100%',
      minHeight: tablet ? tall : 50,
      marginTop: 20,
      marginBottom: 10,
    },
    text: { ...text },
    centredText: { ...text, textAlign: 'center', color: theme.text },
    faint: { ...text, fontSize: getFontSize(15), textAlign: 'center', color: theme.faint },
    small: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(12), textAlign: 'center', color: theme.faint },
    linkRow: { ...row, flexWrap: 'wrap', justifyContent: 'space-between', columnGap: SPACE.m },
    middleRow: { ...row, flexWrap: 'wrap', justifyContent: 'center', columnGap: 6 },
    link: { ...centred, minHeight: 44 },
    linkText: { ...text, ...link },

    halves: { flex: 1, flexDirection: 'row' },
    half: { ...centred, width: '50%', padding: 40 },
    wideScene: { width: '100%', maxWidth: 560, height: '60%' },
    greeting: { alignItems: 'center', gap: 15, marginBottom: SPACE.s },
    /** Low windows keep their room for the fields. */
    scene: { width: 220, height: height < 700 ? 100 : Math.min(180, height * 0.2) },
    sceneAtDoor: { height: Math.min(180, height * 0.15) },
    logo: { width: tablet ? 168 : 140, height: tablet ? 80 : 60 },
    strong: { fontFamily: FONTS.fontBold, color: theme.title },
    motto: { fontFamily: FONTS.fontBold, fontStyle: 'italic', color: theme.title },
    steps: { ...column, gap: SPACE.l },
    step: { ...text, fontFamily: FONTS.fontBold, fontSize: getFontSize(18) },

    /** Pushes what people choose from into the middle, as far as there is room. */
    welcome: { flexGrow: 1, justifyContent: 'flex-end', padding: SPACE.xl, paddingBottom: height < 800 ? 32 : 60 },
    choices: { width: wide ? column.width : width / 1.303, maxWidth: 360, alignSelf: 'center', gap: SPACE.m },
    choice: {
      ...centred,
      flexDirection: 'row',
      width: '100%',
      minHeight: wide ? tall : Math.max(44, height / 18.64),
      paddingHorizontal: SPACE.m,
      gap: 10,
      borderWidth: 1,
      borderRadius: 5,
      borderColor: dark ? COLORS.gray8 : COLORS.gray12,
    },
    choiceLogo: { width: 22, height: 22 },
    choiceText: { ...text, fontFamily: FONTS.fontMedium },
    main: { borderColor: COLORS.primaryColor, backgroundColor: COLORS.primaryColor },
    mainText: { ...text, fontFamily: FONTS.fontMedium, color: COLORS.white },
    divider: { ...row, gap: 11, marginVertical: 20 },
    dashes: {
      flex: 1,
      height: 0,
      borderTopWidth: 1,
      borderStyle: 'dashed',
      borderColor: dark ? COLORS.gray8 : COLORS.gray12,
    },

    badge: {
      ...centred,
      width: 32,
      height: 32,
      borderRadius: 20,
      backgroundColor: dark ? COLORS.gray14 : COLORS.black,
    },
    badgeIcon: { width: 20, height: 20 },
    deviceKey: { ...row, gap: 10, minHeight: 44 },

    country: {
      ...row,
      alignSelf: 'stretch',
      gap: SPACE.s,
      paddingEnd: 10,
      marginEnd: 10,
      borderEndWidth: 1,
      borderEndColor: theme.edge,
    },
    flag: { width: 24, height: 16, borderRadius: 2, boxShadow: `0 0 0 1px ${theme.line}` },
    countryRow: { ...row, gap: 14, minHeight: 48, paddingHorizontal: SPACE.xl },
    countryName: { ...text, flex: 1 },
    countryChosen: { fontFamily: FONTS.fontBold, color: theme.accent },

    codeSheet: { width: wide ? '87%' : '100%', maxWidth: '100%', height: wide ? '78%' : '85%' },
    sentTo: { ...text, textAlign: wide ? 'center' : 'auto', color: theme.text, marginBottom: SPACE.l },
    codeContent: wide ? { width: 560 } : { width: '100%', maxWidth: '100%', paddingHorizontal: SPACE.edge },
    /** Together as wide as the button below. */
    cells: { flexDirection: 'row', justifyContent: 'space-between', gap: SPACE.s },
    cell: {
      ...centred,
      flex: 1,
      maxWidth: wide ? 70 : 45,
      aspectRatio: wide ? 70 / 75 : 1,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: COLORS.textfieldBorder,
      backgroundColor: theme.card,
    },
    activeCell: { borderColor: theme.accent, boxShadow: `0 0 0 1px ${theme.accent}` },
    wrongCell: { borderColor: theme.danger },
    digit: { fontFamily: FONTS.fontBold, fontSize: getFontSize(24), color: theme.title },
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
