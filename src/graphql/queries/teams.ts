import { EVERY_RECORD, indexed, listed, query } from '../document.ts';
import {
  bookFields,
  groupChatFields,
  groupMemberships,
  teamCreator,
  teamFields,
  teamLinks,
  teamRights,
} from '../selections.ts';

/** Queries of teams, their members, managers, roles, journals, sub-groups and chats. */
export const teamQueries = {
  narevoTeamsByCreatedUserId: query(
    'NarevoTeamsByCreatedUserId',
    indexed('NarevoTeam', { createdByUserId: 'ID' }),
    `items { ${teamFields} } nextToken startedAt`,
  ),
  narevoParentTeamByParentId: query(
    'NarevoParentTeamByParentId',
    indexed('NarevoParentTeams', { parentId: 'ID' }),
    `
      items {
        id created modified parentId teamId roleId deleteTime
        narevoTeam {
          id created modified teamName ${teamRights} teamImage teamMemberVisibility createdByUserId teamTabLabel enabledSubGroups
          selectedTeamBackground enabledTeamManagers teamManagersTabName acccountType deleteTime ${teamCreator}
          _version _deleted
        }
        _version _deleted
      }
      nextToken startedAt
    `,
  ),
  narevoParentTeamByTeamIdMember: query(
    'NarevoParentTeamByTeamId',
    { ...indexed('NarevoParentTeams', { teamId: 'ID' }), limit: EVERY_RECORD },
    `
      items {
        id created modified parentId teamId roleId deleteTime
        narevoParent {
          id fullName profilePic username acccountType
          narevoStorybooks(limit: ${EVERY_RECORD}, filter: { astate: { eq: "team" } }) {
            items { id astate ${teamLinks} _version _deleted }
          }
          ${groupMemberships} _version _deleted
        }
        _version _deleted
      }
      nextToken startedAt
    `,
  ),
  /** Who has been asked to be in a team. */
  narevoTeamInvitesByTeam: query(
    'NarevoTeamInvitesByTeam',
    indexed('NarevoTeamInvites', { teamId: 'ID' }),
    `
      items {
        id emailOrPhone roleId groups status _version _deleted narevoUser { id fullName profilePic }
      }
      nextToken startedAt
    `,
  ),
  /** The journals of a team as books, page by page: there may be thousands. */
  narevoTeamBooks: query(
    'NarevoTeamStorybooksByTeam',
    indexed('NarevoTeamStorybooks', { teamId: 'ID' }),
    `
      items { id created teamId storybookId groupId _version _deleted narevoStorybook { ${bookFields} } }
      nextToken startedAt
    `,
  ),
  /** The children of a team as cards. */
  narevoTeamChildren: query(
    'NarevoTeamUsersByTeam',
    indexed('NarevoTeamUsers', { teamId: 'ID' }),
    `
      items {
        id created teamId userId _version _deleted
        narevoUser {
          id fullName profilePic email acccountType parentId needsPassword _version _deleted may { lookAfter }
          narevoStorybooks(limit: ${EVERY_RECORD}, filter: { astate: { eq: "team" } }) { items { id deleteFlag _deleted } }
          narevoUserGroups { items { id groupId userId _version _deleted } }
        }
      }
      nextToken startedAt
    `,
  ),
  listNarevoParentPermissionss: query(
    'listNarevoParentPermissionss',
    listed('NarevoParentPermissions'),
    'items { id roleId roleName created modified permissions deleteTime _version _deleted } nextToken startedAt',
  ),

  narevoGroupByTeamId: query(
    'NarevoGroupByTeamId',
    indexed('NarevoGroups', { narevoTeamId: 'ID' }),
    `
      items {
        id created modified groupName groupDescription groupVisibility createdByUserId
        narevoUserGroups(limit: ${EVERY_RECORD}, filter: {userId: {eq: $userId}}) {
          items { id created modified groupId userId deleteTime _version _deleted } nextToken startedAt
        }
        _version _deleted
      }
      nextToken startedAt
    `,
    { userId: 'ID' },
  ),
  narevoGroupChatByTeam: query(
    'NarevoGroupChatByTeam',
    indexed('NarevoGroupChat', { teamId: 'ID' }),
    `items { ${groupChatFields} } nextToken startedAt`,
  ),
};
