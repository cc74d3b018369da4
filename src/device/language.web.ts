/** The language that the browser is set to, such as "fr-CA". */
export const deviceLanguage = (): string => navigator.language || 'en';

/** The country that the browser is set to, by its two-letter code. */
export const deviceRegion = (): string | undefined => new Intl.Locale(deviceLanguage()).region;
