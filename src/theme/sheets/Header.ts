/*
 * Styles the bar at the top of a screen: its rows, logo, icons, title and buttons. Shared parts
 * come from small helpers that are spread into several styles, so a change to one of them shows in
 * all its users. Sizes depend on two different things: `tablet` in the base asks for the device,
 * while the overrides follow the class of the window.
 */
import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { STATUS_BAR_HEIGHT } from '../frame';
import { centred } from '../layout.ts';
import { sheet, type Look } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/**
 * Row and status bar together make 88: with a status bar of 24 the row gets 64. What is not named
 * here stays as in the base, such as the logo's top margin and the icon's tint.
 */
const onTablets = () => ({
  rowContainer: { height: 88 - STATUS_BAR_HEIGHT },
  logoImg: { height: 45, width: 110 },
  notificationIcon: { width: 27, height: 27 },
});

/**
 * A function, so that getFontSize is asked at each build and not once when the module loads.
 */
const buttonLabel = () => ({ fontSize: getFontSize(16), fontFamily: FONTS.fontBold, color: COLORS.backgroundWhite });
const title = ({ dark }: Look) => ({
  fontSize: getFontSize(18),
  fontFamily: FONTS.fontRegular,
  color: dark ? COLORS.backgroundWhite : COLORS.darkGreyTextColor,
});

/** The bar at the top of a screen, in all its forms. */
export const Header = sheet(
  (look) => {
    const { dark, tablet } = look;
    // Shared by the enabled and the disabled button, so that the bar does not shift when one takes
    // the place of the other.
    const saveButton = { borderRadius: 8, marginEnd: 15 };
    return {
      container: {
        ...centred,
        width: '100%',
        height: 50,
        borderBottomWidth: 0.5,
        borderBottomColor: dark ? COLORS.black1 : COLORS.listSeparatorColor,
      },
      rowContainer: {
        width: '100%',
        height: tablet ? 64 : 44,
        flexDirection: 'row',
        justifyContent: 'space-between',
        alignItems: 'center',
        borderBottomWidth: 0.5,
        borderBottomColor: dark ? COLORS.newBorderColor : COLORS.listSeparatorColor,
      },
      logoImg: { height: 30, width: 85, marginTop: 5 },
      notificationIconContainer: { ...centred, width: 11, height: 35, marginHorizontal: 20 },
      notificationIcon: { height: 24, width: 20, tintColor: dark ? COLORS.gray12 : COLORS.gray1 },
      searchContainer: { flexDirection: 'row', alignItems: 'center', height: 40, borderRadius: 40, flex: 1 },
      textInput: { flex: 1, alignItems: 'center', marginStart: 10, fontFamily: FONTS.fontRegular, fontSize: 13 },
      titleStyle: { ...title(look), flex: 1, textAlign: 'center', marginEnd: 18 },
      titlecenterStyle: title(look),
      rightEmptyMargin: { marginEnd: 10 },
      backImg: { marginStart: 10 },
      backIcon: { width: 18, height: 18 },
      saveButton: { ...saveButton, backgroundColor: COLORS.primaryColor },
      saveButtonDisabled: dark
        ? { ...saveButton, backgroundColor: look.theme.accent, opacity: 0.3 }
        : { ...saveButton, backgroundColor: COLORS.buttonDisabled },
      saveLabel: { ...buttonLabel(), marginHorizontal: 15, marginVertical: 7 },
      addButton: {
        flexDirection: 'row',
        alignItems: 'center',
        backgroundColor: COLORS.primaryColor,
        width: 72,
        height: 32,
        borderRadius: 8,
        marginEnd: 15,
      },
      addIcon: { width: 12, height: 12, marginStart: 13 },
      addLabel: { ...buttonLabel(), marginStart: 7, marginVertical: 7 },
    };
  },
  { tablet: onTablets, largeTablet: onTablets },
);
