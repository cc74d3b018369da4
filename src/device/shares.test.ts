import { expect, test, vi } from 'vitest';

import { watchShares, type Share } from './shares.ts';

const shared = vi.hoisted((): object[] => []);
vi.mock('expo-sharing', () => ({
  getSharedPayloads: () => [...shared],
  clearSharedPayloads: () => void shared.splice(0),
}));
vi.mock('expo-image-picker', () => ({ getPendingResultAsync: () => Promise.resolve(null) }));
vi.mock('expo-file-system', () => ({
  Paths: { cache: 'file:///cache' },
  File: class {
    uri: string;
    name: string;
    constructor(...parts: string[]) {
      this.uri = parts.join('/');
      this.name = this.uri.slice(this.uri.lastIndexOf('/') + 1);
    }
    copySync = () => undefined;
    textSync = () => 'Milk, bread';
  },
}));

const received = async (payload: object): Promise<Share> => {
  shared.push(payload);
  let stop = () => {};
  const share = await new Promise<Share>((resolve) => (stop = watchShares(resolve)));
  stop();
  return share;
};

test('a shared text comes as its words, also from a file, and a photo as a file of the app', async () => {
  const from = (value: string, shareType: string, mimeType: string) => received({ value, shareType, mimeType });
  expect((await from('Hello', 'text', 'text/plain')).data).toBe('Hello');
  expect((await from('file:///group/list.txt', 'file', 'text/plain')).data).toBe('Milk, bread');
  expect((await from('file:///group/lake.jpg', 'image', 'image/jpeg')).data).toMatch(/^file:\/\/\/cache\/.*lake\.jpg$/);
});
