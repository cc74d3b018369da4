import { getLocales } from 'expo-localization';

/** The language that the device or browser is set to, such as "fr-CA". */
export const deviceLanguage = (): string => getLocales()[0]?.languageTag ?? 'en';

/** The country that the device or browser is set to, by its two-letter code. */
export const deviceRegion = (): string | undefined => getLocales()[0]?.regionCode ?? undefined;
