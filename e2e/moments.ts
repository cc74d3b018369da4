import { randomUUID } from 'node:crypto';

import type { Page } from '@playwright/test';

import { signUp } from './account.ts';

/** A new person's journal, with the editor open. */
export async function beginMoment(page: Page): Promise<void> {
  const { id: userId } = await signUp(page.request, 'Nina');
  const id = randomUUID();
  const query = 'mutation ($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id } }';
  const input = { id, userId, name: 'Winter', astate: 'private', privateStateType: 'private_onlyme' };
  await page.request.post('/graphql', { data: { query, variables: { input } } });
  await page.goto(`/journals/${id}`);
  await page.getByRole('button', { name: 'Add Moment', exact: true }).click();
}
