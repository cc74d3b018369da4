import { largestFiles, sizes, type Size } from '../../schema/media.ts';
import { badInput, Refusal } from '../errors.ts';

const MB = 1024 * 1024;

interface Folder {
  /** Where the store keeps what is uploaded into the folder. */
  path: string;
  limit: number;
  /** Only pictures are taken, and people see their resized copies. */
  pictures?: true;
}

/** The folders into which people upload. */
export const folders = {
  images: { path: 'public/images/', limit: largestFiles.image, pictures: true },
  video: { path: 'public/video/', limit: largestFiles.video },
  'video-thumbs': { path: 'public/video-thumbs/', limit: 5 * MB, pictures: true },
  audio: { path: 'public/audio/', limit: largestFiles.sound },
  // Both words mean a recording, and readers use either for the same file.
  sound: { path: 'public/audio/', limit: largestFiles.sound },
  'img-to-text': { path: 'public/img-to-text/', limit: 60 * MB, pictures: true },
  'teams-import': { path: 'public/teams-import/', limit: 10 * MB },
  'chat-assets': { path: 'public/chat-assets/', limit: 100 * MB },
} as const satisfies Record<string, Folder>;

export type FolderName = keyof typeof folders;

export const isFolder = (name: string): name is FolderName => Object.hasOwn(folders, name);

/** Names are drawn at random when a file is picked; anything that looks like a path is not one. */
export function checkName(name: unknown): string {
  if (typeof name !== 'string' || !/^[\w-][\w.-]{0,250}$/.test(name))
    throw badInput('this is not the name of a stored file');
  return name;
}

export const copyPath = (size: Size, name: string) => `resizedImages/${size}/${name}`;

const stillEnding = '_2.jpeg';

/** A video's still goes by the video's name: "trip.mp4" has "trip_2.jpeg". */
export const stillOf = (name: string) => (name.endsWith(stillEnding) ? name : `${name.split('.')[0]}${stillEnding}`);

/** The part of a still's name that comes from its video. */
export const videoOf = (still: string) => still.slice(0, -stillEnding.length);

export interface Place {
  path: string;
  /** The name that records hold: for a still that of its video. */
  name: string;
  /** Set for resized copies, which come from the picture of the same name. */
  size?: Size;
}

/** Where finished books lie, and the pictures that stand for them. */
export const books = 'ebookDistro/';
export const bookCovers = 'ebookImage/';
/** Keys may name the folder with its level or without. */
const readable = new Map<string, string>([
  ...Object.entries(folders).map(([name, { path }]) => [`public/${name}/`, path] as const),
  ...Object.entries(folders).map(([name, { path }]) => [`${name}/`, path] as const),
  ...[books, bookCovers].map((path) => [path, path] as const),
]);

/** Where a path leads that somebody asked for, made anew from known folders and a checked name. */
export function placeOf(asked: string): Place {
  const cut = asked.lastIndexOf('/') + 1;
  const folder = asked.slice(0, cut);
  const name = checkName(asked.slice(cut));
  const size = /^resizedImages\/(\w+)\/$/.exec(folder)?.[1];
  if (size && Object.hasOwn(sizes, size)) return { path: copyPath(size as Size, name), name, size: size as Size };
  const path = readable.get(folder);
  if (!path) throw new Refusal('notFound', 'there is no such folder');
  return { path: path + (path === folders['video-thumbs'].path ? stillOf(name) : name), name };
}

/** What browsers may open; everything else is only handed out as a download. */
const types: Record<string, string> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  webp: 'image/webp',
  avif: 'image/avif',
  heic: 'image/heic',
  heif: 'image/heif',
  tif: 'image/tiff',
  tiff: 'image/tiff',
  mp4: 'video/mp4',
  m4v: 'video/mp4',
  // Browsers play these, but refuse them by their own name.
  mov: 'video/mp4',
  webm: 'video/webm',
  ogv: 'video/ogg',
  mp3: 'audio/mpeg',
  m4a: 'audio/mp4',
  aac: 'audio/aac',
  wav: 'audio/wav',
  ogg: 'audio/ogg',
  oga: 'audio/ogg',
  opus: 'audio/ogg',
  pdf: 'application/pdf',
};

export const typeOf = ({ name, size }: Place): string | undefined =>
  size ? 'image/webp' : types[name.slice(name.lastIndexOf('.') + 1).toLowerCase()];
