import eye from 'lucide-static/dist/esm/icons/eye.mjs';
import globe from 'lucide-static/dist/esm/icons/globe.mjs';
import lock from 'lucide-static/dist/esm/icons/lock.mjs';
import pencil from 'lucide-static/dist/esm/icons/pencil.mjs';
import userRoundGroup from 'lucide-static/dist/esm/icons/user-round-group.mjs';
import userRoundPen from 'lucide-static/dist/esm/icons/user-round-pen.mjs';
import usersRound from 'lucide-static/dist/esm/icons/users-round.mjs';

import type { TextKey } from '../../i18n/index.ts';
import { checkPrivateState } from '../../lib/constants.ts';

/** Lists that tell more about a journal: one's own say who sees it, those of others what one may do there. */
export type Shelf = 'own' | 'shared';

export interface Badge {
  glyph: string;
  label: TextKey;
}

const team: Badge = { glyph: userRoundGroup, label: 'team' };
const everybody: Badge = { glyph: globe, label: 'public' };
const friends: Badge = { glyph: usersRound, label: 'friends' };
const own: Record<string, Badge> = { team, friends, private: { glyph: lock, label: 'onlyMe' } };
const roles: Record<string, Badge> = {
  editor: { glyph: pencil, label: 'edit_capsule' },
  contributor: { glyph: userRoundPen, label: 'contribute_capsule' },
  reader: { glyph: eye, label: 'readOnly' },
};

interface Judged {
  astate?: string | null;
  privateStateType?: string | null;
  may?: { role: string | null } | null;
}

/** Journals that nobody else sees have no likes. */
export const takesLikes = (journal: Judged): boolean => checkPrivateState(journal) !== 'private';

export function badgeOf(journal: Judged, shelf: Shelf): Badge {
  const seenBy = checkPrivateState(journal);
  if (shelf === 'own') return own[seenBy] ?? everybody;
  if (seenBy === 'team') return team;
  if (seenBy === 'public') return everybody;
  return (seenBy !== 'blocked' && roles[journal.may?.role ?? '']) || friends;
}
