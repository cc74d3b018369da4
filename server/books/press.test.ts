import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { getDocument, OPS, VerbosityLevel, type PDFDocumentProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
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

interface Letter {
  /** Its place in the typeface, the first of which holds a box for what the face lacks. */
  originalCharCode: number;
  unicode: string;
}

/** The lines of each page, as the letters that are drawn. */
async function linesOf(pdf: PDFDocumentProxy): Promise<Letter[][][]> {
  const pages: Letter[][][] = [];
  for (let at = 1; at <= pdf.numPages; at++) {
    const { fnArray, argsArray } = await (await pdf.getPage(at)).getOperatorList();
    const lines = new Map<number, Letter[]>();
    let height = 0;
    for (const [place, operator] of fnArray.entries()) {
      if (operator === OPS.transform) height = (argsArray[place] as number[])[5]!;
      if (operator !== OPS.showText) continue;
      const [drawn] = argsArray[place] as [(Letter | number)[]];
      const letters = drawn.filter((part) => typeof part === 'object');
      lines.set(height, [...(lines.get(height) ?? []), ...letters]);
    }
    pages.push([...lines.values()]);
  }
  return pages;
}

interface Printed {
  title: string;
  text: string;
  date?: Date;
  pictures?: { name: string; film: boolean }[];
}

async function print(moments: Printed[], theme = 'linen', seconds?: number): Promise<PDFDocumentProxy> {
  const picture = sharp({ create: { width: 300, height: 300, channels: 3, background: '#3070c0' } });
  await picture.jpeg().toFile(path.join(folder, 'cover'));
  const contents = {
    title: 'Our summer',
    about: '',
    author: 'Ann',
    cover: 'cover',
    moments: moments.map((moment) => ({ date: undefined, pictures: [], ...moment, place: '', author: '' })),
  };
  await press({ folder, theme: themeOf(theme), contents, reader: { language: 'en', timeZone: 'UTC' } }, seconds);
  const data = new Uint8Array(await readFile(path.join(folder, 'book.pdf')));
  return getDocument({ data, verbosity: VerbosityLevel.ERRORS }).promise;
}

const read = (letters: Letter[]) => letters.map(({ unicode }) => unicode).join('');

it('prints every script where no typefaces are installed', async () => {
  const moments = Object.entries(written).map(([language, words]) => ({
    title: words,
    text: `<p>${language}: ${words}, <b>${words}</b></p>`,
  }));
  const lines = (await linesOf(await print(moments))).flat();
  expect(lines.length).toBeGreaterThan(moments.length * 2);
  expect(lines.filter((line) => line.some((letter) => letter.originalCharCode === 0)).map(read)).toEqual([]);
});

it('begins no line with a blank or the end of a sentence, also in scripts that write words without blanks', async () => {
  const sentences = [
    'အဘွားက ပုံပြင်တွေ ပြောပြပြီး ကလေးတွေက ရေထဲမှာ ကစားကြတယ်။ ပျော်စရာ, ကောင်းတဲ့နေ့. ',
    'ថ្ងៃនេះយើងទាំងអស់គ្នាបានទៅបឹងជាមួយគ្នា។ ជីដូនបាននិទានរឿងឱ្យយើងស្តាប់ ហើយក្មេងៗបានលេងទឹក។ ',
    'ມື້ນີ້ພວກເຮົາທຸກຄົນໄປທະເລສາບນຳກັນ. ແມ່ຕູ້ເລົ່ານິທານໃຫ້ພວກເຮົາຟັງ, ແລະເດັກນ້ອຍຫຼິ້ນນ້ຳ. ',
    'วันนี้พวกเราทุกคนไปทะเลสาบด้วยกัน คุณย่าเล่านิทานให้เราฟัง และเด็กๆ เล่นน้ำกัน "สนุกมาก" ไหม? ',
  ];
  // Whoever dictates makes one paragraph of everything.
  const moments = sentences.map((text) => ({ title: '', text: `<p>${text.repeat(200)}</p>` }));
  const lines = (await linesOf(await print(moments))).flat();
  expect(lines.length).toBeGreaterThan(1000);
  expect(lines.map(read).filter((line) => /^[\s.,?၊။។ៗๆ]/.test(line))).toEqual([]);
});

it('the contents name a moment from the side of its own letters', async () => {
  const lines = (await linesOf(await print([{ title: 'קיץ Summer', text: '' }]))).flat().map(read);
  const named = lines.filter((line) => line.includes('Summer'));
  expect(named.length).toBe(2);
  // Letters come from left to right.
  expect(named.filter((line) => line.includes('ץיק Summer'))).toEqual([]);
});

it('no month stands at the end of a page of contents without its moments', async () => {
  const moments = Array.from({ length: 150 }, (_, at) => ({
    title: 'The lake',
    text: '',
    date: new Date(Date.UTC(2020, Math.floor(at / 4), 15)),
  }));
  const pages = (await linesOf(await print(moments, 'wild-garden'))).map((lines) => lines.map(read));
  // The last line is the number of the page.
  expect(pages.map((lines) => lines.at(-2) ?? '').filter((line) => /^\w+ 20\d\d$/.test(line))).toEqual([]);
});

it.each(['linen', 'kitchen-table'])('the words of a list leave room for its numbers in %s', async (theme) => {
  const list = `<ol>${'<li>Step</li>'.repeat(101)}</ol>`;
  const pdf = await print([{ title: 'Soup', text: list }], theme);
  const gaps: number[] = [];
  for (let at = 1; at <= pdf.numPages; at++) {
    const { items } = await (await pdf.getPage(at)).getTextContent();
    const places = items.flatMap((item) =>
      'str' in item && item.str.trim() ? [{ text: item.str, x: item.transform[4] as number, width: item.width }] : [],
    );
    for (const [place, { text, x, width }] of places.entries())
      if (/^\d+\.$/.test(text)) gaps.push(places[place + 1]!.x - x - width);
  }
  expect(gaps).toHaveLength(101);
  expect(Math.min(...gaps)).toBeGreaterThan(2);
});

it.each([
  ['before a photo', false],
  ['below a photo', true],
])('no few lines of a long text %s stand alone on its last page', async (_, below) => {
  const photo = [{ name: 'cover', film: false }];
  const moments = Array.from({ length: 60 }, (_, at) => {
    const paragraph = `<p>${'We went along the river. '.repeat([6, 15, 90][at % 3]!)}</p>`;
    const text = paragraph.repeat([14, 6, 1][at % 3]!) + `<p>${'And then home again. '.repeat(at)}</p>`;
    return below
      ? [{ title: 'Day', text, pictures: photo }]
      : [
          { title: 'Day', text },
          { title: '', text: '', pictures: photo },
        ];
  });
  const pages = await linesOf(await print(moments.flat()));
  // After the contents; each page ends with its number.
  const few = pages
    .slice(8)
    .filter((lines) => lines.length > 1 && lines.length < 5 && !lines.some((line) => read(line) === 'Day'));
  expect(few.map((lines) => lines.map(read))).toEqual([]);
});

it('a press that takes too long is never tried again, one that the system ended is', async () => {
  const moments = [{ title: 'Day', text: 'Word '.repeat(100_000) }];
  await expect(print(moments, 'linen', 0.1)).rejects.toMatchObject({ code: 'tooLarge' });
  vi.stubEnv('NODE_OPTIONS', '--import=data:text/javascript,process.kill(process.pid,%22SIGKILL%22)');
  await expect(print(moments)).rejects.toMatchObject({ code: 'unavailable' });
  vi.stubEnv('NODE_OPTIONS', undefined);
});
