import { copyFile, readFile, writeFile } from 'node:fs/promises';
import { constants, setPriority } from 'node:os';
import path from 'node:path';
import { Worker } from 'node:worker_threads';

import { NodeCompiler } from '@myriaddreamin/typst-ts-node-compiler';
import sharp from 'sharp';

import type { Theme } from '../art/ebooks.ts';
import { patternOf } from '../art/patterns.ts';
import { spared } from '../memory.ts';
import { toBook, type Contents, type Reader } from './contents.ts';
import { faceFolders, facesOf, otherFaces } from './faces.ts';
import type { Limits } from './limits.ts';

/** What is printed, from the pictures in a folder of its own, into which the finished files go. */
export interface Order {
  folder: string;
  theme: Theme;
  contents: Contents;
  reader: Reader;
}

/** Width and height of most books, in millimetres. */
const pocket = [120, 160] as const;
/** Pixels of a picture's longer side: sharp in print, and less so where a book would get too large to send. */
const sideFor = (pictures: number, [width, height]: readonly [number, number]) =>
  (pictures > 1000 ? 640 : pictures > 300 ? 900 : 1100) * Math.sqrt((width * height) / (pocket[0] * pocket[1]));
const atOnce = 4;
/** Bytes that the press may take. Ten thousand pages need a gigabyte, five hundred photos half of that. */
const mostMemory = Math.max(600, spared(1500)) * 1024 * 1024;
/** Width of the picture that stands for the book in the library. */
const coverWidth = 720;

interface Ready {
  path: string;
  ratio: number;
  /** Pixels from side to side. */
  wide: number;
}

/** The compiler unpacks photos and keeps them so; in a drawing they go into the book as they are, in a tenth of the memory. */
const wrap = (jpeg: Buffer, width: number, height: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><image width="${width}" height="${height}" href="data:image/jpeg;base64,${jpeg.toString('base64')}"/></svg>`;

/** Makes the pictures as small as a page needs them. One that can't be read is left out. */
async function preparePictures(
  folder: string,
  names: string[],
  page: readonly [number, number],
): Promise<Map<string, Ready>> {
  const side = Math.round(sideFor(names.length, page));
  const ready = new Map<string, Ready>();
  const left = [...names.entries()];
  const work = async () => {
    for (let next = left.pop(); next; next = left.pop()) {
      const [at, name] = next;
      const made = await sharp(path.join(folder, name), { failOn: 'none' })
        .autoOrient()
        .resize(side, side, { fit: 'inside', withoutEnlargement: true })
        .flatten({ background: '#ffffff' })
        .jpeg({ quality: 82 })
        .toBuffer({ resolveWithObject: true })
        .catch(() => undefined);
      if (!made) continue;
      const { width, height } = made.info;
      await writeFile(path.join(folder, `${at}.svg`), wrap(made.data, width, height));
      ready.set(name, { path: `${at}.svg`, ratio: width / height, wide: width });
    }
  };
  await Promise.all(Array.from({ length: atOnce }, work));
  return ready;
}

async function print({ folder, theme, contents, reader }: Order): Promise<void> {
  const page = theme.page ?? pocket;
  const [width, height] = page;
  const names = new Set(contents.moments.flatMap(({ pictures }) => pictures.map(({ name }) => name)));
  const ready = await preparePictures(folder, [...names.add(contents.cover)], page);
  const readable = contents.moments.map((moment) => ({
    ...moment,
    date: moment.date && new Date(moment.date),
    pictures: moment.pictures.filter(({ name }) => ready.has(name)),
  }));
  const book = toBook({ ...contents, moments: readable }, reader);
  const data = {
    ...book,
    language: reader.language.split('-')[0],
    faces: otherFaces(JSON.stringify(book)),
    cover: ready.get(book.cover)?.path ?? 'pattern.svg',
    moments: book.moments.map((moment) => ({
      ...moment,
      pictures: moment.pictures.map(({ name, film }) => ({ ...ready.get(name)!, film, alt: moment.name })),
    })),
    theme: {
      width,
      height,
      paper: theme.paper,
      ink: theme.ink,
      accent: theme.accent,
      round: theme.round === true,
      prints: theme.prints === true,
      most: theme.pictures,
      ...facesOf(theme, [book.span, book.author, ...book.moments.map(({ note }) => note)].join(' ')),
    },
  };
  await writeFile(path.join(folder, 'book.json'), JSON.stringify(data));
  await writeFile(path.join(folder, 'pattern.svg'), patternOf(theme.pattern, theme));
  // The compiler reads nothing outside of this folder.
  await copyFile(path.join(import.meta.dirname, 'book.typ'), path.join(folder, 'book.typ'));

  const compiler = NodeCompiler.create({ workspace: folder, fontArgs: [{ fontPaths: faceFolders() }] });
  const set = (part: string) => {
    const result = compiler.compile({ mainFilePath: path.join(folder, 'book.typ'), inputs: { part } });
    if (result.result) return result.result;
    const error = result.takeError();
    throw new Error(`the book could not be set: ${JSON.stringify(error?.shortDiagnostics)}`);
  };
  const cover = compiler.plainSvg(set('cover'));
  await sharp(Buffer.from(cover), { density: 140, unlimited: true })
    .resize(coverWidth)
    .webp({ quality: 84 })
    .toFile(path.join(folder, 'cover.webp'));
  await writeFile(path.join(folder, 'book.pdf'), compiler.pdf(set('book')));
}

const [, , file, seconds, signal] = process.argv as [string, string, string, string, NodeJS.Signals];
const limits: Limits = { memory: mostMemory, seconds: Number(seconds), signal };
new Worker(new URL('./limits.ts', import.meta.url), { workerData: limits }).unref();
sharp.concurrency(1);
sharp.cache(false);
// People who only read go first.
setPriority(constants.priority.PRIORITY_BELOW_NORMAL);
// Where memory runs out, a book can be made again: the database goes on.
await writeFile('/proc/self/oom_score_adj', '1000').catch(() => undefined);
const order = JSON.parse(await readFile(file, 'utf8')) as Order;
await print(order);
