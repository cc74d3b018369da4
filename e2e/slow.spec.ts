/*
 * Keeps the server's answer back, or fails a request outright, and checks on which page the user
 * ends up. A hold is set up before the button is pressed, the test waits for the server to have
 * answered, leaves the form, and only then lets the answer through to the page. Set up after the
 * press, the hold could miss the request.
 */
import { expect, test, type Page } from '@playwright/test';

import { signUp } from './account.ts';
import { answer, atHome, field, press, says, stands } from './forms.ts';

/** Holds back the server's answer to the next request with these words. Gives when it has answered, and what lets that come. */
async function holdAnswer(page: Page, words: string) {
  const until = Promise.withResolvers<void>();
  const answered = Promise.withResolvers<void>();
  let held = false;
  await page.route('**/graphql', async (route, request) => {
    // After the first match, held lets later requests through, and falling back hands them to a
    // handler set up earlier, so both holds can stay on one page.
    if (held || !request.postData()?.includes(words)) return route.fallback();
    held = true;
    const response = await route.fetch();
    answered.resolve();
    await until.promise;
    return route.fulfill({ response });
  });
  return { answered: answered.promise, release: until.resolve };
}

test('whoever goes on while something is saved stays where they are', async ({ page }) => {
  await signUp(page.request, 'Ann');
  await page.goto('/chat');
  await page.getByText('New Group').click();
  await field(page, 'Group Title').fill('Hikers');
  const group = await holdAnswer(page, 'createNarevoChannel');
  await press(page, 'Create');
  await group.answered;
  await press(page, 'Back');
  await atHome(page);
  group.release();
  // The late answer still has to show the new name without moving the page.
  await says(page, 'Hikers');
  await stands(page);
  await expect(page).toHaveURL(/\/chat$/);

  await page.getByRole('tab', { name: 'Settings' }).click();
  await press(page, 'My Profile');
  await field(page, 'Full Name').fill('Ann Lee');
  const profile = await holdAnswer(page, 'updateNarevoUser');
  await press(page, 'Save');
  await profile.answered;
  await press(page, 'Back');
  await answer(page, 'Exit');
  await atHome(page);
  profile.release();
  await says(page, 'Ann Lee');
  await stands(page);
  await expect(page).toHaveURL(/\/settings$/);
});

test('a second step that cannot be read leads back to the sign-in', async ({ page }) => {
  await page.route('**/second-factor/waiting', (route) => route.abort());
  await page.goto('/second-factor');
  await answer(page, 'OK');
  await expect(field(page, 'Password')).toBeVisible();
});
