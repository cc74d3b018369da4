import type { Querier } from './index.ts';

/**
 * New fields, lists and record types reach every database by themselves. A field that changes its name, type or meaning
 * takes a step: write its SQL under the next number, and `npx vitest run server/db` tries it on an old database.
 *
 * Each step runs once, in order and in a transaction of its own, on databases that are older than it, and before new
 * fields are added: one that fills a new field adds it first (`add column if not exists`). Records of deleted accounts,
 * which may come back, lie as JSON in "ArchivedRecord", where a step changes them, too.
 */
export type Steps = Record<number, string | ((tx: Querier) => Promise<unknown>)>;

/** The text that was typed, of one that was kept as if it were rich. */
const typed = (text: string) =>
  `replace(replace(replace(replace(${text}, '&lt;', '<'), '&gt;', '>'), '&quot;', '"'), '&amp;', '&')`;

export const steps: Steps = {
  // Somebody who was blocked twice stayed blocked when one of the blocks was lifted. The newest is what was meant.
  1: `update "NarevoBlockedUser" b set "_deleted" = true, "_version" = "_version" + 1
      where "_deleted" is not true and exists (select 1 from "NarevoBlockedUser" o where o."_deleted" is not true
        and o."blockedByUserId" = b."blockedByUserId" and o."blockedUserId" = b."blockedUserId"
        and (coalesce(o."blockedDate", ''), o."id") > (coalesce(b."blockedDate", ''), b."id"))`,
  // Comments are plain text.
  2: async (tx) => {
    await tx.query(`update "NarevoComment" set "acomment" = ${typed('"acomment"')} where "acomment" like '%&%'`);
    const [archive] = await tx.query(`select 1 where to_regclass('"ArchivedRecord"') is not null`);
    if (archive)
      await tx.query(
        `update "ArchivedRecord" set "row" = jsonb_set("row", '{acomment}', to_jsonb(${typed(`"row"->>'acomment'`)}))
         where "record" = 'NarevoComment' and "row"->>'acomment' like '%&%'`,
      );
  },
  // Journals know their first photo, and photos their size.
  3: `alter table "NarevoStorybook" add column if not exists "firstPhoto" text;
      update "NarevoStorybook" s set "firstPhoto" = f."filename" from (
        select distinct on (m."storybookId") m."storybookId", p."filename" from "NarevoMoment" m join "MomentMedia" p on p."momentId" = m."id"
        where m."_deleted" is not true and p."_deleted" is not true and p."mediatype" = 'image' and p."filename" <> ''
        order by m."storybookId", m."date", m."id", p."created") f
      where f."storybookId" = s."id";
      insert into "Job" ("kind", "input", "once") values ('measure', '{}', 'measure') on conflict do nothing`,
};
