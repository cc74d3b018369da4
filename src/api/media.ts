import { useEffect, useState } from 'react';

import type { MediaKind } from '../cloud/media.ts';
import { addressAtHand, mediaAddress } from '../cloud/mediaAddresses.ts';
import { ENV_CONFIG } from '../device/config.ts';
import { download } from '../device/download';
import { randomId } from '../device/ids.ts';

type Maybe<Value> = Value | null | undefined;

/** Stores a file of the device; fails with the reason if it isn't there in the end. */
async function store(uri: string, kind: MediaKind, name: string): Promise<string> {
  // Most visits send no file.
  const [{ folderOf, uploadMedia }, { fileAt }] = await Promise.all([
    import('../cloud/media.ts'),
    import('../device/upload'),
  ]);
  const reply = await uploadMedia(await fileAt(uri), folderOf(kind), name);
  if (!reply.success) throw reply.error;
  return name;
}

/** Stores a file under a new name and gives that name, without its folder. */
export const _uploadFileToS3 = (uri: string, extension = '.png', kind: MediaKind = 'image'): Promise<string> =>
  store(uri, kind, randomId() + extension);

/** Stores a picture, such as a journal's cover, under the name that its record holds. */
export const storeFileInS3 = (uri: string, name: string): Promise<string> => store(uri, 'image', name);

const extensionOf = (name: string) => name.slice(name.lastIndexOf('.') + 1);
const lastPart = (path: string) => path.slice(path.lastIndexOf('/') + 1);

/** A new name for a picked file. It is drawn at random, so that two people's "IMG_0001.jpg" never meet. */
export function mediaNameHelper(path: Maybe<string>, mediaType?: Maybe<string>): string {
  const extension = extensionOf(lastPart(path ?? ''));
  const kept = (known: RegExp, otherwise: string) => `${randomId()}.${known.test(extension) ? extension : otherwise}`;
  if (/^(audio|sound)$/i.test(mediaType ?? '')) return `${randomId()}.m4a`;
  if (mediaType === 'video') return kept(/^(MOV|MP4|AVI|mov|mp4|avi)$/, 'mp4');
  return kept(/^(PNG|JPG|HEIC|png|jpg|heic)$/, 'jpg');
}

const PREFIXES: Record<string, string> = {
  rawimage: 'public/images/',
  video: 'public/video/',
  audio: 'public/audio/',
  sound: 'public/sound/',
  chat: 'public/chat-assets/',
  thumb: 'public/video-thumbs/',
};

/** A new address of a stored file, for the kind "image" of its copy in that size; "" if there is none. */
export async function _getFileFromS3(key: Maybe<string>, size = 'original', kind = 'rawimage'): Promise<string> {
  if (!key) return '';
  const path =
    kind === 'image'
      ? `resizedImages/${size}/${key.replace('images/', '')}`
      : key.includes('/')
        ? key
        : (PREFIXES[kind] ?? '') + key;
  return (await mediaAddress(path, true)) ?? '';
}

const pathOf = (key: string, folder: Maybe<string>, prefix: Maybe<string>): string =>
  key.includes('/') ? key : (folder ? `public/${folder}/` : (prefix ?? 'resizedImages/medium/')) + key;

/**
 * The address of a stored file, remembered for as long as it is good. A name lies in a folder of uploads or under a
 * prefix, by default that of medium copies; a key that holds a "/" is a whole path.
 */
export function getMediaUrlFromStorage(
  key: Maybe<string>,
  folder?: Maybe<string>,
  prefix?: Maybe<string>,
  fresh = false,
): Promise<string | null> {
  if (!key) return Promise.resolve(null);
  return mediaAddress(pathOf(key, folder, prefix), fresh);
}

/**
 * The address of a stored picture's copy, once it is known: mostly with the page itself. Rows of lists are used again, so
 * it remembers for which picture.
 */
export function usePictureUrl(key: Maybe<string>, size: string): string | undefined {
  const path = key ? pathOf(key, null, `resizedImages/${size}/`) : '';
  const [found, setFound] = useState<{ path: string; url: string | null }>();
  useEffect(() => {
    if (!path) return;
    let wanted = true;
    void mediaAddress(path).then((url) => {
      if (wanted) setFound({ path, url });
    });
    return () => {
      wanted = false;
    };
  }, [path]);
  return (found?.path === path ? found.url : addressAtHand(path)) ?? undefined;
}

export const getPdfFromStorage = (key: string, fresh = false): Promise<string | null> =>
  mediaAddress(ENV_CONFIG.ebookPrefix + key, fresh);

export const getCoverImageromStorage = (key: string, fresh = false): Promise<string | null> =>
  mediaAddress(ENV_CONFIG.ebookImage + key, fresh);

/** A part of a file's name: without what no system takes, and short enough for all. */
const namePart = (text: string) =>
  [
    ...text
      .replace(/\p{Cf}+/gu, '')
      .replace(/[\\/:*?"<>|\p{Cc}\s]+/gu, ' ')
      .trim(),
  ]
    .slice(0, 60)
    .join('')
    .trimEnd();

/** Saves an e-book on the device. Its name tells what it is, and when it was saved. */
export function downloadPDF(url: string, journal = '', theme = ''): Promise<void> {
  const [, month, day, year] = new Date().toDateString().split(' ');
  return download(url, `file_${month} ${day}, ${year}_${namePart(journal)}_${namePart(theme)}.pdf`);
}
