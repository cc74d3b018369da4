// Runs a command of the project on its own Node, installing first whatever is missing.
// This file must run on any recent Node; everything else runs on the one that the project brings.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import process from 'node:process';

const root = path.resolve(import.meta.dirname ?? path.dirname(new URL(import.meta.url).pathname), '..');
const lock = path.join(root, 'package-lock.json');
const mark = path.join(root, 'node_modules', '.installed');
const wanted = createHash('sha256').update(readFileSync(lock)).digest('hex');

const run = (program, args, options = {}) => {
  const done = spawnSync(program, args, { cwd: root, stdio: 'inherit', ...options });
  if (done.error) throw done.error;
  return done.status ?? 1;
};

if (!existsSync(mark) || readFileSync(mark, 'utf8') !== wanted) {
  console.log('Installing what is missing (once, about a minute) …');
  // A server may be running on what is there: an upgrade replaces what has changed, and nothing else.
  const how = existsSync(mark) ? ['install', '--no-save'] : ['ci'];
  rmSync(mark, { force: true });
  // In production npm would leave out what builds the app, and the Node that runs it.
  const status = run('npm', [...how, '--include=dev', '--no-audit', '--no-fund', '--loglevel=error'], {
    shell: process.platform === 'win32',
  });
  if (status !== 0) process.exit(status);
  writeFileSync(mark, wanted);
}

const node = path.join(root, 'node_modules', 'node', 'bin', process.platform === 'win32' ? 'node.exe' : 'node');
const [command, ...rest] = process.argv.slice(2);
const bin = path.join(root, 'node_modules', '.bin');
const env = {
  ...process.env,
  PATH: `${bin}${path.delimiter}${process.env.PATH}`,
  // Compiled code is kept: every command but the first starts in half the time.
  NODE_COMPILE_CACHE: path.join(root, 'node_modules', '.cache', 'node'),
};
// A backup needs what the server was started with. Programs that try things out keep away from a deployment's settings.
const isDeployed = ['start', 'build', 'backup', 'restore', 'newSecret'].some(
  (name) => command === `scripts/${name}.ts`,
);
const options = isDeployed && existsSync(path.join(root, '.env')) ? ['--env-file=.env'] : [];
const child = spawn(node, [...options, path.join(root, command), ...rest], { cwd: root, stdio: 'inherit', env });
child.on('exit', (code) => process.exit(code ?? 1));
// This one reaches the child through the terminal; here it only must not end this process first.
process.on('SIGINT', () => {});
process.on('SIGTERM', () => child.kill());
// Whoever ends npm ends its shell alone, of which nobody tells this process.
const shell = process.ppid;
if (process.env.npm_lifecycle_event) setInterval(() => process.ppid === shell || child.kill(), 500).unref();
