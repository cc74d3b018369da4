import { getLocales } from 'expo-localization';

/** The language that the device or browser is set to, such as "fr-CA". */
export const deviceLanguage = (): string => getLocales()[0]?.languageTag ?? 'en';
