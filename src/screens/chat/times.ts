import { getLanguage, getLocales, type Texts } from '../../i18n/index.ts';

const formats = new Map<string, Intl.DateTimeFormat>();

function write(time: Date, options: Intl.DateTimeFormatOptions): string {
  const key = `${getLanguage()} ${JSON.stringify(options)}`;
  const format = formats.get(key) ?? new Intl.DateTimeFormat(getLocales(), options);
  formats.set(key, format);
  return format.format(time);
}

/** The day on which something was written: "Today", "Yesterday", then its date. */
export function dayName(created: string, { chatToday, chatYesterday }: Texts, now = new Date()): string {
  const time = new Date(created);
  const yesterday = new Date(now);
  yesterday.setDate(now.getDate() - 1);
  const isOn = (day: Date) => day.toDateString() === time.toDateString();
  if (isOn(now)) return chatToday;
  if (isOn(yesterday)) return chatYesterday;
  return write(time, { dateStyle: 'full' });
}

/** "9:12 am" */
export const timeOfDay = (created: string): string =>
  write(new Date(created), { timeStyle: 'short' }).replace(/\s([AP]M)$/, (_, half: string) => ` ${half.toLowerCase()}`);
