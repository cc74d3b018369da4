/*
 * Puts the backup named on the command line back where the settings keep records and files, and
 * reports both places.
 */
import path from 'node:path';

import { restore } from '../server/backup.ts';
import { placesOf, readSettings } from '../server/settings.ts';

const [folder] = process.argv.slice(2);
try {
  if (!folder) throw new Error('say which backup: npm run restore -- backups/…');
  const settings = readSettings();
  // A relative folder counts from the current directory.
  await restore(settings, path.resolve(folder));
  const { records, files } = placesOf(settings);
  console.log(`Everything is back, records in ${records} and files in ${files}. "npm start" serves it.`);
} catch (error) {
  console.error(`Nothing was restored: ${(error as Error).message}`);
  process.exitCode = 1;
}
