import { processColor } from 'react-native';

/**
 * Takes the place of parts of React Navigation that browsers would fetch for nothing: headers, since every screen draws
 * its own, and a package that knows all about colours, of which the tabs ask these two questions.
 */
export const Header = () => null;
export const HeaderBackButton = Header;

export default function Color(name: string) {
  const number = Number(processColor(name) ?? 0);
  const [red = 0, green = 0, blue = 0] = [16, 8, 0].map((place) => (number >> place) & 255);
  return {
    isLight: () => red * 0.2126 + green * 0.7152 + blue * 0.0722 >= 128,
    alpha: (part: number) => ({ rgb: () => ({ string: () => `rgba(${red}, ${green}, ${blue}, ${part})` }) }),
  };
}
