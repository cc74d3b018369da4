import { spawn } from 'node:child_process';
import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';

import type { BrowserContext } from 'playwright-core';
import { WebSocket } from 'ws';

import { browserProgram } from '../browser.ts';

type StorageState = Awaited<ReturnType<BrowserContext['storageState']>>;

export interface Conditions {
  /** How many times slower the processor is. */
  slowness: number;
  network: { offline: boolean; latency: number; downloadThroughput: number; uploadThroughput: number };
}

const asRoot = process.getuid?.() === 0 ? ['--no-sandbox'] : [];
const quiet = [
  '--headless',
  '--no-first-run',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
];

/**
 * A new browser that nobody debugs, for measuring time. Test drivers attach a debugger, for which the browser reads all
 * code of the app a second time, and that takes as long as running it.
 */
export async function bareBrowser({ cookies, origins }: StorageState) {
  const profile = await mkdtemp(path.join(tmpdir(), 'narevo-bench-'));
  const child = spawn(
    await browserProgram(),
    [...quiet, ...asRoot, `--user-data-dir=${profile}`, '--remote-debugging-port=0', 'about:blank'],
    { stdio: 'ignore', detached: true },
  );
  const ended = new Promise((resolve) => child.once('exit', resolve));
  const close = async () => {
    // What is found on the path may be a script that starts the browser.
    process.kill(-child.pid!);
    await ended;
    await rm(profile, { recursive: true, force: true, maxRetries: 5 });
  };

  try {
    const socket = new WebSocket(await pageAddress(profile));
    await new Promise((resolve, reject) => socket.once('open', resolve).once('error', reject));
    const answers = new Map<number, (result: unknown) => void>();
    socket.on('message', (data: Buffer) => {
      const { id, result } = JSON.parse(data.toString()) as { id?: number; result?: unknown };
      if (id !== undefined) answers.get(id)?.(result);
    });
    let last = 0;
    const send = <Result>(method: string, params: object = {}) =>
      new Promise<Result>((resolve) => {
        answers.set(++last, resolve as (result: unknown) => void);
        socket.send(JSON.stringify({ id: last, method, params }));
      });
    const ask = async <Value>(expression: string) =>
      (await send<{ result: { value: Value } }>('Runtime.evaluate', { expression, returnByValue: true })).result.value;

    await send('Network.setCookies', { cookies });
    for (const { origin, localStorage } of origins) {
      await send('Page.navigate', { url: `${origin}/health` });
      await sleep(500);
      await ask(`for (const { name, value } of ${JSON.stringify(localStorage)}) localStorage.setItem(name, value)`);
    }

    return {
      close,
      /** Milliseconds from the request for a page until `usable`, an expression, holds there. */
      open: async (url: string, usable: string, { slowness, network }: Conditions): Promise<number> => {
        await send('Page.navigate', { url: 'about:blank' });
        await sleep(300);
        await send('Network.emulateNetworkConditions', network);
        await send('Emulation.setCPUThrottlingRate', { rate: slowness });
        const began = performance.now();
        await send('Page.navigate', { url });
        // Asked rarely, so that asking doesn't hold the page up.
        while (!(await ask<boolean>(`Boolean(${usable})`))) {
          if (performance.now() - began > 60_000) throw new Error(`${url} is not usable within a minute`);
          await sleep(20);
        }
        const milliseconds = performance.now() - began;
        await send('Emulation.setCPUThrottlingRate', { rate: 1 });
        // The browser keeps the app's files once it has nothing better to do.
        await sleep(3000);
        return milliseconds;
      },
    };
  } catch (error) {
    await close();
    throw error;
  }
}

/** Where the browser's page can be talked to; the browser writes its port into its profile. */
async function pageAddress(profile: string): Promise<string> {
  for (let tries = 0; tries < 100; tries++) {
    await sleep(100);
    const ports = await readFile(path.join(profile, 'DevToolsActivePort'), 'utf8').catch(() => '');
    const port = ports.split('\n')[0];
    if (!port) continue;
    const targets = (await (await fetch(`http://127.0.0.1:${port}/json`)).json()) as {
      type: string;
      webSocketDebuggerUrl: string;
    }[];
    const page = targets.find(({ type }) => type === 'page');
    if (page) return page.webSocketDebuggerUrl;
  }
  throw new Error('the browser does not answer');
}
