import { loseSecret } from '../server/accounts/secret.ts';
import { withDatabase } from '../server/db/command.ts';
import { placesOf, readSettings } from '../server/settings.ts';

try {
  const settings = readSettings();
  await withDatabase(settings, loseSecret);
  console.log(`The next start on ${placesOf(settings).records} takes the SECRET that it is given, and keeps it.`);
} catch (error) {
  console.error(`Nothing has changed: ${(error as Error).message}`);
  process.exitCode = 1;
}
