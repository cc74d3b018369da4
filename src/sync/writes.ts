import { followWrite } from '../api/cache.ts';
import { toAPI } from '../api/documents.ts';
import { refreshLists } from '../api/refresh.ts';
import { uploadMedia, folderOf } from '../cloud/media.ts';
import { RequestFailure } from '../cloud/request.ts';
import { showFailure } from '../components/alerts/showFailure.ts';
import { createOfflineQueue } from './offline.ts';
import { PendingContext } from './pending.ts';

/**
 * The one way of writes to the server. A write shows at once in every list, waits on the device as
 * long as it has to, and leaves when the server has answered.
 */
export const writes = createOfflineQueue({
  send: ({ mutationName, variables, key }) => toAPI(mutationName, { input: variables }, key),
  upload: (file, { mediaName, mediatype }) => uploadMedia(file, folderOf(mediatype), mediaName),
  news: (write) => (write ? void followWrite(write).catch(console.warn) : refreshLists()),
  refused: (error) => {
    // Some days after a record was deleted, nobody knows it any more.
    const unknown = error instanceof RequestFailure && error.code === 'notFound';
    showFailure(unknown ? new RequestFailure('gone', error.message) : error);
    refreshLists();
  },
  show: PendingContext.dispatch,
});
