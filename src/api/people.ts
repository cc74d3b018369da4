import { parse } from 'graphql';
import { useEffect, useState } from 'react';

import { serverUrl } from '../app/config.ts';
import type { ItemOf, RecordOf } from '../graphql/records.ts';
import { useMain } from '../state/main.ts';
import { useUser } from '../state/user.ts';
import { writes } from '../sync/writes.ts';
import { getCurrentIsoDate } from './dates.ts';
import { useClient } from './client.ts';
import { search } from './documents.ts';
import type { BookRecord } from './journalLists.ts';
import { randomId } from './ids.ts';
import { read } from './public.ts';
import { useList, useRecord, type Listed } from './read.ts';
import { _formatData, type ApiResult } from './records.ts';

const seenBefore = parse('fragment Seen on NarevoUser { id fullName profilePic }', { noLocation: true });
type Person = RecordOf<'getNarevoUserOverView'>;

/** Somebody as others see them. Where they have shown before, their name and picture are there at once, also offline. */
export function usePerson(id: string): Partial<Person> | undefined {
  const { cache } = useClient();
  const { record } = useRecord('getNarevoUserOverView', { id });
  const from = { __typename: 'NarevoUser', id };
  return (
    record ?? cache.readFragment<Pick<Person, 'fullName' | 'profilePic'>>({ fragment: seenBefore, from }) ?? undefined
  );
}

export interface Figures {
  stories: number;
  followers: number;
  following: number;
}

/** How many journals somebody keeps, how many follow them, and how many they follow. `again` has it asked anew. */
export function useFigures(userId: string, again?: unknown): Figures | undefined {
  const [found, setFound] = useState<{ userId: string; figures: Figures }>();
  useEffect(() => {
    let wanted = true;
    void read<Figures>(`${serverUrl()}/v1/people/${encodeURIComponent(userId)}`).then((reply) => {
      if (wanted && reply.success) setFound({ userId, figures: reply.data });
    });
    return () => void (wanted = false);
  }, [userId, again]);
  return found?.userId === userId ? found.figures : undefined;
}

const seen = ({ may, deleteFlag, _deleted }: BookRecord) => may?.read === true && !deleteFlag && !_deleted;

/** The journals of somebody that the signed-in person may read, those changed last first. */
export const useJournalsOf = (userId: string): Listed<BookRecord> =>
  useList('narevoStorybookUserModified', { userId, sortDirection: 'DESC', limit: 25 }, seen);

export interface Block {
  blocked: boolean;
  /** Blocks them, or no longer. */
  toggle: () => Promise<ApiResult>;
}

/** Whether the signed-in person has blocked somebody: neither sees the other's journals then, nor can they write. */
export function useBlock(userId: string): Block {
  const me = useMain(({ awsUser }) => awsUser?.id);
  const block = useUser(({ blockedUsers }) => blockedUsers.find(({ blockedUserId }) => blockedUserId === userId));
  const toggle = (): Promise<ApiResult> => {
    if (!me) return Promise.resolve(_formatData(false, 'notSignedIn'));
    if (block?.id)
      return writes.enqueueOptimisticMutation({
        mutationName: 'updateNarevoBlockedUser',
        variables: { id: block.id, _version: block._version ?? 1, unblockedDate: getCurrentIsoDate() },
      });
    return writes.enqueueOptimisticMutation({
      mutationName: 'createNarevoBlockedUser',
      variables: { id: randomId(), blockedByUserId: me, blockedUserId: userId, blockType: 'global' },
    });
  };
  return { blocked: Boolean(block), toggle };
}

export type FoundPerson = ItemOf<'searchUsers'>;

/** People whose name begins so, or who have exactly this address or number. It fails while there is no answer. */
export async function searchUser(searchString: string): Promise<FoundPerson[]> {
  const found = await search('searchUsers', { searchString });
  return found.filter(({ fullName, acccountType }) => fullName && acccountType !== 'child');
}
