import { expect, vi } from 'vitest';

/** Milliseconds that the processor works for something in this process: the same however busy the machine is. */
export async function workFor(task: () => Promise<unknown>): Promise<number> {
  const before = process.cpuUsage();
  await task();
  const { user, system } = process.cpuUsage(before);
  return (user + system) / 1000;
}

interface Answer {
  said: string;
  time: number;
}

/**
 * Asks about both until the quickest answers take about as long, since what else goes on can only make an answer later. One
 * that tells something by its time never gets there.
 */
export async function expectAlike(
  ask: (who: string) => Promise<Answer>,
  known: string,
  unknown: string,
): Promise<void> {
  const answers: Record<string, Answer[]> = { [known]: [], [unknown]: [] };
  const quickest = (who: string) => Math.min(...answers[who]!.map(({ time }) => time));
  const round = async () => {
    for (const who of [known, unknown]) answers[who]!.push(await ask(who));
  };
  for (let rounds = 0; rounds < 4; rounds++) await round();
  await vi.waitFor(async () => {
    await round();
    expect(quickest(unknown) / quickest(known)).toBeGreaterThan(0.5);
  });
  expect(new Set(Object.values(answers).flatMap((all) => all.map(({ said }) => said))).size).toBe(1);
}
