import { expect, test, vi } from 'vitest';

import { savePicture } from './savePicture.ios.ts';

const photos = vi.hoisted((): string[] => []);
const files = vi.hoisted(() => new Set<string>());
vi.mock('expo-file-system', () => {
  class File {
    uri: string;
    constructor(...parts: string[]) {
      this.uri = parts.join('/');
    }
    static downloadFileAsync = (_url: string, to: File) => {
      files.add(to.uri);
      return Promise.resolve(to);
    };
    delete = () => files.delete(this.uri);
  }
  return { File, Paths: { cache: 'cache' } };
});
vi.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpg' },
  ImageManipulator: {
    manipulate: (uri: string) => ({
      renderAsync: () =>
        Promise.resolve({
          saveAsync: ({ format }: { format: string }) => {
            const made = `${uri}.${format}`;
            files.add(made);
            return Promise.resolve({ uri: made });
          },
          release: () => undefined,
        }),
    }),
  },
}));
vi.mock('expo-media-library', () => ({
  requestPermissionsAsync: () => Promise.resolve({ granted: true }),
  Asset: {
    // As an iPhone's photos do.
    create: (uri: string) => (uri.endsWith('.webp') ? Promise.reject(new Error('3302')) : photos.push(uri)),
  },
}));

test("a picture of the server comes among an iPhone's photos in a form that they take, and leaves nothing behind", async () => {
  expect(await savePicture('https://narevo.test/a', 'image_a.webp')).toBe(true);
  expect(photos).toHaveLength(1);
  expect([...files]).toEqual([]);
});
