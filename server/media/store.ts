import { createReadStream, openAsBlob } from 'node:fs';
import { mkdir, open, rename, rm, stat } from 'node:fs/promises';
import path from 'node:path';
import { Readable } from 'node:stream';

import { AwsClient } from 'aws4fetch';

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
  /** Takes over a finished file of this machine. Readers find all of it or nothing. */
  take(file: string, finished: string, type: string): Promise<void>;
  remove(files: string[]): Promise<void>;
}

export function folderStore(root: string): FileStore {
  const at = (file: string) => path.join(root, file);
  return {
    find: async (file) => {
      const entry = await stat(at(file)).catch((error: NodeJS.ErrnoException) => {
        if (error.code === 'ENOENT') return undefined;
        throw error;
      });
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

/** Any store that speaks the protocol of S3. */
export function bucketStore({ url, ...access }: Bucket): FileStore {
  const client = new AwsClient({ ...access, service: 's3', retries: 3 });
  const ask = async (method: string, file: string, init: RequestInit = {}) => {
    const response = await client.fetch(`${url}/${file}`, { method, ...init });
    if (response.ok || response.status === 404) return response;
    throw new Error(`the bucket answered ${response.status} to ${method} ${file}`);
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
    take: async (file, finished, type) => {
      await ask('PUT', file, { body: await openAsBlob(finished), headers: { 'content-type': type } });
      await rm(finished);
    },
    remove: async (files) => {
      await Promise.all(files.map((file) => ask('DELETE', file)));
    },
  };
}
