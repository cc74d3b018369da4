import { showToast } from '../components/alerts/toast.ts';
import { Strings } from '../i18n/index.ts';
import { MainContext } from '../state/main.ts';
import { createOfflineQueue } from '../state/offline.ts';
import type { QueuedMutation } from '../state/queue.ts';
import { uploadMedia, folderOf } from '../cloud/media.ts';
import { toAPI } from './documents.ts';
import { PendingContext } from './pending.ts';

/** Answered writes that no list has fetched yet. */
let answered: QueuedMutation[] = [];
let waiting: readonly QueuedMutation[] = [];
let refreshing: ReturnType<typeof setTimeout> | undefined;

const publish = () => PendingContext.dispatch([...answered, ...waiting]);

/** Has the open lists fetched again once the writing pauses; only then may the device's own view of a write go. */
function refreshSoon(): void {
  clearTimeout(refreshing);
  refreshing = setTimeout(() => {
    const covered = answered.length;
    const { appoloClient } = MainContext.get();
    appoloClient?.refetchQueries({ include: 'active' }).then(
      () => {
        answered = answered.slice(covered);
        publish();
      },
      (error: unknown) => console.warn('The lists could not be fetched again.', error),
    );
  }, 250);
}

/**
 * The one way of journal and moment writes to the server. A write shows at once in every list, waits on the device as
 * long as it has to, and leaves when the server has answered.
 */
export const writes = createOfflineQueue({
  send: (name, input) => toAPI(name, { input }),
  upload: (file, { mediaName, mediatype }) => uploadMedia(file, folderOf(mediatype), mediaName),
  answered: (entry) => {
    if ('mutationName' in entry) answered.push(entry);
    refreshSoon();
  },
  refused: (_, error) => {
    showToast({ type: 'error', text1: Strings.somethingWrong, text2: error instanceof Error ? error.message : '' });
    refreshSoon();
  },
  waiting: (entries) => {
    waiting = entries;
    publish();
  },
});
