/** Minutes, seconds and hundredths, as on a stopwatch: "00:05:32". */
export const recordTime = (milliseconds: number): string =>
  [milliseconds / 60_000, (milliseconds / 1000) % 60, (milliseconds / 10) % 100]
    .map((part) => String(Math.floor(part)).padStart(2, '0'))
    .join(':');
