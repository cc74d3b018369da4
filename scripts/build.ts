import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import {
  cpSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { availableParallelism } from 'node:os';
import path from 'node:path';
import { promisify } from 'node:util';
import { getHeapStatistics } from 'node:v8';
import { brotliCompress, constants, gzip } from 'node:zlib';

import { gigabytes } from '../server/memory.ts';
import { finish } from './finish.ts';

const root = path.resolve(import.meta.dirname, '..');
const week = 7 * 24 * 60 * 60 * 1000;

const files = (folder: string): string[] =>
  readdirSync(folder, { withFileTypes: true, recursive: true })
    .filter((entry) => entry.isFile())
    .map((entry) => path.join(entry.parentPath, entry.name))
    .sort();

/** What the app is made of; while it stays the same, the one of the last time serves. */
function sources(env: NodeJS.ProcessEnv): string {
  const hash = createHash('sha256');
  const single = [
    'app.config.ts',
    'app.json',
    'babel.config.cjs',
    'metro.config.cjs',
    'package-lock.json',
    'scripts/build.ts',
    'scripts/finish.ts',
    'scripts/pack.ts',
    'scripts/texts.ts',
  ].map((name) => path.join(root, name));
  const trees = ['src', 'schema', 'public'].map((name) => path.join(root, name)).filter(existsSync);
  for (const file of [...single, ...trees.flatMap(files)]) {
    if (/\.test\.tsx?$/.test(file)) continue;
    hash
      .update(`${path.relative(root, file)}\0`)
      .update(readFileSync(file))
      .update('\0');
  }
  for (const [name, value] of Object.entries(env).sort())
    if (name.startsWith('EXPO_PUBLIC_')) hash.update(`${name}=${value}\0`);
  return hash.digest('hex');
}

/** Files that compress are kept compressed, so that the server only hands them out. */
async function compress(folder: string): Promise<void> {
  const squeeze = [promisify(brotliCompress), promisify(gzip)] as const;
  await Promise.all(
    files(folder)
      .filter((file) => /\.(js|css|html|json|svg|ttf|txt)$/.test(file) && statSync(file).size > 1000)
      .map(async (file) => {
        const text = readFileSync(file);
        const small = {
          params: { [constants.BROTLI_PARAM_QUALITY]: 11, [constants.BROTLI_PARAM_SIZE_HINT]: text.length },
        };
        writeFileSync(`${file}.br`, await squeeze[0](text, small));
        writeFileSync(`${file}.gz`, await squeeze[1](text, { level: 9 }));
      }),
  );
}

/** Makes the app for these systems. It is made smaller afterwards, whole files at a time. */
function exportApp(platforms: readonly string[], folder: string, env: NodeJS.ProcessEnv, ...more: string[]): void {
  mkdirSync(path.dirname(folder), { recursive: true });
  const wanted = platforms.flatMap((platform) => ['--platform', platform]);
  // Each takes some hundred megabytes, and by itself there would be one for each processor.
  const workers = Math.max(1, Math.min(availableParallelism(), Math.floor(gigabytes / 2)));
  const done = spawnSync(
    process.execPath,
    [
      path.join(root, 'node_modules/expo/bin/cli'),
      'export',
      ...wanted,
      '--no-minify',
      ...['--max-workers', String(workers)],
      ...more,
      ...['--output-dir', folder],
    ],
    {
      cwd: root,
      encoding: 'utf8',
      env: { ...env, NODE_ENV: 'production', CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_DOTENV: '1' },
    },
  );
  if (done.status === 0) return;
  rmSync(folder, { recursive: true, force: true });
  // The system ends what takes too much, and says nothing.
  const lacksMemory = done.signal === 'SIGKILL' || done.stderr.includes('out of memory');
  throw new Error(
    lacksMemory
      ? 'The app could not be built, since that takes 2 GB of free memory. Build it on another machine by "npm run build", with the same EXPO_PUBLIC settings, and copy its folder dist/ here.'
      : `The app could not be built:\n${done.stdout}\n${done.stderr}`,
  );
}

/** The server that the phones' app of the tests is built for; they put the real one in its place. */
export const NO_SERVER = 'http://server.invalid';

/** Bundles the app for iPhones and Android phones, unless nothing has changed since the last time. Gives the folder. */
export function buildPhones(): string {
  const target = path.join(root, 'dist', 'phones');
  const mark = `${target}.source`;
  const env = { ...process.env, EXPO_PUBLIC_SERVER_URL: NO_SERVER };
  const wanted = sources(env);
  if (existsSync(mark) && existsSync(target) && readFileSync(mark, 'utf8') === wanted) return target;
  rmSync(target, { recursive: true, force: true });
  exportApp(['ios', 'android'], target, env, '--no-bytecode');
  writeFileSync(mark, wanted);
  return target;
}

/** Where the app lies that the server hands out, unless its settings name another folder. */
export const builtWeb = path.join(root, 'dist', 'web');

interface Build {
  /** The folder under "dist". Settings of its own go to a folder of its own. */
  name?: string;
  settings?: Record<string, string>;
  /**
   * Leaves out the code of packages that nothing uses, where there is memory for it. It takes several times as long, so it is
   * for those who serve many.
   */
  small?: boolean;
}

/** Bytes that Node has to allow itself for that, as it does with 4 GB of memory. */
const enoughToShake = 1800 * 1024 ** 2;
const shaking = { EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1', EXPO_UNSTABLE_TREE_SHAKING: '1' };

/** What a build is made of and where it lies, and whether it is there already. */
function planned({ name = 'web', settings = {}, small: wish = false }: Build) {
  const small = wish && getHeapStatistics().heap_size_limit >= enoughToShake;
  const target = path.join(root, 'dist', name);
  const mark = `${target}.source`;
  const env: NodeJS.ProcessEnv = { ...process.env, ...settings, ...(small && shaking) };
  const same = sources(env);
  const wanted = small ? `${same} small` : same;
  const there = existsSync(mark) && existsSync(target) && readFileSync(mark, 'utf8');
  return { target, mark, env, wanted, isThere: there === wanted || there === `${same} small` };
}

/** Builds the browser app unless nothing has changed since the last time. */
export async function buildWeb(build: Build = {}): Promise<string> {
  const { target, mark, env, wanted, isThere } = planned(build);
  if (isThere) return target;
  console.log('Building the app …');
  const fresh = `${target}.${process.pid}`;
  exportApp(['web'], fresh, env);
  const first = await finish(fresh);
  await compress(fresh);
  const size = first.reduce((sum, file) => sum + statSync(path.join(fresh, `${file}.br`)).size, 0);
  console.log(`Journals show after ${(size / 1024).toFixed(1)} KiB of code.`);
  // Pages opened before the change still ask for the files of former builds, for as long as somebody may leave them open.
  const before = path.join(target, '_expo');
  const wantedStill = (file: string) => statSync(file).isDirectory() || Date.now() - statSync(file).mtimeMs < week;
  if (existsSync(before))
    cpSync(before, path.join(fresh, '_expo'), {
      recursive: true,
      force: false,
      preserveTimestamps: true,
      filter: wantedStill,
    });
  // A server hands out these files all the while.
  const former = `${fresh}.former`;
  if (existsSync(target)) renameSync(target, former);
  renameSync(fresh, target);
  rmSync(former, { recursive: true, force: true });
  writeFileSync(mark, wanted);
  return target;
}

/** The same in a process of its own, for one that goes on for long: it would keep the memory that building takes. */
export function buildApart({ small = false }: Pick<Build, 'small'>): void {
  if (planned({ small }).isThere) return;
  const done = spawnSync(process.execPath, [import.meta.filename, ...(small ? [] : ['--quick'])], { stdio: 'inherit' });
  if (done.status !== 0) process.exit(1);
}

if (import.meta.main)
  await buildWeb({ small: !process.argv.includes('--quick') }).catch((error: Error) => {
    console.error(error.message);
    process.exit(1);
  });
