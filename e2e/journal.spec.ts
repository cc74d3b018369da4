import { expect, test } from '@playwright/test';

import { codeFor, signUp } from './account.ts';
import { photo, pick } from './forms.ts';

test('somebody signs up, keeps a first journal, and nobody else sees it', async ({ page, browser, baseURL }) => {
  const email = `first.${Date.now()}@example.com`;
  await page.goto('/sign-up');
  await page.getByRole('textbox', { name: 'Your Name' }).fill('Nora First');
  await page.getByRole('textbox', { name: 'Email or Mobile Number' }).fill(email);
  await page.getByRole('textbox', { name: 'Set Password' }).fill('correct horse battery');
  await page.keyboard.press('Enter');
  await page.getByRole('textbox', { name: 'Enter code' }).fill(await codeFor(page.request, email));
  await page.keyboard.press('Enter');

  await page.getByRole('button', { name: 'New Journal' }).click();
  await page.getByRole('textbox', { name: 'Title' }).fill('Summer in the Jura');
  await page.getByRole('button', { name: 'Save' }).click();

  await page.getByRole('button', { name: 'Note', exact: true }).click();
  await page.getByRole('textbox', { name: 'Title' }).fill('The waterfall');
  await page.getByRole('textbox', { name: 'Description' }).fill('We walked for two hours.');
  await pick(page, photo);
  await page.getByRole('button', { name: 'Save' }).click();

  const moment = page.getByRole('article', { name: 'The waterfall' });
  await expect(moment).toContainText('We walked for two hours.');
  await expect(moment.getByRole('img', { name: 'The waterfall' })).toBeVisible();

  // Once the picture has reached the server, it comes from there.
  const stored = moment.locator('img[alt="The waterfall"][src*="/media/"]');
  await expect(stored).toBeVisible();
  await page.reload();
  await expect(moment).toContainText('We walked for two hours.');
  await expect(stored).toBeVisible();
  const address = (await stored.getAttribute('src'))!;
  const journalId = page.url().split('/').at(-1)!;

  const other = await browser.newContext({ baseURL: baseURL! });
  await signUp(other.request, 'Otto');
  const query = `query ($id: ID!) { getNarevoStorybook(id: $id) { description narevoMoments { items { id } } } momentsOfStory(storybookId: $id) { items { id } } }`;
  const reply = await other.request.post('/graphql', { data: { query, variables: { id: journalId } } });
  expect(await reply.json()).toEqual({
    data: { getNarevoStorybook: { description: null, narevoMoments: null }, momentsOfStory: { items: [] } },
  });
  const { pathname } = new URL(address);
  expect((await other.request.get(pathname)).status()).toBeGreaterThanOrEqual(400);

  const elsewhere = await other.newPage();
  await elsewhere.goto(`/journals/${journalId}`);
  await expect(elsewhere.getByText('This journal is private')).toBeVisible();
  await expect(elsewhere.getByText('The waterfall')).toHaveCount(0);
  await elsewhere.getByRole('button', { name: 'Request Read' }).click();
  await expect(elsewhere.getByRole('button', { name: 'Request Sent' })).toBeDisabled();
  await other.close();
});

test('a moment that was begun is not lost on the way back', async ({ page }) => {
  await signUp(page.request, 'Lena');
  await page.goto('/');
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const title = page.getByRole('textbox', { name: 'Title' });
  await press('New Journal');
  await title.fill('Winter');
  await press('Save');
  await press('Note');
  await title.fill('First snow');
  await page.goBack();
  await page.getByRole('alertdialog').press('Escape');
  await expect(title).toHaveValue('First snow');

  await press('Back');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('article', { name: 'First snow' })).toBeVisible();
});
