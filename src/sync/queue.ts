/**
 * What the offline queues decide, without storage, network or clock.
 *
 * An entry that has been tried once is left alone: its reply may have been lost on the way, so the server may
 * already have it. Later writes then go behind it instead of into it.
 */

import type { ApiResult } from '../api/records.ts';
import type { RequestFailure } from '../cloud/request.ts';

export type QueuedMutationName =
  | 'createNarevoStorybook'
  | 'updateNarevoStorybook'
  | 'createNarevoStorybookcategory'
  | 'createNarevoMoment'
  | 'updateNarevoMoment'
  | 'deleteNarevoMoment'
  | 'createMomentMedia'
  | 'updateMomentMedia'
  | 'deleteMomentMedia';

/** The input of a write. A create has its id from the device, so that the server knows it when it comes twice. */
export interface QueuedInput {
  id: string;
  /** The moment or journal that the record belongs to. */
  momentId?: string;
  storybookId?: string;
  /** The name under which the file of the write is stored, and its kind. */
  filename?: string;
  mediatype?: string;
  [field: string]: unknown;
}

export interface QueuedMutation {
  mutationName: QueuedMutationName;
  variables: QueuedInput;
  /** A file of the device that is uploaded once the server has accepted the write. */
  path?: string;
}

export interface QueuedMediaUpload {
  mediaUrl: string;
  mediaName: string;
  mediatype: string;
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

export function recordIds({ id, momentId, storybookId }: QueuedInput): Waiting<unknown>['ids'] {
  return [id, ...[momentId, storybookId].filter((known) => known !== undefined)];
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

/** The queue with one more write; at most one untried entry stands for a record. */
export function addMutation(queue: Queue<QueuedMutation>, entry: Waiting<QueuedMutation>): Queue<QueuedMutation> {
  const { id } = entry.variables;
  const open = queue.filter((other) => !other.tried && other.userId === entry.userId);
  const waiting = open.find((other) => other.variables.id === id);

  if (isDelete(entry)) {
    const obsolete = concerning(open, [id]);
    const rest = queue.filter((other) => !obsolete.has(other));
    return waiting && isCreate(waiting) ? rest : [...rest, entry];
  }
  if (!waiting) return [...queue, entry];
  if (isDelete(waiting)) return queue;

  const { _version, ...changes } = entry.variables;
  const merged = {
    ...waiting,
    variables: { ...waiting.variables, ...changes },
    ...(entry.path !== undefined && { path: entry.path }),
  };
  return queue.map((other) => (other === waiting ? merged : other));
}

/**
 * The first entry of that user that may go while the server fails at the `stuck` records. What concerns those has to
 * wait, and so has what concerns the records that they belong to: a moment can't be deleted before its photo is there.
 */
export function nextToSend<Entry>(
  queue: Queue<Entry>,
  userId: string,
  stuck: Iterable<string>,
): Waiting<Entry> | undefined {
  const held = concerning(queue, stuck);
  const records = new Set([...held].flatMap(({ ids }) => ids));
  return queue.find((entry) => entry.userId === userId && !held.has(entry) && !records.has(entry.ids[0]));
}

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

const LATER = ['notSignedIn', 'tooMany', 'unavailable'];

export function judge(reply: ApiResult): Verdict {
  if (reply.success) return 'done';
  const { reason, code = '' } = (reply.error ?? {}) as Partial<RequestFailure>;
  if (reason === 'offline' || LATER.includes(code)) return 'later';
  return reason === 'refused' ? 'refused' : 'stuck';
}

const LONGEST_PAUSE = 60_000;

/** Milliseconds until the next attempt. The chance in it keeps devices from all coming back at once. */
export function pauseAfter(failures: number, chance = Math.random()): number {
  return Math.min(1000 * 2 ** failures, LONGEST_PAUSE) * (0.5 + chance / 2);
}
