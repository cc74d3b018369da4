import { createHash } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import path from 'node:path';

import type { Theme } from '../art/ebooks.ts';
import { Refusal } from '../errors.ts';
import { partOf, type Http } from '../http.ts';
import type { Media } from '../media/index.ts';
import { copyPath } from '../media/places.ts';
import { fromAnywhere } from '../media/routes.ts';
import { sampleJournals } from '../seed/journals.ts';
import { sampleFile } from '../seed/names.ts';
import { samplePeople } from '../seed/people.ts';
import { beginning, richText } from '../seed/samples.ts';
import type { Contents } from './contents.ts';
import { makeBook } from './make.ts';
import { themeOf } from './themes.ts';

const day = 86_400_000;

/** One of the sample journals, as a book has it. */
function sampleContents(name: Theme['sample']): Contents {
  const journal = sampleJournals[name]!;
  const begun = beginning(journal, new Date());
  return {
    title: journal.name,
    about: journal.about,
    author: samplePeople[journal.by].name,
    cover: copyPath('large', sampleFile(journal.cover)),
    moments: journal.moments.map((moment) => ({
      title: moment.title,
      text: richText(moment.text),
      date: new Date(begun.getTime() + (moment.day ?? 0) * day),
      place: moment.place ?? '',
      author: '',
      pictures: moment.picture ? [{ name: copyPath('large', sampleFile(moment.picture)), film: false }] : [],
    })),
  };
}

/** What a theme looks like: a book of a sample journal, made when somebody first asks for it. */
export function serveSamples(http: Http, media: Media): void {
  const made = new Map<string, Promise<string>>();
  const make = async (id: string): Promise<string> => {
    const theme = themeOf(id);
    const template = await readFile(path.join(import.meta.dirname, 'book.typ'));
    // A theme that has changed has a new sample.
    const version = createHash('sha256').update(template).update(JSON.stringify(theme)).digest('hex').slice(0, 12);
    const place = `themes-preview/${id}-${version}.pdf`;
    if (!(await media.store.find(place)))
      await media.inFolder(async (folder) => {
        await makeBook(media, folder, theme, sampleContents(theme.sample), { language: 'en', timeZone: 'UTC' });
        await media.store.take(place, path.join(folder, 'book.pdf'), 'application/pdf');
      });
    return place;
  };

  http.get('/themes-preview/:file', async (context) => {
    const id = /^([\w-]+)\.pdf$/.exec(context.req.param('file'))?.[1];
    if (!id) throw new Refusal('notFound', 'there is no such sample');
    let making = made.get(id);
    if (!making) {
      making = make(id);
      made.set(id, making);
      making.catch(() => made.delete(id));
    }
    const place = await making;
    const stored = await media.store.find(place);
    if (!stored) throw new Refusal('notFound', 'there is no such sample');
    const headers: Record<string, string> = {
      'content-type': 'application/pdf',
      ...fromAnywhere,
      'cache-control': 'public, max-age=86400',
      etag: `"${stored.version}"`,
    };
    const part = partOf(context, stored.size, headers);
    if (!part) return context.body(null, 416, headers);
    return new Response(await media.store.read(place, part.start, part.end), { status: part.status, headers });
  });
}
