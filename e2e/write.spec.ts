import path from 'node:path';

import { expect, test, type Page } from '@playwright/test';

import { launchOptions } from '../scripts/browser.ts';
import { signUp } from './account.ts';
import { pick, quiet, stands } from './forms.ts';
import { beginMoment } from './moments.ts';
import { write } from './records.ts';

// A browser that plays a microphone, and doesn't ask.
const args = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'];
test.use({ permissions: ['microphone'], launchOptions: { ...launchOptions, args } });

const photos = ['notification.png', 'icon.png'].map((name) =>
  path.join(import.meta.dirname, '../src/assets/app', name),
);

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('each photo has its page and becomes a moment, which can be changed and deleted', async ({ page }) => {
  await beginMoment(page);
  await page.getByRole('textbox', { name: 'Title' }).fill('First snow');
  await pick(page, photos);

  const [first, second] = [page.getByRole('group', { name: '1 / 2' }), page.getByRole('group', { name: '2 / 2' })];
  await expect(first.getByRole('textbox', { name: 'Title' })).toHaveValue('First snow');
  await first.getByRole('button', { name: '2 / 2' }).click();
  await expect(second).toBeInViewport({ ratio: 0.9 });
  await second.getByRole('textbox', { name: 'Title' }).fill('Last snow');
  await second.getByRole('button', { name: 'Moment Background' }).click();
  await page.getByRole('radio').nth(4).click();
  await button(page, 'Save').click();

  const moment = (name: string) => page.getByRole('article', { name });
  await expect(moment('First snow').locator('img[src*="/media/"]')).toBeVisible();
  await expect(moment('Last snow').locator('img[src*="/media/"]')).toBeVisible();

  await moment('Last snow').getByRole('button', { name: 'Edit' }).click();
  await button(page, 'Remove').click();
  await page.getByRole('textbox', { name: 'Description' }).fill('It melted.');
  await button(page, 'Save').click();
  await expect(moment('Last snow')).toContainText('It melted.');
  await expect(moment('Last snow').getByRole('button', { name: /^Photo/ })).toHaveCount(0);

  await moment('First snow').getByRole('button', { name: 'Edit' }).click();
  await button(page, 'Delete Moment').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await expect(moment('Last snow')).toBeVisible();
  await expect(moment('First snow')).toHaveCount(0);
});

test('what was scanned waits on its page for whoever has gone on meanwhile', async ({ page }) => {
  await beginMoment(page);
  await expect(page.getByRole('textbox', { name: 'Title' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('textbox', { name: 'Title' })).toHaveCount(0);
  let read = () => {};
  const asked = new Promise<void>((resolve) => (read = resolve));
  await page.route('**/v1/imagetext', async (route) => {
    await asked;
    await route.fulfill({ json: { success: true, text: 'Dear diary' } });
  });
  await button(page, 'Scan Text').click();
  await expect(page.getByText('Select from')).toBeVisible();
  const choosing = page.waitForEvent('filechooser');
  await button(page, 'Gallery').last().click();
  await (await choosing).setFiles(photos[0]!);
  await button(page, 'Done').click();
  await button(page, 'Edit').click();
  await expect(page.getByRole('textbox', { name: 'Title' })).toHaveValue('Winter');
  const answered = page.waitForResponse('**/v1/imagetext');
  read();
  await (await answered).finished();
  await quiet(page);
  await expect(page.getByRole('textbox', { name: 'Title' })).toHaveValue('Winter');
  await page.goBack();
  await expect(page.getByRole('textbox', { name: 'Description' })).toHaveText('Dear diary');
});

test('the way forward leads to a moment as it was saved', async ({ page }) => {
  const title = page.getByRole('textbox', { name: 'Title' });
  await beginMoment(page);
  await title.fill('Snow');
  await button(page, 'Save').click();
  await page.getByRole('article', { name: 'Snow' }).getByRole('button', { name: 'Edit' }).click();
  await title.fill('First snow');
  await button(page, 'Save').click();
  await expect(page.getByRole('article', { name: 'First snow' })).toBeVisible();
  await page.goForward();
  await expect(title).toHaveValue('First snow');
});

test('a new moment stays in view while the long journal before it is read', async ({ page }) => {
  const { id: userId } = await signUp(page.request, 'Nina');
  const journal = { userId, name: 'Winter', astate: 'private', privateStateType: 'private_onlyme' };
  const storybookId = await write(page.request, 'createNarevoStorybook', journal);
  const days = Array.from({ length: 30 }, (_, at) => ({
    title: `Day ${at + 1}`,
    description: 'It snowed. '.repeat(60),
    date: new Date(Date.UTC(2026, 0, at + 1)).toISOString(),
  }));
  await Promise.all(days.map((day) => write(page.request, 'createNarevoMoment', { userId, storybookId, ...day })));
  await page.goto(`/journals/${storybookId}`);
  await page.getByRole('button', { name: 'Add Moment', exact: true }).click();
  await page.getByTestId('momentTitle').fill('It thaws');
  await button(page, 'Save').click();
  await expect(page.getByRole('article', { name: 'Day 30' })).toBeAttached();
  await expect(page.getByRole('article', { name: 'It thaws' })).toBeInViewport();
});

test('a recording is heard on its page, and stored with its moment', async ({ page }) => {
  await beginMoment(page);
  await button(page, 'Audio').click();
  await button(page, 'Start recording').click();
  await expect(page.getByRole('timer')).toHaveText(/^00:0[1-9]/);
  // Nobody loses what they said by a wrong press.
  await button(page, 'Close').click();
  await page.getByRole('alertdialog').press('Escape');
  await button(page, 'Stop recording').click();
  // What is on its way out still has buttons of the same name.
  await expect(page.getByRole('alertdialog').or(page.getByRole('timer'))).toHaveCount(0);
  await expect(page.getByText(/^00:\d\d:\d\d$/)).toBeVisible();
  const title = page.getByRole('textbox', { name: 'Title' });
  await title.fill('The sea');
  // The assistant's pen stands between the two.
  await title.press('Tab');
  await page.keyboard.press('Tab');
  await expect(page.getByRole('textbox', { name: 'Description' })).toBeFocused();
  const stored = page.waitForResponse((reply) => reply.request().method() === 'PUT' && reply.url().includes('/sound/'));
  await button(page, 'Save').click();
  expect((await stored).status()).toBe(200);
  await expect(page.getByRole('article', { name: 'The sea' }).getByRole('button', { name: 'Audio' })).toBeVisible();
});

test('the time of a moment can be typed, and is seen meanwhile', async ({ page }) => {
  await beginMoment(page);
  const time = page.getByLabel('Date and time');
  await expect(time).toHaveCSS('opacity', '0');
  await time.focus();
  await expect(time).toHaveCSS('opacity', '1');
  await page.keyboard.type('122420260915a');
  await page.getByRole('textbox', { name: 'Title' }).click();
  await expect(time).toHaveCSS('opacity', '0');
  await expect(page.getByText('Thu 24 Dec 2026 • 9:15 am')).toBeVisible();
});

test('words that somebody else has written meanwhile are not replaced without a question', async ({ page }) => {
  await page.clock.install();
  await beginMoment(page);
  const text = page.getByRole('textbox', { name: 'Description' });
  const created = page.waitForResponse((reply) => reply.request().postData()?.includes('createNarevoMoment') ?? false);
  await text.fill('We left early.');
  await button(page, 'Save').click();
  const { data } = (await (await created).json()) as { data: { createNarevoMoment: { id: string } } };
  const moment = page.getByRole('article');
  await moment.getByRole('button', { name: 'Edit' }).click();
  await text.fill('We left at five.');
  const { id } = data.createNarevoMoment;
  const read = page.waitForResponse(async (reply) => (await reply.text()).includes('still dark'));
  await write(page.request, 'updateNarevoMoment', { id, description: '<p>It was still dark.</p>' });
  await page.clock.runFor(16_000);
  await read;

  await button(page, 'Save').click();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('It was still dark.');
  await question.getByRole('button', { name: 'Keep both' }).click();
  await expect(moment).toContainText('We left at five.');
  await expect(moment).toContainText('It was still dark.');
});

test('what forms a text stays above an on-screen keyboard', async ({ page }) => {
  await beginMoment(page);
  await page.getByRole('textbox', { name: 'Description' }).click();
  const bold = page.getByRole('button', { name: 'Bold', exact: true });
  const end = () => bold.evaluate((button) => button.getBoundingClientRect().bottom);
  expect(await end()).toBeGreaterThan(400);
  await page.evaluate(() => {
    Object.defineProperty(visualViewport!, 'height', { value: 400 });
    visualViewport!.dispatchEvent(new Event('resize'));
  });
  await expect.poll(end).toBeLessThan(400);
});

for (const [browser, tells] of [
  ['the browser', true],
  ['a browser that tells nothing of its history', false],
] as const)
  test(`on the first page of a visit, Back in ${browser} closes what lies over it`, async ({ page }) => {
    if (!tells) await page.addInitScript(() => void Object.defineProperty(window, 'navigation', { value: undefined }));
    const { id: userId } = await signUp(page.request, 'Nina');
    const storyId = await write(page.request, 'createNarevoStorybook', { userId, name: 'Winter', astate: 'private' });
    await page.goto('/health');
    const recorder = page.getByRole('dialog', { name: 'Record Audio' });
    const question = page.getByRole('alertdialog');
    // Within the app nothing is loaded, so there is nothing that this could wait for.
    const step = async (way: 'goBack' | 'goForward') => void (await page[way]({ timeout: 500 }).catch(() => undefined));
    const record = async () => {
      await button(page, 'Audio').click();
      await expect(recorder).toBeVisible();
    };
    const stays = async () => {
      await expect(recorder).toHaveCount(0);
      await expect(page).toHaveURL(`/journals/${storyId}`);
      await expect(button(page, 'Audio')).toBeVisible();
    };

    await page.goto(`/journals/${storyId}`);
    await record();
    await step('goBack');
    await stays();

    // One layer after the other.
    await record();
    await button(page, 'Start recording').click();
    await expect(button(page, 'Stop recording')).toBeVisible();
    await step('goBack');
    await expect(question).toBeVisible();
    await step('goBack');
    await expect(question).toBeHidden();
    await expect(recorder).toBeVisible();
    await step('goBack');
    await question.getByRole('button', { name: 'Exit' }).click();
    await stays();

    // The pages above open and close as ever.
    await button(page, 'Note').click();
    await expect(page.getByRole('textbox', { name: 'Title' })).toBeVisible();
    await stands(page);
    await step('goBack');
    await stays();
    await stands(page);

    await step('goBack');
    await expect(page).toHaveURL('/health');
    await step('goForward');
    await stays();
    await record();
    await step('goBack');
    await stays();
    await page.reload();
    await stays();
    await record();
    await step('goBack');
    await stays();
  });
