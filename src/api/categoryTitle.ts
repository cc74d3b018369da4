import { hasText, type Texts } from '../i18n/index.ts';

interface Named {
  id?: string | null | undefined;
  categoryName?: string | null | undefined;
}

/** The name of a category in the person's language; the server knows the English one alone. */
export const categoryTitle = ({ id, categoryName }: Named, texts: Readonly<Texts>): string =>
  id && hasText(id) ? texts[id] : (categoryName ?? '').trim();
