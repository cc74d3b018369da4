/*
 * Lets two people, each with a browser context of their own, write to each other and checks what
 * either of them sees. Accounts, channels and shares are mostly written straight to the server,
 * while the conversation itself goes through the pages. Many expectations look at the page of the
 * one who did nothing: it has to change without a reload. Some tests also hold back answers, cut
 * the network or reload at a chosen moment, to bring about an order of events that would otherwise
 * be rare.
 */
import { readFile } from 'node:fs/promises';

import { expect, test, type Browser, type Page } from '@playwright/test';

import { signUp, type Account } from './account.ts';
import { write } from './records.ts';

/**
 * The size matters beyond the layout: a screenshot taken at it serves as the upright picture in
 * the test of files, which expects the ratio 896 to 414.
 */
const phone = { viewport: { width: 414, height: 896 }, locale: 'en-US' };

interface Person extends Account {
  page: Page;
}

/** Somebody with a browser of their own. */
async function person(browser: Browser, baseURL: string | undefined, name: string): Promise<Person> {
  const context = await browser.newContext({ baseURL: baseURL!, ...phone });
  // The account is made through the context's own request, so its cookies are there before the
  // page is opened.
  return { ...(await signUp(context.request, name)), page: await context.newPage() };
}

const say = async (page: Page, words: string) => {
  await page.getByRole('textbox', { name: /^Type Here/ }).fill(words);
  await page.getByRole('button', { name: 'Send', exact: true }).click();
};
/**
 * Finds a message by a part of its words. An answer quotes what it answers, so one text can match
 * two articles.
 */
const said = (page: Page, words: string) => page.getByRole('article').filter({ hasText: words });

test('two people write to each other, answer, and take back what they wrote', async ({ browser, baseURL }) => {
  const [willa, otto] = await Promise.all(['Willa', 'Otto'].map((name) => person(browser, baseURL, name)));
  if (!willa || !otto) throw new Error('nobody is there');
  await willa.page.goto(`/people/${otto.id}`);
  await willa.page.getByRole('button', { name: 'Chat' }).click();
  await say(willa.page, 'The key lies under the blue pot');
  await expect(said(willa.page, 'blue pot')).toHaveCount(1);

  await otto.page.goto('/chat');
  // A locator is looked up anew at each use, so this one still serves at the end, when Otto is
  // back on the list.
  const row = otto.page.getByRole('link', { name: /Willa/ });
  await expect(row.getByRole('img', { name: 'Unread messages' })).toBeVisible();
  await row.click();
  await said(otto.page, 'blue pot').hover();
  await otto.page.getByRole('button', { name: 'Reply' }).click();
  await say(otto.page, 'Which one?');
  const answer = said(willa.page, 'Which one?');
  await expect(answer).toContainText('The key lies under the blue pot');
  const field = otto.page.getByRole('textbox', { name: /^Type Here/ });
  await field.fill('Thank you, @wil');
  // The first completes the name, the second sends.
  for (const _ of ['name', 'message']) await field.press('Enter');
  await expect(said(willa.page, 'Thank you, @Willa')).toBeVisible();

  // The answer quotes these words as well, so two articles match, and the first is the message
  // itself.
  await said(willa.page, 'blue pot').first().hover();
  await willa.page.getByRole('button', { name: 'More options' }).last().click();
  await willa.page.getByRole('button', { name: 'Delete' }).click();
  await expect(said(otto.page, 'This message was deleted')).toBeVisible();
  // The words have to go from the quotation in Otto's answer, too, not just from the message.
  await expect(otto.page.getByText('blue pot')).toHaveCount(0);
  await otto.page.getByRole('button', { name: 'Back' }).click();
  await expect(row.getByRole('img', { name: 'Unread messages' })).toHaveCount(0);
});

test('by keyboard alone one answers, sees what one has said, and takes it back; a reload in between loses nothing', async ({
  browser,
  baseURL,
}) => {
  const [willa, otto] = await Promise.all(['Willa', 'Otto'].map((name) => person(browser, baseURL, name)));
  if (!willa || !otto) throw new Error('nobody is there');
  const { page } = willa;
  const channelId = await write(page.request, 'createNarevoChannel', { createdByUserId: willa.id, user2Id: otto.id });
  const letter = ['Dear Willa', ...Array.from({ length: 28 }, (_, at) => `This is line ${at}`), 'Yours, Otto'];
  for (const content of letter)
    await write(otto.page.request, 'createNarevoChannelMessage', { channelId, senderId: otto.id, content });
  await page.goto(`/chat/${channelId}`);
  await expect(said(page, 'Yours, Otto')).toBeInViewport();

  const first = said(page, 'Dear Willa');
  // The wheel turns whatever lies under the mouse, so the mouse has to be over the messages first.
  await page.mouse.move(200, 400);
  // One turn of the wheel may not reach the top, for instance while older messages are loading. So
  // it turns and looks again until the greeting shows, with a short wait of half a second for each
  // look.
  await expect(async () => {
    await page.mouse.wheel(0, -2000);
    await expect(first).toBeInViewport({ timeout: 500 });
  }).toPass();
  // From the message, Tab reaches its first button and Enter presses it; the words typed next have
  // to land in the text field without a click.
  await first.focus();
  for (const key of ['Tab', 'Enter']) await page.keyboard.press(key);
  await page.keyboard.type('So it begins');
  await page.keyboard.press('Enter');
  const own = said(page, 'So it begins');
  // The list was scrolled up to the greeting, so sending has to bring it back down to the new
  // message.
  await expect(own).toBeInViewport();
  await expect(own).toContainText('Dear Willa');

  await own.focus();
  // Once the server has it.
  await expect(own.getByRole('button', { name: 'More options' })).toBeVisible();
  // What it answers comes first.
  for (const key of ['Tab', 'Tab', 'Enter']) await page.keyboard.press(key);
  await page.getByRole('button', { name: 'Delete' }).press('Enter');
  await expect(said(page, 'You deleted this message')).toBeVisible();

  const field = page.getByRole('textbox', { name: /^Type Here/ });
  await field.fill('Not to be lost');
  // Both start together, so the reload can catch the message on its way. It has to show
  // afterwards, whether or not the server had it by then.
  await Promise.all([field.press('Enter'), page.reload()]);
  await expect(page.getByText('Not to be lost').first()).toBeVisible();
});

test('a conversation opens for whom a slow server recognises only now', async ({ browser, baseURL }) => {
  const [willa, otto] = await Promise.all(['Willa', 'Otto'].map((name) => person(browser, baseURL, name)));
  if (!willa || !otto) throw new Error('nobody is there');
  const { page } = willa;
  const channelId = await write(page.request, 'createNarevoChannel', { createdByUserId: willa.id, user2Id: otto.id });
  // Both waits are set up before the page is opened, since they notice only what happens after
  // they begin.
  const welcomes = page.waitForRequest(/\/Welcome-/);
  const recognised = page.waitForResponse(
    (answer) => answer.request().postData()?.includes('query GetNarevoUser') === true,
  );
  // The two routes force one order. The session's answer is held until the page asks for the
  // Welcome script, and that script is held until the answer about the user has come. So the
  // person is recognised while the page is still loading what it shows to strangers.
  await page.route('**/api/auth/get-session', async (route) => {
    await welcomes;
    await route.continue();
  });
  await page.route(/\/Welcome-/, async (route) => {
    await recognised;
    await route.continue();
  });
  await page.goto(`/chat/${channelId}`);
  await expect(page.getByText('Say hello: nothing has been written here yet.')).toBeVisible();
});

test('what is written without a network arrives once, and what came meanwhile is there', async ({
  browser,
  baseURL,
}) => {
  const [willa, otto] = await Promise.all(['Willa', 'Otto'].map((name) => person(browser, baseURL, name)));
  if (!willa || !otto) throw new Error('nobody is there');
  const channel = await write(willa.page.request, 'createNarevoChannel', {
    createdByUserId: willa.id,
    user2Id: otto.id,
  });
  await willa.page.goto(`/chat/${channel}`);
  await otto.page.goto(`/chat/${channel}`);
  await say(otto.page, 'Are you on the train?');
  // Shows that Willa's page hears of new messages before her network is cut; otherwise the rest
  // would prove little.
  await expect(said(willa.page, 'on the train')).toBeVisible();

  // Cuts off Willa's context alone: Otto writes on, and she cannot hear of it.
  await willa.page.context().setOffline(true);
  await say(willa.page, 'In the tunnel');
  const waits = said(willa.page, 'In the tunnel').getByRole('img', { name: 'Will be sent as soon as possible' });
  await expect(waits).toBeVisible();
  await say(otto.page, 'Hello?');
  await willa.page.context().setOffline(false);
  // Exactly one: a message sent again after the network returns must not arrive twice.
  await expect(said(otto.page, 'In the tunnel')).toHaveCount(1);
  await expect(said(willa.page, 'Hello?')).toHaveCount(1);
  await expect(waits).toHaveCount(0);
  // Her own copy and the one that comes back from the server have to become a single message.
  await expect(said(willa.page, 'In the tunnel')).toHaveCount(1);
});

test('what is written while somebody opens a conversation is there, too', async ({ browser, baseURL }) => {
  const [willa, otto] = await Promise.all(['Willa', 'Otto'].map((name) => person(browser, baseURL, name)));
  if (!willa || !otto) throw new Error('nobody is there');
  const channelId = await write(willa.page.request, 'createNarevoChannel', {
    createdByUserId: willa.id,
    user2Id: otto.id,
  });
  const tell = (content: string) =>
    write(willa.page.request, 'createNarevoChannelMessage', { channelId, senderId: willa.id, content });
  await tell('Are you coming?');
  // The messages are read before there is a line on which to hear of new ones.
  const { promise: late, resolve: begin } = Promise.withResolvers<void>();
  // Has to be in place before the page is opened, as it catches only sockets made later. The
  // page's socket reaches the server once begin is called.
  await otto.page.routeWebSocket(/graphql/, async (socket) => {
    await late;
    socket.connectToServer();
  });
  await otto.page.goto(`/chat/${channelId}`);
  await expect(said(otto.page, 'Are you coming?')).toBeVisible();
  // This message falls into the gap: too late for the first reading and too early for the socket.
  // The page has to catch up once it is connected.
  await tell('We have begun');
  begin();
  await expect(said(otto.page, 'We have begun')).toBeVisible();
});

test('people of a journal talk until they lose it; a group is made, renamed and left', async ({ browser, baseURL }) => {
  const [willa, otto] = await Promise.all(['Willa', 'Otto'].map((name) => person(browser, baseURL, name)));
  if (!willa || !otto) throw new Error('nobody is there');
  const id = await write(willa.page.request, 'createNarevoStorybook', {
    name: 'Letters',
    userId: willa.id,
    astate: 'private',
    privateStateType: 'private_friends',
  });
  const share = await write(willa.page.request, 'createNarevoStorybookSharesAndInvites', {
    storybookId: id,
    shareFromUserID: willa.id,
    shareToUserID: otto.id,
    permission: 'read_storybook',
  });
  // Otto waits on his list, and the conversation has to turn up there when Willa writes, without a
  // reload.
  await otto.page.goto('/chat');
  await willa.page.goto(`/journals/${id}`);
  await willa.page.getByRole('button', { name: 'Chat' }).click();
  await say(willa.page, 'Dear Otto');
  const letters = otto.page.getByRole('link', { name: /Letters/ });
  await letters.click();
  await expect(said(otto.page, 'Dear Otto')).toBeVisible();
  // Taking back the share has to close the conversation that Otto has open at this moment.
  await write(willa.page.request, 'deleteNarevoStorybookSharesAndInvites', { id: share });
  await expect(otto.page.getByText('You are not in this conversation.')).toBeVisible();
  await write(willa.page.request, 'createNarevoStorybookSharesAndInvites', {
    storybookId: id,
    shareFromUserID: willa.id,
    shareToUserID: otto.id,
    permission: 'read_storybook',
  });

  await willa.page.goto('/new-group');
  await willa.page.getByRole('checkbox', { name: 'Otto' }).click();
  await willa.page.getByRole('button', { name: 'Create' }).click();
  // Without a title no group is made, and the refusal must keep Otto ticked, for he is not chosen
  // again.
  await expect(willa.page.getByText('required field')).toBeVisible();
  await willa.page.getByRole('textbox', { name: 'Group Title' }).fill('Bakers');
  await willa.page.getByRole('button', { name: 'Create' }).click();
  await willa.page.getByRole('textbox', { name: /^Type Here/ }).fill('Flour is here, @Ot');
  // Here the name is completed by pressing the suggestion, where the first test does it with
  // Enter.
  await willa.page.getByRole('button', { name: 'Otto' }).click();
  await willa.page.getByRole('button', { name: 'Send', exact: true }).click();

  await otto.page.goto('/chat');
  const bakers = otto.page.getByRole('link', { name: /Bakers/ });
  await bakers.click();
  await expect(said(otto.page, 'Flour is here, @Otto')).toBeVisible();
  await willa.page.getByRole('link', { name: /Bakers/ }).click();
  await willa.page.getByRole('button', { name: 'Edit' }).click();
  await willa.page.getByRole('textbox', { name: 'Group name' }).fill('Sunday bakers');
  await willa.page.getByRole('button', { name: 'Save' }).click();
  // The new name has to reach the page that Otto has open.
  await otto.page.getByRole('link', { name: /Sunday bakers/ }).click();
  await otto.page.getByRole('button', { name: 'Exit Group' }).click();
  await otto.page.getByRole('alertdialog').getByRole('button', { name: 'Exit Group' }).click();
  // This link shows that the list is there. Without it, the count of zero below would also hold on
  // a page that has not loaded yet.
  await expect(otto.page.getByRole('link', { name: /New Group/ })).toBeVisible();
  await expect(otto.page.getByRole('link', { name: /Sunday bakers/ })).toHaveCount(0);
});

test('readers of a public journal ask to join its conversation; a block ends what two people write', async ({
  browser,
  baseURL,
}) => {
  const [willa, otto] = await Promise.all(['Willa', 'Otto'].map((name) => person(browser, baseURL, name)));
  if (!willa || !otto) throw new Error('nobody is there');
  const id = await write(willa.page.request, 'createNarevoStorybook', {
    name: 'Birds',
    userId: willa.id,
    astate: 'public',
  });
  // The conversation exists already, but Otto does not belong to it: the button leads him to a
  // request instead of the messages.
  await write(willa.page.request, 'createNarevoChannel', { createdByUserId: willa.id, storybookId: id, name: 'Birds' });
  await otto.page.goto(`/journals/${id}`);
  await otto.page.getByRole('button', { name: 'Chat' }).click();
  await expect(otto.page.getByText('Ask Willa to allow you')).toBeVisible();
  await otto.page.getByRole('button', { name: 'Request', exact: true }).click();
  await expect(otto.page.getByText('Chat request sent')).toBeVisible();
  await willa.page.goto('/notifications');
  await willa.page.getByRole('button', { name: 'Accept' }).click();
  await otto.page.goto('/chat');
  await otto.page.getByRole('link', { name: /Birds/ }).click();
  await say(otto.page, 'A wren!');
  await expect(said(otto.page, 'A wren!')).toHaveCount(1);

  const pair = await write(willa.page.request, 'createNarevoChannel', { createdByUserId: willa.id, user2Id: otto.id });
  await otto.page.goto(`/chat/${pair}`);
  // Otto has to see the field now, so that its absence at the end can only come from the block.
  await expect(otto.page.getByRole('textbox', { name: /^Type Here/ })).toBeVisible();
  await willa.page.goto(`/chat/${pair}`);
  await willa.page.getByRole('button', { name: 'More options' }).click();
  await willa.page.getByRole('button', { name: 'Block' }).click();
  // The dialog that asks once more has a button of the same name, which comes last.
  await willa.page.getByRole('button', { name: 'Block' }).last().click();
  await expect(willa.page.getByText("You can't exchange messages with Otto")).toBeVisible();
  await expect(otto.page.getByText('You can no longer exchange messages with Willa')).toBeVisible();
  await expect(otto.page.getByRole('textbox', { name: /^Type Here/ })).toHaveCount(0);
});

test('files go with messages; one that the server refuses stays with its words', async ({ browser, baseURL }) => {
  const [willa, otto] = await Promise.all(['Willa', 'Otto'].map((name) => person(browser, baseURL, name)));
  if (!willa || !otto) throw new Error('nobody is there');
  const pair = await write(willa.page.request, 'createNarevoChannel', { createdByUserId: willa.id, user2Id: otto.id });
  await willa.page.goto(`/chat/${pair}`);
  await otto.page.goto(`/chat/${pair}`);
  // Puts a file made in memory into Willa's message but does not send it. The wait for the file
  // chooser begins before the press that opens it, as the event would otherwise be missed. The
  // button for deleting the file shows that it is attached and that the caller can go on.
  const attach = async (name: string, mimeType: string, buffer: Buffer) => {
    await willa.page.getByRole('button', { name: 'Attach a file' }).click();
    const choosing = willa.page.waitForEvent('filechooser');
    await willa.page.getByRole('button', { name: 'Document', exact: true }).click();
    await (await choosing).setFiles({ name, mimeType, buffer });
    await expect(willa.page.getByRole('button', { name: `Delete: ${name}` })).toBeVisible();
  };
  const send = willa.page.getByRole('button', { name: 'Send', exact: true });
  await attach('Recipe.pdf', 'application/pdf', Buffer.from('%PDF-1.4 Flour'));
  await send.click();
  // Waited for from before the press, for the same reason as the file chooser.
  const saving = otto.page.waitForEvent('download');
  await otto.page.getByRole('button', { name: 'Document: Recipe.pdf' }).click();
  expect((await saving).suggestedFilename()).toBe('Recipe.pdf');

  await willa.page.goto('/');
  // The home page gives a real picture of 414 by 896 pixels.
  const picture = await willa.page.screenshot();
  await willa.page.goto(`/chat/${pair}`);
  for (const name of ['first.png', 'second.png']) {
    await attach(name, 'image/png', picture);
    await send.click();
    // Otto has to have the first picture before the second is sent, which keeps them in order for
    // leafing from one to the other.
    await expect(otto.page.getByRole('button', { name: `Photo: ${name}` })).toBeVisible();
  }
  const photo = otto.page.getByRole('button', { name: 'Photo: first.png' });
  const { width, height } = (await photo.boundingBox())!;
  // 896 / 414 is about 2.16, and with one digit the ratio may be off by less than 0.05. A picture
  // cropped to a square would give 1.
  expect(height / width, 'an upright picture shows whole').toBeCloseTo(896 / 414, 1);
  await photo.click();
  await otto.page.getByRole('button', { name: 'Later picture' }).click();
  await expect(otto.page.getByRole('button', { name: 'Earlier picture' })).toBeVisible();

  // The path is relative to the directory in which the tests are started.
  await attach('film.mp4', 'video/mp4', await readFile('public/chat-en.mp4'));
  await send.click();
  const film = willa.page.getByRole('article').locator('video');
  // Once it has arrived, it is read from the server.
  await expect(film).toHaveAttribute('src', /^http/);
  expect(await film.evaluate((shown: HTMLVideoElement) => shown.paused), 'nobody has started it').toBe(true);
  // Compares the film with the element around it: the same place and size mean that nothing is cut
  // off.
  const [shown, room] = await Promise.all([film, film.locator('..')].map((box) => box.boundingBox()));
  expect(shown, 'all of it shows').toEqual(room);

  // Name and type promise a picture, but the bytes are plain words. It can be attached like the
  // others, and the refusal comes from the server after sending.
  await attach('broken.jpg', 'image/jpeg', Buffer.from('no picture'));
  await willa.page.getByRole('textbox', { name: /^Type Here/ }).fill('Look at this');
  await send.click();
  const refused = said(willa.page, 'Look at this').getByRole('alert');
  await expect(refused).toContainText('Not sent');
  // The refused message has to outlast the reload along with its words, and goes away when Willa
  // deletes it.
  await willa.page.reload();
  await refused.getByRole('button', { name: 'Delete' }).click();
  await expect(said(willa.page, 'Look at this')).toHaveCount(0);
});
