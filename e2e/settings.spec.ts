import { expect, test } from '@playwright/test';

import { codeFor, signIn, signUp } from './account.ts';
import { answer, field, login, newEmail, press } from './forms.ts';
import { write } from './records.ts';

test('somebody changes their name and birthday, and what lies behind their journals', async ({ page }) => {
  await signUp(page.request, 'Willa');
  await page.goto('/');
  const search = page.getByText('Search for journals & people');
  await expect(search).toBeVisible();
  await page.getByRole('tab', { name: 'Settings' }).click();
  // Home lies behind, where no key leads.
  await expect(search).toBeHidden();
  await press(page, 'My Profile');
  await field(page, 'Full Name').fill('');
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
  await field(page, 'Full Name').fill('Willa <b>Fernsby</b>');
  await expect(page.locator('input[type=date]'), 'nobody was born today').toHaveValue('');
  await page.locator('input[type=date]').fill('1988-03-14');
  await press(page, 'Save');
  await expect(page.getByRole('heading', { name: 'Willa <b>Fernsby</b>' })).toBeVisible();

  await press(page, 'App Backgrounds');
  const choices = page.getByRole('radio');
  await expect(choices.first()).toBeChecked();
  const stored = page.waitForResponse((reply) => reply.request().postData()?.includes('updateNarevoUser(') === true);
  await choices.nth(2).click();
  await expect(choices.nth(2)).toBeChecked();
  await stored;
  await page.reload();
  await expect(choices.nth(2)).toBeChecked();
  await expect(page.getByRole('slider')).toHaveCount(0);

  await page.goto('/settings/profile');
  await expect(page.locator('input[type=date]')).toHaveValue('1988-03-14');
  await press(page, 'Back');
  await expect(page.getByRole('tab', { name: 'Settings', selected: true })).toBeVisible();
});

test('a new address takes the place of the old one once its code has come back', async ({ page }) => {
  const before = await signUp(page.request, 'Willa');
  await page.goto('/settings/profile');
  await field(page, 'Full Name').fill('Willa Fernsby');
  await press(page, 'Change email or phone');
  const address = newEmail('willa');
  await login(page).fill(before.email);
  await press(page, 'Continue');
  await answer(page, 'OK');
  await login(page).fill(address);
  await press(page, 'Continue');
  await field(page, 'Enter code').fill(await codeFor(page.request, address));
  await page.keyboard.press('Enter');
  await expect(field(page, 'Email')).toHaveValue(address);
  await expect(field(page, 'Full Name')).toHaveValue('Willa Fernsby');

  await page.context().clearCookies();
  await signIn(page.request, { ...before, email: address });
});

test('players get the introduction in parts', async ({ request }) => {
  const part = await request.get('/intro-en.mp4', { headers: { range: 'bytes=4-7' } });
  expect([part.status(), part.headers()['content-type'], await part.text()]).toEqual([206, 'video/mp4', 'ftyp']);
});

test('signing out asks first', async ({ page }) => {
  await signUp(page.request, 'Willa');
  await page.goto('/settings');
  await press(page, 'Log Out');
  await answer(page, 'Cancel');
  await expect(page.getByRole('heading', { name: 'Willa' })).toBeVisible();
  // Nor does a network without answers keep anybody.
  await page.route('**/api/auth/sign-out', () => undefined);
  await press(page, 'Log Out');
  await answer(page, 'Log Out');
  await expect(page.getByRole('button', { name: 'Log in with Email' })).toBeVisible();
});

test('the longest words fit on a phone', async ({ page }) => {
  const { id } = await signUp(page.request, 'Nakato');
  /** Names of tabs, buttons and titles that end in "…" or run out of their line. */
  const cut = () =>
    page.evaluate(() =>
      [...document.querySelectorAll<HTMLElement>(':is([role=tab], [role=button], button, a) *, :is(h1, h2, h3)')]
        .filter((text) => text.scrollWidth > text.clientWidth + 1 && getComputedStyle(text).overflowX !== 'visible')
        .map((text) => text.innerText),
    );
  for (const language of ['lg', 'ta']) {
    await write(page.request, 'updateNarevoUser', { id, languageCodeId: language });
    for (const address of ['/', '/settings/contact', '/notifications']) {
      await page.goto(address);
      await expect(page.locator('html')).toHaveAttribute('lang', language);
      await expect(page.getByRole('heading').or(page.getByRole('tab')).first()).toBeVisible();
      expect(await cut(), `${address} in ${language}`).toEqual([]);
    }
  }
});

test('the second of two quick presses on a question doesn’t reach the page below', async ({ page }) => {
  await signUp(page.request);
  await page.clock.install();
  await page.goto('/settings');
  await press(page, 'Log Out');
  const cancel = page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' });
  await cancel.click({ trial: true });
  const { x, y, width, height } = (await cancel.boundingBox())!;
  const below = await page.getByRole('main').evaluateHandle((main) => {
    const presses: string[] = [];
    main.addEventListener('click', () => presses.push('click'));
    return presses;
  });
  // However slow this machine is, the question is still leaving.
  await page.clock.pauseAt(Date.now() + 60_000);
  const tap = () => page.mouse.click(x + width / 2, y + height / 2);
  await tap();
  await expect(cancel).toBeHidden();
  await tap();
  expect(await below.jsonValue()).toEqual([]);
  await page.clock.resume();
  await press(page, 'Log Out');
  await expect(cancel).toBeVisible();
});

for (const browser of ['this browser', 'one that tells of Back only afterwards'])
  test(`Back and Forward close what lies over a page, and leave the page next time: ${browser}`, async ({ page }) => {
    await signUp(page.request, 'Ann');
    if (browser !== 'this browser')
      await page.addInitScript(() => Object.defineProperty(window, 'navigation', { value: undefined }));
    await page.goto('/');
    await page.getByRole('tab', { name: 'Settings' }).click();
    await page.getByRole('button', { name: 'Trash' }).click();
    await expect(page).toHaveURL('/bin');
    await page.goBack();
    const sheet = page.getByRole('dialog', { name: 'Select Language' });
    for (const step of ['goForward', 'goBack'] as const) {
      await page.getByRole('button', { name: 'Select Language' }).click();
      await expect(sheet).toBeVisible();
      // Where the page stays, the test's own browser would wait for another one for ever.
      page[step]().catch(() => undefined);
      await expect(sheet).toBeHidden();
      await expect(page).toHaveURL('/settings');
    }
    await page.goBack();
    await expect(page).toHaveURL('/');
    await expect(page.getByRole('tab', { name: 'Home' })).toHaveAttribute('aria-selected', 'true');
  });
