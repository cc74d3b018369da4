import type { Category } from '../../graphql/records.ts';
import { hasText, type Texts } from '../../i18n/index.ts';

/** The name of a category in the person's language; the server knows the English one alone. */
export const categoryTitle = ({ id, categoryName }: Category, texts: Readonly<Texts>): string =>
  hasText(id) ? texts[id] : (categoryName ?? '').trim();
