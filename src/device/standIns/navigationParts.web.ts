import { processColor } from 'react-native';

/**
 * Takes the place of parts of React Navigation that browsers would fetch for nothing: headers, since every screen draws
 * its own, what reads addresses, since the app does that, and a package that knows all about colours, of which the tabs
 * ask these two questions.
 */
export const Header = () => null;
export const HeaderBackButton = Header;

function missing(): never {
  throw new Error('the app reads its own addresses, and names its screens by itself');
}
export const getPathFromState = missing;
export const getStateFromPath = missing;
export const createComponentForStaticNavigation = missing;
export const createComponentForStaticNavigationDeprecated = missing;
export const createPathConfigForStaticNavigation = missing;
export const validatePathConfig = () => undefined;
// Asked for as soon as the library is there.
export const createScreenFactory = () => missing;

export default function Color(name: string) {
  const number = Number(processColor(name) ?? 0);
  const [red = 0, green = 0, blue = 0] = [16, 8, 0].map((place) => (number >> place) & 255);
  return {
    isLight: () => red * 0.2126 + green * 0.7152 + blue * 0.0722 >= 128,
    alpha: (part: number) => ({ rgb: () => ({ string: () => `rgba(${red}, ${green}, ${blue}, ${part})` }) }),
  };
}
