import type { Querier } from '../db/index.ts';

/**
 * Groups whose moderator is leaving go to whoever has been in them longest: somebody has to be able to run them. Gives
 * those that have a new one.
 */
export async function passOn(tx: Querier, moderator: string, channel?: string): Promise<string[]> {
  const groups = `"createdByUserId" = $1 and ($2::text is null or "id" = $2) and "user2Id" is null and "storybookId" is null
    and "teamId" is null and "_deleted" is not true`;
  // Whoever leaves at the same time waits, and is not chosen.
  await tx.query(`select 1 from "NarevoChannel" where ${groups} order by "id" for update`, [
    moderator,
    channel ?? null,
  ]);
  const passed = await tx.query<{ id: string }>(
    `update "NarevoChannel" c set "createdByUserId" = next."userId", "_version" = c."_version" + 1
     from (select distinct on (m."channelId") m."channelId", m."userId" from "NarevoChannelMember" m join "NarevoUser" u on u."id" = m."userId"
       where m."channelId" in (select "id" from "NarevoChannel" where ${groups}) and m."state" = 'in' and m."userId" <> $1
         and m."_deleted" is not true and u."isDeleted" is not true
       order by m."channelId", m."created", m."id") next
     where c."id" = next."channelId" returning c."id"`,
    [moderator, channel ?? null],
  );
  return passed.map(({ id }) => id);
}
