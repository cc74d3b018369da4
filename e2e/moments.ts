import type { Page } from '@playwright/test';

import { signUp } from './account.ts';
import { write } from './records.ts';

/** A new person's journal, with the editor open. */
export async function beginMoment(page: Page): Promise<void> {
  const { id: userId } = await signUp(page.request, 'Nina');
  const id = await write(page.request, 'createNarevoStorybook', {
    userId,
    name: 'Winter',
    astate: 'private',
    privateStateType: 'private_onlyme',
  });
  await page.goto(`/journals/${id}`);
  await page.getByRole('button', { name: 'Add Moment', exact: true }).click();
}
