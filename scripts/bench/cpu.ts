import { readdirSync, readFileSync } from 'node:fs';

/** The system counts in hundredths of a second. */
const tick = 10;

/** Milliseconds that these processes, and all that they have started, have computed until now. Linux alone tells. */
export function computed(...roots: number[]): number {
  const processes = readdirSync('/proc').flatMap((name) => {
    if (!/^\d+$/.test(name)) return [];
    try {
      // The name of the program stands in parentheses and may hold anything.
      const fields = readFileSync(`/proc/${name}/stat`, 'utf8')
        .replace(/^.*\) /s, '')
        .split(' ')
        .map(Number);
      return [{ id: Number(name), parent: fields[1]!, ticks: fields.slice(11, 15).reduce((a, b) => a + b, 0) }];
    } catch {
      return []; // It has just ended.
    }
  });
  const among = new Set(roots);
  for (let before = 0; before !== among.size;) {
    before = among.size;
    for (const { id, parent } of processes) if (among.has(parent)) among.add(id);
  }
  return tick * processes.reduce((sum, { id, ticks }) => sum + (among.has(id) ? ticks : 0), 0);
}
