import { expect, test } from '@playwright/test';

import { signUp } from './account.ts';
import { answer, photo, pick, quiet } from './forms.ts';
import { write } from './records.ts';

test('the second view of a journal turns its moments around, and changes and comments on them', async ({ page }) => {
  const { id: userId } = await signUp(page.request, 'Vera');
  const storybookId = await write(page.request, 'createNarevoStorybook', { userId, name: 'Winter', astate: 'private' });
  for (const [day, title] of ['First snow', 'The frozen lake', 'Thaw'].entries())
    await write(page.request, 'createNarevoMoment', {
      storybookId,
      userId,
      title,
      date: `2026-01-1${day}T08:00:00.000Z`,
      published: true,
    });

  const titles = page.getByRole('article').getByRole('heading');
  await page.goto(`/journals/${storybookId}/moments`);
  await expect(titles).toHaveText(['Thaw', 'The frozen lake', 'First snow']);
  await page.getByRole('button', { name: 'Arrange' }).click();
  await expect(titles).toHaveText(['First snow', 'The frozen lake', 'Thaw']);

  await page.getByRole('article', { name: 'Thaw' }).getByRole('button', { name: 'Edit' }).click();
  await page.getByRole('textbox', { name: 'Title' }).fill('The great thaw');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(titles).toHaveText(['First snow', 'The frozen lake', 'The great thaw']);

  // Where there is room, the comments of every second moment open beside it.
  await page.setViewportSize({ width: 1000, height: 900 });
  const lake = page.getByRole('article', { name: 'The frozen lake' });
  await lake.getByRole('link', { name: '0 Comments' }).click();
  const talk = page.getByRole('dialog', { name: 'Comments' });
  await talk.getByRole('textbox').fill('I fell in');
  await talk.getByRole('button', { name: 'Post' }).click();
  await talk.getByRole('button', { name: 'Close' }).click();
  await expect(lake.getByRole('link', { name: '1 Comment' })).toBeVisible();

  await page.goto(`/journals/${storybookId}`);
  await expect(page.getByRole('article', { name: 'The great thaw' })).toBeVisible();
});

test('whoever has put moments in order by hand and presses Back is asked about it', async ({ page }) => {
  const { id: userId } = await signUp(page.request, 'Vera');
  const storybookId = await write(page.request, 'createNarevoStorybook', { userId, name: 'Winter', astate: 'private' });
  for (const [day, title] of ['First snow', 'Thaw'].entries())
    await write(page.request, 'createNarevoMoment', {
      storybookId,
      userId,
      title,
      date: `2026-01-1${day}T08:00:00.000Z`,
      published: true,
    });
  await page.goto(`/journals/${storybookId}`);
  await page.getByRole('button', { name: 'Arrange' }).click();
  await page.getByRole('button', { name: 'Manually' }).click();
  await page.getByRole('button', { name: '2. Thaw' }).press('ArrowUp');
  await expect(page.getByRole('button', { name: '1. Thaw' })).toBeVisible();
  // Its grip takes a row along at once.
  await expect(async () => {
    const { x, y, width, height } = (await page.getByRole('button', { name: /First snow/ }).boundingBox())!;
    await page.mouse.move(x + width - 30, y + height / 2);
    await page.mouse.down();
    await page.mouse.move(x + width - 30, y - height, { steps: 10 });
    await page.mouse.up();
    await expect(page.getByRole('button', { name: '1. First snow' })).toBeVisible({ timeout: 1000 });
  }).toPass();
  await page.getByRole('button', { name: '2. Thaw' }).press('ArrowUp');
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  await answer(page, 'Save');
  await expect(page.getByRole('article').getByRole('heading')).toHaveText(['Thaw', 'First snow']);
});

test('a journal is made step by step, and nothing is lost on the way back', async ({ page }) => {
  await signUp(page.request, 'Stefan');
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const title = page.getByRole('textbox', { name: 'Title' });
  const travel = page.getByRole('checkbox', { name: 'Travel' });
  await page.goto('/new-journal');
  await title.fill('Autumn');
  await press('Next');
  await pick(page, photo);
  await press('Done');
  const cover = page.getByRole('img', { name: 'Cover' });
  await expect(cover).toBeVisible();
  await press('Next');
  await travel.click();
  await press('Back');
  await expect(cover).toBeVisible();
  await press('Back');
  await title.fill('Late autumn');
  await press('Next');
  await press('Next');
  await expect(travel).toBeChecked();
  await press('Save');

  await expect(page.getByRole('heading', { name: 'Late autumn' })).toBeVisible();
  await press('Back');
  await expect(page.getByRole('link', { name: /Late autumn/ })).toBeVisible();
  await page.goto('/new-journal');
  await expect(title).toHaveValue('');
});

test('a finger that rests on a thumb finds all faces there, until it turns to something else', async ({
  browser,
  baseURL,
}) => {
  const phone = await browser.newContext({
    baseURL: baseURL!,
    viewport: { width: 414, height: 896 },
    locale: 'en-US',
    hasTouch: true,
    isMobile: true,
  });
  const page = await phone.newPage();
  const { id: userId } = await signUp(page.request, 'Nina');
  const storybookId = await write(page.request, 'createNarevoStorybook', { userId, name: 'Winter', astate: 'private' });
  for (const title of ['Ice', 'Thaw']) await write(page.request, 'createNarevoMoment', { storybookId, userId, title });
  await page.goto(`/journals/${storybookId}`);
  const finger = await phone.newCDPSession(page);
  const hold = async (title: string) => {
    const thumb = page.getByRole('article', { name: title }).getByRole('button', { name: 'Like', exact: true });
    await thumb.scrollIntoViewIfNeeded();
    const { x, y, width, height } = (await thumb.boundingBox())!;
    const touchPoints = [{ x: x + width / 2, y: y + height / 2 }];
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
    await expect(page.getByRole('article', { name: title }).getByRole('menu')).toBeVisible();
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await quiet(page);
  };
  const faces = page.getByRole('menu');
  await hold('Ice');
  await expect(faces).toHaveCount(1);
  await hold('Thaw');
  await expect(faces).toHaveCount(1);
  await page.getByRole('menuitem', { name: 'wow' }).tap();
  await expect(faces).toHaveCount(0);
  await expect(page.getByRole('article', { name: 'Thaw' }).getByRole('button', { name: 'Reactions: 1' })).toBeVisible();
  await phone.close();
});
