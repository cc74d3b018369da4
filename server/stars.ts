import { EMAIL_PATTERN } from '../src/lib/login.ts';
import type { Database, Querier } from './db/index.ts';
import { badInput, Refusal } from './errors.ts';
import { enqueue, type Worker } from './jobs/index.ts';
import { remoteConfig } from './remoteConfig.ts';
import type { Fields, Writing } from './writing.ts';

/** Two purchases at once cannot both spend the last star. */
const oneAtATime = (tx: Querier, userId: string) =>
  tx.query('select pg_advisory_xact_lock(hashtext($1))', [`stars ${userId}`]);

/**
 * The one ledger of stars. A balance is the sum of its entries, and an entry about the same thing is made only once,
 * so a request that comes twice neither charges nor gives twice.
 */
export async function enter(
  tx: Querier,
  userId: string,
  stars: number,
  reason: string,
  about: string,
): Promise<number> {
  await oneAtATime(tx, userId);
  const made = await tx.query(
    `insert into "StarEntry" ("userId", "stars", "reason", "about") values ($1, $2, $3, $4) on conflict do nothing returning 1`,
    [userId, stars, reason, about],
  );
  const [sum] = await tx.query<{ stars: number }>(
    `select coalesce(sum("stars"), 0)::float8 as stars from "StarEntry" where "userId" = $1`,
    [userId],
  );
  const balance = sum!.stars;
  if (made.length && stars < 0 && balance < 0)
    throw new Refusal('notEnoughStars', 'there are not enough stars for this');
  await tx.query(
    `update "NarevoUserRewardBalance" set "starBalance" = $2, "_version" = "_version" + 1, "modified" = $3 where "userId" = $1 and "starBalance" is distinct from $2`,
    [userId, balance, new Date().toISOString()],
  );
  return balance;
}

/** New prompts for a journal that had some before. */
export const promptsPrice = 2;

/** The job that says what becomes of something that was charged for while it was only being made. */
const fateOf = (reason: string, about: string) => ({
  due: new Date(Date.now() + 10 * 60_000),
  once: `giveBack ${reason} ${about}`,
});

/**
 * Charges for something that is only being made, and gives it back by itself if nobody says within ten minutes what has
 * become of it: a server may end in the middle. What was charged for before is refused.
 */
export async function advance(tx: Querier, userId: string, stars: number, reason: string, about: string) {
  await oneAtATime(tx, userId);
  const before = await tx.query('select 1 from "StarEntry" where "userId" = $1 and "reason" = $2 and "about" = $3', [
    userId,
    reason,
    about,
  ]);
  if (before.length) throw new Refusal('tooMany', 'this has been asked for already');
  await enter(tx, userId, -stars, reason, about);
  await enqueue(tx, 'giveBack', { userId, reason, about }, fateOf(reason, about));
}

/** What was charged for has arrived. */
export const settle = (db: Querier, reason: string, about: string) =>
  db.query('delete from "Job" where "once" = $1', [fateOf(reason, about).once]);

/** The same for what may have got lost on its way: for some minutes it can be had once more. */
export const settleAndKeep = (db: Querier, reason: string, about: string, bought: object) =>
  enqueue(db, 'forgetBought', bought, fateOf(reason, about));

/** What was bought some minutes ago. Nothing if it wasn't charged for yet or is still being made; a refusal if it never came. */
export async function boughtLately(db: Querier, userId: string, reason: string, about: string) {
  const [charged] = await db.query<{ kind: string | null; bought: Record<string, unknown> }>(
    `select j."kind", j."input" as bought from "StarEntry" e left join "Job" j on j."once" = $4
     where e."userId" = $1 and e."reason" = $2 and e."about" = $3`,
    [userId, reason, about, fateOf(reason, about).once],
  );
  if (charged?.kind === null) throw new Refusal('gone', 'what was asked for is not there any more');
  return charged?.kind === 'forgetBought' ? charged.bought : undefined;
}

/** Gives back what was charged for something that never came. */
export async function giveBack(tx: Querier, userId: string, reason: string, about: string): Promise<void> {
  const [charged] = await tx.query<{ stars: number }>(
    'select "stars" from "StarEntry" where "userId" = $1 and "reason" = $2 and "about" = $3',
    [userId, reason, about],
  );
  if (charged) await enter(tx, userId, -charged.stars, `${reason} given back`, about);
  await settle(tx, reason, about);
}

export const starWorkers = (db: Database): Record<string, Worker> => ({
  giveBack: ({ userId, reason, about }) =>
    db.transaction((tx) => giveBack(tx, String(userId), String(reason), String(about))),
  forgetBought: () => Promise.resolve(),
});

/** What a redemption buys. A theme, or a journal in augmented reality, is bought once and stays; gifts can be bought again. */
const boughtBy = (fields: Fields) =>
  fields['eBookThemeId'] ? 'eBookThemeId' : fields['storybookId'] ? 'storybookId' : 'rewardId';

/** A redemption is for one thing: whatever else it named would be had for nothing. */
function checkOne(fields: Fields): void {
  const { eBookThemeId, storybookId, rewardId } = fields;
  const things = [eBookThemeId, storybookId, rewardId].filter(Boolean);
  // People choose the ids of their journals, also that of a theme.
  if (new Set(things).size !== 1 || (eBookThemeId && storybookId)) throw badInput('a redemption buys one thing');
  if (boughtBy(fields) === 'rewardId' && !EMAIL_PATTERN.test(String(fields['recipientEmail'])))
    throw badInput('a gift goes to an e-mail address');
}

/** The redemption by which the caller has this already. */
export async function boughtBefore({ tx, caller }: Writing, fields: Fields): Promise<string | undefined> {
  checkOne(fields);
  await oneAtATime(tx, caller);
  const field = boughtBy(fields);
  if (field === 'rewardId') return undefined;
  const [found] = await tx.query<{ id: string }>(
    `select "id" from "NarevoUserRedeem" where "userId" = $1 and "${field}" = $2`,
    [caller, fields[field]],
  );
  return found?.id;
}

/** The price, by the theme, the gift or the configuration. */
export async function priceOf(tx: Querier, fields: Fields): Promise<number> {
  const field = boughtBy(fields);
  if (field === 'storybookId') {
    // It would be the gift that is bought, for the price of a journal.
    const gift = await tx.query('select 1 from "NarevoReward" where "id" = $1', [fields[field]]);
    if (gift.length) throw badInput('a redemption buys one thing');
    return remoteConfig.redeemArStarCount;
  }
  const record = field === 'eBookThemeId' ? 'NarevoEbookTheme' : 'NarevoReward';
  // Nobody pays for a theme that is still to come.
  const there = field === 'eBookThemeId' ? `and "themeOptions"::jsonb->'upcoming' is distinct from 'true'` : '';
  const [found] = await tx.query<{ price: number | null }>(
    `select "starsRequiredToRedeem" as price from "${record}" where "id" = $1 ${there}`,
    [fields[field]],
  );
  if (!found) throw badInput('there is nothing to buy with this id');
  return found.price ?? 0;
}

/** Charges for a redemption that has just been stored. */
export async function charge({ tx, caller }: Writing, redemption: string, price: number): Promise<void> {
  await enter(tx, caller, -price, 'redeem', redemption);
}
