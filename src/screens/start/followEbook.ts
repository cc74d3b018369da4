import type { NarevoUserEbook } from '../../../schema/types.ts';
import { fromAPIProduction } from '../../cloud/records.ts';
import { StoryContext, storyReducer } from '../../state/story.ts';

const pause = 2500;

/** The e-book that was ordered, once it has been made anew. */
export const finished = (ordered: NarevoUserEbook, found: readonly NarevoUserEbook[]): NarevoUserEbook | undefined =>
  found.find(({ id, _version, ebookPath }) => id === ordered.id && _version !== ordered._version && ebookPath);

async function look(): Promise<void> {
  const { currentEbook, processing } = StoryContext.get();
  if (!currentEbook?.userId || !processing) return;
  const { storybookId } = currentEbook;
  const found = await fromAPIProduction('narevoEbooksByUserStorybook', {
    userId: currentEbook.userId,
    storybookId: { eq: storybookId },
  });
  const ready = finished(currentEbook, found?.data ?? []);
  // Another one may have been ordered meanwhile.
  if (!ready || StoryContext.get().currentEbook !== currentEbook) return;
  const payload = { processing: false, currentEbook: ready, ...(storybookId && { status: storybookId }) };
  storyReducer({ type: 'SET_INITIAL_CURRENT_EBOOK', payload });
}

/** Asks for the ordered e-book until it is ready. Gives what ends that. */
export function followEbook(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const next = () => {
    const { currentEbook, processing } = StoryContext.get();
    if (timer || !currentEbook || !processing) return;
    timer = setTimeout(() => {
      // A question that got no answer is asked again.
      void look()
        .catch(() => undefined)
        .then(() => {
          timer = undefined;
          next();
        });
    }, pause);
  };
  next();
  const stop = StoryContext.subscribe(next);
  return () => {
    stop();
    clearTimeout(timer);
    timer = undefined;
  };
}
