import { keepFile } from '../device/files';
import { withLock } from '../device/lock.ts';
import type { ShownMoment } from '../graphql/records.ts';
import { sortMoments } from '../lib/momentOrder.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { showFailure } from '../messages/showFailure.ts';
import { SearchContext, searchReducer } from '../state/search.ts';
import type { GuestJournal } from '../state/story.ts';
import { ownRights } from '../sync/ownRights.ts';
import { momentsWithPending } from '../sync/pending.ts';
import { ownInput, type QueuedMutation } from '../sync/queue.ts';

/** A template as its visitor has it: theirs to write in, and for nobody else's eyes. */
export function asVisitorsOwn({ moments, ...journal }: GuestJournal, order = journal.arrangement) {
  const nobody = { userId: '', narevoUser: null };
  return {
    journal: { ...journal, ...nobody, astate: 'private', isGuestUser: true },
    moments: sortMoments(moments, order).map(
      (moment) => ({ ...moment, ...nobody, likes: null, comments: null, may: ownRights.NarevoMoment }) as ShownMoment,
    ),
  };
}

/** Takes writes into a visitor's journal, which then shows what the server would have made of them. */
export async function keepForVisitor(mutations: readonly QueuedMutation[]): Promise<ApiResult> {
  try {
    // Nothing clears files away meanwhile.
    await withLock('offline', async () => {
      const files = new Map<string, string>();
      for (const { path, variables } of mutations)
        if (path && variables.filename) files.set(variables.filename, await keepFile(path, variables.filename));
      const { guestStories: journal } = SearchContext.get();
      if (!journal) throw new Error('a visitor has no journal');
      const items = journal.moments.map(({ media, ...moment }) => ({
        ...moment,
        media: { items: media, nextToken: null, startedAt: null },
      }));
      const writes = mutations.map((mutation) => ({ ...mutation, variables: ownInput(mutation.variables) }));
      const moments = momentsWithPending({ items }, { writes, files }, journal.id, journal.arrangement);
      searchReducer({ type: 'SET_GUEST_STORIES', guestStories: { ...journal, moments } });
    });
    return _formatData();
  } catch (error) {
    // Such as a full disk.
    showFailure(error);
    return _formatData(false, error);
  }
}
