import { writeTime } from '../../api/dates.ts';
import type { Texts } from '../../i18n/index.ts';

/** The day on which something was written: "Today", "Yesterday", then its date. */
export function dayName(created: string, { chatToday, chatYesterday }: Texts, now = new Date()): string {
  const time = new Date(created);
  const yesterday = new Date(now);
  yesterday.setDate(now.getDate() - 1);
  const isOn = (day: Date) => day.toDateString() === time.toDateString();
  if (isOn(now)) return chatToday;
  if (isOn(yesterday)) return chatYesterday;
  return writeTime(time, { dateStyle: 'full' });
}
