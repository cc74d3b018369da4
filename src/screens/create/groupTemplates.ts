import { categoryTitle } from '../../api/categoryTitle.ts';
import type { Category, ItemOf } from '../../graphql/records.ts';
import type { Texts } from '../../i18n/index.ts';

export type Template = ItemOf<'narevoStorybookState'>;

export interface TemplateGroup {
  id: string;
  title: string;
  templates: Template[];
}

/**
 * Templates by category, in the order that is set; a category that it doesn't name comes after the others. One that belongs
 * to several begins only the first of their rows.
 */
export function groupTemplates(
  templates: readonly Template[],
  categories: readonly Category[],
  texts: Readonly<Texts>,
  order: readonly string[] = [],
): TemplateGroup[] {
  const place = ({ categoryName }: Category) => {
    const at = order.indexOf(categoryName ?? '');
    return at < 0 ? order.length : at;
  };
  const above = new Set<string>();
  return [...categories]
    .sort((a, b) => place(a) - place(b))
    .map((category) => ({
      id: category.id,
      title: categoryTitle(category, texts),
      templates: templates.filter(({ narevoStorybookcategories: links }) =>
        links?.items.some(({ categoryId }) => categoryId === category.id),
      ),
    }))
    .filter((group) => group.templates.length > 0)
    .map((group) => {
      const [fresh, known] = [false, true].map((isKnown) =>
        group.templates.filter(({ id }) => above.has(id) === isKnown),
      );
      group.templates.forEach(({ id }) => above.add(id));
      return { ...group, templates: [...fresh!, ...known!] };
    });
}
