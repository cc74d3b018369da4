import type { languageNames } from './languageNames.ts';
import type { Texts } from './tables/en.ts';
import englishes from './tables/englishes.ts';

export interface Language {
  /** What settings, accounts and the device's memory hold. */
  code: string;
  rightToLeft: boolean;
  /** A device set to this language starts in it; the others wait until someone picks them. */
  atStart: boolean;
  /** Fetches the texts when they are wanted. What a table lacks is English. */
  load: () => Promise<{ default: Partial<Texts> }>;
}

type Options = Pick<Language, 'load'> & Partial<Language>;

/** So few words that nobody has to fetch them. */
const ofEnglish = () => Promise.resolve({ default: englishes });

/** Their names stand apart: the first page needs none of them. */
const languages: Record<keyof typeof languageNames, Options> = {
  af: { atStart: false, load: () => import('./tables/af.ts') },
  ar: { rightToLeft: true, load: () => import('./tables/ar.ts') },
  bn: { load: () => import('./tables/bn.ts') },
  hr: { load: () => import('./tables/hr.ts') },
  cs: { load: () => import('./tables/cs.ts') },
  da: { load: () => import('./tables/da.ts') },
  nl: { load: () => import('./tables/nl.ts') },
  'en-uk': { atStart: false, load: ofEnglish },
  'en-us': { atStart: false, load: ofEnglish },
  tl: { load: () => import('./tables/tl.ts') },
  fi: { load: () => import('./tables/fi.ts') },
  fr: { load: () => import('./tables/fr.ts') },
  de: { load: () => import('./tables/de.ts') },
  el: { load: () => import('./tables/el.ts') },
  gu: { atStart: false, load: () => import('./tables/gu.ts') },
  ht: { load: () => import('./tables/ht.ts') },
  ha: { load: () => import('./tables/ha.ts') },
  haw: { load: () => import('./tables/haw.ts') },
  he: { rightToLeft: true, load: () => import('./tables/he.ts') },
  hi: { load: () => import('./tables/hi.ts') },
  hmn: { load: () => import('./tables/hmn.ts') },
  ig: { load: () => import('./tables/ig.ts') },
  id: { load: () => import('./tables/id.ts') },
  ga: { load: () => import('./tables/ga.ts') },
  it: { load: () => import('./tables/it.ts') },
  ja: { load: () => import('./tables/ja.ts') },
  ko: { load: () => import('./tables/ko.ts') },
  lo: { load: () => import('./tables/lo.ts') },
  lt: { load: () => import('./tables/lt.ts') },
  lg: { atStart: false, load: () => import('./tables/lg.ts') },
  mr: { atStart: false, load: () => import('./tables/mr.ts') },
  no: { load: () => import('./tables/no.ts') },
  pl: { load: () => import('./tables/pl.ts') },
  pt: { load: () => import('./tables/pt.ts') },
  pa: { load: () => import('./tables/pa.ts') },
  ru: { load: () => import('./tables/ru.ts') },
  es: { load: () => import('./tables/es.ts') },
  sw: { load: () => import('./tables/sw.ts') },
  sv: { load: () => import('./tables/sv.ts') },
  ta: { atStart: false, load: () => import('./tables/ta.ts') },
  te: { load: () => import('./tables/te.ts') },
  th: { load: () => import('./tables/th.ts') },
  tr: { load: () => import('./tables/tr.ts') },
  uk: { load: () => import('./tables/uk.ts') },
  ur: { rightToLeft: true, load: () => import('./tables/ur.ts') },
  vi: { load: () => import('./tables/vi.ts') },
  cy: { load: () => import('./tables/cy.ts') },
  yo: { load: () => import('./tables/yo.ts') },
  zu: { load: () => import('./tables/zu.ts') },
};

/** The languages that people can pick, in the order of their English names. */
export const LANGUAGES: readonly Language[] = Object.entries(languages).map(([code, options]) => ({
  code,
  rightToLeft: false,
  atStart: true,
  ...options,
}));

/** Accounts may name a language by the id of its record ("NAREVOLANGUAGE-FR"). */
export function findLanguage(code: string): Language | undefined {
  const plain = code.toLowerCase().replace('narevolanguage-', '');
  return LANGUAGES.find((entry) => entry.code === plain);
}

export const isRightToLeft = (code: string): boolean => findLanguage(code)?.rightToLeft ?? false;

/** Other names under which devices know languages of ours. */
const DEVICE_NAMES: Record<string, string> = { nb: 'no', nn: 'no', fil: 'tl', iw: 'he', in: 'id' };

/** The language that a device or browser means by "fr-CA". */
export function languageNamed(deviceLanguage: string): Language | undefined {
  const name = deviceLanguage.trim().toLowerCase().split(/[-_;]/)[0] ?? '';
  return findLanguage(DEVICE_NAMES[name] ?? name);
}

/** The language to begin with on a device set to the given one, while nobody has chosen any. */
export function languageForDevice(deviceLanguage: string): string {
  const found = languageNamed(deviceLanguage);
  return found?.atStart ? found.code : 'en';
}
