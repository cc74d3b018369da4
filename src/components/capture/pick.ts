import { ImageManipulator, SaveFormat, type ImageRef } from 'expo-image-manipulator';
import {
  requestCameraPermissionsAsync,
  UIImagePickerControllerQualityType,
  VideoExportPreset,
  type ImagePickerAsset,
  type ImagePickerOptions,
} from 'expo-image-picker';

import { largestFiles } from '../../../schema/media.ts';
import { mediaNameHelper } from '../../api/media.ts';
import { RequestFailure } from '../../cloud/request.ts';
import { openCamera } from '../../device/camera.ts';
import { beginningOf, lengthOf, lookAtPicture, type Size } from '../../device/contents';
import { openDocuments, openFiles } from '../../device/documents.ts';
import { fillClear } from '../../device/fillClear';
import { largestFile } from '../../device/largestFile';
import { openLibrary } from '../../device/library';
import { photoFacts } from '../../device/photoFacts';
import type { PhotoFacts } from '../../device/photoTags.ts';
import { preloadPicture } from '../../device/preloadPicture';
import { fillText } from '../../i18n/fillText.ts';
import { Strings } from '../../i18n/index.ts';
import { getMIMEfromContent } from '../../lib/mime.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { tellDenied } from '../../messages/tellDenied.ts';
import { showToast } from '../../messages/toast.ts';
import { createStore, useStore } from '../../state/store.ts';
import { chooseFrame } from '../crop/cropping.ts';
import type { Frame } from '../crop/frame.ts';

/** A file that somebody picked, took or cut, wherever it came from. */
export interface PickedMedia {
  /** Where it lies on this device. */
  path: string;
  filename: string;
  mime: string;
  /** The name under which it is stored, drawn for it alone. */
  objectName: string;
  size?: number | undefined;
  width?: number;
  height?: number;
  /** When and where it was taken, if that was asked for. */
  exif?: PhotoFacts;
}

export type CropResult = { success: true; croppedImage: PickedMedia } | { success: false; error: unknown };

type Callback<Picked = PickedMedia> = ((picked: Picked) => void) | undefined;

const kindOf = (mime: string) => (mime.startsWith('video') ? 'video' : mime.startsWith('audio') ? 'audio' : 'image');

const nameOf = (path: string, name: string | null | undefined) => name || path.slice(path.lastIndexOf('/') + 1);

const named = (path: string, name: string | null | undefined, mime: string) => {
  const filename = nameOf(path, name);
  return { path, filename, mime, objectName: mediaNameHelper(filename, kindOf(mime)) };
};

/** Waits for the person and hands over what they picked. Who cancels has picked nothing, and needs no message. */
function hand<Picked>(picking: Promise<Picked | undefined>, callback: Callback<Picked>): Promise<void> {
  return picking.then((picked) => {
    if (picked !== undefined) callback?.(picked);
  }, showFailure);
}

async function saved(picture: ImageRef, name: string, compress = 1): Promise<PickedMedia> {
  fillClear(picture);
  const { uri, width, height } = await picture.saveAsync({ format: SaveFormat.JPEG, compress });
  picture.release();
  return { ...named(uri, name.replace(/\.\w+$/, '.jpg'), 'image/jpeg'), width, height };
}

/** Lets the person cut a picture. `ratio` fixes its shape, and `fit` says how large the result is. */
async function cut(path: string, fit: (part: Size) => Size, ratio?: number): Promise<PickedMedia | undefined> {
  // Opened while the person is choosing, since large photos take a while.
  const opening = ImageManipulator.manipulate(path, { maxWidth: 4096, maxHeight: 4096 }).renderAsync();
  opening.catch(() => undefined);
  const cutOut = async (frame: Frame): Promise<PickedMedia> => {
    const whole = await opening;
    const place = {
      originX: Math.floor(frame.x * whole.width),
      originY: Math.floor(frame.y * whole.height),
      width: Math.max(1, Math.floor(frame.width * whole.width)),
      height: Math.max(1, Math.floor(frame.height * whole.height)),
    };
    const picture = await ImageManipulator.manipulate(whole).crop(place).resize(fit(place)).renderAsync();
    whole.release();
    const part = await saved(picture, 'cropped.jpg');
    await preloadPicture(part.path);
    return part;
  };
  let cutting: Promise<PickedMedia> | undefined;
  let hand = (_part: PickedMedia) => {};
  // The part is in its place while the whole picture still glides away.
  const atOnce = new Promise<PickedMedia>((resolve) => (hand = resolve));
  const onChoose = (frame: Frame) => {
    cutting = cutOut(frame);
    return cutting.then(hand, () => undefined);
  };
  const later = chooseFrame({ uri: path, ratio, onChoose }).then((chosen) => (chosen ? cutting : undefined));
  return Promise.race([atOnce, later]);
}

/** The longer side of a picture that fills a window. */
const windowSide = 2560;

/** Pictures for covers and profiles need no more. */
const SIDE = 1536;
const intoSquare = ({ width, height }: Size): Size => {
  const scale = Math.min(1, SIDE / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
};

const places = { library: openLibrary, camera: openCamera, documents: openDocuments };

interface Wish {
  from?: keyof typeof places;
  kinds?: ('images' | 'videos')[];
  most?: number;
  /** Lets the person cut it: as they like, or "square" for a round place, which shows no more. */
  crop?: unknown;
  exif?: unknown;
}

/** How many picks are being read: large photos take a while, and nothing should be saved without them. */
const ReadingContext = createStore(0, (count, more: number) => count + more);
export const useReading = (): boolean => useStore(ReadingContext, (count) => count > 0);

/** The most bytes that a picked file may have. New films are as large as they are, but some phones can't handle old ones. */
const limitOf = (type: 'video' | 'image', from: Wish['from']) =>
  Math.min(largestFiles[type], from === 'camera' ? Infinity : largestFile);

/** Why a file isn't taken: it can't be used, or it is a photo or video that is too large. */
type Refused = 'unusable' | 'image' | 'video';

/** Reads a picked file by what it holds, since its name may promise anything. */
async function read(asset: ImagePickerAsset, { kinds, exif, from }: Wish): Promise<PickedMedia | Refused> {
  const { uri, fileName, fileSize, width, height } = asset;
  const mime = getMIMEfromContent(await beginningOf(uri, 200));
  if (!mime || !kinds!.some((kind) => kind.startsWith(kindOf(mime)))) return 'unusable';
  const type = mime.startsWith('video') ? 'video' : 'image';
  if ((fileSize ?? 0) > limitOf(type, from)) return type;
  // Not every browser shows the photos of iPhones, but the server does.
  const shows = type === 'image' && !/heic|avif|tiff/.test(mime);
  const found = shows ? await lookAtPicture(uri) : {};
  if (!found) return 'unusable';
  return {
    ...named(uri, fileName, mime),
    size: fileSize,
    width,
    height,
    ...found,
    ...(exif ? { exif: await photoFacts({ ...asset, type }) } : {}),
  };
}

const tellTooLarge = (name: string, text: 'videoOverMb' | 'photoOverMb', limit: number) =>
  showToast({
    type: 'error',
    text1: fillText(Strings.fileTooLarge, { '{name}': name }),
    text2: fillText(Strings[text], { '{size}': limit / 1_000_000 }),
  });

/** Reads what can be used. The other files are told by name at once, before anything is made of them. */
async function readAll(assets: readonly ImagePickerAsset[], wish: Wish): Promise<PickedMedia[]> {
  ReadingContext.dispatch(1);
  const files = await Promise.all(assets.map((asset) => read(asset, wish))).finally(() => ReadingContext.dispatch(-1));
  for (const why of ['unusable', 'image', 'video'] as const) {
    const refused = assets.filter((_, place) => files[place] === why);
    const about = refused.map(({ uri, fileName }) => nameOf(uri, fileName)).join(', ');
    if (!about) continue;
    if (why === 'unusable') showFailure(new RequestFailure('fileUnusable', 'no picture', { about }));
    else tellTooLarge(about, why === 'video' ? 'videoOverMb' : 'photoOverMb', limitOf(why, wish.from));
  }
  return files.filter((file) => typeof file !== 'string');
}

async function pick({
  from = 'library',
  kinds = ['images'],
  most = 1,
  crop,
  exif,
}: Wish): Promise<PickedMedia[] | undefined> {
  const options: ImagePickerOptions = {
    mediaTypes: kinds,
    exif: Boolean(exif),
    allowsMultipleSelection: most > 1,
    selectionLimit: most,
    // Phones film in a form that many browsers can't play.
    videoExportPreset: kinds.includes('images') ? VideoExportPreset.H264_1920x1080 : VideoExportPreset.H264_960x540,
    videoQuality: UIImagePickerControllerQualityType.IFrame960x540,
  };
  if (from === 'camera' && !(await requestCameraPermissionsAsync()).granted) {
    const { permissionDeninedAlert, cameraPermissinDenied, noSmall, yesSmall } = Strings;
    await tellDenied(permissionDeninedAlert, cameraPermissinDenied, [noSmall, yesSmall]);
    return undefined;
  }
  const { assets } = await places[from](options);
  // A phone's library says how many it gives; everything that was picked is taken.
  const picked = await readAll(assets ?? [], { kinds, exif, from });
  const [first] = picked;
  if (!first) return undefined;
  // What this device can't show, it can't cut either.
  if (!crop || most > 1 || first.mime.startsWith('video') || !first.width) return picked;
  const cropped = await cut(first.path, intoSquare, crop === 'square' ? 1 : undefined);
  return cropped && [{ ...first, ...cropped }];
}

const pickOne = async (wish: Wish) => (await pick(wish))?.[0];

const both: Wish['kinds'] = ['images', 'videos'];

/** A photo from the library, cut by the person if `crop` is set. */
export const singleImagepicker = (callback?: Callback, crop?: unknown, exif?: unknown): Promise<void> =>
  hand(pickOne({ crop, exif }), callback);

/** A new photo, cut by the person if `crop` is set. */
export const imageFromCamera = (callback?: Callback, crop?: unknown, exif?: unknown): Promise<void> =>
  hand(pickOne({ from: 'camera', crop, exif }), callback);

export const openPickerCamera = imageFromCamera;

/** A photo or a video from the library. */
export const multiMediaPicker = (callback?: Callback, kind?: string, crop?: unknown, exif?: unknown): Promise<void> =>
  hand(pickOne({ kinds: both, crop: crop && kind !== 'video', exif }), callback);

/** Several photos and videos from the library; a phone's gives up to four. */
export const multipleMediaPicker = (callback?: Callback<PickedMedia[]>, exif?: unknown): Promise<void> =>
  hand(pick({ kinds: both, most: 4, exif }), callback);

export const chatMediaPicker = (callback?: Callback): Promise<void> => hand(pickOne({ kinds: both }), callback);

/** A new video. */
export const openPickerVideo = (callback?: Callback): Promise<void> =>
  hand(pickOne({ from: 'camera', kinds: ['videos'], exif: true }), callback);

async function pickFile(): Promise<PickedMedia | undefined> {
  const [file] = await openFiles();
  return file && { ...named(file.uri, file.name, file.mimeType || 'application/octet-stream'), size: file.size };
}

/** Any file. */
export const filePicker = (callback: Callback): Promise<void> => hand(pickFile(), callback);
/** A picture or video, by its place among the files. */
export const singleImageFilePicker = (callback: Callback): Promise<void> =>
  hand(pickOne({ from: 'documents', kinds: both }), callback);
export const multipleFilePicker = (callback: Callback<PickedMedia[]>, exif?: unknown): Promise<void> =>
  hand(pick({ from: 'documents', kinds: both, most: Infinity, exif }), callback);

/** A picture turned to the right by a quarter. */
export async function turnPicture(path: string): Promise<PickedMedia> {
  const picture = await ImageManipulator.manipulate(path, { maxWidth: 4096, maxHeight: 4096 }).rotate(90).renderAsync();
  return saved(picture, 'turned.jpg');
}

/** Lets the person cut a picture; with a height and width, to just that size. */
export function openCropperWithImage(
  path: string,
  callback?: (result: CropResult) => void,
  height?: number,
  width?: number,
): Promise<void> {
  const size = height && width ? { height, width } : undefined;
  return cut(path, (part) => size ?? part, size && size.width / size.height).then(
    (croppedImage) =>
      callback?.(croppedImage ? { success: true, croppedImage } : { success: false, error: new Error('cancelled') }),
    (error: unknown) => callback?.({ success: false, error }),
  );
}

/** A picked photo as large as a window can be, since phones take them several times larger. */
export async function forWindows(photo: PickedMedia): Promise<PickedMedia> {
  const { path, filename, width = 0, height = 0 } = photo;
  // The server makes it smaller where this device can't read it.
  if (!width || !height) return photo;
  const scale = Math.min(1, windowSide / Math.max(width, height));
  const size = { width: Math.round(width * scale), height: Math.round(height * scale) };
  const picture = await ImageManipulator.manipulate(path).resize(size).renderAsync();
  const small = await saved(picture, filename, 0.8);
  return { ...small, size: await lengthOf(small.path) };
}

/** Hands over the part of a picture that the person cuts out, if they do. */
export const cropPicture = (path: string, callback: Callback): Promise<void> =>
  hand(
    cut(path, (part) => part),
    callback,
  );
