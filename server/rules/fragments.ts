/**
 * Conditions of the rules as SQL. `$1` is always the caller's user id, null for visitors; `row` is the alias of the
 * row judged. The lists of the caller's journals, teams and groups do not depend on the row, so the database works
 * each out once per statement, however many rows it judges.
 */

import type { RecordName } from '../../schema/index.ts';

export type Condition = (row: string) => string;

export const me = '$1::text';

/** The same SQL asked about somebody else than the caller. */
export const asked = (sql: string, person: string) => sql.replaceAll(me, person);

/** Whether a row has been neither deleted nor announced as that. */
export const live = (row: string) => `${row}."_deleted" is not true and ${row}."deleteTime" is null`;
const texts = (values: readonly string[]) => `(${values.map((value) => `'${value}'`).join(', ')})`;

export const myChildren = `(select "id" from "NarevoUser" where "parentId" = ${me})`;

/**
 * What the newest share of each journal, by the server's clock, allows the caller. One that they gave themselves counts
 * for nothing: it would outlast the right by which they could give it, such as a role in a team.
 */
const myShares = `(select distinct on ("storybookId") "storybookId", "permission" from "NarevoStorybookSharesAndInvites" x
  where x."shareToUserID" = ${me} and x."shareFromUserID" is distinct from ${me} and ${live('x')} order by "storybookId", "_lastChangedAt" desc nulls last, "_version" desc)`;

const liveTeam = `"NarevoTeam" team on team."id" = x."teamId" and team."_deleted" is not true`;

/** The caller's teams with the role that they hold in each, null for plain members. Children hold none. */
const myRoles = `(select x."id", 'narevo-team-owner' as "role" from "NarevoTeam" x where x."createdByUserId" = ${me} and x."_deleted" is not true
  union all select x."teamId", x."roleId" from "NarevoParentTeams" x join ${liveTeam} where x."parentId" = ${me} and ${live('x')}
  union all select x."teamId", null from "NarevoTeamUsers" x join ${liveTeam} where x."userId" = ${me} and ${live('x')})`;

const roles = {
  admin: 'narevo-team-admin',
  manager: 'narevo-team-manager',
  groupAdmin: 'narevo-group-admin',
  viewer: 'narevo-team-viewer',
} as const;
export type Role = keyof typeof roles;

const holds = (held: readonly Role[]) => `in ${texts(['narevo-team-owner', ...held.map((name) => roles[name])])}`;

export const myTeams = `(select "id" from ${myRoles} mine)`;

/** Viewers read what a team writes, and add nothing. */
const writes = `mine."role" is distinct from 'narevo-team-viewer'`;
/** Teams that the caller may write journals for. */
export const teamsIWriteFor = `(select "id" from ${myRoles} mine where ${writes})`;

/** Teams that the caller owns, or holds one of the roles in. */
export const teamsIRun = (...held: Role[]) => `(select "id" from ${myRoles} mine where "role" ${holds(held)})`;

/** Everybody in a team. */
export const peopleOf = (team: string) => `(select "createdByUserId" as id from "NarevoTeam" where "id" = ${team}
  union all select "userId" from "NarevoTeamUsers" where "teamId" = ${team} and "_deleted" is not true
  union all select "parentId" from "NarevoParentTeams" where "teamId" = ${team} and "_deleted" is not true)`;

/** Sub-groups that the caller belongs to. */
export const myGroups = `(select x."groupId" from "NarevoUserGroups" x join "NarevoGroups" g on g."id" = x."groupId"
  where x."userId" = ${me} and ${live('x')} and g."_deleted" is not true)`;

/**
 * Journals of the caller's teams. Members see those of each other where they are told to: of their sub-groups in a team
 * that is divided, else of the whole team.
 */
const teamJournals = (also: string) =>
  `(select t."storybookId" from ${myRoles} mine join "NarevoTeamStorybooks" t on t."teamId" = mine."id"
    join "NarevoTeam" v on v."id" = t."teamId" left join "NarevoGroups" g on g."id" = t."groupId" where ${live('t')} and ${also})`;
const amongMembers = `(case when v."enabledSubGroups" then g."groupVisibility" = 'visible_all' and g."id" in ${myGroups}
  else v."teamMemberVisibility" = 'visible_all' end) is true`;
const sees = (...held: Role[]) => `(mine."role" ${holds(held)} or ${amongMembers})`;

/**
 * Whether the caller takes part in the conversation of a team or sub-group. A divided team talks in its sub-groups: in that of
 * all are only those who run it.
 */
export const teamTalk: Condition = (row) =>
  `exists (select 1 from ${myRoles} mine join "NarevoTeam" v on v."id" = mine."id" where mine."id" = ${row}."teamId"
    and (mine."role" ${holds(['admin'])} or case when ${row}."groupId" is null then v."enabledSubGroups" is not true and ${writes}
      else ${row}."groupId" in ${myGroups} end))`;

/** For its owner's eyes only. */
export const closed: Condition = (row) =>
  `(${row}."astate" in ('private', 'private-template') and ${row}."privateStateType" is distinct from 'private_friends')`;

/** Children whose parent account was somebody else before: what they write for themselves alone stays closed to the new one. */
const myWards = `(select "id" from "NarevoUser" where "parentId" = ${me} and "passedOn")`;
const own: Condition = (row) =>
  `(${row}."userId" = ${me} or (${row}."userId" in ${myChildren} and not (${closed(row)} and ${row}."userId" in ${myWards})))`;

/** A child writes its journals; its parent account says who sees them. */
const answersFor: Condition = (row) =>
  `(${own(row)} and (${row}."userId" <> ${me} or not exists (select 1 from "NarevoUser" c where c."id" = ${me} and c."acccountType" = 'child')))`;

/** A share opens a journal, unless the journal is in the bin, blocked, or for its owner's eyes only: then it sleeps. */
const shared =
  (...permissions: string[]): Condition =>
  (row) =>
    `(${row}."astate" <> 'blocked' and not ${closed(row)}
      and ${row}."id" in (select "storybookId" from ${myShares} s where "permission" in ${texts(permissions)}))`;

const inTeam =
  (journals: string): Condition =>
  (row) =>
    `(${row}."astate" = 'team' and ${row}."id" in ${journals})`;
const teamReads = teamJournals(sees('admin', 'viewer'));
const teamEdits = teamJournals(`mine."role" ${holds(['admin', 'manager', 'groupAdmin'])} and ${sees('admin')}`);
const teamContributes = teamJournals(`${writes} and ${sees('admin')}
  and (t."storybookContributors" = 'allow_all_members' or mine."role" ${holds(['admin', 'manager', 'groupAdmin'])})`);

const isPublic: Condition = (row) => `${row}."astate" in ('public', 'public-template')`;

/** A block that was lifted can be in force again. */
const inForce = `b."_deleted" is not true and (b."unblockedDate" is null or b."blockedDate" > b."unblockedDate")`;

/** Whether one of two people has blocked the other. */
export const blocked = (one: string, other: string) =>
  `exists (select 1 from "NarevoBlockedUser" b where ${inForce}
    and (b."blockedByUserId" = ${one} and b."blockedUserId" = ${other} or b."blockedByUserId" = ${other} and b."blockedUserId" = ${one}))`;

/** Whom the caller has blocked, and who has blocked them. */
const myStrangers = `(select b."blockedUserId" as "id" from "NarevoBlockedUser" b where b."blockedByUserId" = ${me} and ${inForce}
  union all select b."blockedByUserId" from "NarevoBlockedUser" b where b."blockedUserId" = ${me} and ${inForce})`;

/** Whether the person in a record has blocked the caller. */
export const blocksMe: Condition = (row) =>
  `exists (select 1 from "NarevoBlockedUser" b where b."blockedByUserId" = ${row}."id" and b."blockedUserId" = ${me} and ${inForce})`;

/** Whether the person in a field and the caller have nothing to do with each other. */
export const strange =
  (field: string): Condition =>
  (row) =>
    `(${row}."${field}" in ${myStrangers}) is true`;
/** Whether the journal in a field belongs to such a person. */
export const ofStranger =
  (field: string): Condition =>
  (row) =>
    `exists (select 1 from "NarevoStorybook" j where j."id" = ${row}."${field}" and j."userId" in ${myStrangers})`;
const familiar: Condition = (row) => `not ${strange('userId')(row)}`;

/**
 * Only the owner, and their parent account, still gets at a journal in the bin, or at one of somebody who has blocked
 * them or whom they have blocked.
 */
const orOthers =
  (owner: Condition) =>
  (...conditions: Condition[]): Condition =>
  (row) =>
    `(${owner(row)} or (${row}."deleteFlag" is not true and ${row}."_deleted" is not true and ${familiar(row)}
      and (${conditions.map((condition) => condition(row)).join(' or ')})))`;

const ownOr = orOthers(own);
const answeringOr = orOthers(answersFor);

/** An editor's copy stays in the team that it was made for while it holds what others wrote. */
export const staysInTeam: Condition = (row) =>
  `(${row}."staysInTeamId" is not null and exists (select 1 from "NarevoMoment" o
    where o."storybookId" = ${row}."id" and o."userId" <> ${row}."userId" and o."_deleted" is not true))`;
const unlessItStays =
  (condition: Condition): Condition =>
  (row) =>
    `(${condition(row)} and not ${staysInTeam(row)})`;

/**
 * People whose share sleeps know which journal it is about. Nobody else does: what a notification, a link or a request once
 * told is no right to follow how the journal is called today.
 */
const met: Condition = (row) =>
  `(${familiar(row)} and exists (select 1 from "NarevoStorybookSharesAndInvites" x
    where x."shareToUserID" = ${me} and x."storybookId" = ${row}."id" and ${live('x')}))`;

export const journal = {
  own,
  met,
  read: ownOr(isPublic, shared('read_storybook', 'write_book', 'share_story', 'edit_storybook'), inTeam(teamReads)),
  edit: ownOr(shared('edit_storybook'), inTeam(teamEdits)),
  contribute: ownOr(shared('edit_storybook', 'write_book'), inTeam(teamContributes)),
  /** Takes part in the conversation of its people. Readers of a public one have to ask. */
  talk: ownOr(shared('read_storybook', 'write_book', 'share_story', 'edit_storybook'), inTeam(teamReads)),
  /** Says who sees it. A role in its team is no such right: it ends, and reaches nobody outside. */
  decide: answeringOr(shared('edit_storybook')),
  /** Lets people in, and shows it to everybody. */
  share: unlessItStays(answeringOr(shared('edit_storybook'))),
  /** May hand on an address that lets others read. */
  passOn: unlessItStays(answeringOr(shared('edit_storybook', 'share_story'), isPublic)),
} satisfies Record<string, Condition>;

/** What the caller is in a journal, by owning it or by the share that counts. */
export const journalRole: Condition = (row) =>
  `case when ${row}."userId" = ${me} then 'owner' when ${shared('edit_storybook')(row)} then 'editor'
    when ${shared('write_book')(row)} then 'contributor' when ${shared('read_storybook', 'share_story')(row)} then 'reader' end`;

const strongest = `order by "role" = 'narevo-team-owner' desc nulls last, "role" nulls last limit 1`;
const heldRole = `select coalesce("role", 'member') as "role" from ${myRoles} mine`;
/** What the caller is in a team. */
export const teamRole: Condition = (row) => `(${heldRole} where "id" = ${row}."id" ${strongest})`;
/** What the caller is in the team that a journal belongs to. */
export const journalTeamRole: Condition = (row) =>
  `(${heldRole} join "NarevoTeamStorybooks" t on t."teamId" = mine."id" where t."storybookId" = ${row}."id" and ${live('t')} ${strongest})`;

/**
 * A share by which the owner of a team's journal lets somebody of the team read it or write in it, as they are asked to: also
 * a child, and in a copy that stays there.
 */
export const withinTeam: Condition = (row) =>
  `(${row}."permission" in ('read_storybook', 'write_book') and exists (select 1 from "NarevoTeamStorybooks" t join "NarevoStorybook" j on j."id" = t."storybookId"
    where t."storybookId" = ${row}."storybookId" and ${live('t')} and j."astate" = 'team' and ${own('j')}
      and ${row}."shareToUserID" in ${peopleOf('t."teamId"')}))`;

/** How much a permission lets somebody do: the two for reading do the same. */
const strength = (row: string) =>
  `case ${row}."permission" when 'edit_storybook' then 3 when 'write_book' then 2 else 1 end`;

/** Whether the caller has a share of the journal that lets them do as much as this one. One that sleeps lets them do nothing. */
export const holdsAsMuch: Condition = (row) =>
  `(${row}."storybookId" in (select "storybookId" from ${myShares} s where ${strength('s')} >= ${strength(row)})
    and not exists (select 1 from "NarevoStorybook" j where j."id" = ${row}."storybookId" and ${closed('j')}))`;

/**
 * Whether a stored link grants this share to somebody who has none, or a lesser one. A link stands for as long as its
 * maker may open the journal to others, and gives nothing to people about whom the journal's editors have decided since
 * it was made. It opens no closed journal, and nobody needs a share to read a public one: it would outlive those days.
 */
export const grantedByLink: Condition = (row) =>
  `not ${holdsAsMuch(row)} and exists (select 1 from "NarevoStorybookLink" l join "NarevoStorybook" j on j."id" = l."storybookId"
    where l."link" = ${row}."signupUrl" and l."storybookId" = ${row}."storybookId" and l."permission" = ${row}."permission"
      and l."_author" = ${row}."shareFromUserID" and ${live('l')} and not ${closed('j')}
      and (l."permission" in ('write_book', 'edit_storybook') or not ${isPublic('j')})
      and not exists (select 1 from "ShareDecision" d
        where d."storybookId" = l."storybookId" and d."userId" = ${row}."shareToUserID" and l."id" = any(d."before"))
      and case when l."permission" in ('read_storybook', 'share_story') then ${asked(journal.passOn('j'), 'l."_author"')}
        else ${asked(journal.share('j'), 'l."_author"')} end)`;

/** Whether a person's record is the caller's own, or that of a child account of theirs. */
export const personal: Condition = (row) => `(${row}."id" = ${me} or ${row}."parentId" = ${me})`;

/** Members of the teams that the caller owns or is an admin of, and of the sub-groups that they are an admin of. */
export const myCharges = `(select x."userId" from ${myRoles} mine join "NarevoTeamUsers" x on x."teamId" = mine."id"
    where mine."role" ${holds(['admin'])} and ${live('x')}
  union all select x."userId" from ${myRoles} mine join "NarevoGroups" g on g."narevoTeamId" = mine."id" join "NarevoUserGroups" x on x."groupId" = g."id"
    where mine."role" = '${roles.groupAdmin}' and g."id" in ${myGroups} and ${live('x')})`;

/** Whether the caller looks after a child: sees the name that it signs in with, gives it a password, deletes its account. */
export const looksAfter: Condition = (row) =>
  `(${row}."acccountType" = 'child' and (${row}."parentId" = ${me} or ${row}."id" in ${myCharges}))`;

/** Who sees a field that is not for everybody. */
export function seesPrivate(record: RecordName, field: string): Condition {
  if (record !== 'NarevoUser') return (row) => `${row}."userId" = ${me}`;
  return field === 'email' || field === 'needsPassword'
    ? (row) => `(${personal(row)} or ${looksAfter(row)})`
    : personal;
}

/** Lists by the names that `namedOnce` gives them; one that holds another comes before it. */
const lists = {
  team_journals: teamReads,
  edited_team_journals: teamEdits,
  charges: myCharges,
  team_roles: myRoles,
  team_groups: myGroups,
  shares: myShares,
  children: myChildren,
  wards: myWards,
  strangers: myStrangers,
};

/** The same statement with the lists at its head, each written once: the database keeps it in half the memory. */
export function namedOnce(sql: string): string {
  let parts = [sql];
  const names: string[] = [];
  for (const [name, list] of Object.entries(lists)) {
    if (parts.join('').split(list).length < 3) continue;
    parts = [list, ...parts.map((part) => part.replaceAll(list, `(table ${name})`))];
    names.unshift(name);
  }
  const heads = names.map((name, at) => `${name} as ${parts[at]}`);
  return heads.length ? `with ${heads.join(', ')} ${parts.at(-1)}` : sql;
}
