/*
 * Checks what the assistant offers: a title and a text for a moment, ideas for a journal, and a
 * conversation that ends in a new journal. The expected sentences are fixed, so the tests need a
 * server whose assistant answers the same way each time. Journals that a test starts from are
 * written straight to the server with write, and the page then shows what becomes of them.
 */
import { expect, test, type Page } from '@playwright/test';

import { signUp } from './account.ts';
import { beginMoment } from './moments.ts';
import { write } from './records.ts';

/**
 * Exact, because names overlap: "AI Prompt" with a number is an idea, "AI Prompts" opens their
 * page.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('the assistant writes a title and then a text, and the person takes them over', async ({ page }) => {
  await beginMoment(page);
  await page.getByRole('textbox', { name: 'Title' }).fill('First snow');
  await button(page, 'Update title with AI').click();

  const box = page.getByRole('dialog', { name: 'Title' });
  await expect(box).toContainText('First snow, as I remember it');
  await box.getByRole('button', { name: 'Tone' }).click();
  await button(page, 'Excited').click();
  await box.getByRole('button', { name: 'Generate' }).click();
  await expect(box).toContainText('First snow: what a day!');
  await box.getByRole('button', { name: 'Save' }).click();

  // Saving the title opens the dialog for the description without another press.
  const next = page.getByRole('dialog', { name: 'Description' });
  await expect(next).toContainText('what made us laugh.');
  await next.getByRole('button', { name: 'Save' }).click();
  await expect(next).toBeHidden();
  await expect(page.getByRole('textbox', { name: 'Title' })).toHaveValue('First snow: what a day!');
  await button(page, 'Save').click();
  // The name matches as a part, so "First snow" also finds the article with the longer title that
  // was taken over.
  await expect(page.getByRole('article', { name: 'First snow' })).toContainText('what made us laugh.');
});

test('a journal offers ideas, which become moments one by one or all at once', async ({ page }) => {
  const { id: userId } = await signUp(page.request, 'Nina');
  const storybookId = await write(page.request, 'createNarevoStorybook', {
    userId,
    name: 'Winter',
    description: 'Everything that fell from the sky between November and March.',
    astate: 'private',
    privateStateType: 'private_onlyme',
    allowAIPrompts: true,
  });
  await page.goto(`/journals/${storybookId}`);
  const ideas = page.getByRole('button', { name: /^AI Prompt / });
  await expect(ideas).toHaveCount(4);
  // One of the four ideas becomes a moment, which leaves three.
  await ideas.nth(1).click();
  await expect(page.getByRole('article')).toHaveCount(1);

  // With a moment in the journal, the others have a page of their own.
  await expect(ideas).toHaveCount(0);
  await button(page, 'AI Prompts').click();
  await page.getByRole('switch', { name: 'Show prompts in journal' }).click();
  // The message about stars does not undo the switch: after closing, the three ideas left show in
  // the journal.
  await expect(page.getByText('Insufficient stars to redeem')).toBeVisible();
  await button(page, 'Close').click();
  await expect(ideas).toHaveCount(3);
  await button(page, 'AI Prompts').click();
  await button(page, 'Add all prompts to journal').click();
  await button(page, 'Close').click();
  // One moment from before and the three added together make four.
  await expect(page.getByRole('article')).toHaveCount(4);
});

test('a press has ideas written for a journal, and it says when they are there', async ({ page }) => {
  const { id: userId } = await signUp(page.request, 'Nina');
  const name = 'Winter';
  const description = 'Everything that fell from the sky between November and March.';
  // Unlike the journal above, this one is made without allowAIPrompts and already holds a moment,
  // so its ideas have to come from the press.
  const storybookId = await write(page.request, 'createNarevoStorybook', {
    userId,
    name,
    description,
    astate: 'private',
  });
  await write(page.request, 'createNarevoMoment', { userId, storybookId, title: 'First snow' });
  await page.goto(`/journals/${storybookId}`);
  await button(page, 'AI Prompts').click();
  await page.getByRole('link', { name: 'View Prompts' }).click();
  await expect(button(page, 'Add all prompts to journal')).toBeVisible();
});

test('a conversation leads to a journal', async ({ page }) => {
  await signUp(page.request, 'Nina');
  await page.goto('/assistant');
  await page.getByRole('textbox').fill('our first garden');
  await page.keyboard.press('Enter');
  await page.getByRole('radio', { name: 'our first garden', exact: true }).click();
  await expect(page.getByRole('radio', { name: /^Small moments/ })).toBeVisible();
  // The reload comes in the middle of the conversation, whose last question has to be there again
  // with its choices.
  await page.reload();
  await page.getByRole('radio', { name: /^Small moments/ }).click();
  // The first picture is painted while one waits.
  await page.getByRole('radio', { name: /^Cover/ }).click();
  await button(page, 'Finish').click();
  // The page still scrolls to it, and would move it away below a mouse.
  await page.getByRole('link', { name: 'our first garden' }).press('Enter');
  await expect(page.getByRole('heading', { name: 'our first garden', level: 1 })).toBeVisible();
  // Read anew from the server, the journal still has to carry the description that was chosen.
  await page.reload();
  await expect(page.getByText('Small moments, written down before they fade.', { exact: true })).toBeVisible();
});
