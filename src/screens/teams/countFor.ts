import { seesAll, type TeamRole } from '../../lib/teamRoles.ts';

/** How many journals somebody writes, for a card. Whoever reads none, and may not read all, doesn't know: null. */
export const countFor = (role: TeamRole, journals: readonly unknown[] = []): number | null =>
  journals.length || (seesAll(role) ? 0 : null);
