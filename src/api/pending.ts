import type { MomentMedia, NarevoMoment, NarevoStorybook } from '../../schema/types.ts';
import type { QueuedInput, QueuedMutation } from '../state/queue.ts';
import { createStore, useStore } from '../state/store.ts';

/** Writes of this device that lists from the server may not show yet, oldest first. */
export const PendingContext = createStore<readonly QueuedMutation[], readonly QueuedMutation[]>([], (_, next) => next);
export const usePending = () => useStore(PendingContext, (writes) => writes);

interface Shown {
  id?: string | null;
}

interface Kind {
  record: 'NarevoStorybook' | 'NarevoMoment' | 'MomentMedia';
  /** Whether a new record belongs in this list. */
  belongs: (input: QueuedInput) => boolean;
}

/** A list from the server as it will be once the waiting writes have arrived there. */
export function withPending<Item extends Shown>(list: readonly Item[], writes: readonly QueuedMutation[], { record, belongs }: Kind): Item[] {
  const items = new Map(list.map((item) => [item.id, item]));
  for (const { mutationName, variables } of writes) {
    const { id } = variables;
    const before = items.get(id);
    if (mutationName === `delete${record}`) items.delete(id);
    else if (mutationName === `update${record}` && before) items.set(id, { ...before, ...variables });
    else if (mutationName === `create${record}` && !before && belongs(variables)) items.set(id, variables as unknown as Item);
  }
  return [...items.values()];
}

/** A file of a moment; `waiting` names its copy on this device while the server doesn't have it yet. */
export type ShownMedia = MomentMedia & { waiting?: string };
export type ShownMoment = Omit<NarevoMoment, 'media'> & { media: ShownMedia[] };

const byDate = (a: ShownMoment, b: ShownMoment) => (a.date ?? '').localeCompare(b.date ?? '') || (a.id ?? '').localeCompare(b.id ?? '');

/** The moments of a journal with their files, oldest first. */
export function momentsWithPending(list: readonly NarevoMoment[], writes: readonly QueuedMutation[], storybookId: string): ShownMoment[] {
  const files = new Map(writes.flatMap(({ mutationName, variables, path }) => (mutationName === 'createMomentMedia' && path ? [[variables.id, path]] : [])));
  const moments = withPending(list, writes, { record: 'NarevoMoment', belongs: (input) => input.storybookId === storybookId });
  return moments
    .map(({ media, ...moment }) => {
      const stored = (media?.items ?? []).filter((item) => !item._deleted);
      const all = withPending<ShownMedia>(stored, writes, { record: 'MomentMedia', belongs: (input) => input.momentId === moment.id });
      return { ...moment, media: all.map((item) => (files.has(item.id!) ? { ...item, waiting: files.get(item.id!)! } : item)) };
    })
    .sort(byDate);
}

export const journalsWithPending = (list: readonly NarevoStorybook[], writes: readonly QueuedMutation[], userId: string): NarevoStorybook[] =>
  withPending(list, writes, { record: 'NarevoStorybook', belongs: (input) => input['userId'] === userId })
    .filter((journal) => !journal.deleteFlag && !journal._deleted)
    .sort((a, b) => (b.created ?? '').localeCompare(a.created ?? ''));
