/*
 * Sets up signed-in people with journals, a team and a chat, so that pages have something to show.
 * Without an address it first builds the app and serves it with a temporary data folder. Each
 * person has a browser context of their own, while one friend takes part in the comments, shares
 * and chats of them all. Folder, server and browser go on one stack, which the caller undoes
 * through `close`.
 */
import { randomUUID } from 'node:crypto';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { chromium, type APIRequestContext } from 'playwright-core';

import { signUp } from '../../e2e/account.ts';
import { write } from '../../e2e/records.ts';
import { startServer } from '../../server/app.ts';
import { readSettings } from '../../server/settings.ts';
import { launchOptions } from '../browser.ts';
import { buildWeb } from '../build.ts';

/** What somebody has who uses everything, in words so short that none of them is ever cut. */
async function furnish(mine: APIRequestContext, theirs: APIRequestContext, friend: string, origin: string) {
  const { id: userId } = await signUp(mine, 'Ann');
  const journal = await write(mine, 'createNarevoStorybook', { userId, name: 'Snow', astate: 'public' });
  for (const name of ['Sea', 'Sun']) await write(mine, 'createNarevoStorybook', { userId, name, astate: 'private' });
  const moment = await write(mine, 'createNarevoMoment', {
    userId,
    storybookId: journal,
    title: 'Ice',
    published: true,
  });
  await write(mine, 'createNarevoMoment', { userId, storybookId: journal, title: 'Fog', published: true });
  for (const [by, person] of [
    [mine, userId],
    [theirs, friend],
  ] as const)
    await write(by, 'createNarevoComment', { userId: person, momentId: moment, acomment: 'Oh' });
  await write(mine, 'createNarevoStorybookSharesAndInvites', {
    storybookId: journal,
    shareFromUserID: userId,
    shareToUserID: friend,
    permission: 'read_storybook',
  });
  await write(mine, 'createNarevoUserfollower', { followerId: userId, userId: friend });

  await write(mine, 'updateNarevoUser', { id: userId, acccountType: 'parent' });
  const team = { createdByUserId: userId, acccountType: 'children', teamName: 'Us' };
  const teamId = await write(mine, 'createNarevoTeam', { ...team, enabledSubGroups: true, enabledTeamManagers: true });
  const groups = { narevoTeamId: teamId, groupVisibility: 'visible_all', createdByUserId: userId };
  const group = await write(mine, 'createNarevoGroups', { ...groups, groupName: 'Red' });
  for (const name of ['Kim', 'Tom']) {
    // Each person gets a Kim and a Tom on the same server, so eight random digits keep the
    // usernames apart, as in `kim3f2a91bc`.
    const child = {
      id: randomUUID(),
      teamId,
      fullName: name,
      username: `${name}${randomUUID().slice(0, 8)}`.toLowerCase(),
    };
    const login = { password: 'sunflower 1', groups: [group], sendEmailTo: null, sendPhoneTo: null };
    // The call is made outside a page, so no browser adds an origin, and a refusal doesn't throw
    // by itself: hence the look at `ok()`.
    const made = await mine.post('/v1/accounts', { headers: { origin }, data: { ...child, ...login } });
    if (!made.ok()) throw new Error(`no child: ${await made.text()}`);
  }

  const channel = await write(theirs, 'createNarevoChannel', { createdByUserId: friend, user2Id: userId });
  for (const [by, senderId] of [
    [theirs, friend],
    [mine, userId],
  ] as const)
    await write(by, 'createNarevoChannelMessage', { channelId: channel, senderId, content: 'Hi' });
  return { userId, friend, journal, moment, channel };
}

/** Starts the whole product with nothing on it. Gives its address. */
async function start(opened: AsyncDisposableStack): Promise<string> {
  await buildWeb();
  const folder = await mkdtemp(path.join(tmpdir(), 'narevo-fits-'));
  // The stack is undone backwards: the browser closes first, then the server stops, and its data
  // folder goes last.
  opened.defer(() => rm(folder, { recursive: true, force: true }));
  process.env['NODE_ENV'] = 'test';
  // The samples have long names, which are cut on purpose.
  const settings = { ...process.env, PORT: '0', DATA_DIR: folder, DATABASE_URL: '', SEED: 'none' };
  // Port 0 lets the system pick a free one, so the address is known only from the running server.
  const server = await startServer(readSettings(settings));
  opened.defer(() => server.stop());
  return server.url;
}

/** People who are signed in, each in a browser of their own, on a new server or on the one at `address`. */
export async function openWorld(count: number, address?: string) {
  // If a step below fails, leaving the function closes what was opened up to then.
  await using opened = new AsyncDisposableStack();
  const baseURL = address ?? (await start(opened));
  // Playwright would otherwise close the browser itself on Ctrl+C, while run.ts closes the whole
  // stack then.
  const browser = await chromium.launch({ ...launchOptions, handleSIGINT: false });
  opened.defer(() => browser.close());
  const open = () => browser.newContext({ baseURL, locale: 'en-US', reducedMotion: 'reduce' });
  const friend = await open();
  const { id } = await signUp(friend.request, 'Ben');
  const people = await Promise.all(
    Array.from({ length: count }, async () => {
      const context = await open();
      // Only what hangs runs out of time, however busy the machine is.
      context.setDefaultTimeout(120_000);
      return { context, ids: await furnish(context.request, friend.request, id, baseURL) };
    }),
  );
  // All journals are furnished by now, so nothing here needs the friend's session any more.
  await friend.close();
  // Takes everything off the stack that ends with this function; otherwise browser and server
  // would be gone on return. A second `close` does nothing, which matters when a signal comes
  // before the `finally` in run.ts.
  const all = opened.move();
  return { people, close: () => all.disposeAsync() };
}
export type Person = Awaited<ReturnType<typeof openWorld>>['people'][number];
