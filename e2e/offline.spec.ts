import { expect, test } from '@playwright/test';

import { signUp } from './account.ts';
import { keptRecords, write } from './records.ts';

test('what is written without a network survives a restart, and is on the server once when it returns', async ({
  page,
  context,
}) => {
  // The browser takes its time to keep the whole app.
  const { id } = await signUp(page.request);
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const enter = (name: string, text: string) => page.getByRole('textbox', { name }).fill(text);
  const moment = page.getByRole('article', { name: 'First day' });
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'New Journal' })).toBeVisible();
  // Screens that haven't been opened yet have to be in the browser too.
  const complete = () =>
    page.evaluate(async () => {
      const [first = ''] = (await (await fetch('/service-worker.js')).text()).split('\n');
      const { rest } = JSON.parse(first.replace(/^const app = |;$/g, '')) as { rest: string[] };
      return (await Promise.all(rest.map((file) => caches.match(file)))).every(Boolean);
    });
  await expect.poll(complete).toBe(true);
  await expect.poll(async () => (await keptRecords(page)).join()).toContain('NarevoStorybookUserModified');

  await context.setOffline(true);
  await press('New Journal');
  await enter('Title', 'By the sea');
  await press('Save');
  await press('Note');
  await enter('Title', 'First day');
  await press('Save');
  await expect(moment).toBeVisible();
  await page.reload();
  await expect(moment).toBeVisible();

  // What goes into the bin can come back before the server hears of it.
  await page.getByRole('button').filter({ hasText: 'Edit' }).click();
  await press('Delete Journal');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByRole('button', { name: 'New Journal' })).toBeVisible();
  await page.goto('/bin');
  await press('Restore');
  await expect(page.getByRole('button', { name: 'Restore' })).toBeHidden();
  await page.goto('/');
  const journal = page.getByRole('link', { name: 'By the sea' });
  await expect(journal).toContainText('Ann');
  await journal.click();
  await expect(moment).toBeVisible();

  await context.setOffline(false);
  const stored = async () => {
    const query = `query ($id: ID) { NarevoStorybookUser(userId: $id) { items { name narevoMoments { items { title } } } } }`;
    const reply = await page.request.post('/graphql', { data: { query, variables: { id } } });
    return ((await reply.json()) as { data: { NarevoStorybookUser: { items: object[] } } }).data.NarevoStorybookUser
      .items;
  };
  await expect.poll(stored).toEqual([{ name: 'By the sea', narevoMoments: { items: [{ title: 'First day' }] } }]);
  await expect(moment).toBeVisible();
});

test('a template that was read to its end becomes a journal without the server', async ({ page }) => {
  await signUp(page.request);
  await page.goto('/journals/template-travel');
  const last = page.getByRole('article', { name: 'The way home' });
  await expect(async () => {
    await page.mouse.wheel(0, 1000);
    await expect(last).toBeInViewport({ timeout: 200 });
  }).toPass();
  await page.route(/graphql|v1/, (route) => route.abort());
  await page.getByRole('button', { name: /^Use/ }).last().click();
  await page.getByRole('textbox', { name: 'Title' }).fill('Lisbon');
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Lisbon' })).toBeVisible();
});

test('after a restart nothing shows older words than those that wait on the device', async ({ page }) => {
  const { id: userId } = await signUp(page.request);
  await write(page.request, 'createNarevoStorybook', { userId, name: 'Tide', astate: 'private' });
  await page.goto('/');
  await page.getByRole('link', { name: 'Tide' }).click();
  await expect(page.getByRole('heading', { name: 'Tide' })).toBeVisible();
  await expect.poll(async () => (await keptRecords(page)).join()).toContain('Tide');
  await page.route(/graphql|v1/, (route) => route.abort());
  await page.getByRole('button').filter({ hasText: 'Edit' }).click();
  await page.getByRole('textbox', { name: 'Title' }).fill('Ebb');
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Ebb' })).toBeVisible();

  await page.addInitScript(() =>
    new MutationObserver(() => {
      if (document.body.textContent.includes('Tide')) document.documentElement.dataset['older'] = 'seen';
    }).observe(document, { childList: true, subtree: true, characterData: true }),
  );
  await page.goto('/');
  await expect(page.getByRole('link', { name: 'Ebb' })).toBeVisible();
  await expect(page.locator('html')).not.toHaveAttribute('data-older');
});

test.describe('before the browser has kept the app', () => {
  test.use({ serviceWorkers: 'block' });

  test('a part of the app that cannot be fetched costs nothing else, and comes later', async ({ page }) => {
    await signUp(page.request);
    const tries: string[] = [];
    await page.route(/\/Extras-/, (route) => {
      tries.push(route.request().url());
      return tries.length < 2 ? route.abort() : route.continue();
    });
    await page.goto('/settings');
    await expect.poll(() => tries.length).toBe(2);
    await page.getByRole('button', { name: 'Log Out' }).click();
    await expect(page.getByRole('alertdialog')).toBeVisible();
  });

  test('a language that is picked without a network says what it needs, and comes once there is one', async ({
    page,
    context,
  }) => {
    await signUp(page.request);
    await page.goto('/settings');
    const pick = async (name: RegExp) => {
      await page.getByRole('button', { name: /^Select Language/ }).click();
      await page.getByRole('button', { name }).click();
    };
    await pick(/^English \(UK\)/);
    await expect(page.getByRole('button', { name: 'Select Language EN-UK' })).toBeVisible();
    await context.setOffline(true);
    await pick(/French/);
    await expect(page.getByText('A language needs a connection the first time you choose it.')).toBeVisible();

    await context.setOffline(false);
    await pick(/French/);
    await expect(page.getByRole('button', { name: 'Se déconnecter' })).toBeVisible();
  });
});

test('people talk about a moment without a network, and find the words that they had not sent', async ({
  page,
  context,
}) => {
  const { id: userId } = await signUp(page.request);
  const storybookId = await write(page.request, 'createNarevoStorybook', { userId, name: 'Tide', astate: 'private' });
  const moment = { userId, storybookId, title: 'Crabs', date: new Date().toISOString() };
  const momentId = await write(page.request, 'createNarevoMoment', moment);
  await write(page.request, 'createNarevoComment', { userId, momentId, acomment: 'Fish & chips a<b and b>c' });
  await page.goto(`/journals/${storybookId}`);
  await expect(page.getByRole('article', { name: 'Crabs' })).toBeVisible();
  const field = page.getByRole('textbox', { name: 'Write a comment here' });
  const talk = (count: string) => page.getByRole('link', { name: count }).click();
  await talk('1 comment');
  await expect(page.getByText('Fish & chips a<b and b>c')).toBeVisible();
  await field.fill('From the train');
  await page.getByRole('button', { name: 'Close' }).click();

  await context.setOffline(true);
  await talk('1 comment');
  await expect(field).toHaveValue('From the train');
  await page.getByRole('button', { name: 'Post' }).click();
  await expect(page.getByRole('heading', { name: '2 comments' })).toBeVisible();
});
