import type { ItemOf } from '../graphql/records.ts';
import type { ApiResult } from '../lib/records.ts';
import { useMain, type SignedInUser } from '../state/main.ts';
import { journalsWithPending, usePending, withPending } from '../sync/pending.ts';
import { writes } from '../sync/writes.ts';
import { useHidden } from './blocks.ts';
import { useNews } from './live.ts';
import { useList, type Listed } from './read.ts';

/** A journal as lists show it: a book with its likes. */
export type BookRecord = ItemOf<'narevoStorybookUserModified'> & {
  /** The cover's copy on this device, while the server doesn't have it. */
  waiting?: string;
};

/** Reading a long list begins with what a screen can show. */
const page = 16;

const myJournals = (userId: string) => ({ userId, sortDirection: 'DESC', limit: page }) as const;

/** What the server doesn't have yet comes without its owner. */
const ownerOf = ({ id, fullName = null, profilePic = null }: SignedInUser): Owner => ({ id, fullName, profilePic });

/** The signed-in person's journals, those changed last first, with what the server doesn't have yet. */
export function useMyJournals(): Listed<BookRecord> {
  const me = useMain(({ awsUser }) => awsUser);
  const userId = me?.id ?? '';
  const pending = usePending();
  const list = useList('narevoStorybookUserModified', myJournals(userId));
  useNews('own', list.look);
  // What was taken out of the bin without a network is among them at once.
  const all = list.page && { ...list.page, items: [...list.page.items, ...list.others] };
  const items = journalsWithPending(all, pending, { userId }, 'modified').map((journal) =>
    journal.narevoUser || !me ? journal : { ...journal, narevoUser: ownerOf(me) },
  );
  return { ...list, items, loading: list.loading && !items.length };
}

/** One moment is a beginning; from the second on a journal is offered to everybody. */
const begun = { and: [{ numberActiveMoments: { ne: 0 } }, { numberActiveMoments: { ne: 1 } }] };

/** Everybody's public journals, those changed last first. The server leaves out people who are blocked. */
export const usePublicJournals = (): Listed<BookRecord> =>
  useList('narevoStorybookStateModified', { astate: 'public', sortDirection: 'DESC', limit: page, filter: begun });

/** Nobody has more friends than this. */
const all = 5000;

export type Owner = NonNullable<BookRecord['narevoUser']>;

const byChange = (a: BookRecord, b: BookRecord) => ((a.modified ?? '') < (b.modified ?? '') ? 1 : -1);

/** Whether a journal that comes with another record may be seen. */
export const isSeen = (journal: BookRecord | null): journal is BookRecord =>
  journal?.may?.read === true &&
  !journal.deleteFlag &&
  !journal._deleted &&
  journal.astate !== 'blocked' &&
  journal.narevoUser !== null;

/** Of journals that come with other records: each once, those changed last first, without any that may not be seen. */
export function booksOf(journals: readonly (BookRecord | null)[]): BookRecord[] {
  const shown = journals.filter(isSeen);
  return [...new Map(shown.map((journal) => [journal.id, journal])).values()].sort(byChange);
}

/** The same, with their owners: whoever has the newest of all last journals first. */
export function sharedOf(
  journals: readonly (BookRecord | null)[],
  isHidden: (userId: string) => boolean,
): { journals: BookRecord[]; owners: Owner[] } {
  const sorted = booksOf(journals).filter(({ userId }) => !isHidden(userId));
  const owners = new Map<string, Owner>();
  for (const { narevoUser } of sorted) {
    // Somebody with several journals stands where the last of them does.
    owners.delete(narevoUser!.id);
    owners.set(narevoUser!.id, narevoUser!);
  }
  return { journals: sorted, owners: [...owners.values()] };
}

/** Journals that others share with the signed-in person, and the public ones of people whom they follow. */
export function useSharedJournals(): Listed<BookRecord> & { owners: Owner[]; look: (changed: string | null) => void } {
  const userId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const isHidden = useHidden();
  const shares = useList('narevoSharesAndInvitesByShareToUser', {
    shareToUserID: userId,
    filter: { shareFromUserID: { ne: userId } },
    limit: all,
  });
  const follows = useList('getPeopleIFollow', { followerId: userId, limit: all });
  const { journals, owners } = sharedOf(
    [
      ...shares.items.map(({ narevoStorybook }) => narevoStorybook),
      ...follows.items.flatMap(({ narevoUser }) => narevoUser?.narevoStorybooks?.items ?? []),
    ],
    isHidden,
  );
  return {
    items: journals,
    owners,
    loading: shares.loading || follows.loading,
    failed: shares.failed || follows.failed,
    again: () => {
      shares.again();
      follows.again();
    },
    /** What is shared comes and goes; to read all that others have published takes longer, and is worth it for a new one. */
    look: (changed) => (changed === 'published' ? follows : shares).again(),
  };
}

type Binned = ItemOf<'narevoStorybookUserHeader'> | BookRecord;
const inBin = ({ deleteFlag, _deleted }: Pick<Binned, 'deleteFlag' | '_deleted'>) => deleteFlag === true && !_deleted;

/** When it will be gone for good. What the server hasn't heard of yet was deleted last. */
const endOf = (journal: Binned) => ('deleteTime' in journal && journal.deleteTime) || Infinity;

/** The signed-in person's journals that can still be brought back; what was deleted last comes first. */
export function useTrash(): Listed<Binned> {
  const userId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const pending = usePending();
  const { page, ...list } = useList(
    'narevoStorybookUserHeader',
    { userId, sortDirection: 'DESC', filter: { deleteFlag: { eq: true } }, limit: 1000 },
    inBin,
  );
  // What was put into the bin without a network still stands among the journals there.
  const { items: mine } = useList('narevoStorybookUserModified', myJournals(userId));
  const binned = page?.items ?? [];
  const all = { ...page, items: [...binned, ...mine.filter(({ id }) => !binned.some((other) => other.id === id))] };
  const items = withPending<Binned>('NarevoStorybook', {}, all, pending.writes)
    .filter(inBin)
    // What was deleted by mistake just now comes first.
    .sort((a, b) => endOf(b) - endOf(a));
  return { ...list, items, loading: list.loading && !items.length };
}

/** Takes a journal out of the bin. */
export const restoreJournal = ({ id, _version }: Pick<Binned, 'id' | '_version'>): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({
    mutationName: 'updateNarevoStorybook',
    variables: { id, _version, deleteFlag: null, deleteTime: null },
  });
