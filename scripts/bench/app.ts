import { chromium, type BrowserContext } from 'playwright-core';

import { large } from '../../server/seed/large.ts';
import { launchOptions } from '../browser.ts';
import { buildWeb } from '../build.ts';
import { bareBrowser } from './bareBrowser.ts';
import type { Row } from './row.ts';
import { startServer } from './server.ts';

/** A middling phone on a mobile network. */
const slowness = 4;
const network = { offline: false, latency: 100, downloadThroughput: (9e6 / 8) | 0, uploadThroughput: (3e6 / 8) | 0 };
/** Others may use the machine as well: the best of several turns tells what the app can do. */
const turns = 3;

/** A journal of the list can be pressed. */
const usable = () => !document.getElementById('launch') && document.querySelector('[role=main] [role=link]') !== null;

/** How many bytes of code the browser fetches until then. */
async function codeUntilUsable(context: BrowserContext, url: string): Promise<number> {
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Network.enable');
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowness });
  const scripts = new Set<string>();
  let bytes = 0;
  session.on('Network.responseReceived', ({ requestId, type }) => void (type === 'Script' && scripts.add(requestId)));
  session.on(
    'Network.loadingFinished',
    ({ requestId, encodedDataLength }) => void (scripts.has(requestId) && (bytes += encodedDataLength)),
  );
  await page.goto(url, { waitUntil: 'commit' });
  await page.waitForFunction(usable, undefined, { polling: 'raf' });
  const until = bytes;
  await page.close();
  return until;
}

/** Milliseconds until a journal that is pressed as soon as it is there looks pressed. */
async function firstPress(context: BrowserContext, url: string): Promise<number> {
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowness });
  await page.goto(url, { waitUntil: 'commit' });
  await page.waitForFunction(usable, undefined, { polling: 'raf' });
  const { x, y } = (await page.locator('[data-book]').first().boundingBox())!;
  await page.evaluate(() =>
    addEventListener('pointerdown', ({ timeStamp }) => (document.body.dataset['pressed'] = String(timeStamp)), true),
  );
  await page.mouse.move(x + 20, y + 20);
  await page.mouse.down();
  const answer = await page.waitForFunction(() => {
    const pressed = document.querySelector('[data-book]:active');
    const answers = pressed && Number(getComputedStyle(pressed).opacity) < 1;
    return answers && performance.now() - Number(document.body.dataset['pressed']);
  });
  const time = Number(await answer.jsonValue());
  await page.close();
  return time;
}

const seconds = (milliseconds: number) => `${(milliseconds / 1000).toFixed(2)} s`;

/** How long somebody waits for their journals, and how much code that takes. */
export async function app(): Promise<Row[]> {
  await buildWeb({ small: true });
  const server = await startServer();
  const browser = await chromium.launch(launchOptions);
  const best = { cold: Infinity, warm: Infinity, offline: Infinity };
  let code = 0;
  let press = Infinity;
  try {
    const first = await browser.newContext();
    const { email, password } = large;
    const entered = await first.request.post(`${server.url}/api/auth/sign-in/email`, { data: { email, password } });
    if (!entered.ok()) throw new Error(`nobody could sign in: ${await entered.text()}`);
    await codeUntilUsable(first, server.url);
    const storageState = await first.storageState();
    const fresh = await browser.newContext({ storageState });
    code = await codeUntilUsable(fresh, server.url);
    for (let turn = 0; turn < turns; turn++) press = Math.min(press, await firstPress(fresh, server.url));
    await browser.close();

    for (let turn = 0; turn < turns; turn++) {
      const bare = await bareBrowser(storageState);
      try {
        // Browsers keep the compiled code once somebody has come back, so the first return counts for nothing.
        for (const kind of ['cold', 'return', 'warm', 'offline'] as const) {
          const conditions = { slowness, network: { ...network, offline: kind === 'offline' } };
          const time = await bare.open(server.url, `(${usable.toString()})()`, conditions);
          if (kind !== 'return') best[kind] = Math.min(best[kind], time);
        }
      } finally {
        await bare.close();
      }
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
  const kibibytes = code / 1024;
  return [
    {
      what: 'JavaScript until the journal list is usable',
      goal: '250 KiB',
      measured: `${kibibytes.toFixed(0)} KiB`,
      met: kibibytes <= 250,
    },
    row('cold start, slow phone and network', 800, best.cold),
    row('warm start', 450, best.warm),
    row('start without a network', 500, best.offline),
    row('first press after a reload', 100, press),
  ];
}
