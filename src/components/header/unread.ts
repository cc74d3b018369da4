import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { AppState } from 'react-native';

import { followNews, type Followed } from '../../api/live.ts';
import { getNotificationsCountAWS } from '../../api/notifications.ts';
import { MainContext } from '../../state/main.ts';
import { UserContext } from '../../state/user.ts';

/**
 * Tells how many notifications are unread, whenever that changes: when the stores say so, when they ask for a new
 * count, when somebody comes back to the app, and now and then while they use it. Undefined stands for a count that the
 * server did not give.
 */
export function followUnread(tell: (count: number | undefined) => void, page?: Followed['page']): () => void {
  let turn = 0;
  const set = (count: number) => {
    turn++;
    tell(count);
  };
  const count = async () => {
    const id = MainContext.get().awsUser?.id;
    if (!id) return;
    const mine = ++turn;
    const found = await getNotificationsCountAWS(id);
    // An answer from before the last change knows less than we do.
    if (mine === turn) tell(found);
  };
  const state = () => ({
    asked: MainContext.get().unReadNotification,
    loaded: UserContext.get().notificationCount,
  });

  let last = state();
  const look = () => {
    const before = last;
    last = state();
    if (last.loaded !== before.loaded) set(last.loaded);
    if (last.asked !== before.asked) void count();
  };

  const news = followNews('notifications', count, { page });
  let here = AppState.currentState;
  const visits = AppState.addEventListener('change', (next) => {
    if (here !== 'active' && next === 'active') void count();
    here = next;
  });
  const stops = [MainContext.subscribe(look), UserContext.subscribe(look), () => visits.remove(), news];
  if (last.loaded > 0) void count();
  return () => stops.forEach((stop) => stop());
}

export function useUnread(): number | undefined {
  const [count, setCount] = useState<number | undefined>(0);
  const page = useContext(NavigationContext);
  useEffect(() => followUnread(setCount, page), [page]);
  return count;
}
