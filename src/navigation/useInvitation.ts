import { useEffect } from 'react';

import { recallInvitation } from './arrivals.ts';
import { useMain, type InviteParams } from '../state/main.ts';

/** Who has invited the visitor and to what, also after a reload. */
export function useInvitation(): InviteParams | null {
  const invitation = useMain(({ inviteParams }) => inviteParams);
  useEffect(() => {
    if (!invitation) void recallInvitation();
  }, [invitation]);
  return invitation;
}
