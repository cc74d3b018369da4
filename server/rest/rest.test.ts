/*
 * Visits a running server over HTTP and checks what it gives to people without an account:
 * journals and templates, the app's configuration, the help and legal pages, and replies to broken
 * addresses. One server and one owner are made before the tests and serve them all, so what a test
 * stores is still there for the next ones. The journals come from a helper that writes through
 * GraphQL as the owner, while the visits themselves carry no sign-in.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';

import { LANGUAGES } from '../../src/i18n/languages.ts';
import frStrings from '../../src/i18n/tables/fr.ts';
import type { AppConfigReply } from '../../src/state/config.ts';
import { starWords } from '../pages/help/starWords.ts';
import { remoteConfig } from '../remoteConfig.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';

let server: TestServer;
let owner: Person;

beforeAll(async () => {
  server = await testServer();
  owner = await server.person('Owner');
});
afterAll(() => server.stop());

const visit = (address: string) => fetch(server.url + address);

/**
 * Stores a journal with one moment and returns its id. Both carry the word "Secret", which tests
 * then look for in texts that must not show them. The given fields are spread last, so they can
 * replace the name.
 */
async function journal(fields: object): Promise<string> {
  const { createNarevoStorybook } = await owner.graphql<{ createNarevoStorybook: { id: string } }>(
    'mutation ($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id } }',
    { input: { name: 'Secret plans', userId: owner.id, ...fields } },
  );
  await owner.graphql('mutation ($input: CreateNarevoMomentInput!) { createNarevoMoment(input: $input) { id } }', {
    input: { title: 'Secret moment', storybookId: createNarevoStorybook.id, userId: owner.id },
  });
  return createNarevoStorybook.id;
}

it('gives visitors only what is public, whatever they ask for', async () => {
  // Three states that are not public, and one journal that is public but deleted.
  const hidden = [
    await journal({ astate: 'private' }),
    await journal({ astate: 'private', privateStateType: 'private_friends' }),
    await journal({ astate: 'team' }),
    await journal({ astate: 'public', deleteFlag: true }),
  ];
  // After the hidden journals come the id of a person, an empty one, a piece of SQL, an unknown
  // word and a lone percent sign. All get the same status, so a visitor cannot tell a private
  // journal from none by it.
  for (const id of [...hidden, owner.id, '', "' or true --", 'nothing', '%']) {
    const response = await visit(`/public/storybooks?type=storybook-public&sid=${encodeURIComponent(id)}`);
    expect(response.status).toBe(404);
    expect(await response.text()).not.toContain('Secret');
  }
  // These types take no id; a hidden one is sent along to show that it brings nothing out.
  for (const type of ['templates', 'ebooks']) {
    const response = await visit(`/public/storybooks?type=${type}&sid=${hidden[0]}`);
    expect(response.status).toBe(200);
    expect(await response.text()).not.toContain('Secret');
  }
  expect((await visit('/public/storybooks?type=users')).status).toBe(400);
});

it('shows a public journal with its moments and people, and no addresses of theirs', async () => {
  const id = await journal({ astate: 'public', name: 'Open day' });
  const read = () => visit(`/public/storybooks?type=storybook-public&sid=${id}`);
  // Five visits at once, so that some can join an answer that is still being made. The set of one
  // below means that all five texts are equal.
  const [text, ...others] = await Promise.all(Array.from({ length: 5 }, async () => (await read()).text()));
  expect(new Set([text, ...others]).size).toBe(1);
  expect(JSON.parse(text!)).toMatchObject({
    id,
    name: 'Open day',
    narevoUser: { fullName: 'Owner' },
    narevoMoments: { items: [{ title: 'Secret moment', media: { items: [] } }] },
  });
  expect(text).not.toContain(owner.email);
  // The same address was answered just before, so an answer kept beyond its making would still
  // come with 200 here.
  await owner.graphql(`mutation { updateNarevoStorybook(input: { id: "${id}", astate: "private" }) { id } }`);
  expect((await read()).status).toBe(404);
});

it('gives templates with an address of their cover and the names of their categories', async () => {
  // The role is written straight into the table, with the owner's id for both columns, before the
  // template is made.
  await server.db.query(
    `insert into "NarevoUserConfig" ("userId", "id", "userRole") values ($1, $1, 'template_creator')`,
    [owner.id],
  );
  const id = await journal({ astate: 'public-template', name: 'Start here', filename: 'cover.jpg' });
  await owner.graphql(
    'mutation ($input: CreateNarevoStorybookcategoryInput!) { createNarevoStorybookcategory(input: $input) { id } }',
    { input: { storybookId: id, categoryId: 'narevocategory-8' } },
  );
  const templates = (await (await visit('/public/storybooks?type=templates')).json()) as object[];
  // The list must hold exactly this one template, so no earlier test in this file may leave
  // another behind. Further fields of the template are allowed.
  expect(templates).toEqual([
    expect.objectContaining({
      id,
      name: 'Start here',
      categories: ['Travel'],
      publicUrl: expect.stringContaining(`${server.url}/media/`) as string,
    }),
  ]);
});

/**
 * Relative luminance as WCAG defines it, from 0 for black to 1 for white. It takes "#rrggbb": the
 * slices start at 1, 3 and 5 to pass over the "#". For "#636363" each part is 99 / 255, about
 * 0.388, which becomes about 0.125.
 */
const luminance = (color: string) => {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => {
    const part = parseInt(color.slice(at, at + 2), 16) / 255;
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
};
/**
 * Runs from 1 for equal colours to 21 for black and white, in whichever order they come, since the
 * darker is sorted first. "#636363" on white gives 1.05 / 0.175, about 6.
 */
const contrast = (one: string, two: string) => {
  const [dark = 0, light = 0] = [luminance(one), luminance(two)].sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
};

it('configures what the app reads, with words that can be read on every colour', async () => {
  // Spread, so that the compiler compares the names that both know.
  const read: AppConfigReply = { ...remoteConfig };
  const config = (await (await visit('/v1/config')).json()) as AppConfigReply & {
    appBgImages: { url: string; mobileUrl: string }[];
  };
  expect(config).toMatchObject(read);

  const light = Object.entries(config.momentColors!);
  // Without this, an empty list would let the loop below pass with nothing checked.
  expect(light).toHaveLength(13);
  for (const [slot, color] of light) {
    const words = config.momentTextColors![slot] === 'white-card-text' ? '#ffffff' : '#636363';
    // WCAG asks for 4.5 for normal text at level AA, and for 7, as in the dark below, at level
    // AAA.
    expect(contrast(color, words), slot).toBeGreaterThan(4.5);
    expect(contrast(config.momentColorsDark![slot]!, '#ffffff'), `${slot} in the dark`).toBeGreaterThan(7);
  }

  const picture = await fetch(config.appBgImages[0]!.mobileUrl);
  expect(picture.headers.get('content-type')).toBe('image/webp');
  // The slashes are encoded because fetch would otherwise resolve the dots itself, and the server
  // would not see them.
  expect((await visit('/pictures/backgrounds/..%2f..%2fpackage.json')).status).toBe(404);
});

it.each(['/about-us', '/help-faq', '/how-to-narevo', '/how-to-earn-rewards', '/lgl/terms', '/lgl/privacy'])(
  'serves %s as a page of its own and as part of the app',
  async (address) => {
    const page = await (await visit(address)).text();
    expect(page).toContain('<header>');
    expect(page).toContain('prefers-color-scheme');
    // With a theme in the address the page has that one fixed, so the query for the reader's
    // preference must be gone along with the header.
    const within = await (await visit(`${address}?hideHeader=true&lang=fr&theme=dark`)).text();
    expect(within).toContain('color-scheme:dark');
    expect(within).not.toMatch(/<header>|prefers-color-scheme/);
  },
);

it('explains the app in the language of whoever reads, with the names of its buttons and in its typeface', async () => {
  const read = async (address: string, languages = '') =>
    (await fetch(server.url + address, { headers: { 'accept-language': languages } })).text();
  // The language in the address wins over the one in the header: Hebrew is asked for there, and
  // French comes.
  expect(await read('/help-faq?lang=fr', 'he')).toContain(`«\u00a0${frStrings.share}\u00a0»`);
  // The unknown "xx" is passed over, and "he-IL" leads to the Hebrew page.
  const hebrew = await read('/how-to-narevo', 'xx, he-IL;q=0.9, en;q=0.8');
  expect(hebrew).toContain('<html lang="he" dir="rtl">');
  expect(await read('/help-faq?lang=ar')).toContain('<html lang="en" dir="ltr">');
  const [font] = /\/fonts\/[^)]+/.exec(hebrew)!;
  expect((await visit(font)).headers.get('content-type')).toBe('font/ttf');
});

it('tells in every language of the app how stars are earned', async () => {
  for (const { code } of LANGUAGES) {
    const language = code.startsWith('en') ? 'en' : code;
    const page = await (await visit(`/how-to-earn-rewards?hideHeader=true&fromMobile=true&lang=${code}`)).text();
    expect(page, code).toContain(`<html lang="${language}"`);
    // English rules on another language's page would mean that its own are missing. The next check
    // finds missing words and a placeholder that was not filled in.
    if (language !== 'en') expect(page, code).not.toContain(starWords.en!.rules);
    expect(page, code).not.toMatch(/undefined|\{most\}/);
  }
});

it('takes what is no text for a mistake of the caller', async () => {
  // The byte ff is not valid UTF-8, and the 00 below is a character that PostgreSQL text cannot
  // hold. Neither may end as an error of the server.
  expect((await visit('/%ff.png')).status).toBe(404);
  expect((await visit('/public/storybooks?type=storybook-public&sid=%00')).status).toBe(400);
});
