import { createRequire } from 'node:module';
import path from 'node:path';

import type { Theme } from '../art/ebooks.ts';

/** The letters of the books. They come along as packages, and each book holds those that it needs. */

interface Face {
  face: string;
  /** Against other faces of the same size. */
  size: number;
  weight?: number;
}

const text: Face = { face: 'Gentium Book Plus', size: 11.6 };
const plain: Face = { face: 'Nunito Sans', size: 10.4 };

/** Titles, words and notes. */
const faces: Record<Theme['headings'] | 'hand', { titles: Face; words: Face; notes: Face }> = {
  serif: { titles: { ...text, size: 1.08, weight: 700 }, words: text, notes: { ...plain, size: 1 } },
  sans: { titles: { ...plain, size: 1, weight: 800 }, words: plain, notes: { ...plain, size: 1 } },
  rounded: { titles: { face: 'Baloo 2', size: 1.08, weight: 700 }, words: plain, notes: { ...plain, size: 1 } },
  fine: { titles: { face: 'Cormorant Garamond', size: 1.3, weight: 600 }, words: text, notes: { ...text, size: 1.05 } },
  hand: { titles: { face: 'Baloo 2', size: 1.08, weight: 700 }, words: plain, notes: { face: 'Caveat', size: 1.5 } },
};

/** The handwriting knows no other letters; those of other faces would stand there much too large. */
const isWritable = (text: string) => !/(?![\p{Script=Latin}\p{Script=Cyrillic}])\p{L}/u.test(text);

/** The faces of a theme; `notes` are dates, places and names as they stand in the book. */
export const facesOf = ({ prints, headings }: Theme, notes: string) =>
  prints ? { ...faces.hand, ...(!isWritable(notes) && { notes: { ...plain, size: 1 } }) } : faces[headings];

/** What the faces of the themes lack, each for the scripts that it draws best. */
const others = {
  'gentium-book-plus': 'Gentium Book Plus',
  // Its dots belong to their letters, so that readers find words in the book and copy them.
  amiri: 'Amiri',
  'noto-serif-hebrew': 'Noto Serif Hebrew',
  'noto-sans-thaana': 'Noto Sans Thaana',
  'noto-sans-armenian': 'Noto Sans Armenian',
  'noto-sans-georgian': 'Noto Sans Georgian',
  'biz-udpmincho': 'BIZ UDPMincho',
  'nanum-myeongjo': 'NanumMyeongjo',
  'zcool-xiaowei': 'ZCOOL XiaoWei',
  'noto-sans-devanagari': 'Noto Sans Devanagari',
  'noto-sans-bengali': 'Noto Sans Bengali',
  'noto-sans-gujarati': 'Noto Sans Gujarati',
  'noto-sans-gurmukhi': 'Noto Sans Gurmukhi',
  'noto-sans-oriya': 'Noto Sans Oriya',
  'noto-sans-tamil': 'Noto Sans Tamil',
  'noto-sans-telugu': 'Noto Sans Telugu',
  'noto-sans-kannada': 'Noto Sans Kannada',
  'noto-sans-malayalam': 'Noto Sans Malayalam',
  'noto-sans-sinhala': 'Noto Sans Sinhala',
  'noto-sans-thai': 'Noto Sans Thai',
  'noto-sans-lao': 'Noto Sans Lao',
  'noto-sans-myanmar': 'Noto Sans Myanmar',
  'noto-sans-khmer': 'Noto Sans Khmer',
  'noto-serif-tibetan': 'Noto Serif Tibetan',
  'noto-sans-ethiopic': 'Noto Sans Ethiopic',
};

/** The Japanese face has but half of the Chinese letters, and words in two faces look torn. */
export function otherFaces(text: string): string[] {
  const isChinese = /\p{Script=Han}/u.test(text) && !/[\p{Script=Hiragana}\p{Script=Katakana}]/u.test(text);
  const names = Object.values(others);
  return isChinese ? [others['zcool-xiaowei'], ...names] : names;
}

const packages = createRequire(import.meta.url);

/** Where the faces lie. */
export const faceFolders = (): string[] =>
  [...Object.keys(others), 'nunito-sans', 'baloo-2', 'cormorant-garamond', 'caveat', 'noto-color-emoji'].map((name) =>
    path.dirname(packages.resolve(`@expo-google-fonts/${name}/package.json`)),
  );
