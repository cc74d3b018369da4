/** How many times longer the long text is. Work that grows with the square of the length shows by as much. */
const longer = 64;

/** Microseconds of processor time that it takes, which is the same however busy the machine is. */
function costOf(work: () => unknown): number {
  for (let times = 1; ; times *= 2) {
    const before = process.threadCpuUsage();
    for (let time = 0; time < times; time++) work();
    const { user, system } = process.threadCpuUsage(before);
    // The system counts in steps of some milliseconds.
    if (user + system > 40_000) return (user + system) / times;
  }
}

/**
 * How much more each letter costs in a long text than in a short one: 1 where the work grows with the length alone, and some
 * more for the memory that a long text needs.
 */
export function growth(work: (text: string) => unknown, part: string, length: number): number {
  const cost = (letters: number) => {
    const text = part.repeat(Math.ceil(letters / part.length));
    return Math.min(...[1, 2, 3].map(() => costOf(() => work(text))));
  };
  return cost(length) / cost(length / longer) / longer;
}
