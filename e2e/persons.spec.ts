/*
 * Follows people through signing up, in and out, and checks what a browser shows, keeps or forgets
 * as they change places. Accounts are made by requests, and which request context is used decides
 * who is signed in: `page.request` shares its cookies with the page, while `request` and
 * `elsewhere` keep theirs apart. The steps under test then go through the screens. Checks that
 * something is absent mostly follow one that the page has arrived, because an empty page would
 * pass them as well.
 */
import { expect, test, type APIRequestContext } from '@playwright/test';

import { codeFor, signIn, signUp, type Account } from './account.ts';
import { atHome, enterCode, field, fillLogIn, fillSignUp, logOut, newEmail, password, press, seen } from './forms.ts';
import { write } from './records.ts';

/**
 * Gives the id of the new journal, which the tests put into its address.
 */
const journal = (request: APIRequestContext, { id: userId }: Account, name: string) =>
  write(request, 'createNarevoStorybook', { name, userId, astate: 'private' });

test('two people use one browser one after the other, each with two tabs', async ({
  page,
  context,
  playwright,
  baseURL,
}) => {
  // Signing Bea up through `page.request` would put her cookies into the browser where Ann is
  // about to be signed in.
  const elsewhere = await playwright.request.newContext({ baseURL });
  const bea = await signUp(elsewhere, 'Bea');
  const ann = await signUp(page.request, 'Ann');
  const secret = await journal(page.request, ann, 'What nobody may know');

  await page.goto('/');
  await atHome(page);
  // Both tabs belong to one context and share cookies and `localStorage`, like two tabs of one
  // browser.
  const second = await context.newPage();
  await second.goto(`/journals/${secret}`);
  await expect(seen(second, 'What nobody may know')).toBeVisible();

  await logOut(page);
  // Nobody touches the second tab: it has to notice by itself that Ann left in the first. Its
  // title and address are checked as well, since they could still tell of the journal.
  await expect(second.getByRole('heading', { name: 'Write journals' })).toBeVisible();
  await expect(second).not.toHaveTitle(/nobody/);
  await expect(second).not.toHaveURL(/journals/);

  // The next person signs in where the journal was open.
  await second.goto('/sign-in');
  await fillLogIn(second, bea.email);
  await atHome(second);
  await expect(second).toHaveURL(/\/$/);
  // The first tab wasn't touched either since Ann logged out, and has to follow Bea's sign-in on
  // its own.
  await atHome(page);
  for (const tab of [page, second]) {
    await tab.reload();
    await atHome(tab);
    await expect(tab.getByText('What nobody may know')).toHaveCount(0);
  }
  // The history of this tab still reaches back to the time when Ann had her journal open in it.
  await second.goBack();
  await atHome(second);
  await expect(second.getByText('What nobody may know')).toHaveCount(0);
});

test('a tab that the browser brings back later does not lead the next person into its journal', async ({
  page,
  context,
  playwright,
  baseURL,
}) => {
  const elsewhere = await playwright.request.newContext({ baseURL });
  const bea = await signUp(elsewhere, 'Bea');
  const ann = await signUp(page.request, 'Ann');
  const secret = await journal(page.request, ann, 'What nobody may know');
  await page.goto(`/journals/${secret}`);
  await expect(seen(page, 'What nobody may know')).toBeVisible();

  // Nothing runs in a tab that sleeps, so it hears of nobody leaving.
  await context.clearCookies();
  // A change to `localStorage` raises its event only in other documents, so a tab that makes the
  // change itself isn't told. That makes it behave like one that slept through it.
  await page.evaluate(() => localStorage.removeItem('CurrentUser'));
  await signIn(page.request, bea);
  await page.reload();
  await atHome(page);
  await expect(page).toHaveURL(/\/$/);
  // Whoever follows a link means it.
  await page.goto(`/settings/password`);
  await expect(field(page, 'Current Password')).toBeVisible();
});

test('Back shows neither the sign-in after signing in, nor the dashboard after signing out', async ({
  page,
  request,
}) => {
  // `request` has cookies of its own, so the account exists while the page is still signed out.
  const { email } = await signUp(request, 'Cat');
  await page.goto('/hello-again');
  await press(page, 'Log in with Email');
  await fillLogIn(page, email);
  await atHome(page);
  await page.goBack();
  await atHome(page);
  await expect(field(page, 'Password')).toHaveCount(0);

  await logOut(page);
  // Goes back and then forward again, so the pages on both sides of the current one are tried.
  for (const go of [() => page.goBack(), () => page.goForward()]) {
    await go();
    await expect(page.getByRole('button', { name: 'Log in with Email' })).toBeVisible();
    await expect(page.getByRole('tab', { name: 'Settings' })).toHaveCount(0);
  }
});

test('a sign-up survives a reload while its code is on the way, and asks for the password after it', async ({
  page,
  request,
}) => {
  const email = newEmail('dan');
  await fillSignUp(page, 'Dan', email);
  await press(page, 'Sign Up');
  await expect(field(page, 'Enter code')).toBeVisible();
  await page.reload();
  await expect(field(page, 'Enter code')).toBeVisible();
  // Gathers the address and both storages into one string. The email has to be in it, as the
  // sign-up goes on from there after a reload, and the password must not be.
  const kept = await page.evaluate(() => location.href + JSON.stringify({ ...localStorage, ...sessionStorage }));
  expect(kept).toContain(email);
  expect(kept).not.toContain(password);

  // The password was lost with the reload. Its field is absent until the code is filled in, and
  // only then can the next lines use it.
  await expect(field(page, 'Password')).toHaveCount(0);
  await field(page, 'Enter code').fill(await codeFor(request, email));
  // A wrong password must not use up the code: the right one is entered next without asking for
  // another.
  await field(page, 'Password').fill('not this one');
  await press(page, 'Continue');
  await expect(page.getByText('Wrong password')).toBeVisible();
  await field(page, 'Password').fill(password);
  await page.keyboard.press('Enter');
  await atHome(page);
  expect(await page.evaluate(() => JSON.stringify({ ...sessionStorage }))).not.toContain(email);
});

test('a browser that can write nothing down any more lets people out, and in again', async ({ page }) => {
  const { email } = await signUp(page.request, 'Fay');
  await page.goto('/');
  await atHome(page);
  const fill = () =>
    page.evaluate(() => {
      // Fills the storage to the last character. Pieces start at 1,048,576 characters, and
      // whenever one no longer fits the size is halved, down to 1. `at` also grows when writing
      // fails, so no key is used twice in a run.
      for (let size = 1 << 20, at = 0; size >= 1; size >>= 1)
        try {
          for (;;) localStorage.setItem(`full ${at++}`, 'x'.repeat(size));
        } catch {
          // Smaller pieces fit.
        }
    });
  await fill();
  await logOut(page);
  // Logging out may have freed some room, so it is filled again before the sign-in.
  await fill();
  await press(page, 'Log in with Email');
  await fillLogIn(page, email);
  await atHome(page);
});

test('a forgotten password survives reloads on the way to a new one', async ({ page, request }) => {
  const { email } = await signUp(request, 'Eve');
  await page.goto('/forgot-password');
  await field(page, 'Type Email').fill(email);
  await press(page, 'Continue');
  await expect(page.getByText(`Code sent to ${email}`)).toBeVisible();
  await page.reload();
  await expect(page.getByText(`Code sent to ${email}`)).toBeVisible();
  const code = await codeFor(request, email);
  await enterCode(page, code);
  await expect(field(page, 'New Password')).toBeVisible();
  await page.reload();
  // The same code is entered a second time, so reaching the new password once must not use it up.
  await enterCode(page, code);
  const chosen = 'another fine password';
  await field(page, 'New Password').fill(chosen);
  await field(page, 'Confirm New Password').fill(chosen);
  await page.keyboard.press('Enter');
  await expect(field(page, 'Email or Mobile Number')).toHaveValue(email);
  await field(page, 'Password').fill(chosen);
  await press(page, 'Log In');
  await atHome(page);
});

test('the journals of somebody who was blocked are there again once that is over', async ({
  page,
  playwright,
  baseURL,
}) => {
  const elsewhere = await playwright.request.newContext({ baseURL });
  const { id: userId } = await signUp(elsewhere, 'Otto');
  // Otto's journal is public, so Ann can see it without an invitation, and only the block can take
  // it away.
  const storybookId = await write(elsewhere, 'createNarevoStorybook', { userId, name: 'Kites', astate: 'public' });
  // Others find public journals with something in them.
  for (const title of ['Red', 'Blue', 'Green'])
    await write(elsewhere, 'createNarevoMoment', { userId, storybookId, title });
  await signUp(page.request, 'Ann');
  await page.goto(`/people/${userId}`);
  const journals = page.getByRole('link', { name: /Kites/ });
  await expect(journals).toBeVisible();
  await press(page, 'More options');
  await press(page, 'Block');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Block' }).click();
  await atHome(page);
  // The search leads back to them, and to nothing else of theirs.
  await page.goto('/search');
  // A search field can have the role of a searchbox or of a plain textbox; either will do here.
  await page.getByRole('searchbox').or(page.getByRole('textbox')).first().fill('Otto');
  await page
    .getByRole('link', { name: /Otto.*Unblock/ })
    .first()
    .click();
  // The block has to hold on a page reached by the search too. After Unblock, the journals must
  // come back without a reload.
  await expect(journals).toBeHidden();
  await press(page, 'Unblock');
  await expect(journals).toBeVisible();
});
