import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { rmSync } from 'node:fs';
import { mkdtemp } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { parseArgs } from 'node:util';

import { startServer } from '../server/app.ts';
import { readSettings } from '../server/settings.ts';
import { buildPhones } from './build.ts';

/**
 * Bundles the app for iPhones and Android phones, and has both used against a real server with new data. With `--touches`
 * and a number of seconds, fingers touch whatever there is instead.
 */
const { touches, seed } = parseArgs({ options: { touches: { type: 'string' }, seed: { type: 'string' } } }).values;
const BUNDLES = buildPhones();
const root = path.resolve(import.meta.dirname, '..');
const folder = await mkdtemp(path.join(tmpdir(), 'narevo-phones-'));
const settings = { ...process.env, PORT: '0', DATA_DIR: folder, DATABASE_URL: '', NODE_ENV: 'test' };
const running = await startServer(readSettings(settings));
const run = async (...what: string[]) => {
  const env = { ...process.env, BUNDLES, SERVER: running.url };
  const [code] = (await once(spawn(process.execPath, what, { cwd: root, stdio: 'inherit', env }), 'close')) as [
    number | null,
  ];
  return code ?? 1;
};
const codes = touches
  ? ['ios', 'android'].map((system) => run('phone/touches.ts', system, touches, seed ?? String(Date.now() % 1000)))
  : [run('--test', '--test-force-exit', 'phone/*.test.ts')];
const code = Math.max(...(await Promise.all(codes)));
await running.stop();
rmSync(folder, { recursive: true, force: true });
process.exit(code);
