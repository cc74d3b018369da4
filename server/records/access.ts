import { isStrangeChild } from '../rules/children.ts';
import { closed, journal } from '../rules/fragments.ts';
import type { Stored, Writing } from '../writing.ts';

/** What from before gives a person nothing any more: links of the journal, and shares with an address that may be theirs. */
const before = `select "id" from "NarevoStorybookLink" where "storybookId" = $1 and "_deleted" is not true
  union all select "id" from "NarevoStorybookSharesAndInvites"
    where "storybookId" = $1 and "_deleted" is not true and "shareToUserID" ~ '[@+]' and "shareToUserID" <> $2`;

/** Links from before no longer open the journal to a person about whom its editors have decided. */
export async function decide({ tx, caller }: Writing, share: Stored): Promise<void> {
  const { id, storybookId, shareToUserID: person } = share;
  if (!person || person === caller) return;
  await tx.query(
    `insert into "ShareDecision" ("storybookId", "userId", "before") select $1, $2, array(${before})
     on conflict ("storybookId", "userId") do update set "before" = excluded."before"`,
    [storybookId, person],
  );
  // A share with an address that is changed now is newer than what was decided about anybody.
  await tx.query(
    `update "ShareDecision" set "before" = array_remove("before", $2) where "storybookId" = $1 and $2 = any("before")`,
    [storybookId, id],
  );
}

/** With a share end the ones that it had replaced: it counts from its last change on. */
export async function endShare(writing: Writing, share: Stored): Promise<void> {
  await decide(writing, share);
  // Its end was announced by a time before, and what came since then stays.
  if (share['deleteTime'] != null) return;
  await writing.tx.query(
    `update "NarevoStorybookSharesAndInvites" set "_deleted" = true, "_version" = "_version" + 1, "_lastChangedAt" = $5
     where "storybookId" = $1 and "shareToUserID" = $2 and coalesce("_lastChangedAt", 0) <= $3 and "id" <> $4 and "_deleted" is not true`,
    [share['storybookId'], share['shareToUserID'], share['_lastChangedAt'] ?? 0, share['id'], writing.now.getTime()],
  );
}

/**
 * Ends every share and link of a journal but the one that has just been made: whoever had access before it was closed
 * doesn't come back by themselves.
 */
export async function endFormerAccess({ tx, now }: Writing, storybookId: unknown, but = ''): Promise<void> {
  for (const record of ['NarevoStorybookSharesAndInvites', 'NarevoStorybookLink'])
    await tx.query(
      `update "${record}" set "_deleted" = true, "_version" = "_version" + 1, "_lastChangedAt" = $3
       where "storybookId" = $1 and "id" <> $2 and "_deleted" is not true`,
      [storybookId, but, now.getTime()],
    );
}

/** A journal that its owner shares, or makes a link for, is no longer for their eyes only. */
export async function openFor(writing: Writing, storybookId: unknown, made: string): Promise<void> {
  const opened = await writing.tx.query(
    `update "NarevoStorybook" j set "privateStateType" = 'private_friends', "_version" = "_version" + 1
     where "id" = $2 and ${closed('j')} and ${journal.share('j')} returning 1`,
    [writing.caller, storybookId],
  );
  if (opened.length) await endFormerAccess(writing, storybookId, made);
}

/** Links of a public journal were for everybody; now it is for some. What came by them ends with them. */
export async function endPublicLinks({ tx, now }: Writing, storybookId: unknown): Promise<void> {
  await tx.query(
    `with ended as (update "NarevoStorybookLink" set "_deleted" = true, "_version" = "_version" + 1, "_lastChangedAt" = $2
       where "storybookId" = $1 and "permission" = 'share_story' and "_deleted" is not true returning "link")
     update "NarevoStorybookSharesAndInvites" set "_deleted" = true, "_version" = "_version" + 1, "_lastChangedAt" = $2
     where "storybookId" = $1 and "permission" = 'share_story' and "signupUrl" in (table ended) and "_deleted" is not true`,
    [storybookId, now.getTime()],
  );
}

/**
 * With a team, somebody leaves the journals of others in it, and so does whoever was there by their hand alone. The same goes
 * for all journals of the `children` whose parent account they were.
 */
export async function endTeamShares(
  writing: Writing,
  teamId: string,
  person: string,
  children: readonly string[] = [],
): Promise<void> {
  const { tx, now, changes } = writing;
  const journals = `select j."id", j."userId" as owner, o."parentId" as parent from "NarevoStorybook" j join "NarevoUser" o on o."id" = j."userId"
    where j."userId" = any($4) or (j."astate" = 'team' and j."userId" <> $2 and o."parentId" is distinct from $2
      and j."id" in (select "storybookId" from "NarevoTeamStorybooks" where "teamId" = $1 and "_deleted" is not true))`;
  const given = [teamId, person, now.getTime(), children];
  const ended = await tx.query<Stored>(
    `with recursive journals as (${journals}), gone as (
       select s."id", s."storybookId", s."shareToUserID" as person from journals j join "NarevoStorybookSharesAndInvites" s on s."storybookId" = j."id"
       where $2 in (s."shareToUserID", s."shareFromUserID") and s."_deleted" is not true
       union
       select s."id", s."storybookId", s."shareToUserID" from gone g join journals j on j."id" = g."storybookId"
         join "NarevoStorybookSharesAndInvites" s on s."storybookId" = j."id" and s."shareFromUserID" = g.person and s."_deleted" is not true
       where g.person not in (j.owner, coalesce(j.parent, '')) and not exists (select 1 from "NarevoStorybookSharesAndInvites" o
         where o."storybookId" = j."id" and o."shareToUserID" = g.person and o."shareFromUserID" in (j.owner, j.parent) and o."_deleted" is not true))
     update "NarevoStorybookSharesAndInvites" s set "_deleted" = true, "_version" = s."_version" + 1, "_lastChangedAt" = $3
     where s."id" in (select "id" from gone) returning s."id", s."storybookId", s."shareToUserID"`,
    given,
  );
  for (const share of ended) {
    await decide(writing, share);
    changes.push({ record: 'NarevoStorybookSharesAndInvites', kind: 'delete', key: String(share['id']) });
  }
  await tx.query(
    `update "NarevoStorybookLink" l set "_deleted" = true, "_version" = l."_version" + 1, "_lastChangedAt" = $3
     from (${journals}) j where l."storybookId" = j."id" and l."_author" = $2 and l."_deleted" is not true`,
    given,
  );
}

/** Children write no longer in the journals of people with whom only this team had brought them together. */
export async function endSharesWithChildren(
  { tx, now, changes }: Writing,
  teamId: string,
  person: string,
): Promise<void> {
  const ended = await tx.query<{ id: string }>(
    `update "NarevoStorybookSharesAndInvites" s set "_deleted" = true, "_version" = s."_version" + 1, "_lastChangedAt" = $3
     from "NarevoStorybook" j where j."id" = s."storybookId" and s."_deleted" is not true and $2 in (s."shareToUserID", j."userId")
       and s."shareToUserID" in (select $2 union all select "userId" from "NarevoTeamUsers" where "teamId" = $1 and "_deleted" is not true)
       and ${isStrangeChild('s."shareToUserID"', 'j."userId"')} returning s."id"`,
    [teamId, person, now.getTime()],
  );
  for (const { id } of ended) changes.push({ record: 'NarevoStorybookSharesAndInvites', kind: 'delete', key: id });
}
