import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { rmSync } from 'node:fs';
import { mkdtemp } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { startServer } from '../server/app.ts';
import { readSettings } from '../server/settings.ts';
import { buildPhones } from './build.ts';

/** Bundles the app for iPhones and Android phones, and has both used against a real server with new data. */
const BUNDLES = buildPhones();
const root = path.resolve(import.meta.dirname, '..');
const folder = await mkdtemp(path.join(tmpdir(), 'narevo-phones-'));
const settings = { ...process.env, PORT: '0', DATA_DIR: folder, DATABASE_URL: '', NODE_ENV: 'test' };
const running = await startServer(readSettings(settings));
const tests = spawn(process.execPath, ['--test', '--test-force-exit', 'phone/*.test.ts'], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, BUNDLES, SERVER: running.url },
});
const [code] = (await once(tests, 'close')) as [number | null];
await running.stop();
rmSync(folder, { recursive: true, force: true });
process.exit(code ?? 1);
