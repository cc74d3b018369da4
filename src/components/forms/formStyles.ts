/*
 * Builds the styles of form controls from the dark flag, the theme's colours and the tablet flag.
 * A component gets them through `useStyle(Form)` and layers them in an array, where later entries
 * win: the switch takes `track`, then its own background, then `disabled`, then the caller's
 * style. Sizes of neighbouring entries depend on one another, so a change to one often needs a
 * change to its partner.
 */
import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, RADIUS, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** Fields, lists to choose from and everything that is switched or ticked. */
export const Form = sheet(({ dark, theme, tablet }) => {
  // Only `list` uses this colour. It needs an opaque-looking ground of its own because it is
  // positioned absolutely, over whatever lies beneath it.
  const ground = dark ? COLORS.darkModeSecBgColor : COLORS.whiteColor;
  // Several numbers belong together. The track is 44 wide; less its padding of 3 on both sides and
  // the thumb of 20, that leaves 18, the way the thumb moves in the switch. A box of 56 is two
  // borders of 1, twice the padding of 15 and an input of 24; with a label of 16 inside, the
  // padding is 7 instead. `noteInside` is the padding of 12 plus the border of 1. The ring of 20
  // with its margin of 1 takes up 22, as much as `choiceIcon`. `track` and `thumb` have no colour
  // here, so whoever draws them must give one.
  return {
    caption: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(tablet ? 18 : 16), textTransform: 'uppercase' },
    field: { width: '100%' },
    box: {
      ...row,
      minHeight: 56,
      // The name of the field stands out above its edge.
      marginTop: 8,
      borderColor: COLORS.textfieldBorder,
      borderWidth: 1,
      borderRadius: RADIUS.panel,
    },
    flat: {
      ...row,
      minHeight: 56,
      borderColor: COLORS.textfieldBorder,
      borderBottomWidth: 1,
    },
    readOnly: { borderColor: theme.edge },
    inside: { flex: 1, paddingVertical: 7 },
    label: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(12), lineHeight: 16, color: theme.faint },
    edgeLabel: { position: 'absolute', top: -9, start: 8, maxWidth: '92%', paddingHorizontal: 4 },
    // Smaller words would make phones zoom in on the field.
    input: {
      fontFamily: FONTS.fontRegular,
      fontSize: Math.max(16, getFontSize(16)),
      padding: 0,
      minHeight: 24,
      color: theme.text,
    },
    multiline: { textAlignVertical: 'top', lineHeight: 24 },
    padded: { paddingHorizontal: 12, paddingVertical: 15 },
    end: { ...row, justifyContent: 'center', width: 44, height: 44, marginEnd: 2 },
    endIcon: { width: 22, height: 22 },
    fieldNote: {
      fontFamily: FONTS.fontMedium,
      fontSize: getFontSize(13),
      lineHeight: 18,
      marginTop: 4,
      color: theme.faint,
    },
    /** In line with the text in the box. */
    noteInside: { marginHorizontal: 13 },
    error: { fontFamily: FONTS.fontMedium, color: theme.danger },
    slider: { width: '100%', gap: 4 },
    sliderTitle: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(15), color: theme.faint },
    turned: { transform: [{ rotate: '180deg' }] },
    list: {
      position: 'absolute',
      overflow: 'hidden',
      borderRadius: RADIUS.panel,
      borderWidth: 1,
      borderColor: dark ? COLORS.gray14 : COLORS.saperatorColor,
      backgroundColor: ground,
      boxShadow: '0 8px 24px rgba(0, 0, 0, 0.25)',
    },
    option: { ...row, minHeight: 48, paddingVertical: 8, paddingHorizontal: 12, gap: 8 },
    optionActive: { backgroundColor: dark ? COLORS.gray10 : COLORS.blue2 },
    optionWords: { flex: 1 },
    optionText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(15), color: theme.text },
    optionNote: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(13), marginTop: 2, color: theme.faint },
    choice: { maxWidth: '100%', ...row, minHeight: 44, gap: 10 },
    choices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
    choiceIcon: { width: 22, height: 22 },
    /** Lists with a thousand of these scroll more easily without an icon in each. */
    ring: {
      ...centred,
      width: 20,
      height: 20,
      margin: 1,
      borderWidth: 2,
      borderRadius: RADIUS.round,
      borderColor: theme.faint,
    },
    chosenRing: { borderColor: theme.accent },
    dot: { width: 10, height: 10, borderRadius: RADIUS.round, backgroundColor: theme.accent },
    choiceText: {
      flexShrink: 1,
      fontFamily: FONTS.fontRegular,
      fontSize: getFontSize(tablet ? 16 : 15),
      color: theme.text,
    },
    chosenText: { fontFamily: FONTS.fontBold, color: theme.title },
    track: { width: 44, height: 26, padding: 3, borderRadius: RADIUS.round },
    thumb: { width: 20, height: 20, borderRadius: RADIUS.round },
    several: { gap: SPACE.xs },
    severalCaption: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), color: theme.title },
    severalNote: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(13), marginTop: SPACE.xs, color: theme.faint },
    capsules: { flexDirection: 'row', flexWrap: 'wrap' },
    disabled: { opacity: 0.5 },
  };
});
