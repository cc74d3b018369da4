import { spawn, type ChildProcess } from 'node:child_process';
import path from 'node:path';

/**
 * For working on Narevo: the server starts again when its code changes, and the app reloads in the browser or on
 * connected phones. `--android`, `--ios` and `--web` open the app there.
 */
const root = path.resolve(import.meta.dirname, '..');
const run = (args: string[]): ChildProcess => spawn(process.execPath, args, { cwd: root, stdio: 'inherit' });

const targets = process.argv.slice(2);
const watched = ['--watch-path=server', '--watch-path=schema', '--watch-path=src/graphql'];
const children = [
  run(['--watch', '--watch-preserve-output', ...watched, 'server/main.ts']),
  run([path.join('node_modules', 'expo', 'bin', 'cli'), 'start', ...(targets.length ? targets : ['--web'])]),
];

const stop = () => {
  for (const child of children) child.kill('SIGTERM');
};
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, stop);
for (const child of children) child.on('exit', stop);
