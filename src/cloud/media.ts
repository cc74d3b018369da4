import { serverUrl } from '../device/config.ts';
import { takeStill } from '../device/still';
import type { KeptFile } from '../device/upload';
import { sendFile } from '../device/upload';
import { getAttachmentType } from '../lib/messages.ts';
import type { ApiResult } from '../lib/records.ts';
import { parseJson } from '../lib/text.ts';
import { MainContext } from '../state/main.ts';
import { failureIn, RequestFailure } from './request.ts';
import { sessionHeaders } from './session.ts';

const FOLDERS = {
  image: 'images',
  video: 'video',
  audio: 'audio',
  sound: 'sound',
  img2text: 'img-to-text',
  'teams-import': 'teams-import',
  chat: 'chat-assets',
} as const;

export type MediaKind = keyof typeof FOLDERS;
export type MediaFolder = (typeof FOLDERS)[MediaKind];

/** The folder for files of a kind. What is no other kind is a picture. */
export const folderOf = (kind: string | null | undefined): MediaFolder =>
  Object.hasOwn(FOLDERS, kind ?? '') ? FOLDERS[kind as MediaKind] : 'images';

/** Told how much of a file has left, from 0 to 1. */
export type Progress = (share: number) => void;

/** The stored name, or why there is none. Without a status the server has not answered. */
export type UploadReply = ApiResult<string> & { status?: number };

/**
 * Milliseconds without a sign of life after which an upload is given up. While it moves, it may take its time. They are
 * counted in steps: a phone stops the app while it is behind others, but not the upload, and only one step is due then.
 */
const timeout = 60_000;
const step = 10_000;

async function put(file: KeptFile, path: string, name: string, onProgress?: Progress): Promise<UploadReply> {
  const address = `${serverUrl()}/media/${path}/${name}`;
  const stop = new AbortController();
  let silence = 0;
  const clock = setInterval(() => {
    silence += step;
    if (silence >= timeout) stop.abort();
  }, step);
  // Nobody answers on a line that has gone: once there is another, the file is sent again and needn't wait.
  const watch = MainContext.subscribe(() => MainContext.get().netState === false && stop.abort());
  try {
    const { status, body } = await sendFile(file, {
      address,
      headers: await sessionHeaders(),
      signal: stop.signal,
      onProgress: (share) => {
        silence = 0;
        onProgress?.(share);
      },
    });
    if (status === 200) return { success: true, data: name, status };
    const { error, code } = parseJson<{ error?: string; code?: string }>(body) ?? {};
    const failure = new RequestFailure(failureIn(status, code), error ?? `the server answered ${status}`);
    return { success: false, error: failure, status };
  } catch (cause) {
    const message = cause instanceof Error ? cause.message : 'no answer';
    return { success: false, error: new RequestFailure('offline', message) };
  } finally {
    clearInterval(clock);
    watch();
  }
}

/**
 * Stores a file under a name that was drawn for it alone; sending it again does no harm. A video brings a still along,
 * which arrives first, so that nobody meets the video without it.
 */
export async function uploadMedia(
  file: KeptFile,
  folder: MediaFolder,
  name: string,
  onProgress?: Progress,
): Promise<UploadReply> {
  if (folder === 'video' || (folder === 'chat-assets' && getAttachmentType(name) === 'video')) {
    // Not every video can be shown on the device that sends it. It is worth keeping all the same.
    const still = await takeStill(file).catch((error: unknown) => console.warn('a video has no still', error));
    const sent = still && (await put(still, 'video-thumbs', `${name.split('.')[0]}_2.jpeg`));
    if (sent && !sent.success) return sent;
  }
  return put(file, folder, name, onProgress);
}
