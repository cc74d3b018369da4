import type { Page } from '@playwright/test';

import { signUp } from './account.ts';
import { write } from './records.ts';

/** A new person's journal, with the editor open. Gives the journal's address. */
export async function beginMoment(page: Page): Promise<string> {
  const { id: userId } = await signUp(page.request, 'Nina');
  const id = await write(page.request, 'createNarevoStorybook', {
    userId,
    name: 'Winter',
    astate: 'private',
    privateStateType: 'private_onlyme',
  });
  await page.goto(`/journals/${id}`);
  await page.getByRole('button', { name: 'Note', exact: true }).click();
  return `/journals/${id}`;
}
