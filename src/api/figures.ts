import { useEffect } from 'react';

import { documentOf } from '../cloud/documents.ts';
import { filterDeleted } from '../cloud/records.ts';
import type { QueryData } from '../graphql/types.ts';
import { sortData } from '../lib/records.ts';
import { MainContext, useMain } from '../state/main.ts';
import { userReducer, useUser, type UserFigures } from '../state/user.ts';

/** Enough for everybody's own circle; whoever has more journals sees so many counted. */
const most = 5000;

interface Block {
  blockType?: string | null;
  blockedDate?: string | null;
  unblockedDate?: string | null;
}

/** A block made on a profile, and not lifted since. */
const holds = ({ blockType, blockedDate, unblockedDate }: Block) =>
  blockType === 'global' && Boolean(blockedDate && (!unblockedDate || blockedDate > unblockedDate));

function figuresOf(data: QueryData['batchQueryHomeScreen']): UserFigures {
  const myStories = sortData(filterDeleted(data.NarevoStorybookUser?.items), 'created');
  return {
    myStories,
    myStoriesCount: myStories.length,
    myFollowers: filterDeleted(data.GetAllMyFollowers?.items),
    myFollowing: filterDeleted(data.GetPeopleIFollow?.items),
    notificationCount: filterDeleted(data.NarevoNotificationsByUser?.items).filter(({ isRead }) => isRead === false)
      .length,
    blockedUsers: filterDeleted(data.NarevoBlockedByUser?.items).filter(holds),
    usersWhoBlockedMe: filterDeleted(data.NarevoBlockedUser?.items).filter(holds),
    readAt: data.GetPeopleIFollow?.startedAt ?? 0,
  };
}

/** Keeps the store of the signed-in person's counts and circle in step with the record cache. Gives what ends it. */
export function followFigures(): () => void {
  const { awsUser, appoloClient } = MainContext.get();
  if (!awsUser || !appoloClient) return () => undefined;
  const watch = appoloClient
    .watchQuery({
      query: documentOf('batchQueryHomeScreen'),
      variables: { userId: awsUser.id, limit: most },
      returnPartialData: true,
    })
    .subscribe(({ data }) => {
      if (data)
        userReducer({ type: 'DASHBOARD_UPDATES', payload: figuresOf(data as QueryData['batchQueryHomeScreen']) });
    });
  return () => watch.unsubscribe();
}

/**
 * Whether the server has told whom the signed-in person follows, and who has blocked whom. After a start that takes a
 * while; a page that waits for it has it asked at once.
 */
export function useCircleKnown(): boolean {
  const known = useUser(({ readAt }) => readAt > 0);
  const me = useMain(({ awsUser }) => awsUser?.id);
  useEffect(() => (known || !me ? undefined : followFigures()), [known, me]);
  return known;
}
