import { randomInt, randomUUID } from 'node:crypto';

import type { PictureName } from '../art/pictures/index.ts';
import type { Paint } from './wish.ts';
import { subjects, type Subject } from './words/form.ts';
import { words, wordsFor } from './words/index.ts';

/** What fits a journal, by what it is about. */
const fitting: Record<Subject, PictureName[]> = {
  garden: ['gardenYear', 'seedlings'],
  kitchen: ['familyRecipes', 'soup', 'cherryPie'],
  baby: ['babyBook'],
  wedding: ['weddingBook', 'lastDance'],
  birthday: ['birthdayBook', 'balloons'],
  pets: ['petLife', 'asleep'],
  school: ['schoolYear'],
  grandparents: ['grandparents', 'longTable'],
  travel: ['travelDiary', 'oldTown', 'bridge'],
  hiking: ['trails', 'upwards', 'steps'],
  sea: ['lake', 'beam'],
  music: ['piano', 'concert'],
  sport: ['firstRun', 'twelveWeeks'],
  home: ['newHome', 'newPaint'],
  winter: ['winterTree'],
  spring: ['springTree'],
  autumn: ['autumnTree'],
};
const anything: PictureName[] = ['gratitude', 'summerTree', 'moonrise', 'campfire', 'rooftop'];

const letter = '[\\p{L}\\p{M}]';
const holds = (text: string, words: string) => {
  const any = words.replaceAll('*', `${letter}*`).replaceAll(' ', '|').replaceAll('_', ' ');
  return new RegExp(`(?<!${letter})(?:${any})(?!${letter})`, 'iu').test(text);
};

export async function picturesFor(text: string): Promise<PictureName[]> {
  // A word can name something else in another language; a title alone doesn't tell in which it is.
  const own = await wordsFor('', text);
  const spoken = own ? [own] : Object.values(words);
  const subject = subjects.find((one) => spoken.some(({ about }) => about[one] && holds(text, about[one])));
  return subject ? fitting[subject] : anything;
}

/** Draws one of our own pictures anew: no two covers are quite the same. */
export const paintLocally: Paint = async ({ title, description }) => {
  const [{ pictures }, { render }] = await Promise.all([
    import('../art/pictures/index.ts'),
    import('../art/render.ts'),
  ]);
  const choice = await picturesFor(`${title} ${description}`);
  return render(randomUUID(), pictures[choice[randomInt(choice.length)]!], 'jpeg', { tall: 900 });
};
