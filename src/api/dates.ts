import { fillText, getLanguage, getLocales, Strings } from '../i18n/index.ts';
import type { TextKey } from '../i18n/index.ts';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const isEnglish = (language: string) => language.startsWith('en');

const unixSeconds = (time: number) => Math.floor(time / SECOND);

/** Now, as records write it. */
export const getCurrentIsoDate = (): string => new Date().toISOString();

export const _getISODate = getCurrentIsoDate;

/** The `deleteTime` of a record that is deleted next. The two seconds leave that write its time. */
export const getNowTimeStamp = (): number => unixSeconds(Date.now() + 2 * SECOND);

/** The `deleteTime` of a journal in the bin: it can be restored for 30 days. */
export function get30DaysTimeStamp(): number {
  const date = new Date();
  date.setDate(date.getDate() + 30);
  return unixSeconds(date.getTime());
}

/** The days that are left to restore an account, by the time of its deletion. */
export function daysBetweenDates(deleted: string): number {
  const today = new Date().setHours(0, 0, 0, 0);
  return 30 - Math.floor((today - Date.parse(deleted)) / DAY);
}

const UNITS: readonly { length: number; text: TextKey }[] = [
  { length: DAY, text: 'daysAgo' },
  { length: HOUR, text: 'hoursAgo' },
  { length: MINUTE, text: 'minsAgo' },
];

/** How long ago something was. A clock that runs ahead, or a date that can't be read, gives "just now". */
export function get_time_diff(date: string | Date, now = Date.now()): string {
  const elapsed = now - new Date(date).getTime();
  const unit = UNITS.find(({ length }) => elapsed >= length);
  if (!unit) return Strings.justNow;
  return fillText(Strings[unit.text], { _: Math.floor(elapsed / unit.length) });
}

const formats = new Map<string, Intl.DateTimeFormat>();

/** Writes a time in the app's language; nothing for one that can't be read. Lists ask for the same form again and again. */
export function writeTime(date: string | Date, form: Intl.DateTimeFormatOptions): string {
  const time = new Date(date);
  if (isNaN(time.getTime())) return '';
  const key = `${getLanguage()} ${JSON.stringify(form)}`;
  const format = formats.get(key) ?? new Intl.DateTimeFormat(getLocales(), form);
  formats.set(key, format);
  return format.format(time).replace(/\s([AP]M)$/, (_, half: string) => ` ${half.toLowerCase()}`);
}

/** A moment's date as people write it in the app's language: "Jul 12, 2026, 6:05 am". */
export const momentDate = (date: string): string => writeTime(date, { dateStyle: 'medium', timeStyle: 'short' });

/** "9:12 am" */
export const timeOfDay = (date: string | Date): string => writeTime(date, { timeStyle: 'short' });

/** How many of each unit make the next one. */
const STEPS = [
  ['second', 60],
  ['minute', 60],
  ['hour', 24],
  ['day', 7],
  ['week', 4.345238095238096],
  ['month', 12],
  ['year', Infinity],
] as const;

const ages = new Map<string, Intl.RelativeTimeFormat>();

/** How the system words ages in the app's language. Browsers know most languages, and phones don't do it at all. */
function agesInWords(): Intl.RelativeTimeFormat | undefined {
  if (typeof Intl.RelativeTimeFormat !== 'function') return undefined;
  const language = getLanguage();
  const format = ages.get(language) ?? new Intl.RelativeTimeFormat(getLocales());
  ages.set(language, format);
  // Of some languages a system knows the name alone: it writes "-3 d".
  const knows = !isEnglish(format.resolvedOptions().locale) && !format.format(-3, 'day').startsWith('-');
  return isEnglish(language) || knows ? format : undefined;
}

/** How long ago something was, in its largest unit: "3 weeks ago". */
export function timeAgo(date: string, now = Date.now()): string {
  const seconds = (now - Date.parse(date)) / SECOND;
  if (isNaN(seconds)) return '';
  // The clock of a device may run behind that of the server.
  if (seconds < 10 && seconds > -HOUR / SECOND) return Strings.justNow;
  let count = Math.abs(seconds);
  const [unit] = STEPS.find(([, most]) => count < most || !(count /= most))!;
  const whole = Math.floor(count);
  const format = agesInWords();
  // In Hebrew, "a week ago" comes with the number behind it.
  if (format) return format.format(seconds > 0 ? -whole : whole, unit).replace(/ \(\P{L}*\)$/u, '');
  // The tables have words for as long as a week.
  if (!isEnglish(getLanguage())) return seconds * SECOND < 7 * DAY ? get_time_diff(date, now) : dayOf(date);
  const words = `${whole} ${unit}${whole > 1 ? 's' : ''}`;
  return seconds > 0 ? `${words} ago` : `in ${words}`;
}

/** A day as "Jul 12, 2026". */
export const dayOf = (date: string): string => writeTime(date, { dateStyle: 'medium' });

/** The day and time that a page of the editor shows: "Tue 14 Jul 2026 • 9:20 am". */
export function pageDate(date: Date): string {
  const whole = { weekday: 'short', day: '2-digit', month: 'short', year: 'numeric' } as const;
  const { weekday, day, month, year } = whole;
  // Other languages have an order and signs of their own.
  const words = isEnglish(new Intl.DateTimeFormat(getLocales()).resolvedOptions().locale)
    ? [{ weekday }, { day }, { month }, { year }].map((form) => writeTime(date, form)).join(' ')
    : writeTime(date, whole);
  return `${words} • ${timeOfDay(date)}`;
}
