import { randomUUID } from 'node:crypto';

import { mostGroups } from '../../schema/limits.ts';
import { mostInList } from '../../schema/teamImport.ts';
import { allow, day } from '../capacity/limits.ts';
import { joinTeamChats } from '../chat/teams.ts';
import type { Querier } from '../db/index.ts';
import { badInput, isFinal, Refusal } from '../errors.ts';
import { enqueue } from '../jobs/index.ts';
import { plainAddress } from '../messages/contact.ts';
import type { NotificationParameters } from '../messages/sentence.ts';
import { me } from '../rules/fragments.ts';
import { rules } from '../rules/index.ts';
import { holds, wouldHold } from '../rules/judge.ts';
import type { Fields, RecordHooks, Stored, Writing } from '../writing.ts';
import { tellTeam } from './teamNews.ts';

const roles = ['narevo-team-admin', 'narevo-team-manager', 'narevo-group-admin', 'narevo-team-viewer'];
/** A whole list of members may come in at once. */
const invited = { most: mostInList, seconds: day };
/** The same person hears each question on their phone. */
const oneInvited = { most: 5, seconds: day };

/** Only roles that exist are given: any other text would be one that nobody can take away again. */
export function checkRole(fields: Fields): void {
  const role = fields['roleId'] ?? null;
  if (role !== null && !roles.includes(String(role))) throw badInput('there is no such role');
}

/** Whether somebody is in a team. */
export const isInTeam = async (tx: Querier, teamId: unknown, userId: unknown): Promise<boolean> =>
  (
    await tx.query(
      `select 1 from "NarevoUser" u where u."id" = $2 and u."id" in (select "createdByUserId" from "NarevoTeam" where "id" = $1
           union all select "parentId" from "NarevoParentTeams" where "teamId" = $1 and "_deleted" is not true)`,
      [teamId, userId],
    )
  ).length > 0;

/**
 * Whether whoever asks an address knows that its owner is in the team: it is their own, or somebody has come in by it. Nobody
 * finds out by asking which addresses people have.
 */
export const isKnownInTeam = async (
  tx: Querier,
  caller: string,
  teamId: unknown,
  address: unknown,
): Promise<boolean> => {
  const [found] = await tx.query<{ id: string }>(
    `select u."id" from "NarevoUser" u
     where (u."isEmailVerified" and lower(u."email") = $3 or u."isMobileVerified" and u."phoneNumber" = $3) and (u."id" = $1
       or exists (select 1 from "NarevoTeamInvites" i where i."teamId" = $2 and i."emailOrPhone" = $3 and i."status" = 'joined'))`,
    [caller, teamId, address],
  );
  return found !== undefined && isInTeam(tx, teamId, found.id);
};

/** Nobody gets into a team without having agreed: they are asked, and this is the question. */
export const inviteHooks: RecordHooks = {
  create: async ({ tx, caller }, fields) => {
    checkRole(fields);
    const { userId = null, emailOrPhone = null, groups } = fields;
    if ((userId === null) === (emailOrPhone === null))
      throw badInput('an invitation is for a person or for an address');
    if (emailOrPhone !== null) fields['emailOrPhone'] = plainAddress(String(emailOrPhone)) ?? null;
    if (userId === null && fields['emailOrPhone'] === null) throw badInput('this is no address that mail reaches');
    if (Array.isArray(groups) && groups.length > mostGroups)
      throw badInput(`a team has at most ${mostGroups} sub-groups`);
    const { teamId, emailOrPhone: address } = fields;
    const isIn = await (userId === null ? isKnownInTeam(tx, caller, teamId, address) : isInTeam(tx, teamId, userId));
    fields['status'] = isIn ? 'joined' : 'pending';
    if (!(await allow(tx, `team invites ${caller}`, invited)))
      throw new Refusal('tooMany', 'too many invitations in a day');
    if (!(await allow(tx, `team invite ${caller} ${String(userId ?? fields['emailOrPhone'])}`, oneInvited)))
      throw new Refusal('tooMany', 'this person has been asked often enough today');
  },
  created: async ({ tx, now }, key, { teamId, userId = null, emailOrPhone = null }) => {
    // The newest question is the one that counts.
    await tx.query(
      `update "NarevoTeamInvites" set "_deleted" = true, "_version" = "_version" + 1, "_lastChangedAt" = $5
       where "teamId" = $1 and ("userId" = $2 or "emailOrPhone" = $3) and "id" <> $4 and "status" = 'pending' and "_deleted" is not true`,
      [teamId, userId, emailOrPhone, key, now.getTime()],
    );
    await enqueue(tx, 'teamInvite', { invite: key });
  },
  update: (writing, before, fields) => answerInvitation(writing, before, fields['status']),
  removed: ({ tx }, before) => settle(tx, before['id']),
};

/** Its notification no longer asks, and says how it was answered, if it was. */
async function settle(tx: Querier, invite: unknown, answer?: NotificationParameters['answer']): Promise<void> {
  await tx.query(
    `update "NarevoNotification" set "atype" = 'team', "_version" = "_version" + 1,
       "notificationParameters" = ("notificationParameters"::jsonb || $2::jsonb)::text
     where "id" = $1 || '.asked' and "atype" = 'team_invite'`,
    [invite, JSON.stringify({ answer })],
  );
}

export async function answerInvitation(writing: Writing, invite: Stored, answer: unknown): Promise<void> {
  if (answer === undefined || answer === invite['status']) return;
  if (invite['status'] !== 'pending') throw new Refusal('gone', 'this invitation has been answered');
  if (answer !== 'joined' && answer !== 'rejected') throw badInput('an invitation is accepted or rejected');
  if (!(await holds(writing.tx, writing.caller, 'NarevoTeamInvites', invite['id'], rules.NarevoTeamInvites.update)))
    return;
  if (answer === 'joined') await join(writing, invite);
  await settle(writing.tx, invite['id'], answer === 'joined' ? 'accepted' : 'rejected');
}

/** With somebody's place in a team end the questions to come back, whichever way they went, and those that they asked. */
export async function endInvitations({ tx, now, changes }: Writing, teamId: string, person: string): Promise<void> {
  const ended = await tx.query<{ id: string }>(
    `update "NarevoTeamInvites" r set "_deleted" = true, "_version" = "_version" + 1, "_lastChangedAt" = $3
     where r."teamId" = $2 and r."status" = 'pending' and r."_deleted" is not true
       and (r."_author" = $1 or ${rules.NarevoTeamInvites.update('r')}) returning r."id"`,
    [person, teamId, now.getTime()],
  );
  for (const { id } of ended) {
    await settle(tx, id);
    changes.push({ record: 'NarevoTeamInvites', kind: 'delete', key: id });
  }
}

/** Whether somebody has left a team, or was removed from it, since they were asked to join: at an address that they proved later, say. */
const hasLeftSince = async (tx: Querier, person: string, { teamId, createdAt }: Stored): Promise<boolean> =>
  (
    await tx.query(
      `select 1 from "NarevoParentTeams" where "teamId" = $1 and "parentId" = $2 and "_deleted" and "updatedAt" >= $3`,
      [teamId, person, createdAt],
    )
  ).length > 0;

/** Lets the caller into the team that they were asked to join. */
async function join(writing: Writing, invite: Stored): Promise<void> {
  const { tx, caller, now, changes } = writing;
  const { teamId, roleId, groups, _author: author } = invite;
  const { create, guarded } = rules.NarevoTeamInvites;
  const known = await tx.query(
    `select 1 from "NarevoParentTeams" where "teamId" = $1 and "parentId" = $2 and "_deleted" is not true`,
    [teamId, caller],
  );
  if (known.length) return;
  // Whoever asked must still be one who may: an old invitation is no way around having been removed, or blocked.
  if (await hasLeftSince(tx, caller, invite)) throw new Refusal('gone', 'this invitation no longer counts');
  const question = { ...invite, userId: caller };
  for (const rule of [create, ...(roleId == null ? [] : [guarded!['roleId']!])])
    if (!(await wouldHold(tx, String(author), 'NarevoTeamInvites', question, rule)))
      throw new Refusal('gone', 'this invitation no longer counts');
  const stored = [caller, now.toISOString(), now.getTime()];
  const key = randomUUID();
  await tx.query(
    `insert into "NarevoParentTeams" ("id", "_author", "parentId", "teamId", "roleId", "created", "modified", "createdAt", "updatedAt", "_lastChangedAt")
     values ($4, $1, $1, $5, $6, $2, $2, $2, $2, $3)`,
    [...stored, key, teamId, roleId ?? null],
  );
  changes.push({ record: 'NarevoParentTeams', kind: 'create', key });
  const placed = await tx.query<{ id: string }>(
    `insert into "NarevoUserGroups" ("id", "_author", "userId", "groupId", "created", "modified", "createdAt", "updatedAt", "_lastChangedAt")
     select gen_random_uuid()::text, $1::text, $1::text, g."id", $2::text, $2, $2, $2, $3::float8 from "NarevoGroups" g
     where g."id" = any($4::text[]) and g."narevoTeamId" = $5 and g."_deleted" is not true on conflict do nothing returning "id"`,
    [...stored, groups ?? [], teamId],
  );
  for (const { id } of placed) changes.push({ record: 'NarevoUserGroups', kind: 'create', key: id });
  // Somebody may have been asked by their name and by an address.
  const others = await tx.query<{ id: string }>(
    `update "NarevoTeamInvites" r set "status" = 'joined', "_version" = "_version" + 1, "_lastChangedAt" = $3
     where r."teamId" = $2 and r."status" = 'pending' and r."id" <> $4 and r."_deleted" is not true
       and ${rules.NarevoTeamInvites.update('r')} returning r."id"`,
    [caller, teamId, now.getTime(), invite['id']],
  );
  for (const { id } of others) await settle(tx, id, 'accepted');
  await joinTeamChats(writing, teamId);
  await tellTeam(tx, { event: 'team_member_joined', actor: caller, teamId: String(teamId), to: 'admins' });
}

/** Questions that wait for somebody, by their confirmed address and number. */
const waiting = (tx: Querier, caller: string, further = 'true', ...values: unknown[]) =>
  tx.query<{ invite: Stored }>(
    `select to_json(r) as invite from (select $1::text) k, "NarevoTeamInvites" r join "NarevoTeam" t on t."id" = r."teamId" and t."_deleted" is not true
     where r."status" = 'pending' and r."_deleted" is not true and ${rules.NarevoTeamInvites.update('r')} and ${further}`,
    [caller, ...values],
  );

/**
 * Somebody has opened an invitation that was sent to their address: that is their answer. Gives the teams in which they are
 * now. `which` is the id of the team or of the invitation.
 */
export async function followInvitation(writing: Writing, which: string): Promise<string[]> {
  const { tx, caller, now, changes } = writing;
  const teams: string[] = [];
  for (const { invite } of await waiting(tx, caller, '$2 in (r."id", r."teamId")', which)) {
    try {
      await answerInvitation(writing, invite, 'joined');
    } catch (error) {
      if (isFinal(error)) continue;
      throw error;
    }
    await tx.query(
      `update "NarevoTeamInvites" set "status" = 'joined', "_version" = "_version" + 1, "modified" = $2 where "id" = $1`,
      [invite['id'], now.toISOString()],
    );
    changes.push({ record: 'NarevoTeamInvites', kind: 'update', key: String(invite['id']) });
    teams.push(String(invite['teamId']));
  }
  return teams;
}

/** What the team is called that waits for somebody with this address. */
export async function teamThatWaits(
  db: Querier,
  teamId: string,
  address: string | undefined,
): Promise<string | undefined> {
  const [team] = await db.query<{ name: string }>(
    `select coalesce(nullif(t."teamName", ''), o."fullName") as name from "NarevoTeamInvites" i
       join "NarevoTeam" t on t."id" = i."teamId" and t."_deleted" is not true join "NarevoUser" o on o."id" = t."createdByUserId"
     where i."teamId" = $1 and i."emailOrPhone" = $2 and i."status" = 'pending' and i."_deleted" is not true`,
    [teamId, address],
  );
  return team?.name;
}

/** Somebody has got an account, or another address: whoever had asked for it asks them. */
export async function askAgain(tx: Querier, person: string): Promise<void> {
  const theirs = `r."emailOrPhone" = any(array(select unnest(array["email", "phoneNumber"]) from "NarevoUser" where "id" = ${me}))`;
  for (const { invite } of await waiting(tx, person, theirs)) await enqueue(tx, 'teamInvite', { invite: invite['id'] });
}
