import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { sendFile } from '../device/upload';
import { uploadMedia } from './media.ts';

vi.mock('../device/upload', () => ({ sendFile: vi.fn() }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('an upload may take long while it moves, and is given up once it stands still', async () => {
  let move = () => {};
  vi.mocked(sendFile).mockImplementation((_, { signal, onProgress }) => {
    move = () => onProgress(0.5);
    return new Promise((_resolve, reject) => signal.addEventListener('abort', () => reject(new Error('given up'))));
  });
  let reply: unknown;
  void uploadMedia({ type: 'image/png', blob: new Blob() }, 'images', 'a.png').then((outcome) => (reply = outcome));
  for (let minutes = 0; minutes < 10; minutes += 0.5) {
    await vi.advanceTimersByTimeAsync(30_000);
    move();
  }
  expect(reply).toBeUndefined();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(reply).toMatchObject({ success: false, error: { code: 'offline' } });
});
