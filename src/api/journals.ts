import { gql } from '@apollo/client/core';
import { useQuery } from '@apollo/client/react';

import type { NarevoMoment, NarevoStorybook, Page } from '../../schema/types.ts';
import { queries } from '../graphql/queries.ts';
import { useMain } from '../state/main.ts';
import { getCurrentIsoDate, get30DaysTimeStamp } from './dates.ts';
import { randomId } from './ids.ts';
import { journalsWithPending, momentsWithPending, usePending, type ShownMoment } from './pending.ts';
import type { ApiResult } from './records.ts';
import { _createSlug } from './text.ts';
import { writes } from './writes.ts';

const journalsOf = gql(queries.narevoStorybookUser);
const momentsOf = gql(queries.momentsOfStory);
const oneJournal = gql(queries.getNarevoStorybook);

/** What a list shows beside its items. */
export interface Listed<Item> {
  items: Item[];
  /** Nothing is there yet, neither from the device nor from the server. */
  loading: boolean;
  failed: boolean;
  again: () => void;
}

/** The signed-in person's journals, newest first, with those that the server doesn't have yet. */
export function useMyJournals(): Listed<NarevoStorybook> {
  const userId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const pending = usePending();
  const { data, loading, error, refetch } = useQuery<{ NarevoStorybookUser: Page<NarevoStorybook> }>(journalsOf, {
    variables: { userId, limit: 200 },
    skip: !userId,
  });
  const items = journalsWithPending(data?.NarevoStorybookUser.items ?? [], pending, userId);
  return { items, loading: loading && !data && !items.length, failed: Boolean(error) && !data, again: () => void refetch() };
}

export function useJournal(id: string): { journal: NarevoStorybook | undefined; loading: boolean } {
  const pending = usePending();
  const mine = useMyJournals().items.find((journal) => journal.id === id);
  const { data, loading } = useQuery<{ getNarevoStorybook: NarevoStorybook | null }>(oneJournal, { variables: { id }, skip: Boolean(mine) });
  const found = data?.getNarevoStorybook ?? undefined;
  const [journal] = mine ? [mine] : journalsWithPending(found ? [found] : [], pending, '');
  return { journal, loading: loading && !journal };
}

/** The moments of a journal, oldest first, with those that the server doesn't have yet. */
export function useMoments(storybookId: string): Listed<ShownMoment> {
  const pending = usePending();
  const { data, loading, error, refetch } = useQuery<{ momentsOfStory: Page<NarevoMoment> }>(momentsOf, {
    variables: { storybookId, limit: 500 },
  });
  const items = momentsWithPending(data?.momentsOfStory.items ?? [], pending, storybookId);
  return { items, loading: loading && !data && !items.length, failed: Boolean(error) && !data, again: () => void refetch() };
}

/** A new journal that only its owner sees. Resolves with its id as soon as the device has kept it. */
export function createJournal(name: string, userId: string): string {
  const now = getCurrentIsoDate();
  const id = randomId();
  void writes.enqueueOptimisticMutation({
    mutationName: 'createNarevoStorybook',
    variables: {
      id,
      name,
      userId,
      created: now,
      modified: now,
      astate: 'private',
      privateStateType: 'private_onlyme',
      slug: _createSlug(name),
      description: '',
      arrangement: '',
      commenting: true,
      isPublic: false,
      allowAIPrompts: false,
    },
  });
  return id;
}

export const renameJournal = ({ id, _version }: NarevoStorybook, name: string): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({
    mutationName: 'updateNarevoStorybook',
    variables: { id: id!, _version: _version ?? 1, name, slug: _createSlug(name), modified: getCurrentIsoDate() },
  });

/** Into the bin, from where it can be brought back for 30 days. */
export const binJournal = ({ id, _version }: NarevoStorybook): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({
    mutationName: 'updateNarevoStorybook',
    variables: { id: id!, _version: _version ?? 1, deleteFlag: true, deleteTime: get30DaysTimeStamp() },
  });

export interface PickedFile {
  /** Where it lies on this device. */
  path: string;
  /** The name under which it is stored, drawn when it was picked. */
  objectName: string;
  mediatype: 'image' | 'video' | 'sound';
}

export interface MomentText {
  title: string;
  description: string;
}

/** A new moment with its files; each file follows once the server knows the moment. */
export function createMoment(storybookId: string, userId: string, text: MomentText, files: readonly PickedFile[] = []): string {
  const now = getCurrentIsoDate();
  const id = randomId();
  void writes.enqueueOptimisticMutation({
    mutationName: 'createNarevoMoment',
    variables: { id, storybookId, userId, ...text, location: '', date: now, created: now, modified: now, published: true },
  });
  for (const { path, objectName, mediatype } of files)
    void writes.enqueueOptimisticMutation({
      mutationName: 'createMomentMedia',
      variables: { id: randomId(), momentId: id, filename: objectName, mediatype, created: now, aurl: '' },
      path,
    });
  return id;
}

export const changeMoment = ({ id, _version }: ShownMoment, text: MomentText): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({
    mutationName: 'updateNarevoMoment',
    variables: { id: id!, _version: _version ?? 1, ...text, modified: getCurrentIsoDate() },
  });

export const deleteMoment = ({ id, _version }: ShownMoment): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({ mutationName: 'deleteNarevoMoment', variables: { id: id!, _version: _version ?? 1 } });
