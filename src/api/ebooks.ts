import { followWrite } from '../cloud/cache.ts';
import { documentOf } from '../cloud/documents.ts';
import { filterDeleted, fromAPIProduction, toAPI } from '../cloud/records.ts';
import { randomId } from '../device/ids.ts';
import type { Ebook, ItemOf, Within } from '../graphql/records.ts';
import { getLanguage } from '../i18n/index.ts';
import { EBOOK_MOMENTS_LIMIT } from '../lib/constants.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { MainContext, useMain } from '../state/main.ts';
import { forgetAwaited, keepAwaited } from './awaitedEbook.ts';
import { getCurrentIsoDate } from './dates.ts';
import { post } from './links.ts';
import { useList, type Listed, type ReadList } from './read.ts';
import { redeem, useRedeemed } from './stars.ts';

export type ThemeCategory = ItemOf<'listNarevoEbookCategorys'>;
/** A design as the lists have it. */
export type Theme = Within<ThemeCategory['ebookThemes']>;

/** What a book needs to know of its journal. */
export interface BookJournal {
  id: string;
  /** Its owner, whose book it is. */
  userId?: string | null;
}

/** One's books, the newest first. There is one for each journal at most, so the list comes whole. */
export function useMyEbooks(): ReadList<Ebook> {
  const userId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const books = useList('narevoEbooksByUserStorybook', { userId, limit: 5000 });
  const madeAt = ({ modified, created }: Ebook) => modified ?? created ?? '';
  return { ...books, items: [...books.items].sort((a, b) => madeAt(b).localeCompare(madeAt(a))) };
}

/** A journal of one's own that can become a book, and the book that it is already. */
export interface Bookable {
  journal: ItemOf<'narevoStorybookUserEbookSelection'>;
  ebook: Ebook | undefined;
}

/** Those of the person's journals that have enough moments for a book. */
export function useBookable(): Listed<Bookable> {
  const userId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const books = useMyEbooks();
  const filter = { astate: { ne: 'blog' } };
  const journals = useList('narevoStorybookUserEbookSelection', { userId, limit: 5000, filter });
  return {
    items: journals.items
      .filter(({ numberActiveMoments }) => (numberActiveMoments ?? 0) >= EBOOK_MOMENTS_LIMIT)
      .map((journal) => ({ journal, ebook: books.items.find(({ storybookId }) => storybookId === journal.id) })),
    loading: journals.loading,
    failed: journals.failed,
    again: () => {
      journals.again();
      books.again();
    },
  };
}

/** The book of a journal, for whoever may read that. */
export function useEbookOf({ id, userId }: BookJournal): {
  ebook: Ebook | undefined;
  loading: boolean;
  failed: boolean;
  again: () => void;
} {
  const { items, loading, failed, again } = useList('narevoEbooksByUserStorybook', {
    userId: userId ?? '',
    storybookId: { eq: id },
  });
  return { ebook: items[0], loading, failed, again };
}

/** The book of a journal as the server has it now. */
export async function ebookByStoryUser({ id, userId }: BookJournal): Promise<Ebook | undefined> {
  const { appoloClient } = MainContext.get();
  if (!appoloClient || !userId) return undefined;
  const { data } = await appoloClient.query({
    query: documentOf('narevoEbooksByUserStorybook'),
    variables: { userId, storybookId: { eq: id } },
    fetchPolicy: 'network-only',
  });
  return filterDeleted(data?.NarevoEbooksByUserStorybook?.items)[0];
}

/** Has the server make a journal's book in a theme. There is one for each journal, which is then made anew. */
export async function orderEbook(theme: string, journal: BookJournal): Promise<ApiResult<Ebook>> {
  const now = getCurrentIsoDate();
  const userId = journal.userId ?? MainContext.get().awsUser!.id;
  const input = { id: randomId(), userId, storybookId: journal.id, ebookThemeId: theme, created: now, modified: now };
  // Where there is one already, the server gives that.
  const made = await toAPI('createNarevoUserEbook', { input });
  if (!made.success) return made;
  const ebook = made.data;
  void followWrite({ mutationName: 'createNarevoUserEbook', variables: { ...input, id: ebook.id } });
  // Whoever leaves the page right now hears of the book all the same.
  await keepAwaited(ebook);
  const { timeZone } = new Intl.DateTimeFormat().resolvedOptions();
  const options = { language: getLanguage(), timeZone };
  const ordered = await post('/v1/ebook', {
    story: journal.id,
    theme,
    eBook: { id: ebook.id },
    type: 'ebook',
    options,
  });
  if (ordered.success) return _formatData(true, { ...ebook, making: 'making' });
  await forgetAwaited();
  return ordered;
}

/** Marks a book as one that somebody has on their device. */
export const markDownloaded = ({ id, _version }: Ebook) => {
  const now = getCurrentIsoDate();
  return toAPI('updateNarevoUserEbook', {
    input: { id, modified: now, _version, isDownloaded: true, downloadedAt: now },
  });
};

/** The ids of the designs that the person has paid for. */
export function useOwnedThemes(): { owned: ReadonlySet<string>; again: () => void } {
  const { items, again } = useRedeemed();
  return { owned: new Set(items.flatMap(({ eBookTheme }) => eBookTheme?.id ?? [])), again };
}

/** Whether the person has paid for a design, as the server knows it. */
export async function ownsTheme(id: string): Promise<boolean> {
  const found = await fromAPIProduction('narevoRedeemedByUser', { userId: MainContext.get().awsUser?.id ?? '' });
  return found?.data.some(({ eBookTheme }) => eBookTheme?.id === id) ?? false;
}

/** Pays for a design. */
export const buyTheme = ({ id }: Pick<Theme, 'id'>): Promise<ApiResult> =>
  redeem('createNarevoUserRedeem', { eBookThemeId: id, rewardId: id });
