import { expect, test, type Browser, type Page } from '@playwright/test';

import { signUp } from './account.ts';
import { write } from './records.ts';

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().click();

/** Somebody else, in a browser of their own. */
async function other(browser: Browser, baseURL: string | undefined, name: string) {
  const context = await browser.newContext({ baseURL: baseURL!, locale: 'en-US' });
  const account = await signUp(context.request, name);
  return { page: await context.newPage(), request: context.request, ...account };
}

async function teamFor(page: Page, kind: string, more: object = {}) {
  const { id } = await signUp(page.request, 'Olga');
  await write(page.request, 'updateNarevoUser', { id, acccountType: 'parent' });
  const teamId = await write(page.request, 'createNarevoTeam', {
    createdByUserId: id,
    acccountType: kind,
    teamName: 'River Street',
    enabledSubGroups: true,
    enabledTeamManagers: true,
    ...more,
  });
  return { id, teamId };
}

test('people who are asked to help answer first, get a role and sub-groups, and leave again', async ({
  page,
  browser,
  baseURL,
}) => {
  const { id, teamId } = await teamFor(page, 'children');
  await write(page.request, 'createNarevoGroups', {
    narevoTeamId: teamId,
    groupName: 'Garden',
    groupVisibility: 'visible_all',
    createdByUserId: id,
  });
  const name = `Zelda${Date.now()}`;
  const helper = await other(browser, baseURL, name);
  await page.goto('/team');
  await tab(page, 'Admins').click();
  await press(page, 'Add Admin');
  await page.getByLabel('Search user').fill(name);
  await page.getByRole('checkbox', { name }).click();
  await page.getByRole('radio', { name: 'Subgroup admin' }).click();
  await press(page, /^Add$/);
  await expect(page.getByText('Select at least one subgroup')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Garden' }).click();
  await press(page, /^Add$/);
  const card = page.getByRole('group', { name });
  await expect(card.getByText('Invited')).toBeVisible();

  await helper.page.goto('/notifications');
  await expect(helper.page.getByText('would like you to join team')).toBeVisible();
  await press(helper.page, 'Accept');
  await expect(helper.page.getByRole('button', { name: 'Accept' })).toHaveCount(0);

  await expect(card.getByText('Invited')).toBeHidden();
  await expect(card.getByText('Subgroup admin')).toBeVisible();
  await press(page, `More options: ${name}`);
  await press(page, 'Edit');
  await page.getByRole('radio', { name: 'Viewer' }).click();
  await press(page, 'Save');
  await expect(card.getByText('Viewer')).toBeVisible();

  await helper.page.goto('/team');
  await tab(helper.page, 'Admins').click();
  await press(helper.page, 'More options: You');
  await press(helper.page, 'Leave Team');
  await press(helper.page, 'Leave Team');
  await expect(helper.page.getByText('River Street')).toHaveCount(0);
  await expect(card).toHaveCount(0);
});

test('a team for adults takes in people by name, by address and by a list', async ({ page }) => {
  await teamFor(page, 'adults');
  await page.goto('/team');
  await press(page, 'Add Member');
  const address = `new.${Date.now()}@example.com`;
  await page.getByLabel('Search user').fill(address);
  await page.getByRole('checkbox', { name: `Click to add "${address}"` }).click();
  await press(page, /^Add$/);
  await expect(page.getByText('They are in the team as soon as they accept.')).toBeVisible();

  await press(page, 'Import members');
  const chooser = page.waitForEvent('filechooser');
  await press(page, /Click to upload file/);
  await (
    await chooser
  ).setFiles({
    name: 'people.csv',
    mimeType: 'text/csv',
    buffer: Buffer.from(`Username,Groups\n${address},Garden\nlater.${address},Garden\nnobody,`),
  });
  await press(page, 'Submit');
  await expect(page.getByText('3 of 3')).toBeVisible();
  await expect(page.getByRole('dialog').getByText('Invited')).toHaveCount(1);
  await press(page, 'Close');
  await press(page, `More options: ${address}`);
  await press(page, 'Delete');
  await expect(page.getByRole('group', { name: address, exact: true })).toHaveCount(0);
  await expect(page.getByRole('group', { name: `later.${address}` })).toBeVisible();
});

test('a journal moves to a team, and the team talks', async ({ page }) => {
  const { id } = await teamFor(page, 'children', {
    enabledSubGroups: false,
    teamMemberVisibility: 'visible_all',
  });
  const storybookId = await write(page.request, 'createNarevoStorybook', {
    userId: id,
    name: 'Our garden',
    astate: 'private',
  });
  await write(page.request, 'createNarevoMoment', { storybookId, userId: id, title: 'Roses' });
  await page.goto(`/journals/${storybookId}`);
  await expect(page.getByText('Roses')).toBeVisible();
  await press(page, 'Only Me');
  await press(page, 'Move to Team');
  await page.getByRole('button', { name: 'Move to Team' }).last().click();
  await expect(page).not.toHaveURL(new RegExp(storybookId));
  await expect(page.getByText('Roses')).toBeVisible();

  await page.goto('/team/settings');
  await press(page, 'Team chat group');
  await press(page, 'Enable chat group');
  await expect(page.getByText('River Street').locator('visible=true').first()).toBeVisible();
});

test('each sub-group has a chat, and its deletion says that the chat goes with it', async ({ page }) => {
  const { id, teamId } = await teamFor(page, 'children');
  for (const groupName of ['Bears', 'Foxes']) {
    await write(page.request, 'createNarevoGroups', {
      narevoTeamId: teamId,
      groupName,
      createdByUserId: id,
    });
    await page.goto('/team/sub-group');
    await press(page, `Enable chat group: ${groupName}`);
    await expect(page).toHaveURL(/chat/);
  }
  await page.goto('/team/sub-group');
  for (const name of ['Bears', 'Foxes'])
    await expect(page.getByRole('button', { name: `Go to chat: ${name}` })).toBeVisible();
  await press(page, 'Delete: Bears');
  await expect(page.getByText('Its chat is deleted for everybody')).toBeVisible();
});

test('whoever is in several teams switches between them', async ({ page, browser, baseURL }) => {
  await teamFor(page, 'adults');
  const { page: theirs, request, id } = await other(browser, baseURL, 'Boss');
  await write(request, 'updateNarevoUser', { id, acccountType: 'parent' });
  const second = await write(request, 'createNarevoTeam', {
    createdByUserId: id,
    acccountType: 'adults',
    teamName: 'Choir',
  });
  const me = (await (await page.request.get('/api/auth/get-session')).json()) as { user: { id: string } };
  const invite = await write(request, 'createNarevoTeamInvites', { teamId: second, userId: me.user.id });
  await write(page.request, 'updateNarevoTeamInvites', { id: invite, status: 'joined' });
  await theirs.close();
  await page.goto('/team');
  await expect(page.getByRole('heading', { name: 'River Street' })).toBeVisible();
  await press(page, 'Switch Team');
  await page.getByRole('radio', { name: 'Choir' }).click();
  await expect(page.getByRole('heading', { name: 'Choir' })).toBeVisible();
});

test('a journal changes its sub-group only while nobody but its owner has written in it', async ({
  page,
  browser,
  baseURL,
}) => {
  const { id: userId, teamId } = await teamFor(page, 'adults');
  const group = (groupName: string) =>
    write(page.request, 'createNarevoGroups', {
      narevoTeamId: teamId,
      groupName,
      groupVisibility: 'visible_all',
      createdByUserId: userId,
    });
  const [groupId] = [await group('Garden'), await group('Bikes')];
  const helper = await other(browser, baseURL, 'Ines');
  const journal = async (name: string) => {
    const storybookId = await write(page.request, 'createNarevoStorybook', { userId, name, astate: 'team' });
    await write(page.request, 'createNarevoTeamStorybooks', { teamId, storybookId, groupId });
    // More than its page reads at first.
    for (let day = 1; day <= 9; day++)
      await write(page.request, 'createNarevoMoment', {
        storybookId,
        userId,
        title: `Day ${day}`,
        date: `2026-05-0${day}`,
      });
    return storybookId;
  };
  const [own, common] = [await journal('Beans'), await journal('Peas')];
  const share = { storybookId: common, shareFromUserID: userId, shareToUserID: helper.id, permission: 'write_book' };
  await write(page.request, 'createNarevoStorybookSharesAndInvites', share);
  const last = { storybookId: common, userId: helper.id, title: 'Harvest', date: '2026-06-01' };
  await write(helper.request, 'createNarevoMoment', last);

  const change = page.getByRole('button', { name: 'Change Subgroup' });
  await page.goto(`/journals/${common}`);
  await press(page, /^Team$/);
  await expect(page.getByRole('button', { name: 'Go to Team' })).toBeVisible();
  await expect(change).toHaveCount(0);
  await page.goto(`/journals/${own}`);
  await press(page, /^Team$/);
  await change.click();
  await press(page, 'Bikes');
  await expect(page.getByText('Subgroup changed')).toBeVisible();
});
