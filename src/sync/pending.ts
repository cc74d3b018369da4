import type { RecordName } from '../../schema/index.ts';
import type { Page } from '../../schema/types.ts';
import type { Known, Moment, ShownMedia, ShownMoment } from '../graphql/records.ts';
import { sortMoments } from '../lib/momentOrder.ts';
import { useMain } from '../state/main.ts';
import { createStore, useStore } from '../state/store.ts';
import type { AcceptedMutation, Unseen } from './offline.ts';
import { ownRights } from './ownRights.ts';
import type { QueuedInput, QueuedMutation } from './queue.ts';

const none: Unseen = { accepted: [], writes: [], uploads: [] };

/** What has been written on this device and lists from the server may not show yet. */
export const PendingContext = createStore(none, (unseen: Unseen, part: Partial<Unseen>) => ({ ...unseen, ...part }));

export interface Pending {
  writes: readonly (QueuedMutation | AcceptedMutation)[];
  /** The copies on this device of files that the server doesn't have, by their names. */
  files: ReadonlyMap<string, string>;
}

/** What one person has written, oldest first. */
export function pendingOf({ accepted, writes, uploads }: Unseen, person: string | undefined): Pending {
  const own = <Entry extends { userId: string }>(entries: readonly Entry[]) =>
    entries.filter(({ userId }) => userId === person);
  return {
    writes: [...own(accepted), ...own(writes)],
    files: new Map([
      ...writes.flatMap(({ path, variables }) => (path ? [[variables.filename ?? path, path] as const] : [])),
      ...uploads.map(({ mediaName, mediaUrl }) => [mediaName, mediaUrl] as const),
    ]),
  };
}

export function usePending(): Pending {
  const person = useMain(({ awsUser }) => awsUser?.id);
  return pendingOf(
    useStore(PendingContext, (unseen) => unseen),
    person,
  );
}

/** When a list was asked for that came whole: only what still waits on this device can miss in it. */
export const whole = Number.MAX_VALUE;

interface Shown {
  id?: string | null;
  _version?: number | null;
}

/**
 * A list from the server as it will be once the writes have arrived there; those that it shows already change nothing.
 * A new record belongs in it if it has the values of `where`.
 */
export function withPending<Item extends Shown>(
  record: RecordName,
  where: Record<string, unknown>,
  { items, startedAt }: Page<Item>,
  writes: Pending['writes'],
): Item[] {
  const belongs = (input: QueuedInput) => Object.entries(where).every(([field, value]) => input[field] === value);
  const shown = new Map(items.map((item) => [item.id, item]));
  for (const write of writes) {
    const { mutationName, variables } = write;
    const { version = Infinity, at = Infinity } = write as Partial<AcceptedMutation>;
    const { id } = variables;
    const before = shown.get(id);
    if (mutationName === `delete${record}`) shown.delete(id);
    else if (mutationName === `update${record}` && before && (before._version ?? 0) < version)
      shown.set(id, { ...before, ...variables });
    // A record that is missing from a newer list has been deleted since.
    else if (mutationName === `create${record}` && !before && at > (startedAt ?? 0) && belongs(variables))
      shown.set(id, { may: ownRights[record], ...variables } as unknown as Item);
  }
  return [...shown.values()];
}

/** What nothing on this device changes stays the same object, so that a list that grows redraws only what is new. */
const asStored = new WeakMap<Moment, ShownMoment>();

/** The moments of a journal with their files, in the order that `arrangement` names. */
export function momentsWithPending(
  page: Page<Moment> | undefined,
  { writes, files }: Pending,
  storybookId: string,
  arrangement?: string | null,
): ShownMoment[] {
  const { items = [], startedAt } = page ?? {};
  const ofFiles = writes.filter(({ mutationName }) => mutationName.endsWith('MomentMedia'));
  const moments = withPending('NarevoMoment', { storybookId }, { items, startedAt }, writes).map((item) => {
    const untouched = !ofFiles.length && !files.size;
    const known = untouched && asStored.get(item);
    if (known) return known;
    const { media, ...moment } = item;
    const stored = { items: (media?.items ?? []).filter((item) => !item._deleted), startedAt };
    const all = withPending<ShownMedia>('MomentMedia', { momentId: moment.id }, stored, ofFiles);
    const shown = {
      ...moment,
      media: all.map((file) => (files.has(file.filename!) ? { ...file, waiting: files.get(file.filename!)! } : file)),
    };
    if (untouched) asStored.set(item, shown);
    return shown;
  });
  return sortMoments(moments, arrangement);
}

type Dated = Known & { created: string | null; modified?: string | null; filename?: string | null };

/** `waiting` names the cover's copy on this device while the server doesn't have it yet. */
type WithCover<Journal> = Journal & { waiting?: string };

const withCover = <Journal extends Dated>(journal: Journal, files: Pending['files']): WithCover<Journal> => {
  const waiting = journal.filename ? files.get(journal.filename) : undefined;
  return waiting ? { ...journal, waiting } : journal;
};

/** A journal as it will be, also in the bin. */
export const journalWithPending = <Journal extends Dated>(
  stored: Journal | undefined,
  { writes, files }: Pending,
  id: string,
): WithCover<Journal> | undefined =>
  withPending('NarevoStorybook', { id }, { items: stored ? [stored] : [] }, writes)
    .filter((journal) => !journal._deleted)
    .map((journal) => withCover(journal, files))[0];

/** Journals as they will be, newest first; new ones join them if they have the values of `where`. */
export const journalsWithPending = <Journal extends Dated>(
  page: Page<Journal> | undefined,
  { writes, files }: Pending,
  where: Record<string, unknown>,
  newest: 'created' | 'modified' = 'created',
): WithCover<Journal>[] =>
  withPending('NarevoStorybook', where, page ?? { items: [] }, writes)
    .filter((journal) => !journal.deleteFlag && !journal._deleted)
    .map((journal) => withCover(journal, files))
    .sort((a, b) => (b[newest] ?? '').localeCompare(a[newest] ?? ''));
