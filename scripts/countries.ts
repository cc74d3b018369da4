/** Writes down the names of countries in all languages of the app, for phones. To be run once a language has joined. */
import { readdirSync, writeFileSync } from 'node:fs';
import { getCountries } from 'libphonenumber-js/min';

const codes = [...getCountries()].sort();
const names = Object.fromEntries(
  readdirSync('src/i18n/tables').flatMap((file) => {
    const language = file.replace('.ts', '');
    if (language === 'englishes') return [];
    const known = new Intl.DisplayNames([language], { type: 'region', fallback: 'none' });
    // Node knows some languages by name only.
    if (language !== 'en' && known.resolvedOptions().locale.startsWith('en')) return [];
    return [[language, codes.map((code) => known.of(code) ?? '').join(';')]];
  }),
);
writeFileSync(
  'src/device/countryTable.ts',
  `/** The names of countries by the language, in the order of their codes. \`scripts/countries.ts\` writes them. */
export const codes = '${codes.join(' ')}';
export const names: Partial<Record<string, string>> = ${JSON.stringify(names)};
`,
);
