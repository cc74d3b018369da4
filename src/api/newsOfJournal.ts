import { useNews } from './live.ts';

/** Has a journal itself, its shares or requests read again as soon as there is news of them; its moments bring none. */
export const useNewsOfJournal = (id: string | undefined, again: () => unknown): void =>
  useNews(id ? 'journal' : undefined, (changed) => (!changed || changed === id) && again(), id);
