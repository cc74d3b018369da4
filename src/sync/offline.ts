import { RequestFailure } from '../cloud/request.ts';
import * as deviceFiles from '../device/files';
import { withLock } from '../device/lock.ts';
import { hearOtherPages } from '../device/otherPages';
import type { KeptFile } from '../device/upload';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { kept } from '../state/kept.ts';
import { MainContext } from '../state/main.ts';
import { createLane } from './lane.ts';
import {
  addMutation,
  apart,
  fileOf,
  hasFile,
  kindOf,
  isDelete,
  isListed,
  isMessage,
  leavingWrites,
  ownInput,
  recordIds,
  redirected,
  waitsItsTurn,
  without,
  type QueuedMediaUpload,
  type QueuedMutation,
  type Waiting,
} from './queue.ts';
import { storedList } from './storedList.ts';

/** A write that the server has. It still shows in lists that were fetched before. */
export interface AcceptedMutation extends QueuedMutation {
  userId: string;
  /** The version that it gave the record, and the time of this device when its answer came. */
  version: number;
  at: number;
}

/** What an accepted write gives back: the fields that its document asks for. */
export interface Answer {
  id?: string;
  _version?: number;
  [field: string]: unknown;
}

/** What a person has written on this device and the lists from the server may not show, oldest first. */
export interface Unseen {
  accepted: readonly AcceptedMutation[];
  writes: readonly Waiting<QueuedMutation>[];
  uploads: readonly Waiting<QueuedMediaUpload>[];
}

/** Characters of accepted writes that are remembered; a browser keeps ten times as much for the whole app. */
const room = 500_000;

const lengths = new WeakMap<object, number>();
function lengthOf(entry: object): number {
  const known = lengths.get(entry) ?? JSON.stringify(entry).length;
  lengths.set(entry, known);
  return known;
}

/** The newest writes, as far as there is room. Lists that show the others have long been fetched. */
function newest<Entry extends object>(entries: readonly Entry[]): readonly Entry[] {
  let left = room;
  const from = entries.findLastIndex((entry) => (left -= lengthOf(entry)) < 0) + 1;
  return from ? entries.slice(from) : entries;
}

/** Milliseconds that what was said after a photo waits for it to be uploaded. */
const timeout = 15_000;

const waitsFor = (file: string) => (write: QueuedMutation) => fileOf(write) === file && !hasFile(write);

/** The way to the server, and back to whoever has written. */
export interface Road {
  /** Both must end by themselves when no answer comes. */
  send: (write: Waiting<QueuedMutation>) => Promise<ApiResult>;
  upload: (file: KeptFile, upload: QueuedMediaUpload) => Promise<ApiResult>;
  /** Lists have gained or lost the record of this write. Without one, the server may have anything new. */
  news: (write?: QueuedMutation) => void | Promise<void>;
  /** A write that the device can't keep, or that the server will never take or has no room for: the user has to know. */
  refused: (error: unknown, write?: Waiting<QueuedMutation>) => void | Promise<void>;
  /** Told of each list that has changed. */
  show: (unseen: Partial<Unseen>) => void;
  /** The names of kept files that something else still needs; nothing as long as nobody knows. */
  alsoHeld?: () => readonly string[] | undefined;
}

/**
 * The way of every write to the server, online and offline alike. It is stored before it is sent, so neither a lost
 * network nor the end of the app loses it, and a record's writes stay in order.
 */
export function createOfflineQueue(
  road: Road,
  device: Pick<typeof kept, 'writes' | 'uploads' | 'accepted'> = kept,
  files: Pick<typeof deviceFiles, 'keepFile' | 'openFile' | 'listFiles' | 'deleteFiles'> = deviceFiles,
) {
  const user = () => MainContext.get().awsUser?.id;
  // A device that can't tell whether it is connected tries.
  const sender = () => (MainContext.get().netState === false ? undefined : user());

  const accepted = storedList<AcceptedMutation & { key: string }>(device.accepted, (entries) =>
    road.show({ accepted: entries }),
  );

  const shared = { sender, rest: tidy };

  const told = new Set<string>();
  /** Whoever has to make room on the server before something can leave hears of it, once for each. */
  async function tellFull(key: string, sent: Promise<ApiResult>): Promise<ApiResult> {
    const reply = await sent;
    const isFull = !reply.success && reply.error instanceof RequestFailure && reply.error.code === 'full';
    if (isFull && !told.has(key)) {
      told.add(key);
      void road.refused(reply.error);
    }
    return reply;
  }

  const uploads = createLane<QueuedMediaUpload>({
    ...shared,
    kept: device.uploads,
    atOnce: 3,
    changed: (uploads) => road.show({ uploads }),
    leaving: (entries, { key }) => entries.filter((other) => other.key === key),
    deliver: async (upload) => {
      const file = await files.openFile(upload.mediaUrl);
      if (!file) return _formatData(false, new RequestFailure('fileGone', 'the file is no longer there'));
      setTimeout(() => void letPass(upload).catch(console.error), timeout);
      return tellFull(upload.key, road.upload(file, upload));
    },
    handOver: async ({ mediaName }, reply) => {
      if (!reply.success) return;
      const waits = waitsFor(mediaName);
      await writes.change((entries) =>
        entries.map((write) => (waits(write) ? { ...write, uploaded: Date.now() } : write)),
      );
      writes.resume();
    },
    // What was to name a file that the server can't use is given up, and the record stays as it was.
    report: async ({ record, mediaName }, reply) => {
      if (reply.success) return;
      const waits = waitsFor(mediaName);
      const write = (await writes.read()).find(waits);
      await writes.change((entries) => entries.filter((other) => !waits(other)));
      writes.resume();
      const about = write?.variables.attachmentName;
      const code = about ? 'fileUnusable' : 'fileRefused';
      // Who takes the words back may want to send the file again, which goes with its entry.
      await road.refused(
        record ? new RequestFailure(code, 'the file cannot be used', { ...(about && { about }) }) : reply.error,
        write,
      );
    },
  });

  const writes = createLane<QueuedMutation>({
    ...shared,
    kept: device.writes,
    changed: (entries) => road.show({ writes: entries }),
    deliver: (write) => tellFull(write.key, road.send(write)),
    isReady: (write, before) => hasFile(write) && !waitsItsTurn(write, before),
    handOver: async ({ key, mutationName, variables, userId }, reply) => {
      if (!reply.success) return;
      const { id = variables.id, _version: version = 1 } = (reply.data ?? {}) as Answer;
      if (id !== variables.id) await writes.change((entries) => redirected(entries, variables.id, id));
      const entry = { key, mutationName, variables: { ...variables, id }, userId, version, at: Date.now() };
      // What waits may have filled the device, and has to leave all the same.
      await accepted
        .change((entries) => newest([...entries, entry]))
        .catch((error: unknown) => console.warn('What the server has accepted is not kept.', error));
    },
    report: (write, reply) => {
      if (!reply.success) return road.refused(reply.error, write);
      return isListed(write) ? road.news(write) : undefined;
    },
    leaving: leavingWrites,
  });

  /** Has nothing wait any longer for the message that comes with this file. Without a network, nothing could leave anyway. */
  async function letPass({ mediaName }: QueuedMediaUpload): Promise<void> {
    const waits = waitsFor(mediaName);
    const isLate = (write: QueuedMutation) => isMessage(write) && waits(write) && !write.late;
    if (sender() === undefined || !(await writes.read()).some(isLate)) return;
    await writes.change((entries) => entries.map((write) => (isLate(write) ? { ...write, late: true } : write)));
    writes.resume();
  }

  /** Stores uploads all at once. Of the files for one record, only the last is wanted. */
  const storeUploads = (added: Parameters<typeof uploads.store>[0]) =>
    uploads.store(added, (entries, entry) =>
      entries.some(({ mediaName }) => mediaName === entry.mediaName)
        ? entries
        : [...entries.filter(({ record }) => !entry.record || record !== entry.record), entry],
    );

  /** Has the files uploaded that writes wait for, also those that a sudden end of the app has left. */
  async function uploadFiles(): Promise<void> {
    const wanted: Parameters<typeof storeUploads>[0][number][] = [];
    for (const write of await writes.read()) {
      const { path, variables, userId, ids } = write;
      if (path === undefined || hasFile(write)) continue;
      const { id: record, filename } = variables;
      const mediaName = filename ?? path;
      const file = { mediaUrl: path, mediaName, mediatype: kindOf(variables), record };
      wanted.push({ ...file, userId, ids: [mediaName, ...ids] });
    }
    if (wanted.length) await storeUploads(wanted);
  }

  /** Drops the kept files that no entry needs any more, also those that a sudden end of the app left behind. */
  function tidy(): Promise<void> {
    return withLock('offline', async () => {
      // Before anybody is asked who needs them: what comes meanwhile isn't among them.
      const there = await files.listFiles();
      if (!there.length) return;
      const written = (await writes.read()).map(({ path }) => path);
      const uploading = (await uploads.read()).map(({ mediaUrl }) => mediaUrl);
      const held = road.alsoHeld ? road.alsoHeld() : [];
      if (!held) return;
      const needed = new Set([...written, ...uploading, ...held]);
      await files.deleteFiles(there.filter((name) => !needed.has(name)));
    });
  }

  /** In the order of the calls, so that a change can't overtake a create whose file is still being copied. */
  async function inOrder<Result>(work: (userId: string) => Promise<Result>): Promise<ApiResult<Result>> {
    const userId = user();
    if (userId === undefined) return _formatData(false, 'notSignedIn');
    try {
      return _formatData(true, await withLock('offline', () => work(userId)));
    } catch (error) {
      // Such as a full disk.
      void road.refused(error);
      return _formatData(false, error);
    }
  }

  const store = (mutations: readonly QueuedMutation[]) =>
    inOrder(async (userId) => {
      const entries = [];
      for (const { mutationName, variables, path, seen } of mutations.flatMap(apart)) {
        const input = ownInput(variables);
        const file = path === undefined ? {} : { path: await files.keepFile(path, input.filename ?? input.id) };
        const base = seen === undefined ? {} : { seen };
        entries.push({ mutationName, variables: input, ...file, ...base, userId, ids: recordIds(input, userId) });
      }
      const written = await writes.store(entries, addMutation);
      for (const entry of entries.filter(isDelete)) await uploads.change((queue) => without(queue, entry.variables.id));
      if (entries.some(({ path }) => path !== undefined)) await uploadFiles();
      return written;
    });

  /** Stores a write. Gives the server's answer, or null if the write has to wait on the device. */
  async function enqueueOptimisticMutation(mutation: QueuedMutation): Promise<ApiResult> {
    const stored = await store([mutation]);
    return stored.success ? ((await stored.data.reply) ?? _formatData()) : stored;
  }

  /** Stores writes that belong together, with their files: all or none. Resolves once the device has kept them. */
  async function keepTogether(mutations: readonly QueuedMutation[]): Promise<ApiResult> {
    const stored = await store(mutations);
    return stored.success ? _formatData() : stored;
  }

  /** Stores a file that is still to be uploaded. */
  const enqueueMediaUpload = ({ mediaUrl, mediaName, mediatype }: QueuedMediaUpload): Promise<ApiResult<void>> =>
    inOrder(async (userId) => {
      const path = await files.keepFile(mediaUrl, mediaName);
      await storeUploads([{ mediaUrl: path, mediaName, mediatype, userId, ids: [mediaName] }]);
    });

  /** Shows what was written here before, without which the first page would show older words. */
  const recall = (): Promise<unknown> =>
    Promise.all([accepted.recall(), writes.recall(), uploads.recall()]).catch((error: unknown) =>
      console.error('What waits on this device cannot be read.', error),
    );

  /** Sends what waits, now and whenever the network or the user comes back. Gives what ends that. */
  function start(): () => void {
    let last = sender();
    const begin = () => {
      resume();
      void withLock('offline', uploadFiles).catch(console.error);
    };
    if (last !== undefined) begin();
    void recall();
    const stops = [
      hearOtherPages([device.accepted, device.writes, device.uploads], () => void recall()),
      MainContext.subscribe(() => {
        const now = sender();
        if (now !== undefined && now !== last) {
          begin();
          void road.news();
        }
        last = now;
      }),
    ];
    return () => stops.forEach((stop) => stop());
  }

  /** For when something has changed for the better, such as a renewed session. */
  function resume(): void {
    writes.resume();
    uploads.resume();
  }

  /** How much of the user's work the server doesn't have yet. */
  async function countUnsent(): Promise<number> {
    const own = ({ userId }: { userId: string }) => userId === user();
    const written = (await writes.read()).filter(own);
    const files = (await uploads.read()).filter(own);
    // A write and its file are one thing to whoever made them.
    const alone = files.filter(({ mediaName }) => !written.some((write) => fileOf(write) === mediaName));
    return written.length + alone.length;
  }

  /** Forgets what the user wrote and didn't send; for signing out, before the user leaves the store. */
  async function dropUnsent(): Promise<void> {
    const userId = user();
    await writes.change((entries) => entries.filter((entry) => entry.userId !== userId));
    await uploads.change((entries) => entries.filter((entry) => entry.userId !== userId));
    await tidy();
  }

  return {
    enqueueOptimisticMutation,
    keepTogether,
    enqueueMediaUpload,
    recall,
    start,
    resume,
    countUnsent,
    dropUnsent,
  };
}
