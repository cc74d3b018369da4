import { shareStory } from '../../api/links.ts';
import type { StoryPermissionFlags } from '../../api/permissions.ts';
import { goTo, hasScreen } from '../../navigation/navigation.ts';
import type { ShownJournal } from './shown.ts';

/** Whoever writes in a journal invites people to it; everybody else hands on its address. */
export const shareJournal = ({ id }: ShownJournal, { isECO }: StoryPermissionFlags): Promise<void> | void =>
  isECO && hasScreen('InviteFriends') ? goTo('InviteFriends') : shareStory(id);
