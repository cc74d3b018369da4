import { fromAPIProduction } from '../cloud/records.ts';
import { randomId } from '../device/ids.ts';
import type { PermissionEnum } from '../graphql/enums.ts';
import type { Share, WrittenBy } from '../graphql/records.ts';
import type { ApiResult } from '../lib/records.ts';
import { usePending, withPending } from '../sync/pending.ts';
import { writes } from '../sync/writes.ts';
import { getCurrentIsoDate } from './dates.ts';
import { useList, useRecord, useWhole, type Listed } from './read.ts';

/** What can be given to single people. */
export type Permission = Exclude<PermissionEnum, 'share_story'>;

/** Somebody with access to a journal. */
export interface Holder {
  /** The id of the person, or the address or number that the journal was shared with. */
  person: string;
  permission: Permission;
  /** The share that says so. */
  share: Share;
  /** The one that was made last: with it end all others of that person. */
  last: Share;
}

/** A write that still waits on this device comes after everything that the server knows. */
const later = (a: string | null | undefined, b: string | null | undefined) => (a ?? '~') >= (b ?? '~');

/**
 * Who may do what in a journal, the first ones first. Of each person's shares that live, the one that was changed last
 * counts; the server decides by the same.
 */
export function holdersOf(shares: readonly Share[]): Holder[] {
  const holders = new Map<string, Holder>();
  const byAge = [...shares].sort((a, b) => (later(a.createdAt, b.createdAt) ? 1 : -1));
  for (const share of byAge) {
    const { shareToUserID: person, permission } = share;
    if (!person || share._deleted || share.deleteTime || share.shareToUser?._deleted) continue;
    const before = holders.get(person);
    const newest = !before || later(share.modified, before.share.modified) ? share : before.share;
    const given = newest === share ? permission : before!.permission;
    holders.set(person, {
      person,
      permission: !given || given === 'share_story' ? 'read_storybook' : (given as Permission),
      share: newest,
      last: share,
    });
  }
  return [...holders.values()];
}

/** The same, asked once. Nothing when nobody answered. */
export async function holdersNow(storybookId: string): Promise<Holder[] | undefined> {
  const found = await fromAPIProduction('narevoSharesAndInvitesByStorybook', { storybookId }).catch(() => undefined);
  return found && holdersOf(found.data);
}

/** A link that lets whoever has it into a journal. */
export interface OpenLink {
  id: string;
  permission: string;
}

/** The links that let whoever has them into a journal, for those who may end them. */
export function useOpenLinks(storybookId: string, skip = false): { links: OpenLink[]; again: () => void } {
  const { record, again } = useRecord('getNarevoStorybookLinks', { id: storybookId }, skip);
  return { links: record?.narevoStorybookLinks?.items.filter(({ _deleted }) => !_deleted) ?? [], again };
}

/** So many shares are read at a time: whoever opens the list sees the first ones at once. */
const pageOfShares = 50;

/** Everybody with whom a journal is shared, as far as the person may know. There is `more` until all have been read. */
export function useHolders(storybookId: string): Listed<Holder> {
  const { writes: pending } = usePending();
  const { page, ...list } = useList('narevoSharesAndInvitesByStorybook', { storybookId, limit: pageOfShares });
  // All of them decide who is there already, and which of somebody's shares counts.
  useWhole(list);
  const shares = page ? withPending('NarevoStorybookSharesAndInvites', { storybookId }, page, pending) : [];
  return { ...list, items: holdersOf(shares) };
}

/** Somebody who is to be let in: a person with an account, or whoever has an address or number. */
export interface Invitee {
  person: string;
  name: string;
  email?: string | null;
  phone?: string | null;
  profilePic?: string | null;
}

/** Shares a journal with somebody. The server tells them. */
export const shareWith = (
  { person, name, email, phone }: Invitee,
  { storybookId, permission, from }: { storybookId: string; permission: Permission; from: string },
): Promise<ApiResult> => {
  const now = getCurrentIsoDate();
  return writes.enqueueOptimisticMutation({
    mutationName: 'createNarevoStorybookSharesAndInvites',
    variables: {
      id: randomId(),
      storybookId,
      permission,
      shareFromUserID: from,
      shareToUserID: person,
      sharedToFullName: name,
      sharedToEmailAddress: email ?? null,
      sharedToPhoneNumber: phone ?? null,
      created: now,
      modified: now,
    },
  });
};

export const changePermission = ({ id, _version }: Share, permission: Permission): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({
    mutationName: 'updateNarevoStorybookSharesAndInvites',
    variables: { id, _version, permission },
  });

/** Ends all that a person may do in a journal. The answer names the links that still open it to others. */
export const endAccess = ({
  last,
}: Holder): Promise<ApiResult<WrittenBy<'deleteNarevoStorybookSharesAndInvites'> | null>> =>
  writes.enqueueOptimisticMutation({
    mutationName: 'deleteNarevoStorybookSharesAndInvites',
    variables: { id: last.id },
  });

/** Whoever has the link gets nothing by it any more; who came by it stays. */
export const endLink = (id: string): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({ mutationName: 'deleteNarevoStorybookLink', variables: { id } });
