import type { Querier } from './db/index.ts';
import { badInput, Refusal } from './errors.ts';
import { remoteConfig } from './rest/config.ts';
import type { Fields, Writing } from './records/write.ts';

/**
 * The one ledger of stars. A balance is the sum of its entries, and an entry about the same thing is made only once,
 * so a request that comes twice neither charges nor gives twice.
 */
export async function enter(tx: Querier, userId: string, stars: number, reason: string, about: string): Promise<number> {
  // One entry of a person at a time: two purchases at once cannot both spend the last star.
  await tx.query('select pg_advisory_xact_lock(hashtext($1))', [`stars ${userId}`]);
  const made = await tx.query(
    `insert into "StarEntry" ("userId", "stars", "reason", "about") values ($1, $2, $3, $4) on conflict do nothing returning 1`,
    [userId, stars, reason, about],
  );
  const [sum] = await tx.query<{ stars: number }>(`select coalesce(sum("stars"), 0)::float8 as stars from "StarEntry" where "userId" = $1`, [userId]);
  const balance = sum!.stars;
  if (made.length && stars < 0 && balance < 0) throw new Refusal('notEnoughStars', 'there are not enough stars for this');
  await tx.query(
    `update "NarevoUserRewardBalance" set "starBalance" = $2, "_version" = "_version" + 1, "modified" = $3 where "userId" = $1 and "starBalance" is distinct from $2`,
    [userId, balance, new Date().toISOString()],
  );
  return balance;
}

/** Charges what a redemption costs, by its theme, gift or the configuration; returns the price. */
export async function spend({ tx, caller }: Writing, fields: Fields): Promise<number> {
  const item = fields['rewardId'];
  const price = async (record: 'NarevoEbookTheme' | 'NarevoReward', id: unknown) => {
    const [found] = await tx.query<{ price: number | null }>(`select "starsRequiredToRedeem" as price from "${record}" where "id" = $1`, [id]);
    if (!found) throw badInput('there is nothing to buy with this id');
    return found.price ?? 0;
  };
  const kind = fields['eBookThemeId'] ? 'theme' : fields['storybookId'] ? 'ar' : 'gift';
  const stars =
    kind === 'theme' ? await price('NarevoEbookTheme', fields['eBookThemeId'])
    : kind === 'ar' ? remoteConfig.redeemArStarCount
    : await price('NarevoReward', item);
  // A theme or view is bought once and stays; gifts can be bought again.
  const about = kind === 'gift' ? `${String(item)} ${new Date().toISOString()}` : String(fields['eBookThemeId'] ?? fields['storybookId']);
  await enter(tx, caller, -stars, kind, about);
  return stars;
}
