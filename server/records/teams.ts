import { mostGroups } from '../../schema/limits.ts';
import { renameChat } from '../chat/names.ts';
import { endTeamChats, joinTeamChats, openTeamChat } from '../chat/teams.ts';
import type { Querier } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { tellPeople } from '../live/news.ts';
import type { Fields, RecordHooks, Writing } from '../writing.ts';
import { endFormerPasswords } from './childPasswords.ts';
import { closeAccounts } from './closing.ts';
import { leaveTeam } from './leaving.ts';
import { checkRole, inviteHooks } from './teamInvites.ts';
import { tellTeam } from './teamNews.ts';

function checkValue(fields: Fields, name: string, values: readonly string[]): void {
  const value = fields[name];
  if (value != null && !values.includes(String(value))) throw badInput(`"${name}" must be ${values.join(' or ')}`);
}
const visibilities = ['visible_all', 'visible_none'];

function checkGroup(fields: Fields): void {
  checkValue(fields, 'groupVisibility', visibilities);
  if ('groupName' in fields && !String(fields['groupName'] ?? '').trim()) throw badInput('a sub-group needs a name');
}

const ended = `"_deleted" = true, "_version" = "_version" + 1, "_lastChangedAt" = $2`;
const changed = `"_version" = "_version" + 1, "_lastChangedAt" = $2`;

/** Ends everything that a team consists of. Its journals stay with whoever wrote them, for their eyes only. */
export async function endTeam(tx: Querier, id: string, now: Date): Promise<void> {
  const given = [id, now.getTime()];
  await tx.query(
    `update "NarevoStorybook" set "astate" = 'private', "privateStateType" = 'private_onlyme', ${changed}
     where "astate" = 'team' and "id" in (select "storybookId" from "NarevoTeamStorybooks" where "teamId" = $1 and "_deleted" is not true)`,
    given,
  );
  await tx.query(
    `update "NarevoUserGroups" set ${ended} where "_deleted" is not true
       and "groupId" in (select "id" from "NarevoGroups" where "narevoTeamId" = $1)`,
    given,
  );
  await tx.query(`update "NarevoGroups" set ${ended} where "narevoTeamId" = $1 and "_deleted" is not true`, given);
  for (const record of ['NarevoTeamStorybooks', 'NarevoTeamUsers', 'NarevoParentTeams', 'NarevoTeamInvites'])
    await tx.query(`update "${record}" set ${ended} where "teamId" = $1 and "_deleted" is not true`, given);
  await endTeamChats({ tx, now }, id);
}

/** The sub-group of a child, whose device may not know it yet. */
async function groupOfChild({ tx, caller }: Writing, teamId: unknown): Promise<string | undefined> {
  const [group] = await tx.query<{ id: string }>(
    `select g."id" from "NarevoGroups" g join "NarevoTeam" t on t."id" = g."narevoTeamId" join "NarevoUserGroups" x on x."groupId" = g."id"
       join "NarevoUser" u on u."id" = x."userId"
     where t."id" = $1 and t."enabledSubGroups" and u."id" = $2 and u."acccountType" = 'child'
       and g."_deleted" is not true and x."_deleted" is not true and x."deleteTime" is null
     order by g."created" limit 1`,
    [teamId, caller],
  );
  return group?.id;
}

/** A journal that is in no sub-group, or in one that has been deleted meanwhile, is filed under the team itself. */
async function fileJournal({ tx }: Writing, fields: Fields, teamId: unknown): Promise<void> {
  const group = fields['groupId'];
  const gone =
    group == null ||
    group === 'no-group' ||
    (
      await tx.query(`select 1 from "NarevoGroups" where "id" = $1 and "narevoTeamId" = $2 and "_deleted"`, [
        group,
        teamId,
      ])
    ).length > 0;
  if (gone) fields['groupId'] = String(teamId);
}

/** Before anybody asks who still looks after whom, or meets them. */
const endMembership = (
  { tx }: Writing,
  record: 'NarevoTeamUsers' | 'NarevoParentTeams' | 'NarevoUserGroups',
  id: unknown,
) => tx.query(`update "${record}" set "_deleted" = true where "id" = $1`, [id]);

export const teamHooks = {
  NarevoTeam: {
    create: async ({ tx, caller }, fields) => {
      checkValue(fields, 'acccountType', ['children', 'adults']);
      checkValue(fields, 'teamMemberVisibility', visibilities);
      // One after the other: two devices may ask at the same time.
      const [owner] = await tx.query<{ acccountType: string | null }>(
        `select "acccountType" from "NarevoUser" where "id" = $1 for update`,
        [caller],
      );
      if (owner?.acccountType === 'child') throw new Refusal('notAllowed', 'children have no team of their own');
      const own = await tx.query(
        `select 1 from "NarevoTeam" where "createdByUserId" = $1 and "_deleted" is not true and "id" is distinct from $2`,
        [caller, fields['id'] ?? null],
      );
      if (own.length) throw new Refusal('notAllowed', 'you have a team already');
    },
    update: (_, __, fields) => checkValue(fields, 'teamMemberVisibility', visibilities),
    updated: renameChat({ teamName: 'name', teamImage: 'profilePic' }),
    removed: async (writing, before) => {
      const { tx, caller, now } = writing;
      const id = String(before['id']);
      const people = await tx.query<{ id: string; goes: boolean }>(
        `select u."id", u."acccountType" = 'child' and not exists (
           select 1 from "NarevoTeamUsers" x join "NarevoTeam" t on t."id" = x."teamId"
           where x."userId" = u."id" and x."teamId" <> $1 and x."_deleted" is not true and t."_deleted" is not true) as goes
         from "NarevoUser" u where u."id" <> $2 and u."isDeleted" is not true and u."id" in (
           select "userId" from "NarevoTeamUsers" where "teamId" = $1 and "_deleted" is not true
           union select "parentId" from "NarevoParentTeams" where "teamId" = $1 and "_deleted" is not true)`,
        [id, caller],
      );
      await endTeam(tx, id, now);
      await tellPeople(
        tx,
        'teams',
        people.map((person) => person.id),
        id,
      );
      const children = people.filter(({ goes }) => goes).map((person) => person.id);
      await closeAccounts(tx, children, now.toISOString());
      const others = people.filter(({ goes }) => !goes).map((person) => person.id);
      await endFormerPasswords(writing, id, others);
      await tellTeam(tx, { event: 'team_deleted', actor: caller, teamId: id, receivers: others });
      await tx.query(
        `update "NarevoUser" set "acccountType" = 'normal', ${changed} where "id" = $1 and "acccountType" = 'parent'`,
        [caller, now.getTime()],
      );
    },
  },

  NarevoGroups: {
    create: async ({ tx }, fields) => {
      checkGroup({ groupName: null, ...fields });
      const { narevoTeamId, id = null } = fields;
      await tx.query(`select 1 from "NarevoTeam" where "id" = $1 for update`, [narevoTeamId]);
      const others = await tx.query(
        `select 1 from "NarevoGroups" where "narevoTeamId" = $1 and "_deleted" is not true and "id" is distinct from $2`,
        [narevoTeamId, id],
      );
      if (others.length >= mostGroups) throw new Refusal('tooMany', `a team has at most ${mostGroups} sub-groups`);
    },
    update: (_, __, fields) => checkGroup(fields),
    updated: renameChat({ groupName: 'name' }),
    removed: async (writing, before) => {
      const { tx, now } = writing;
      const given = [before['id'], now.getTime()];
      const people = await tx.query<{ id: string }>(
        `update "NarevoUserGroups" set ${ended} where "groupId" = $1 and "_deleted" is not true returning "userId" as id`,
        given,
      );
      const left = people.map(({ id }) => id);
      await endFormerPasswords(writing, String(before['narevoTeamId']), left);
      await tx.query(`update "NarevoTeamStorybooks" set "groupId" = "teamId", ${changed} where "groupId" = $1`, given);
      await endTeamChats({ tx, now }, before['id']);
    },
  },

  NarevoUserGroups: {
    removed: async (writing, { id, groupId, userId }) => {
      await endMembership(writing, 'NarevoUserGroups', id);
      const [group] = await writing.tx.query<{ team: string }>(
        `select "narevoTeamId" as team from "NarevoGroups" where "id" = $1`,
        [groupId],
      );
      if (group) await endFormerPasswords(writing, group.team, [String(userId)]);
    },
  },

  NarevoTeamUsers: {
    created: async (writing, _, { teamId, userId }) => {
      const { tx, caller: actor } = writing;
      await joinTeamChats(writing, teamId);
      await tellTeam(tx, { event: 'team_member_added', actor, teamId: String(teamId), receivers: [String(userId)] });
    },
    removed: async (writing, { id, teamId, userId }) => {
      await endMembership(writing, 'NarevoTeamUsers', id);
      await leaveTeam(writing, String(teamId), String(userId));
    },
  },
  NarevoParentTeams: {
    update: (_, __, fields) => checkRole(fields),
    updated: async (writing, { teamId, parentId }, fields) => {
      if ('roleId' in fields) await endFormerPasswords(writing, String(teamId), [String(parentId)]);
    },
    removed: async (writing, before) => {
      await endMembership(writing, 'NarevoParentTeams', before['id']);
      await leaveTeam(writing, String(before['teamId']), String(before['parentId']));
      if (before['parentId'] !== writing.caller) return;
      const news = { event: 'team_member_leaving', actor: writing.caller, teamId: String(before['teamId']) } as const;
      await tellTeam(writing.tx, { ...news, to: 'admins' });
    },
  },
  NarevoTeamInvites: inviteHooks,
  NarevoGroupChat: {
    // Whoever asks for it a second time gets the one that is there.
    create: async ({ tx }, { groupId, teamId }) => {
      await tx.query(`select 1 from "NarevoTeam" where "id" = $1 for update`, [teamId]);
      const [known] = await tx.query<{ id: string }>(
        `select "groupId" as id from "NarevoGroupChat" where "groupId" = $1 and "_deleted" is not true`,
        [groupId],
      );
      return known?.id;
    },
    created: (writing, key, { teamId }) => openTeamChat(writing, key, teamId),
    removed: (writing, before) => endTeamChats(writing, before['groupId']),
  },

  NarevoTeamStorybooks: {
    create: async (writing, fields) => {
      fields['groupId'] ??= (await groupOfChild(writing, fields['teamId'])) ?? null;
      await fileJournal(writing, fields, fields['teamId']);
    },
    created: ({ tx, caller }, _, { teamId, storybookId }) =>
      tellTeam(tx, {
        event: 'team_journal_created',
        actor: caller,
        teamId: String(teamId),
        journal: String(storybookId),
      }),
    update: async (writing, before, fields) => {
      if ('groupId' in fields) await fileJournal(writing, fields, fields['teamId'] ?? before['teamId']);
    },
  },
} satisfies Record<string, RecordHooks>;
