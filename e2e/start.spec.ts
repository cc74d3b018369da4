/*
 * Takes the app from a first visit through templates, languages, links and mails to signing in and
 * out, mostly checking what survives a reload, a step back or a lost network. Accounts and
 * journals needed beforehand are made by direct requests, and the browser does the steps under
 * test. Requests through page.request share cookies with the page, so a sign-up there signs the
 * page in; a separate context is used where the page has to stay a visitor. Routes are set before
 * the step that sends the request they catch.
 */
import { expect, test, type Page } from '@playwright/test';

import { codeFor, linkFor, newEmail, password, signUp } from './account.ts';
import { answer, enterCode, field, fillLogIn, photo, pick, press, quiet, stands } from './forms.ts';
import { keptRecords, write } from './records.ts';

const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });
const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const atHome = async (page: Page) => {
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true');
  await stands(page);
};

test('a newcomer sees the slides, then templates', async ({ page }) => {
  await page.goto('/');
  await expect(heading(page, 'Write journals')).toBeVisible();
  await page.getByRole('button', { name: 'Turn journals into an eBook' }).click();
  // Being visible would not be enough here: a slide beside the current one counts as visible to
  // Playwright even while it is scrolled out of sight.
  await expect(heading(page, 'Turn journals into an eBook')).toBeInViewport();
  await page.getByRole('button', { name: 'Next' }).click();

  await expect(heading(page, 'Select a template to start')).toBeVisible();
  await page.getByRole('link', { name: /A school year/ }).click();
  await expect(page).toHaveURL(/\/journals\/template-school-year$/);
  await expect(heading(page, 'First day')).toBeVisible();

  // The next start goes straight to the templates, and the page of one keeps its address.
  await page.reload();
  await expect(heading(page, 'First day')).toBeVisible();
  await page.goto('/');
  await expect(heading(page, 'Select a template to start')).toBeVisible();
  await page.getByRole('link', { name: /A school year/ }).click();

  await expect(page.getByRole('button', { name: 'Use Template' })).toBeVisible();
});

test('a visitor writes in a template, and takes it along into their account', async ({ page, playwright, baseURL }) => {
  await page.goto('/journals/template-school-year');
  await page.getByRole('button', { name: 'Use Template' }).click();
  await page.getByRole('textbox', { name: 'Title' }).fill('Our school year');
  // The name has to match exactly, because by default a name matches as a part, and "Save" would
  // then also find "Save Journal".
  await page.getByRole('button', { name: 'Save', exact: true }).click();

  await page.getByRole('button', { name: 'Add Moment' }).click();
  await page.getByRole('textbox', { name: 'Title' }).fill('The new satchel');
  await pick(page, photo);
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  // A locator is looked up anew at each use, so this one serves after the reload, after the return
  // through the start page and in the account as well.
  const picture = page.getByRole('article', { name: 'The new satchel' }).locator('img[alt="The new satchel"]');
  await expect(picture).toBeVisible();
  await expect(page).toHaveURL(/\/journals\/template-school-year$/);
  await page.reload();
  await expect(picture).toBeVisible();
  // So does whoever comes back another day.
  await page.goto('/');
  await page
    .getByRole('alertdialog', { name: /Our school year/ })
    .getByRole('button', { name: 'Continue' })
    .click();
  await expect(picture).toBeVisible();

  await page.getByRole('button', { name: 'Save Journal' }).click();
  // This context has its own cookies. The account comes to exist on the server while the page
  // remains a visitor, who then has to log in by the form.
  const elsewhere = await playwright.request.newContext({ baseURL });
  const { email, password } = await signUp(elsewhere);
  await page.getByRole('button', { name: 'Log in with Email' }).click();
  await page.getByRole('textbox', { name: 'Email or Mobile Number' }).fill(email);
  await page.getByRole('textbox', { name: 'Password' }).fill(password);
  await page.keyboard.press('Enter');
  await atHome(page);
  // Exactly one link shows that the visitor's journal came along and was not stored twice on the
  // way.
  await expect(page.getByRole('link', { name: 'Our school year' })).toHaveCount(1);
  await page.getByRole('link', { name: 'Our school year' }).click();
  // A journal from a template begins with tips.
  await page.getByText("Don't show again").click();
  // In the account, the picture has an address under /media/, so it is the stored one that is
  // shown.
  await expect(picture).toHaveAttribute('src', /\/media\//);
});

test('the journal of a visitor goes away only where they say so twice', async ({ page }) => {
  await page.goto('/welcome');
  await page.getByRole('link', { name: /A school year/ }).click();
  await page.getByRole('button', { name: 'Use Template' }).first().click();
  await page.getByRole('textbox', { name: 'Title' }).fill('Our school year');
  await press(page, 'Save');
  await expect(page.getByText('Our school year').last()).toBeVisible();
  const question = page.getByRole('alertdialog');
  await page.reload();
  await expect(page.getByText('Our school year').last()).toBeVisible();
  // The wait comes first because a count of zero is met at once by a question that has merely not
  // come up yet.
  await quiet(page);
  await expect(question).toHaveCount(0);
  // Signing up keeps it: nobody is led away from there.
  await page.goto('/sign-up');
  await expect(page.getByRole('textbox', { name: 'Your Name' })).toBeVisible();
  await quiet(page);
  await expect(question).toHaveCount(0);
  await press(page, 'Back');
  await expect(question).toContainText('Our school year');
  // Discard only leads to a second question. Cancel there goes back to the first one, where
  // Continue opens the journal, so a single wrong press loses nothing.
  await press(page, 'Discard');
  await press(page, 'Cancel');
  await press(page, 'Continue');
  // After a reload of the templates, too, one answer is enough.
  await page.goto('/welcome');
  await press(page, 'Continue');
  await expect(page.getByRole('button', { name: 'Save Journal' })).toBeVisible();
  await quiet(page);
  await expect(question).toHaveCount(0);
  // Leaving its page asks the same.
  await press(page, 'Back');
  await press(page, 'Exit');
  await expect(question).toContainText('“Our school year” will be gone for good');
  await answer(page, 'Cancel');
  await expect(page.getByRole('button', { name: 'Save Journal' })).toBeVisible();
  // The same way out is taken again, and this time the second question is answered with Discard,
  // after which the title must be found nowhere.
  await press(page, 'Back');
  await press(page, 'Exit');
  await answer(page, 'Discard');
  await expect(page.getByText('Our school year')).toHaveCount(0);
});

test('a visitor picks a language by keyboard', async ({ page }) => {
  await page.goto('/welcome');
  const opener = page.getByRole('button', { name: 'Select Language' });
  await opener.focus();
  await page.keyboard.press('Enter');
  const drawer = page.getByRole('dialog', { name: 'Select Language' });
  // The count takes in each button of the drawer, so a language added or removed changes this
  // number.
  await expect(drawer.getByRole('button')).toHaveCount(50);
  await drawer.getByRole('button', { name: /French/ }).focus();
  await page.keyboard.press('Enter');
  await expect(drawer).toBeHidden();
  await expect(page.locator('html')).toHaveAttribute('lang', 'fr');
  // The choice has to outlast the page: after the reload no one picks French again, and the
  // document must still say so.
  await page.reload();
  await expect(page.locator('html')).toHaveAttribute('lang', 'fr');
});

test.describe('on a French device', () => {
  test.use({ locale: 'fr-FR' });

  test('no other texts are fetched, and they are there without a network', async ({ page, context }) => {
    await page.goto('/welcome');
    const french = page.getByRole('heading', { name: 'Choisissez un modèle pour commencer' });
    await expect(french).toBeVisible();
    /** The languages whose texts the browser has fetched, and whether it has all the rest. */
    const kept = () =>
      page.evaluate(async () => {
        // The worker's first line is a constant holding JSON. Cutting off "const app = " in front
        // and the semicolon at the end leaves text that can be parsed, so a change to how that
        // line is written breaks this test.
        const [first = ''] = (await (await fetch('/service-worker.js')).text()).split('\n');
        const { languages, rest } = JSON.parse(first.replace(/^const app = |;$/g, '')) as Record<string, string[]>;
        // A file that is not in the caches gives undefined, and one that is gives its own name, so
        // the list keeps only what the browser really has.
        const found = await Promise.all(languages!.map(async (file) => (await caches.match(file)) && file));
        const complete = (await Promise.all(rest!.map((file) => caches.match(file)))).every(Boolean);
        // As long as one of the other files is missing, this gives false. After that it gives the
        // language codes: a name ending in "fr-a1b2.js" becomes "fr", and missing files add
        // nothing.
        return complete && found.flatMap((file) => file?.match(/(\w+)-\w+\.js$/)?.[1] ?? []);
      });
    // The caches may still be filling, so the question is repeated until they hold French alone.
    // Going offline earlier could make the reload fail.
    await expect.poll(kept).toEqual(['fr']);
    await context.setOffline(true);
    await page.reload();
    await expect(french).toBeVisible();
  });
});

test('Back closes an open sheet, and a dead link says so', async ({ page }) => {
  await page.goto('/no/such/page');
  await expect(page.getByText('This link leads nowhere any more.')).toBeVisible();
  await page.goto('/welcome');
  await page.getByRole('button', { name: 'Sign Up' }).click();
  await page.getByRole('button', { name: 'Sign up with Email' }).click();
  await page.getByLabel('Email or Mobile Number').fill('0171');
  await page.getByRole('button', { name: /Country code/i }).click();
  const countries = page.getByRole('dialog');
  await expect(countries).toBeVisible();
  // Nothing is loaded, so there is nothing that this could wait for.
  await page.goBack({ timeout: 500 }).catch(() => undefined);
  await expect(countries).toBeHidden();
  await expect(heading(page, 'Sign Up')).toBeVisible();
  // The first step back was used up by the sheet and left the form standing. Only this second one
  // leaves the form for the choice of how to sign up.
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Sign up with Email' })).toBeVisible();
});

test('somebody signed in is at home at once, and each tab has its address', async ({ page }) => {
  await signUp(page.request);
  await page.goto('/');
  await atHome(page);
  await tab(page, 'Settings').click();
  await expect(page).toHaveURL(/\/settings$/);
  await page.reload();
  await expect(tab(page, 'Settings')).toHaveAttribute('aria-selected', 'true');
  // The app's own Back and the browser's lead the same way, also from a page that was read anew.
  await press(page, 'FAQs');
  await expect(heading(page, 'FAQs')).toBeVisible();
  await page.reload();
  await expect(heading(page, 'FAQs')).toBeVisible();
  await stands(page);
  await press(page, 'Back');
  await expect(tab(page, 'Settings')).toHaveAttribute('aria-selected', 'true');
  await stands(page);
  // From Settings, the browser's Back has to reach Home. Had the app's own Back added an entry
  // instead of going back by one, this would lead to the FAQs again.
  await page.goBack();
  await atHome(page);
  await expect(page).toHaveURL(/\/$/);
});

test('a reload finds the page, where Back and Forward lead from it, and no form of another visit', async ({ page }) => {
  const { id: userId } = await signUp(page.request);
  const storyId = await write(page.request, 'createNarevoStorybook', { name: 'Winter', userId, astate: 'private' });
  await page.goto(`/journals/${storyId}`);
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  const name = page.getByRole('textbox', { name: 'Title' });
  await expect(name).toHaveValue('Winter');
  await page.reload();
  await expect(name).toHaveValue('Winter');
  await stands(page);
  await page.goBack();
  await expect(page).toHaveURL(new RegExp(`/journals/${storyId}$`));
  // The address alone does not show that the form has closed, so its title field must be gone too.
  // Forward then has to open it again with the stored name.
  await expect(name).toHaveCount(0);
  await stands(page);
  await page.goForward();
  await expect(name).toHaveValue('Winter');
  await stands(page);
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page).toHaveURL(new RegExp(`/journals/${storyId}$`));
  await page.goto('/create-journal');
  // Creating uses a field of the same name as editing. It must start empty and not with "Winter"
  // from the form that was open before.
  await expect(name).toHaveValue('');
});

test('the app opens without a network, with what was there before', async ({ page, context }) => {
  const { id: userId } = await signUp(page.request);
  await write(page.request, 'createNarevoStorybook', { name: 'Summer by the sea', userId, astate: 'private' });
  await page.goto('/');
  await expect(page.getByText('Summer by the sea')).toBeVisible();
  // The browser keeps the app's files, and the app what it has seen.
  await page.waitForFunction(async () => {
    // The ready promise may settle while the worker is still activating, so its state is checked
    // too. A false result makes waitForFunction ask again.
    const { active } = await navigator.serviceWorker.ready;
    return active?.state === 'activated';
  });
  // Both the files and the records have to be kept before the network goes. The list on the page
  // may show the journal a moment before it is written down.
  await expect.poll(async () => (await keptRecords(page)).join()).toContain('Summer by the sea');
  await context.setOffline(true);
  await page.reload();
  await expect(page.getByText('Summer by the sea')).toBeVisible();
  await atHome(page);
});

test('the app starts also where its code comes only at the third try', async ({ page }) => {
  // The route ends after two uses: the first and second requests for the entry file fail, and the
  // third goes through to the server.
  await page.route(/\/entry-/, (route) => route.abort(), { times: 2 });
  await page.goto('/');
  await expect(heading(page, 'Write journals')).toBeVisible();
});

test('on a slow way to the server, a link still leads to the journal of whoever is signed in', async ({ page }) => {
  const { id: userId } = await signUp(page.request);
  const storyId = await write(page.request, 'createNarevoStorybook', { name: 'Autumn', userId, astate: 'private' });
  // Who is here is known after the first page is there, and before the server has told whether the journal is public.
  const known = page.waitForResponse('**/api/auth/get-session');
  // Two gates fix the order of events. The session request waits until the slides are there; the
  // request for the public journal waits until the session has been answered and the Home tab
  // shows. Without them, a fast server could answer in another order and the case would go
  // untested.
  await page.route('**/api/auth/get-session', async (route) => {
    await expect(heading(page, 'Write journals')).toBeVisible();
    await route.continue();
  });
  await page.route('**/public/storybooks?*', async (route) => {
    await known;
    await expect(tab(page, 'Home')).toBeVisible();
    await route.continue();
  });
  // The wait for the session's answer was begun before this navigation, as an answer that came
  // earlier would be missed.
  await page.goto(`/journals/${storyId}`);
  await expect(heading(page, 'Autumn')).toBeVisible();
});

test('a link from a friend leads through the sign-up to the journal, once', async ({ page, browser }) => {
  // A context of its own keeps the friend's cookies apart, so both people can be signed in at the
  // same time in one browser.
  const other = await browser.newContext();
  const friend = await other.newPage();
  const { id } = await signUp(friend.request, 'Finn');
  const storyId = await write(friend.request, 'createNarevoStorybook', {
    name: 'Camping',
    userId: id,
    astate: 'private',
    privateStateType: 'private_friends',
  });
  const made = await friend.request.post('/v1/links', {
    data: { type: 'storybook', storyId, permission: 'write_book' },
  });
  const { link } = (await made.json()) as { link: string };

  await page.goto(link);
  await expect(heading(page, /^Finn would like to share this journal/)).toBeVisible();
  await page.reload();
  await expect(heading(page, /^Finn would like to share this journal/)).toBeVisible();
  // The account is made beside the page, which gets its cookies. Opening the sign-in then finds
  // someone signed in and leads on to the journal remembered from the link.
  await signUp(page.request);
  await page.goto('/sign-in');
  await expect(page).toHaveURL(new RegExp(`/journals/${storyId}$`));
  await expect(page.getByText('Camping').last()).toBeVisible();
  // Having led there once, the link is used up: the start page has to stay at home and not open
  // the journal again.
  await page.goto('/');
  await atHome(page);
  await expect(page).toHaveURL(/\/$/);
  await other.close();
});

test('a mail from a friend leads a newcomer into the journal, and Back to where it lies', async ({ page, browser }) => {
  const other = await browser.newContext();
  const friend = await signUp(other.request, 'Finn');
  const storybookId = await write(other.request, 'createNarevoStorybook', {
    name: 'Camping',
    userId: friend.id,
    astate: 'private',
    privateStateType: 'private_friends',
  });
  // The same address is used for the invitation, for finding the mailed link and for the code, so
  // it is made once and kept.
  const address = newEmail('gwen');
  await write(other.request, 'createNarevoStorybookSharesAndInvites', {
    storybookId,
    shareFromUserID: friend.id,
    sharedToEmailAddress: address,
    permission: 'write_book',
  });

  await page.goto(await linkFor(page.request, address));
  await press(page, 'Get Started');
  await press(page, 'Next');
  // Among the templates, the journal that they came for is not forgotten.
  await page.getByRole('button', { name: /^Camping/ }).click();
  await press(page, 'Sign up with Email');
  // The address comes from the invitation and is not typed here. It has to be filled in again
  // after a reload as well.
  await expect(field(page, 'Email or Mobile Number')).toHaveValue(address);
  await page.reload();
  await expect(field(page, 'Email or Mobile Number')).toHaveValue(address);
  await field(page, 'Your Name').fill('Gwen');
  await field(page, 'Set Password').fill(password);
  await field(page, 'Set Password').press('Enter');
  // The greeting waits for a journal that is long on its way, and would otherwise go away with it.
  const greeting = page.getByRole('dialog', { name: 'Welcome Gwen' });
  // Calling arrive opens the gate for requests to the links that are waiting and for later ones.
  // The route is set before the code is entered, since signing in is what sets the journal on its
  // way.
  const { promise: patience, resolve: arrive } = Promise.withResolvers<void>();
  await page.route('**/v1/links/*', (route) => patience.then(() => route.continue()));
  await enterCode(page, await codeFor(page.request, address));
  await atHome(page);
  await quiet(page);
  await expect(greeting).toHaveCount(0);
  arrive();

  await expect(page).toHaveURL(new RegExp(`/journals/${storybookId}$`));
  await page.getByRole('button', { name: 'Note', exact: true }).first().click();
  await field(page, 'Title').fill('My tent');
  await press(page, 'Save');
  await expect(page.getByRole('article', { name: 'My tent' })).toBeVisible();
  await press(page, 'Back');
  // Back leads to the tab where a friend's journal lies and not to Home, and the greeting held
  // back until now appears there.
  await expect(tab(page, 'Friends')).toHaveAttribute('aria-selected', 'true');
  await expect(greeting).toBeVisible();
  await other.close();
});

test('a page that needs an account leads to the sign-in, and comes after it', async ({ page, playwright, baseURL }) => {
  const elsewhere = await playwright.request.newContext({ baseURL: baseURL! });
  const { email } = await signUp(elsewhere, 'Gwen');
  await page.goto('/settings/profile');
  await press(page, 'Log in with Email');
  await fillLogIn(page, email);
  // The name in the field shows that the page asked for has opened with this account's data, and
  // not just that someone is signed in.
  await expect(page.getByRole('textbox', { name: 'Full Name' })).toHaveValue('Gwen');
  await elsewhere.dispose();
});

test('signing out leaves nothing behind, on other pages of the browser neither', async ({ page, context }) => {
  await signUp(page.request);
  await page.goto('/');
  await atHome(page);
  // Both pages belong to one context and share cookies and storage. Signing out on the first has
  // to reach the second, which nobody touches.
  const second = await context.newPage();
  await second.goto('/');
  await atHome(second);

  await tab(page, 'Settings').click();
  await page.getByRole('button', { name: 'Log Out' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Log Out' }).click();
  await expect(tab(page, 'Home')).toBeHidden();
  await expect(tab(second, 'Home')).toBeHidden();
  // Also not what a page writes as it closes.
  await second.close();
  await page.reload();
  await expect(page.getByRole('button', { name: 'Log in with Email' })).toBeVisible();
  // Clearing may still be under way after the reload, so the records are asked for until none are
  // left.
  await expect.poll(() => keptRecords(page)).toEqual([]);
  expect(await page.evaluate(() => Object.keys(localStorage))).not.toContain('CurrentUser');
});
