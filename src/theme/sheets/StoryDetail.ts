import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred, RADIUS, row, SPACE } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

const overCover = { position: 'absolute', start: 0, end: 0 } as const;
/** Words on a picture, whatever it shows. */
export const onPhoto = {
  color: COLORS.white,
  textShadowColor: 'rgba(0, 0, 0, 0.55)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 8,
} as const;

/** From this width on, all actions on a journal stand side by side. */
export const roomForAll = 768;

/** An open journal: its cover with what lies over it, the actions that rise from below, and the line of moments. */
export const StoryDetail = sheet(({ width, height, dark, theme, wide, words }) => {
  // Six actions still stand side by side there.
  const narrow = width < 400;
  const cover = height * 0.4;
  const lowCover = wide ? cover : Math.round(height * 0.32);
  const column = { width: '100%', maxWidth: 790, alignSelf: 'center' } as const;
  const ground = dark ? theme.card : theme.page;
  return {
    /** The list begins 60 below the cover. */
    header: { height: cover + 60, backgroundColor: theme.page },
    lowHeader: { height: lowCover + 60 },
    cover: { ...overCover, top: 0, bottom: 60, overflow: 'hidden' },
    /** Words can also be read where there is no photo yet. */
    coverPicture: { width: '100%', height: '100%', borderRadius: 0, backgroundColor: '#2F6079' },
    /** The drawing stands above the title. */
    blankCover: { paddingBottom: 98 },
    coverAbove: { ...overCover, top: 0, bottom: 0, backgroundColor: 'transparent' },
    shade: { ...overCover, top: 0, bottom: 60, backgroundColor: 'rgba(0, 0, 0, 0.2)' },
    overCover: { ...overCover, top: 0, bottom: 60 },
    /** It begins 110 above the edge of the cover; what takes more room grows upwards. */
    titles: { ...overCover, bottom: 12, minHeight: 98, paddingBottom: SPACE.s, alignItems: 'center' },
    title: {
      ...onPhoto,
      // Browsers put the dots of a cut line behind it once it stands in the middle.
      paddingHorizontal: wide ? 48 : SPACE.xl,
      textAlign: 'center',
      fontFamily: FONTS.fontBlack,
      fontSize: getFontSize(wide ? 48 : 24),
      lineHeight: getFontSize(wide ? 56 : 30),
    },
    owner: { ...onPhoto, fontFamily: FONTS.fontMedium, fontSize: getFontSize(wide ? 16 : 14), marginTop: SPACE.xs },

    bar: { ...overCover, ...row, top: 0, zIndex: 2, paddingHorizontal: SPACE.xs, pointerEvents: 'box-none' },
    barTitle: { ...onPhoto, flex: 1, fontFamily: FONTS.fontBold, fontSize: getFontSize(wide ? 20 : 19) },
    barEnd: { ...row, gap: SPACE.xs, marginEnd: SPACE.s },
    /** White on any photo. */
    button: { ...centred, width: 44, height: 48 },
    disc: { ...centred, width: 36, height: 36, borderRadius: 18, backgroundColor: COLORS.white },
    mainDisc: { backgroundColor: COLORS.primaryColor },
    beta: {
      position: 'absolute',
      bottom: -1,
      paddingHorizontal: 5,
      borderRadius: 6,
      overflow: 'hidden',
      color: COLORS.white,
      backgroundColor: COLORS.inviteCapsuleColor,
      fontFamily: FONTS.fontBold,
      fontSize: getFontSize(9),
    },
    capsule: { ...centred, height: 24, paddingHorizontal: SPACE.m, marginEnd: SPACE.s, borderRadius: RADIUS.round },
    capsuleText: { color: COLORS.white, fontFamily: FONTS.fontMedium, fontSize: getFontSize(12) },

    actions: {
      ...overCover,
      bottom: 0,
      height: 72,
      borderTopStartRadius: RADIUS.panel,
      borderTopEndRadius: RADIUS.panel,
      backgroundColor: ground,
    },
    actionRow: {
      ...row,
      flexGrow: 1,
      // Long words need the room on a tablet.
      justifyContent: width >= 1024 ? 'center' : 'space-around',
      gap: width >= 1024 ? 48 : SPACE.s,
      paddingHorizontal: narrow ? SPACE.xs : SPACE.s,
    },
    action: { ...centred, minWidth: 44, minHeight: 52, gap: 6 },
    actionIcon: { width: 24, height: 24 },
    actionText: {
      color: theme.text,
      fontFamily: FONTS.fontRegular,
      fontSize: getFontSize(wide ? 15 : narrow ? 12 : 14),
    },
    template: { width: 'auto', minHeight: 40, marginTop: 0, paddingHorizontal: SPACE.l },
    templateText: { fontSize: getFontSize(15) },
    /** Beside the main action. */
    quiet: { borderWidth: 1, borderColor: theme.accent, backgroundColor: 'transparent' },
    quietText: { fontFamily: FONTS.fontMedium, color: theme.accent },

    notices: { ...column, paddingHorizontal: SPACE.edge },
    description: {
      ...words.text,
      fontFamily: FONTS.fontItalic,
      fontSize: getFontSize(wide ? 18 : 15),
      lineHeight: 24,
      textAlign: 'center',
      marginTop: SPACE.xs,
      marginBottom: SPACE.m,
    },
    /** The first moment follows close upon the mark. */
    mark: { minHeight: 36, marginTop: SPACE.xs, paddingBottom: 0 },
    onLine: { lineHeight: 22, textAlign: 'auto', marginTop: 6, marginBottom: SPACE.m },
    binned: { ...words.text, textAlign: 'center', marginBottom: SPACE.l },
    blocked: { marginVertical: SPACE.m, padding: SPACE.m, borderRadius: RADIUS.panel, backgroundColor: '#FCF6BD' },
    blockedText: { color: COLORS.darkGreyColor, fontFamily: FONTS.fontRegular, fontSize: getFontSize(14) },
    offline: { marginVertical: SPACE.m, padding: SPACE.m, borderRadius: RADIUS.panel, backgroundColor: '#C24747' },
    offlineTitle: {
      color: COLORS.white,
      fontFamily: FONTS.fontBold,
      fontSize: getFontSize(15),
      textAlign: 'center',
      marginBottom: SPACE.xs,
    },
    offlineNote: { color: COLORS.white, fontFamily: FONTS.fontRegular, fontSize: getFontSize(14), textAlign: 'center' },

    list: { maxWidth: '100%', paddingHorizontal: 0, paddingBottom: 120 },

    /** In the place of what is on its way. */
    ghostCover: { width: '100%', height: cover + 60, borderRadius: 0 },
    ghostAuthor: { width: 36, height: 36, borderRadius: 18 },
    ghostCard: { width: '100%', height: 220, borderRadius: RADIUS.photo },

    asking: { ...column, alignItems: 'center', paddingHorizontal: SPACE.xl, paddingVertical: SPACE.xl, gap: SPACE.s },
    askingTitle: { ...words.name, textAlign: 'center' },
    askingText: { ...words.note, textAlign: 'center' },
    askingButton: { width: '40%', minWidth: 180 },

    over: { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0, zIndex: 3, backgroundColor: theme.page },
    report: { height: '60%' },
    reason: {
      ...row,
      gap: SPACE.m,
      minHeight: 52,
      paddingHorizontal: SPACE.edge,
      borderTopWidth: 1,
      borderColor: theme.line,
    },
    reasonText: { ...words.text, flex: 1 },
    reportOwn: { paddingHorizontal: SPACE.edge, gap: SPACE.m, alignItems: 'flex-start' },
    reportButton: { width: '100%', maxWidth: 360, alignSelf: 'center' },

    addPlace: { position: 'absolute', end: 20, bottom: height * 0.05 },
    add: {
      ...centred,
      width: 60,
      height: 60,
      borderRadius: 30,
      backgroundColor: COLORS.primaryColor,
      boxShadow: '0 4px 14px rgba(0, 0, 0, 0.3)',
      zIndex: 2,
    },
  };
});
