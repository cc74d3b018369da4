import path from 'node:path';

import { expect, type Page } from '@playwright/test';

import { password } from './account.ts';

export { newEmail, password } from './account.ts';
export const newNumber = () => `1512${String(Math.floor(Math.random() * 1e7)).padStart(7, '0')}`;

export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
export const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

export const photo = path.join(import.meta.dirname, '../src/assets/app/notification.png');
/** Picks files from the gallery. */
export async function pick(page: Page, files: Parameters<Page['setInputFiles']>[1]) {
  const choosing = page.waitForEvent('filechooser');
  await press(page, 'Gallery');
  await (await choosing).setFiles(files);
  // Nobody is quicker than the page that now reads them.
  await page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn))));
}

/** A text wherever it shows: pages below keep theirs. */
export const seen = (page: Page, text: string) => page.getByText(text).filter({ visible: true }).first();
/** Answers an alert and waits until it has left: nothing below it can be used before. */
export async function answer(page: Page, name: string) {
  const asked = page.getByRole('alertdialog');
  await asked.getByRole('button', { name, exact: true }).click();
  await expect(asked).toBeHidden();
}
export const login = (page: Page) => field(page, 'Email or Mobile Number');
/** What is pressed while one page passes into the next is meant for the one before. */
export const stands = (page: Page) => page.waitForFunction(() => !document.activeViewTransition);
/** What the app asks or tells by itself once a page is there is on the screen by now, or doesn't come. */
export async function quiet(page: Page) {
  const isThere = () => performance.getEntriesByType('resource').some(({ name }) => name.includes('/Extras-'));
  await page.waitForFunction(isThere);
  // By the page's own clock: what it was to do sooner has been done, however busy the machine is.
  await page.evaluate(async () => {
    await new Promise((later) => setTimeout(later, 500));
    await new Promise((idle) => requestIdleCallback(idle, { timeout: 500 }));
  });
}
export async function atHome(page: Page) {
  await expect(page.getByRole('tab', { name: 'Settings' })).toBeVisible();
  await stands(page);
}
export const says = (page: Page, text: string) => expect(page.getByText(text)).toBeVisible();

export async function fillSignUp(page: Page, name: string, address: string) {
  await page.goto('/sign-up');
  await field(page, 'Your Name').fill(name);
  await login(page).fill(address);
  await field(page, 'Set Password').fill(password);
}

export async function enterCode(page: Page, code: string) {
  await field(page, 'Enter code').fill(code);
  await press(page, 'Continue');
}

export async function fillLogIn(page: Page, address: string, secret = password) {
  await login(page).fill(address);
  await field(page, 'Password').fill(secret);
  await page.keyboard.press('Enter');
}

export async function logOut(page: Page) {
  await page.getByRole('tab', { name: 'Settings' }).click();
  await press(page, 'Log Out');
  await answer(page, 'Log Out');
  await expect(page.getByRole('button', { name: 'Log in with Email' })).toBeVisible();
}
