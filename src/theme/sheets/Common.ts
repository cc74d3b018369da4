/*
 * Offers many one-purpose styles under short names, some written out and some generated by `each`
 * from a list of steps. The generated groups are spread into the same object as the others, so a
 * name used twice would keep only its later style. Colours that depend on the theme are picked
 * when the sheet is built. There are no overrides, so `build` uses the base alone for every device
 * class, and only `label` names a font that it has to dress.
 */
import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** Small pieces of layout and colour that lie behind every other sheet. */
export const Common = sheet(({ dark }) => ({
  container: { flex: 1 },
  borderRadius0: { borderRadius: 0 },
  flexColumn: { flexDirection: 'column' },
  flexRow: { flexDirection: 'row' },
  justifyCenter: { justifyContent: 'center' },
  justifyBetween: { justifyContent: 'space-between' },
  justifyAround: { justifyContent: 'space-around' },
  justifyEvenly: { justifyContent: 'space-evenly' },
  justifyStart: { justifyContent: 'flex-start' },
  justifyEnd: { justifyContent: 'flex-end' },
  alignCenter: { alignItems: 'center' },
  alignStart: { alignItems: 'flex-start' },
  alignEnd: { alignItems: 'flex-end' },
  alignStretch: { alignItems: 'stretch' },
  ...each('font', [10, 11, 12, 13, 14, 15, 16], (size) => ({ fontSize: getFontSize(size) })),
  ...each('m', [1, 2, 3, 4, 5], (margin) => ({ margin })),
  ...each('mX', [1, 2, 3, 4, 5], (marginHorizontal) => ({ marginHorizontal })),
  ...each('mt', [1, 2, 3, 4, 5, 6, 7, 8, 9, 10], (marginTop) => ({ marginTop })),
  ...each('mr', [1, 2, 3, 4, 5, 6, 7, 8, 9, 10], (marginEnd) => ({ marginEnd })),
  ...each('p', [2, 3, 4, 5], (step) => ({ padding: step * 3 })),
  ml20: { marginStart: 20 },
  pb50: { paddingBottom: 50 },
  height100: { height: 100 },
  Zindexmin1: { zIndex: -1 },
  textTheme: { color: dark ? COLORS.backgroundWhite : COLORS.settingTitleColor },
  themeModeBackground: { backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.backgroundWhite },
  themeWhiteAndGreyText: { color: dark ? COLORS.backgroundWhite : COLORS.darkGreyTextColor },
  themeWhiteAndBlackText: { color: dark ? COLORS.backgroundWhite : COLORS.titleDarkcolor },
  themeBackgroundWithNull: dark ? {} : { color: COLORS.whiteColor },
  bgLight: { backgroundColor: COLORS.darkGreyTextColor },
  loaderContainer: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    start: 0,
    end: 0,
    zIndex: 1,
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonContainer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  wrapper: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  icon: { width: 40, height: 40 },
  label: {
    fontFamily: FONTS.fontMedium,
    fontSize: getFontSize(15),
    color: dark ? COLORS.gray12 : COLORS.greyBackground,
    marginStart: 12,
  },
}));

/** `m1`, `m2` … from one rule. */
function each<Name extends string, Step extends number, Value>(
  name: Name,
  steps: Step[],
  style: (step: Step) => Value,
) {
  // The number in a name is the step, not always the size: m3 is a margin of 3, but p5 is a
  // padding of 5 * 3 = 15. Object.fromEntries knows its keys only as strings; the cast gives back
  // the exact names, so that a misspelled one is caught by the type checker.
  return Object.fromEntries(steps.map((step) => [`${name}${step}`, style(step)])) as Record<`${Name}${Step}`, Value>;
}
