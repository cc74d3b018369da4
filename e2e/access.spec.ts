/*
 * Runs the axe accessibility rules over seven pages, once in light and once in dark colours. One
 * new person with a private journal and a moment in it gives the pages something to show. Each
 * page is opened, awaited by a text that belongs to it, and then expected to have no violations.
 */
import { createRequire } from 'node:module';

import { expect, test, type Page } from '@playwright/test';
import type { AxeResults } from 'axe-core';

import { signUp } from './account.ts';
import { seen } from './forms.ts';
import { write } from './records.ts';

const axe = createRequire(import.meta.url).resolve('axe-core');

/** What would keep people out who use a screen reader or see little, each with the first place where it is so. */
async function barriers(page: Page): Promise<string[]> {
  // A new document starts without the script, so it goes in again after every page.goto.
  await page.addScriptTag({ path: axe });
  const { violations } = await page.evaluate<AxeResults>('axe.run()');
  return violations.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`);
}

// The page takes no scripts from outside.
test.use({ bypassCSP: true });

for (const colorScheme of ['light', 'dark'] as const)
  test(`${colorScheme} pages can be read and used by everybody`, async ({ page }) => {
    await page.emulateMedia({ colorScheme, reducedMotion: 'reduce' });
    const { id: userId } = await signUp(page.request, 'Ada');
    const storybookId = await write(page.request, 'createNarevoStorybook', {
      userId,
      name: 'Winter',
      astate: 'private',
    });
    const moment = { userId, storybookId, title: 'First snow' };
    const momentId = await write(page.request, 'createNarevoMoment', moment);
    for (const [address, shown] of [
      ['/', 'Winter'],
      [`/journals/${storybookId}`, 'First snow'],
      ['/create-journal', 'Select Category'],
      ['/settings', 'Security'],
      ['/settings/profile', 'Date of Birth'],
      [`/comments/${momentId}`, 'No comments yet.'],
      ['/challenges', 'Daily Challenge'],
    ] as const) {
      await page.goto(address);
      // Without this wait, axe could judge a page that is still empty and find nothing wrong with
      // it. The address given to the next expectation names the page when it fails.
      await expect(seen(page, shown)).toBeVisible();
      expect(await barriers(page), address).toEqual([]);
    }
  });
