import { _formatData, type ApiResult } from '../api/records.ts';
import { exclusively } from '../device/exclusively.ts';
import * as deviceFiles from '../device/files';
import { storage as deviceStorage } from '../device/storage.ts';
import { createLane } from './lane.ts';
import { MainContext } from './main.ts';
import {
  addMutation,
  isDelete,
  leavingWrites,
  ownInput,
  recordIds,
  without,
  type QueuedInput,
  type QueuedMediaUpload,
  type QueuedMutation,
  type QueuedMutationName,
} from './queue.ts';

type Entry = QueuedMutation | QueuedMediaUpload;

/** The way to the server. */
export interface Road {
  /** Both must end by themselves when no answer comes. */
  send: (mutationName: QueuedMutationName, input: QueuedInput) => Promise<ApiResult>;
  upload: (file: deviceFiles.KeptFile, upload: QueuedMediaUpload) => Promise<ApiResult>;
  /** The server has accepted a write or stored a file; `data` is what it gave back. */
  answered: (entry: Entry, data: unknown) => void;
  /** The server will never take this one, so the user has to know. */
  refused: (entry: Entry, error: unknown) => void;
  /** The writes that still wait, whenever they have changed. */
  waiting?: (writes: readonly QueuedMutation[]) => void;
}

/**
 * The way of journal and moment writes to the server, online and offline alike. They are stored before they are
 * sent, so neither a lost network nor the end of the app loses one, and a record's writes stay in order.
 */
export function createOfflineQueue(
  road: Road,
  storage: Pick<typeof deviceStorage, 'get' | 'set'> = deviceStorage,
  files: Pick<typeof deviceFiles, 'keepFile' | 'openFile' | 'keepOnly'> = deviceFiles,
) {
  const user = () => MainContext.get().awsUser?.id;
  const sender = () => (MainContext.get().netState ? user() : undefined);

  const shared = {
    storage,
    sender,
    report: (entry: Entry, reply: ApiResult) =>
      reply.success ? road.answered(entry, reply.data) : road.refused(entry, reply.error),
    rest: tidy,
  };

  const uploads = createLane<QueuedMediaUpload>({
    ...shared,
    name: 'mediaQueue',
    leaving: (entries, { key }) => entries.filter((other) => other.key === key),
    deliver: async (upload) => {
      const file = await files.openFile(upload.mediaUrl);
      return file ? road.upload(file, upload) : _formatData(false, { reason: 'refused', code: 'fileGone' });
    },
  });

  const writes = createLane<QueuedMutation>({
    ...shared,
    name: 'mutationQueue',
    deliver: ({ mutationName, variables }) => road.send(mutationName, variables),
    handOver: async ({ path, variables, userId, ids }, reply) => {
      if (!reply.success || path === undefined) return;
      const { filename = path, mediatype = 'image' } = variables;
      await storeUpload({ mediaUrl: path, mediaName: filename, mediatype }, userId, ids);
    },
    leaving: leavingWrites,
    changed: road.waiting,
  });

  async function storeUpload(upload: QueuedMediaUpload, userId: string, records: string[] = []): Promise<void> {
    await uploads.store({ ...upload, userId, ids: [upload.mediaName, ...records] }, (entries, entry) =>
      entries.some(({ mediaName }) => mediaName === entry.mediaName) ? entries : [...entries, entry],
    );
  }

  /** Drops the kept files that no entry needs any more, also those that a sudden end of the app left behind. */
  function tidy(): Promise<void> {
    return exclusively('offline', async () => {
      // In this order, since an accepted write hands its file on to the uploads.
      const written = (await writes.list()).map(({ path }) => path);
      const uploading = (await uploads.list()).map(({ mediaUrl }) => mediaUrl);
      await files.keepOnly(new Set([...written, ...uploading]));
    });
  }

  /** In the order of the calls, so that a change can't overtake a create whose file is still being copied. */
  async function inOrder<Result>(work: (userId: string) => Promise<Result>): Promise<ApiResult<Result>> {
    const userId = user();
    if (userId === undefined) return _formatData(false, 'notSignedIn');
    try {
      return _formatData(true, await exclusively('offline', () => work(userId)));
    } catch (error) {
      return _formatData(false, error);
    }
  }

  /** Stores a write. Gives the server's answer, or null if the write has to wait on the device. */
  async function enqueueOptimisticMutation({ mutationName, variables, path }: QueuedMutation): Promise<ApiResult> {
    const input = ownInput(variables);
    const stored = await inOrder(async (userId) => {
      const file = path === undefined ? {} : { path: await files.keepFile(path, input.filename ?? input.id) };
      const entry = { mutationName, variables: input, ...file, userId, ids: recordIds(input) };
      const written = await writes.store(entry, addMutation);
      if (isDelete(entry)) await uploads.change((entries) => without(entries, input.id));
      return written;
    });
    return stored.success ? ((await stored.data.reply) ?? _formatData()) : stored;
  }

  /** Stores a file that is still to be uploaded. */
  const enqueueMediaUpload = ({ mediaUrl, mediaName, mediatype }: QueuedMediaUpload): Promise<ApiResult<void>> =>
    inOrder(async (userId) =>
      storeUpload({ mediaUrl: await files.keepFile(mediaUrl, mediaName), mediaName, mediatype }, userId),
    );

  /** Sends what waits, now and whenever the network or the user comes back. Gives what ends that. */
  function start(): () => void {
    let last: string | undefined;
    const look = () => {
      const now = sender();
      if (now !== undefined && now !== last) resume();
      last = now;
    };
    look();
    void writes.list().then(road.waiting);
    return MainContext.subscribe(look);
  }

  /** For when something has changed for the better, such as a renewed session. */
  function resume(): void {
    writes.resume();
    uploads.resume();
  }

  /** How much of the user's work the server doesn't have yet. */
  async function countUnsent(): Promise<number> {
    const entries = [...(await writes.list()), ...(await uploads.list())];
    return entries.filter(({ userId }) => userId === user()).length;
  }

  /** Forgets what the user wrote and didn't send; for signing out, before the user leaves the store. */
  async function dropUnsent(): Promise<void> {
    const userId = user();
    await writes.change((entries) => entries.filter((entry) => entry.userId !== userId));
    await uploads.change((entries) => entries.filter((entry) => entry.userId !== userId));
    await tidy();
  }

  return { enqueueOptimisticMutation, enqueueMediaUpload, start, resume, countUnsent, dropUnsent };
}
