import { holdersNow } from '../../api/shares.ts';
import { Strings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { fromHere, goTo } from '../../navigation/navigation.ts';

/**
 * A journal is open to friends now: says who they are, or leads to where they are chosen. With `nobody`, none have come
 * along. `lead` knows where the person was when they opened it.
 */
export async function leadToFriends(storyId: string, nobody = false, lead = fromHere()): Promise<void> {
  const holders = nobody ? undefined : await holdersNow(storyId);
  if (!holders?.length) return lead(() => goTo('InviteFriends', { storyId }));
  const names = holders.map(({ share, person }) => share.shareToUser?.fullName ?? share.sharedToFullName ?? person);
  await alert({ title: Strings.sharedWithFriends, message: names.join(', ') });
}
