import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { getDocument, OPS, VerbosityLevel } from 'pdfjs-dist/legacy/build/pdf.mjs';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';

import { press } from './make.ts';
import { themeOf } from './themes.ts';

let folder: string;

beforeAll(async () => {
  folder = await mkdtemp(path.join(tmpdir(), 'press-'));
  // A machine without typefaces of its own.
  const settings = path.join(folder, 'fonts.conf');
  await writeFile(settings, `<fontconfig><dir>${folder}</dir></fontconfig>`);
  vi.stubEnv('FONTCONFIG_FILE', settings);
});
afterAll(async () => {
  vi.unstubAllEnvs();
  await rm(folder, { recursive: true });
});

/** "Our summer" and the like. */
const written = {
  Amharic: 'የእኛ በጋ',
  Arabic: 'صيفنا',
  Armenian: 'Մեր ամառը',
  Bengali: 'আমাদের গ্রীষ্ম',
  Burmese: 'ကျွန်ုပ်တို့၏ နွေရာသီ',
  Chinese: '我们的夏天',
  Dhivehi: 'ދިވެހި',
  Georgian: 'ჩვენი ზაფხული',
  Greek: 'Το καλοκαίρι μας',
  Gujarati: 'આપણો ઉનાળો',
  Hebrew: 'הקיץ שלנו',
  Hindi: 'हमारी गर्मियाँ',
  Japanese: 'わたしたちの夏',
  Kannada: 'ನಮ್ಮ ಬೇಸಿಗೆ',
  Khmer: 'រដូវក្តៅរបស់យើង',
  Korean: '우리의 여름',
  Lao: 'ລະດູຮ້ອນຂອງພວກເຮົາ',
  Malayalam: 'നമ്മുടെ വേനൽ',
  Odia: 'ଆମର ଗ୍ରୀଷ୍ମ',
  Punjabi: 'ਸਾਡੀ ਗਰਮੀ',
  Russian: 'Наше лето',
  Sinhala: 'අපේ ශ්‍රී ලංකාව',
  Tamil: 'எங்கள் கோடை',
  Telugu: 'మా వేసవి',
  Thai: 'ฤดูร้อนของเรา',
  Tibetan: 'དབྱར་ཁ',
  Vietnamese: 'Mùa hè của chúng tôi',
};

/** A letter, or the room between two of them. */
type Drawn = { originalCharCode: number } | number;
const isBox = (drawn: Drawn) => typeof drawn === 'object' && drawn.originalCharCode === 0;

/** The words of the pages on which a letter stands as a box, since no typeface has it. */
async function pagesWithBoxes(file: string): Promise<string[]> {
  const data = new Uint8Array(await readFile(file));
  const pdf = await getDocument({ data, verbosity: VerbosityLevel.ERRORS }).promise;
  const found: string[] = [];
  for (let at = 1; at <= pdf.numPages; at++) {
    const page = await pdf.getPage(at);
    const { fnArray, argsArray } = await page.getOperatorList();
    const drawn = (argsArray as [Drawn[]][]).filter((_, place) => fnArray[place] === OPS.showText);
    if (!drawn.some(([letters]) => letters.some(isBox))) continue;
    const { items } = await page.getTextContent();
    found.push(items.map((item) => ('str' in item ? item.str : '')).join(' '));
  }
  return found;
}

it('prints every script where no typefaces are installed', async () => {
  const picture = sharp({ create: { width: 300, height: 300, channels: 3, background: '#3070c0' } });
  await picture.jpeg().toFile(path.join(folder, 'cover'));
  const moments = Object.entries(written).map(([language, words]) => ({
    title: words,
    text: `<p>${language}: ${words}, <b>${words}</b></p>`,
    date: undefined,
    place: words,
    author: '',
    pictures: [],
  }));
  const contents = { title: 'Our summer', about: '', author: 'Ann', cover: 'cover', moments };
  const reader = { language: 'en', timeZone: 'UTC' };
  await press({ folder, theme: themeOf('linen'), contents, reader });
  expect(await pagesWithBoxes(path.join(folder, 'book.pdf'))).toEqual([]);
});
