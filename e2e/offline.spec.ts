/*
 * Cuts the network or aborts requests under a running page, and checks that reading and writing go
 * on from what the browser has stored. Records are mostly prepared through `page.request`, which
 * shares the page's cookies but skips the screens. Before a test reloads or opens pages offline,
 * it waits for two separate things: `keepsApp` for the files of the app and `keptRecords` for the
 * data. `setOffline` cuts the whole context, while an aborting route fails just the addresses that
 * match it, so pages and scripts still load.
 */
import { expect, test, type Locator, type Page } from '@playwright/test';
import sharp from 'sharp';

import { dice } from '../scripts/dice.ts';
import { signUp } from './account.ts';
import { keptRecords, write } from './records.ts';

/** Waits until the browser has the whole app, with the screens that haven't been opened yet. It takes its time. */
const keepsApp = (page: Page) =>
  expect
    .poll(() =>
      page.evaluate(async () => {
        // The list of files is read from the first line of the service worker, so that line has to
        // hold the whole assignment.
        const [first = ''] = (await (await fetch('/service-worker.js')).text()).split('\n');
        // Cuts the line down to its JSON: `const app = {"rest":["/a.js"]};` becomes
        // `{"rest":["/a.js"]}`. If the line took another form, JSON.parse would throw.
        const { rest } = JSON.parse(first.replace(/^const app = |;$/g, '')) as { rest: string[] };
        // `caches.match` looks through all caches of the origin and gives undefined for a file
        // that none of them has, so one missing file keeps the answer false.
        return (await Promise.all(rest.map((file) => caches.match(file)))).every(Boolean);
      }),
    )
    .toBe(true);

// The reload stands for the restart: it throws away what the page holds in memory and leaves what
// the browser has stored.
test('what is written without a network survives a restart, and is on the server once when it returns', async ({
  page,
  context,
}) => {
  const { id } = await signUp(page.request);
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const enter = (name: string, text: string) => page.getByRole('textbox', { name }).fill(text);
  // A locator searches anew at each use, so this one serves before and after the reload, and again
  // once the journal was restored.
  const moment = page.getByRole('article', { name: 'First day' });
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'New Journal' })).toBeVisible();
  await keepsApp(page);
  // Having the app's files is not enough. Without this wait, the network could go before the
  // answer with the person's journals was stored.
  await expect.poll(async () => (await keptRecords(page)).join()).toContain('NarevoStorybookUserModified');

  await context.setOffline(true);
  await press('New Journal');
  await enter('Title', 'By the sea');
  await press('Save');
  await press('Note');
  await enter('Title', 'First day');
  await press('Save');
  await expect(moment).toBeVisible();
  // With the network gone, both the page itself and the moment have to come from the device.
  await page.reload();
  await expect(moment).toBeVisible();

  // What goes into the bin can come back before the server hears of it.
  await page.getByRole('button').filter({ hasText: 'Edit' }).click();
  await press('Delete Journal');
  // Without `exact`, a name also matches as a part of a longer one, so 'Delete' could find 'Delete
  // Journal' too. The dialog narrows the search.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByRole('button', { name: 'New Journal' })).toBeVisible();
  await page.goto('/bin');
  await press('Restore');
  // Waits for the restoring to show before the next `goto` replaces the page that does it.
  await expect(page.getByRole('button', { name: 'Restore' })).toBeHidden();
  await page.goto('/');
  const journal = page.getByRole('link', { name: 'By the sea' });
  await expect(journal).toContainText('Ann');
  await journal.click();
  await expect(moment).toBeVisible();

  await context.setOffline(false);
  // Asks the server directly, because the screen would show the device's own copy whether or not
  // anything was sent.
  const stored = async () => {
    const query = `query ($id: ID) { NarevoStorybookUser(userId: $id) { items { name narevoMoments { items { title } } } } }`;
    const reply = await page.request.post('/graphql', { data: { query, variables: { id } } });
    return ((await reply.json()) as { data: { NarevoStorybookUser: { items: object[] } } }).data.NarevoStorybookUser
      .items;
  };
  // The whole list is compared. While the journal has come without its moment, `items` is still
  // empty and the poll goes on; a journal stored twice would give two entries and not match
  // either.
  await expect.poll(stored).toEqual([{ name: 'By the sea', narevoMoments: { items: [{ title: 'First day' }] } }]);
  await expect(moment).toBeVisible();
});

test('a template that was read to its end becomes a journal without the server', async ({ page }) => {
  await signUp(page.request);
  await page.goto('/journals/template-travel');
  const last = page.getByRole('article', { name: 'The way home' });
  // Each round scrolls 1000 pixels and looks for 200 ms, and `toPass` repeats it until the last
  // moment is in view. With a longer wait inside, each round that falls short would hold up the
  // next scroll.
  await expect(async () => {
    await page.mouse.wheel(0, 1000);
    await expect(last).toBeInViewport({ timeout: 200 });
  }).toPass();
  // Matches anywhere in the address, so requests for data fail from here on while the app's own
  // files can still come.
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
  // The old title has to be on the device first. Otherwise nothing older could turn up after the
  // restart, and the test would pass without having tried anything.
  await expect.poll(async () => (await keptRecords(page)).join()).toContain('Tide');
  // From here on 'Ebb' can't reach the server, which goes on knowing the journal as 'Tide'.
  await page.route(/graphql|v1/, (route) => route.abort());
  await page.getByRole('button').filter({ hasText: 'Edit' }).click();
  await page.getByRole('textbox', { name: 'Title' }).fill('Ebb');
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Ebb' })).toBeVisible();

  // An init script runs before the page's own scripts at the next load, so the observer is there
  // from the start. A check after loading would miss an old title that shows for a moment and is
  // then replaced.
  await page.addInitScript(() =>
    new MutationObserver(() => {
      // The mark is set and not taken back, so it outlasts the old title. Attributes are not
      // observed, so setting it doesn't call the observer again.
      if (document.body.textContent.includes('Tide')) document.documentElement.dataset['older'] = 'seen';
    }).observe(document, { childList: true, subtree: true, characterData: true }),
  );
  await page.goto('/');
  await expect(page.getByRole('link', { name: 'Ebb' })).toBeVisible();
  // Has to come after 'Ebb' is visible: on a page that has drawn nothing yet, the mark would be
  // absent too.
  await expect(page.locator('html')).not.toHaveAttribute('data-older');
});

test.describe('before the browser has kept the app', () => {
  // A service worker could answer from its cache or fetch by itself, and `page.route` would not
  // see those requests. Blocked, it leaves each file to the network, where the tests can stop it.
  test.use({ serviceWorkers: 'block' });

  test('a part of the app that cannot be fetched costs nothing else, and comes later', async ({ page }) => {
    await signUp(page.request);
    const tries: string[] = [];
    // The address is noted before the count is checked: the first request makes it 1 and is
    // aborted, the second makes it 2 and goes through.
    await page.route(/\/Extras-/, (route) => {
      tries.push(route.request().url());
      return tries.length < 2 ? route.abort() : route.continue();
    });
    await page.goto('/settings');
    // Nothing is pressed between the failure and this line, so the second request has to come from
    // the app itself.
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
    // The button's name ends with the current language, as in 'Select Language EN-UK', so only its
    // beginning is matched.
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
    // `pick` finds the button by its English name, so this also needs the failed choice to have
    // left the language as it was.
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
  // The text holds characters that mean something in HTML. It has to show exactly as written,
  // neither swallowed as a tag nor turned into entities.
  await write(page.request, 'createNarevoComment', { userId, momentId, acomment: 'Fish & chips a<b and b>c' });
  await page.goto(`/journals/${storybookId}`);
  await expect(page.getByRole('article', { name: 'Crabs' })).toBeVisible();
  const field = page.getByRole('textbox', { name: 'Write a comment here' });
  const talk = (count: string) => page.getByRole('link', { name: count }).click();
  await talk('1 comment');
  await expect(page.getByText('Fish & chips a<b and b>c')).toBeVisible();
  await field.fill('From the train');
  // Closes without posting, so the words exist only as a draft, which has to be in the field when
  // the comments are opened again offline.
  await page.getByRole('button', { name: 'Close' }).click();

  await context.setOffline(true);
  await talk('1 comment');
  await expect(field).toHaveValue('From the train');
  await page.getByRole('button', { name: 'Post' }).click();
  // The count goes from 1 to 2 although the server can't have heard of the second comment. No page
  // is loaded after the network goes, so this test does without `keepsApp`.
  await expect(page.getByRole('heading', { name: '2 comments' })).toBeVisible();
});

test('every page that was read is there without a network, in whatever order, and whatever others did meanwhile', async ({
  page,
  context,
  browser,
  baseURL,
}, { repeatEachIndex }) => {
  const { id: ann } = await signUp(page.request, 'Ann');
  // A context of its own keeps Otto's cookies apart from Ann's, so both stay signed in at once. It
  // gets `baseURL` so that relative addresses work there too.
  const guest = await browser.newContext({ baseURL: baseURL! });
  const { id: otto } = await signUp(guest.request, 'Otto');
  const shared = { astate: 'private', privateStateType: 'private_friends' };
  const harbour = await write(page.request, 'createNarevoStorybook', { userId: ann, name: 'Harbour', ...shared });
  const crabs = await write(page.request, 'createNarevoMoment', { userId: ann, storybookId: harbour, title: 'Crabs' });
  const alps = await write(guest.request, 'createNarevoStorybook', { userId: otto, name: 'Alps', ...shared });
  const permission = 'write_book';
  // Each owner shares their own journal with the other, through their own session. A page and a
  // context both have `request`, which is why either can stand in the first place.
  for (const [by, storybookId, shareFromUserID, shareToUserID] of [
    [page, harbour, ann, otto],
    [guest, alps, otto, ann],
  ] as const)
    await write(by.request, 'createNarevoStorybookSharesAndInvites', {
      ...{ storybookId, shareFromUserID, shareToUserID, permission },
    });
  const channelId = await write(guest.request, 'createNarevoChannel', { createdByUserId: otto, user2Id: ann });
  const say = (content: string) =>
    write(guest.request, 'createNarevoChannelMessage', { channelId, senderId: otto, content });
  // The order matters: the moment's id names the file, and the record that refers to the file is
  // written last, once the file is there.
  const climb = async (title: string) => {
    const momentId = await write(guest.request, 'createNarevoMoment', { userId: otto, storybookId: alps, title });
    const filename = `${momentId}.jpg`;
    const photo = sharp({ create: { width: 900, height: 600, channels: 3, background: '#3070c0' } }).jpeg();
    await guest.request.put(`/media/images/${filename}`, { data: await photo.toBuffer() });
    await write(guest.request, 'createMomentMedia', { momentId, filename, mediatype: 'image' });
  };
  const comment = (acomment: string) =>
    write(guest.request, 'createNarevoComment', { userId: otto, momentId: crabs, acomment });
  await Promise.all([say('See you there'), climb('Summit'), comment('So many!')]);

  // The records are searched as one joined string. The bounded gap between name and id keeps a
  // match close together; an open one could take the name from one record and the id from another
  // far behind it.
  const journal = (id: string) => [RegExp(`momentsOfStory.{9,99}${id}`), RegExp(`getNarevoStorybook.{9,20}${id}`)];
  /** Where each page is, what it shows, and what the device keeps of it. */
  const pages: [address: string, shows: (page: Page) => Locator, keeps: RegExp[]][] = [
    ['/', (page) => page.getByRole('link', { name: 'Harbour' }), [/NarevoStorybookUserModified/]],
    [`/journals/${harbour}`, (page) => page.getByRole('article', { name: 'Crabs' }), journal(harbour)],
    [`/journals/${alps}`, (page) => page.getByRole('article', { name: 'Summit' }), journal(alps)],
    [`/comments/${crabs}`, (page) => page.getByText('So many!'), [/NarevoCommentByMoment/]],
    ['/notifications', (page) => page.getByText(/Otto.*Crabs/), [/NarevoNotificationsByUser.{9,20}:20,/]],
    [
      `/chat/${channelId}`,
      (page) => page.getByRole('article').filter({ hasText: 'See you there' }),
      [/NarevoChannelMembersByUser/, /NarevoChannelMessagesByChannel/],
    ],
    [
      `/people/${otto}`,
      (page) => page.getByRole('link', { name: 'Alps' }),
      [/figures/, /NarevoStorybookUserModified.{9,20}:25,/, RegExp(`getNarevoUser.{9,20}${otto}`)],
    ],
    ['/bin', (page) => page.getByText('Journals that you delete stay here'), [/deleteFlag.{9,99}limit/]],
  ];
  const { roll, pick } = dice(repeatEachIndex);
  // Each page gets its number once, before sorting, since a comparison that rolled anew would
  // contradict itself. Rolls of 7, 2 and 5 for pages A, B and C give the order B, C, A.
  const order = pages
    .map((one) => [roll(), one] as const)
    .sort(([a], [b]) => a - b)
    .map(([, one]) => one);
  // These are functions, so nothing is written until one is picked and called. The new name 'Alps
  // in June' still contains 'Alps', which the page of Otto is checked for.
  const deeds = [
    () =>
      write(guest.request, 'createNarevoLike', { userId: otto, momentId: crabs, likeType: 'moment', reaction: 'love' }),
    () => comment('And this one'),
    () => climb('Glacier'),
    () => say('Or later'),
    () => write(guest.request, 'updateNarevoStorybook', { id: alps, name: 'Alps in June' }),
  ];
  // Each page is opened, seen and kept before Otto changes something. The change is awaited, so
  // the next page already meets a server that has moved on from what the device holds.
  for (const [address, shows, keeps] of order) {
    await page.goto(address);
    await expect(shows(page).first()).toBeVisible();
    for (const kept of keeps) await expect.poll(async () => (await keptRecords(page)).join()).toMatch(kept);
    await pick(deeds)();
  }
  await page.goto(`/chat/${channelId}`);
  const words = page.getByText('I bring the tent');
  // Waits until the chat stands, so that the next message has to reach an open page and can't
  // simply be part of its first load.
  await expect(page.getByRole('article').first()).toBeVisible();
  await say('I bring the tent');
  await expect(words).toBeVisible();
  await expect.poll(async () => (await keptRecords(page)).join()).toContain('I bring the tent');
  await keepsApp(page);

  await context.setOffline(true);
  await page.reload();
  await expect(words).toBeVisible();
  for (const [address, shows] of order) {
    await page.goto(address);
    // The address goes along as the message of the check, so a failure in this loop tells which
    // page it was.
    await expect(shows(page).first(), address).toBeVisible();
    // It stands for a number that nobody knows.
    await expect(page.getByText('–', { exact: true }), address).toHaveCount(0);
  }
  await guest.close();
});

test('invitations reach people also where the page was closed right after Save, on a slow network', async ({
  page,
  context,
  browser,
  baseURL,
}) => {
  const { id: userId } = await signUp(page.request, 'Willa');
  const closed = { astate: 'private', privateStateType: 'private_onlyme' };
  const id = await write(page.request, 'createNarevoStorybook', { name: 'Letters', userId, ...closed });
  const guest = await browser.newContext({ baseURL: baseURL! });
  const otto = await signUp(guest.request, 'Otto');
  await page.goto(`/journals/${id}/friends`);
  await page.getByRole('textbox', { name: 'Name, email or phone' }).fill(otto.email);
  await page.getByRole('button', { name: 'Invite', exact: true }).click();
  await expect(page.getByRole('group', { name: 'Otto' })).toContainText('Unsaved');
  // The handler neither continues nor aborts, so requests hang without an answer. Aborting would
  // show the page a failure instead of a slow network.
  await page.route('**/graphql', () => undefined);
  await page.getByRole('button', { name: 'Save' }).click();
  const kept = () => page.evaluate(() => JSON.stringify(localStorage));
  // Closing the page before the invitation is written down would lose it, as nothing has reached
  // the server.
  await expect.poll(kept).toContain('createNarevoStorybookSharesAndInvites');
  await page.close();

  // The route belonged to the closed page, so requests of this one go through. It shares
  // `localStorage` with the old page, and opening it is all that is done to get the invitation
  // sent.
  await (await context.newPage()).goto('/');
  const his = await guest.newPage();
  await his.goto('/');
  await his.getByRole('tab', { name: 'Friends' }).click();
  await expect(his.getByRole('link', { name: /Letters/ })).toBeVisible();
  await guest.close();
});
