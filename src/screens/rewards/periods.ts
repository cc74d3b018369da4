import { fillText, Strings } from '../../i18n/index.ts';

export type Period = 'daily' | 'weekly' | 'monthly';

/** Milliseconds until a period ends, by the clock of the device: at midnight, on Sunday night, with the month. */
export function calculateRemainingTime(type: Period, now = new Date()): number {
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()];
  const ends = {
    daily: () => new Date(year, month, day + 1),
    weekly: () => new Date(year, month, day + 1 + ((7 - now.getDay()) % 7)),
    monthly: () => new Date(year, month + 1, 1),
  };
  return ends[type]().getTime() - now.getTime();
}

const minute = 60_000;

/** A time as "4d 14h 0m", in the app's language. */
export function wordRemaining(time: number, showDays: boolean): string {
  const minutes = Math.floor(time / minute);
  return fillText(showDays ? Strings.daysLeft : Strings.hoursLeft, {
    '{d}': Math.floor(minutes / 1440),
    '{h}': Math.floor((minutes % 1440) / 60),
    '{m}': minutes % 60,
  });
}

export interface LeaderboardEntry {
  id: string;
  name: string;
  balance: number;
}

/** The highest balance first. Equal ones share a rank, and the next lower one takes the next. */
export function ranked(entries: readonly LeaderboardEntry[]): (LeaderboardEntry & { rank: number })[] {
  const balances = [...new Set(entries.map(({ balance }) => balance))].sort((a, b) => b - a);
  return entries
    .map((entry) => ({ ...entry, rank: balances.indexOf(entry.balance) + 1 }))
    .sort((a, b) => a.rank - b.rank);
}
