import { expect, test, type BrowserContext, type WebSocket } from '@playwright/test';

import { signUp } from './account.ts';
import { press } from './forms.ts';
import { write } from './records.ts';

/** Keeps an app from looking every 15 seconds, as it does where it hears nothing: what shows then has come by itself. */
const onlyHears = (context: BrowserContext) =>
  context.addInitScript(() => {
    const setInterval = window.setInterval.bind(window);
    window.setInterval = ((work: () => void, pause: number) =>
      pause === 15_000 ? 0 : setInterval(work, pause)) as typeof setInterval;
  });

test('what one person does shows at once on the screen of another', async ({ page, browser, baseURL }) => {
  const willa = await signUp(page.request, 'Willa');
  const journal = { name: 'Letters', userId: willa.id, astate: 'private', privateStateType: 'private_friends' };
  const storybookId = await write(page.request, 'createNarevoStorybook', journal);
  const guest = await browser.newContext({ baseURL: baseURL!, viewport: { width: 414, height: 896 }, locale: 'en-US' });
  const otto = await signUp(guest.request, 'Otto');
  await Promise.all([page.context(), guest].map(onlyHears));
  const his = await guest.newPage();
  const listens = his
    .waitForEvent('websocket')
    .then((line) => line.waitForEvent('framesent', ({ payload }) => String(payload).includes('"shared"')));
  await his.goto('/');
  await his.getByRole('tab', { name: 'Friends' }).click();
  await listens;

  const share = { storybookId, shareFromUserID: willa.id, shareToUserID: otto.id, permission: 'write_book' };
  const shareId = await write(page.request, 'createNarevoStorybookSharesAndInvites', share);
  await expect(his.getByRole('link', { name: /Letters/ })).toBeVisible();
  await expect(his.getByRole('link', { name: 'Notifications, 1' })).toBeVisible();

  await his.getByRole('link', { name: /Letters/ }).click();
  await page.goto(`/journals/${storybookId}`);
  await expect(his.getByRole('button', { name: 'Note', exact: true }).first()).toBeVisible();
  await expect(page.getByRole('button', { name: 'Note', exact: true }).first()).toBeVisible();
  const momentId = await write(guest.request, 'createNarevoMoment', {
    storybookId,
    userId: otto.id,
    title: 'Dear Willa',
  });
  for (const one of [page, his]) await expect(one.getByRole('article', { name: 'Dear Willa' })).toBeVisible();

  await his.getByRole('link', { name: '0 comments' }).click();
  await expect(his.getByRole('textbox')).toBeVisible();
  const comment = { momentId, userId: willa.id, acomment: 'How are you?' };
  await write(page.request, 'createNarevoComment', comment);
  await expect(his.getByRole('article', { name: 'Willa' })).toContainText('How are you?');
  await expect(page.getByRole('link', { name: '1 comment' })).toBeVisible();

  const like = { momentId, userId: otto.id, likeType: 'moment', reaction: 'love' } as const;
  await write(guest.request, 'createNarevoLike', like);
  await expect(page.getByRole('button', { name: 'Reactions: 1' })).toBeVisible();

  await his.goBack();
  await expect(his.getByRole('article', { name: 'Dear Willa' })).toBeVisible();
  await write(page.request, 'updateNarevoStorybookSharesAndInvites', { id: shareId, deleteTime: 1 });
  await expect(his.getByRole('article', { name: 'Dear Willa' })).toHaveCount(0);
  await guest.close();
});

test('whoever is let into a journal reads it at once, and may ask again after losing it', async ({
  page,
  browser,
  baseURL,
}) => {
  const { id: userId } = await signUp(page.request, 'Willa');
  const journal = { name: 'Letters', userId, astate: 'private', privateStateType: 'private_friends' };
  const storybookId = await write(page.request, 'createNarevoStorybook', journal);
  await write(page.request, 'createNarevoMoment', { storybookId, userId, title: 'Dear Otto' });
  const guest = await browser.newContext({ baseURL: baseURL!, locale: 'en-US' });
  await signUp(guest.request, 'Otto');
  await onlyHears(guest);
  const his = await guest.newPage();
  await his.goto(`/journals/${storybookId}`);
  await press(his, 'Request Read');
  await expect(his.getByRole('button', { name: 'Request Sent' })).toBeDisabled();
  await page.goto('/notifications');
  await press(page, 'Accept');
  const moment = his.getByRole('article', { name: 'Dear Otto' });
  await expect(moment).toBeVisible();
  await expect(moment.getByRole('button', { name: 'Edit' })).toHaveCount(0);
  await page.goto(`/journals/${storybookId}/friends`);
  await page.getByRole('radio', { name: 'Edit' }).click();
  await press(page, 'Save');
  await expect(moment.getByRole('button', { name: 'Edit' })).toBeVisible();

  await his.getByRole('link', { name: '0 comments' }).click();
  await expect(his.getByRole('textbox')).toBeVisible();
  await page.goto(`/journals/${storybookId}/friends`);
  await press(page, 'Delete: Otto');
  await press(page, 'Save');
  await expect(his.getByText('This is no longer there.')).toBeVisible();
  await expect(his.getByRole('textbox')).toHaveCount(0);
  await his.goBack();
  await press(his, 'Request Read');
  await expect(his.getByRole('button', { name: 'Request Sent' })).toBeVisible();
  await guest.close();
});

test('whoever is taken out of a team no longer sees the journal that is open', async ({ page, browser, baseURL }) => {
  const { id: userId } = await signUp(page.request, 'Willa');
  const team = { createdByUserId: userId, teamMemberVisibility: 'visible_all' };
  const teamId = await write(page.request, 'createNarevoTeam', team);
  const storybookId = await write(page.request, 'createNarevoStorybook', { userId, name: 'Log', astate: 'team' });
  await write(page.request, 'createNarevoTeamStorybooks', { teamId, storybookId, groupId: teamId });
  await write(page.request, 'createNarevoMoment', { storybookId, userId, title: 'First flight' });
  const guest = await browser.newContext({ baseURL: baseURL!, locale: 'en-US' });
  const { id } = await signUp(guest.request, 'Otto', { teamId, by: page.request });
  await onlyHears(guest);
  const his = await guest.newPage();
  await his.goto(`/journals/${storybookId}`);
  await expect(his.getByRole('article', { name: 'First flight' })).toBeVisible();

  const query = 'query ($parentId: ID) { of: NarevoParentTeamByParentId(parentId: $parentId) { items { id } } }';
  const asked = await page.request.post('/graphql', { data: { query, variables: { parentId: id } } });
  const { data } = (await asked.json()) as { data: { of: { items: { id: string }[] } } };
  await write(page.request, 'deleteNarevoParentTeams', { id: data.of.items[0]!.id });
  await expect(his.getByText('no longer available')).toBeVisible();
  await guest.close();
});

test('a line on which nobody says anything stays open', async ({ page }) => {
  await signUp(page.request);
  await page.clock.install();
  const hears = (line: WebSocket, type: string) =>
    line.waitForEvent('framereceived', ({ payload }) => String(payload).includes(`"${type}"`));
  // The line may be open before the page has all of its pictures.
  const opened = page.waitForEvent('websocket').then(async (line) => {
    await hears(line, 'connection_ack');
    return line;
  });
  const [line] = await Promise.all([opened, page.goto('/')]);
  for (const _ of ['once', 'twice', 'thrice']) await Promise.all([hears(line, 'pong'), page.clock.runFor(26_000)]);
  expect(line.isClosed()).toBe(false);
});
