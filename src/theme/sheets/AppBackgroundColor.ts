/*
 * Lays out a screen of picture tiles, colour swatches and an upload card, with tile sizes taken as
 * fractions of the window. The base holds the complete styles; the two overrides list only what
 * changes, and `build` merges them into the base property by property. Between the overrides
 * themselves a style is replaced whole: since largeTablet names all the styles that tablet does,
 * nothing from tablet reaches a large tablet, not even the background of activeImage.
 */
import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred } from '../layout.ts';
import { sheet } from '../sheet.ts';

/** The screen on which people choose the background of the app. */
export const AppBackgroundColor = sheet(
  ({ width, height, dark }) => {
    // Slightly narrower than a third of the window: at a width of 420 a tile takes 120 of 140. The
    // `end` of tickIcon is worked out from that difference, (140 - 120) / 2.5 = 8, so the two
    // divisors must change together.
    const tile = { ...centred, height: height / 6, width: width / 3.5, borderRadius: 8 };
    return {
      container: { flex: 1, backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.backgroundWhite },
      image: {
        ...tile,
        borderWidth: 1,
        borderColor: dark ? COLORS.newBorderColor : COLORS.saperatorColor,
        marginVertical: 5,
      },
      activeImage: {
        ...tile,
        borderWidth: 2,
        borderColor: COLORS.primaryColor,
        marginVertical: 5,
        position: 'relative',
      },
      tickIcon: {
        width: 30,
        height: 30,
        position: 'absolute',
        top: 7,
        end: (width / 3 - width / 3.5) / 2.5,
        borderTopEndRadius: 8,
      },
      tickIconForColors: { width: 20, height: 20, position: 'absolute', top: 5, end: 5 },
      colorItem: { width: 42, height: 42, margin: 5, borderRadius: 8 },
      uploadImageCard: {
        ...tile,
        borderWidth: 2,
        borderColor: COLORS.saperatorColor,
        backgroundColor: COLORS.placeHolderBg,
      },
      defaultChooseImage: { ...tile, borderWidth: 1, borderColor: COLORS.saperatorColor },
      chooseImageText: {
        fontFamily: FONTS.fontRegular,
        color: dark ? COLORS.backgroundWhite : COLORS.darkGreyTextColor,
      },
      selectedCustomImage: { width: '100%', height: '100%', borderRadius: 8 },
      chooseImageContainer: {
        position: 'absolute',
        bottom: 0,
        start: 0,
        width: '100%',
        backgroundColor: '#262626',
        borderBottomStartRadius: 6,
        borderBottomEndRadius: 6,
      },
      changeImageLabelContainer: {
        position: 'absolute',
        bottom: 5,
        alignSelf: 'center',
        width: width / 3.5,
        backgroundColor: COLORS.primaryColor,
        borderBottomStartRadius: 5,
        borderBottomEndRadius: 5,
      },
      chooseImageLabel: {
        color: COLORS.whiteColor,
        textAlign: 'center',
        padding: 10,
        fontSize: 14,
        fontFamily: FONTS.fontMedium,
      },
      sliderContainer: { marginStart: 5 },
      imgContainer: { flex: 1 },
    };
  },
  {
    tablet: ({ width, height }) => {
      // Only the size is given here; centring and rounded corners stay those of the base. The tick
      // follows the new divisor: at a width of 960 its end is (320 - 300) / 2 - 4.5 = 5.5.
      const tile = { height: height / 4.5, width: width / 3.2 };
      return {
        image: { ...tile, marginVertical: 8, borderWidth: 1 },
        activeImage: { ...tile, marginVertical: 8, backgroundColor: '#262626' },
        tickIcon: { width: 50, height: 50, top: 10, end: (width / 3 - width / 3.2) / 2 - 4.5 },
        tickIconForColors: { width: 25, height: 25, top: 12, end: 12 },
        defaultChooseImage: tile,
        uploadImageCard: { ...tile, marginVertical: 8 },
        colorItem: { width: 60, height: 60, margin: 10 },
      };
    },
    largeTablet: ({ width, height }) => {
      // Measured against a quarter of the window instead of a third: at a width of 1440 a tile
      // takes 320 of 360, which fits the 355 that imgContainer allows, and the tick's end is 15.5.
      const tile = { height: height / 4, width: width / 4.5, marginVertical: 10 };
      return {
        image: tile,
        activeImage: tile,
        tickIcon: { width: 50, height: 50, top: 10, end: (width / 4 - width / 4.5) / 2 - 4.5 },
        tickIconForColors: { width: 35, height: 35, top: 12, end: 12 },
        uploadImageCard: tile,
        defaultChooseImage: { height: height / 5, width: width / 3.2 },
        chooseImageLabel: { fontSize: 20 },
        sliderContainer: { marginStart: 15, flex: 1 },
        colorItem: { width: 65, height: 65, margin: 10 },
        imgContainer: { maxWidth: width / 4 - 5 },
      };
    },
  },
);
