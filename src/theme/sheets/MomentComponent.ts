/*
 * Builds two style tables, one for an open journal and one for the cards on its timeline. The
 * first needs the window's width and height, because its header and some buttons are fractions of
 * them; the second depends on `dark` and `tablet` alone and sizes itself in percentages and fixed
 * points. Each function first picks the values that several entries share and then returns its
 * table, with nothing kept between calls. Directions are given as start and end, so both layouts
 * mirror in languages written from right to left.
 */
import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred, row } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/**
 * Pins a view to the top and both sides of its parent and takes it out of the flow. No bottom is
 * set, so each user settles its height: `header` gives a third of the window, `topBar` leaves it
 * to its content. Without `as const` the position would widen to a plain string, which style types
 * refuse.
 */
const overCover = { position: 'absolute', top: 0, start: 0, end: 0 } as const;

/** An open journal: what lies over its cover, its actions, and the notes between its moments. */
export const MomentComponent = sheet(({ width, height, dark, tablet }) => {
  // Shared by the titles under the action icons and the `howAboutTxt` line. Words that lie on the
  // cover do not use it, since their colour stays the same in light and dark mode.
  const ink = dark ? COLORS.backgroundWhite : COLORS.darkGreyTextColor;
  // Common base of the two round buttons over the cover, with the same background in both modes.
  // It sets no radius: `moreIcon` adds 20 and `arButton` 36. Both are at least 18, half of the 36
  // points of its side, so both come out as circles; a smaller radius would leave straight edges.
  const round = { ...centred, width: 36, height: 36, backgroundColor: COLORS.white };
  // In light mode `dark && {...}` is false, and spreading false adds nothing, so `container` then
  // has no background and shows what lies behind it. Sizes taken from the window follow it when it
  // turns or is resized, as long as the sheet is given the new numbers. At 400 by 900 the header
  // is 300 high, `activeCat` has 4 on either side, and `promptViewBtn` is 92 wide and 28.8 high,
  // which fits within the 40 of `promptBar`.
  return {
    container: { flex: 1, ...(dark && { backgroundColor: COLORS.darkModeBgColor }) },
    header: { ...overCover, height: height / 3 },
    topBar: {
      ...overCover,
      flexDirection: 'row',
      marginHorizontal: tablet ? 30 : 0,
      marginVertical: tablet ? undefined : 15,
    },
    titleText: {
      color: COLORS.whiteColor,
      fontSize: getFontSize(tablet ? 48 : 24),
      fontFamily: FONTS.fontBlack,
    },
    titleTextWhenShrinked: {
      color: COLORS.whiteColor,
      fontSize: getFontSize(tablet ? 20 : 19),
      fontFamily: FONTS.fontBold,
      marginStart: 16,
    },
    createdDate: {
      color: COLORS.whiteColor,
      fontSize: getFontSize(tablet ? 19 : 16),
      fontFamily: FONTS.fontBold,
      paddingStart: 10,
      marginTop: 4,
    },
    groupNameText: {
      color: COLORS.whiteColor,
      fontSize: getFontSize(tablet ? 16 : 14),
      fontFamily: FONTS.fontRegular,
      marginTop: 4,
    },
    activeCat: { ...centred, borderRadius: 16, height: 20, marginHorizontal: width / 100 },
    activeText: {
      fontSize: getFontSize(10),
      fontFamily: FONTS.fontMedium,
      color: COLORS.backgroundWhite,
      marginHorizontal: 9.5,
    },
    moreIcon: { ...round, borderRadius: 20 },
    moreButton: { alignItems: 'center', paddingVertical: 10 },
    arButton: { ...round, borderRadius: 36, marginEnd: 12 },
    arIcon: { width: 24, height: 24 },
    description: {
      fontFamily: FONTS.fontItalic,
      fontSize: getFontSize(tablet ? 18 : 14),
      lineHeight: 24,
      letterSpacing: 0.25,
      textAlign: 'center',
      margin: 15,
      color: dark ? COLORS.backgroundWhite : COLORS.darkGreyColor,
    },
    blockView: { backgroundColor: '#FCF6BD', borderRadius: 3, marginHorizontal: 10, marginBottom: 15 },
    blockText: {
      color: COLORS.darkGreyColor,
      fontFamily: FONTS.fontRegular,
      fontSize: getFontSize(14),
      lineHeight: 21,
      letterSpacing: 0.25,
      margin: 12,
    },
    offlineTitle: {
      color: COLORS.whiteColor,
      letterSpacing: 0.15,
      fontFamily: FONTS.fontBold,
      marginTop: 10,
      marginBottom: 5,
    },
    offlineNote: {
      color: COLORS.whiteColor,
      letterSpacing: 0.15,
      fontFamily: FONTS.fontRegular,
      textAlign: 'center',
      marginHorizontal: 20,
      marginBottom: 10,
    },
    actionTab: {
      ...row,
      justifyContent: 'space-around',
      flex: 1,
      paddingVertical: 7.5,
      backgroundColor: dark ? COLORS.darkModeSecBgColor : COLORS.white,
    },
    iconRow: { alignItems: 'center' },
    iconTitle: { color: ink, fontFamily: FONTS.fontRegular, textTransform: 'capitalize', fontSize: getFontSize(11) },
    ebookButton: {
      ...row,
      backgroundColor: dark ? COLORS.gray5 : COLORS.gray14,
      borderRadius: 3,
      paddingVertical: 6,
      paddingHorizontal: 10,
    },
    ebookTitle: {
      fontFamily: FONTS.fontBold,
      fontSize: getFontSize(14),
      color: dark ? COLORS.black : COLORS.white,
      marginStart: 6,
      marginVertical: 3,
    },
    lockIcon: { width: 16, height: 16 },
    sortIcon: { width: 25, height: 25, marginVertical: 2 },
    promptBar: { ...row, justifyContent: 'space-around', height: 40, backgroundColor: COLORS.purpleColor },
    promptViewBtn: {
      ...row,
      justifyContent: 'space-evenly',
      borderWidth: 1,
      borderColor: COLORS.whiteColor,
      borderRadius: 5,
      height: height * 0.032,
      width: width * 0.23,
    },
    urstrypubtxt: {
      fontSize: getFontSize(18),
      fontFamily: FONTS.fontBold,
      textAlign: 'center',
      marginHorizontal: 10,
      marginTop: 10,
      color: dark ? COLORS.backgroundWhite : COLORS.black,
    },
    howAboutTxt: {
      fontSize: getFontSize(14),
      fontFamily: FONTS.fontRegular,
      textAlign: 'center',
      marginTop: 10,
      marginBottom: 15,
      color: ink,
    },
    noMomentsTextView: { width: '100%' },
    noMomentsTxt: {
      textAlign: 'center',
      fontSize: getFontSize(18),
      fontFamily: FONTS.fontRegular,
      color: dark ? COLORS.gray12 : COLORS.lightGreyColor,
      marginTop: 10,
    },
  };
});

/** A moment on the journal's timeline. */
export const MomentCard = sheet(({ dark, tablet }) => {
  // One colour for date and place, so that these lines read as a single quiet group under the
  // writer's name.
  const faint = dark ? COLORS.gray12 : COLORS.inputHintColor;
  // The start border of `lineDivider` is the timeline itself. `floatCard` begins 35 points further
  // in, and `profileView` is placed 48 before the start of its parent, so a parent that clips its
  // content would cut the face off. The magic button stays 40 square on all devices: its icon
  // fills it on tablets and leaves 5 on each side elsewhere. `rowCenter` is the shared `row`
  // object itself, not a copy, so changing it in place would alter the other styles that use it.
  return {
    container: { width: '100%', alignItems: 'center' },
    cardStyle: { width: '100%', paddingHorizontal: 5 },
    floatCard: {
      borderRadius: 5,
      backgroundColor: dark ? COLORS.darkModeSecBgColor : COLORS.whiteColor,
      marginVertical: 10,
      width: '100%',
      marginStart: 35,
    },
    lineDivider: { width: '86%', borderStartWidth: 1, marginStart: 18, flexDirection: 'row' },
    profileView: {
      position: 'absolute',
      start: -48,
      padding: 7,
      borderRadius: 40,
      borderWidth: 1,
      borderColor: COLORS.gray14,
      backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.greyColor,
    },
    profilePicView: { width: '100%', flexDirection: 'row' },
    userName: {
      fontSize: getFontSize(17),
      fontFamily: FONTS.fontBold,
      paddingTop: 2,
      color: dark ? COLORS.backgroundWhite : COLORS.darkGreyTextColor,
    },
    createdDate: { fontSize: getFontSize(12), fontFamily: FONTS.fontRegular, color: faint, marginTop: 5 },
    locationText: {
      fontSize: getFontSize(12),
      fontFamily: FONTS.fontRegular,
      color: faint,
      width: '62%',
      marginStart: 2,
      marginTop: 5,
    },
    locationMoreText: { fontSize: getFontSize(13), fontFamily: FONTS.fontMedium, color: faint, marginTop: 5 },
    titleContainer: { flexDirection: 'row', justifyContent: 'space-between', width: '95%', marginHorizontal: 10 },
    titlerowWidth: { width: '84%', marginVertical: 10 },
    titleViewWidth: { width: '90%', marginTop: 5 },
    magicButton: { ...centred, width: 40, height: 40, marginTop: 10 },
    magicIcon: tablet ? { width: 40, height: 40 } : { width: 30, height: 30 },
    likeCommentRowView: { ...row, width: '100%', height: 50, justifyContent: 'space-between' },
    likeBtnTouch: { ...centred, width: '25%', height: 50 },
    likeBtnSize: { width: 24, height: 24 },
    overLapIcons: { width: 20, height: 20, marginStart: -5 },
    buttonTxt: {
      fontSize: getFontSize(14),
      fontFamily: FONTS.fontRegular,
      color: dark ? COLORS.backgroundWhite : COLORS.buttonTextGreyColor,
      marginStart: 5,
    },
    commentRowStyle: { ...row, paddingStart: 10, height: 50 },
    bottomText: {
      color: dark ? COLORS.backgroundWhite : COLORS.darkGreyColor,
      fontFamily: FONTS.fontRegular,
      paddingStart: 5,
      marginTop: 3,
    },
    editPencilTouch: { ...centred, width: 42, height: 42, marginTop: 10 },
    editPencilStyle: { width: 20, height: 20, tintColor: dark ? COLORS.white : COLORS.gray1 },
    rowCenter: row,
  };
});
