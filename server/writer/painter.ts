import { randomInt, randomUUID } from 'node:crypto';

import type { PictureName } from '../art/pictures/index.ts';
import type { Paint } from './index.ts';

/** What a journal may be about, by words in its title and description ("*" ends in anything), and the pictures for it. */
const subjects: [words: string, ...PictureName[]][] = [
  ['garden* plant* vegetable* flower* jardin* potager* fleur* גינה גינת צמחים פרחים', 'gardenYear', 'seedlings'],
  ['recipe* cook* kitchen* bak* food recette* cuisin* מתכון מתכונים מטבח אוכל', 'familyRecipes', 'soup', 'cherryPie'],
  ['baby babies bébé* naissance תינוק תינוקת לידה', 'babyBook'],
  ['wedding* marriage mariage* חתונה חתונת', 'weddingBook', 'lastDance'],
  ['birthday* anniversaire* הולדת', 'birthdayBook', 'balloons'],
  ['dog* cat cats pet pets puppy kitten* chien* chat chats chaton* כלב כלבה חתול חתולה', 'petLife', 'asleep'],
  ['school* class* universit* école* בית־ספר כיתה כיתת לימודים', 'schoolYear'],
  ['grand* סבא סבתא', 'grandparents', 'longTable'],
  [
    'travel* trip* journey* holiday* vacation* voyage* vacances טיול טיולים מסע חופשה',
    'travelDiary',
    'oldTown',
    'bridge',
  ],
  ['hik* mountain* trail* walk* montagne* randonnée* הר הרים הליכה', 'trails', 'upwards', 'steps'],
  ['sea lake* beach* island* mer plage* lac île ים אגם חוף', 'lake', 'beam'],
  ['music piano* guitar* song* musique chanson* מוזיקה פסנתר שירים', 'piano', 'concert'],
  ['run running runner* marathon* sport* course* ריצה ספורט', 'firstRun', 'twelveWeeks'],
  ['house* home* renovat* maison* בית דירה', 'newHome', 'newPaint'],
  ['winter* snow* hiver neige חורף שלג', 'winterTree'],
  ['spring printemps אביב', 'springTree'],
  ['autumn* automne סתיו', 'autumnTree'],
];
const anything: PictureName[] = ['gratitude', 'summerTree', 'moonrise', 'campfire', 'rooftop'];

const holds = (text: string, words: string) =>
  new RegExp(`(?<!\\p{L})(?:${words.replaceAll('*', '\\p{L}*').replaceAll(' ', '|')})(?!\\p{L})`, 'iu').test(text);

export function picturesFor(text: string): PictureName[] {
  const [, ...fitting] = subjects.find(([words]) => holds(text, words)) ?? [''];
  return fitting.length ? fitting : anything;
}

/** Draws one of our own pictures anew: no two covers are quite the same. */
export const paintLocally: Paint = async ({ title, description }) => {
  const [{ pictures }, { render }] = await Promise.all([
    import('../art/pictures/index.ts'),
    import('../art/render.ts'),
  ]);
  const fitting = picturesFor(`${title} ${description}`);
  return render(randomUUID(), pictures[fitting[randomInt(fitting.length)]!], 'jpeg', { tall: 900 });
};
