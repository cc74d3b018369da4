import italic from '@expo-google-fonts/nunito-sans/400Regular_Italic/NunitoSans_400Regular_Italic.ttf';
import regular from '@expo-google-fonts/nunito-sans/400Regular/NunitoSans_400Regular.ttf';
import medium from '@expo-google-fonts/nunito-sans/600SemiBold/NunitoSans_600SemiBold.ttf';
import bold from '@expo-google-fonts/nunito-sans/700Bold/NunitoSans_700Bold.ttf';
import black from '@expo-google-fonts/nunito-sans/900Black/NunitoSans_900Black.ttf';

/** The font files that the app draws with, by face. */
export const FACES = [
  { name: 'Nunito-Regular', file: regular, weight: '400' },
  { name: 'Nunito-SemiBold', file: medium, weight: '600' },
  { name: 'Nunito-Bold', file: bold, weight: '700' },
  { name: 'Nunito-Black', file: black, weight: '900' },
  { name: 'Nunito-Italic', file: italic, weight: '400' },
] as const;

type FaceName = (typeof FACES)[number]['name'];

/** The names by which styles know the faces, each with what stands behind it for as long, and for the scripts, that it lacks. */
export const fontNames = (withOthers: (name: FaceName) => string = (name) => name) => ({
  fontRegular: withOthers('Nunito-Regular'),
  fontMedium: withOthers('Nunito-SemiBold'),
  fontBold: withOthers('Nunito-Bold'),
  fontBlack: withOthers('Nunito-Black'),
  fontItalic: withOthers('Nunito-Italic'),
});
