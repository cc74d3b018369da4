import { useEffect, useState } from 'react';

import { serverUrl } from '../device/config.ts';
import type { ApiResult } from '../lib/records.ts';
import { deleteManyMoments } from './manyMoments.ts';
import { read } from './public.ts';

/** What the signed-in person has written in one journal that no longer opens for them, the newest first. */
export interface ClosedJournal {
  moments: { id: string; title: string | null; date: string | null }[];
}

/** All of these journals, and how to delete what one of them holds. */
export function useClosedMoments(): { journals: ClosedJournal[]; remove: (of: ClosedJournal) => Promise<ApiResult> } {
  const [journals, setJournals] = useState<ClosedJournal[]>([]);
  const [turn, setTurn] = useState(0);
  useEffect(() => {
    let wanted = true;
    void read<ClosedJournal[]>(`${serverUrl()}/v1/closedmoments`).then((reply) => {
      if (wanted && reply.success) setJournals(reply.data);
    });
    return () => void (wanted = false);
  }, [turn]);
  return {
    journals,
    remove: async ({ moments }) => {
      const removed = await deleteManyMoments(moments.map(({ id }) => id));
      setTurn((before) => before + 1);
      return removed;
    },
  };
}
