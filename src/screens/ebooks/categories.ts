import type { ThemeCategory } from '../../api/ebooks.ts';
import type { TextKey, Texts } from '../../i18n/index.ts';

const names: Partial<Record<string, TextKey>> = {
  classic: 'ebookClassic',
  family: 'ebookFamily',
  travel: 'ebookTravel',
  celebrations: 'ebookCelebrations',
  playful: 'ebookPlayful',
};

/** A kind of designs in the person's language; one that the app doesn't know goes by the server's name. */
export function nameOfCategory(
  { id, categoryTitle }: Pick<ThemeCategory, 'id' | 'categoryTitle'>,
  texts: Texts,
): string {
  const key = names[id];
  return (key && texts[key]) ?? categoryTitle ?? '';
}
