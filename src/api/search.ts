import { useEffect, useState } from 'react';

import type { ItemOf } from '../graphql/records.ts';
import { MainContext, useMain } from '../state/main.ts';
import { fromAPIProduction } from '../cloud/records.ts';
import { useHidden } from './blocks.ts';
import { useMyJournals, usePublicJournals } from './journalLists.ts';
import type { Listed } from './read.ts';

type Person = Pick<ItemOf<'searchQueryUserByName'>, 'id' | 'fullName' | 'profilePic'>;

export interface FoundJournal {
  id: string;
  name: string | null;
  userId?: string;
  created?: string | null;
  signedImage: { smallImage?: string | null; mediumImage?: string | null } | null;
  narevoUser?: { id: string; fullName: string | null } | null;
}

/** Somebody, or a journal of theirs. */
export interface Found {
  id: string;
  userId: string | undefined;
  person?: Person;
  journal?: FoundJournal;
}

/** Letters from which on it is worth asking, and milliseconds for which the text has to rest. */
const fewest = 3;
const rest = 700;
const all = 5000;

const journal = (one: FoundJournal): Found => ({ id: one.id, userId: one.userId ?? one.narevoUser?.id, journal: one });

/** People by name with their public journals, everybody's public journals, those shared with the person, and their own. */
async function lookUp(text: string): Promise<Found[]> {
  const { awsUser } = MainContext.get();
  const userId = awsUser?.id ?? '';
  const child = awsUser?.acccountType === 'child';
  const people = async () =>
    ((await fromAPIProduction('searchQueryUserByName', { searchString: text }))?.data ?? []).filter(
      ({ acccountType }) => acccountType !== 'child',
    );
  const found = await Promise.allSettled([
    child
      ? []
      : people().then((list) => [
          ...list.map((person): Found => ({ id: person.id, userId: person.id, person })),
          ...list.flatMap((person) =>
            (person.narevoStorybooks?.items ?? [])
              .filter(({ deleteFlag }) => !deleteFlag)
              .map((one) => journal({ ...one, narevoUser: person })),
          ),
        ]),
    child
      ? []
      : fromAPIProduction('searchQueryStory', { searchString: text }).then((reply) =>
          (reply?.data ?? []).filter(({ numberActiveMoments }) => (numberActiveMoments ?? 0) >= 2).map(journal),
        ),
    fromAPIProduction('narevoSharesAndInvitesByShareToUserSearch', {
      shareToUserID: userId,
      filter: { shareFromUserID: { ne: userId } },
      limit: all,
    }).then((reply) =>
      (reply?.data ?? []).flatMap(({ narevoStorybook: shared }) =>
        shared?.asearch?.includes(text) && !shared.deleteFlag && !shared._deleted ? [journal(shared)] : [],
      ),
    ),
    fromAPIProduction('narevoStorybookUserHeaderSearch', {
      userId,
      filter: { asearch: { contains: text } },
      limit: all,
    }).then((reply) => (reply?.data ?? []).filter(({ deleteFlag }) => !deleteFlag).map(journal)),
  ]);
  const answered = found.flatMap((one) => (one.status === 'fulfilled' ? [one.value] : []));
  if (!answered.length) throw new Error('none of the searches was answered');
  return [...new Map(answered.flat().map((one) => [one.id, one])).values()];
}

/** What the person may look for before they have typed: their private journals, and public ones of everybody. */
function useOffered(): Pick<Listed<Found>, 'items' | 'loading'> {
  const mine = useMyJournals();
  const others = usePublicJournals();
  const child = useMain(({ awsUser }) => awsUser?.acccountType === 'child');
  const journals = [...mine.items.filter(({ astate }) => astate === 'private'), ...(child ? [] : others.items)];
  return {
    items: [...new Map(journals.map((one) => [one.id, journal(one)])).values()],
    loading: !journals.length && (mine.loading || (!child && others.loading)),
  };
}

/** People and journals for a text, as soon as it rests; only the last text that was typed has an answer. */
export function useFound(text: string): Listed<Found> {
  const offered = useOffered();
  const isHidden = useHidden();
  const [turn, setTurn] = useState(0);
  const [answer, setAnswer] = useState<{ asked: string; items: Found[]; failed: boolean }>();
  const asked = `${turn} ${text}`;
  const searching = text.length >= fewest;

  useEffect(() => {
    if (!searching) return undefined;
    let wanted = true;
    const show = (items: Found[], failed = false) => wanted && setAnswer({ asked, items, failed });
    const timer = setTimeout(() => void lookUp(text).then(show, () => show([], true)), rest);
    return () => {
      wanted = false;
      clearTimeout(timer);
    };
  }, [asked, text, searching]);

  const current = answer?.asked === asked ? answer : undefined;
  const items = (searching ? (current?.items ?? []) : offered.items).filter(({ userId = '' }) => !isHidden(userId));
  return {
    items,
    loading: searching ? !current : offered.loading,
    failed: current?.failed ?? false,
    again: () => setTurn(turn + 1),
  };
}
