/*
 * Finds the people with whom somebody shares journals, in either direction, and hands them to a
 * component together with loading and failure states. The hook's effect starts the lookup, and its
 * cleanup makes a late answer change nothing. A lookup that fails leaves the friends found before
 * it in place.
 */
import { useEffect, useState } from 'react';

import { fromAPIProduction } from '../cloud/records.ts';
import { useMain } from '../state/main.ts';

export interface Friend {
  id: string;
  fullName: string | null;
  profilePic: string | null;
}

type Known = (Friend & { username: string | null; _deleted: boolean | null }) | null;

/** People who share journals with the person, either way, each once. */
async function readFriends(me: string): Promise<Friend[] | undefined> {
  const [toMe, byMe] = await Promise.all([
    fromAPIProduction('narevoSharesAndInvitesByShareToUserFrnds', { shareToUserID: me }),
    fromAPIProduction('narevoSharesAndInvitesByShareFromUserFrnds', { shareFromUserID: me }),
  ]);
  // One half alone would pass for the complete list, so a missing answer on either side fails the
  // lookup.
  if (!toMe || !byMe) return undefined;
  const people: Known[] = [
    ...toMe.data.map(({ shareFromUser }) => shareFromUser),
    ...byMe.data.map(({ shareToUser }) => shareToUser),
  ];
  // Dropping people without a name here is what lets the sort below assert that `fullName` is set.
  const found = people.flatMap((one) =>
    one && !one._deleted && one.id !== me && one.fullName ? [[one.id, one] as const] : [],
  );
  return [...new Map(found).values()].sort((a, b) => a.fullName!.localeCompare(b.fullName!));
}

/** The people whom the person is likely to write to. They are looked up once somebody wants to see them. */
export function useFriends(wanted = true): { friends: Friend[]; loading: boolean; failed: boolean; again: () => void } {
  const me = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const [friends, setFriends] = useState<Friend[]>();
  const [failed, setFailed] = useState(false);
  const [turn, setTurn] = useState(0);
  useEffect(() => {
    if (!wanted) return undefined;
    let here = true;
    void readFriends(me)
      .catch(() => undefined)
      .then((found) => {
        if (!here) return;
        if (found) setFriends(found);
        setFailed(!found);
      });
    return () => void (here = false);
  }, [me, wanted, turn]);
  // After a first list or a failure, `loading` stays false even while `again` reads anew.
  return { friends: friends ?? [], loading: wanted && !friends && !failed, failed, again: () => setTurn(turn + 1) };
}
