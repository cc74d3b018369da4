import { randomUUID } from 'node:crypto';

import { request, type APIRequestContext } from 'playwright-core';

import { signUp } from '../../e2e/account.ts';
import { write } from '../../e2e/records.ts';
import { drawings, type PictureName } from '../../server/art/pictures/index.ts';
import { render } from '../../server/art/render.ts';
import en from '../../src/i18n/tables/en.ts';
import fr from '../../src/i18n/tables/fr.ts';
import he from '../../src/i18n/tables/he.ts';
import { encode, films, openStage } from './stage.ts';

/**
 * Films how friends begin a group, for whoever has no conversation yet, on a running server:
 * `node scripts/film/chat.ts http://localhost:4000`
 */
const [server = 'http://localhost:4000'] = process.argv.slice(2);
/** How long the film is, however busy the machine was. */
const seconds = 20;

const words = {
  en: {
    journal: 'The long table',
    before: 'See you on Sunday!',
    group: 'Sunday dinner',
    question: 'Who brings dessert?',
    photo: 'Me. Like last time?',
    wish: 'Two of them, please.',
    end: 'Two it is!',
  },
  fr: {
    journal: 'La grande table',
    before: 'À dimanche !',
    group: 'Dîner du dimanche',
    question: 'Qui apporte le dessert ?',
    photo: 'Moi. Comme celle-ci ?',
    wish: 'Deux, s’il te plaît.',
    end: 'Va pour deux !',
  },
  he: {
    journal: 'השולחן הארוך',
    before: 'נתראה בשבת!',
    group: 'ארוחת שבת',
    question: 'מי מביא קינוח?',
    photo: 'אני. כמו בפעם הקודמת?',
    wish: 'שניים, בבקשה.',
    end: 'אז שניים!',
  },
};

async function store(by: APIRequestContext, picture: PictureName): Promise<string> {
  const file = `${randomUUID()}.jpg`;
  const data = Buffer.from(await render(picture, drawings.get(picture)!, 'jpeg'));
  await by.put(`/media/images/${file}`, { data, headers: { 'content-type': 'image/jpeg' } });
  return file;
}

/** Somebody who writes without being seen. */
async function friend(picture: PictureName, fullName: string) {
  const by = await request.newContext({ baseURL: server });
  const { id } = await signUp(by, picture);
  await write(by, 'updateNarevoUser', { id, _version: 1, fullName, profilePic: await store(by, picture) });
  const say = async (channelId: string, content: string, photo?: PictureName) => {
    const file = photo && { filename: await store(by, photo), attachmentName: 'photo.jpg' };
    await write(by, 'createNarevoChannelMessage', { channelId, senderId: id, content, ...file });
  };
  return { id, by, fullName, say };
}

for (const [language, table] of Object.entries({ en, fr, he })) {
  const texts = { ...en, ...table };
  const { journal, before, group, question, photo, wish, end } = words[language as keyof typeof words];
  const stage = await openStage(server, language, { width: 390, height: 780 });
  const { page, tap, pause, type, record, skipToPhoto, close } = stage;
  const { id } = await signUp(page.request, 'Willa');
  const [otis, noor, juniper] = await Promise.all([
    friend('otis', 'Otis Marrowgate'),
    friend('noor', 'Noor Lanternby'),
    friend('juniper', 'Juniper Vale'),
  ]);
  // Friends are those with whom one shares a journal.
  const storybookId = await write(page.request, 'createNarevoStorybook', {
    name: journal,
    userId: id,
    astate: 'private',
    privateStateType: 'private_friends',
    filename: await store(page.request, 'longTable'),
  });
  for (const one of [otis, noor, juniper])
    await write(page.request, 'createNarevoStorybookSharesAndInvites', {
      storybookId,
      shareFromUserID: id,
      shareToUserID: one.id,
      permission: 'read_storybook',
    });
  const pair = await write(juniper.by, 'createNarevoChannel', { createdByUserId: juniper.id, user2Id: id });
  await juniper.say(pair, before);

  const field = page.getByRole('textbox', { name: texts.typeMessage });
  const send = page.getByRole('button', { name: texts.send, exact: true });
  const said = (content: string) => page.getByRole('article').filter({ hasText: content });
  const newGroup = page.getByRole('link', { name: texts.newGroup });
  const name = page.getByRole('textbox', { name: texts.groupTitle });

  // Once before the camera runs, so that nothing has to be fetched any more.
  await page.goto(`/chat/${pair}`);
  await said(before).waitFor();
  await page.goto('/chat');
  await newGroup.click();
  await page.getByText(otis.fullName).waitFor();
  await page.goBack();
  await pause(1000);

  const frames = await record(async () => {
    await pause(900);
    await tap(newGroup);
    await tap(name);
    await type(group, 40);
    for (const { fullName } of [otis, noor]) await tap(page.getByRole('checkbox', { name: fullName }));
    await tap(page.getByRole('button', { name: texts.create, exact: true }));
    await field.waitFor();
    const channel = new URL(page.url()).pathname.split('/').pop()!;
    await pause(500);
    await tap(field);
    await type(question, 40);
    await tap(send);
    await pause(900);
    await otis.say(channel, photo, 'cherryPie');
    await skipToPhoto(said(photo));
    await pause(1500);
    await noor.say(channel, wish);
    await said(wish).waitFor();
    await pause(800);
    await tap(field);
    await type(end, 50);
    await tap(send);
    await pause(2500);
  });
  await encode(frames, films(frames, seconds), `public/chat-${language}.mp4`);
  await close();
  for (const { by } of [otis, noor, juniper]) await by.dispose();
}
