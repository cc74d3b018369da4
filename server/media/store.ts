import { randomUUID } from 'node:crypto';
import { createReadStream, createWriteStream, mkdirSync, openAsBlob } from 'node:fs';
import { copyFile, link, mkdir, open, rename, rm, stat, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';

import { AwsClient } from 'aws4fetch';

import type { Settings } from '../settings.ts';

export interface Stored {
  size: number;
  /** Changes with the content. */
  version: string;
}

/** Where the bytes lie. Paths are made by `placeOf` and are safe. */
export interface FileStore {
  find(file: string): Promise<Stored | undefined>;
  /** The bytes from `start` to `end`, both included. */
  read(file: string, start?: number, end?: number): Promise<ReadableStream<Uint8Array>>;
  /** Puts a copy at a place of this machine; false if there is no such file. */
  copy(file: string, target: string): Promise<boolean>;
  /** Takes over a finished file of this machine. Readers find all of it or nothing. */
  take(file: string, finished: string, type: string): Promise<void>;
  remove(files: string[]): Promise<void>;
}

/** Stored files are replaced, never changed, so on one disk both can be the same. */
export const copyStored = (file: string, target: string): Promise<void> =>
  link(file, target).catch(() => copyFile(file, target));

const ifMissing =
  <Value>(value: Value) =>
  (error: NodeJS.ErrnoException): Value => {
    if (error.code === 'ENOENT') return value;
    throw error;
  };

export function folderStore(root: string): FileStore {
  const at = (file: string) => path.join(root, file);
  return {
    find: async (file) => {
      const entry = await stat(at(file)).catch(ifMissing(undefined));
      return (
        entry && { size: entry.size, version: `${entry.size.toString(36)}-${Math.round(entry.mtimeMs).toString(36)}` }
      );
    },
    read: (file, start, end) =>
      Promise.resolve(
        Readable.toWeb(
          createReadStream(at(file), { start, end, highWaterMark: 256 * 1024 }),
        ) as ReadableStream<Uint8Array>,
      ),
    copy: (file, target) =>
      copyStored(at(file), target)
        .then(() => true)
        .catch(ifMissing(false)),
    take: async (file, finished) => {
      const written = await open(finished, 'r+');
      await written.sync().finally(() => written.close());
      await mkdir(path.dirname(at(file)), { recursive: true });
      await rename(finished, at(file));
    },
    remove: async (files) => {
      await Promise.all(files.map((file) => rm(at(file), { force: true })));
    },
  };
}

export interface Bucket {
  /** The address of the bucket itself, whatever form the provider gives it. */
  url: string;
  region: string;
  accessKeyId: string;
  secretAccessKey: string;
}

/** Milliseconds that a bucket may take until it begins to answer. What it is sent may be a film, and takes its time. */
const timeout = 30_000;

/** Any store that speaks the protocol of S3. */
export function bucketStore({ url, ...access }: Bucket): FileStore {
  const client = new AwsClient({ ...access, service: 's3', retries: 3 });
  const ask = async (method: string, file: string, init: RequestInit = {}) => {
    const late = Promise.withResolvers<never>();
    const timer = setTimeout(() => late.reject(new Error(`the bucket at ${url} does not answer`)), timeout);
    if (method === 'PUT') clearTimeout(timer);
    const answer = client.fetch(`${url}/${file}`, { method, ...init });
    const response = await Promise.race([answer, late.promise]).finally(() => clearTimeout(timer));
    if (response.ok || response.status === 404) return response;
    // A wrong region or key is told only there.
    const [, reason] = /<Message>([^<]+)/.exec(await response.text()) ?? [];
    const refusal = `the bucket at ${url} answered ${response.status} to ${method} ${file}`;
    throw new Error(reason ? `${refusal}: ${reason}` : refusal);
  };
  return {
    find: async (file) => {
      const { status, headers } = await ask('HEAD', file);
      if (status === 404) return undefined;
      return { size: Number(headers.get('content-length')), version: (headers.get('etag') ?? '').replace(/\W/g, '') };
    },
    read: async (file, start = 0, end) => {
      const { status, body } = await ask(
        'GET',
        file,
        start || end !== undefined ? { headers: { range: `bytes=${start}-${end ?? ''}` } } : {},
      );
      if (status === 404 || !body) throw new Error(`${file} is gone from the bucket`);
      return body;
    },
    copy: async (file, target) => {
      const { status, body } = await ask('GET', file);
      if (status === 404 || !body) return false;
      await pipeline(Readable.fromWeb(body as Parameters<typeof Readable.fromWeb>[0]), createWriteStream(target));
      return true;
    },
    take: async (file, finished, type) => {
      const init = { body: await openAsBlob(finished), headers: { 'content-type': type } };
      const { status } = await ask('PUT', file, init);
      if (status === 404) throw new Error(`there is no bucket at ${url}`);
      await rm(finished);
    },
    remove: async (files) => {
      await Promise.all(files.map((file) => ask('DELETE', file)));
    },
  };
}

type Place = Pick<Settings, 'dataFolder' | 'bucket'>;

/** Where files of this machine lie until they are complete; the store can take them over from there. */
export function workFolder({ dataFolder }: Place): string {
  const folder = path.join(dataFolder, 'media/unfinished');
  mkdirSync(folder, { recursive: true });
  return folder;
}

/** The store that the settings name. */
export const openStore = ({ dataFolder, bucket }: Place): FileStore =>
  bucket ? bucketStore(bucket) : folderStore(path.join(dataFolder, 'media'));

/** Stores a small file: a bucket that is closed, or not there, should be known before somebody's photo comes. */
export async function tryStore(place: Place): Promise<void> {
  if (!place.bucket) return;
  const name = `tried-${randomUUID()}`;
  const file = path.join(workFolder(place), name);
  const store = openStore(place);
  await writeFile(file, 'Narevo tries whether files can be stored here.');
  await store.take(name, file, 'text/plain').finally(() => rm(file, { force: true }));
  await store.remove([name]);
  await store.find(name).catch((error: unknown) => {
    throw new Error('the key may store files and not list them, so that it cannot tell which are there', {
      cause: error,
    });
  });
}
