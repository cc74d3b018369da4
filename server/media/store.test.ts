import { mkdtemp, readFile, rm, stat, writeFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { buffer } from 'node:stream/consumers';

import { afterAll, beforeAll, describe, expect, test } from 'vitest';

import { bucketStore, folderStore, openStore, tryStore, type FileStore } from './store.ts';

/** As much of an S3 bucket as a store of files needs. */
const objects = new Map<string, Buffer>();
const bucket = createServer((request, response) => {
  void (async () => {
    const { method, url = '', headers } = request;
    const body = await buffer(request);
    const signed = /^AWS4-HMAC-SHA256 Credential=key\/\d{8}\/eu-north-1\/s3\//.test(headers.authorization ?? '');
    const object = objects.get(url);
    if (!signed)
      response.writeHead(403).end('<Error><Code>InvalidAccessKeyId</Code><Message>no such key</Message></Error>');
    else if (!url.startsWith('/files/')) response.writeHead(404).end();
    else if (method === 'PUT') {
      objects.set(url, body);
      response.writeHead(200).end();
    } else if (method === 'DELETE') response.writeHead(objects.delete(url) ? 204 : 404).end();
    else if (!object) response.writeHead(404).end();
    else {
      const [, start, end] = /^bytes=(\d+)-(\d*)$/.exec(headers.range ?? '') ?? [];
      const part = start ? object.subarray(Number(start), end ? Number(end) + 1 : undefined) : object;
      response.writeHead(start ? 206 : 200, {
        'content-length': part.length,
        etag: `"${object.toString('hex').slice(0, 8)}"`,
      });
      response.end(method === 'HEAD' ? undefined : part);
    }
  })();
});

let folder: string;
const stores: Record<string, FileStore> = {};
beforeAll(async () => {
  folder = await mkdtemp(path.join(tmpdir(), 'store-'));
  await new Promise<void>((resolve) => bucket.listen(0, '127.0.0.1', resolve));
  const url = `http://127.0.0.1:${(bucket.address() as AddressInfo).port}/files`;
  stores['folder'] = folderStore(path.join(folder, 'kept'));
  stores['bucket'] = bucketStore({ url, region: 'eu-north-1', accessKeyId: 'key', secretAccessKey: 'secret' });
});
afterAll(async () => {
  bucket.close();
  await rm(folder, { recursive: true });
});

describe.each(['folder', 'bucket'])('a store in a %s', (kind) => {
  const text = async (...args: Parameters<FileStore['read']>) => new Response(await stores[kind]!.read(...args)).text();

  test('takes a file over, gives it back whole and in parts, and forgets it', async () => {
    const store = stores[kind]!;
    const finished = path.join(folder, 'finished');
    const take = async (content: string) => {
      await writeFile(finished, content);
      await store.take('public/audio/a.mp3', finished, 'audio/mpeg');
      await expect(stat(finished)).rejects.toThrow('ENOENT');
      return store.find('public/audio/a.mp3');
    };
    expect(await store.find('public/audio/a.mp3')).toBeUndefined();
    const first = await take('0123456789');
    expect(first?.size).toBe(10);
    expect(await text('public/audio/a.mp3')).toBe('0123456789');
    expect(await text('public/audio/a.mp3', 0, 3)).toBe('0123');
    expect(await text('public/audio/a.mp3', 7)).toBe('789');
    const second = await take('other');
    expect(second).toMatchObject({ size: 5 });
    expect(second?.version).not.toBe(first?.version);
    const copy = path.join(folder, `copy-${kind}`);
    expect(await store.copy('public/audio/a.mp3', copy)).toBe(true);
    expect(await store.copy('public/audio/never.mp3', copy)).toBe(false);
    await store.remove(['public/audio/a.mp3', 'public/audio/never.mp3']);
    expect(await readFile(copy, 'utf8')).toBe('other');
    expect(await store.find('public/audio/a.mp3')).toBeUndefined();
  });
});

test('a bucket that is not there takes nothing, and is found out before anybody sends a photo', async () => {
  const at = (name: string) => ({
    dataFolder: folder,
    bucket: {
      url: `http://127.0.0.1:${(bucket.address() as AddressInfo).port}/${name}`,
      region: 'eu-north-1',
      accessKeyId: 'key',
      secretAccessKey: 'secret',
    },
  });
  const photo = path.join(folder, 'photo');
  await writeFile(photo, 'sea');
  await expect(openStore(at('file')).take('public/images/a.jpg', photo, 'image/jpeg')).rejects.toThrow('no bucket at');
  expect(await readFile(photo, 'utf8')).toBe('sea');
  await expect(tryStore(at('file'))).rejects.toThrow('no bucket at');
  const before = [...objects.keys()];
  await tryStore(at('files'));
  expect([...objects.keys()]).toEqual(before);
});

test('a bucket that refuses is a failure, not a missing file', async () => {
  const url = `http://127.0.0.1:${(bucket.address() as AddressInfo).port}/files`;
  const store = bucketStore({ url, region: 'eu-north-1', accessKeyId: 'wrong', secretAccessKey: 'secret' });
  await expect(store.find('public/audio/a.mp3')).rejects.toThrow('403');
  await expect(store.read('public/audio/a.mp3')).rejects.toThrow('no such key');
});
