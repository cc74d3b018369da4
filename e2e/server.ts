import { rmSync } from 'node:fs';
import { mkdtemp } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { buildWeb } from '../scripts/build.ts';
import { startServer } from '../server/app.ts';
import { readSettings } from '../server/settings.ts';

/** The whole product with new data, for the browser tests; it leaves nothing behind. */
await buildWeb();
const folder = await mkdtemp(path.join(tmpdir(), 'narevo-e2e-'));
const running = await startServer(
  readSettings({ ...process.env, DATA_DIR: folder, DATABASE_URL: '', NODE_ENV: 'test' }),
);
console.log(`ready at ${running.url}`);

process.once('SIGTERM', () => {
  void running.stop().finally(() => {
    rmSync(folder, { recursive: true, force: true });
    process.exit(0);
  });
});
