import path from 'node:path';

import { backUp } from '../server/backup.ts';
import { placesOf, readSettings } from '../server/settings.ts';

const [into = 'backups'] = process.argv.slice(2);
try {
  const settings = readSettings();
  const { folder, files, missing } = await backUp(settings, path.resolve(into));
  const from = placesOf(settings);
  const shown = path.relative('', folder);
  console.log(
    `${shown} holds everything that was written in ${from.records} until now, with ${files - missing.length} files of ${from.files}.`,
  );
  console.log(`"npm run restore -- ${shown}" puts it back. Keep a copy on another disk.`);
  if (missing.length) console.log(`Not found, although records name them: ${missing.join(', ')}`);
} catch (error) {
  console.error(`There is no new backup: ${(error as Error).message}`);
  process.exitCode = 1;
}
