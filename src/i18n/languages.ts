import type { Texts } from './tables/en.ts';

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
  /** Fetches the texts when they are wanted. A language without any reads English. */
  load?: () => Promise<{ default: Partial<Texts> }>;
}

type Options = Partial<Pick<Language, 'rightToLeft' | 'atStart' | 'load'>>;

const language = (code: string, name: string, ownName: string, flag: string, options: Options = {}): Language => ({
  code,
  name,
  ownName,
  flag,
  rightToLeft: false,
  atStart: true,
  ...options,
});

/** The languages that people can pick, in the order of their English names. */
export const LANGUAGES: readonly Language[] = [
  language('af', 'Afrikaans', 'Afrikaans', 'ZA', { atStart: false }),
  language('ar', 'Arabic', 'العربية', 'SA', { rightToLeft: true }),
  language('bn', 'Bengali', 'বাংলা', 'BD'),
  language('hr', 'Croatian', 'Hrvatski', 'HR'),
  language('cs', 'Czech', 'Čeština', 'CZ'),
  language('da', 'Danish', 'Dansk', 'DK'),
  language('nl', 'Dutch', 'Nederlands', 'NL'),
  language('en-uk', 'English (UK)', 'English (UK)', 'GB', { atStart: false }),
  language('en-us', 'English (US)', 'English (US)', 'US', { atStart: false }),
  language('tl', 'Filipino', 'Filipino', 'PH'),
  language('fi', 'Finnish', 'Suomi', 'FI'),
  language('fr', 'French', 'Français', 'FR', { load: () => import('./tables/fr.ts') }),
  language('de', 'German', 'Deutsch', 'DE'),
  language('el', 'Greek', 'Ελληνικά', 'GR'),
  language('gu', 'Gujarati', 'ગુજરાતી', 'IN', { atStart: false }),
  language('ht', 'Haitian Creole', 'Kreyòl ayisyen', 'HT'),
  language('ha', 'Hausa', 'Hausa', 'NG'),
  language('haw', 'Hawaiian', 'ʻŌlelo Hawaiʻi', 'US'),
  language('he', 'Hebrew', 'עברית', 'IL', { rightToLeft: true, load: () => import('./tables/he.ts') }),
  language('hi', 'Hindi', 'हिन्दी', 'IN'),
  language('hmn', 'Hmong', 'Hmoob', 'LA'),
  language('ig', 'Igbo', 'Igbo', 'NG'),
  language('id', 'Indonesian', 'Bahasa Indonesia', 'ID'),
  language('ga', 'Irish', 'Gaeilge', 'IE'),
  language('it', 'Italian', 'Italiano', 'IT'),
  language('ja', 'Japanese', '日本語', 'JP'),
  language('ko', 'Korean', '한국어', 'KR'),
  language('lo', 'Lao', 'ລາວ', 'LA'),
  language('lt', 'Lithuanian', 'Lietuvių', 'LT'),
  language('lg', 'Luganda', 'Luganda', 'UG', { atStart: false }),
  language('mr', 'Marathi', 'मराठी', 'IN', { atStart: false }),
  language('no', 'Norwegian', 'Norsk', 'NO'),
  language('pl', 'Polish', 'Polski', 'PL'),
  language('pt', 'Portuguese', 'Português', 'PT'),
  language('pa', 'Punjabi', 'ਪੰਜਾਬੀ', 'IN'),
  language('ru', 'Russian', 'Русский', 'RU'),
  language('es', 'Spanish', 'Español', 'ES'),
  language('sw', 'Swahili', 'Kiswahili', 'KE'),
  language('sv', 'Swedish', 'Svenska', 'SE'),
  language('ta', 'Tamil', 'தமிழ்', 'IN', { atStart: false }),
  language('te', 'Telugu', 'తెలుగు', 'IN'),
  language('th', 'Thai', 'ไทย', 'TH'),
  language('tr', 'Turkish', 'Türkçe', 'TR'),
  language('uk', 'Ukrainian', 'Українська', 'UA'),
  language('ur', 'Urdu', 'اردو', 'PK', { rightToLeft: true }),
  language('vi', 'Vietnamese', 'Tiếng Việt', 'VN'),
  language('cy', 'Welsh', 'Cymraeg', 'GB-WLS'),
  language('yo', 'Yoruba', 'Yorùbá', 'NG'),
  language('zu', 'Zulu', 'isiZulu', 'ZA'),
];

/** Accounts may name a language by the id of its record ("NAREVOLANGUAGE-FR"). */
export function findLanguage(code: string): Language | undefined {
  const plain = code.toLowerCase().replace('narevolanguage-', '');
  return LANGUAGES.find((entry) => entry.code === plain);
}

export const isRightToLeft = (code: string): boolean => findLanguage(code)?.rightToLeft ?? false;

/** Other names under which devices know languages of ours. */
const DEVICE_NAMES: Record<string, string> = { nb: 'no', nn: 'no', fil: 'tl', iw: 'he', in: 'id' };

/** The language to begin with on a device set to the given one ("fr-CA"), while nobody has chosen any. */
export function languageForDevice(deviceLanguage: string): string {
  const name = deviceLanguage.toLowerCase().split(/[-_]/)[0] ?? '';
  const found = findLanguage(DEVICE_NAMES[name] ?? name);
  return found?.atStart ? found.code : 'en';
}
