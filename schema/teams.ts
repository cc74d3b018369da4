import type { RecordType } from './define.ts';

export const teams = {
  NarevoTeam: {
    fields: {
      id: 'ID',
      createdByUserId: 'ID!',
      /** "children" or "adults". */
      acccountType: 'String',
      teamName: 'String',
      teamImage: 'String',
      teamTabLabel: 'String',
      teamManagersTabName: 'String',
      teamMemberVisibility: 'String',
      enabledSubGroups: 'Boolean',
      enabledTeamManagers: 'Boolean',
      selectedTeamBackground: 'String',
    },
    links: { createdByNarevoUser: { one: 'NarevoUser', by: 'createdByUserId' } },
    queries: { NarevoTeamsByCreatedUserId: { by: 'createdByUserId' } },
    may: {
      /** The caller's role in it, "member" without one. */
      role: 'String',
      /** Its name, picture and settings. */
      edit: 'Boolean',
      delete: 'Boolean',
      /** Invites and removes members. */
      manage: 'Boolean',
      grantRole: 'Boolean',
      addJournal: 'Boolean',
    },
    live: ['update'],
  },

  /** A member of a team. */
  NarevoTeamUsers: {
    fields: { id: 'ID', teamId: 'ID!', userId: 'ID!', roleId: 'String', createdByUserId: 'ID' },
    links: {
      narevoUser: { one: 'NarevoUser', by: 'userId' },
      narevoTeam: { one: 'NarevoTeam', by: 'teamId' },
    },
    queries: { NarevoTeamUsersByTeam: { by: 'teamId' } },
    live: ['create'],
    unique: ['teamId', 'userId'],
  },

  /** A manager of a team: a parent, teacher or other adult. */
  NarevoParentTeams: {
    fields: { id: 'ID', parentId: 'ID!', teamId: 'ID!', roleId: 'String' },
    links: {
      narevoTeam: { one: 'NarevoTeam', by: 'teamId' },
      narevoParent: { one: 'NarevoUser', by: 'parentId' },
    },
    queries: { NarevoParentTeamByParentId: { by: 'parentId' }, NarevoParentTeamByTeamId: { by: 'teamId' } },
    live: ['create'],
    unique: ['teamId', 'parentId'],
  },

  /** A role that members and managers can have. */
  NarevoParentPermissions: {
    fields: { id: 'ID', roleId: 'String!', roleName: 'String', permissions: 'Texts' },
  },

  /** A sub-group of a team. */
  NarevoGroups: {
    fields: {
      id: 'ID',
      groupName: 'String',
      groupDescription: 'String',
      groupVisibility: 'String',
      createdByUserId: 'ID',
      narevoTeamId: 'ID!',
    },
    links: {
      narevoUserGroups: { many: 'NarevoUserGroups', by: 'groupId' },
      narevoTeam: { one: 'NarevoTeam', by: 'narevoTeamId' },
    },
    queries: { NarevoGroupByTeamId: { by: 'narevoTeamId' }, NarevoGroupByUserId: { by: 'createdByUserId' } },
  },

  NarevoUserGroups: {
    fields: { id: 'ID', groupId: 'ID!', userId: 'ID!' },
    links: {
      narevoGroups: { one: 'NarevoGroups', by: 'groupId' },
      narevoUser: { one: 'NarevoUser', by: 'userId' },
    },
    unique: ['groupId', 'userId'],
  },

  /** That a journal belongs to a team, or (with another `groupId` than the team's own id) to one of its sub-groups. */
  NarevoTeamStorybooks: {
    fields: { id: 'ID', teamId: 'ID!', storybookId: 'ID!', groupId: 'ID', storybookContributors: 'String' },
    links: {
      narevoStorybook: { one: 'NarevoStorybook', by: 'storybookId' },
      narevoGroup: { one: 'NarevoGroups', by: 'groupId' },
      narevoTeam: { one: 'NarevoTeam', by: 'teamId' },
    },
    queries: { NarevoTeamStorybooksByTeam: { by: 'teamId' } },
    live: ['create'],
  },

  /** That a grown-up was asked to join a team: somebody by their id, or an address or number behind which there may be nobody yet. */
  NarevoTeamInvites: {
    fields: {
      id: 'ID',
      teamId: 'ID!',
      userId: 'ID',
      emailOrPhone: 'String',
      /** What they become there, and the ids of their sub-groups. */
      roleId: 'String',
      groups: 'Texts',
      /** "pending", "joined" or "rejected". */
      status: 'String',
    },
    links: { narevoTeam: { one: 'NarevoTeam', by: 'teamId' }, narevoUser: { one: 'NarevoUser', by: 'userId' } },
    queries: { NarevoTeamInvitesByTeam: { by: 'teamId' } },
    start: { status: 'pending' },
  },

  /** The chat channel of a team or sub-group. */
  NarevoGroupChat: {
    key: 'groupId',
    fields: { groupId: 'ID!', teamId: 'ID!', chimeGroupId: 'String' },
    links: { narevoTeam: { one: 'NarevoTeam', by: 'teamId' } },
    queries: { NarevoGroupChatByTeam: { by: 'teamId' } },
    kept: ['chimeGroupId'],
  },
} as const satisfies Record<string, RecordType>;
