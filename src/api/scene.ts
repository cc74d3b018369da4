/*
 * Reads all moments of a journal page by page, sorts them, prepares their titles and descriptions,
 * and hands them to the moment store in a single dispatch. That dispatch comes after the last
 * page, so a failed read leaves the store as it was. Whether a journal is unlocked is looked up in
 * the person's redemptions, and unlocking adds one through `redeem`.
 */
import { fromAPIProduction } from '../cloud/records.ts';
import { RequestFailure } from '../cloud/request.ts';
import type { ItemOf } from '../graphql/records.ts';
import { sortMoments } from '../lib/momentOrder.ts';
import { momentTitle } from '../lib/momentTitle.ts';
import type { ApiResult } from '../lib/records.ts';
import { _stripHtml } from '../lib/text.ts';
import { decodeEntities } from '../richtext/parse.ts';
import { ConfigContext } from '../state/config.ts';
import { MainContext } from '../state/main.ts';
import { momentReducer } from '../state/moment.ts';
import type { OpenJournal } from '../state/story.ts';
import { redeem } from './stars.ts';

/** So many moments are shown to everybody; the others to whoever has unlocked the journal. */
export const FREE_MOMENTS = 20;

async function everyMoment(storybookId: string): Promise<ItemOf<'sceneMoments'>[]> {
  const all: ItemOf<'sceneMoments'>[] = [];
  // The token starts undefined, so the first request goes out without one; a page whose token is
  // null ends the loop.
  for (let nextToken: string | null | undefined; nextToken !== null;) {
    const page = await fromAPIProduction('sceneMoments', { storybookId, ...(nextToken && { nextToken }) });
    // Stopping quietly here would pass off part of a journal as the whole.
    if (!page) throw new RequestFailure('offline', 'there is no answer');
    all.push(...page.data);
    nextToken = page.nextToken;
  }
  return all;
}

/** Puts a journal with all its moments where the 3D view finds it. */
export async function prepareScene(journal: OpenJournal & { id: string }, isPrimeUser: boolean): Promise<void> {
  const moments = sortMoments(await everyMoment(journal.id), journal.arrangement);
  // The new title and description must follow the spread to replace the raw ones. Tags go before
  // entities are decoded, so an escaped "&lt;b&gt;" survives as the text "<b>".
  const items = moments.map((moment) => ({
    ...moment,
    title: momentTitle(moment, MainContext.get().awsUser),
    description: decodeEntities(_stripHtml(moment.description)),
  }));
  momentReducer({
    type: 'SET_MOMENT_DATA',
    momentData: {
      storyTitle: journal.name ?? null,
      storyAuther: journal.narevoUser?.fullName ?? null,
      storyCoverImage: journal.signedImage?.mediumImage ?? null,
      momentsOfStory: { items, isPrimeUser, momentArColor: ConfigContext.get().configApi?.momentArColor, arS3Url: '' },
    },
  });
}

/** Whether the person has unlocked a journal's whole 3D view. */
export async function hasUnlocked(storybookId: string): Promise<boolean> {
  const found = await fromAPIProduction('narevoRedeemedArByUser', { userId: MainContext.get().awsUser?.id ?? '' });
  // Without a reply the journal counts as locked.
  return found?.data.some((redemption) => redemption.storybookId === storybookId) ?? false;
}

/** Unlocks a journal's whole 3D view. */
export const buyRoom = (storybookId: string): Promise<ApiResult> =>
  redeem('createNarevoUserArRedeem', { storybookId, rewardId: storybookId });
