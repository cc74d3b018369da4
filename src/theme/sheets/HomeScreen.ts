import { COLORS } from '../colors.ts';
import { sheet } from '../sheet.ts';

const onTablets = ({ width }: { width: number }) => ({
  tabBarStyle: { height: 'auto', marginHorizontal: width / 20 } as const,
});

/** The frame of a home screen with its tabs. No page uses it by now: bars of tabs stand in `src/components/tabs`. */
export const HomeScreen = sheet(
  ({ dark }) => {
    const bar = dark ? COLORS.black1 : COLORS.veryLightGreyColor;
    return {
      mainContainer: { flex: 1, backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.backgroundWhite },
      pageContainer: { flex: 1, backgroundColor: dark ? COLORS.darkModeSecBgColor : COLORS.backgroundWhite },
      tabContainer: { flex: 1, backgroundColor: bar },
      tabBarStyle: { backgroundColor: bar, borderWidth: 0, borderColor: bar, elevation: 0, marginHorizontal: 15 },
      tabBarIndicatorStyle: { height: 3, borderRadius: 3, borderColor: bar },
    };
  },
  { tablet: onTablets, largeTablet: onTablets },
);
