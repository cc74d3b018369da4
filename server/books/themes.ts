import { ebookCategories, type Theme } from '../art/ebooks.ts';
import { Refusal } from '../errors.ts';

const themes = new Map(ebookCategories.flatMap((category) => category.themes).map((theme) => [theme.id, theme]));

export function themeOf(id: string): Theme {
  const theme = themes.get(id);
  if (!theme) throw new Refusal('notFound', 'there is no such theme');
  return theme;
}
