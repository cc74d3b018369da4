/*
 * Measures in a real browser how long long lists and a long journal take from the press until
 * their content can be seen. For the lists, each turn signs in within a fresh context, goes to the
 * page, lets it settle and hands the element to press to answerTime; the journal is opened twice
 * within one context, the second time after going back. The best of three turns is held against
 * the goal. The account and journals that large describes must already be in the database.
 */
import { chromium, type Browser, type Page } from 'playwright-core';

import { large } from '../../server/seed/large.ts';
import { mutations } from '../../src/graphql/mutations.ts';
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
    // Brings the page to where the list is one press away and returns that element unpressed,
    // since the press itself is timed.
    way: async (page: Page) => {
      await page.getByRole('button', { name: 'Share', exact: true }).click();
      return page.getByRole('button', { name: 'People with access' });
    },
  },
  {
    what: '5,000 notifications',
    path: '/',
    // Only the start of the name is compared, so whatever follows it may change.
    way: (page: Page) => Promise.resolve(page.getByRole('link', { name: /^Notification/ })),
  },
];

/** Runs in the page. Whoever is in one of the lists is called "Friend" and a number. */
const isReadable = () =>
  [...document.querySelectorAll('div, span')].some(
    (found) => !found.childElementCount && /^Friend \d/.test(found.textContent) && found.checkVisibility(),
  );

async function open(browser: Browser, url: string, { path, way }: (typeof places)[number]): Promise<number> {
  // Without service workers, no worker's cache can answer in place of the server.
  const context = await browser.newContext({ viewport: { width: 414, height: 896 }, serviceWorkers: 'block' });
  const page = await context.newPage();
  const { email, password } = large;
  // Requests of the page share cookies with its context, so the page opened next is signed in.
  await page.request.post(`${url}/api/auth/sign-in/email`, { data: { email, password } });
  await page.goto(url + path);
  await page.waitForTimeout(3000);
  const press = await way(page);
  // Lets what the way has just opened come to rest, so that its work does not count towards the
  // time.
  await page.waitForTimeout(1000);
  // The function is sent to the page as text, so it can use nothing from this module; it needs no
  // answer to compare with, hence undefined.
  const time = await answerTime(press, isReadable, undefined);
  await context.close();
  return time;
}

const name = 'The long journal';

/** Runs in the page. */
const showsMoments = () => [...document.querySelectorAll('[role=article]')].some((moment) => moment.checkVisibility());

/** How long the long journal takes to open from the home on a middling phone, for the first time and once it is known. */
async function openJournal(browser: Browser, url: string): Promise<{ first: number; again: number }> {
  const context = await browser.newContext({ viewport: { width: 414, height: 896 }, serviceWorkers: 'block' });
  const page = await context.newPage();
  const { email, password } = large;
  await page.request.post(`${url}/api/auth/sign-in/email`, { data: { email, password } });
  // What changed last stands first.
  const input = { id: large.longJournal, _version: 1, name, modified: new Date().toISOString() };
  // Gives the journal the name by which its link is looked up below, and a fresh date that moves
  // it to the front.
  await page.request.post(`${url}/graphql`, { data: { query: mutations.updateNarevoStorybook, variables: { input } } });
  await page.goto(url);
  const press = page.getByRole('main').getByRole('link', { name });
  await press.waitFor();
  await page.waitForTimeout(3000);
  // Slows the processor to a quarter only now, so that signing in and loading the home run at full
  // speed.
  await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const first = await answerTime(press, showsMoments, undefined);
  await page.waitForTimeout(1000);
  await page.goBack();
  await page.waitForTimeout(1000);
  // The locator looks its link up anew, so it still works after the way back.
  const again = await answerTime(press, showsMoments, undefined);
  await context.close();
  return { first, again };
}

/** From the press that opens something long until one can read its beginning; lists on an ordinary computer. */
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
    const times = [];
    for (let turn = 0; turn < 3; turn++) times.push(await openJournal(browser, server.url));
    for (const [when, goal] of [
      ['first', 2000],
      ['again', 1000],
    ] as const) {
      // Each column has its own minimum: first times of 1,800, 1,500 and 1,600 give 1,500,
      // whichever turn had the best second opening.
      const time = Math.min(...times.map((turn) => turn[when]));
      rows.push({
        what: `a journal of 2,000 moments opens, ${when === 'first' ? 'for the first time' : 'again'}, slow phone`,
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
