import { chromium, type Browser, type Page } from 'playwright-core';

import { large } from '../../server/seed/large.ts';
import { launchOptions } from '../browser.ts';
import { buildWeb } from '../build.ts';
import type { Row } from './row.ts';
import { startServer } from './server.ts';

/** Others may use the machine as well: the best of several turns tells what the app can do. */
const turns = 3;

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** Microseconds for which the thread computed. */
  tdur?: number;
  args: { name?: string };
}

/**
 * The longest that the page could not answer while something was done, in milliseconds. Only the page's own work counts,
 * not the time for which the system let other programs run.
 */
async function longestTask(browser: Browser, page: Page, work: () => Promise<unknown>): Promise<number> {
  await browser.startTracing(page, { categories: ['toplevel'] });
  await work();
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] };
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid}:${tid}`;
  const pages = new Set(traceEvents.filter(({ args }) => args.name === 'CrRendererMain').map(threadOf));
  const tasks = traceEvents.filter((event) => event.name.endsWith('RunTask') && pages.has(threadOf(event)));
  if (!tasks.length) throw new Error('the browser tells nothing about the tasks of its pages');
  return Math.max(...tasks.map(({ tdur = 0 }) => tdur)) / 1000;
}

async function best(measure: () => Promise<number>): Promise<number> {
  let least = Infinity;
  for (let turn = 0; turn < turns; turn++) least = Math.min(least, await measure());
  return least;
}

const signIn = async (page: Page, url: string) => {
  const { email, password } = large;
  const entered = await page.request.post(`${url}/api/auth/sign-in/email`, { data: { email, password } });
  if (!entered.ok()) throw new Error(`nobody could sign in: ${await entered.text()}`);
};

/** Turns the wheel through the whole journal, far faster than anybody reads. */
async function scroll(browser: Browser, url: string): Promise<number> {
  const page = await browser.newPage();
  await signIn(page, url);
  await page.goto(`${url}/journals/${large.longJournal}`);
  const moment = page.getByRole('article').first();
  await moment.waitFor();
  await page.waitForTimeout(2000);
  const { x, width } = (await moment.boundingBox())!;
  await page.mouse.move(x + width / 2, 400);
  const place = () =>
    moment.evaluate((node) => {
      let list = node.parentElement;
      while (list && !list.scrollTop) list = list.parentElement;
      return list?.scrollTop ?? 0;
    });
  let reached = 0;
  const longest = await longestTask(browser, page, async () => {
    const end = performance.now() + 90_000;
    for (let at = -1; at !== reached && performance.now() < end;) {
      at = reached;
      for (let turn = 0; turn < 30; turn++) {
        await page.mouse.wheel(0, 4000);
        await page.waitForTimeout(16);
      }
      reached = await place();
    }
  });
  await page.close();
  // A moment with its picture is taller than this.
  if (reached < 2000 * 300) throw new Error(`the journal could only be read to ${reached}`);
  return longest;
}

/** Opens the page that has every shared component, on a slow phone. The start of the app is measured by itself. */
async function openGallery(browser: Browser, url: string): Promise<number> {
  const page = await browser.newPage({ serviceWorkers: 'block' });
  await (await page.context().newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 });
  let send = () => {};
  const held = new Promise<void>((resolve) => {
    void page.route(/\/Gallery-[^/]*\.js$/, (route) => {
      resolve();
      return new Promise<void>((done) => (send = () => done(route.continue())));
    });
  });
  await page.goto(`${url}/gallery`);
  await held;
  await page.waitForTimeout(1000);
  const longest = await longestTask(browser, page, async () => {
    send();
    await page.getByRole('heading', { name: 'Buttons' }).waitFor();
    await page.waitForTimeout(3000);
  });
  await page.close();
  return longest;
}

/** From a press until the page has been painted in the theme or language that it asks for. */
const repaint = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).evaluate(
    (button: HTMLElement) =>
      new Promise<number>((resolve) => {
        const began = performance.now();
        const look = () =>
          requestAnimationFrame(() => {
            if (button.ariaPressed !== 'true') look();
            // What comes after a frame's callbacks waits for its painting.
            else setTimeout(() => resolve(performance.now() - began));
          });
        button.click();
        look();
      }),
  );

async function switchLooks(browser: Browser, url: string): Promise<number> {
  const page = await browser.newPage();
  await page.goto(`${url}/gallery`);
  await page.getByRole('heading', { name: 'Buttons' }).waitFor();
  await page.waitForTimeout(2000);
  let longest = 0;
  for (const name of ['Dark', 'Light', 'Français', 'עברית', 'English']) {
    longest = Math.max(longest, await repaint(page, name));
    await page.waitForTimeout(500);
  }
  await page.close();
  return longest;
}

/** Whether pages answer at once while somebody scrolls and chooses. */
export async function smoothness(): Promise<Row[]> {
  const folder = await buildWeb({ name: 'gallery', settings: { EXPO_PUBLIC_GALLERY: '1' }, small: true });
  const server = await startServer({ WEB_DIR: folder });
  const browser = await chromium.launch(launchOptions);
  const row = async (
    what: string,
    goal: number,
    measure: (browser: Browser, url: string) => Promise<number>,
  ): Promise<Row> => {
    const measured = await best(() => measure(browser, server.url));
    return { what, goal: `${goal} ms`, measured: `${Math.round(measured)} ms`, met: measured <= goal };
  };
  try {
    return [
      await row('longest task while scrolling 2,000 moments', 50, scroll),
      await row('longest task while the gallery opens, slow phone', 200, openGallery),
      await row('repainting in another theme or language', 100, switchLooks),
    ];
  } finally {
    await browser.close();
    await server.stop();
  }
}
