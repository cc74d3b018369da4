import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { sendFile } from '../device/upload';
import { mainReducer } from '../state/main.ts';
import { uploadMedia } from './media.ts';

vi.mock('../device/upload', () => ({ sendFile: vi.fn() }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const file = { type: 'image/png', blob: new Blob() };
const hanging = (signal: AbortSignal) =>
  new Promise<never>((_, reject) => signal.addEventListener('abort', () => reject(new Error('given up'))));

test('an upload that hangs is given up when the network goes', async () => {
  vi.mocked(sendFile).mockImplementation((_, { signal }) => hanging(signal));
  const reply = uploadMedia(file, 'images', 'a.png');
  await vi.advanceTimersByTimeAsync(100);
  mainReducer({ type: 'SET_NET_STATE', payload: false });
  expect(await reply).toMatchObject({ success: false, error: { code: 'offline' } });
});

test('an upload may take long while it moves, and is given up once it stands still', async () => {
  let move = () => {};
  vi.mocked(sendFile).mockImplementation((_, { signal, onProgress }) => {
    move = () => onProgress(0.5);
    return hanging(signal);
  });
  let reply: unknown;
  void uploadMedia(file, 'images', 'a.png').then((outcome) => (reply = outcome));
  for (let minutes = 0; minutes < 10; minutes += 0.5) {
    await vi.advanceTimersByTimeAsync(30_000);
    move();
  }
  expect(reply).toBeUndefined();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(reply).toMatchObject({ success: false, error: { code: 'offline' } });
});

test('an upload that went on while the phone slept is not given up on its return', async () => {
  vi.mocked(sendFile).mockImplementation((_, { signal }) => hanging(signal));
  const reply = vi.fn();
  void uploadMedia(file, 'images', 'a.png').then(reply);
  await vi.advanceTimersByTimeAsync(100);
  // Whatever was due meanwhile comes once.
  await vi.runOnlyPendingTimersAsync();
  expect(reply).not.toHaveBeenCalled();
});
