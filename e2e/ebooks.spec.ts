/*
 * Follows a journal into its two other forms, a book of pages and a gallery of moments. Journals
 * and moments are written straight through the server's interface, and the browser is used just
 * for what is tested. Both tests reload midway: an ordered book must still arrive, while the
 * gallery starts again from its title.
 */
import { expect, test } from '@playwright/test';

import { signUp } from './account.ts';
import { write } from './records.ts';

test('a journal becomes a book while one goes on, and is read page by page', async ({ page }) => {
  const { id: userId } = await signUp(page.request, 'Bea');
  const name = 'Summer in the Jura';
  const storybookId = await write(page.request, 'createNarevoStorybook', { name, astate: 'private', userId });
  for (const title of ['The waterfall', 'Home again'])
    await write(page.request, 'createNarevoMoment', { title, storybookId, userId, date: '2026-07-14T10:00:00.000Z' });

  await page.goto(`/journals/${storybookId}`);
  await page.getByRole('button', { name: 'eBook', exact: true }).click();
  // Listening starts before the click, as an answer that came sooner would be missed. It is
  // awaited after the progress text has been seen.
  const ordered = page.waitForResponse('**/v1/ebook');
  await page.getByRole('link', { name: 'Linen', exact: true }).click();
  await expect(page.getByText('eBook is in progress.')).toBeVisible();
  expect((await ordered).status()).toBe(200);
  // The book is awaited over a reload, and the page can be used meanwhile.
  await page.reload();
  await expect(page.getByRole('article', { name: 'The waterfall' })).toBeVisible();
  await page.getByRole('button', { name: 'View eBook' }).click();

  // The name of a page starts with its number and goes on with its words, so the pattern is tied
  // to the start alone. It also fixes the length of the book at six pages.
  const pageNumber = (number: number) => page.getByRole('img', { name: new RegExp(`^Page ${number} of 6`) });
  await expect(pageNumber(1)).toHaveAccessibleName(/Summer in the Jura.*Bea/);
  await pageNumber(1).click();
  // Each key press waits until its page fills the view, or quick presses could run into a scroll
  // that is still going on.
  for (const number of [2, 3, 4, 5]) {
    await page.keyboard.press('ArrowRight');
    await expect(pageNumber(number)).toBeInViewport({ ratio: 0.9 });
  }
  await expect(pageNumber(5)).toHaveAccessibleName(/The waterfall/);
  // A negative distance scrolls up, here from page 5 back to page 4.
  await page.mouse.wheel(0, -100);
  await expect(pageNumber(4)).toBeInViewport({ ratio: 0.9 });

  await page.goto('/e-books');
  await page.getByRole('tab', { name: 'My eBooks' }).click();
  await expect(page.getByRole('link', { name: `eBook ${name}` }).locator('img')).toBeVisible();
  const saving = page.waitForEvent('download');
  await page.getByRole('button', { name: 'More options' }).click();
  await page.getByRole('button', { name: 'Download eBook' }).click();
  // The beginning of the file name is left open; the journal's name and the chosen cover have to
  // end it.
  expect((await saving).suggestedFilename()).toMatch(/_Summer in the Jura_Linen\.pdf$/);
});

test('a journal opens as a gallery, from one moment to the next', async ({ page }) => {
  const { id: userId } = await signUp(page.request, 'Gil');
  const storybookId = await write(page.request, 'createNarevoStorybook', {
    name: 'Hut to hut',
    astate: 'private',
    userId,
  });
  // The day goes into the date behind a fixed 0, so it has to be a single digit: 5 gives
  // 2026-07-05.
  const add = (day: number) =>
    write(page.request, 'createNarevoMoment', {
      title: `Day ${day}`,
      description: '<ul><li>Fish &amp; chips</li></ul>',
      storybookId,
      userId,
      date: `2026-07-0${day}T10:00:00.000Z`,
    });
  // Four moments are one short of the five that the gallery asks for, so the first try is turned
  // down.
  for (const day of [1, 2, 3, 4]) await add(day);

  await page.goto(`/journals/${storybookId}`);
  const enter = page.getByRole('button', { name: /View in 3D/ });
  await enter.click();
  await expect(page.getByText('Add at least 5 moments')).toBeVisible();
  await page.getByRole('button', { name: 'No, thanks' }).click();

  await add(5);
  await page.reload();
  await enter.click();
  await page.getByRole('button', { name: "Let's go!" }).click();
  // Matches the title and the moments alike, so the same locator follows the gallery from one to
  // the next.
  const status = page.getByRole('status').filter({ hasText: /Hut to hut|Day/ });
  await expect(status).toContainText('Hut to hut');
  await page.getByRole('button', { name: 'Next moment' }).click();
  // The list entry has to arrive as text, with a star for its bullet and &amp; read as &. The s
  // flag lets the dot run over line breaks.
  await expect(status).toContainText(/Day 1.*\*\s+Fish & chips/s);
  await page.keyboard.press('ArrowRight');
  await expect(status).toContainText('Day 2');
  await page.reload();
  await expect(status).toContainText('Hut to hut');
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByRole('article', { name: 'Day 1' })).toBeVisible();
});
