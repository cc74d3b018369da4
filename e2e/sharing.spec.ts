import { expect, test } from '@playwright/test';

import { signUp } from './account.ts';
import { create } from './records.ts';

test('a journal is shared with somebody who then writes in it, until it is taken back', async ({
  page,
  browser,
  baseURL,
}) => {
  test.slow();
  const willa = await signUp(page.request, 'Willa');
  const id = await create(page.request, 'Storybook', {
    name: 'Letters',
    userId: willa.id,
    astate: 'private',
    privateStateType: 'private_onlyme',
  });
  const guest = await browser.newContext({ baseURL: baseURL!, viewport: { width: 414, height: 896 }, locale: 'en-US' });
  const otto = await signUp(guest.request, 'Otto');
  const people = async () => {
    await page.getByRole('button', { name: 'Share', exact: true }).click();
    await page.getByRole('button', { name: 'People with access' }).click();
  };

  await page.goto(`/journals/${id}`);
  await people();
  await page.getByRole('textbox', { name: 'Name, email or phone' }).fill(otto.email);
  await page.getByRole('button', { name: 'Invite', exact: true }).click();
  const row = page.getByRole('group', { name: 'Otto' });
  await expect(row).toContainText('Unsaved');
  await row.getByRole('radio', { name: 'Contribute' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(row).toHaveCount(0);

  const his = await guest.newPage();
  await his.goto('/');
  await his.getByRole('tab', { name: 'Friends' }).click();
  await his.getByRole('link', { name: /Letters/ }).click();
  await his.getByRole('button', { name: 'Add Moment' }).first().click();
  await his.getByRole('textbox', { name: 'Title' }).fill('Dear Willa');
  await his.getByRole('button', { name: 'Save' }).click();
  await expect(his.getByRole('article', { name: 'Dear Willa' })).toBeVisible();

  await people();
  await expect(row.getByRole('radio', { name: 'Contribute' })).toBeChecked();
  await row.getByRole('button', { name: /^Delete/ }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(row).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Share', exact: true })).toBeVisible();

  await his.reload();
  await expect(his.getByText('Dear Willa')).toHaveCount(0);
  await expect(his.getByRole('button', { name: 'Add Moment' })).toHaveCount(0);
  const moment = { storybookId: id, userId: otto.id, title: 'Once more' };
  await expect(create(guest.request, 'Moment', moment)).rejects.toThrow('notAllowed');
  await guest.close();
});
