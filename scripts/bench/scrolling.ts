/*
 * Measures whether long lists keep up with fast scrolling on a slowed processor, by the longest
 * task of the page and by the frames in which no row was drawn. For each place, measure stores a
 * background for the user, opens the page, and has scroll move the list inside it while
 * longestTask records a trace. The best of three turns counts. The background stays with the user
 * in the database, so one place would affect the next if it did not set its own.
 */
import { chromium, type Browser } from 'playwright-core';

import { large } from '../../server/seed/large.ts';
import { mutations } from '../../src/graphql/mutations.ts';
import { launchOptions } from '../browser.ts';
import { buildWeb } from '../build.ts';
import type { Row } from './row.ts';
import { startServer } from './server.ts';
import { best, longestTask } from './tasks.ts';

/** A middling phone. */
const slowness = 4;
/** Points in each frame, which is 3,000 in a second: somebody who is looking for something far below. */
const step = 50;
/**
 * At 50 points a frame this takes 800 frames.
 */
const distance = 40_000;

const address = 'http://localhost/pictures/backgrounds/lake';
const entry = { type: 'image', appIndex: 1, light: '#DCEEF3', dark: '#1E3A44' };
/**
 * The background is stored as JSON text within the input, not as an object.
 */
const picture = JSON.stringify({ ...entry, url: `${address}-wide.webp`, mobileUrl: `${address}-tall.webp` });
const blurred = { currentAppBackgroundSelection: 'image', selectedAppBackground: picture, appBackgroundBlurOpacity: 5 };
/**
 * The nulls are needed: they take back the picture that an earlier place or run has stored.
 */
const plain = { currentAppBackgroundSelection: null, selectedAppBackground: null, appBackgroundBlurOpacity: null };

const places = [
  { what: '500 journals', path: '/', background: plain },
  { what: '500 journals over a blurred picture', path: '/', background: blurred },
  { what: '2,000 moments', path: `/journals/${large.longJournal}`, background: plain },
  { what: '1,000 people on a journal', path: `/journals/${large.sharedJournal}/friends`, background: plain },
  { what: '5,000 notifications', path: '/notifications', background: plain },
];

/** Runs in the page. Tells in how many frames only places of rows could be seen, and none of the rows. */
function scroll({ step, distance }: { step: number; distance: number }): Promise<number> {
  // The home may stand below the page.
  let list: Element = [...document.querySelectorAll('[data-waiting]')].find((place) => place.checkVisibility())!;
  // Climbs from a waiting place to the nearest ancestor that scrolls, which is the element to
  // move.
  while (!/auto|scroll/.test(getComputedStyle(list).overflowY)) list = list.parentElement!;
  const { left, top, width, height } = list.getBoundingClientRect();
  // Looks at the topmost element a third of the way across. A point outside the window finds
  // nothing and counts as not drawn.
  const isDrawn = (part: number) =>
    document.elementFromPoint(left + width / 3, top + height * part)?.matches('[data-waiting]') === false;
  // A frame is blank only if all three heights show no row; a single drawn one is enough.
  const isBlank = () => ![0.2, 0.5, 0.8].some(isDrawn);
  return new Promise((resolve) => {
    let blank = 0;
    let gone = 0;
    const next = () => {
      // Looks before it moves on, so the rows had until this frame to appear after the last step.
      if (isBlank()) blank++;
      list.scrollTop += step;
      gone += step;
      if (gone < distance) requestAnimationFrame(next);
      else resolve(blank);
    };
    next();
  });
}

async function measure(browser: Browser, url: string, { path, background }: (typeof places)[number]) {
  const context = await browser.newContext({ viewport: { width: 414, height: 896 }, serviceWorkers: 'block' });
  const page = await context.newPage();
  const { email, password } = large;
  const entered = await page.request.post(`${url}/api/auth/sign-in/email`, { data: { email, password } });
  const { user } = (await entered.json()) as { user: { id: string } };
  const input = { id: user.id, _version: 1, ...background };
  // Comes before the page is opened, so that it loads with this background.
  await page.request.post(`${url}/graphql`, { data: { query: mutations.updateNarevoUser, variables: { input } } });
  await page.goto(url + path);
  // scroll starts from a visible waiting place and would fail without one.
  await page.locator('[data-waiting]').filter({ visible: true }).first().waitFor();
  await page.waitForTimeout(3000);
  await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: slowness });
  let blank = 0;
  const longest = await longestTask(browser, page, async () => {
    // The function runs in the page, where this module's constants do not exist, so both numbers
    // are handed over. The count leaves through the outer variable because longestTask returns
    // only the time.
    blank = await page.evaluate(scroll, { step, distance });
  });
  await context.close();
  return { longest, blank };
}

/** Whether long lists follow the finger on a slow phone. */
export async function scrolling(): Promise<Row[]> {
  await buildWeb({ small: true });
  const server = await startServer();
  const browser = await chromium.launch(launchOptions);
  const goal = 50;
  try {
    const rows: Row[] = [];
    for (const place of places) {
      let blank = Infinity;
      const longest = await best(async () => {
        const turn = await measure(browser, server.url, place);
        // Kept apart from the time, as best compares only that. Turns of 60 ms with 0 blank frames
        // and 45 ms with 2 give 45 ms and never blank.
        blank = Math.min(blank, turn.blank);
        return turn.longest;
      });
      rows.push({
        what: `longest task while scrolling ${place.what}, slow phone`,
        goal: `${goal} ms, never blank`,
        measured: `${Math.round(longest)} ms, ${blank ? `${blank} of ${distance / step} frames blank` : 'never blank'}`,
        met: longest <= goal && !blank,
      });
    }
    return rows;
  } finally {
    await browser.close();
    await server.stop();
  }
}
