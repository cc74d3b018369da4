/*
 * Builds two sheets of styles: `TeamHome` for the head, tabs, filter and cards of a team, and
 * `TeamsSettingsStyle` for its settings and the sheets opened from them. Both are functions of the
 * theme and, for the first, of the window, so sizes and colours are worked out from what `sheet`
 * hands in. Shared pieces are made at the top of each function and spread into several entries.
 * Some entries only change others, such as `chosenCapsule` or `smallButton`, and work only when
 * listed after the one they change.
 */
import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, RADIUS, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** The team at home: its head, the tabs below, and a card for everybody in it. */
export const TeamHome = sheet(({ theme, dark, wide, tablet, height, shadow, words }) => {
  // Spread into `head`, `person` and `panel`, which therefore share shadow, corners and ground.
  // `action` takes nothing but the background colour from it, since it clips its contents and
  // would gain little from the rest.
  const card = { ...shadow, borderRadius: RADIUS.panel, backgroundColor: dark ? COLORS.black1 : COLORS.white };
  // Both an entry of its own and the base of `tabText` and `wants`, which replace its colour.
  const note = { fontFamily: FONTS.fontRegular, fontSize: getFontSize(12), color: theme.faint };
  // Width, height and radius of the disc all come from this number, which keeps it a circle: 48
  // with a radius of 24 in wide windows, 42 with 21 otherwise.
  const disc = wide ? 48 : 42;
  // Spreading `wide && {…}` adds nothing when `wide` is false, so the head is a column in narrow
  // windows and a row in wide ones. The avatar grows with the window on tablets: a height of 1000
  // gives about 55, while elsewhere it is 40. `filter` reaches beyond the page's edge by as much
  // as `capsules` is padded, so the first capsule lines up with the page while the row scrolls to
  // the very edge. `person` and `actions` share a least height of 168, so that they match side by
  // side.
  return {
    ground: { flex: 1 },
    head: { ...card, padding: SPACE.m, marginTop: SPACE.s, gap: SPACE.m, ...(wide && { ...row, gap: SPACE.xl }) },
    team: { ...row, gap: SPACE.m, ...(wide && { flex: 1 }) },
    avatar: { width: tablet ? height * 0.0549 : 40 },
    words: { flex: 1, gap: 2 },
    naming: { ...row, gap: SPACE.s },
    name: { flexShrink: 1, fontFamily: FONTS.fontBold, fontSize: getFontSize(18), color: theme.title },
    kind: {
      flexShrink: 0,
      paddingHorizontal: SPACE.s,
      paddingVertical: 2,
      borderRadius: RADIUS.round,
      overflow: 'hidden',
      backgroundColor: COLORS.publicGreenColor,
      fontFamily: FONTS.fontRegular,
      fontSize: getFontSize(tablet ? 13 : 11),
      color: COLORS.white,
    },
    note,
    tabs: { flexDirection: 'row', gap: wide ? SPACE.xl : 0 },
    tabList: wide ? { flexDirection: 'row', gap: SPACE.xl } : { flexDirection: 'row', flexBasis: 0 },
    // Narrow windows give each the same room; long words take a second line there.
    tab: { alignItems: 'center', gap: SPACE.xs, ...(wide ? { minWidth: 64 } : { flexGrow: 1, flexBasis: 0 }) },
    disc: {
      ...centred,
      width: disc,
      height: disc,
      borderRadius: disc / 2,
      backgroundColor: dark ? COLORS.gray10 : theme.book,
    },
    chosenDisc: { backgroundColor: COLORS.orangeColor },
    icon: { width: 22, height: 22 },
    tabText: { ...note, color: theme.text, textAlign: 'center' },
    chosenText: { fontFamily: FONTS.fontBold, color: theme.title },

    filter: { flexGrow: 0, marginTop: SPACE.m, marginHorizontal: -SPACE.homeEdge },
    capsules: { gap: SPACE.s, paddingHorizontal: SPACE.homeEdge },
    capsule: {
      ...centred,
      minHeight: 36,
      maxWidth: 240,
      paddingHorizontal: tablet ? 20 : 15,
      borderRadius: RADIUS.round,
      borderWidth: 1,
      borderColor: dark ? COLORS.gray12 : COLORS.tagColor,
      backgroundColor: theme.page,
    },
    chosenCapsule: { borderColor: COLORS.primaryColor, backgroundColor: COLORS.primaryColor },
    capsuleText: {
      fontFamily: FONTS.fontMedium,
      fontSize: getFontSize(tablet ? 14 : 13),
      color: dark ? COLORS.white : COLORS.tagColor,
    },
    chosenCapsuleText: { fontFamily: FONTS.fontMedium, color: COLORS.white },

    people: { paddingBottom: 50, rowGap: SPACE.m },
    person: { ...card, flex: 1, alignItems: 'center', gap: 6, minHeight: 168, padding: SPACE.m },
    menu: { position: 'absolute', top: 0, end: 0 },
    personName: {
      fontFamily: FONTS.fontBold,
      fontSize: getFontSize(16),
      color: theme.title,
      textAlign: 'center',
      maxWidth: '100%',
    },
    role: {
      paddingHorizontal: SPACE.s,
      paddingVertical: 3,
      borderRadius: RADIUS.round,
      overflow: 'hidden',
      backgroundColor: COLORS.primaryColor,
      fontFamily: FONTS.fontMedium,
      fontSize: getFontSize(12),
      color: COLORS.white,
    },
    wants: { ...note, fontFamily: FONTS.fontMedium, color: theme.danger, textAlign: 'center' },
    groups: { ...row, flexWrap: 'wrap', justifyContent: 'center', gap: 6, maxWidth: '100%' },
    group: {
      maxWidth: '100%',
      paddingHorizontal: SPACE.s,
      paddingVertical: 3,
      borderRadius: RADIUS.round,
      overflow: 'hidden',
      backgroundColor: dark ? COLORS.gray10 : COLORS.greyColor,
      fontFamily: FONTS.fontRegular,
      fontSize: getFontSize(12),
      color: theme.text,
    },
    actions: { flex: 1, gap: SPACE.m, minHeight: 168 },
    action: {
      ...row,
      gap: SPACE.s,
      paddingHorizontal: SPACE.m,
      paddingVertical: SPACE.xs,
      borderRadius: RADIUS.panel,
      overflow: 'hidden',
      backgroundColor: card.backgroundColor,
    },
    tint: { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0 },
    actionIcon: { width: 20, height: 20 },
    actionText: { flex: 1, minWidth: 0, fontFamily: FONTS.fontMedium },
    plus: { width: 20, height: 20, marginEnd: SPACE.s },
    create: { alignSelf: 'center', height: 44, marginVertical: SPACE.l, minWidth: 200 },
    gap: { height: SPACE.l },
    panelTitle: { ...words.name, marginBottom: SPACE.m },
    panel: { ...card, width: '100%', maxWidth: 640, alignSelf: 'center', marginTop: SPACE.m, padding: SPACE.l },
  };
});

/** The settings of a team: one calm list, in which only deleting is red. */
export const TeamsSettingsStyle = sheet(({ theme, words }) => {
  // The line height is fixed for 14, one and a half times the size. Whatever changes the size
  // should bring its own, as `menuDescription` does with 18 for 12.
  const text = { fontFamily: FONTS.fontRegular, fontSize: getFontSize(14), lineHeight: 21, color: theme.faint };
  // The switch's frame is a gradient seen through a padding of 2. The box inside has a radius
  // smaller by the same 2, so its corners run parallel to the outer ones; change both together.
  // `button` takes half the width but at least 160, so the minimum decides in containers narrower
  // than 320. `smallButton` undoes that width, and `deleteContainer` is only as wide as its
  // contents, which keeps the empty rest of the row from belonging to it.
  return {
    frame: { padding: 2, borderRadius: RADIUS.panel, overflow: 'hidden' },
    enableTeamContainer: {
      ...row,
      justifyContent: 'space-between',
      minHeight: 52,
      paddingHorizontal: SPACE.l,
      borderRadius: RADIUS.panel - 2,
      backgroundColor: theme.page,
    },
    enableTeamLabel: { fontFamily: FONTS.fontBold, fontSize: getFontSize(16), color: theme.title },
    descriptions: { ...text, marginTop: SPACE.m },
    strong: { fontFamily: FONTS.fontBold, color: theme.title },
    picture: { alignItems: 'center', gap: SPACE.s, paddingVertical: SPACE.l },
    settingContainer: {
      ...row,
      gap: SPACE.m,
      minHeight: 56,
      paddingVertical: SPACE.m,
      borderBottomWidth: 1,
      borderBottomColor: theme.line,
    },
    words: { flex: 1, gap: 2 },
    titleLabel: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(16), color: theme.title },
    menuDescription: { ...text, fontSize: getFontSize(12), lineHeight: 18 },
    arrowIcon: { width: 20, height: 20 },
    deleteContainer: { ...row, gap: SPACE.m, minHeight: 56, alignSelf: 'flex-start' },
    deleteIcon: { width: 20, height: 20 },
    deleteText: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(16), color: theme.danger },

    sheet: { paddingHorizontal: SPACE.edge, paddingBottom: SPACE.xl, gap: SPACE.m },
    note: text,
    intro: { paddingTop: SPACE.l },
    headerLabels: { ...words.name, paddingTop: SPACE.l },
    kinds: { gap: SPACE.m },
    kind: {
      ...row,
      gap: SPACE.m,
      padding: SPACE.m,
      borderWidth: 1,
      borderColor: theme.line,
      borderRadius: RADIUS.panel,
    },
    chosenKind: { borderColor: theme.accent },
    kindIcon: { width: 64, height: 64 },
    confirmation: { ...row, gap: SPACE.m, alignItems: 'flex-start', minHeight: 44 },
    tick: { width: 22, height: 22 },
    button: { alignSelf: 'center', width: '50%', minWidth: 160 },
    smallButton: { width: 'auto', minWidth: 120, minHeight: 44, marginTop: 0 },
    buttons: { ...row, justifyContent: 'flex-end', gap: SPACE.s },

    item: { justifyContent: 'center', minHeight: 70, borderBottomWidth: 1, borderBottomColor: theme.line },
    group: { ...row, minHeight: 64, borderBottomWidth: 1, borderBottomColor: theme.line },
    // As wide as it is: a name in another writing would begin at the other end.
    groupName: { ...words.name, fontSize: getFontSize(16), alignSelf: 'flex-start', maxWidth: '100%' },
    visibility: { ...row, gap: 6 },
    visibilityIcon: { width: 16, height: 16 },
  };
});
