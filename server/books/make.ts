import { fork } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { rm, writeFile } from 'node:fs/promises';
import path from 'node:path';

import type { Theme } from '../art/ebooks.ts';
import type { Database } from '../db/index.ts';
import { isFinal, Refusal } from '../errors.ts';
import { wake, type Worker } from '../jobs/index.ts';
import { log } from '../log.ts';
import { isQuick, readPicture } from '../media/copies.ts';
import type { Media } from '../media/index.ts';
import { bookCovers, books, copyPath, folders, placeOf } from '../media/places.ts';
import { live } from '../rules/fragments.ts';
import { sampleFile } from '../seed/names.ts';
import type { Contents, Reader } from './contents.ts';
import type { Order } from './press.ts';
import { readContents } from './read.ts';
import { themeOf } from './themes.ts';

/** Somebody's wish for a book, as the job holds it. */
export interface Wish extends Reader {
  id: string;
  theme: string;
  isPaid: boolean;
  by: string;
  /** Drawn for this wish: a newer one for the same book takes its place. */
  wish: string;
}

export const jobOf = (book: string) => `book ${book}`;

const atOnce = 8;
const mostTries = 3;
/** Milliseconds after which a press is taken for one that never ends. */
const timeout = 120_000;
/**
 * Seconds of computing for a book, by the row in which it stands. One of 100 moments takes three; what takes longer goes on
 * in the row of long ones, so that nobody waits for it with a short one.
 */
const mostSeconds = { book: 6, longBook: 120 };
type Row = keyof typeof mostSeconds;
/** Ends a press that takes too much. The system, where memory runs out, sends another signal, and the next try may go well. */
const enough = 'SIGUSR2';
/** More than that is long from the start. */
const short = { letters: 500_000, pictures: 300 };

const isLong = ({ moments }: Contents) =>
  moments.reduce((sum, { text }) => sum + text.length, 0) > short.letters ||
  moments.reduce((sum, { pictures }) => sum + pictures.length, 0) > short.pictures;

/**
 * Photos that were saved just now have no copies yet, and making all of them takes a second each: most are as good as they
 * were sent, since the press makes them smaller by itself.
 */
async function fetchSent(media: Media, place: string, target: string): Promise<boolean> {
  const { path: copy, name, size } = placeOf(place);
  if (!size || (await media.store.find(copy))) return false;
  if (!(await media.store.copy(folders.images.path + name, target))) return false;
  const picture = await readPicture(target, '');
  if (picture && isQuick(picture)) return true;
  await rm(target);
  return false;
}

/** Puts copies of the pictures into the folder, and gives their names there by their places. */
async function fetchPictures(media: Media, folder: string, places: Iterable<string>): Promise<Map<string, string>> {
  const names = new Map<string, string>();
  const left = [...new Set(places)].entries();
  const work = async () => {
    for (const [at, place] of left) {
      const name = `picture-${at}`;
      if (await fetchSent(media, place, path.join(folder, name))) {
        names.set(place, name);
        continue;
      }
      const found = await media.find(placeOf(place)).catch((error: unknown) => {
        if (!isFinal(error)) throw error;
      });
      if (found && (await media.store.copy(placeOf(place).path, path.join(folder, name)))) names.set(place, name);
    }
  };
  await Promise.all(Array.from({ length: atOnce }, work));
  return names;
}

/** Prints in a process of its own, which takes its memory with it. */
export async function press(order: Order, seconds = mostSeconds.longBook): Promise<void> {
  const file = path.join(order.folder, 'order.json');
  await writeFile(file, JSON.stringify(order));
  const printing = fork(path.join(import.meta.dirname, 'press.ts'), [file, String(seconds), enough], {
    execArgv: [],
    timeout,
    killSignal: enough,
    // Pictures come and go in many threads, each of which would keep what it once had.
    env: { ...process.env, MALLOC_ARENA_MAX: '2' },
  });
  const [code, signal] = (await once(printing, 'exit')) as [number | null, string | null];
  // It would take as long, or as much memory, the next time, and others are waiting.
  if (signal === enough) throw new Refusal('tooLarge', 'this journal is too much for a book');
  if (signal) throw new Refusal('unavailable', `the system ended the press (${signal})`);
  if (code !== 0) throw new Error(`the press ended with ${code}`);
}

/** Makes a book in the folder: "book.pdf" and "cover.webp". */
export async function makeBook(
  media: Media,
  folder: string,
  theme: Theme,
  contents: Contents,
  reader: Reader,
  seconds?: number,
): Promise<void> {
  const pictures = contents.moments.flatMap((moment) => moment.pictures.map(({ name }) => name));
  const names = await fetchPictures(media, folder, [contents.cover, ...pictures].filter(Boolean));
  // A journal without any picture gets that of the theme.
  const drawn = copyPath('large', sampleFile(theme.cover));
  const [first = (await fetchPictures(media, folder, [drawn])).get(drawn)!] = names.values();
  const moments = contents.moments.map((moment) => ({
    ...moment,
    pictures: moment.pictures.flatMap((picture) => {
      const name = names.get(picture.name);
      return name ? [{ ...picture, name }] : [];
    }),
  }));
  const order = { ...contents, moments, cover: names.get(contents.cover) ?? first };
  await press({ folder, theme, contents: order, reader }, seconds);
}

interface Stored {
  storybookId: string;
  owner: string;
  ebookPath: string | null;
}

/** The making of books. Of a wish that a newer one has replaced nothing is kept. */
export function bookWorkers(db: Database, media: Media): Record<Row, Worker> {
  /** Whoever has a long book in the making waits for it with the next one. */
  const hasLong = async (by: string) =>
    (
      await db.query(`select 1 from "Job" where "kind" = 'longBook' and "input"->>'by' = $1 and "due" < 'infinity'`, [
        by,
      ])
    ).length > 0;
  const putBack = async ({ id, wish }: Wish) => {
    await db.query(
      `update "Job" set "kind" = 'longBook', "due" = now(), "tries" = 0, "held" = null where "once" = $1 and "input"->>'wish' = $2`,
      [jobOf(id), wish],
    );
    await wake(db, 'longBook');
  };

  const make = async ({ id, theme, isPaid, wish, ...reader }: Wish, row: Row): Promise<void> => {
    const [stored] = await db.query<Stored>(
      `select b."storybookId", j."userId" as owner, b."ebookPath" from "NarevoUserEbook" b join "NarevoStorybook" j on j."id" = b."storybookId"
       where b."id" = $1 and b."_deleted" is not true`,
      [id],
    );
    if (!stored) return;
    const { storybookId, owner } = stored;
    const contents = await readContents(db, storybookId);
    if (row === 'book' && isLong(contents)) throw new Refusal('tooLarge', 'this is a long book');
    await media.inFolder(async (folder) => {
      await makeBook(media, folder, themeOf(theme), contents, reader, mostSeconds[row]);
      // Links name the place of a book, so it stays there. Its name begins with the journal.
      const book = stored.ebookPath || `${storybookId.replace(/[^\w.-]/g, '-')}_${randomUUID()}.pdf`;
      const cover = `${randomUUID()}.webp`;
      await db.transaction(async (tx) => {
        const wanted = `exists (select 1 from "Job" where "once" = $2 and "input"->>'wish' = $3)`;
        const [held] = await tx.query(`select 1 from "NarevoUserEbook" where "id" = $1 and ${wanted} for update`, [
          id,
          jobOf(id),
          wish,
        ]);
        if (!held) return;
        await media.take(owner, bookCovers + cover, path.join(folder, 'cover.webp'));
        await media.take(owner, books + book, path.join(folder, 'book.pdf'));
        const now = new Date();
        // Some may have been deleted while it was set.
        const outdated = `exists (select 1 from unnest($8::text[]) held(id)
          where not exists (select 1 from "NarevoMoment" m where m."id" = held.id and ${live('m')}))`;
        await tx.query(
          `update "NarevoUserEbook" set "outdated" = ${outdated}, "ebookPath" = $2, "coverImagePath" = $3, "ebookThemeId" = $4, "isPaid" = $5, "making" = null,
             "modified" = $6, "updatedAt" = $6, "_lastChangedAt" = $7, "_version" = "_version" + 1 where "id" = $1`,
          [
            id,
            book,
            cover,
            theme,
            isPaid,
            now.toISOString(),
            now.getTime(),
            contents.moments.map((moment) => moment.id),
          ],
        );
      });
    });
  };
  const giveUp = async (input: Record<string, unknown>) => {
    const { id, wish } = input as unknown as Wish;
    await db.query(
      `update "NarevoUserEbook" set "making" = 'failed', "_version" = "_version" + 1 where "id" = $1 and "making" = 'making'
         and exists (select 1 from "Job" where "once" = $2 and "input"->>'wish' = $3)`,
      [id, jobOf(id), wish],
    );
  };
  const worker = (row: Row): Worker => {
    const work: Worker = async (input, tries = 1) => {
      const wish = input as unknown as Wish;
      try {
        if (row === 'book' && (await hasLong(wish.by))) return await putBack(wish);
        await make(wish, row);
      } catch (error) {
        if (row === 'book' && error instanceof Refusal && error.code === 'tooLarge') return putBack(wish);
        if (!isFinal(error) && tries < mostTries) throw error;
        log[error instanceof Refusal ? 'warn' : 'error'](`the book ${wish.id} could not be made`, error);
        await giveUp(input);
      }
    };
    return Object.assign(work, { giveUp });
  };
  return { book: worker('book'), longBook: worker('longBook') };
}
