import type { TextKey } from '../../src/i18n/tables/en.ts';

interface Role {
  roleId: string;
  roleName: string;
  /** The sentences that tell what the role may do. */
  may: readonly TextKey[];
}

/** The roles that the owner of a team gives to others. */
export const teamRoles: readonly Role[] = [
  {
    roleId: 'narevo-team-admin',
    roleName: 'Admin',
    may: [
      'permissionSubgroup1',
      'permissionSubgroup2',
      'permissionSubgroup3',
      'permissionSubgroup4',
      'permissionSubgroup5',
    ],
  },
  {
    roleId: 'narevo-team-manager',
    roleName: 'Manager',
    may: ['permissionSubgroup1', 'permissionSubgroup2', 'permissionSubgroup4', 'permissionSubgroup5'],
  },
  {
    roleId: 'narevo-group-admin',
    roleName: 'Subgroup admin',
    may: ['permissionSubgroup1', 'permissionSubgroup2', 'permissionSubgroup3'],
  },
  { roleId: 'narevo-team-viewer', roleName: 'Viewer', may: ['permissionSubgroup1'] },
];
