import { chromium, type BrowserContext, type CDPSession, type Page } from 'playwright-core';

import { large } from '../../server/seed/large.ts';
import { launchOptions } from '../browser.ts';
import { buildWeb } from '../build.ts';
import type { Row } from './row.ts';
import { startServer } from './server.ts';

/** A middling phone on a mobile network. */
const slowness = 4;
const network = { offline: false, latency: 100, downloadThroughput: (9e6 / 8) | 0, uploadThroughput: (3e6 / 8) | 0 };
/** Others may use the machine as well: the best of several turns tells what the app can do. */
const turns = 3;

interface Start {
  milliseconds: number;
  script: number;
}

async function slow(context: BrowserContext, page: Page): Promise<CDPSession> {
  const session = await context.newCDPSession(page);
  await session.send('Network.enable');
  await session.send('Network.emulateNetworkConditions', network);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowness });
  return session;
}

/** From the request for the page until a journal of the list can be pressed. */
async function open(context: BrowserContext, url: string, offline = false): Promise<Start> {
  const page = await context.newPage();
  const session = await slow(context, page);
  const scripts = new Set<string>();
  let script = 0;
  session.on('Network.responseReceived', ({ requestId, type }) => void (type === 'Script' && scripts.add(requestId)));
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => void (scripts.has(requestId) && (script += encodedDataLength)));
  await context.setOffline(offline);
  const began = performance.now();
  await page.goto(url, { waitUntil: 'commit' });
  await page.waitForFunction(() => !document.getElementById('launch') && document.querySelector('[role=main] [role=link]'), undefined, {
    polling: 'raf',
  });
  const start = { milliseconds: performance.now() - began, script };
  // The browser keeps the app's files once it has nothing better to do.
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  if (!offline) await page.evaluate(async () => void (await navigator.serviceWorker.ready));
  await page.waitForTimeout(2000);
  await context.setOffline(false);
  await page.close();
  return start;
}

const seconds = (milliseconds: number) => `${(milliseconds / 1000).toFixed(2)} s`;

/** How long somebody waits for their journals, and how much code that takes. */
export async function app(): Promise<Row[]> {
  await buildWeb();
  const server = await startServer();
  const browser = await chromium.launch(launchOptions);
  const best = { cold: Infinity, warm: Infinity, offline: Infinity, script: Infinity };
  const note = (kind: 'cold' | 'warm' | 'offline', { milliseconds }: Start) => (best[kind] = Math.min(best[kind], milliseconds));
  try {
    const first = await browser.newContext();
    const { email, password } = large;
    const entered = await first.request.post(`${server.url}/api/auth/sign-in/email`, { data: { email, password } });
    if (!entered.ok()) throw new Error(`nobody could sign in: ${await entered.text()}`);
    await open(first, server.url);
    const storageState = await first.storageState();
    await first.close();

    for (let turn = 0; turn < turns; turn++) {
      const context = await browser.newContext({ storageState });
      const cold = await open(context, server.url);
      note('cold', cold);
      best.script = Math.min(best.script, cold.script);
      note('warm', await open(context, server.url));
      note('offline', await open(context, server.url, true));
      await context.close();
    }
  } finally {
    await browser.close();
    await server.stop();
  }
  const row = (what: string, goal: number, measured: number): Row => ({
    what,
    goal: seconds(goal),
    measured: seconds(measured),
    met: measured <= goal,
  });
  const kibibytes = best.script / 1024;
  return [
    { what: 'JavaScript until the journal list is usable', goal: '350 KiB', measured: `${kibibytes.toFixed(0)} KiB`, met: kibibytes <= 350 },
    row('cold start, slow phone and network', 2500, best.cold),
    row('warm start', 1000, best.warm),
    row('start without a network', 1000, best.offline),
  ];
}
