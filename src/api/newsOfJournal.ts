import { useNews } from './live.ts';

/**
 * Has a journal itself, its shares or requests read again as soon as there is news of them. Of its moments only the one
 * that is named brings any.
 */
export const useNewsOfJournal = (id: string | undefined, again: () => unknown, moment?: string): void =>
  useNews(id ? 'journal' : undefined, (changed) => (!changed || [id, moment].includes(changed)) && again(), id);
