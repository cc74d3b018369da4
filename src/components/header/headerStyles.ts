import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, row } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** The bar at the top of a screen, in all its forms. */
export const Header = sheet(
  ({ dark, theme, tablet, wide }) => {
    const ink = dark ? COLORS.backgroundWhite : COLORS.darkGreyTextColor;
    const icon = dark ? COLORS.gray12 : COLORS.gray1;
    const solidLabel = {
      color: COLORS.backgroundWhite,
      fontFamily: FONTS.fontBold,
      fontSize: getFontSize(16),
    } as const;
    return {
      rowContainer: {
        ...row,
        width: '100%',
        minHeight: tablet ? 64 : 44,
        paddingHorizontal: tablet ? 12 : 4,
        borderBottomWidth: 0.5,
        borderBottomColor: dark ? COLORS.newBorderColor : COLORS.listSeparatorColor,
      },
      /** Under the bar of pages that are filled in. */
      ground: { borderBottomWidth: 1, borderBottomColor: theme.line, backgroundColor: theme.page },
      groundTitle: { color: theme.title, fontFamily: FONTS.fontMedium, fontSize: getFontSize(tablet ? 20 : 18) },
      side: { ...row, minWidth: 44, flexShrink: 0 },
      end: { justifyContent: 'flex-end' },
      titleStyle: {
        flex: 1,
        paddingHorizontal: 8,
        // Lao puts marks above its vowels, and a title that may be cut hides what is higher than its line.
        paddingVertical: 3,
        textAlign: 'center',
        color: ink,
        fontFamily: FONTS.fontMedium,
        fontSize: getFontSize(18),
      },
      control: { ...centred, minWidth: 44, height: 44 },
      backIcon: { width: 20, height: 20 },

      homeRow: {
        minHeight: 60,
        paddingStart: 16,
        borderBottomWidth: 0,
        backgroundColor: dark ? COLORS.black1 : COLORS.white,
      },
      logoImg: { width: 85, height: 30 },
      /** The field stands above the column of what is found. */
      searchRow: { minHeight: 60 },
      searchField: { maxWidth: 600 },
      searchMiddle: { paddingEnd: wide ? 54 : 12 },
      searchPlace: { ...row, flex: 1, justifyContent: 'center', paddingStart: 10 },
      searchContainer: {
        ...row,
        flex: 1,
        maxWidth: 560,
        height: 40,
        borderRadius: 40,
        paddingHorizontal: 12,
        gap: 8,
        borderWidth: 0.5,
        borderColor: dark ? COLORS.darkModeBorderColor : COLORS.gray5,
        backgroundColor: theme.page,
      },
      searchIcon: { width: 16, height: 16, tintColor: icon },
      searchHint: { flex: 1, color: theme.faint, fontFamily: FONTS.fontRegular, fontSize: wide ? 14 : 12 },
      focused: { borderColor: theme.accent, boxShadow: `0 0 0 1px ${theme.accent}` },
      // Smaller words would make phones zoom in on the field.
      textInput: { flex: 1, height: 38, padding: 0, color: ink, fontFamily: FONTS.fontRegular, fontSize: 16 },
      homeIcon: { width: 24, height: 24, tintColor: icon },
      badge: {
        position: 'absolute',
        top: 8,
        end: 9,
        width: 11,
        height: 11,
        borderRadius: 6,
        borderWidth: 2,
        borderColor: dark ? COLORS.black1 : COLORS.white,
        backgroundColor: COLORS.deleteBtnColor,
      },

      /** A long name takes two lines, so that the title keeps its place. */
      textButton: { ...centred, minHeight: 44, minWidth: 44, maxWidth: 170, paddingHorizontal: 12, flexShrink: 1 },
      textButtonLabel: {
        color: theme.accent,
        fontFamily: FONTS.fontBold,
        fontSize: getFontSize(tablet ? 18 : 16),
        textAlign: 'center',
      },
      grayTextButton: { ...centred, minHeight: 44, maxWidth: '100%', marginTop: 15, marginHorizontal: 40 },
      grayTextLabel: { color: theme.faint, fontFamily: FONTS.fontRegular, fontSize: getFontSize(18) },
      smallLabel: { fontSize: getFontSize(13) },
      saveButton: { borderRadius: 5, marginEnd: 15, backgroundColor: COLORS.primaryColor },
      saveButtonDisabled: {
        borderRadius: 5,
        marginEnd: 15,
        ...(dark ? { backgroundColor: theme.accent, opacity: 0.3 } : { backgroundColor: COLORS.buttonDisabled }),
      },
      saveLabel: { ...solidLabel, marginHorizontal: 15, marginVertical: 7 },
      addButton: {
        ...row,
        minWidth: 72,
        height: 32,
        borderRadius: 10,
        paddingEnd: 13,
        marginEnd: 15,
        backgroundColor: COLORS.primaryColor,
      },
      addIcon: { width: 12, height: 12, marginStart: 13 },
      addLabel: { ...solidLabel, marginStart: 7 },
      ring: { margin: -10, marginEnd: 0, transform: [{ scale: 0.7 }] },
      disabled: { opacity: 0.5 },
    };
  },
  {
    tablet: () => ({ logoImg: { width: 110, height: 45 } }),
  },
);
