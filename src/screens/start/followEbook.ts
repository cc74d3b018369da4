import { ebookByStoryUser } from '../../api/ebooks.ts';
import { storage } from '../../device/storage.ts';
import { Strings } from '../../i18n/index.ts';
import { parseJson } from '../../lib/text.ts';
import { showToast } from '../../messages/toast.ts';
import { StoryContext, storyReducer, type StoryState } from '../../state/story.ts';

type Ordered = NonNullable<StoryState['currentEbook']>;

const pause = 2500;
/** Where the device keeps which book is awaited, so that a reload doesn't forget it. */
const KEPT = 'awaitedEbook';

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
  const next = () => {
    const ordered = awaited();
    if (ordered !== kept) {
      kept = ordered;
      const { id, userId, storybookId } = ordered ?? {};
      void (ordered ? storage.set(KEPT, JSON.stringify({ id, userId, storybookId })) : storage.remove(KEPT));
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
  let left = false;
  void storage.get(KEPT).then((text) => {
    if (left) return;
    const currentEbook = parseJson<Ordered>(text);
    if (currentEbook && !StoryContext.get().processing)
      storyReducer({ type: 'UPDATE', payload: { currentEbook, processing: true } });
    stop = StoryContext.subscribe(next);
    next();
  });
  return () => {
    left = true;
    stop();
    clearTimeout(timer);
    timer = undefined;
  };
}
