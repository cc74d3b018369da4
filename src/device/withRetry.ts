import { watchNetwork } from './network';

/** Milliseconds after which something is tried again: at first, and in the end. */
const shortest = 2_000;
const longest = 60_000;

/** Done after this time, or as soon as the device is connected again. */
const nextChance = (time: number): Promise<void> =>
  new Promise((resolve) => {
    let before: boolean | null = true;
    const end = () => {
      clearTimeout(timer);
      stop();
      resolve();
    };
    const timer = setTimeout(end, time);
    const stop = watchNetwork((connected) => {
      if (connected && before === false) end();
      before = connected;
    });
  });

/** Fetches something for as long as it takes. `onFailure` hears of the first failure. */
export async function withRetry<Result>(fetch: () => Promise<Result>, onFailure?: () => void): Promise<Result> {
  for (let time = shortest; ; time = Math.min(2 * time, longest))
    try {
      return await fetch();
    } catch (error) {
      if (time === shortest) onFailure?.();
      console.warn('Something cannot be fetched yet.', error);
      await nextChance(time);
    }
}
