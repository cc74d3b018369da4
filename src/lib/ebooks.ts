import { parseJson } from './text.ts';

/** What the server says of a design beside its name and price. */
export interface ThemeOptions {
  /** It costs stars. */
  isPremium?: boolean;
  /** Announced, and to be had later. */
  upcoming?: boolean;
  /** Lies behind the pages while one reads. */
  bgImg?: string;
}

interface Theme {
  id?: string | null;
  isActive?: boolean | null;
  themeIndex?: number | null;
  themeOptions?: string | ThemeOptions | null;
}
interface Category<Item> {
  id?: string | null;
  isActive?: boolean | null;
  categoryIndex?: number | null;
  ebookThemes: { items: readonly Item[] } | null;
}

export const optionsOf = ({ themeOptions }: Pick<Theme, 'themeOptions'>): ThemeOptions =>
  (typeof themeOptions === 'string' ? parseJson<ThemeOptions>(themeOptions) : themeOptions) ?? {};

/** Designs of other kinds of books, by how their ids begin. */
const others = /^(landscape|presentation)/;

interface Wanted {
  /** Only those that cost stars. */
  premiumOnly?: boolean | undefined;
  /** Only these categories. */
  categories?: readonly string[] | undefined;
}

/** The designs to choose from, category by category, in the order that is set. A category without any is left out. */
export function __ebookThemes<Item extends Theme, Found extends Category<Item>>(
  categories: readonly (Found & Category<Item>)[],
  { premiumOnly = false, categories: only }: Wanted = {},
): { category: Found; themes: Item[] }[] {
  return categories
    .filter(({ id, isActive }) => isActive && (!only || only.includes(id ?? '')))
    .sort((a, b) => (a.categoryIndex ?? 0) - (b.categoryIndex ?? 0))
    .map((category) => ({
      category,
      themes: (category.ebookThemes?.items ?? [])
        .filter((theme) => theme.isActive && !others.test(theme.id ?? ''))
        .filter((theme) => !premiumOnly || optionsOf(theme).isPremium)
        .sort((a, b) => (a.themeIndex ?? 0) - (b.themeIndex ?? 0)),
    }))
    .filter(({ themes }) => themes.length > 0);
}
