import { useEffect, useState } from 'react';

import { parse } from '../cloud/parse.ts';
import { search } from '../cloud/records.ts';
import { serverUrl } from '../device/config.ts';
import type { ItemOf, RecordOf } from '../graphql/records.ts';
import { useClient } from './client.ts';
import type { BookRecord } from './journalLists.ts';
import { useLookUp } from './lookUp.ts';
import { read } from './public.ts';
import { useList, useRecord, type Listed } from './read.ts';

const seenBefore = parse('fragment Seen on NarevoUser { id fullName profilePic }');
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

const counted = parse('fragment Counted on NarevoUser { id figures }');
type Counted = { id: string; figures: Figures };

/**
 * How many journals somebody keeps, how many follow them, and how many they follow. `again` has it asked anew; until the
 * answer comes, it is what the device heard last.
 */
export function useFigures(userId: string, again?: unknown): Figures | undefined {
  const { cache } = useClient();
  const [found, setFound] = useState<Counted>();
  useEffect(() => {
    let wanted = true;
    void read<Figures>(`${serverUrl()}/v1/people/${encodeURIComponent(userId)}`).then((reply) => {
      if (!wanted || !reply.success) return;
      const data = { id: userId, figures: reply.data };
      cache.writeFragment({ fragment: counted, data: { __typename: 'NarevoUser', ...data } });
      setFound(data);
    });
    return () => void (wanted = false);
  }, [cache, userId, again]);
  const from = { __typename: 'NarevoUser', id: userId };
  const known = found?.id === userId ? found : cache.readFragment<Counted>({ fragment: counted, from });
  return known?.figures;
}

const seen = ({ may, deleteFlag, _deleted }: BookRecord) => may?.read === true && !deleteFlag && !_deleted;

/** The journals of somebody that the signed-in person may read, those changed last first. */
export const useJournalsOf = (userId: string): Listed<BookRecord> =>
  useList('narevoStorybookUserModified', { userId, sortDirection: 'DESC', limit: 25 }, seen);

export type FoundPerson = ItemOf<'searchUsers'>;

/** People whose name begins so, or who have exactly this address or number. It fails while there is no answer. */
export async function searchUser(searchString: string): Promise<FoundPerson[]> {
  const found = await search('searchUsers', { searchString });
  return found.filter(({ fullName, acccountType }) => fullName && acccountType !== 'child');
}

const byName = {
  find: async (text: string) => ({ items: await searchUser(text), failed: false }),
  fewest: 2,
  debounce: 400,
};

/** The people whom a search finds, as soon as its text rests. */
export function usePeopleNamed(typed: string): Pick<Listed<FoundPerson>, 'items' | 'loading' | 'failed' | 'again'> {
  const { searching, answer, again } = useLookUp(typed.trim(), byName);
  return { items: answer?.items ?? [], loading: searching && !answer, failed: answer?.failed ?? false, again };
}
