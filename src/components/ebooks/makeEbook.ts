import { orderEbook, type BookJournal } from '../../api/ebooks.ts';
import { isOnline } from '../../messages/isOnline.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { StoryContext, storyReducer } from '../../state/story.ts';
import { goBack } from '../header/BackButton.tsx';

/** Has a journal's book made and leaves the page: the progress shows above every other one. */
export async function makeEbook(theme: string, journal: BookJournal): Promise<void> {
  if (!isOnline()) return;
  goBack();
  const before = StoryContext.get();
  storyReducer({ type: 'EBOOK_PROCESSING', processing: true });
  const ordered = await orderEbook(theme, journal);
  if (ordered.success) storyReducer({ type: 'CURRENT_EBOOK', currentEbook: ordered.data });
  else {
    storyReducer({ type: 'EBOOK_PROCESSING', processing: before.processing });
    showFailure(ordered.error);
  }
}
