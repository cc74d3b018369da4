import { randomUUID } from 'node:crypto';

import { signUp } from '../../e2e/account.ts';
import { write } from '../../e2e/records.ts';
import { drawings, type PictureName } from '../../server/art/pictures/index.ts';
import { render } from '../../server/art/render.ts';
import en from '../../src/i18n/tables/en.ts';
import fr from '../../src/i18n/tables/fr.ts';
import he from '../../src/i18n/tables/he.ts';
import { encode, films, openStage } from './stage.ts';

/**
 * Films the introduction on a running server that has its sample people: a journal is opened, a moment written, the
 * journal shared. `node scripts/film/intro.ts http://localhost:4000`
 */
const [server = 'http://localhost:4000'] = process.argv.slice(2);
/** How long the film is, however busy the machine was. */
const seconds = 34;

const words = {
  en: {
    journals: ['Summer in the hills', 'Night train to the sea', 'Grandma’s recipes', 'The little garden'],
    moments: ['A map on a bread bag', 'Rain all day'],
    title: 'Nobody else at the lake',
    text: 'Mila went in first, and forgot to scream.',
  },
  fr: {
    journals: ['L’été dans les collines', 'Train de nuit vers la mer', 'Les recettes de mamie', 'Le petit jardin'],
    moments: ['Une carte sur un sac à pain', 'Pluie toute la journée'],
    title: 'Personne d’autre au lac',
    text: 'Mila y est allée la première, et a oublié de crier.',
  },
  he: {
    journals: ['קיץ בין הגבעות', 'רכבת לילה אל הים', 'המתכונים של סבתא', 'הגינה הקטנה'],
    moments: ['מפה על שקית לחם', 'גשם כל היום'],
    title: 'אף אחד אחר באגם',
    text: 'מילה נכנסה ראשונה, ושכחה לצרוח.',
  },
};
const covers: PictureName[] = ['summerTree', 'firstBlue', 'familyRecipes', 'seedlings'];
const photos: PictureName[] = ['breadBag', 'weather'];

for (const [language, table] of Object.entries({ en, fr, he })) {
  const texts = { ...en, ...table };
  const stage = await openStage(server, language, { width: 390, height: 780 });
  const { page, tap, pause, type, record, skipToPhoto, close } = stage;
  const { id: userId } = await signUp(page.request, 'Willa');
  const { journals, moments, title, text } = words[language as keyof typeof words];

  const paint = async (name: PictureName) => Buffer.from(await render(name, drawings.get(name)!, 'jpeg'));
  const photo = async (name: PictureName) => {
    const file = `${randomUUID()}.jpg`;
    await page.request.put(`/media/images/${file}`, {
      data: await paint(name),
      headers: { 'content-type': 'image/jpeg' },
    });
    return file;
  };
  await write(page.request, 'updateNarevoUser', { id: userId, _version: 1, profilePic: await photo('willa') });
  const shared = { userId, astate: 'private', privateStateType: 'private_friends', commenting: 'true' };
  let storybookId = '';
  for (const [at, name] of [...journals.entries()].reverse())
    storybookId = await write(page.request, 'createNarevoStorybook', {
      ...shared,
      name,
      filename: await photo(covers[at]!),
    });
  for (const [at, name] of moments.entries()) {
    const date = new Date(Date.now() - (2 - at) * 86_400_000).toISOString();
    const momentId = await write(page.request, 'createNarevoMoment', {
      storybookId,
      userId,
      title: name,
      date,
      published: true,
    });
    await write(page.request, 'createMomentMedia', {
      momentId,
      filename: await photo(photos[at]!),
      mediatype: 'image',
    });
  }

  const button = (name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true });
  const journal = page.getByRole('button', { name: journals[0]! }).or(page.getByRole('link', { name: journals[0]! }));
  const newest = page.getByRole('article', { name: title });
  const scroll = async (by: number) => {
    for (let step = 0; step < 40; step++) {
      await page.mouse.wheel(0, by / 40);
      await pause(20);
    }
  };

  await page.goto('/');
  // Once before the camera runs, so that nothing has to be fetched any more.
  await journal.first().click();
  await page.getByTestId('addMoment').click();
  await page.getByTestId('momentTitle').waitFor();
  await page.goBack();
  await button(texts.share).first().click();
  await button(texts.moreAccess).click();
  await page.getByRole('textbox', { name: texts.searchFriendsPlaceholder }).waitFor();
  await page.goBack();
  await page.goBack();
  await pause(1000);
  const frames = await record(async () => {
    await pause(1000);
    await tap(journal.first());
    await skipToPhoto(page.getByRole('article').first());
    await pause(1000);
    await scroll(420);
    await pause(500);
    await tap(page.getByTestId('addMoment'));
    await page.getByTestId('momentTitle').waitFor();
    const picked = page.waitForEvent('filechooser');
    await tap(button(texts.gallery));
    await (await picked).setFiles({ name: 'lake.jpg', mimeType: 'image/jpeg', buffer: await paint('lake') });
    await skipToPhoto(page.getByRole('group', { name: '1 / 1' }));
    await pause(600);
    await tap(page.getByTestId('momentTitle'));
    await type(title, 30);
    await page.keyboard.press('Enter');
    await type(text, 15);
    await pause(300);
    await tap(button(texts.save));
    await skipToPhoto(newest);
    await newest.evaluate((element) => element.scrollIntoView({ block: 'center', behavior: 'smooth' }));
    await pause(2000);
    await tap(button(texts.share).first());
    await tap(button(texts.moreAccess));
    await tap(page.getByRole('textbox', { name: texts.searchFriendsPlaceholder }));
    await type('Otis', 80);
    await tap(page.getByText('Otis Marrowgate'));
    await pause(300);
    await tap(button(texts.save));
    await pause(2500);
  });
  await encode(frames, films(frames, seconds), `public/intro-${language}.mp4`);
  await close();
}
