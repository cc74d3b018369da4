import { execSync, spawn } from 'node:child_process';
import { once } from 'node:events';
import path from 'node:path';

import { chromium } from 'playwright-core';

const onPath = (name: string) => {
  try {
    return execSync(`command -v ${name}`, { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim();
  } catch {
    return undefined;
  }
};

const named = process.env['CHROMIUM'] as string | undefined;
/** The one without a window starts in a third of the time. */
const known = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];
const find = () => named ?? known.map(onPath).find(Boolean);
const optionsFor = (executablePath: string | undefined) => ({ ...(executablePath && { executablePath }) });

const ofTheMachine = find();

/** Starts the browser that the machine has; without one, Playwright takes its own. */
export const launchOptions = optionsFor(ofTheMachine);

/**
 * Where the browser lies that measures: the one without a window, which Playwright brings, if it is there. A whole one
 * takes twice as long for the same page, so that numbers of both say nothing about each other.
 */
export async function browserProgram(): Promise<string> {
  if (named) return named;
  try {
    const server = await chromium.launchServer();
    const { spawnfile } = server.process();
    await server.close();
    return spawnfile;
  } catch (error) {
    if (ofTheMachine) return ofTheMachine;
    throw error;
  }
}

const starts = async (): Promise<boolean> => {
  try {
    await (await chromium.launch({ ...optionsFor(find()), timeout: 120_000 })).close();
    return true;
  } catch {
    return false;
  }
};

const playwright = path.resolve(import.meta.dirname, '../node_modules/@playwright/test/cli.js');
const packages =
  'apt-get update -qq && apt-get install -y -qq --no-install-recommends chromium-headless-shell fonts-noto-core';

/** Makes sure that a browser starts: the one that is there, else Playwright's own, else the system's package. */
export async function provideBrowser(): Promise<boolean> {
  if (await starts()) return true;
  if (named) return false;
  console.log('Installing a browser for the tests (once) …');
  const mayInstall = process.getuid?.() === 0 && onPath('apt-get');
  const ways = [
    [process.execPath, playwright, 'install', '--only-shell', 'chromium'],
    ...(mayInstall ? [['sh', '-c', packages]] : []),
  ] as [string, ...string[]][];
  for (const [program, ...args] of ways) {
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive', PLAYWRIGHT_DOWNLOAD_CONNECTION_TIMEOUT: '10000' };
    await once(spawn(program, args, { stdio: 'ignore', env }), 'exit');
    if (await starts()) return true;
  }
  return false;
}
