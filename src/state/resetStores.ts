/*
 * Clears the main store and then the listed ones, each of which tells its listeners at once if its
 * state changed.
 */
import { ChatContext } from './chat.ts';
import { mainReducer } from './main.ts';
import { MomentContext } from './moment.ts';
import { NavigationIntentContext } from './navigationIntent.ts';
import { SearchContext } from './search.ts';
import { StoryContext } from './story.ts';
import { TeamsContext } from './teams.ts';
import { UserContext } from './user.ts';

/** Nothing of the person who signs out stays in memory. */
export function resetStores(): void {
  // An action instead of reset(), since netState has to outlive the sign-out.
  mainReducer({ type: 'RESET' });
  const personal = [
    StoryContext,
    MomentContext,
    SearchContext,
    UserContext,
    TeamsContext,
    ChatContext,
    NavigationIntentContext,
  ];
  for (const store of personal) store.reset();
}
