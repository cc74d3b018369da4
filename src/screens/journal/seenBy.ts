import type { TextKey } from '../../i18n/index.ts';
import type { JournalVisibility } from '../../lib/constants.ts';
import type { ImageName } from '../../theme/images.ts';

/** Each way to be seen, by its text and its icon. */
export const seenBy: Record<Exclude<JournalVisibility, 'blocked'>, { label: TextKey; icon: ImageName }> = {
  private: { label: 'onlyMe', icon: 'lock_black' },
  friends: { label: 'friends', icon: 'dark_friends_bordered' },
  public: { label: 'public', icon: 'dark_public_globe' },
  team: { label: 'team', icon: 'teams_outlined' },
};
