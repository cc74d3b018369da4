import { storage } from '../device/storage.ts';
import { parseJson } from '../lib/text.ts';
import { SearchContext, searchReducer } from '../state/search.ts';
import type { GuestJournal } from '../state/story.ts';

/** Where the device keeps the journal of somebody who has no account yet. */
const VISITORS_JOURNAL = 'guestJournal';

export async function recallVisitorsJournal(): Promise<void> {
  const guestStories = parseJson<GuestJournal>(await storage.get(VISITORS_JOURNAL));
  if (guestStories) searchReducer({ type: 'SET_GUEST_STORIES', guestStories });
}

/** Keeps every change of it, so that it outlives the page. Gives what ends that. */
export function keepVisitorsJournal(): () => void {
  let kept = SearchContext.get().guestStories;
  return SearchContext.subscribe(() => {
    const { guestStories } = SearchContext.get();
    if (guestStories === kept) return;
    kept = guestStories;
    const written = kept ? storage.set(VISITORS_JOURNAL, JSON.stringify(kept)) : storage.remove(VISITORS_JOURNAL);
    written.catch((error: unknown) => console.warn("A visitor's journal is not kept.", error));
  });
}

/** The names of the files that only this device has of it. */
export function visitorsFiles(): string[] {
  const { moments = [], files = [] } = SearchContext.get().guestStories ?? {};
  const ofMoments = moments.flatMap(({ media }) => media.flatMap(({ waiting }) => waiting ?? []));
  return [...ofMoments, ...files.map(({ objectName }) => objectName)];
}
