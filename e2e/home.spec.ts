import { randomUUID } from 'node:crypto';

import { expect, test, type Page } from '@playwright/test';

import { signUp, type Account } from './account.ts';

async function write(page: Page, type: string, input: object): Promise<void> {
  const query = `mutation ($input: Create${type}Input!) { create${type}(input: $input) { id } }`;
  const reply = (await (await page.request.post('/graphql', { data: { query, variables: { input } } })).json()) as {
    errors?: object[];
  };
  expect(reply.errors).toBeUndefined();
}

const journal = async (page: Page, { id: userId }: Account, name: string, fields: object = {}) => {
  const id = randomUUID();
  await write(page, 'NarevoStorybook', { id, userId, name, astate: 'private', ...fields });
  return id;
};

const book = (page: Page, name: string) => page.getByRole('tabpanel').getByRole('link', { name });

test('a journal from the bin is back at home at once', async ({ page }) => {
  const ann = await signUp(page.request, 'Ann');
  await journal(page, ann, 'Things I will fix', { deleteFlag: true });
  await journal(page, ann, 'Bread, slowly');
  await page.goto('/');
  await expect(book(page, 'Bread, slowly')).toBeVisible();
  await expect(book(page, 'Things I will fix')).toHaveCount(0);
  await page.goto('/bin');
  await page.getByRole('button', { name: 'Restore' }).click();
  await expect(page.getByText('No journals found.')).toBeVisible();
  await page.goBack();
  await expect(book(page, 'Things I will fix')).toBeVisible();
});

test('what others share stands among the journals of friends, and people are found by name', async ({
  page,
  browser,
  baseURL,
}) => {
  const other = await (await browser.newContext({ baseURL: baseURL! })).newPage();
  const name = `Zoe${randomUUID().slice(0, 6)}`;
  const zoe = await signUp(other.request, name);
  const ann = await signUp(page.request, 'Ann');
  const storybookId = await journal(other, zoe, 'Night train', { privateStateType: 'private_friends' });
  await write(other, 'NarevoStorybookSharesAndInvites', {
    storybookId,
    shareFromUserID: zoe.id,
    shareToUserID: ann.id,
    permission: 'edit_storybook',
  });

  await page.goto('/');
  await page.getByRole('tab', { name: 'Journals' }).press('ArrowLeft');
  await expect(page.getByRole('tab', { name: 'Friends' })).toBeFocused();
  await expect(book(page, 'Night train')).toContainText(name);
  await page.getByRole('link', { name: 'Search for journals' }).click();
  await page.getByRole('textbox', { name: 'Search for journals' }).fill(` ${name.toUpperCase()} `);
  await page.getByRole('link', { name, exact: true }).click();
  await expect(page).toHaveURL(new RegExp(`/people/${zoe.id}$`));
});
