import type { ImagePickerAsset } from 'expo-image-picker';
import { beforeEach, expect, test, vi } from 'vitest';

import { lookAtPicture } from '../../device/contents';
import { openLibrary } from '../../device/library';
import { toasts } from '../../messages/toast.ts';
import { cropRequests } from '../crop/cropping.ts';
import type { Frame } from '../crop/frame.ts';
import {
  forWindows,
  multiMediaPicker,
  multipleMediaPicker,
  openCropperWithImage,
  singleImagepicker,
  type CropResult,
  type PickedMedia,
} from './pick.ts';

vi.mock('../../device/preloadPicture', () => ({ preloadPicture: () => Promise.resolve() }));
vi.mock('expo-image-picker', () => ({
  launchCameraAsync: vi.fn(),
  VideoExportPreset: {},
  UIImagePickerControllerQualityType: {},
}));
vi.mock('expo-document-picker', () => ({}));
vi.mock('../../device/library', () => ({ openLibrary: vi.fn() }));
/** A file begins as its name says it does. */
vi.mock('../../device/contents', () => ({
  beginningOf: (uri: string) => {
    const beginnings = {
      jpg: '\xff\xd8\xff',
      heic: '\0\0\0\x18ftypheic',
      mp4: '\0\0\0\x18ftypisom',
      txt: 'Dear diary',
    };
    const text = beginnings[uri.split('.').at(-1) as keyof typeof beginnings];
    return Promise.resolve(Uint8Array.from(text, (letter) => letter.charCodeAt(0)));
  },
  lookAtPicture: vi.fn(() => Promise.resolve({})),
  lengthOf: () => Promise.resolve(900_000),
}));

/** Every picture is 4000 by 3000 pixels; what was done to it stands in the address of the result. */
vi.mock('expo-image-manipulator', () => {
  const drawn = (steps: string[], width: number, height: number): object => ({
    width,
    height,
    crop: (part: { originX: number; originY: number; width: number; height: number }) =>
      drawn([...steps, `crop ${part.originX} ${part.originY}`], part.width, part.height),
    resize: (size: { width: number; height: number }) => drawn(steps, size.width, size.height),
    renderAsync: () => Promise.resolve(drawn(steps, width, height)),
    saveAsync: () => Promise.resolve({ uri: `file:///${steps.join()}`, width, height }),
    release: () => undefined,
  });
  return { SaveFormat: {}, ImageManipulator: { manipulate: () => drawn([], 4000, 3000) } };
});

const photo = (fileName: string, type: 'image' | 'video' = 'image'): ImagePickerAsset => ({
  uri: `file:///cache/${fileName}`,
  fileName,
  type,
  width: 4000,
  height: 3000,
});
const library = (...assets: ImagePickerAsset[]) =>
  vi
    .mocked(openLibrary)
    .mockResolvedValue(assets.length ? { canceled: false, assets } : { canceled: true, assets: null });
const settled = () => new Promise((resolve) => setTimeout(resolve, 20));

/** Answers the next wish to cut a picture, as a person would. */
const choose = (frame: Frame | null) =>
  vi.waitFor(() => {
    const [request] = cropRequests.get();
    if (!request) throw new Error('nobody asked');
    if (frame) void request.onChoose(frame);
    request.settle(frame);
  });

beforeEach(() => cropRequests.reset());

test('who cancels has picked nothing, in the library as in the cropper', async () => {
  const callback = vi.fn();
  library();
  void singleImagepicker(callback);
  await settled();
  library(photo('a.jpg'));
  void singleImagepicker(callback, true);
  await choose(null);
  await settled();
  expect(callback).not.toHaveBeenCalled();
});

test('a picked file has a name of its own to be stored under', async () => {
  library(photo('IMG_0001.jpg'));
  const pickOne = () => new Promise<PickedMedia>((resolve) => void singleImagepicker(resolve));
  const [first, second] = [await pickOne(), await pickOne()];
  expect(first).toMatchObject({ path: 'file:///cache/IMG_0001.jpg', filename: 'IMG_0001.jpg', mime: 'image/jpeg' });
  expect(first.objectName).toMatch(/^[\w-]{36}\.jpg$/);
  expect(first.objectName).not.toBe(second.objectName);
});

test('what a file holds counts, not its name; what cannot be used is told by name, and the rest is taken', async () => {
  const named = (file: ImagePickerAsset, fileName: string) => ({ ...file, fileName });
  vi.mocked(lookAtPicture).mockResolvedValueOnce(null);
  library(photo('torn.jpg'), named(photo('a.txt'), 'letter.jpg'), named(photo('b.heic'), 'beach'));
  const picked = await new Promise<PickedMedia[]>((resolve) => void multipleMediaPicker(resolve));
  expect(picked).toMatchObject([{ filename: 'beach', mime: 'image/heic' }]);
  expect(toasts.get()).toMatchObject({ type: 'error', text1: "'torn.jpg, letter.jpg' can't be used" });

  const callback = vi.fn();
  library(photo('film.mp4'));
  void singleImagepicker(callback);
  await settled();
  expect(callback).not.toHaveBeenCalled();
  expect(toasts.get()).toMatchObject({ text1: "'film.mp4' can't be used" });
});

test('a library may say that it gives no more than four; what it gives is taken', async () => {
  const names = Array.from({ length: 10 }, (_, number) => `${number}.jpg`);
  library(...names.map((name) => photo(name)));
  const picked = await new Promise<PickedMedia[]>((resolve) => void multipleMediaPicker(resolve));
  expect(picked.map(({ filename }) => filename)).toEqual(names);
  expect(vi.mocked(openLibrary).mock.lastCall?.[0]).toMatchObject({ selectionLimit: 4 });
});

test.each([
  ['scan.jpg', 60, "'scan.jpg' is too large", 'Photos can be up to 60 MB.'],
  ['film.mp4', 1000, "'film.mp4' is too large", 'Videos can be up to 1000 MB.'],
])('%s is refused at once above %i MB, and the others are taken', async (name, limit, text1, text2) => {
  const sized = (fileName: string, fileSize: number) => ({ ...photo(fileName), fileSize });
  library(sized(name, limit * 1e6 + 1), sized(`other ${name}`, limit * 1e6));
  const picked = await new Promise<PickedMedia[]>((resolve) => void multipleMediaPicker(resolve));
  expect(picked.map(({ filename }) => filename)).toEqual([`other ${name}`]);
  expect(toasts.get()).toMatchObject({ type: 'error', text1, text2 });
});

test("a phone's photo becomes as large as a window, and its size is what is left of it", async () => {
  const taken = { path: 'a.heic', filename: 'a.heic', mime: 'image/heic', objectName: 'a', size: 5_000_000 };
  expect(await forWindows({ ...taken, width: 4000, height: 3000 })).toMatchObject({
    filename: 'a.jpg',
    size: 900_000,
    width: 2560,
    height: 1920,
  });
  expect(await forWindows(taken)).toBe(taken);
});

test('pictures are cut where that was asked for, videos never', async () => {
  library(photo('a.mp4', 'video'));
  const film = await new Promise<PickedMedia>((resolve) => void multiMediaPicker(resolve, 'image', true));
  expect(film.filename).toBe('a.mp4');
  library(photo('a.jpg'));
  const cutting = new Promise<PickedMedia>((resolve) => void singleImagepicker(resolve, true));
  await choose({ x: 0.5, y: 0, width: 0.5, height: 0.5 });
  expect(await cutting).toMatchObject({ path: 'file:///crop 2000 0', width: 1536, height: 1152, mime: 'image/jpeg' });
});

test('the cropper tells how it went, and keeps to a given size', async () => {
  const open = (...size: number[]) =>
    new Promise<CropResult>(
      (resolve) => void openCropperWithImage('file:///a.jpg', resolve, ...(size as [number, number])),
    );
  const free = open();
  await choose({ x: 0, y: 0.1, width: 1, height: 0.9 });
  expect(await free).toMatchObject({
    success: true,
    croppedImage: { path: 'file:///crop 0 300', width: 4000, height: 2700 },
  });

  const fixed = open(500, 1000);
  await vi.waitFor(() => expect(cropRequests.get()[0]?.ratio).toBe(2));
  await choose({ x: 0, y: 0, width: 1, height: 0.667 });
  expect(await fixed).toMatchObject({ success: true, croppedImage: { width: 1000, height: 500 } });

  const cancelled = open();
  await choose(null);
  expect(await cancelled).toMatchObject({ success: false });
});
