import { chromium, type Browser, type Page } from 'playwright-core';

import { large } from '../../server/seed/large.ts';
import { launchOptions } from '../browser.ts';
import { buildWeb } from '../build.ts';
import type { Row } from './row.ts';
import { startServer } from './server.ts';
import { answerTime, best } from './tasks.ts';

const goal = 300;

const places = [
  {
    what: '1,000 people on a journal',
    path: `/journals/${large.sharedJournal}`,
    way: async (page: Page) => {
      await page.getByRole('button', { name: 'Share', exact: true }).click();
      return page.getByRole('button', { name: 'People with access' });
    },
  },
  {
    what: '5,000 notifications',
    path: '/',
    way: (page: Page) => Promise.resolve(page.getByRole('link', { name: /^Notification/ })),
  },
];

/** Runs in the page. Whoever is in one of the lists is called "Friend" and a number. */
const isReadable = () =>
  [...document.querySelectorAll('div, span')].some(
    (found) => !found.childElementCount && /^Friend \d/.test(found.textContent) && found.checkVisibility(),
  );

async function open(browser: Browser, url: string, { path, way }: (typeof places)[number]): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 414, height: 896 }, serviceWorkers: 'block' });
  const page = await context.newPage();
  const { email, password } = large;
  await page.request.post(`${url}/api/auth/sign-in/email`, { data: { email, password } });
  await page.goto(url + path);
  await page.waitForTimeout(3000);
  const press = await way(page);
  await page.waitForTimeout(1000);
  const time = await answerTime(press, isReadable, undefined);
  await context.close();
  return time;
}

/** From the press that opens a long list for the first time until one can read its first rows, on an ordinary computer. */
export async function opening(): Promise<Row[]> {
  await buildWeb({ small: true });
  const server = await startServer();
  const browser = await chromium.launch(launchOptions);
  try {
    const rows: Row[] = [];
    for (const place of places) {
      const time = await best(() => open(browser, server.url, place));
      rows.push({
        what: `${place.what}: the list opens`,
        goal: `${goal} ms`,
        measured: `${Math.round(time)} ms`,
        met: time <= goal,
      });
    }
    return rows;
  } finally {
    await browser.close();
    await server.stop();
  }
}
