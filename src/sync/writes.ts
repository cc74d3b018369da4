import { followWrite } from '../cloud/cache.ts';
import { toAPI } from '../cloud/records.ts';
import { refreshLists } from '../cloud/refresh.ts';
import { RequestFailure } from '../cloud/request.ts';
import type { WrittenBy } from '../graphql/records.ts';
import type { MutationInput } from '../graphql/types.ts';
import type { ApiResult } from '../lib/records.ts';
import { showFailure } from '../messages/showFailure.ts';
import { createOfflineQueue } from './offline.ts';
import { withOthersWords } from './othersWords.ts';
import { PendingContext } from './pending.ts';
import type { QueuedMutationName } from './queue.ts';
import { unsaved } from './unsaved.ts';
import { followUpload } from './uploading.ts';

const queue = createOfflineQueue({
  send: ({ mutationName, variables, seen, key }) =>
    withOthersWords(variables, seen, (input, before) => toAPI(mutationName, { input }, key, before)),
  upload: (file, { mediaName, mediatype }) =>
    followUpload(mediaName, async (onProgress) => {
      const { uploadMedia, folderOf } = await import('../cloud/media.ts');
      return uploadMedia(file, folderOf(mediatype), mediaName, onProgress);
    }),
  news: (write) => (write ? followWrite(write) : refreshLists()),
  refused: async (error, write) => {
    // Some days after a record was deleted, nobody knows it any more.
    const unknown = error instanceof RequestFailure && error.code === 'notFound';
    showFailure(unknown ? new RequestFailure('gone', error.message) : error);
    if (write && !write.mutationName.startsWith('delete')) await unsaved()?.takeBack(write);
    refreshLists();
  },
  show: PendingContext.dispatch,
  alsoHeld: () => unsaved()?.files(),
});

/** One write with what its document takes, and the file of the device that belongs to it. */
export interface Write<Name extends QueuedMutationName> {
  mutationName: Name;
  /** A new record has its id from the device. */
  variables: MutationInput[Name] & { id: string };
  path?: string;
  seen?: string;
}

interface Writes extends Omit<typeof queue, 'enqueueOptimisticMutation' | 'keepTogether'> {
  /** Gives the server's answer, or null if the write has to wait on the device. */
  enqueueOptimisticMutation: <Name extends QueuedMutationName>(
    write: Write<Name>,
  ) => Promise<ApiResult<WrittenBy<Name> | null>>;
  /** Writes that belong together, with their files: the device keeps all or none. */
  keepTogether: (
    writes: readonly { [Name in QueuedMutationName]: Write<Name> }[QueuedMutationName][],
  ) => Promise<ApiResult>;
}

/**
 * The one way of writes to the server. A write shows at once in every list, waits on the device as
 * long as it has to, and leaves when the server has answered.
 */
export const writes = queue as Writes;
