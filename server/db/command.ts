import type { Settings } from '../settings.ts';
import { startEmbedded } from './embedded.ts';
import { openDatabase, type Database } from './index.ts';

/** Lets a command work on the database of the settings, beside a running server or without one. */
export async function withDatabase<Result>(
  { databaseUrl, dataFolder }: Pick<Settings, 'databaseUrl' | 'dataFolder'>,
  work: (db: Database) => Promise<Result>,
): Promise<Result> {
  const embedded = databaseUrl ? undefined : await startEmbedded(`${dataFolder}/postgres`);
  const db = openDatabase(databaseUrl ?? embedded!.url, { timeout: 0 });
  try {
    return await work(db);
  } finally {
    await db.close();
    await embedded?.stop();
  }
}
