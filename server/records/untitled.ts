import type { Fields, Stored, Writing } from '../writing.ts';

/** Where somebody may have written moments: journals of their own, shared with them, or of their teams. */
const journals = `select "id" from "NarevoStorybook" where "userId" = $1
  union select "storybookId" from "NarevoStorybookSharesAndInvites" where "shareToUserID" = $1
  union select t."storybookId" from "NarevoTeamUsers" u join "NarevoTeamStorybooks" t on t."teamId" = u."teamId" where u."userId" = $1`;

/** A moment without a title is stored with its writer's name, by which it is known. It takes on a new one. */
export async function renameUntitled({ tx, now }: Writing, before: Stored, { fullName }: Fields): Promise<void> {
  if (typeof fullName !== 'string' || !before['fullName'] || fullName === before['fullName']) return;
  await tx.query(
    `update "NarevoMoment" set "title" = $3, "_version" = "_version" + 1, "_lastChangedAt" = $4
     where "storybookId" in (${journals}) and "userId" = $1 and "title" = $2`,
    [before['id'], before['fullName'], fullName, now.getTime()],
  );
}
