import { mkdtemp, rm, symlink } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

import type { Worker } from 'tesseract.js';

import { allow } from '../capacity/limits.ts';
import { Turns } from '../capacity/turns.ts';
import type { Database } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import { atMost, jsonBody, signedIn, type Http } from '../http.ts';
import { openPicture, pictureTurns } from '../media/copies.ts';
import type { Media } from '../media/index.ts';
import { checkName, folders } from '../media/places.ts';
import { spared } from '../memory.ts';

const limit = { most: 60, seconds: 3600 };
/** Pixels of the longer side: enough for small print, and read in a few seconds. */
const side = 2400;
/** Milliseconds for a page. A full one takes some seconds, but one can be made that takes minutes. */
const timeout = 15_000;
/** Milliseconds without a page after which the reader gives its memory back. */
const longestRest = 60_000;

/** What the reader calls the languages of the app. */
const names: Record<string, string> = {
  af: 'afr',
  ar: 'ara',
  bn: 'ben',
  cs: 'ces',
  cy: 'cym',
  da: 'dan',
  de: 'deu',
  el: 'ell',
  es: 'spa',
  fi: 'fin',
  fr: 'fra',
  ga: 'gle',
  gu: 'guj',
  he: 'heb',
  hi: 'hin',
  hr: 'hrv',
  ht: 'hat',
  id: 'ind',
  it: 'ita',
  ja: 'jpn',
  ko: 'kor',
  lo: 'lao',
  lt: 'lit',
  mr: 'mar',
  nl: 'nld',
  no: 'nor',
  pa: 'pan',
  pl: 'pol',
  pt: 'por',
  ru: 'rus',
  sv: 'swe',
  sw: 'swa',
  ta: 'tam',
  te: 'tel',
  th: 'tha',
  tl: 'fil',
  tr: 'tur',
  uk: 'ukr',
  ur: 'urd',
  vi: 'vie',
  yo: 'yor',
};

const packages = createRequire(import.meta.url);

/** The data of a language, if its package is installed. */
function dataOf(name: string): string | undefined {
  try {
    const folder = path.dirname(packages.resolve(`@tesseract.js-data/${name}/package.json`));
    return path.join(folder, '4.0.0_best_int', `${name}.traineddata.gz`);
  } catch {
    return undefined;
  }
}

/** English stands on pages of every language, and is read where there is nothing for the other one. */
function languagesFor(language: unknown): string {
  const own = typeof language === 'string' && Object.hasOwn(names, language) && names[language];
  return own && dataOf(own) ? `${own}+eng` : 'eng';
}

interface Reader {
  languages: string;
  worker: Promise<Worker>;
  leaving?: ReturnType<typeof setTimeout>;
}
/** Those that have nothing to read just now. */
const resting: Reader[] = [];
/** Each page needs a processor for itself, and somebody with many full ones leaves a reader to the others. */
const turns = new Turns(spared(2));

/** The languages come along as packages, so nothing is fetched. The reader wants them in one folder. */
async function openReader(languages: string): Promise<Worker> {
  const { createWorker } = await import('tesseract.js');
  const langPath = await mkdtemp(path.join(tmpdir(), 'narevo-languages-'));
  try {
    for (const name of languages.split('+'))
      await symlink(dataOf(name)!, path.join(langPath, `${name}.traineddata.gz`));
    // Whoever waits for the reader hears of its failures; without a handler, each would also end the server.
    const errorHandler = () => undefined;
    return await createWorker(languages, 1, { langPath, gzip: true, cacheMethod: 'none', errorHandler });
  } finally {
    await rm(langPath, { recursive: true });
  }
}

function close({ worker, leaving }: Reader): void {
  clearTimeout(leaving);
  worker.then(
    (opened) => opened.terminate(),
    () => undefined,
  );
}

/** One that knows these languages, if there is any; one of the others makes room. */
function takeReader(languages: string): Reader {
  const same = resting.findIndex((reader) => reader.languages === languages);
  const [found] = resting.splice(Math.max(same, 0), 1);
  if (found && same >= 0) return found;
  if (found) close(found);
  return { languages, worker: openReader(languages) };
}

function rest(reader: Reader): void {
  clearTimeout(reader.leaving);
  resting.push(reader);
  reader.leaving = setTimeout(() => {
    resting.splice(resting.indexOf(reader), 1);
    close(reader);
  }, longestRest).unref();
}

async function read(picture: Buffer, languages: string): Promise<string> {
  const reader = takeReader(languages);
  clearTimeout(reader.leaving);
  try {
    const page = (await reader.worker).recognize(picture);
    const read = await Promise.race([page, pause(timeout, undefined, { ref: false })]);
    if (!read) throw new Refusal('tooLarge', 'there is too much on this page');
    rest(reader);
    // Marks that only tell the direction of writing.
    return read.data.text.replace(/[\u200E\u200F]/g, '').trim();
  } catch (error) {
    close(reader);
    throw error;
  }
}

/** Reads the words on a photographed page that its sender has stored. */
export function serveScans(http: Http, db: Database, media: Media): void {
  http.post('/v1/imagetext', atMost(4096), async (context) => {
    const caller = signedIn(context);
    const { filename, language } = await jsonBody(context);
    const name = checkName(filename);
    const file = folders['img-to-text'].path + name;
    const [own] = await db.query('select 1 from "MediaFile" where "name" = $1 and "owner" = $2 and "path" = $3', [
      name,
      caller,
      file,
    ]);
    if (!own) throw new Refusal('notFound', 'there is no such picture');
    if (!(await allow(db, `scans ${caller}`, limit))) throw new Refusal('tooMany', 'too many pages in an hour');
    const text = await turns.take(caller, async () => {
      const picture = await pictureTurns.take(caller, async () => {
        const { draw } = await openPicture(await new Response(await media.store.read(file)).bytes(), caller, {
          still: true,
        });
        const page = draw().resize(side, side, { fit: 'inside', withoutEnlargement: true });
        return page.grayscale().normalise().png().toBuffer();
      });
      return read(picture, languagesFor(language));
    });
    return context.json({ success: true, text });
  });
}
