/*
 * Walks through the account forms in a browser: signing up, in and out by e-mail address, phone
 * number, provider or device key, and changing or replacing a password. Codes come from the outbox
 * through codeFor, so a mail must have been asked for before a code can be entered. Where a test
 * starts from an existing account, signUp makes it over HTTP: with page.request the page is signed
 * in as well, with the separate request fixture it stays signed out.
 */
import { expect, test } from '@playwright/test';

import { codeFor, signUp } from './account.ts';
import {
  answer,
  atHome,
  enterCode,
  field,
  fillLogIn,
  fillSignUp,
  login,
  logOut,
  newEmail,
  newNumber,
  password,
  press,
  says,
} from './forms.ts';
import { write } from './records.ts';

test('signs up with an e-mail address by keyboard alone, out, and in again', async ({ page, request }) => {
  const email = newEmail('ann');
  await page.goto('/sign-up');
  await field(page, 'Your Name').focus();
  // The address is typed in capitals with spaces around it, while its code is looked up below
  // under the plain address, so the form or the server has to tidy it. Enter leads from one field
  // to the next and at last sends the form.
  for (const text of ['Ann', ` ${email.toUpperCase()} `, password]) {
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  }
  await expect(field(page, 'Enter code')).toBeFocused();
  await page.keyboard.type('000000');
  await page.keyboard.press('Enter');
  await says(page, 'This code is incorrect. Please try again.');
  // Gathers the address bar and both storages in one string, to see that the password is left in
  // none of them while the code is awaited.
  const kept = await page.evaluate(() => location.href + JSON.stringify({ ...localStorage, ...sessionStorage }));
  expect(kept).not.toContain(password);

  // Nothing is clicked or cleared after the refusal: the field has to keep the focus and make room
  // for the new code.
  await page.keyboard.type(await codeFor(request, email));
  await page.keyboard.press('Enter');
  await atHome(page);

  await logOut(page);
  await press(page, 'Log in with Email');
  await fillLogIn(page, email);
  await atHome(page);
  await page.reload();
  await atHome(page);
});

test('signs up with a phone number and signs in with it as it is dialled at home', async ({ page, request }) => {
  const number = newNumber();
  // The number gets the leading zero used within a country. Once Germany is chosen, 0 and the
  // number have to become +49 and the number, which is where the code is looked for.
  await fillSignUp(page, 'Bo', `0${number}`);
  await page.getByRole('button', { name: /^Country code/ }).click();
  await field(page, 'Search').fill('germ');
  await page.keyboard.press('Enter');
  await press(page, 'Sign Up');
  await enterCode(page, await codeFor(request, `+49${number}`));
  await atHome(page);

  await logOut(page);
  await press(page, 'Log in with Email');
  await fillLogIn(page, `+49 ${number}`);
  await atHome(page);
});

test('a wrong password leads to a new one', async ({ page, request }) => {
  const { email } = await signUp(request, 'Cleo');
  await page.goto('/sign-in');
  await fillLogIn(page, email, 'not this one');
  await says(page, 'Do you want to reset your password?');
  await press(page, 'Reset');
  await expect(field(page, 'Type Email')).toHaveValue(email);
  await press(page, 'Continue');
  await says(page, `Code sent to ${email}`);
  const code = await codeFor(request, email);
  // A code that is surely wrong: 111111, unless that happens to be the right one, and then 222222.
  await enterCode(page, code === '111111' ? '222222' : '111111');

  const chosen = 'another fine password';
  await field(page, 'New Password').fill(chosen);
  await field(page, 'Confirm New Password').fill(`${chosen}!`);
  await says(page, "Password didn't match");
  await field(page, 'Confirm New Password').fill(chosen);
  // The wrong code is only refused here, together with the new password, and not when it was
  // entered. So the way back leads to the code, and both password fields are filled in again.
  await press(page, 'Continue');
  await says(page, 'This code is incorrect. Please try again.');
  await answer(page, 'Back');
  await enterCode(page, code);
  await field(page, 'New Password').fill(chosen);
  await field(page, 'Confirm New Password').fill(chosen);
  await page.keyboard.press('Enter');
  await says(page, 'Password updated');

  // Only the password is filled in: the form has to know the address still.
  await field(page, 'Password').fill(chosen);
  await press(page, 'Log In');
  await atHome(page);
});

test('a password can be changed by whoever knows it', async ({ page }) => {
  const { email } = await signUp(page.request, 'Hal');
  await page.goto('/sign-in');
  await page.getByRole('tab', { name: 'Settings' }).click();
  await press(page, 'Change Password');
  const chosen = 'another fine password';
  await field(page, 'Current Password').fill('not this one');
  await field(page, 'New Password').fill(chosen);
  await field(page, 'Confirm New Password').fill(chosen);
  await press(page, 'Save');
  await says(page, 'The current password is not right.');
  await answer(page, 'OK');
  // The new password is not typed again, so both of its fields have to survive the refusal.
  await field(page, 'Current Password').fill(password);
  await page.keyboard.press('Enter');
  await says(page, 'Your password has been changed.');
  await logOut(page);
  await press(page, 'Log in with Email');
  await fillLogIn(page, email, chosen);
  await atHome(page);
});

test('signs in with a provider, and is led there when a password is tried', async ({ page }) => {
  const email = newEmail('dora');
  await page.goto('/hello-again');
  await press(page, 'Continue with Google');
  // Giving up at the provider must leave the button ready for a second try.
  await press(page, 'Cancel');
  await press(page, 'Continue with Google');
  await page.getByLabel('E-mail address').fill(email);
  await page.getByLabel('Name').fill('Dora');
  // However slowly the server says who is back, nobody is asked to sign in meanwhile.
  await page.route('**/api/auth/get-session*', async (route) => {
    await new Promise((later) => setTimeout(later, 4000));
    await route.continue();
  });
  // The race begins before the button is pressed, so even a form that shows for a moment wins it.
  // Begun afterwards, it could miss that moment and report home.
  const first = Promise.race([
    login(page)
      .waitFor()
      .then(() => 'the form'),
    page
      .getByRole('tab', { name: 'Settings' })
      .waitFor()
      .then(() => 'home'),
  ]);
  await press(page, 'Continue');
  expect(await first).toBe('home');
  await atHome(page);

  await logOut(page);
  await press(page, 'Log in with Email');
  await fillLogIn(page, email);
  await says(page, 'Account Linked with Google.');
  await answer(page, 'OK');
  await expect(page.getByRole('heading', { name: 'Google' })).toBeVisible();
});

test('who comes from Facebook confirms the address there, gets what was shared with it, and comes by Google as well', async ({
  page,
  browser,
}) => {
  // Finn has a browser context of his own; otherwise his session would be the one that the page
  // uses. What he shares stays on the server when the context is closed.
  const other = await browser.newContext();
  const friend = await signUp(other.request, 'Finn');
  const email = newEmail('gwen');
  const storybookId = await write(other.request, 'createNarevoStorybook', {
    name: 'Camping',
    userId: friend.id,
    astate: 'private',
    privateStateType: 'private_friends',
  });
  // The share goes to an address that nobody has an account for yet.
  await write(other.request, 'createNarevoStorybookSharesAndInvites', {
    storybookId,
    shareFromUserID: friend.id,
    sharedToEmailAddress: email,
    permission: 'write_book',
  });
  await other.close();
  const comeBy = async (provider: string) => {
    await page.goto('/hello-again');
    await press(page, `Continue with ${provider}`);
    await page.getByLabel('E-mail address').fill(email);
    await page.getByLabel('Name').fill('Gwen');
    await press(page, 'Continue');
  };
  await comeBy('Facebook');
  await says(page, email);
  // Looking into the mail has closed the page, and the code there is still good.
  const sent = await codeFor(page.request, email);
  await page.reload();
  await says(page, email);
  expect(await codeFor(page.request, email)).toBe(sent);
  const journal = page.getByText('Camping').filter({ visible: true });
  // Leaving the dialog without the code still leads home, but the journal shared with the address
  // stays out of sight until the address is confirmed.
  await page.keyboard.press('Escape');
  await atHome(page);
  await expect(journal).toHaveCount(0);

  // It is asked for again the next time.
  const before = await codeFor(page.request, email);
  await logOut(page);
  await comeBy('Facebook');
  await says(page, email);
  // The old mail is still in the outbox, so codeFor would return its code at once. Polling until
  // the code differs makes sure that the new one is entered.
  await expect.poll(() => codeFor(page.request, email)).not.toBe(before);
  await enterCode(page, await codeFor(page.request, email));
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByRole('tab', { name: 'Friends' }).click();
  // The name may show in several places, and toBeVisible fails on a locator that matches more than
  // one element.
  await expect(journal.first()).toBeVisible();

  await logOut(page);
  // The same address by another provider has to reach the same account: no code is entered, and
  // the journal is there.
  await comeBy('Google');
  await atHome(page);
  await page.getByRole('tab', { name: 'Friends' }).click();
  await expect(journal.first()).toBeVisible();
});

test('whoever mixes up signing in and up is led to the other form with what was typed', async ({ page, request }) => {
  const { email } = await signUp(request, 'Eli');
  await fillSignUp(page, 'Eli', email);
  await press(page, 'Sign Up');
  await says(page, 'User already registered');
  await press(page, 'Log In');
  await expect(field(page, 'Password')).toBeVisible();
  await expect(login(page)).toHaveValue(email);

  const unknown = newEmail('nobody');
  await fillLogIn(page, unknown);
  await says(page, 'User does not exist');
  await press(page, 'Create');
  await expect(field(page, 'Your Name')).toBeVisible();
  await expect(login(page)).toHaveValue(unknown);
});

test('a sign-up that was left without its code goes on at the sign-in', async ({ page: first, context, request }) => {
  const email = newEmail('fay');
  await fillSignUp(first, 'Fay', email);
  await press(first, 'Sign Up');
  await expect(field(first, 'Enter code')).toBeVisible();
  // A new page in the same context shares cookies and localStorage but has an empty
  // sessionStorage, so the sign-up cannot go on from what the closed page held.
  await first.close();
  const page = await context.newPage();
  await page.goto('/sign-in');
  await fillLogIn(page, email);
  await says(page, 'Unverified account');
  await press(page, 'Verify');
  await expect(field(page, 'Enter code')).toBeVisible();
  await enterCode(page, await codeFor(request, email));
  await atHome(page);
});

test('this device can take the place of the password', async ({ page, request }) => {
  // The virtual authenticator is set up over the DevTools protocol, which ties this test to
  // Chromium.
  const devices = await page.context().newCDPSession(page);
  await devices.send('WebAuthn.enable');
  const options = {
    protocol: 'ctap2',
    transport: 'internal',
    hasResidentKey: true,
    hasUserVerification: true,
    isUserVerified: true,
  } as const;
  // It stands for a reader built into the device that keeps its keys and confirms the person at
  // once, so no system prompt stops the test.
  await devices.send('WebAuthn.addVirtualAuthenticator', { options });
  const { email } = await signUp(request, 'Gus');
  await page.goto('/sign-in');
  await press(page, 'Use Touch ID');
  await says(page, 'To start using Face ID or Touch ID');
  await answer(page, 'OK');
  await fillLogIn(page, email);
  // The wait begins before the click, or a quick answer would be missed. Logging out before the
  // key is registered would leave nothing to sign in with.
  const enrolled = page.waitForResponse('**/verify-registration');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Use Touch ID' }).click();
  await enrolled;
  await atHome(page);
  await logOut(page);
  await press(page, 'Log in with Email');
  // No address is typed this time: the key kept on the device has to tell whose it is.
  await press(page, 'Use Touch ID');
  await atHome(page);
});

test('the terms can be read before signing up', async ({ page }) => {
  await page.goto('/hello-again');
  await page.getByRole('link', { name: 'Terms' }).click();
  await expect(page.frameLocator('iframe').getByRole('heading', { level: 1 })).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByRole('button', { name: 'Sign up with Email' })).toBeVisible();
});
