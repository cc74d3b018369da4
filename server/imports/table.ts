import { Worker } from 'node:worker_threads';

import { mostInList } from '../../schema/teamImport.ts';
import { Refusal } from '../errors.ts';

const timeout = 20_000;

/**
 * The first columns of a list that somebody has made with a spreadsheet program, without its headings: a first line is one of
 * the people only where `isPerson` knows that for certain. It is read in a thread of its own, which
 * may neither take long nor much room.
 */
export async function readTable(bytes: Uint8Array, isPerson: (row: string[]) => boolean): Promise<string[][]> {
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
  const people = filled[0] && isPerson(filled[0]) ? filled : filled.slice(1);
  if (!people.length) throw new Refusal('badInput', 'this file holds no list');
  if (people.length > mostInList) throw new Refusal('tooLarge', 'there are too many people in this list');
  return people;
}
