import type { Texts } from './tables/en.ts';
import englishes from './tables/englishes.ts';

export interface Language {
  /** What settings, accounts and the device's memory hold. */
  code: string;
  name: string;
  ownName: string;
  /** Country or region whose flag stands beside the name (ISO 3166). */
  flag: string;
  rightToLeft: boolean;
  /** A device set to this language starts in it; the others wait until someone picks them. */
  atStart: boolean;
  /** Fetches the texts when they are wanted. What a table lacks is English. */
  load: () => Promise<{ default: Partial<Texts> }>;
}

type Options = Pick<Language, 'load'> & Partial<Pick<Language, 'rightToLeft' | 'atStart'>>;

const language = (code: string, name: string, ownName: string, flag: string, options: Options): Language => ({
  code,
  name,
  ownName,
  flag,
  rightToLeft: false,
  atStart: true,
  ...options,
});

/** So few words that nobody has to fetch them. */
const ofEnglish = () => Promise.resolve({ default: englishes });

/** The languages that people can pick, in the order of their English names. */
export const LANGUAGES: readonly Language[] = [
  language('af', 'Afrikaans', 'Afrikaans', 'ZA', { atStart: false, load: () => import('./tables/af.ts') }),
  language('ar', 'Arabic', 'العربية', 'SA', { rightToLeft: true, load: () => import('./tables/ar.ts') }),
  language('bn', 'Bengali', 'বাংলা', 'BD', { load: () => import('./tables/bn.ts') }),
  language('hr', 'Croatian', 'Hrvatski', 'HR', { load: () => import('./tables/hr.ts') }),
  language('cs', 'Czech', 'Čeština', 'CZ', { load: () => import('./tables/cs.ts') }),
  language('da', 'Danish', 'Dansk', 'DK', { load: () => import('./tables/da.ts') }),
  language('nl', 'Dutch', 'Nederlands', 'NL', { load: () => import('./tables/nl.ts') }),
  language('en-uk', 'English (UK)', 'English (UK)', 'GB', { atStart: false, load: ofEnglish }),
  language('en-us', 'English (US)', 'English (US)', 'US', { atStart: false, load: ofEnglish }),
  language('tl', 'Filipino', 'Filipino', 'PH', { load: () => import('./tables/tl.ts') }),
  language('fi', 'Finnish', 'Suomi', 'FI', { load: () => import('./tables/fi.ts') }),
  language('fr', 'French', 'Français', 'FR', { load: () => import('./tables/fr.ts') }),
  language('de', 'German', 'Deutsch', 'DE', { load: () => import('./tables/de.ts') }),
  language('el', 'Greek', 'Ελληνικά', 'GR', { load: () => import('./tables/el.ts') }),
  language('gu', 'Gujarati', 'ગુજરાતી', 'IN', { atStart: false, load: () => import('./tables/gu.ts') }),
  language('ht', 'Haitian Creole', 'Kreyòl ayisyen', 'HT', { load: () => import('./tables/ht.ts') }),
  language('ha', 'Hausa', 'Hausa', 'NG', { load: () => import('./tables/ha.ts') }),
  language('haw', 'Hawaiian', 'ʻŌlelo Hawaiʻi', 'US', { load: () => import('./tables/haw.ts') }),
  language('he', 'Hebrew', 'עברית', 'IL', { rightToLeft: true, load: () => import('./tables/he.ts') }),
  language('hi', 'Hindi', 'हिन्दी', 'IN', { load: () => import('./tables/hi.ts') }),
  language('hmn', 'Hmong', 'Hmoob', 'LA', { load: () => import('./tables/hmn.ts') }),
  language('ig', 'Igbo', 'Igbo', 'NG', { load: () => import('./tables/ig.ts') }),
  language('id', 'Indonesian', 'Bahasa Indonesia', 'ID', { load: () => import('./tables/id.ts') }),
  language('ga', 'Irish', 'Gaeilge', 'IE', { load: () => import('./tables/ga.ts') }),
  language('it', 'Italian', 'Italiano', 'IT', { load: () => import('./tables/it.ts') }),
  language('ja', 'Japanese', '日本語', 'JP', { load: () => import('./tables/ja.ts') }),
  language('ko', 'Korean', '한국어', 'KR', { load: () => import('./tables/ko.ts') }),
  language('lo', 'Lao', 'ລາວ', 'LA', { load: () => import('./tables/lo.ts') }),
  language('lt', 'Lithuanian', 'Lietuvių', 'LT', { load: () => import('./tables/lt.ts') }),
  language('lg', 'Luganda', 'Luganda', 'UG', { atStart: false, load: () => import('./tables/lg.ts') }),
  language('mr', 'Marathi', 'मराठी', 'IN', { atStart: false, load: () => import('./tables/mr.ts') }),
  language('no', 'Norwegian', 'Norsk', 'NO', { load: () => import('./tables/no.ts') }),
  language('pl', 'Polish', 'Polski', 'PL', { load: () => import('./tables/pl.ts') }),
  language('pt', 'Portuguese', 'Português', 'PT', { load: () => import('./tables/pt.ts') }),
  language('pa', 'Punjabi', 'ਪੰਜਾਬੀ', 'IN', { load: () => import('./tables/pa.ts') }),
  language('ru', 'Russian', 'Русский', 'RU', { load: () => import('./tables/ru.ts') }),
  language('es', 'Spanish', 'Español', 'ES', { load: () => import('./tables/es.ts') }),
  language('sw', 'Swahili', 'Kiswahili', 'KE', { load: () => import('./tables/sw.ts') }),
  language('sv', 'Swedish', 'Svenska', 'SE', { load: () => import('./tables/sv.ts') }),
  language('ta', 'Tamil', 'தமிழ்', 'IN', { atStart: false, load: () => import('./tables/ta.ts') }),
  language('te', 'Telugu', 'తెలుగు', 'IN', { load: () => import('./tables/te.ts') }),
  language('th', 'Thai', 'ไทย', 'TH', { load: () => import('./tables/th.ts') }),
  language('tr', 'Turkish', 'Türkçe', 'TR', { load: () => import('./tables/tr.ts') }),
  language('uk', 'Ukrainian', 'Українська', 'UA', { load: () => import('./tables/uk.ts') }),
  language('ur', 'Urdu', 'اردو', 'PK', { rightToLeft: true, load: () => import('./tables/ur.ts') }),
  language('vi', 'Vietnamese', 'Tiếng Việt', 'VN', { load: () => import('./tables/vi.ts') }),
  language('cy', 'Welsh', 'Cymraeg', 'GB-WLS', { load: () => import('./tables/cy.ts') }),
  language('yo', 'Yoruba', 'Yorùbá', 'NG', { load: () => import('./tables/yo.ts') }),
  language('zu', 'Zulu', 'isiZulu', 'ZA', { load: () => import('./tables/zu.ts') }),
];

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
