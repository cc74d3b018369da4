/*
 * Drives real browser tabs through forms that are left unsaved, and checks when their words and
 * pictures come back and when they are gone for good. The tests look at two sides: the page
 * itself, with its question whether to go on, and what the browser keeps, drafts in localStorage
 * and picked files in IndexedDB. Tabs of one context share that storage, so one tab can tell what
 * another has written. Since drafts are written some time after the typing, tests poll the storage
 * before they reload or let a second tab write.
 */
import { readFileSync } from 'node:fs';
import path from 'node:path';

import { expect, test, type Page } from '@playwright/test';

import { signUp } from './account.ts';
import { answer, photo, pick, press, quiet } from './forms.ts';
import { beginMoment } from './moments.ts';

/**
 * Built from the folder of the test, so it holds whatever directory the run is started in.
 */
const heic = path.join(import.meta.dirname, '../server/media/sample.heic');

const title = (page: Page) => page.getByRole('textbox', { name: 'Title' });
const question = (page: Page) => page.getByRole('alertdialog');

/**
 * Gives the stored strings unparsed, so tests can count them or search them for words without
 * knowing their format.
 */
const drafts = (page: Page) =>
  page.evaluate(() =>
    Object.keys(localStorage)
      .filter((key) => key.startsWith('drafts.entry'))
      .map((key) => localStorage.getItem(key)),
  );

/** How many picked files the browser has copied. A driver's reload doesn't wait for them, as people are asked to. */
const copies = (page: Page) =>
  page.evaluate(async () => {
    // Asking for a database that isn't there would make an empty one.
    if (!(await indexedDB.databases()).some(({ name }) => name === 'unsent')) return 0;
    // IndexedDB answers through events, so they are wrapped in a promise that evaluate can wait
    // for. No version is asked for, which opens the database as it stands.
    return new Promise<number>((resolve, reject) => {
      const opened = indexedDB.open('unsent');
      opened.onerror = () => reject(new Error('the copies cannot be read'));
      opened.onsuccess = () => {
        const counted = opened.result.transaction('files').objectStore('files').count();
        counted.onsuccess = () => resolve(counted.result);
      };
    });
  });

test('words and pictures of an open form outlive a reload', async ({ page }) => {
  const journal = await beginMoment(page);
  await title(page).fill('First snow');
  await page.getByRole('textbox', { name: 'Description' }).fill('It came overnight.');
  await pick(page, photo);
  await expect(page.getByRole('button', { name: 'Remove' })).toBeVisible();
  // The reload must not come before the copy is stored, or there would be no picture to bring
  // back.
  await expect.poll(() => copies(page)).toBe(1);
  await page.reload();
  await expect(question(page)).toContainText('First snow');
  await expect(page).toHaveURL(journal);
  await press(page, 'Continue');
  await expect(title(page)).toHaveValue('First snow');
  await expect(page.getByRole('textbox', { name: 'Description' })).toHaveText('It came overnight.');
  await press(page, 'Save');
  const moment = page.getByRole('article', { name: 'First snow' });
  await expect(moment.getByRole('img', { name: 'First snow' })).toBeVisible();

  // What is saved is not offered again.
  await expect.poll(() => drafts(page)).toEqual([]);
});

test('words outlive a closed tab, and another tab leaves them to the one that is open', async ({ page, context }) => {
  await signUp(page.request, 'Nina');
  await page.goto('/new-journal');
  await title(page).fill('A year in Oslo');
  const other = await context.newPage();
  // Runs before the page's own scripts on each load, and leaves a mark on the root element once
  // the page asks which locks are held.
  await other.addInitScript(() => {
    const { locks } = navigator;
    // Bound, because the browser refuses this method when it is called without its LockManager.
    const query = locks.query.bind(locks);
    locks.query = () => {
      document.documentElement.dataset['asked'] = 'who writes';
      return query();
    };
  });
  await other.goto('/');
  await expect(other.getByRole('button', { name: 'New Journal' })).toBeVisible();
  // Without this wait, the count of zero below would also pass in a page that hasn't looked for
  // drafts yet.
  await expect(other.locator('[data-asked]')).toBeAttached();
  await quiet(other);
  await expect(question(other)).toHaveCount(0);

  // Closing a tab frees the locks it held, so after a reload the other tab may offer the words.
  await page.close();
  await other.reload();
  await expect(question(other)).toContainText('A year in Oslo');
  await press(other, 'Continue');
  await expect(title(other)).toHaveValue('A year in Oslo');
});

test('two tabs that write new moments for one journal each find their own words again', async ({ page, context }) => {
  const journal = await beginMoment(page);
  const other = await context.newPage();
  await other.goto(journal);
  await press(other, 'Note');
  await expect(title(other)).toHaveValue('');
  await title(page).fill('First snow');
  // Counted from the opposite tab: one draft, then two, so the second tab has added its own and
  // not written over the first.
  await expect.poll(async () => (await drafts(other)).length).toBe(1);
  await title(other).fill('Last snow');
  await expect.poll(async () => (await drafts(page)).length).toBe(2);
  for (const [tab, words] of [
    [page, 'First snow'],
    [other, 'Last snow'],
  ] as const) {
    await tab.reload();
    await press(tab, 'Continue');
    await expect(title(tab)).toHaveValue(words);
  }
});

test('signing out in another tab asks before it takes words away', async ({ page, context }) => {
  await beginMoment(page);
  await title(page).fill('First snow');
  const other = await context.newPage();
  await other.goto('/settings');
  await press(other, 'Log Out');
  // Looked up within the question, as the page behind it has a button named Log Out too.
  await question(other).getByRole('button', { name: 'Cancel' }).click();
  await expect(question(other)).toHaveCount(0);
  await expect(title(page)).toHaveValue('First snow');

  await press(other, 'Log Out');
  await question(other).getByRole('button', { name: 'Log Out' }).click();
  await expect(title(page)).toHaveCount(0);
  // Not polled: by the time the form is gone, the drafts have to be gone as well.
  expect(await drafts(page)).toEqual([]);
});

test('a file that cannot be used is told by name, and the photos of iPhones are taken', async ({ page }) => {
  await beginMoment(page);
  // Name and type promise a JPEG but the bytes are plain text, so it has to be found out by its
  // content.
  await pick(page, { name: 'letter.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('Dear diary') });
  await expect(page.getByText("'letter.jpg' can't be used")).toBeVisible();
  await expect(page.getByRole('button', { name: 'Remove' })).toHaveCount(0);
  // With an empty type, nothing but the name and the bytes can tell what this file is.
  await pick(page, { name: 'IMG_1.HEIC', mimeType: '', buffer: readFileSync(heic) });
  await expect(page.getByRole('button', { name: 'Remove' })).toHaveCount(1);
  await title(page).fill('First snow');
  await press(page, 'Save');
  // This browser can't show it before the server has made copies.
  const picture = page.getByRole('article', { name: 'First snow' }).locator('img[src*="/media/"]');
  // The natural width of an image is 0 until it has loaded, so this proves a picture that shows,
  // not just an element.
  await expect(picture).toHaveJSProperty('naturalWidth', 48);
});

test('more than a few words are thrown away only after a question', async ({ page }) => {
  await beginMoment(page);
  await title(page).fill('First snow');
  await page.getByRole('textbox', { name: 'Description' }).fill('It came overnight, and nobody had to go to school.');
  // Waits for words from the end of the description, so that the whole of it is in the draft
  // before the reload.
  await expect.poll(async () => (await drafts(page)).join()).toContain('to go to school');
  await page.reload();
  // Discard is pressed twice in this test: here on the offer, where Cancel must keep the draft for
  // the next reload, and later after Continue, where agreeing empties the form.
  await press(page, 'Discard');
  await answer(page, 'Cancel');
  await page.reload();
  await press(page, 'Continue');
  await press(page, 'Discard');
  await answer(page, 'Discard');
  await expect(title(page)).toHaveValue('');
});
