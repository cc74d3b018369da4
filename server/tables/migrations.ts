import type { Querier } from '../db/index.ts';

/**
 * New fields, lists and record types reach every database by themselves. A field that changes its name, type or meaning
 * takes a migration: write its SQL under the next number, and `npx vitest run server/tables` tries it on an old database.
 *
 * Each runs once, in order and in a transaction of its own, on databases that are older than it, and before new
 * fields are added: one that fills a new field adds it first (`add column if not exists`). Records of deleted accounts,
 * which may come back, lie as JSON in "ArchivedRecord", where a migration changes them, too.
 */
export type Migrations = Record<number, string | ((tx: Querier) => Promise<unknown>)>;

/** The text that was typed, of one that was kept as if it were rich. */
const typed = (text: string) =>
  `replace(replace(replace(replace(${text}, '&lt;', '<'), '&gt;', '>'), '&quot;', '"'), '&amp;', '&')`;

/** Databases from before a table came don't have it yet. */
const has = async (tx: Querier, table: string) =>
  (await tx.query('select 1 where to_regclass($1) is not null', [`"${table}"`])).length > 0;

export const migrations: Migrations = {
  // Somebody who was blocked twice stayed blocked when one of the blocks was lifted. The newest is what was meant.
  1: `update "NarevoBlockedUser" b set "_deleted" = true, "_version" = "_version" + 1
      where "_deleted" is not true and exists (select 1 from "NarevoBlockedUser" o where o."_deleted" is not true
        and o."blockedByUserId" = b."blockedByUserId" and o."blockedUserId" = b."blockedUserId"
        and (coalesce(o."blockedDate", ''), o."id") > (coalesce(b."blockedDate", ''), b."id"))`,
  // Comments are plain text.
  2: async (tx) => {
    await tx.query(`update "NarevoComment" set "acomment" = ${typed('"acomment"')} where "acomment" like '%&%'`);
    if (await has(tx, 'ArchivedRecord'))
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

  // What an editor has decided about somebody counts against the links there were, and no longer against a time.
  4: async (tx) => {
    const dated = `select 1 from information_schema.columns where table_name = 'ShareDecision' and column_name = 'at'`;
    if (!(await tx.query(dated)).length) return;
    await tx.query(`alter table "ShareDecision" add column "before" text[] collate "C"`);
    await tx.query(
      `update "ShareDecision" d set "before" = array(
         select "id" from "NarevoStorybookLink" l where l."storybookId" = d."storybookId" and l."createdAt" <= d."at"
         union all select "id" from "NarevoStorybookSharesAndInvites" s
           where s."storybookId" = d."storybookId" and s."shareToUserID" ~ '[@+]' and s."updatedAt" <= d."at")`,
    );
    await tx.query(`alter table "ShareDecision" alter "before" set not null, drop column "at"`);
  },

  // Following a link opened a private journal of which nobody had said for whom it is. Making the link does it now.
  5: `update "NarevoStorybook" j set "privateStateType" = 'private_friends', "_version" = "_version" + 1
      where "astate" = 'private' and coalesce("privateStateType", '') = ''
        and exists (select 1 from "NarevoStorybookLink" l where l."storybookId" = j."id" and l."_author" = j."userId" and l."_deleted" is not true)
        and not exists (select 1 from "NarevoStorybookSharesAndInvites" s where s."storybookId" = j."id" and s."_deleted" is not true)`,

  // What people gave themselves by the link of a public journal ended with that link, but for these.
  6: async (tx) => {
    await tx.query(
      `update "NarevoStorybookSharesAndInvites" s set "_deleted" = true, "_version" = "_version" + 1
       where "permission" = 'share_story' and "_author" = "shareToUserID" and "_deleted" is not true and exists (
         select 1 from "NarevoStorybookLink" l where l."storybookId" = s."storybookId" and l."link" = s."signupUrl"
           and l."permission" = 'share_story' and l."_deleted")`,
    );
    if (!(await has(tx, 'ArchivedRecord'))) return;
    await tx.query(
      `update "ArchivedRecord" a set "row" = "row" || '{"_deleted": true}'
       where "record" = 'NarevoStorybookSharesAndInvites' and "row"->>'permission' = 'share_story'
         and "row"->>'_author' = "row"->>'shareToUserID' and exists (
           select 1 from "ArchivedRecord" l where l."userId" = a."userId" and l."record" = 'NarevoStorybookLink'
             and l."row"->>'link' = a."row"->>'signupUrl' and l."row"->>'permission' = 'share_story' and (l."row"->>'_deleted')::boolean)`,
    );
  },

  // A book is its journal's, and there is one. Nobody had any before: what was kept were wishes.
  7: async (tx) => {
    if (await has(tx, 'NarevoUserEbook')) await tx.query('delete from "NarevoUserEbook"');
    if (await has(tx, 'ArchivedRecord'))
      await tx.query(`delete from "ArchivedRecord" where "record" = 'NarevoUserEbook'`);
    if (await has(tx, 'NarevoEbookTheme'))
      await tx.query(
        `update "NarevoEbookTheme" set "previewURL" = '/themes-preview/' || "id" || '.pdf',
           "themeOptions" = (coalesce("themeOptions", '{}')::jsonb || jsonb_build_object('bgImg', '/pictures/ebooks/' || "id" || '-back.webp'))::text`,
      );
  },

  // Photos told to some metres where they were taken, and with them where somebody lives.
  8: async (tx) => {
    const near = (text: string) =>
      `regexp_replace(${text}, '^(\\d+\\.\\d\\d)\\d+(° [NS], \\d+\\.\\d\\d)\\d+(° [EW])$', '\\1\\2\\3')`;
    if (await has(tx, 'NarevoMoment'))
      await tx.query(`update "NarevoMoment" set "location" = ${near('"location"')} where "location" like '%° %, %° %'`);
    if (await has(tx, 'ArchivedRecord'))
      await tx.query(
        `update "ArchivedRecord" set "row" = jsonb_set("row", '{location}', to_jsonb(${near(`"row"->>'location'`)}))
         where "record" = 'NarevoMoment' and "row"->>'location' like '%° %, %° %'`,
      );
  },

  // Journals of accounts that came back counted their moments twice.
  9: `update "NarevoStorybook" j set "numberActiveMoments" = (
        select count(*) from "NarevoMoment" m where m."storybookId" = j."id" and m."_deleted" is not true)
      where "numberActiveMoments" is distinct from (
        select count(*) from "NarevoMoment" m where m."storybookId" = j."id" and m."_deleted" is not true)`,

  // A record whose deletion was announced is deleted; some were never followed by the deletion, and others still read them.
  10: async (tx) => {
    const tables = await tx.query<{ name: string }>(
      `select table_name as name from information_schema.columns where table_schema = current_schema()
         and column_name = 'deleteTime' and table_name <> 'NarevoStorybook'`,
    );
    for (const { name } of tables)
      await tx.query(
        `update "${name}" set "_deleted" = true, "_version" = "_version" + 1 where "deleteTime" is not null and "_deleted" is not true`,
      );
    if (await has(tx, 'ArchivedRecord'))
      await tx.query(
        `update "ArchivedRecord" set "row" = "row" || '{"_deleted": true}' where "record" <> 'NarevoStorybook' and "row"->>'deleteTime' is not null`,
      );
  },
  // A design that was announced is there.
  11: async (tx) => {
    if (await has(tx, 'NarevoEbookTheme'))
      await tx.query(
        `update "NarevoEbookTheme" set "themeOptions" = replace("themeOptions", '"upcoming":true', '"upcoming":false')
         where "id" = 'winter-lights'`,
      );
  },

  // Nobody reads what is written to the people of the samples.
  12: async (tx) => {
    if (await has(tx, 'NarevoUser'))
      await tx.query(
        `update "NarevoUser" set "username" = 'non-congnito-user' where "id" like 'sample-%' and "username" = "id"`,
      );
  },

  // What belongs to a team stays in it: children whom its owner has taken over, and copies by editors who own no more than
  // the copy. Whom people with a role alone had let in is out again.
  13: async (tx) => {
    if (!(await has(tx, 'NarevoTeam'))) return;
    await tx.query(
      `alter table "NarevoUser" add column if not exists "passedOn" boolean;
       update "NarevoUser" u set "passedOn" = true where "acccountType" = 'child' and exists (
         select 1 from "NarevoTeamUsers" x where x."userId" = u."id" and x."createdByUserId" <> u."parentId");
       alter table "NarevoStorybook" add column if not exists "staysInTeamId" text collate "C";
       update "NarevoStorybook" c set "staysInTeamId" = t."teamId"
         from "NarevoMoment" m join "NarevoMoment" s on s."userId" = m."userId" join "NarevoStorybook" j on j."id" = s."storybookId",
           "NarevoTeamStorybooks" t
         where m."storybookId" = c."id" and m."userId" <> c."userId" and m."_author" = c."userId"
           and m."id" = md5(c."id" || s."id")::uuid::text and j."userId" <> c."userId" and t."storybookId" = c."id" and t."_deleted" is not true`,
    );
    const byRole = (
      giver: string,
    ) => `exists (select 1 from "NarevoStorybook" j join "NarevoUser" o on o."id" = j."userId"
      where j."id" = r."storybookId" and j."astate" = 'team' and ${giver} not in (o."id", coalesce(o."parentId", ''))
        and not exists (select 1 from "NarevoStorybookSharesAndInvites" e where e."storybookId" = j."id" and e."shareToUserID" = ${giver}
          and e."shareFromUserID" <> e."shareToUserID" and e."permission" = 'edit_storybook' and e."_deleted" is not true))`;
    const end = (record: string, giver: string) =>
      tx.query(
        `update "${record}" r set "_deleted" = true, "_version" = "_version" + 1 where "_deleted" is not true and ${byRole(giver)} returning 1`,
      );
    await end('NarevoStorybookLink', 'r."_author"');
    // Some of these had let others in.
    while ((await end('NarevoStorybookSharesAndInvites', 'r."shareFromUserID"')).length);
  },

  // Books from before hold what was deleted since.
  14: async (tx) => {
    if (!(await has(tx, 'NarevoUserEbook'))) return;
    await tx.query('alter table "NarevoUserEbook" add column if not exists "outdated" boolean');
    await tx.query(
      `update "NarevoUserEbook" b set "outdated" = true where "ebookPath" <> '' and exists (select 1 from "NarevoMoment" m
         where m."storybookId" = b."storybookId" and m."_deleted" and m."createdAt" <= b."modified"
           and m."_lastChangedAt" >= extract(epoch from b."created"::timestamptz) * 1000)`,
    );
  },

  // Conversations of journals kept the name and picture that these had when it began, also where nobody had changed it.
  15: async (tx) => {
    if (await has(tx, 'NarevoChannel'))
      await tx.query(
        `update "NarevoChannel" c set "name" = j."name", "profilePic" = j."filename", "_version" = c."_version" + 1
         from "NarevoStorybook" j where j."id" = c."storybookId" and c."_version" = 1 and j."_deleted" is not true
           and (c."name", c."profilePic") is distinct from (j."name", j."filename")`,
      );
  },

  // The same for accounts that may come back. What these people were in the teams of others has ended.
  16: async (tx) => {
    if (!(await has(tx, 'ArchivedRecord'))) return;
    await tx.query(
      `update "ArchivedRecord" c set "row" = c."row" || jsonb_build_object('name', j."row"->'name', 'profilePic', j."row"->'filename')
       from "ArchivedRecord" j where c."record" = 'NarevoChannel' and j."record" = 'NarevoStorybook' and j."userId" = c."userId"
         and j."row"->>'id' = c."row"->>'storybookId' and c."row"->>'_version' = '1'`,
    );
    if (await has(tx, 'NarevoTeam'))
      await tx.query(
        `update "ArchivedRecord" a set "row" = a."row" || '{"_deleted": true}' from "NarevoTeam" t
         where a."record" = 'NarevoParentTeams' and t."id" = a."row"->>'teamId' and t."createdByUserId" <> a."userId"`,
      );
  },

  // Roles said that they may do what they may not. Those that somebody has changed say what that person wrote.
  17: async (tx) => {
    if (!(await has(tx, 'NarevoParentPermissions'))) return;
    const says = (key: string, team?: string) => JSON.stringify({ lang_key: key, team });
    const numbered = (...numbers: number[]) => numbers.map((number) => says(`permissionSubgroup${number}`));
    const [accounts, add] = ['permissionSubgroup2', 'permissionAddMembers'];
    const mended: Record<string, [before: string[], now: string[]]> = {
      'narevo-team-admin': [
        numbered(1, 2, 3, 4, 5),
        [...numbered(1), says(accounts, 'children'), says(add, 'adults'), ...numbered(3, 4, 5)],
      ],
      'narevo-team-manager': [
        numbered(1, 2, 4, 5),
        [says(add), says('permissionOwnChildren', 'children'), ...numbered(4, 5)],
      ],
      'narevo-group-admin': [
        numbered(1, 2, 3),
        [says(add, 'children'), says('permissionGroupChildren', 'children'), ...numbered(3)],
      ],
    };
    for (const [role, [before, now]] of Object.entries(mended))
      await tx.query(
        `update "NarevoParentPermissions" set "permissions" = $3, "_version" = "_version" + 1 where "roleId" = $1 and "permissions" = $2::text[]`,
        [role, before, now],
      );
  },

  // Facebook never says that an address is confirmed, and others found people by it all the same.
  18: async (tx) => {
    if (await has(tx, 'Account'))
      await tx.query(
        `update "NarevoUser" u set "email" = null, "_version" = u."_version" + 1 from "Account" a
         where a."id" = u."id" and not a."emailVerified"`,
      );
  },
};
