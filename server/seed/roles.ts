import type { TextKey } from '../../src/i18n/tables/en.ts';
import type { RoleSentence } from '../../src/lib/teamRoles.ts';

interface Role {
  roleId: string;
  roleName: string;
  /** What the role may do, as its holders find it in a team with the suggested settings. */
  may: readonly RoleSentence<TextKey>[];
}

const says = (lang_key: TextKey) => ({ lang_key });
const inTeamsFor = (team: 'children' | 'adults', lang_key: TextKey) => ({ lang_key, team });

/** The roles that the owner of a team gives to others. */
export const teamRoles: readonly Role[] = [
  {
    roleId: 'narevo-team-admin',
    roleName: 'Admin',
    may: [
      says('permissionSubgroup1'),
      inTeamsFor('children', 'permissionSubgroup2'),
      inTeamsFor('adults', 'permissionAddMembers'),
      says('permissionSubgroup3'),
      says('permissionSubgroup4'),
      says('permissionSubgroup5'),
    ],
  },
  {
    roleId: 'narevo-team-manager',
    roleName: 'Manager',
    may: [
      says('permissionAddMembers'),
      inTeamsFor('children', 'permissionOwnChildren'),
      says('permissionSubgroup4'),
      says('permissionSubgroup5'),
    ],
  },
  {
    roleId: 'narevo-group-admin',
    roleName: 'Subgroup admin',
    may: [
      inTeamsFor('children', 'permissionAddMembers'),
      inTeamsFor('children', 'permissionGroupChildren'),
      says('permissionSubgroup3'),
    ],
  },
  { roleId: 'narevo-team-viewer', roleName: 'Viewer', may: [says('permissionSubgroup1')] },
];
