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

async function print(moments: { title: string; text: string; date?: Date }[], theme = 'linen'): Promise<Letter[][][]> {
  const picture = sharp({ create: { width: 300, height: 300, channels: 3, background: '#3070c0' } });
  await picture.jpeg().toFile(path.join(folder, 'cover'));
  const contents = {
    title: 'Our summer',
    about: '',
    author: 'Ann',
    cover: 'cover',
    moments: moments.map((moment) => ({ date: undefined, ...moment, place: '', author: '', pictures: [] })),
  };
  await press({ folder, theme: themeOf(theme), contents, reader: { language: 'en', timeZone: 'UTC' } });
  const data = new Uint8Array(await readFile(path.join(folder, 'book.pdf')));
  return linesOf(await getDocument({ data, verbosity: VerbosityLevel.ERRORS }).promise);
}

const read = (letters: Letter[]) => letters.map(({ unicode }) => unicode).join('');

it('prints every script where no typefaces are installed', async () => {
  const moments = Object.entries(written).map(([language, words]) => ({
    title: words,
    text: `<p>${language}: ${words}, <b>${words}</b></p>`,
  }));
  const lines = (await print(moments)).flat();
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
  const lines = (await print(sentences.map((text) => ({ title: '', text: `<p>${text.repeat(200)}</p>` })))).flat();
  expect(lines.length).toBeGreaterThan(1000);
  expect(lines.map(read).filter((line) => /^[\s.,?၊။។ៗๆ]/.test(line))).toEqual([]);
});

it('the contents name a moment from the side of its own letters', async () => {
  const lines = (await print([{ title: 'קיץ Summer', text: '' }])).flat().map(read);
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
  const pages = (await print(moments, 'wild-garden')).map((lines) => lines.map(read));
  // The last line is the number of the page.
  expect(pages.map((lines) => lines.at(-2) ?? '').filter((line) => /^\w+ 20\d\d$/.test(line))).toEqual([]);
});
