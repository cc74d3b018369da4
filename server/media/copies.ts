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

/** What a file or its bytes hold if that is a picture, whatever its name says. */
export async function readPicture(file: string | Uint8Array): Promise<Metadata | undefined> {
  if (!beginnings.test(await beginningOf(file))) return undefined;
  const sharp = await library();
  const found = await sharp(file)
    .metadata()
    .catch(() => undefined);
  return found && formats.includes(found.format) ? found : undefined;
}

interface Decoded extends Measures {
  data: Uint8ClampedArray;
}

const decodeHeic = (bytes: Uint8Array) =>
  new Promise<Decoded>((resolve, reject) => {
    const thread = new Worker(new URL('./heic.ts', import.meta.url), { workerData: bytes });
    // While code is watched for changes, threads also tell which files they load.
    thread.on('message', (message: Decoded | object) => 'data' in message && resolve(message)).once('error', reject);
    thread.once('exit', () => reject(new Error('the decoder ended without a picture')));
  });

/** How large a picture is when it stands upright. */
export const measuresOf = ({ autoOrient, pageHeight }: Metadata): Measures => ({
  width: autoOrient.width,
  height: pageHeight ?? autoOrient.height,
});

/** Pixels of a picture that has to be open as a whole, at some bytes each. Others are read line by line. */
const mostAtOnce = Math.min(64, 32 * gigabytes) * 1_000_000;

const isWhole = ({ format, isProgressive }: Metadata) => isProgressive === true || format === 'heif';

/** Whether a picture that was sent can be made smaller line by line, in no time and little memory. */
export const isQuick = (picture: Metadata): boolean =>
  !isWhole(picture) && ['jpeg', 'png'].includes(picture.format) && picture.width * picture.height <= mostAtOnce;

/** Refuses pictures that are small in the file and take the memory of everybody once they are open. */
export function checkPixels(picture: Metadata): void {
  if (isWhole(picture) && picture.width * picture.height > mostAtOnce)
    throw new Refusal('tooLarge', 'this picture has too many pixels');
}

interface Opened extends Measures {
  draw: () => Sharp;
  /** Drawing from it takes the memory for all of its pixels each time. */
  whole?: boolean;
}

/** Makes the picture ready to be drawn from, upright. */
export async function openPicture(bytes: Uint8Array): Promise<Opened> {
  const sharp = await library();
  const found = await sharp(bytes).metadata();
  checkPixels(found);
  const { format, compression } = found;
  if (format === 'heif' && compression === 'hevc') {
    const { data, width, height } = await decodeHeic(bytes);
    return { width, height, draw: () => sharp(data, { raw: { width, height, channels: 4 } }) };
  }
  const animated = format === 'gif' || format === 'webp';
  // A photo that has lost its last lines is still somebody's photo.
  const draw = () => sharp(bytes, { animated, failOn: 'none' }).autoOrient();
  return { ...measuresOf(found), draw, whole: isWhole(found) };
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

/**
 * Resized copies of the uploaded pictures. They hold nothing that the camera wrote beside the picture, such as the
 * place. A picture that is being copied is not copied twice, whoever asks.
 */
export class Copies {
  readonly #store: FileStore;
  readonly #workFolder: string;
  readonly #making = new Map<string, Copied>();

  constructor(store: FileStore, workFolder: string) {
    this.#store = store;
    this.#workFolder = workFolder;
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
    for (let going = this.#making.get(name); going; going = this.#making.get(name))
      await Promise.allSettled(Object.values(going).map((copy) => copy.promise));
    await Promise.all(Object.values(this.#begin(name, who)).map((copy) => copy.promise));
  }

  remove(name: string): Promise<void> {
    return this.#store.remove(sizeNames.map((size) => copyPath(size, name)));
  }

  #begin(name: string, who: string): Copied {
    const going = this.#making.get(name);
    if (going) return going;
    const copied = Object.fromEntries(sizeNames.map((size) => [size, Promise.withResolvers<void>()])) as Copied;
    this.#making.set(name, copied);
    pictureTurns
      .take(who, () => this.#write(name, copied))
      .catch((error: unknown) => {
        for (const { promise, reject } of Object.values(copied)) {
          promise.catch(() => undefined);
          reject(error);
        }
      })
      .finally(() => this.#making.delete(name));
    return copied;
  }

  async #write(name: string, copied: Copied): Promise<void> {
    const uploaded = folders.images.path + name;
    if (!(await this.#store.find(uploaded))) throw new Refusal('notFound', 'there is no such picture');
    const bytes = await new Response(await this.#store.read(uploaded)).bytes();
    const picture = await openPicture(bytes).catch(unreadable);
    const write = async (draw: () => Sharp, size: Size) => {
      await this.#writeOne(draw(), copyOf(picture, size), name, size);
      copied[size].resolve();
    };
    const draw = picture.whole ? await drawnOnce(picture) : picture.draw;
    await Promise.all(sizeNames.map((size) => write(draw, size)));
  }

  async #writeOne(picture: Sharp, { width, height }: Measures, name: string, size: Size): Promise<void> {
    const bytes = await picture
      .resize(width, height, { fit: 'fill' })
      .webp({ quality: 80, effort: 3 })
      .toBuffer()
      .catch(unreadable);
    const file = path.join(this.#workFolder, randomUUID());
    await writeFile(file, bytes);
    await this.#store.take(copyPath(size, name), file, 'image/webp');
  }
}

function unreadable(cause: unknown): never {
  throw Object.assign(new Refusal('notFound', 'this picture is damaged'), { cause });
}
