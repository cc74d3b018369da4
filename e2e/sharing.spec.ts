import { expect, test, type Page } from '@playwright/test';

import { signUp } from './account.ts';
import { answer, atHome, press } from './forms.ts';
import { write } from './records.ts';

/** Whoever comes back to a tab finds there what others did meanwhile; a page is read again at most every few seconds. */
const comeBack = (page: Page, seen: () => Promise<unknown>) =>
  expect(async () => {
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await seen();
  }).toPass();

test('a journal is shared with somebody who then writes in it, until it is taken back', async ({
  page,
  browser,
  baseURL,
}) => {
  const willa = await signUp(page.request, 'Willa');
  const id = await write(page.request, 'createNarevoStorybook', {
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

  const his = await guest.newPage();
  await his.goto('/');
  await his.getByRole('tab', { name: 'Friends' }).click();

  await page.goto(`/journals/${id}`);
  await people();
  await page.getByRole('textbox', { name: 'Name, email or phone' }).fill(otto.email);
  await page.getByRole('button', { name: 'Invite', exact: true }).click();
  const row = page.getByRole('group', { name: 'Otto' });
  await expect(row).toContainText('Unsaved');
  await row.getByRole('radio', { name: 'Contribute' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(row).toHaveCount(0);

  const shared = his.getByRole('link', { name: /Letters/ });
  await comeBack(his, () => expect(shared).toBeVisible({ timeout: 2000 }));
  await shared.click();
  await his.getByRole('button', { name: 'Note', exact: true }).first().click();
  await his.getByRole('textbox', { name: 'Title' }).fill('Dear Willa');
  await his.getByRole('button', { name: 'Save' }).click();
  await expect(his.getByRole('article', { name: 'Dear Willa' })).toBeVisible();

  await people();
  await expect(row.getByRole('radio', { name: 'Contribute' })).toBeChecked();
  await row.getByRole('button', { name: /^Delete/ }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(row).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Share', exact: true })).toBeVisible();

  await comeBack(his, () => expect(his.getByText('Dear Willa')).toHaveCount(0, { timeout: 2000 }));
  await expect(his.getByRole('button', { name: 'Add Moment' })).toHaveCount(0);
  const moment = { storybookId: id, userId: otto.id, title: 'Once more' };
  await expect(write(guest.request, 'createNarevoMoment', moment)).rejects.toThrow('notAllowed');

  await his.getByRole('button', { name: 'Request Read' }).click();
  await expect(his.getByRole('button', { name: 'Request Sent' })).toBeVisible();
  await page.goto('/notifications');
  const accept = page.getByRole('button', { name: 'Accept' });
  await expect(accept).toBeVisible();
  const unread = page.getByRole('img', { name: 'Unread' });
  const before = await unread.count();
  await accept.click();
  await expect(accept).toHaveCount(0);
  await expect(unread).toHaveCount(before - 1);
  await comeBack(his, () => expect(his.getByRole('article', { name: 'Dear Willa' })).toBeVisible({ timeout: 2000 }));
  await expect(his.getByRole('button', { name: 'Add Moment' })).toHaveCount(0);
  await guest.close();
});

test('two people talk about a moment side by side, one of them by keyboard', async ({ page, browser, baseURL }) => {
  const { id: userId } = await signUp(page.request, 'Willa');
  const storybookId = await write(page.request, 'createNarevoStorybook', { name: 'Letters', userId, astate: 'public' });
  const momentId = await write(page.request, 'createNarevoMoment', { storybookId, userId, title: 'At the lake' });
  await page.goto(`/journals/${storybookId}`);
  const talk = page.getByRole('link', { name: '0 comments' });
  await talk.focus();
  await page.keyboard.press('Enter');
  const field = page.getByRole('textbox', { name: 'Write a comment here' });
  await field.focus();
  await page.keyboard.type('Who has the towel?');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('article', { name: 'Willa' })).toContainText('Who has the towel?');
  await expect(field).toBeFocused();

  const guest = await browser.newContext({ baseURL: baseURL!, locale: 'en-US' });
  await signUp(guest.request, 'Otto');
  const his = await guest.newPage();
  await his.goto(`/comments/${momentId}`);
  await his.getByRole('textbox').fill('I have.');
  await his.getByRole('button', { name: 'Post' }).click();
  await expect(page.getByRole('article', { name: 'Otto' })).toContainText('I have.');
  await guest.close();

  // Escape closes the question first, then the page.
  const remove = page.getByRole('article', { name: 'Otto' }).getByRole('button');
  await remove.click();
  await page.getByRole('alertdialog').press('Escape');
  await expect(remove).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('link', { name: '2 comments' })).toBeFocused();
});

for (const permission of ['write_book', 'read_storybook'] as const)
  test(`whoever leaves a journal comes home, also when Back has asked whether to save: ${permission}`, async ({
    page,
    browser,
    baseURL,
  }) => {
    const owner = await browser.newContext({ baseURL: baseURL! });
    const { id: userId } = await signUp(owner.request, 'Willa');
    const { id: shareToUserID } = await signUp(page.request, 'Otto');
    const storybookId = await write(owner.request, 'createNarevoStorybook', {
      name: 'Letters',
      userId,
      astate: 'private',
    });
    const share = { storybookId, shareFromUserID: userId, shareToUserID, permission } as const;
    await write(owner.request, 'createNarevoStorybookSharesAndInvites', share);

    await page.goto(`/journals/${storybookId}`);
    await press(page, 'Share');
    await press(page, 'Your access');
    await press(page, 'Delete: Otto');
    await press(page, 'Back');
    await answer(page, 'Save');
    await atHome(page);
    await expect(page).toHaveURL(/\/$/);
    await page.goto(`/journals/${storybookId}`);
    await expect(page.getByRole('button', { name: 'Request Read' })).toBeVisible();
  });

test('a journal that was for its owner only asks who comes back with it', async ({ page, browser, baseURL }) => {
  const willa = await signUp(page.request, 'Willa');
  const [his, hers] = await Promise.all([
    browser.newContext({ baseURL: baseURL! }),
    browser.newContext({ baseURL: baseURL! }),
  ]);
  const [otto, tess] = [await signUp(his.request, 'Otto'), await signUp(hers.request, 'Tess')];
  const storybookId = await write(page.request, 'createNarevoStorybook', {
    name: 'Letters',
    userId: willa.id,
    astate: 'private',
  });
  const share = { storybookId, shareFromUserID: willa.id, permission: 'edit_storybook' } as const;
  await write(page.request, 'createNarevoStorybookSharesAndInvites', { ...share, shareToUserID: otto.id });

  await page.goto(`/journals/${storybookId}`);
  const choose = async (now: string, next: string) => {
    await press(page, now);
    await press(page, next);
  };
  await choose('Friends', 'Only Me');
  await choose('Only Me', 'Friends');
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('Otto had access before');
  await answer(page, 'Cancel');
  await choose('Only Me', 'Friends');
  // The next question follows at once.
  await question.getByRole('button', { name: 'Let them in' }).click();
  await answer(page, 'OK');

  await choose('Friends', 'Only Me');
  await press(page, 'Share');
  await press(page, 'People with access');
  await page.getByRole('textbox', { name: 'Name, email or phone' }).fill(tess.email);
  await press(page, 'Invite');
  await press(page, 'Save');
  await expect(question).toContainText('Otto had access before');
  await answer(page, 'No');
  await press(page, 'Share');
  await press(page, 'People with access');
  await expect(page.getByRole('group', { name: 'Tess' })).toBeVisible();
  await expect(page.getByRole('group', { name: 'Otto' })).toHaveCount(0);

  // A link that was made is told of there, and ended without taking anybody out.
  await expect(page.getByText('Links are open')).toHaveCount(0);
  const link = { storybookId, link: `${baseURL}/l/somewhere`, permission: 'read_storybook', linkType: 'storybook' };
  await write(page.request, 'createNarevoStorybookLink', link);
  await page.reload();
  await press(page, 'End them');
  await answer(page, 'End links');
  await expect(page.getByText('Links are open')).toHaveCount(0);

  // Letting in whoever asks is the answer already.
  await page.goto(`/journals/${storybookId}`);
  await choose('Friends', 'Only Me');
  const herPage = await hers.newPage();
  await herPage.goto(`/journals/${storybookId}`);
  await press(herPage, 'Request Read');
  await expect(herPage.getByRole('button', { name: 'Request Sent' })).toBeVisible();
  await page.goto('/notifications');
  await press(page, 'Accept');
  await expect(page.getByRole('button', { name: 'Accept' })).toHaveCount(0);
  await expect(question).toHaveCount(0);
  await expect(herPage.getByRole('button', { name: 'Share', exact: true })).toBeVisible();
  await Promise.all([his.close(), hers.close()]);
});

test('an editor shows a journal to everybody only after a question, which the owner hears of, and leaves it knowingly', async ({
  page,
  browser,
  baseURL,
}) => {
  const owner = await browser.newContext({ baseURL: baseURL!, locale: 'en-US' });
  const { id: userId } = await signUp(owner.request, 'Willa');
  const state = { astate: 'private', privateStateType: 'private_friends' };
  const storybookId = await write(owner.request, 'createNarevoStorybook', { name: 'Letters', userId, ...state });
  for (const title of ['One', 'Two', 'Three'])
    await write(owner.request, 'createNarevoMoment', { storybookId, userId, title });
  const tess = await browser.newContext({ baseURL: baseURL! });
  for (const { id: shareToUserID } of [await signUp(page.request, 'Otto'), await signUp(tess.request, 'Tess')]) {
    const share = { storybookId, shareFromUserID: userId, shareToUserID, permission: 'edit_storybook' };
    await write(owner.request, 'createNarevoStorybookSharesAndInvites', share);
  }

  await page.goto(`/journals/${storybookId}`);
  const publish = async () => {
    await press(page, 'Friends');
    await press(page, 'Public');
  };
  await publish();
  await answer(page, 'Cancel');
  await expect(page.getByRole('button', { name: 'Friends', exact: true })).toBeVisible();
  await publish();
  await answer(page, 'Make Public');
  await expect(page.getByRole('button', { name: 'Public', exact: true })).toBeVisible();
  const hers = await owner.newPage();
  await hers.goto('/notifications');
  await expect(hers.getByText('Otto made your journal Letters public.')).toBeVisible();

  await press(page, 'Share');
  await press(page, 'People with access');
  await press(page, 'Delete: Otto');
  await expect(page.getByRole('group', { name: 'Tess' })).toBeVisible();
  await expect(page.getByText('You leave this journal as soon as you save.')).toBeVisible();
  await Promise.all([owner.close(), tess.close()]);
});
