import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, RADIUS, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** The list of conversations, and the people that one chooses for a group. */
export const ChatScreen = sheet(({ theme, words, tablet, dark }) => ({
  header: { ...row, width: '100%', maxWidth: 640, minHeight: tablet ? 64 : 56, alignSelf: 'center', paddingStart: 16 },
  searchContainer: {
    ...row,
    flex: 1,
    height: 40,
    gap: SPACE.s,
    paddingHorizontal: 14,
    borderRadius: 40,
    backgroundColor: dark ? COLORS.black1 : COLORS.greyColor,
  },
  focused: { boxShadow: `0 0 0 2px ${theme.accent}` },
  searchIcon: { width: 16, height: 16, tintColor: dark ? COLORS.gray12 : COLORS.gray1 },
  textInput: { flex: 1, height: 40, padding: 0, fontFamily: FONTS.fontRegular, fontSize: 16, color: theme.text },

  buttonContainer: {
    ...row,
    gap: SPACE.m,
    paddingVertical: SPACE.m,
    borderBottomWidth: 1,
    borderBottomColor: theme.line,
  },
  groupButton: { ...centred, width: 46, height: 46, borderRadius: 23, backgroundColor: dark ? '#06222F' : '#DCEDF5' },
  groupIcon: { width: 20, height: 20 },
  arrow: { width: 18, height: 18 },

  item: { ...row, gap: SPACE.m, minHeight: 66 },
  words: { flex: 1, gap: 2, alignItems: 'flex-start' },
  beside: { flexShrink: 1, flexGrow: 0 },
  rest: { flex: 1 },
  textTitle: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(16), color: theme.title },
  unreadTitle: { fontFamily: FONTS.fontBold },
  timelinelabel: { ...words.note, fontSize: getFontSize(12) },
  unreadTime: { fontFamily: FONTS.fontRegular, color: theme.accent },
  badge: { width: 10, height: 10, borderRadius: 5, marginEnd: SPACE.s, backgroundColor: theme.accent },
  greyTitle: { width: '40%', height: 12, borderRadius: 4 },
  greyTime: { width: 100, height: 10, borderRadius: 4 },
  greyFace: { width: 46, height: 46, borderRadius: 23 },

  person: { ...row, flex: 1, gap: SPACE.m, minHeight: 66 },
  search: { paddingTop: SPACE.m },
  label: { ...words.note, fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), paddingVertical: SPACE.m },
  groupHead: { alignItems: 'center', gap: SPACE.l, paddingTop: SPACE.l },
  avatar: { alignSelf: 'center' },
  pencil: {
    ...centred,
    position: 'absolute',
    end: -6,
    bottom: -2,
    width: 32,
    height: 32,
    borderRadius: 16,
    backgroundColor: COLORS.primaryColor,
  },
  pencilIcon: { width: 16, height: 16 },
  whole: { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0, borderRadius: RADIUS.round },
  radioIcon: { width: 18, height: 18 },
}));

/** How wide a conversation gets. */
const column = 768;

/** A conversation: its bar, its messages, and the field in which one writes. */
export const ChatMsgs = sheet(({ theme, words, tablet, dark, width, height }) => {
  const inner = Math.min(width, column);
  const bubble = {
    maxWidth: tablet ? Math.max(width * 0.45, 280) : inner * 0.7,
    padding: 5,
    borderRadius: 10,
    marginVertical: 3,
  };
  const across = Math.min(tablet ? width * 0.4 : inner * 0.6, 360);
  const picture = {
    width: across,
    height: Math.max(height * 0.25, across * 0.65),
    borderRadius: RADIUS.photo + 3,
    overflow: 'hidden',
    backgroundColor: '#ADCFE9',
  } as const;
  return {
    head: {
      ...row,
      minHeight: tablet ? 64 : 52,
      paddingHorizontal: 4,
      borderBottomWidth: 1,
      borderBottomColor: theme.line,
      backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.white,
    },
    info: { ...row, flex: 1, gap: SPACE.s, minHeight: 44 },
    names: { flex: 1, alignItems: 'flex-start' },
    headerTitle: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(tablet ? 18 : 16), color: theme.title },
    members: { ...words.note, fontSize: getFontSize(tablet ? 14 : 12) },
    ground: { flex: 1, overflow: 'hidden', backgroundColor: dark ? '#0C1216' : '#EDF4F8' },
    tile: { position: 'absolute' },
    list: { maxWidth: column, paddingHorizontal: 10, paddingBottom: SPACE.s, justifyContent: 'flex-end' },

    day: { ...row, gap: SPACE.m, paddingVertical: SPACE.m },
    hair: { flex: 1, height: 1, backgroundColor: dark ? COLORS.gray10 : '#C9DAE3' },
    dayText: { ...words.note, fontSize: getFontSize(12), color: dark ? COLORS.gray12 : '#4D6470' },

    line: { ...row, alignItems: 'flex-start', gap: SPACE.s },
    ownLine: { flexDirection: 'row-reverse' },
    face: { width: 30 },
    said: { flexShrink: 1, alignItems: 'flex-start' },
    nameLabel: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(12), color: theme.title, marginTop: SPACE.s },
    card: {
      ...bubble,
      borderTopStartRadius: 0,
      backgroundColor: dark ? '#26292C' : COLORS.white,
      boxShadow: dark ? 'none' : '0 1px 2px rgba(20, 40, 60, 0.12)',
    },
    activeCard: { ...bubble, borderTopEndRadius: 0, overflow: 'hidden' },
    shown: { outlineWidth: 2, outlineColor: theme.accent, outlineStyle: 'solid' },

    body: row,
    text: {
      flexShrink: 1,
      paddingHorizontal: 7,
      paddingVertical: 4,
      fontFamily: FONTS.fontRegular,
      fontSize: getFontSize(16),
      lineHeight: getFontSize(22),
      color: dark ? COLORS.white : COLORS.darkGreyTextColor,
    },
    ownText: { fontFamily: FONTS.fontRegular, color: COLORS.white },
    mention: { fontFamily: FONTS.fontBold },
    link: { textDecorationLine: 'underline' },
    deletedText: { fontFamily: FONTS.fontItalic, fontStyle: 'italic', fontSize: getFontSize(15), color: theme.faint },
    ownDeleted: { fontFamily: FONTS.fontItalic, color: COLORS.white },
    ban: { width: 14, height: 14, marginStart: 7 },
    room: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(12), color: 'transparent', userSelect: 'none' },
    time: { ...row, justifyContent: 'flex-end', gap: 4, paddingHorizontal: 5, paddingVertical: 2 },
    timeBeside: { position: 'absolute', end: 0, bottom: 0 },
    timeBefore: { position: 'absolute', start: 0, bottom: 0 },
    passiveTimeLabel: { ...words.note, fontSize: getFontSize(12) },
    activeTimeLabel: { fontFamily: FONTS.fontRegular, color: COLORS.white },
    clock: { width: 12, height: 12 },

    replyPreview: {
      alignSelf: 'stretch',
      minWidth: 140,
      paddingVertical: 5,
      paddingHorizontal: 10,
      borderRadius: 6,
      borderStartWidth: 3,
      borderStartColor: theme.accent,
      backgroundColor: dark ? '#383C40' : COLORS.white3,
    },
    sender: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(13), color: theme.accent },
    msg: { ...words.note, fontSize: getFontSize(13), color: theme.text },

    // Until the picture is there.
    image: { ...picture, backgroundColor: dark ? '#2E3A42' : '#D3E3ED' },
    filled: { width: '100%', height: '100%' },
    layer: { position: 'absolute', width: '100%', height: '100%' },
    audioCard: { ...picture, ...centred },
    pdfView: {
      ...row,
      gap: SPACE.s,
      minHeight: 52,
      maxWidth: picture.width,
      paddingHorizontal: 10,
      borderRadius: RADIUS.book,
      backgroundColor: dark ? '#383C40' : '#E3EEF5',
    },
    pdfImg: { width: 28, height: 28 },
    pdfTitle: { flexShrink: 1, fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), color: theme.text },

    // Beside the bubble, whose place it doesn't change.
    aside: {
      width: 32,
      height: 32,
      alignSelf: 'center',
      marginEnd: -40,
      borderRadius: 16,
      backgroundColor: theme.card,
    },
    ownAside: { marginEnd: 0, marginStart: -40 },
    replyMsgIcon: { position: 'absolute', top: '50%', width: 25, height: 22, marginTop: -11 },

    failed: { ...row, alignSelf: 'flex-end', gap: SPACE.s },
    failedText: { ...words.note, fontSize: getFontSize(12), color: theme.danger },

    blockCard: {
      ...centred,
      padding: SPACE.l,
      borderTopWidth: 1,
      borderTopColor: theme.line,
      backgroundColor: theme.page,
    },
    blockContent: { ...words.text, fontSize: getFontSize(14), textAlign: 'center', color: theme.danger },

    write: {
      borderTopWidth: 1,
      borderTopColor: theme.line,
      backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.white,
    },
    writeColumn: {
      ...row,
      alignItems: 'flex-end',
      gap: SPACE.s,
      width: '100%',
      maxWidth: column,
      alignSelf: 'center',
      paddingHorizontal: 10,
      paddingVertical: SPACE.s,
    },
    box: {
      flex: 1,
      borderWidth: 1,
      borderColor: dark ? COLORS.gray14 : COLORS.gray15,
      borderRadius: 22,
      paddingStart: SPACE.m,
      paddingEnd: 2,
    },
    focused: { borderColor: theme.accent, boxShadow: `0 0 0 1px ${theme.accent}` },
    previewContainer: { ...row, gap: SPACE.s, paddingTop: SPACE.s },
    previewWords: { flex: 1 },
    preview: { width: 70, height: 70, borderRadius: 6, ...centred, overflow: 'hidden', backgroundColor: theme.book },
    previewDoc: { width: 50, height: 50 },
    previewName: { ...words.note, flex: 1 },
    field: { ...row, alignItems: 'flex-end' },
    input: {
      flex: 1,
      minHeight: 44,
      maxHeight: 100,
      paddingVertical: 11,
      paddingHorizontal: 0,
      fontFamily: FONTS.fontRegular,
      fontSize: 16,
      lineHeight: 22,
      color: theme.text,
    },
    mirror: { position: 'absolute', top: 0, start: 0, end: 0, maxHeight: undefined, pointerEvents: 'none' },
    mentioned: {
      color: theme.accent,
      fontFamily: FONTS.fontRegular,
      textShadowColor: theme.accent,
      textShadowRadius: 0.6,
    },
    inputPlace: { flex: 1, overflow: 'hidden' },
    send: { ...centred, width: 46, height: 46, borderRadius: 23, backgroundColor: COLORS.primaryColor },
    sendOff: { backgroundColor: dark ? COLORS.gray1 : COLORS.gray4 },
    chatIcon: { width: 22, height: 22 },
    candidates: {
      width: '100%',
      maxWidth: column,
      maxHeight: 220,
      alignSelf: 'center',
      borderTopWidth: 1,
      borderTopColor: theme.line,
      backgroundColor: theme.page,
    },
    candidate: { ...row, gap: SPACE.s, minHeight: 44, paddingHorizontal: SPACE.l },
    marked: { backgroundColor: theme.book },
    candidateName: { ...words.text, fontSize: getFontSize(16) },
  };
});
