import { watchNetwork } from './network';

/** Milliseconds after which something is asked for again: at first, and in the end. */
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

/**
 * Fetches a part of the app's code for as long as it takes, so that one that can't come costs nothing else. `onFailure`
 * hears of the first failure.
 */
export async function lazyImport<Module>(load: () => Promise<Module>, onFailure?: () => void): Promise<Module> {
  for (let time = shortest; ; time = Math.min(2 * time, longest))
    try {
      return await load();
    } catch (error) {
      if (time === shortest) onFailure?.();
      console.warn('Some code cannot be fetched yet.', error);
      await nextChance(time);
    }
}
