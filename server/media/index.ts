import { randomUUID } from 'node:crypto';
import { createWriteStream } from 'node:fs';
import { mkdir, readdir, readFile, rm, stat, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';

import { full, noRoom, roomIn } from '../capacity/space.ts';
import type { Database } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { surelyPast } from '../jobs/clock.ts';
import { enqueue, every, type Worker } from '../jobs/index.ts';
import { log } from '../log.ts';
import type { Settings } from '../settings.ts';
import { Addresses } from './addresses.ts';
import { checkPixels, Copies, measuresOf, readPicture } from './copies.ts';
import { claimName, dropClaim, videoKey } from './holders.ts';
import { keepMeasures, measureOld } from './measure.ts';
import { checkName, folders, placeOf, typeOf, videoOf, type FolderName, type Place } from './places.ts';
import { purgeChannels, purgeDeleted, purgeFiles, purgeJournals } from './purge.ts';
import { openStore, workFolder, type FileStore, type Stored } from './store.ts';
import { withoutPlace } from './strip.ts';

const hour = 3_600_000;
/** Bytes of an upload after which its room is looked at again. */
const look = 8 * 1024 ** 2;
/** Bytes that each file takes beside its content and copies: its place in the lists. */
const besides = 16 * 1024;
/** Longer files than photos leave twice as much free, so that one film doesn't stop everybody's photos. */
const longFile = 60 * 1024 ** 2;

/** The store of pictures, videos, recordings and documents. */
export class Media {
  readonly store: FileStore;
  readonly addresses: Addresses;
  readonly #db: Database;
  readonly #copies: Copies;
  /** Uploads lie here until they are complete. */
  readonly #workFolder: string;
  readonly #mostFiles: number;
  readonly #onDisk: boolean;
  /** Bytes of each account that are on their way. */
  readonly #coming = new Map<string, number>();

  constructor(db: Database, settings: Settings, key: string) {
    this.#db = db;
    this.#workFolder = workFolder(settings);
    this.#mostFiles = settings.mostFiles;
    this.#onDisk = !settings.bucket;
    this.store = openStore(settings);
    this.#copies = new Copies(this.store, this.#workFolder, {
      checkCopies: (name) => this.#checkCopies(name),
      countCopies: async (name, bytes) =>
        void (await db.query('update "MediaFile" set "copies" = $2 where "name" = $1', [name, bytes])),
    });
    this.addresses = new Addresses(key);
  }

  /** An address under which the viewer can read the file for at least seven days; it stays the same all day. */
  sign = (path: string, origin: string, viewer: string | null): string =>
    `${origin}/media/${this.addresses.seal(path, viewer)}`;

  /** How full the disk is where uploads lie. */
  room = () => roomIn(this.#workFolder);

  readonly workers: Record<string, Worker> = {
    resize: async ({ name }) => {
      await this.#copies.makeAll(String(name)).catch((error: unknown) => {
        // Whoever looks at the picture once there is room has it drawn then.
        if (!(error instanceof Refusal) || !['full', 'unavailable'].includes(error.code)) throw error;
      });
    },
    measure: async () =>
      (await measureOld(this.#db, this.store, this.#copies, this.#workFolder)) ? new Date() : undefined,
    purge: every(6, async () => {
      const past = await surelyPast(this.#db);
      if (past !== undefined) await this.purge(past);
    }),
  };

  /** Deletes for good what has been in the bin long enough, and files that nothing needs any more. */
  async purge(now = Date.now()): Promise<void> {
    const journals = await purgeJournals(this.#db, now);
    await purgeDeleted(this.#db, now);
    await purgeChannels(this.#db);
    const files = await purgeFiles(this.#db, this.store, this.#copies, now);
    await this.#clearUnfinished(now);
    if (journals || files) log.info('deleted for good', { journals, files });
  }

  /** What lies at a place. A resized copy that `who` wants before it was made is made now. */
  async find({ path, name, size }: Place, who = ''): Promise<Stored> {
    let stored = await this.store.find(path);
    if (!stored && size) {
      await this.#copies.make(name, size, who);
      stored = await this.store.find(path);
    }
    if (!stored) throw new Refusal('notFound', 'there is no such file');
    return stored;
  }

  /** Stores what a person sends. A name belongs to whoever took it first; that person may send the file again. */
  async upload(caller: string, folder: FolderName, name: string, body: ReadableStream<Uint8Array>): Promise<void> {
    const place = placeOf(`public/${folder}/${name}`);
    if (!place.path.endsWith(`/${name}`)) throw badInput('this is not the name of a still');
    await this.#checkRoom(0);
    const videos = folder === 'video-thumbs' ? await this.#ownersOfVideo(videoOf(name)) : [];
    const { owner, path: before, isNew } = await claimName(this.#db, caller, name);
    if ([owner, ...videos].some((other) => other !== caller) || (before && before !== place.path))
      throw new Refusal('notAllowed', 'this name belongs to another file');
    const kept = await this.#keptBy(caller);
    let size = 0;
    const grow = async (more: number) => {
      size += more;
      const coming = this.#count(caller, more);
      const { all } = await this.#checkRoom(size);
      if (kept + coming > this.#mostOfOne(all)) throw full();
    };
    try {
      await this.#put(folder, name, (file) => receive(body, file, folders[folder].limit, grow), caller);
    } catch (error) {
      if (isNew) await dropClaim(this.#db, name);
      throw error;
    } finally {
      this.#count(caller, -size);
    }
  }

  #mostOfOne = (disk: number) => Math.min(this.#mostFiles, this.#onDisk ? disk / 4 : Infinity);

  /** Copies of a small animation take a hundred times as much as was sent, and are only drawn when thousands have come. */
  async #checkCopies(name: string): Promise<void> {
    const { all } = await this.#checkRoom(0);
    const [file] = await this.#db.query<{ owner: string | null }>('select "owner" from "MediaFile" where "name" = $1', [
      name,
    ]);
    // The last photos for which there was room get theirs all the same.
    if (file?.owner && (await this.#keptBy(file.owner)) > 1.1 * this.#mostOfOne(all)) throw full();
  }

  async #checkRoom(size: number) {
    const room = await this.room();
    if (room.free < room.leave * (size > longFile ? 2 : 1)) throw noRoom('files');
    return room;
  }

  #count(caller: string, more: number): number {
    const coming = (this.#coming.get(caller) ?? 0) + more;
    if (coming) this.#coming.set(caller, coming);
    else this.#coming.delete(caller);
    return coming;
  }

  async #keptBy(caller: string): Promise<number> {
    const [kept] = await this.#db.query<{ size: number }>(
      `select coalesce(sum(coalesce("size", 0) + coalesce("copies", 0) + ${besides}), 0)::float8 as size from "MediaFile" where "owner" = $1`,
      [caller],
      'files of an account',
    );
    return kept!.size;
  }

  async #ownersOfVideo(name: string): Promise<(string | null)[]> {
    const rows = await this.#db.query<{ owner: string | null }>(
      `select "owner" from "MediaFile" where ${videoKey('"name"')} = $1`,
      [name],
    );
    return rows.map(({ owner }) => owner);
  }

  /** Stores a file that the server itself brings along. */
  async keep(folder: FolderName, name: string, content: Uint8Array): Promise<void> {
    await claimName(this.#db, null, checkName(name));
    await this.#put(folder, name, (file) => writeFile(file, content));
  }

  /** A folder in which the server makes files for somebody. Whatever happens, it is gone afterwards. */
  async inFolder<Result>(work: (folder: string) => Promise<Result>): Promise<Result> {
    const folder = path.join(this.#workFolder, randomUUID());
    await mkdir(folder);
    try {
      return await work(folder);
    } finally {
      await rm(folder, { recursive: true, force: true });
    }
  }

  /** Stores a file that the server has made for somebody, for as long as a record needs it. */
  async take(owner: string, place: string, file: string): Promise<void> {
    const { path: target, name } = placeOf(place);
    const type = typeOf({ path: target, name })!;
    const { size } = await stat(file);
    await this.store.take(target, file, type);
    await this.#db.query(
      `insert into "MediaFile" ("name", "owner", "path", "type", "size") values ($1, $2, $3, $4, $5)
       on conflict ("name") do update set "size" = excluded."size", "stored" = now()`,
      [name, owner, target, type, size],
    );
  }

  async #put(folder: FolderName, name: string, write: (file: string) => Promise<void>, who = ''): Promise<void> {
    const place = placeOf(`public/${folder}/${name}`);
    const file = path.join(this.#workFolder, randomUUID());
    try {
      await write(file);
      if (!(await stat(file)).size) throw badInput('this file is empty');
      const named = typeOf(place) ?? 'application/octet-stream';
      // Browsers open many more kinds by such a name, of which nobody here knows how large they are.
      const holdsPictures = 'pictures' in folders[folder];
      const isShown = holdsPictures || named.startsWith('image/');
      const picture = isShown ? await readPicture(file, who) : undefined;
      const type = holdsPictures ? picture?.mediaType : !isShown || picture ? named : undefined;
      if (!type) throw badInput('this is not a picture that can be shown');
      if (picture) await checkPixels(picture, () => readFile(file));
      // Of photos, people see only copies.
      if (folder !== 'images') await withoutPlace(file, who);
      const { size } = await stat(file);
      await this.store.take(place.path, file, type);
      if (folder === 'images') await this.#copies.renew(name, who);
      await this.#db.transaction(async (tx) => {
        // An earlier try that broke off meanwhile has given the name free again.
        await claimName(tx, who || null, name);
        const known = await tx.query(
          `update "MediaFile" set "path" = $2, "type" = $3, "size" = $4, "stored" = now()
           where "name" = $1 and coalesce("path", $2) = $2 and $5 in ('', "owner") returning 1`,
          [name, place.path, type, size, who],
        );
        if (!known.length) {
          // Sent to two folders at once, only one of the files would ever be found again, and cleared away.
          await this.store.remove([place.path]);
          throw new Refusal('notAllowed', 'this name belongs to another file');
        }
        if (picture) await keepMeasures(tx, name, folder === 'video-thumbs', measuresOf(picture));
        if (folder === 'images') await enqueue(tx, 'resize', { name }, { once: `resize ${name}` });
      });
    } finally {
      await rm(file, { force: true });
    }
  }

  /** Uploads that a sudden end of the server has left. */
  async #clearUnfinished(now: number): Promise<void> {
    for (const name of await readdir(this.#workFolder)) {
      const file = path.join(this.#workFolder, name);
      const entry = await stat(file).catch(() => undefined);
      if (entry && entry.mtimeMs < now - 24 * hour) await rm(file, { recursive: true, force: true });
    }
  }
}

/** Writes an upload down. `grow` hears how much has come, and may refuse the rest. */
async function receive(
  body: ReadableStream<Uint8Array>,
  file: string,
  limit: number,
  grow: (more: number) => Promise<void>,
): Promise<void> {
  let size = 0;
  let counted = 0;
  let refusal: Error | undefined;
  const tell = async () => {
    await grow(size - counted).catch((error: Error) => (refusal = error));
    counted = size;
  };
  await pipeline(
    Readable.fromWeb(body as Parameters<typeof Readable.fromWeb>[0]),
    async function* (parts: AsyncIterable<Uint8Array>) {
      for await (const part of unbroken(parts)) {
        size += part.length;
        if (size > limit) throw new Refusal('tooLarge', 'this file is too large');
        if (!refusal && size - counted > look) await tell();
        // Browsers hear an answer only when all is sent; before, it looks like a broken line, and they try again.
        if (!refusal) yield part;
      }
      if (!refusal) await tell();
      if (refusal) throw refusal;
    },
    createWriteStream(file),
  );
}

/** A sender who goes away is no fault of the server's. */
async function* unbroken(parts: AsyncIterable<Uint8Array>) {
  try {
    yield* parts;
  } catch {
    throw badInput('the upload broke off');
  }
}
