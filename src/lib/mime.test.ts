/*
 * Gives the first bytes of real and made-up files to `getMIMEfromContent` and expects a type, or
 * false where nothing fits. The two real files are read by relative paths, so the tests have to
 * run from the root of the project.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { getMIMEfromContent } from './mime.ts';

const letters = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0));

test.each([
  ['a photo of an iPhone', readFileSync('server/media/sample.heic'), 'image/heic'],
  ['a drawing', readFileSync('docs/narevo.png'), 'image/png'],
  ['a photo', letters('\xff\xd8\xff\xe1\0\x10Exif'), 'image/jpeg'],
  ['a film of an iPhone', letters('\0\0\0\x14ftypqt  '), 'video/quicktime'],
  ['a film of an Android phone', letters('\0\0\0\x18ftypmp42'), 'video/mp4'],
  ['a recording of a phone', letters('\0\0\0\x1cftypM4A '), 'audio/mp4'],
  ['a text that is called a photo', letters('Dear diary'), false],
  ['an empty file', letters(''), false],
])('%s is known by how it begins', (_, content, type) => {
  // The longest beginning that is looked for takes 189 bytes, so 200 are enough.
  expect(getMIMEfromContent(content.subarray(0, 200))).toBe(type);
});
