import { documentOf } from '../cloud/documents.ts';
import type { Category } from '../graphql/records.ts';
import { MainContext } from '../state/main.ts';
import { useList, type Listed } from './read.ts';

const all = { limit: 500 };

export const useAllCategories = (): Listed<Category> => useList('listNarevoCategorys', all);

/** The categories that journals can have. */
export const useCategories = (): Category[] => useAllCategories().items.filter(({ isActive }) => isActive);

/** Has the device know them before anybody asks: a first journal can also be made without a network. */
export async function keepCategories(): Promise<void> {
  await MainContext.get().appoloClient?.query({
    query: documentOf('listNarevoCategorys'),
    variables: { ...all, nextToken: null },
    fetchPolicy: 'cache-first',
  });
}
