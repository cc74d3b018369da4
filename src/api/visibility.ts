import type { May } from '../../schema/types.ts';
import { PRIVATE_STATE, TEMP_ROLES } from '../lib/constants.ts';
import { ConfigContext } from '../state/config.ts';
import type { SignedInUser } from '../state/main.ts';
import { UserContext } from '../state/user.ts';

/** Who is to see a journal, as people choose it. */
export type VisibilityChoice = 'private' | 'friends' | 'team' | 'public';

/**
 * What a journal can become by somebody's hand. Only its owner closes it: everybody else would lock themselves out. What
 * others wrote in a copy stays in its team.
 */
export const waysOpen = (
  may: Partial<May<'NarevoStorybook'>> | null | undefined,
  ways: readonly VisibilityChoice[],
): VisibilityChoice[] => ways.filter((way) => (way === 'private' ? may?.delete : may?.share));

/** A choice as journals keep it. What template makers write are templates. */
export function visibilityFields(choice: VisibilityChoice, person: SignedInUser | null) {
  const makesTemplates = person?.narevoUserConfig?.userRole === TEMP_ROLES.CREATOR;
  const privateStateType = {
    private: PRIVATE_STATE.onlyMe,
    friends: PRIVATE_STATE.friends,
    team: null,
    public: null,
  }[choice];
  if (makesTemplates) return { astate: choice === 'public' ? TEMP_ROLES.PUBLIC : TEMP_ROLES.PRIVATE, privateStateType };
  return { astate: choice === 'friends' ? 'private' : choice, privateStateType };
}

export type PublicVerdict = 'allowed' | 'not-allowed-story-exceeds' | 'not-allowed-moment-not-enough';

const monthOf = (date: Date) => date.getFullYear() * 12 + date.getMonth();

/** Whether a journal with so many moments may become public: there is a most for each month, and a least of moments. */
export function checkPublicJournalCount(moments: number): PublicVerdict {
  const { publicStoriesAllowed = Infinity, publicStorieMomentsAllowed = Infinity } =
    ConfigContext.get().configApi ?? {};
  const now = monthOf(new Date());
  const changed = UserContext.get().myStories.filter(
    ({ astate, modified }) => astate === 'public' && modified && monthOf(new Date(modified)) === now,
  );
  if (changed.length >= publicStoriesAllowed) return 'not-allowed-story-exceeds';
  return moments >= publicStorieMomentsAllowed ? 'allowed' : 'not-allowed-moment-not-enough';
}
