import { mkdir } from 'node:fs/promises';
import path from 'node:path';
import { parseArgs } from 'node:util';

import type { Page } from 'playwright-core';

import { write } from '../../e2e/records.ts';
import { LANGUAGES } from '../../src/i18n/languages.ts';
import { findMisfits } from './measure.ts';
import { pagesOf } from './pages.ts';
import { openWorld, type Person } from './world.ts';

/**
 * Opens the most used pages on a small phone, goes through all languages, and tells which texts are cut or run out of
 * their boxes. `--languages ta,ur`, `--widths 320` and `--pages home,chat` keep to some; `--pictures FOLDER` saves
 * those with faults; `--url http://localhost:4000` does without a server of its own.
 */
const { values } = parseArgs({
  options: {
    languages: { type: 'string' },
    widths: { type: 'string' },
    pages: { type: 'string' },
    pictures: { type: 'string' },
    url: { type: 'string' },
  },
});
const wants = (list: string | undefined, one: string) => list?.split(',').includes(one) ?? true;
const say = (text: string) => console.log(`${Math.round(performance.now() / 1000)} s: ${text}`);

/** Most phones are at least as wide as the first; the others are tried in languages that differ in length and direction. */
const widths = [
  [375, LANGUAGES.map(({ code }) => code)],
  [320, ['en-us', 'ar', 'de']],
] as const;
/** Pages that are looked at side by side, each by somebody of their own. */
const lanes = 4;

/** Has a page ask the server who is here, as it does after every gap in the network, until it speaks the language. */
async function follow(language: string): Promise<void> {
  // The kinds of English differ in a few words alone.
  const [wanted] = language.split('-');
  for (let attempt = 0; attempt < 20; attempt++) {
    for (const connected of [false, true]) {
      Object.defineProperty(navigator, 'onLine', { value: connected, configurable: true });
      dispatchEvent(new Event(connected ? 'online' : 'offline'));
    }
    for (let wait = 0; wait < 200; wait++) {
      if (document.documentElement.lang.split('-')[0] === wanted) return;
      await new Promise((resolve) => setTimeout(resolve, 30));
    }
  }
  throw new Error(`The page goes on in ${document.documentElement.lang} instead of ${language}.`);
}

/** Waits until a page has said the same for a moment. */
async function settle(): Promise<void> {
  await document.fonts.ready;
  for (let before = '', same = 0; same < 4;) {
    await new Promise((resolve) => setTimeout(resolve, 50));
    const now = document.body.innerText;
    same = now === before && now.trim() ? same + 1 : 0;
    before = now;
  }
}

async function look(page: Page, name: string): Promise<number> {
  await page.evaluate(settle);
  const misfits = await page.evaluate(findMisfits);
  for (const { text, fault, by } of misfits) console.log(`${name}: "${text}" is ${fault} by ${by}`);
  if (values.pictures && misfits.length) await page.screenshot({ path: path.join(values.pictures, `${name}.png`) });
  return misfits.length;
}

/** Looks at pages, one after the other, until none is left. Gives how many texts don't fit. */
async function lookAtPages(person: Person, left: number[]): Promise<number> {
  const { context, ids } = person;
  const page = await context.newPage();
  let faults = 0;
  for (let at = left.shift(); at !== undefined; at = left.shift()) {
    const { name, address, then } = pagesOf(ids)[at]!;
    await write(context.request, 'updateNarevoUser', { id: ids.userId, languageCodeId: 'en-us' });
    await page.goto(address);
    await page.evaluate(follow, 'en-us');
    await page.evaluate(settle);
    await then?.(page);
    for (const [width, codes] of widths) {
      if (!wants(values.widths, String(width))) continue;
      await page.setViewportSize({ width, height: 812 });
      for (const code of codes) {
        if (!wants(values.languages, code)) continue;
        await write(context.request, 'updateNarevoUser', { id: ids.userId, languageCodeId: code });
        await page.evaluate(follow, code);
        faults += await look(page, `${name} ${width} ${code}`);
      }
    }
    say(`${name} is done`);
  }
  return faults;
}

if (values.pictures) await mkdir(values.pictures, { recursive: true });
const world = await openWorld(lanes, values.url);
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const)
  process.once(signal, () => void world.close().finally(() => process.exit(1)));
let faults = 0;
try {
  say('there is something to look at');
  const names = pagesOf(world.people[0]!.ids).map(({ name }) => name);
  const left = [...names.keys()].filter((at) => wants(values.pages, names[at]!));
  for (const count of await Promise.all(world.people.map((person) => lookAtPages(person, left)))) faults += count;
} finally {
  await world.close();
}
say(faults ? `${faults} texts don't fit` : 'everything fits');
process.exit(faults ? 1 : 0);
