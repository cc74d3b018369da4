import { kept } from '../state/kept.ts';
import { SearchContext, searchReducer } from '../state/search.ts';

export async function recallVisitorsJournal(): Promise<void> {
  const guestStories = await kept.visitorsJournal.get();
  if (guestStories) searchReducer({ type: 'SET_GUEST_STORIES', guestStories });
}

let unkept = false;
/** Whether this device had no room for the journal, so that only this page knows of it. */
export const isOnlyHere = (): boolean => unkept;

/** Keeps every change of the journal of somebody who has no account yet, so that it outlives the page. Gives what ends that. */
export function keepVisitorsJournal(): () => void {
  let last = SearchContext.get().guestStories;
  return SearchContext.subscribe(() => {
    const { guestStories } = SearchContext.get();
    if (guestStories === last) return;
    last = guestStories;
    const written = guestStories ? kept.visitorsJournal.set(guestStories) : kept.visitorsJournal.remove();
    written.then(
      () => (unkept = false),
      (error: unknown) => {
        unkept = true;
        console.warn("A visitor's journal is not kept.", error);
      },
    );
  });
}

/** The names of the files that only this device has of it. */
export function visitorsFiles(): string[] {
  const { moments = [], files = [] } = SearchContext.get().guestStories ?? {};
  const ofMoments = moments.flatMap(({ media }) => media.flatMap(({ waiting }) => waiting ?? []));
  return [...ofMoments, ...files.map(({ objectName }) => objectName)];
}
