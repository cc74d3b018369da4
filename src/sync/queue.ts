/**
 * What the offline queues decide, without storage, network or clock.
 *
 * An entry that has been tried once is left alone: its reply may have been lost on the way, so the server may
 * already have it. Later writes then go behind it instead of into it.
 */

import type { RecordName, Schema } from '../../schema/index.ts';
import { RequestFailure, type FailureName } from '../cloud/request.ts';
import type { MutationName } from '../graphql/mutations.ts';
import { getAttachmentType } from '../lib/messages.ts';
import type { ApiResult } from '../lib/records.ts';

/** The few records that go by the id of another one are written by services that need the network anyway. */
type WithId = { [Name in RecordName]: Schema[Name] extends { key: string } ? never : Name }[RecordName];

/** Any write of a record that the app has a document for. */
export type QueuedMutationName = Extract<MutationName, `${'create' | 'update' | 'delete'}${WithId}`>;

/** The input of a write. A create has its id from the device, so that the server knows it when it comes twice. */
export interface QueuedInput {
  id: string;
  /** The name under which the file of the write is stored, and its kind. */
  filename?: string | null;
  mediatype?: string | null;
  /** What the sender of a message calls it. */
  attachmentName?: string | null;
  [field: string]: unknown;
}

export interface QueuedMutation {
  mutationName: QueuedMutationName;
  variables: QueuedInput;
  /** A file of the device that has to be on the server before the write leaves: until then, others keep what was there. */
  path?: string;
  /** When that was done, by this device's clock. */
  uploaded?: number;
  /** The file takes so long that what was said after it goes before it. */
  late?: true;
  /** The description that the writer saw and changed. What others have made of it meanwhile stays. */
  seen?: string;
}

export interface QueuedMediaUpload {
  mediaUrl: string;
  mediaName: string;
  mediatype: string;
  /** The record whose write waits for this file. */
  record?: string;
}

export type Waiting<Entry> = Entry & {
  /** Names the entry, also to the server, which accepts a change once however often it comes. */
  key: string;
  /** Who wrote it; nobody else may send it. */
  userId: string;
  /** The record that it changes, then those that this one belongs to. */
  ids: [string, ...string[]];
  tried: boolean;
};

type Queue<Entry> = readonly Waiting<Entry>[];

/** The input as it was meant: what is undefined isn't carried, and so changes nothing. */
export function ownInput({ __typename, ...variables }: QueuedInput): QueuedInput {
  return Object.fromEntries(Object.entries(variables).filter(([, value]) => value !== undefined)) as QueuedInput;
}

/** Whether a field names another record: it ends in "Id" then, which the schema sees to. */
const namesRecord = (field: string) => /I[dD]$/.test(field);

/**
 * The record that somebody's write changes, then those that it belongs to. The writers themselves are there before
 * anything they write.
 */
export function recordIds(input: QueuedInput, userId: string): Waiting<unknown>['ids'] {
  const named = Object.entries(input).filter(([field]) => namesRecord(field));
  const others = named.flatMap(([, value]) => (typeof value === 'string' && value !== userId ? [value] : []));
  return [input.id, ...others];
}

/** The entries that concern one of the records, or a record that belongs to one of them, and so on. */
export function concerning<Entry>(queue: Queue<Entry>, records: Iterable<string>): Set<Waiting<Entry>> {
  const known = new Set(records);
  const found = new Set<Waiting<Entry>>();
  for (const entry of queue) {
    if (!entry.ids.some((id) => known.has(id))) continue;
    found.add(entry);
    known.add(entry.ids[0]);
  }
  return found;
}

const isCreate = ({ mutationName }: QueuedMutation) => mutationName.startsWith('create');
export const isDelete = ({ mutationName }: QueuedMutation) => mutationName.startsWith('delete');

/** The queue without what concerns a record, or a record that belongs to it. */
export function without<Entry>(queue: Queue<Entry>, record: string): Queue<Entry> {
  const gone = concerning(queue, [record]);
  return gone.size ? queue.filter((entry) => !gone.has(entry)) : queue;
}

/** The name under which a write's file is stored. */
export const fileOf = ({ path, variables: { filename } }: QueuedMutation): string | undefined =>
  path === undefined ? undefined : (filename ?? path);

/** The kind of a write's file, which decides where it is stored. Pictures of messages lie among the others. */
export const kindOf = ({ filename, mediatype, attachmentType }: QueuedInput): string =>
  mediatype ??
  (attachmentType === undefined || getAttachmentType(filename ?? '', attachmentType as string) === 'image'
    ? 'image'
    : 'chat');

/** Milliseconds for which the server surely keeps a file that no record names yet. Earlier versions stored no time. */
const keptFor = 86_400_000;
const isThere = (uploaded: number | undefined) => Math.abs(Date.now() - Number(uploaded)) < keptFor;

/** Whether a write may leave as far as its file is concerned. One that was uploaded long ago has to be sent again. */
export const hasFile = ({ path, uploaded }: QueuedMutation): boolean => path === undefined || isThere(uploaded);

export const isMessage = ({ mutationName }: QueuedMutation) => mutationName === 'createNarevoChannelMessage';

/** Whether a write has to wait for a message that was written before it in the same conversation, and for whose file. */
export const waitsItsTurn = (write: QueuedMutation, before: readonly QueuedMutation[]): boolean =>
  isMessage(write) &&
  before.some(
    (other) =>
      isMessage(other) &&
      other.variables['channelId'] === write.variables['channelId'] &&
      !hasFile(other) &&
      !other.late,
  );

/**
 * A picture of a record goes by itself, so that nothing else waits until it is uploaded. A moment's photo is a record of
 * its own, and nothing without its file; nor does a message leave without one.
 */
export function apart(write: QueuedMutation): QueuedMutation[] {
  const { mutationName, variables, path, ...rest } = write;
  if (path === undefined || /(MomentMedia|Message)$/.test(mutationName)) return [write];
  const { filename, ...fields } = variables;
  const update = mutationName.replace('create', 'update') as QueuedMutationName;
  return [
    { ...rest, mutationName, variables: fields },
    { mutationName: update, variables: { id: variables.id, filename }, path },
  ];
}

/**
 * The queue with one more write; for a record stands at most one untried entry, and one whose file is on its way. The
 * last word on a file counts.
 */
export function addMutation(before: Queue<QueuedMutation>, entry: Waiting<QueuedMutation>): Queue<QueuedMutation> {
  const { id } = entry.variables;
  const isOpen = (other: Waiting<QueuedMutation>) => !other.tried && other.userId === entry.userId;
  const replaces = (other: Waiting<QueuedMutation>) =>
    other.variables.id === id && other.path !== undefined && !isCreate(other) && isOpen(other);
  const namesOther = entry.path === undefined && 'filename' in entry.variables;
  const queue = namesOther && before.some(replaces) ? before.filter((other) => !replaces(other)) : before;
  const open = queue.filter(isOpen);

  if (isDelete(entry)) {
    const obsolete = concerning(open, [id]);
    const rest = queue.filter((other) => !obsolete.has(other));
    return [...obsolete].some((other) => other.variables.id === id && isCreate(other)) ? rest : [...rest, entry];
  }
  const waiting = open.find(
    (other) =>
      other.variables.id === id &&
      ((other.path === undefined) === (entry.path === undefined) || (other.path !== undefined && isCreate(other))),
  );
  if (!waiting) return [...queue, entry];
  if (isDelete(waiting)) return queue;

  const { _version, ...changes } = entry.variables;
  const variables = { ...waiting.variables, ...changes };
  const { path, uploaded, ...others } = waiting;
  const merged = {
    ...(entry.seen !== undefined && { seen: entry.seen }),
    ...others,
    variables,
    ids: recordIds(variables, entry.userId),
    ...('filename' in changes
      ? entry.path !== undefined && { path: entry.path }
      : { ...(path !== undefined && { path }), ...(uploaded && { uploaded }) }),
  };
  return queue.map((other) => (other === waiting ? merged : other));
}

/**
 * The queue after the server has answered a create with a record that was there before, such as the like that the same
 * person gave on another device. What waits for the new one is meant for that.
 */
export function redirected(queue: Queue<QueuedMutation>, from: string, to: string): Queue<QueuedMutation> {
  const follow = (value: unknown) => (value === from ? to : value);
  return queue.map((entry) =>
    entry.ids.includes(from)
      ? {
          ...entry,
          ids: entry.ids.map(follow) as typeof entry.ids,
          variables: Object.fromEntries(
            Object.entries(entry.variables).map(([field, value]) => [field, follow(value)]),
          ) as QueuedInput,
        }
      : entry,
  );
}

/**
 * The first entry of that user that may go while the server fails at the `stuck` records. What concerns those has to
 * wait, and so has what concerns the records that they belong to: a moment can't be deleted before its photo is there.
 */
export function nextToSend<Entry>(
  queue: Queue<Entry>,
  userId: string,
  stuck: Iterable<string>,
  isReady: (entry: Entry, before: Queue<Entry>) => boolean = () => true,
): Waiting<Entry> | undefined {
  const held = concerning(queue, stuck);
  const records = new Set([...held].flatMap(({ ids }) => ids));
  const own = queue.filter((entry) => entry.userId === userId);
  return own.find((entry, at) => !held.has(entry) && !records.has(entry.ids[0]) && isReady(entry, own.slice(0, at)));
}

/** Whether lists gain or lose the record of a write: it comes, goes, is binned or brought back, or moves elsewhere. */
export const isListed = ({ mutationName, variables }: QueuedMutation): boolean =>
  !mutationName.startsWith('update') ||
  'deleteFlag' in variables ||
  'deleteTime' in variables ||
  // A moment stays in its journal, whose id only goes along with its words.
  Object.keys(variables).some(
    (name) => namesRecord(name) && `${mutationName} ${name}` !== 'updateNarevoMoment storybookId',
  );

/** What leaves with the server's last word on a write. A record that isn't created takes along all that concerns it. */
export function leavingWrites(
  queue: Queue<QueuedMutation>,
  entry: Waiting<QueuedMutation>,
  reply: ApiResult,
): Waiting<QueuedMutation>[] {
  if (!reply.success && isCreate(entry)) return [...concerning(queue, [entry.variables.id])];
  return queue.filter(({ key }) => key === entry.key);
}

/**
 * - done, refused: the server has answered, the entry can go
 * - stuck: this one fails for now, others may still pass
 * - later: nobody can be served now, or the session has to be renewed first
 */
export type Verdict = 'done' | 'refused' | 'stuck' | 'later';

const LATER = new Set<FailureName>(['offline', 'notSignedIn', 'unavailable']);
/** A fault of the app must not lose what somebody wrote, and too much of one kind, such as shares, must not hold up the rest. */
const STUCK = new Set<FailureName>(['server', 'changed', 'tooMany', 'full']);

export function judge(reply: ApiResult): Verdict {
  if (reply.success) return 'done';
  const code = reply.error instanceof RequestFailure ? reply.error.code : 'server';
  return LATER.has(code) ? 'later' : STUCK.has(code) ? 'stuck' : 'refused';
}

const LONGEST_PAUSE = 60_000;

/** Milliseconds until the next attempt. The chance in it keeps devices from all coming back at once. */
export function pauseAfter(failures: number, chance = Math.random()): number {
  return Math.min(1000 * 2 ** failures, LONGEST_PAUSE) * (0.5 + chance / 2);
}
