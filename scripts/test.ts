/*
 * Runs each check as a Node process of its own and exits with 0 only if all of them passed. The
 * first group runs side by side; then the web app is built, and the phone and browser tests follow
 * one after the other. A failed check does not stop the later ones, since it resolves to an
 * outcome like any other.
 */
import { spawn } from 'node:child_process';
import path from 'node:path';

import { provideBrowser } from './browser.ts';
import { buildWeb } from './build.ts';

/** Everything that has to hold: types, lint, texts, unit and server tests, and what people do on phones and in a browser. */
const root = path.resolve(import.meta.dirname, '..');
/**
 * The file is a script inside `node_modules`, run by Node directly; the path is relative, so it
 * needs `root` as working directory.
 */
const tool = (name: string, file: string, ...args: string[]) => ({
  name,
  args: [path.join('node_modules', file), ...args],
});

interface Outcome {
  name: string;
  passed: boolean;
  seconds: number;
}

function run({ name, args }: { name: string; args: string[] }): Promise<Outcome> {
  const began = performance.now();
  return new Promise((resolve) => {
    const child = spawn(process.execPath, args, { cwd: root, env: { ...process.env, FORCE_COLOR: '0' } });
    // Output is kept until the end and printed in one go, or checks that run together would mix
    // their lines.
    let said = '';
    for (const stream of [child.stdout, child.stderr]) stream.on('data', (part: Buffer) => (said += part.toString()));
    // Unlike `exit`, `close` waits until both streams have ended, so no output is missing. A
    // process ended by a signal has the code null and counts as failed.
    child.on('close', (code) => {
      const seconds = (performance.now() - began) / 1000;
      process.stdout.write(
        `\n── ${name}: ${code === 0 ? 'passed' : 'FAILED'} in ${seconds.toFixed(0)} s\n${said.trim()}\n`,
      );
      resolve({ name, passed: code === 0, seconds });
    });
  });
}

async function inBrowser(): Promise<Outcome> {
  // The search for a browser began before the first checks and is awaited only here. Finding none
  // is a failed outcome, so the whole run fails too.
  if (await browser) return run(tool('browser tests', '@playwright/test/cli.js', 'test'));
  console.log('\n── browser tests: FAILED, no browser starts: install Chromium or Chrome, or name one in CHROMIUM');
  return { name: 'browser tests', passed: false, seconds: 0 };
}

// The checks that only read run beside each other; the browser tests want the machine for themselves.
const browser = provideBrowser();
const first = await Promise.all([
  run(tool('types', 'typescript-native/bin/tsc', '--noEmit')),
  run({ name: 'types of answers', args: ['scripts/types.ts', '--check'] }),
  run(tool('format', 'prettier/bin/prettier.cjs', '--check', '--log-level=warn', '.')),
  run(tool('lint', 'eslint/bin/eslint.js', '.', '--max-warnings=0')),
  run({ name: 'texts', args: ['scripts/check-texts.ts'] }),
  run(tool('code that nobody uses', 'knip/bin/knip.js', '--no-progress')),
  run(tool('unit and server tests', 'vitest/vitest.mjs', 'run')),
]);
await buildWeb();
const phones = await run({ name: 'phones', args: ['scripts/phones.ts'] });
const outcomes = [...first, phones, await inBrowser()];

const passed = outcomes.filter((outcome) => outcome.passed).length;
console.log(`\n${passed} passed, ${outcomes.length - passed} failed`);
process.exit(passed === outcomes.length ? 0 : 1);
