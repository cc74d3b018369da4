import { asked, me, myTeams, type Condition } from './fragments.ts';

/** Whether the account in SQL is that of a child who has nothing to do with a person: neither theirs, nor in a team of theirs. */
export const isStrangeChild = (child: string, person: string) =>
  `exists (select 1 from "NarevoUser" k where k."id" = ${child} and k."acccountType" = 'child' and k."id" is distinct from ${person}
    and k."parentId" is distinct from ${person} and not exists (select 1 from "NarevoTeamUsers" x
      where x."userId" = k."id" and x."_deleted" is not true and x."deleteTime" is null and x."teamId" in ${asked(myTeams, person)}))`;

/** Only the parent account and people of its teams reach a child: whether the one in a field of a record may, by another field or the caller. */
export const reaches =
  (field: string, by?: string): Condition =>
  (row) =>
    `not ${isStrangeChild(`${row}."${field}"`, by ? `${row}."${by}"` : me)}`;

/** Whether a journal's owner and the caller may have to do with each other, as far as one of them is a child. */
export const reachesOwner: Condition = (row) =>
  `(not ${isStrangeChild(`${row}."userId"`, me)} and not ${isStrangeChild(me, `${row}."userId"`)})`;
