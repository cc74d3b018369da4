/*
 * Builds the app with its gallery, serves it and drives it in Chromium for two figures: the
 * longest task while the gallery opens, and the slowest answer to a change of theme or language.
 * Both use the same server and browser but open pages of their own, and they run in turn, so that
 * one doesn't disturb the other.
 */
import { chromium, type Browser } from 'playwright-core';

import { launchOptions } from '../browser.ts';
import { buildWeb } from '../build.ts';
import type { Row } from './row.ts';
import { startServer } from './server.ts';
import { answerTime, best, longestTask } from './tasks.ts';

/** Opens the page that has every shared component, on a slow phone. The start of the app is measured by itself. */
async function openGallery(browser: Browser, url: string): Promise<number> {
  // Requests that a service worker handles would pass `page.route` by, and the script couldn't be
  // held.
  const page = await browser.newPage({ serviceWorkers: 'block' });
  await (await page.context().newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 });
  let send = () => {};
  const held = new Promise<void>((resolve) => {
    // The handler's promise stays open until `send` is called, which keeps the gallery's script
    // back while the rest of the app starts.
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

async function switchLooks(browser: Browser, url: string): Promise<number> {
  const page = await browser.newPage();
  await page.goto(`${url}/gallery`);
  await page.getByRole('heading', { name: 'Buttons' }).waitFor();
  await page.waitForTimeout(2000);
  let longest = 0;
  for (const name of ['Dark', 'Light', 'Français', 'עברית', 'English']) {
    const press = page.getByRole('button', { name, exact: true });
    // The button counts as having answered once its `aria-pressed` is "true"; the slowest of the
    // five is kept.
    longest = Math.max(longest, await answerTime(press, ({ ariaPressed }, is) => ariaPressed === is, 'true'));
    await page.waitForTimeout(500);
  }
  await page.close();
  return longest;
}

/** Whether pages answer at once while they open and while somebody chooses. */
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
    // The exact figure decides: 200.4 shows as 200 ms, yet misses a goal of 200.
    return { what, goal: `${goal} ms`, measured: `${Math.round(measured)} ms`, met: measured <= goal };
  };
  try {
    return [
      await row('longest task while the gallery opens, slow phone', 200, openGallery),
      await row('repainting in another theme or language', 100, switchLooks),
    ];
  } finally {
    await browser.close();
    await server.stop();
  }
}
