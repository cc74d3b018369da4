const nameIn = (language: string, code: string) =>
  new Intl.DisplayNames([language], { type: 'region', fallback: 'none' }).of(code);

/** The name of a country by its two-letter code, in the language of the interface if that has one. */
export const countryName = (code: string, language: string): string =>
  nameIn(language, code) ?? nameIn('en', code) ?? code;
