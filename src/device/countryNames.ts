import { codes, names } from './countryTable.ts';

const order = codes.split(' ');
const lists = new Map<string, string[]>();

/** Phones bring no names of countries along for apps to use. */
function listOf(language: string): string[] {
  const list = lists.get(language) ?? names[language]?.split(';') ?? [];
  lists.set(language, list);
  return list;
}

/** The name of a country by its two-letter code, in the language of the interface if that has one. */
export function countryName(code: string, language: string): string {
  const place = order.indexOf(code);
  return listOf(language)[place] || listOf('en')[place] || code;
}
