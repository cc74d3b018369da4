/*
 * Writes the reference rows the app reads at run time, in five inserts that all go through the
 * querier passed in, so they commit or roll back with the caller's transaction. Each source list
 * is mapped to plain rows, stamped by inOrder and handed to insert. Themes come after the e-book
 * categories because each theme row carries the id of its category.
 */
import { assistedCategory, categoryNames } from '../../schema/categories.ts';
import { languageNames } from '../../src/i18n/languageNames.ts';
import { ebookBack, ebookCover } from '../art/backgrounds.ts';
import { ebookCategories } from '../art/ebooks.ts';
import type { Querier } from '../db/index.ts';
import { teamRoles } from './roles.ts';
import { insert, recordAt, type Row } from './rows.ts';

/**
 * A whole run of characters outside a-z and 0-9 becomes one hyphen, so "Arts & Crafts" gives
 * "arts-crafts". Lowercasing has to come first, or capitals would be replaced too.
 */
const slug = (name: string) => name.toLowerCase().replace(/[^a-z0-9]+/g, '-');

/** What the app cannot do without: categories, languages, roles, and the designs of e-books. Lists keep this order. */
export async function seedBasics(tx: Querier, now: Date): Promise<void> {
  // Each row is stamped one millisecond after the one before it, so sorting by time gives back the
  // list order: index 2 gets now plus 2 ms. The count starts again at now for each insert.
  const inOrder = (rows: Row[]) => rows.map((row, index) => recordAt(new Date(now.getTime() + index), row));

  // The assisted category is added last and inactive, so its id exists in the table while its flag
  // sets it apart from the active ones.
  await insert(
    tx,
    'NarevoCategory',
    inOrder([
      ...Object.entries(categoryNames).map(([id, name]) => ({
        id,
        categoryName: name,
        slug: slug(name),
        isActive: true,
        isDeleted: false,
      })),
      {
        id: assistedCategory.id,
        categoryName: assistedCategory.name,
        slug: slug(assistedCategory.name),
        isActive: false,
        isDeleted: false,
      },
    ]),
  );
  await insert(
    tx,
    'NarevoLanguage',
    inOrder(Object.entries(languageNames).map(([code, [language]]) => ({ id: code, languageCode: code, language }))),
  );
  await insert(
    tx,
    'NarevoParentPermissions',
    inOrder(
      teamRoles.map(({ roleId, roleName, may }) => ({
        id: roleId,
        roleId,
        roleName,
        permissions: may.map((sentence) => JSON.stringify(sentence)),
      })),
    ),
  );
  await insert(
    tx,
    'NarevoEbookCategory',
    inOrder(
      ebookCategories.map(({ id, title, about }, index) => ({
        id,
        categoryTitle: title,
        shortDescription: about,
        categoryIndex: index,
        isActive: true,
      })),
    ),
  );
  // themeIndex restarts at 0 in each category, while inOrder counts across the flattened list.
  // After a category with three themes, the next theme has index 0 but a stamp of now plus 3 ms. A
  // theme without stars costs 0 and is not premium.
  await insert(
    tx,
    'NarevoEbookTheme',
    inOrder(
      ebookCategories.flatMap((category) =>
        category.themes.map((theme, index) => ({
          id: theme.id,
          ebookCategoryId: category.id,
          themeName: theme.name,
          themeIndex: index,
          themeHtmlTemplate: category.id,
          themeOptions: JSON.stringify({
            isPremium: Boolean(theme.stars),
            upcoming: Boolean(theme.upcoming),
            bgImg: ebookBack(theme.id),
          }),
          themeStyles: JSON.stringify({
            paper: theme.paper,
            ink: theme.ink,
            accent: theme.accent,
            headings: theme.headings,
          }),
          themeConstants: JSON.stringify({ picturesOnPage: theme.pictures }),
          coverImage: ebookCover(theme.id),
          previewURL: `/themes-preview/${theme.id}.pdf`,
          starsRequiredToRedeem: theme.stars ?? 0,
          themeSelectedCount: 0,
          searchTerms: theme.search,
          featuredType: theme.featured ? 'trending' : null,
          isActive: true,
        })),
      ),
    ),
  );
}
