import { forgetAwaited, keepAwaited, keptAwaited } from '../../api/awaitedEbook.ts';
import { ebookByStoryUser } from '../../api/ebooks.ts';
import { Strings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { StoryContext, storyReducer, type StoryState } from '../../state/story.ts';

type Ordered = NonNullable<StoryState['currentEbook']>;

const pause = 2500;

const awaited = (): Ordered | undefined => {
  const { currentEbook, processing } = StoryContext.get();
  return processing && currentEbook?.userId && currentEbook.storybookId ? currentEbook : undefined;
};

async function look(): Promise<void> {
  const ordered = awaited();
  if (!ordered) return;
  const { id, userId, storybookId } = ordered;
  const found = await ebookByStoryUser({ id: storybookId!, userId });
  // Another one may have been ordered meanwhile.
  if (awaited() !== ordered || (found?.id === id && found?.making === 'making')) return;
  const ready = found?.id === id && !found?.making && found?.ebookPath ? found : undefined;
  const payload = { processing: false, currentEbook: ready ?? null, ...(ready && { status: storybookId! }) };
  storyReducer({ type: 'SET_INITIAL_CURRENT_EBOOK', payload });
  if (!ready) showToast({ type: 'error', text1: Strings.ebookFailed, text2: Strings.tryLater });
}

/** Asks for the ordered e-book until it is ready or has failed, also after a reload. Gives what ends that. */
export function followEbook(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let kept: Ordered | undefined;
  let left = false;
  const next = () => {
    if (left) return;
    const ordered = awaited();
    if (ordered !== kept) {
      kept = ordered;
      void (ordered ? keepAwaited(ordered) : forgetAwaited());
    }
    if (timer || !ordered) return;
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
  let stop = () => {};
  void keptAwaited().then((currentEbook) => {
    if (left) return;
    if (currentEbook && !StoryContext.get().processing)
      storyReducer({ type: 'UPDATE', payload: { currentEbook, processing: true } });
    stop = StoryContext.subscribe(next);
    next();
  });
  return () => {
    left = true;
    stop();
    clearTimeout(timer);
  };
}
