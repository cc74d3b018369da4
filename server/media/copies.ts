import { randomUUID } from 'node:crypto';
import { open, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { Worker } from 'node:worker_threads';

import type { Metadata, Sharp } from 'sharp';

import { copyOf, sizes, type Measures, type Size } from '../../schema/media.ts';
import { Turns } from '../capacity/turns.ts';
import { Refusal } from '../errors.ts';
import { gigabytes, isSmall } from '../memory.ts';
import { copyPath, folders } from './places.ts';
import type { FileStore } from './store.ts';

// Loading it takes longer than all the rest of the server, and most starts need no picture at once.
const library = async () => (await import('sharp')).default;

const formats = ['jpeg', 'png', 'webp', 'gif', 'heif', 'tiff'];

/** How files of these formats begin. Others are not even looked at: to measure a drawing of two megabytes can take minutes. */
const beginnings = /^(?:\xff\xd8\xff|\x89PNG|GIF8|RIFF.{4}WEBP|II[*+]\0|MM\0[*+]|.{4}ftyp)/s;

async function beginningOf(file: string | Uint8Array): Promise<string> {
  if (typeof file !== 'string') return Buffer.from(file.subarray(0, 12)).toString('latin1');
  const handle = await open(file);
  try {
    const { buffer, bytesRead } = await handle.read(Buffer.alloc(12), 0, 12, 0);
    return buffer.toString('latin1', 0, bytesRead);
  } finally {
    await handle.close();
  }
}

/** Most take a millisecond to be measured. An animation of millions of frames takes 300 MB only for that. */
const measuring = new Turns(1);

/** What a file or its bytes hold if that is a picture, whatever its name says. `who` waits for it, and for nobody else's row. */
export async function readPicture(file: string | Uint8Array, who: string): Promise<Metadata | undefined> {
  if (!beginnings.test(await beginningOf(file))) return undefined;
  const sharp = await library();
  const found = await measuring.take(who, () =>
    sharp(file)
      .metadata()
      .catch(() => undefined),
  );
  return found && formats.includes(found.format) ? found : undefined;
}

interface Decoded extends Measures {
  data: Uint8ClampedArray;
}

/** How large a picture is when it stands upright. */
export const measuresOf = ({ autoOrient, pageHeight }: Metadata): Measures => ({
  width: autoOrient.width,
  height: pageHeight ?? autoOrient.height,
});

/** Pixels of a picture that has to be open as a whole, at some bytes each. */
const mostAtOnce = Math.min(64, 32 * gigabytes) * 1_000_000;
/** Bytes that a photo of an iPhone may take while it is decoded. */
const mostDecoding = 12 * mostAtOnce + 64 * 1024 ** 2;

/** Milliseconds after which a photo is given up that takes seconds otherwise. */
const longestDecoding = 60_000;

const decodeHeic = (bytes: Uint8Array) =>
  new Promise<Decoded>((resolve, reject) => {
    const thread = new Worker(new URL('./heic.ts', import.meta.url), {
      workerData: { buffer: bytes, most: mostDecoding },
    });
    // While code is watched for changes, threads also tell which files they load.
    thread.on('message', (message: Decoded | object) => 'data' in message && resolve(message)).once('error', reject);
    const late = setTimeout(() => void thread.terminate(), longestDecoding);
    thread.once('exit', () => {
      clearTimeout(late);
      reject(new Error('the decoder ended without a picture'));
    });
  });

/** One can take as much memory as all else that a server process does, and those of somebody else may take long. */
const decoding = new Turns(gigabytes < 8 ? 1 : 2);

/** Parts of such a file, which names each with its size: a photo has some dozens. */
const mostParts = 1000;

/**
 * HEIC and AVIF can say that they are small and be cut out of something vast. Phones put their photos together from many pieces;
 * AVIF is opened within the server, several pieces at a time, so that it has to be in one.
 */
function isCutOut(bytes: Uint8Array, { compression }: Metadata): boolean {
  const text = Buffer.from(bytes.buffer, bytes.byteOffset, bytes.length).toString('latin1');
  if (compression === 'av1' && /infe[^]{8}(?:[^]{2})?(?:grid|iovl|iden)/.test(text)) return true;
  let parts = 0;
  for (const [, size] of text.matchAll(/ispe\0{4}([^]{8})/g)) {
    const sides = Buffer.from(size!, 'latin1');
    if (++parts > mostParts || sides.readUInt32BE(0) * sides.readUInt32BE(4) > mostAtOnce) return true;
  }
  return false;
}

/** Pixels of one that is read line by line: more are not opened at all. */
const mostInLines = 0x3fff ** 2;
/** Pixels of all frames of an animation together. Their copies are drawn anew for each frame. */
const mostMoving = Math.min(30, 10 * gigabytes) * 1_000_000;
/** A frame takes some work however small it is. */
const leastFrame = 100_000;

const isWhole = ({ format, isProgressive }: Metadata) => isProgressive === true || !['jpeg', 'png'].includes(format);
const pixelsOf = ({ width, height, pageHeight = height }: Metadata) => width * pageHeight;

/** Whether a picture that was sent can be made smaller line by line, in no time and little memory. */
export const isQuick = (picture: Metadata): boolean => !isWhole(picture) && pixelsOf(picture) <= mostAtOnce;

/** Refuses pictures that are small in the file and take the memory of everybody once they are open. */
export async function checkPixels(picture: Metadata, read: () => Uint8Array | Promise<Uint8Array>): Promise<void> {
  const isTooLarge = pixelsOf(picture) > (isWhole(picture) ? mostAtOnce : mostInLines);
  if (isTooLarge || (picture.format === 'heif' && isCutOut(await read(), picture)))
    throw new Refusal('tooLarge', 'this picture has too many pixels');
}

/** Pixels of a picture that any phone opens as it is. */
const mostShown = 32_000_000;

/** Whether a picture takes phones more memory than they have to spare: it would close the page to everybody who sees it. */
export const isVast = (picture: Metadata): boolean => pixelsOf(picture) > mostShown;

/** Of a long animation, people see the beginning: some kilobytes can hold hours of drawing. */
function framesOf(picture: Metadata): number {
  const { format, pages = 1 } = picture;
  if (format !== 'gif' && format !== 'webp') return 1;
  return Math.max(1, Math.min(pages, Math.floor(mostMoving / Math.max(pixelsOf(picture), leastFrame))));
}

interface Opened extends Measures {
  draw: () => Sharp;
  /** Drawing from it takes the memory for all of its pixels each time. */
  whole?: boolean;
}

/** Makes the picture ready to be drawn from, upright. Of an animation, a `still` is the first frame. */
export async function openPicture(bytes: Uint8Array, who: string, { still = false } = {}): Promise<Opened> {
  const sharp = await library();
  const found = await sharp(bytes).metadata();
  await checkPixels(found, () => bytes);
  const { format, compression } = found;
  if (format === 'heif' && compression === 'hevc') {
    const { data, width, height } = await decoding.take(who, () => decodeHeic(bytes));
    return { width, height, draw: () => sharp(data, { raw: { width, height, channels: 4 } }) };
  }
  const pages = still ? 1 : framesOf(found);
  // A photo that has lost its last lines is still somebody's photo.
  const draw = () => sharp(bytes, { pages, failOn: 'none' }).autoOrient();
  return { ...measuresOf(found), draw, whole: isWhole(found) && pages === 1 };
}

/** The picture as large as its largest copy, to draw all of them from. */
async function drawnOnce(picture: Opened): Promise<() => Sharp> {
  const sharp = await library();
  const { width, height } = copyOf(picture, 'original');
  const { data, info } = await picture
    .draw()
    .resize(width, height, { fit: 'fill' })
    .raw()
    .toBuffer({ resolveWithObject: true })
    .catch(unreadable);
  return () => sharp(data, { raw: info });
}

const sizeNames = Object.keys(sizes) as Size[];

/** Few pictures are open at a time: one can take 200 MB. Nobody waits for all those of somebody else. */
export const pictureTurns = new Turns(isSmall ? 1 : 3);

type Copied = Record<Size, PromiseWithResolvers<void>>;

/** Whoever keeps the books on files. */
interface Keeper {
  /** Refuses the copies of a picture for which there is no room. */
  checkCopies: (name: string) => Promise<void>;
  countCopies: (name: string, bytes: number) => Promise<void>;
}

/**
 * Resized copies of the uploaded pictures. They hold nothing that the camera wrote beside the picture, such as the
 * place. A picture that is being copied is not copied twice, whoever asks.
 */
export class Copies {
  readonly #store: FileStore;
  readonly #workFolder: string;
  readonly #keeper: Keeper;
  readonly #making = new Map<string, { copied: Copied; ended: Promise<void> }>();

  constructor(store: FileStore, workFolder: string, keeper: Keeper) {
    this.#store = store;
    this.#workFolder = workFolder;
    this.#keeper = keeper;
  }

  /** Resolves when this copy is there; the others may take longer. `who` waits for it. */
  async make(name: string, size: Size, who: string): Promise<void> {
    await this.#begin(name, who)[size].promise;
  }

  async makeAll(name: string): Promise<void> {
    const there = await Promise.all(sizeNames.map((size) => this.#store.find(copyPath(size, name))));
    if (there.includes(undefined)) await Promise.all(Object.values(this.#begin(name, '')).map((copy) => copy.promise));
  }

  /** Draws the copies of a picture anew that was sent again. Whoever looks at it meanwhile sees those from before. */
  async renew(name: string, who: string): Promise<void> {
    const there = await Promise.all(sizeNames.map((size) => this.#store.find(copyPath(size, name))));
    if (!there.some(Boolean)) return;
    for (let going = this.#making.get(name); going; going = this.#making.get(name)) await going.ended;
    await Promise.all(Object.values(this.#begin(name, who)).map((copy) => copy.promise));
  }

  remove(name: string): Promise<void> {
    return this.#store.remove(sizeNames.map((size) => copyPath(size, name)));
  }

  #begin(name: string, who: string): Copied {
    const going = this.#making.get(name);
    if (going) return going.copied;
    const copied = Object.fromEntries(sizeNames.map((size) => [size, Promise.withResolvers<void>()])) as Copied;
    const ended = pictureTurns
      .take(who, () => this.#write(name, who, copied))
      .catch((error: unknown) => {
        for (const { promise, reject } of Object.values(copied)) {
          promise.catch(() => undefined);
          reject(error);
        }
      })
      .finally(() => this.#making.delete(name));
    this.#making.set(name, { copied, ended });
    return copied;
  }

  async #write(name: string, who: string, copied: Copied): Promise<void> {
    const uploaded = folders.images.path + name;
    if (!(await this.#store.find(uploaded))) throw new Refusal('notFound', 'there is no such picture');
    await this.#keeper.checkCopies(name);
    const bytes = await new Response(await this.#store.read(uploaded)).bytes();
    const picture = await openPicture(bytes, who).catch(unreadable);
    const draw = picture.whole ? await drawnOnce(picture) : picture.draw;
    // A small picture has several copies of the same size.
    const drawn = new Map<string, Promise<Buffer>>();
    const write = async (size: Size) => {
      const { width, height } = copyOf(picture, size);
      const key = `${width} ${height}`;
      if (!drawn.has(key)) drawn.set(key, drawCopy(draw(), { width, height }));
      const copy = await drawn.get(key)!;
      const file = path.join(this.#workFolder, randomUUID());
      await writeFile(file, copy);
      await this.#store.take(copyPath(size, name), file, 'image/webp');
      copied[size].resolve();
      return copy.length;
    };
    const lengths = await Promise.all(sizeNames.map(write));
    await this.#keeper.countCopies(
      name,
      lengths.reduce((sum, length) => sum + length, 0),
    );
  }
}

const drawCopy = (picture: Sharp, { width, height }: Measures): Promise<Buffer> =>
  picture.resize(width, height, { fit: 'fill' }).webp({ quality: 80, effort: 3 }).toBuffer().catch(unreadable);

function unreadable(cause: unknown): never {
  throw Object.assign(new Refusal('notFound', 'this picture is damaged'), { cause });
}
