import { useState } from 'react';

import { toAPI, updateToAPI } from '../cloud/records.ts';
import type { OpenJournal } from '../graphql/records.ts';
import type { ShownMoment } from '../graphql/records.ts';
import type { MutationInput } from '../graphql/types.ts';
import type { ApiResult } from '../lib/records.ts';
import { MainContext, useMain, type SignedInUser } from '../state/main.ts';
import {
  journalWithPending,
  momentsWithPending,
  usePending,
  whole,
  withPending,
  type Pending,
} from '../sync/pending.ts';
import { writes } from '../sync/writes.ts';
import { getCurrentIsoDate, get30DaysTimeStamp } from './dates.ts';
import { useList, useRecord, type Listed, type ReadList, type ReadRecord } from './read.ts';

/** `waiting` names the cover's copy on this device, while the server doesn't have it. */
export type JournalHere = OpenJournal & { waiting?: string };

/** One journal, the person's own or somebody else's, also while only this device has it. */
export function useJournal(id: string): ReadRecord<JournalHere> {
  const pending = usePending();
  const me = useMain(({ awsUser }) => awsUser);
  const { record, loading, ...read } = useRecord('getNarevoStorybookHead', { id });
  const journal = journalWithPending(record, pending, id);
  // In the bin it is there for whoever can take it out.
  const there = journal && (!journal.deleteFlag || journal.may?.delete);
  return { ...read, record: there ? withLinks(journal, pending, me) : undefined, loading: loading && !journal };
}

/**
 * With its owner, categories and team as they will be, so that whoever changes it right away finds what they chose. What
 * the server doesn't have yet is the person's own.
 */
function withLinks(journal: JournalHere, { writes }: Pending, me: SignedInUser | null): JournalHere {
  const { narevoStorybookcategories: categories, narevoTeamStorybooks: teams } = journal;
  const where = { storybookId: journal.id };
  const list = <Item>(known: { items: Item[] } | null | undefined) => ({ items: known?.items ?? [], startedAt: whole });
  const {
    id = '',
    fullName = null,
    profilePic = null,
    acccountType = null,
    aboutMe = null,
    username = null,
  } = me ?? {};
  const own = journal.may?.role === 'owner' ? { id, fullName, profilePic, acccountType, aboutMe, username } : null;
  return {
    ...journal,
    narevoUser: journal.narevoUser ?? own,
    narevoStorybookcategories: {
      nextToken: null,
      startedAt: null,
      items: withPending('NarevoStorybookcategory', where, list(categories), writes),
    },
    narevoTeamStorybooks: {
      nextToken: null,
      startedAt: null,
      items: withPending('NarevoTeamStorybooks', where, list(teams), writes),
    },
  };
}

/** Moments come with all that was said about them: more at a time would hold up whoever scrolls. */
const pageOfMoments = 5;

/** The moments of a journal in its order, with those that the server doesn't have yet. */
export function useMoments(
  storybookId: string,
  arrangement?: string | null,
): Listed<ShownMoment> & Pick<ReadList<ShownMoment>, 'look'> {
  const pending = usePending();
  const byPlace = arrangement === 'manually';
  const { page, loading, failed, ...list } = useList(byPlace ? 'momentsOfStoryByPlace' : 'momentsOfStory', {
    storybookId,
    limit: pageOfMoments,
    ...(arrangement === 'date_desc' && { sortDirection: 'DESC' }),
  });
  const [opened] = useState(() => Date.now());
  // New moments come last, which a long journal shows once somebody has read on so far. Those written here since it was
  // opened are there already.
  const listed =
    page?.nextToken && arrangement !== 'date_desc'
      ? { ...page, startedAt: Math.min(opened, page.startedAt ?? 0) }
      : page;
  const items = momentsWithPending(listed, pending, storybookId, arrangement);
  // The server has nothing to add to a journal that was made on this device and hasn't been fetched since.
  const known =
    Boolean(page) ||
    pending.writes.some(
      ({ mutationName, variables }) => mutationName === 'createNarevoStorybook' && variables.id === storybookId,
    );
  return { ...list, items, loading: loading && !known && !items.length, failed: failed && !known };
}

type Known = Pick<OpenJournal, 'id' | '_version'>;

/** Changes these fields and no others. It shows at once, and goes back if the server doesn't take it. */
export const changeJournal = (
  { id, _version }: Known,
  fields: Omit<MutationInput['updateNarevoStorybook'], 'id' | '_version'>,
): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({
    mutationName: 'updateNarevoStorybook',
    variables: { id, _version, ...fields },
  });

/** The server counts the view, and tells the owner of somebody else's. Nobody minds one that gets lost. */
export async function countView(id: string, ownerId: string | null | undefined): Promise<void> {
  const counted = await updateToAPI('updateNarevoStorybook', { id, aviews: 1 });
  const me = MainContext.get().awsUser?.id;
  if (!counted.success || !ownerId || !me) return;
  await toAPI('createNarevoNotification', {
    input: {
      callToAction: 'view',
      userId: ownerId,
      narevoNotificationTargetUserId: me,
      narevoNotificationTargetStorybookId: id,
    },
  });
}

/** Tells those who look after the community what is wrong with a journal. */
export function reportJournal(reportedStorybookId: string, reason: string, description: string): Promise<ApiResult> {
  const now = getCurrentIsoDate();
  return toAPI('createNarevoStorybookreporting', {
    input: {
      reportedStorybookId,
      reporterId: MainContext.get().awsUser?.id ?? '',
      reason,
      description,
      reportStatus: 'pending',
      timeOfReport: String(Math.trunc(Date.now() / 1000)),
      created: now,
      modified: now,
    },
  });
}

/** Into the bin, from where it can be brought back for 30 days. */
export const binJournal = (journal: Known): Promise<ApiResult> =>
  changeJournal(journal, { deleteFlag: true, deleteTime: get30DaysTimeStamp() });
