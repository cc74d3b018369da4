import { Worker } from 'node:worker_threads';

import { Refusal } from '../errors.ts';

const timeout = 20_000;

/**
 * The filled lines of a list that somebody has made with a spreadsheet program. It is read in a thread of its own, which
 * may neither take long nor much room.
 */
export async function readTable(bytes: Uint8Array): Promise<string[][]> {
  const thread = new Worker(new URL('./reader.ts', import.meta.url), {
    workerData: bytes,
    resourceLimits: { maxOldGenerationSizeMb: 256 },
  });
  const rows = await new Promise<string[][] | undefined>((resolve) => {
    const late = setTimeout(() => resolve(undefined), timeout);
    // While code is watched for changes, threads also tell which files they load.
    thread.on('message', (message: string[][] | object) => Array.isArray(message) && resolve(message));
    thread.once('error', () => resolve(undefined));
    thread.once('exit', () => {
      clearTimeout(late);
      resolve(undefined);
    });
  });
  await thread.terminate();
  const filled = rows?.filter((row) => row.some(Boolean)) ?? [];
  if (!filled.length) throw new Refusal('badInput', 'this file holds no list');
  return filled;
}
