/** Milliseconds that this device's clock runs ahead of the server's. */
let ahead = 0;
/** Milliseconds by which they may differ: an answer takes its time, too. */
const near = 60_000;

/** Compares the clocks by the "Date" of an answer that was just given. */
export function compareClocks(date: string | null): void {
  const difference = Date.now() - Date.parse(date ?? '');
  ahead = Math.abs(difference) > near ? difference : 0;
}

/** Now by the server's clock, for what stands among the words of others. */
export const serverNow = (): string => new Date(Date.now() - ahead).toISOString();
