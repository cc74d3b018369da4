import { base32 } from '@better-auth/utils/base32';
import { createOTP } from '@better-auth/utils/otp';
import { expect, test, type Page } from '@playwright/test';

import { codeFor, signIn, signUp } from './account.ts';
import {
  answer,
  atHome,
  enterCode,
  field,
  fillLogIn,
  logOut,
  newEmail,
  newNumber,
  password,
  press,
  says,
  seen,
} from './forms.ts';
import { write } from './records.ts';

const codeOf = (secret: string, next = 0) =>
  createOTP(base32.decode(secret)).hotp(Math.floor(Date.now() / 30_000) + next);

async function openSecurity(page: Page) {
  await page.getByRole('tab', { name: 'Settings' }).click();
  await press(page, 'Security');
  await expect(page.getByRole('switch', { name: 'Two Factor Authentication' })).toBeVisible();
}

async function signInAgain(page: Page, email: string) {
  await press(page, 'Log in with Email');
  await fillLogIn(page, email);
}

/** Goes to the sign-in door by itself, as somebody does whose device remembers nothing. */
const toSignIn = async (page: Page, email: string) => {
  await page.goto('/sign-in');
  await fillLogIn(page, email);
};

test('a second factor by app: on, asked for, lost, got round with backup codes, and off again', async ({ page }) => {
  const { email } = await signUp(page.request, 'Ann');
  await page.goto('/');
  await openSecurity(page);
  await says(page, 'Protect your account with a second step.');
  await page.getByRole('switch', { name: 'Two Factor Authentication' }).click();
  await page.getByRole('button', { name: /^Authenticator App/ }).click();
  const secret = (await page.getByText(/^[A-Z2-7]{52}$/).textContent())!;
  await field(page, 'Enter code').fill('000000');
  await press(page, 'Submit');
  await says(page, 'This code is incorrect. Please try again.');
  // Each code works once, and the next one signs in: both are good for half a minute at least.
  await field(page, 'Enter code').fill(await codeOf(secret));
  await press(page, 'Submit');
  await says(page, 'Two factor authentication is on.');

  // The codes to keep come by themselves, hidden at first.
  await expect(page.getByText('***** *****')).toHaveCount(10);
  await press(page, 'Show codes');
  const codes = await page.getByText(/^\d{5} \d{5}$/).allTextContents();
  expect(codes).toHaveLength(10);
  await press(page, 'Back');
  await atHome(page);

  await logOut(page);
  await signInAgain(page, email);
  await says(page, 'Enter the 2FA code from your authenticator app');
  // Nobody is signed in yet, whatever address they open.
  await page.goto('/settings');
  await expect(page.getByRole('tab', { name: 'Settings' })).toHaveCount(0);
  expect(await (await page.request.get('/api/auth/get-session')).json()).toBeNull();
  await page.goto('/second-factor');
  await enterCode(page, await codeOf(secret, 1));
  await atHome(page);

  // The phone with the app is gone.
  await logOut(page);
  await signInAgain(page, email);
  const before = await codeFor(page.request, email);
  await page.getByRole('link', { name: 'Recover account' }).click();
  await expect(page.getByRole('button', { name: 'Submit' })).toBeDisabled();
  // Until the new mail has come, the last one is that of the sign-up.
  await expect.poll(() => codeFor(page.request, email)).not.toBe(before);
  await field(page, 'Verification Code*').fill(await codeFor(page.request, email));
  await field(page, 'Backup code 1').fill(codes[3]!);
  await field(page, 'Backup code 2').fill('12345 67890');
  await press(page, 'Submit');
  await says(page, 'The verification failed. Please try again.');
  await answer(page, 'OK');
  await field(page, 'Backup code 2').fill(codes[7]!);
  await page.keyboard.press('Enter');
  await says(page, 'Two factor authentication has been turned off.');
  await answer(page, 'OK');
  await field(page, 'Password').fill(password);
  await press(page, 'Log In');
  await atHome(page);
});

test('whoever comes by Google and has lost the second factor is led back to Google', async ({ page }) => {
  const email = newEmail('gil');
  const comeByGoogle = async () => {
    await page.goto('/hello-again');
    await press(page, 'Continue with Google');
    await page.getByLabel('E-mail address').fill(email);
    await page.getByLabel('Name').fill('Gil');
    await press(page, 'Continue');
  };
  await comeByGoogle();
  await atHome(page);
  await page.goto('/settings/second-factor/app');
  await field(page, 'Enter code').fill(await codeOf((await page.getByText(/^[A-Z2-7]{52}$/).textContent())!));
  await press(page, 'Submit');
  await press(page, 'Show codes');
  const codes = await page.getByText(/^\d{5} \d{5}$/).allTextContents();
  await press(page, 'Back');
  await logOut(page);

  await comeByGoogle();
  await page.getByRole('link', { name: 'Recover account' }).click();
  await field(page, 'Verification Code*').fill(await codeFor(page.request, email));
  for (const at of [1, 2]) await field(page, `Backup code ${at}`).fill(codes[at]!);
  await press(page, 'Submit');
  await answer(page, 'OK');
  await expect(page.getByRole('button', { name: 'Continue with Google' })).toBeVisible();
});

test('a second factor by text message, which can be switched off', async ({ page }) => {
  const { email } = await signUp(page.request, 'Bo');
  const number = newNumber();
  await page.goto('/');
  await openSecurity(page);
  const onOff = page.getByRole('switch', { name: 'Two Factor Authentication' });
  await onOff.click();
  await page.getByRole('button', { name: /^SMS/ }).click();
  await field(page, 'Mobile Number').fill(`0${number}`);
  await page.getByRole('button', { name: /^Country code/ }).click();
  await field(page, 'Search').fill('germ');
  await page.keyboard.press('Enter');
  await press(page, 'Submit');
  await says(page, `… ${number.slice(-4)}`);
  await enterCode(page, await codeFor(page.request, `+49${number}`));
  await says(page, 'Two factor authentication is on.');
  await expect(page.getByText('***** *****')).toHaveCount(10);
  await press(page, 'Back');

  await logOut(page);
  await signInAgain(page, email);
  await says(page, `ending in ${number.slice(-4)}`);
  await page.reload();
  await says(page, `ending in ${number.slice(-4)}`);
  await enterCode(page, await codeFor(page.request, `+49${number}`));
  await atHome(page);

  await openSecurity(page);
  await expect(onOff).toBeChecked();
  await onOff.click();
  await answer(page, 'Cancel');
  await expect(onOff).toBeChecked();
  await onOff.click();
  await answer(page, 'Yes');
  await expect(onOff).not.toBeChecked();
  await press(page, 'Back');
  await logOut(page);
  await signInAgain(page, email);
  await atHome(page);
});

test('an account is deleted after a code, and comes back within 30 days', async ({ page }) => {
  const { id: userId, email } = await signUp(page.request, 'Cleo');
  await write(page.request, 'createNarevoStorybook', { name: 'Worth coming back for', userId, astate: 'private' });
  await page.goto('/');
  await expect(seen(page, 'Worth coming back for')).toBeVisible();

  await page.getByRole('tab', { name: 'Settings' }).click();
  await press(page, 'Delete Account');
  await answer(page, 'Delete');
  await says(page, 'In order to proceed with account deletion');
  // Looking into the mail has closed the page.
  await page.reload();
  await field(page, 'Verification Code*').fill('000000');
  await press(page, 'Submit');
  await says(page, 'This code is incorrect. Please try again.');
  const before = await codeFor(page.request, email);
  await field(page, 'Verification Code*').fill(before);
  await press(page, 'Submit');
  await says(page, 'Your account has been deleted.');
  await expect(page.getByRole('heading', { name: 'Select a template to start' })).toBeVisible();

  await toSignIn(page, email);
  await says(page, 'within the next 30 days');
  await press(page, 'Restore');
  await says(page, 'In order to proceed with account restoration');
  await expect.poll(() => codeFor(page.request, email)).not.toBe(before);
  await field(page, 'Verification Code*').fill(await codeFor(page.request, email));
  await page.keyboard.press('Enter');
  await says(page, 'Your account has been restored.');
  await field(page, 'Password').fill(password);
  await press(page, 'Log In');
  await expect(seen(page, 'Worth coming back for')).toBeVisible();
});

test('whoever has been signed in for long enters the password before the backup codes show', async ({ page }) => {
  await signUp(page.request, 'Dan');
  // The server would say so after a quarter of an hour.
  await page.route(
    '**/v1/recover',
    (route) => route.fulfill({ status: 403, json: { code: 'PROOF_NEEDED', message: 'enter your password first' } }),
    { times: 1 },
  );
  await page.goto('/settings/second-factor/codes');
  await says(page, 'To keep your account safe, please enter your password.');
  await field(page, 'Password').fill('not this one');
  await press(page, 'Continue');
  await says(page, 'Wrong password');
  await field(page, 'Password').fill(password);
  await page.keyboard.press('Enter');
  await says(page, 'Protect your account with a second step.');
});

test('a password changed on another device closes what is open here', async ({ page, playwright, baseURL }) => {
  const account = await signUp(page.request, 'Eve');
  const { id: userId, email } = account;
  await write(page.request, 'createNarevoStorybook', { name: 'Nobody else reads this', userId, astate: 'private' });
  await page.goto('/');
  await expect(seen(page, 'Nobody else reads this')).toBeVisible();

  const elsewhere = await playwright.request.newContext({ baseURL: baseURL! });
  await signIn(elsewhere, account);
  const changed = await elsewhere.post('/api/auth/change-password', {
    data: { currentPassword: password, newPassword: 'another horse battery', revokeOtherSessions: true },
    headers: { origin: baseURL! },
  });
  expect(changed.status()).toBe(200);
  await says(page, 'Please log in again for security reasons.');
  await expect(page.getByText('Nobody else reads this')).toHaveCount(0);
  await press(page, 'Log in with Email');
  await fillLogIn(page, email, 'another horse battery');
  await expect(seen(page, 'Nobody else reads this')).toBeVisible();
});
