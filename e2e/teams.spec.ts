/*
 * Lets a parent, and a child with an account of their own, work on one team at the same time, and
 * checks that what one does shows up on the other's page. The two use separate browser contexts,
 * so each stays signed in as themselves. The steps build on each other: the subgroups exist before
 * the child is given one, and later steps use the child's journal and password. The last test
 * covers deleting a team by typed words.
 */
import { expect, test, type Page } from '@playwright/test';

import { signUp } from './account.ts';
import { answer, atHome, field, fillLogIn, login, newEmail, password, press } from './forms.ts';

/**
 * The search is limited to the dialog because the page beneath can have a button of the same name,
 * such as "Add" or "Add Member".
 */
const inDialog = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true }).click();
/** Whoever presses the button of a sheet that is still leaving means the one that leaves. */
const closed = (page: Page) => expect(page.locator('dialog')).toHaveCount(0);
/**
 * Several tabs can share a name; the default of -1 takes the last one.
 */
const tab = (page: Page, name: string, at = -1) => page.getByRole('tab', { name, exact: true }).nth(at);
const card = (page: Page, name: string) => page.getByRole('group', { name, exact: true });

/** A new group of children, as its owner makes one in the settings. */
async function makeTeam(page: Page, name: string) {
  await page.goto('/team/settings');
  await page.getByRole('switch', { name: 'Enable Team' }).click();
  const sheet = page.getByRole('dialog');
  // Confirm stays disabled until a kind of team is chosen and the box is ticked.
  await expect(sheet.getByRole('button', { name: 'Confirm' })).toBeDisabled();
  await sheet.getByRole('radio', { name: 'For Children' }).click();
  await sheet.getByRole('checkbox').click();
  await inDialog(page, 'Confirm');
  await answer(page, 'Confirm');
  await expect(sheet).toBeHidden();
  await field(page, 'Enter team name').fill(name);
  // No button saves the name here: leaving the field does, and the message confirms it.
  await field(page, 'Enter team name').blur();
  await expect(page.getByText('Team saved')).toBeVisible();
}

async function addGroup(page: Page, name: string) {
  await press(page, 'Add');
  await page.getByRole('dialog').getByRole('textbox').fill(name);
  await page.getByRole('combobox').click();
  await page.getByRole('option', { name: 'Visible to all' }).click();
  await inDialog(page, 'Add');
  await closed(page);
  await expect(card(page, name)).toBeVisible();
}

test('a parent makes a team with a child, who writes for it; both see what the other does', async ({
  page,
  browser,
  baseURL,
}) => {
  await signUp(page.request, 'Pia');
  await makeTeam(page, 'The Reeds');
  await page.getByRole('button', { name: /^Subgroups/ }).click();
  await addGroup(page, 'Garden');
  await addGroup(page, 'Bikes');

  await page.goto('/');
  await tab(page, 'Teams').click();
  await press(page, 'Add Member');
  // Cutting the domain off a new address leaves a name that can serve as a username. The
  // exclamation mark added below is there to be refused.
  const username = newEmail('kim').replace('@example.com', '');
  await field(page, 'Full Name*').fill('Kim Reed');
  await field(page, 'Username*').fill(`${username}!`);
  await expect(page.getByText('Use only letters')).toBeVisible();
  await field(page, 'Username*').fill(username);
  await field(page, 'Password*').fill('sunflower 1');
  await page.getByRole('dialog').getByRole('checkbox', { name: 'Garden' }).click();
  await inDialog(page, 'Add Member');
  await closed(page);
  await expect(card(page, 'Kim Reed')).toContainText('Garden');

  // A second child can't have the same name.
  await press(page, 'Add Member');
  await field(page, 'Full Name*').fill('Tom Reed');
  await field(page, 'Username*').fill(username);
  // Moving to another field is what brings up the check of the username, without the form being
  // sent.
  await field(page, 'Full Name*').focus();
  await expect(page.getByText('Already Exists')).toBeVisible();
  await inDialog(page, 'Close');
  await closed(page);

  const kim = await (await browser.newContext({ baseURL: baseURL!, locale: 'en-US' })).newPage();
  await kim.goto('/sign-in');
  await login(kim).fill(username);
  await field(kim, 'Password').fill('sunflower 1');
  await press(kim, 'Log In');
  await atHome(kim);
  const tabs = kim.getByRole('tablist').first().getByRole('tab');
  await expect(tabs).toHaveText(['My Journals', 'The Reeds']);
  // The news of having been added lead to the team.
  await kim.getByRole('tab', { name: 'Notifications' }).click();
  await kim.getByRole('link', { name: 'Pia added you to their team' }).click();
  await expect(tabs.last()).toHaveAttribute('aria-selected', 'true');
  await press(kim, 'Create Journal');
  await kim.getByRole('textbox').first().fill('Camping');
  await press(kim, 'Save');
  await expect(kim.getByRole('heading', { name: 'Camping' })).toBeVisible();

  // Without a reload.
  await tab(page, 'Journals').click();
  await expect(page.getByRole('link', { name: 'Camping' })).toContainText('Kim Reed');
  // Kim belongs only to Garden so far, so filtering by Bikes has to hide the journal.
  await page.getByRole('checkbox', { name: 'Bikes' }).click();
  await expect(page.getByText('No journals found.')).toBeVisible();

  await tab(page, 'Team').click();
  await kim.goBack();
  await expect(kim.getByRole('link', { name: 'Camping' })).toBeVisible();
  await press(page, 'More options: Kim Reed');
  await press(page, 'Edit');
  await page.getByRole('dialog').getByRole('checkbox', { name: 'Bikes' }).click();
  await inDialog(page, 'Save');
  await closed(page);
  // Kim's page shows the new subgroup without a reload or a step of its own.
  await expect(kim.getByRole('checkbox', { name: 'Bikes' })).toBeVisible();

  await press(page, 'More options: Kim Reed');
  await press(page, 'Reset');
  for (const name of ['New Password*', 'Confirm New Password*']) await field(page, name).fill('moonflower 2');
  // The server would say so after a quarter of an hour.
  const asksProof = () =>
    page.route(
      '**/v1/accounts',
      (route) => route.fulfill({ status: 403, json: { code: 'PROOF_NEEDED', message: 'enter your password first' } }),
      { times: 1 },
    );
  await asksProof();
  await inDialog(page, 'Submit');
  const asked = page.getByRole('dialog', { name: 'Verify your account' });
  // Closing the question for the password must leave the form beneath open, no longer busy and
  // with its values, so that it can be sent again.
  await asked.getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('dialog')).toHaveCount(1);
  await expect(page.locator('dialog [aria-busy=true]')).toHaveCount(0);
  await expect(field(page, 'New Password*')).toHaveValue('moonflower 2');
  // The earlier route was good for one request only, so the refusal is set up anew.
  await asksProof();
  await inDialog(page, 'Submit');
  await field(page, 'Password').fill('not this one');
  await page.keyboard.press('Enter');
  await expect(asked.getByText('Wrong password')).toBeVisible();
  // The focus is still in the field after the wrong password; selecting everything makes the right
  // one replace it instead of being added to it.
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.type(password);
  await page.keyboard.press('Enter');
  // With the password proven, the reset is sent once more. No refusal is left by then, so the
  // server itself answers and both dialogs close.
  await closed(page);
  await expect(kim.getByText('Please log in again for security reasons.')).toBeVisible();
  await press(kim, 'Log in with Email');
  await fillLogIn(kim, username, 'moonflower 2');
  await atHome(kim);

  await press(page, 'More options: Kim Reed');
  await press(page, 'Delete');
  await answer(page, 'Delete');
  await expect(card(page, 'Kim Reed')).toBeHidden();
  await expect(kim.getByText('Please log in again for security reasons.')).toBeVisible();
});

test('a team is deleted by whoever types that they mean it', async ({ page }) => {
  await signUp(page.request, 'Pia');
  await makeTeam(page, 'The Reeds');
  await press(page, 'Delete Team');
  const typed = field(page, 'permanently delete*');
  await typed.fill('delete');
  await inDialog(page, 'OK');
  await expect(page.getByText('to go on')).toBeVisible();
  // "delete" alone was refused, while the full words are accepted with capitals that the field's
  // label does not have.
  await typed.fill('Permanently Delete');
  await inDialog(page, 'OK');
  await expect(page.getByText('Team deleted successfully')).toBeVisible();
  await expect(page.getByRole('switch', { name: 'Enable Team' })).not.toBeChecked();
  await expect(page.getByText('3 Easy steps')).toBeVisible();
});
