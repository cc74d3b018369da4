import { chromium, type Browser, type BrowserContext, type Page } from 'playwright-core';

import { openDatabase } from '../../server/db/index.ts';
import { large } from '../../server/seed/large.ts';
import { launchOptions } from '../browser.ts';
import { buildWeb } from '../build.ts';
import type { Row } from './row.ts';
import { startDatabase, startServer } from './server.ts';
import { answerTime } from './tasks.ts';

const goal = 100;
const first = 'A measured journal';
const second = 'Measured twice';
/** Others may use the machine as well: the best of several turns tells what the app can do. */
const turns = 3;

const unlimited = { offline: false, downloadThroughput: -1, uploadThroughput: -1 };
const networks = {
  'an answer after 3 s': async (context: BrowserContext, page: Page) => {
    const session = await context.newCDPSession(page);
    // Routes of the test driver would have the browser forget what it has read.
    await session.send('Network.emulateNetworkConditions', { ...unlimited, latency: 3000 });
  },
  'no network': (context: BrowserContext) => context.setOffline(true),
};

interface Times {
  made: number;
  changed: number;
  deleted: number;
}

interface Seen {
  heading: string;
  /** What is no longer anywhere. */
  gone?: string;
}

/** Runs in the page. The pages below are hidden; a question that is still leaving may lie over the one that shows. */
function isSeen(_: HTMLElement, { heading, gone }: Seen): boolean {
  const headings = [...document.querySelectorAll('h1, h2')];
  return (
    headings.some((found) => found.textContent === heading && found.checkVisibility()) &&
    !(gone && document.body.textContent.includes(gone))
  );
}

/** Makes a journal, changes it and deletes it. Each time counts from the press until the screen shows the result. */
async function write(browser: Browser, url: string, slowDown: (typeof networks)[keyof typeof networks]) {
  const context = await browser.newContext();
  const { email, password } = large;
  await context.request.post(`${url}/api/auth/sign-in/email`, { data: { email, password } });
  const page = await context.newPage();
  const button = (name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true });
  const title = page.getByRole('textbox', { name: 'Title' });
  await page.goto(url);
  await page.getByRole('main').getByRole('link').first().waitFor();
  await page.getByRole('tab', { name: 'Journal', exact: true }).click();
  await page.getByRole('link', { name: 'Blank' }).click();
  await page.waitForTimeout(1000);
  await title.fill(first);
  await page.waitForTimeout(3000);
  await slowDown(context, page);
  await page.waitForTimeout(500);

  const made = await answerTime(button('Save'), isSeen, { heading: first });
  await page.waitForTimeout(1000);
  await button('Edit').click();
  await title.fill(second);
  await page.waitForTimeout(1000);
  const changed = await answerTime(button('Save'), isSeen, { heading: second });
  await page.waitForTimeout(1000);
  await button('Edit').click();
  await button('Delete Journal').click();
  const sure = page.getByRole('alertdialog').getByRole('button', { name: 'Delete' });
  await page.waitForTimeout(1000);
  const deleted = await answerTime(sure, isSeen, { heading: 'My Journals', gone: second });
  await context.close();
  return { made, changed, deleted };
}

/** Whether what somebody does to a journal shows at once, whatever the network does. */
export async function writing(): Promise<Row[]> {
  await buildWeb({ small: true });
  const database = await startDatabase();
  const db = openDatabase(database.url, { timeout: 0 });
  const server = await startServer({ DATABASE_URL: database.url });
  const browser = await chromium.launch(launchOptions);
  const remove = () => db.query(`delete from "NarevoStorybook" where "name" in ($1, $2)`, [first, second]);
  try {
    const rows: Row[] = [];
    for (const [network, slowDown] of Object.entries(networks)) {
      const times: Times[] = [];
      for (let turn = 0; turn < turns; turn++) {
        await remove();
        times.push(await write(browser, server.url, slowDown));
      }
      for (const what of ['made', 'changed', 'deleted'] as const) {
        const least = Math.min(...times.map((time) => time[what]));
        rows.push({
          what: `a journal is ${what}, ${network}`,
          goal: `${goal} ms`,
          measured: `${Math.round(least)} ms`,
          met: least <= goal,
        });
      }
    }
    return rows;
  } finally {
    await browser.close();
    await server.stop();
    await remove();
    await db.close();
    await database.stop();
  }
}
