import type { TextKey, Texts } from '../../i18n/index.ts';
import { roleOf, type TeamRole } from '../../lib/teamRoles.ts';

const names: Partial<Record<TeamRole, TextKey>> = {
  admin: 'roleAdmin',
  manager: 'roleManager',
  groupAdmin: 'roleGroupAdmin',
  viewer: 'roleViewer',
};

/** What a role is called. Children, plain members and the owner have none. */
export function nameOfRole(texts: Texts, roleId: string | null | undefined): string | undefined {
  const name = names[roleOf(roleId)];
  return name && texts[name];
}
