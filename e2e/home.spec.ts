import { randomUUID } from 'node:crypto';

import { expect, test, type Page } from '@playwright/test';

import { codeFor, signUp, type Account } from './account.ts';
import { enterCode, fillSignUp, newEmail, photo, pick, press, quiet } from './forms.ts';
import { beginMoment } from './moments.ts';
import { write } from './records.ts';

const journal = ({ request }: Page, { id: userId }: Account, name: string, fields: object = {}) =>
  write(request, 'createNarevoStorybook', { userId, name, astate: 'private', ...fields });

const book = (page: Page, name: string) => page.getByRole('tabpanel').getByRole('link', { name });

test('a journal from the bin is back at home at once', async ({ page }) => {
  const ann = await signUp(page.request, 'Ann');
  await journal(page, ann, 'Things I will fix', { deleteFlag: true });
  await journal(page, ann, 'Bread, slowly');
  await page.goto('/');
  await expect(book(page, 'Bread, slowly')).toBeVisible();
  await expect(book(page, 'Things I will fix')).toHaveCount(0);
  await page.goto('/bin');
  await page.getByRole('button', { name: 'Restore' }).press('Enter');
  await expect(page.getByText('Journals that you delete stay here for 30 days.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Back' })).toBeFocused();
  await page.goBack();
  await expect(book(page, 'Things I will fix')).toBeVisible();
});

test('a book pressed twice opens one page, and the browser’s own Back leads home from it', async ({ page }) => {
  const ann = await signUp(page.request, 'Ann');
  await journal(page, ann, 'Bread, slowly');
  await page.goto('/');
  await book(page, 'Bread, slowly').dblclick({ delay: 50 });
  await expect(page.getByRole('heading', { name: 'Bread, slowly' })).toBeVisible();
  const marked = () => page.evaluate(() => String(getSelection()));
  expect(await marked()).toBe('');
  // A choice goes away between the two presses, and the page that comes next would be marked as a whole.
  await press(page, 'Only Me');
  await page.getByRole('button', { name: 'Friends', exact: true }).dblclick({ delay: 50 });
  await expect(page.getByRole('textbox', { name: 'Name, email or phone' })).toBeVisible();
  expect(await marked()).toBe('');
  await press(page, 'Back');
  await page.getByRole('button', { name: 'Note', exact: true }).click();
  await expect(page.getByTestId('momentTitle')).toBeVisible();
  await page.goBack();
  await page.goBack();
  await expect(book(page, 'Bread, slowly')).toBeVisible();
  await expect(page).toHaveURL('/');
  await page.goForward();
  await expect(page.getByRole('heading', { name: 'Bread, slowly' })).toBeVisible();
});

test('a journal that its owner opens from the bin can be restored there', async ({ page }) => {
  const ann = await signUp(page.request, 'Ann');
  await journal(page, ann, 'Things I will fix', { deleteFlag: true });
  await page.goto('/bin');
  await page.getByRole('link', { name: 'Things I will fix' }).click();
  await expect(page.getByText('It stays in the trash for 30 days')).toBeVisible();
  await page.getByRole('button', { name: 'Restore' }).filter({ visible: true }).last().click();
  await expect(page.getByRole('button', { name: 'Only Me' })).toBeVisible();
  await page.goto('/');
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
  await write(other.request, 'createNarevoStorybookSharesAndInvites', {
    storybookId,
    shareFromUserID: zoe.id,
    shareToUserID: ann.id,
    permission: 'edit_storybook',
  });

  await page.goto('/');
  const invitation = page.getByText(`${name} lets you read along.`);
  await expect(invitation).toBeVisible();
  await page.getByRole('button', { name: 'Read Journals' }).click();
  await expect(book(page, 'Night train')).toBeVisible();
  await page.getByRole('tab', { name: 'Journals' }).click();
  await expect(invitation).toBeVisible();
  // The arrow keys are heard once the page has its extras.
  await expect(async () => {
    await page.getByRole('tab', { name: 'Journals' }).press('ArrowLeft');
    await expect(page.getByRole('tab', { name: 'Friends' })).toBeFocused({ timeout: 500 });
  }).toPass();
  await expect(book(page, 'Night train')).toContainText(name);
  await page.getByRole('link', { name: 'Search for journals' }).click();
  await page.getByRole('textbox', { name: 'Search for journals' }).fill(` ${name.toUpperCase()} `);
  await page.getByRole('link', { name, exact: true }).click();
  await expect(page).toHaveURL(new RegExp(`/people/${zoe.id}$`));
});

test('who comes by an invitation is greeted with their first stars, and the friend hears of it', async ({
  page,
  browser,
  baseURL,
}) => {
  const friend = await (await browser.newContext({ baseURL: baseURL! })).newPage();
  await signUp(friend.request, 'Finn');
  const { link } = (await (await friend.request.post('/v1/links', { data: {} })).json()) as { link: string };

  await page.goto(link);
  await expect(page.getByRole('heading', { name: /^Finn / })).toBeVisible();
  const email = newEmail('bo');
  await fillSignUp(page, 'Bo', email);
  await page.keyboard.press('Enter');
  await enterCode(page, await codeFor(page.request, email));
  const greeting = page.getByRole('dialog', { name: 'Welcome Bo' });
  await expect(greeting).toContainText('5 stars');
  await greeting.getByRole('button', { name: 'Later' }).click();
  await expect(greeting).toBeHidden();
  await page.reload();
  await expect(page.getByRole('button', { name: 'New Journal' })).toBeVisible();
  await expect(greeting).toHaveCount(0);

  await friend.goto('/notifications');
  await expect(friend.getByText('just joined Narevo, you’ve got 5 stars.')).toBeVisible();
  await friend.goto('/settings');
  await expect(friend.getByText('5 Stars')).toBeVisible();
});

test('a like becomes another reaction, and one that the server refuses is taken back', async ({ page }) => {
  const ann = await signUp(page.request, 'Ann');
  await journal(page, ann, 'Night train', { privateStateType: 'private_friends' });
  await page.goto('/');
  const like = page.getByRole('button', { name: 'Like' });
  const pressed = (is: boolean) => expect(like).toHaveAttribute('aria-pressed', String(is));
  await like.click();
  await pressed(true);
  await like.press('ArrowUp');
  await page.getByRole('menuitem', { name: 'sad' }).click();
  await page.getByRole('button', { name: 'Reactions: 1' }).click();
  await expect(page.getByRole('dialog').getByRole('tab', { name: 'sad' })).toHaveText('1');
  await page.keyboard.press('Escape');
  // A press while the one before is still on its way does nothing.
  const taken = page.waitForResponse((reply) => reply.request().postData()?.includes('deleteNarevoLike') === true);
  await like.click();
  await pressed(false);
  await taken;

  const refusal = { data: null, errors: [{ message: 'no', extensions: { code: 'notAllowed' } }] };
  await page.route('**/graphql', (route) =>
    route.request().postData()?.includes('createNarevoLike') ? route.fulfill({ json: refusal }) : route.continue(),
  );
  await like.click();
  await expect(page.getByText("You don't have permission to do this.")).toBeVisible();
  await pressed(false);
});

test('home tells that a moment’s photo is still being saved', async ({ page }) => {
  await page.goto('/');
  await beginMoment(page);
  await pick(page, photo);
  await page.getByRole('textbox', { name: 'Title' }).fill('First snow');
  let go = () => {};
  const held = new Promise<void>((resolve) => (go = resolve));
  await page.route('**/media/**', async (route) => {
    if (route.request().method() === 'PUT') await held;
    await route.continue();
  });
  await press(page, 'Save');
  await expect(page.getByRole('article', { name: 'First snow' })).toBeVisible();
  await press(page, 'Back');
  const saving = page.getByRole('progressbar', { name: 'Uploading' });
  await expect(saving).toBeVisible();
  go();
  await expect(saving).toBeHidden();
});

test('a finger that holds a journal is asked what to do with it, also once it has left', async ({
  browser,
  baseURL,
}) => {
  const context = await browser.newContext({ ...(baseURL && { baseURL }), hasTouch: true });
  const page = await context.newPage();
  const ann = await signUp(page.request);
  await journal(page, ann, 'Night train');
  await page.goto('/');
  const { x, y } = (await book(page, 'Night train').boundingBox())!;
  const touches = await context.newCDPSession(page);
  await touches.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 50, y: y + 50 }] });
  const choice = page.getByRole('alertdialog').getByRole('button', { name: 'Share Journal' });
  await expect(choice).toBeVisible();
  // By now the sheet listens.
  await expect(choice).toHaveCSS('pointer-events', 'auto');
  await touches.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await quiet(page);
  await choice.click();
  // It stays closed until somebody says how it is shared.
  await expect(page.getByRole('alertdialog').getByRole('button', { name: 'Read Only' })).toBeVisible();
  await press(page, 'Cancel');
  await expect(book(page, 'Night train').getByRole('img', { name: 'Only Me' })).toBeVisible();
  await context.close();
});

test('pulling the list down reads it again', async ({ browser, baseURL }) => {
  const context = await browser.newContext({ ...(baseURL && { baseURL }), hasTouch: true });
  const page = await context.newPage();
  const { id: userId } = await signUp(page.request);
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'New Journal' })).toBeVisible();
  await write(page.request, 'createNarevoStorybook', { userId, name: 'From elsewhere', astate: 'private' });
  const touches = await context.newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...ys: number[]) =>
    touches.send('Input.dispatchTouchEvent', { type, touchPoints: ys.map((y) => ({ x: 200, y })) });
  await touch('touchStart', 300);
  for (let y = 310; y < 450; y += 10) await touch('touchMove', y);
  await touch('touchEnd');
  await expect(page.getByRole('link', { name: 'From elsewhere' })).toBeVisible();
  await context.close();
});

test('the search keeps its cursor in a list that was scrolled', async ({ page }) => {
  const { id: userId } = await signUp(page.request);
  for (const number of Array(12).keys())
    await write(page.request, 'createNarevoStorybook', { userId, name: `Journal ${number}`, astate: 'private' });
  await page.goto('/search');
  await expect(page.getByRole('link', { name: /Journal/ }).first()).toBeVisible();
  await page.mouse.move(200, 600);
  await page.mouse.wheel(0, 400);
  const field = page.getByRole('textbox');
  await field.pressSequentially('Journal 7', { delay: 100 });
  await expect(field).toHaveValue('Journal 7');
  await expect(page.getByRole('link', { name: /Journal/ })).toHaveCount(1);
  await page.reload();
  await expect(page.getByRole('link', { name: /Journal/ })).toHaveCount(1);
});
