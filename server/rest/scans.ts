import { createRequire } from 'node:module';
import path from 'node:path';

import type { Worker } from 'tesseract.js';

import { allow } from '../accounts/limits.ts';
import type { Database } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import { jsonBody, signedIn, type Http } from '../http.ts';
import { openPicture } from '../media/copies.ts';
import { checkName, folders } from '../media/places.ts';
import type { Media } from '../media/index.ts';

const limit = { most: 60, seconds: 3600 };
/** Pixels of the longer side: enough for small print, and read in a few seconds. */
const side = 2400;
/** Milliseconds without a page after which the reader gives its memory back. */
const rest = 60_000;

let reader: Promise<Worker> | undefined;
let leaving: ReturnType<typeof setTimeout> | undefined;
let last: Promise<unknown> = Promise.resolve();

/** The languages come along as a package, so nothing is fetched. */
async function openReader(): Promise<Worker> {
  const { createWorker } = await import('tesseract.js');
  const data = createRequire(import.meta.url).resolve('@tesseract.js-data/eng/package.json');
  const langPath = path.join(path.dirname(data), '4.0.0_best_int');
  return createWorker('eng', 1, { langPath, gzip: true, cacheMethod: 'none' });
}

async function read(picture: Buffer): Promise<string> {
  clearTimeout(leaving);
  reader ??= openReader();
  try {
    const { data } = await (await reader).recognize(picture);
    return data.text.trim();
  } finally {
    leaving = setTimeout(() => {
      void reader?.then((worker) => worker.terminate());
      reader = undefined;
    }, rest).unref();
  }
}

/** The words in a picture. Pages are read one after another, since each needs a processor for itself. */
export function wordsIn(picture: Buffer): Promise<string> {
  const words = last.then(() => read(picture));
  last = words.catch(() => undefined);
  return words;
}

/** Reads the words on a photographed page that its sender has stored. */
export function serveScans(http: Http, db: Database, media: Media): void {
  http.post('/v1/imagetext', async (context) => {
    const caller = signedIn(context);
    const name = checkName((await jsonBody(context))['filename']);
    const file = folders['img-to-text'].path + name;
    const [own] = await db.query('select 1 from "MediaFile" where "name" = $1 and "owner" = $2 and "path" = $3', [
      name,
      caller,
      file,
    ]);
    if (!own) throw new Refusal('notFound', 'there is no such picture');
    if (!(await allow(db, `scans ${caller}`, limit))) throw new Refusal('tooMany', 'too many pages in an hour');
    const open = await openPicture(await new Response(await media.store.read(file)).bytes());
    const picture = await open()
      .resize(side, side, { fit: 'inside', withoutEnlargement: true })
      .grayscale()
      .normalise()
      .png()
      .toBuffer();
    return context.json({ success: true, text: await wordsIn(picture) });
  });
}
