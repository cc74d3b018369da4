import { followLink } from '../api/links.ts';
import { asGuest, fetchTemplates, keptTemplates } from '../api/templates.ts';
import { __getUserById } from '../api/users.ts';
import { MainContext, mainReducer } from '../state/main.ts';
import { NavigationIntentContext } from '../state/navigationIntent.ts';
import { destinationOf, type Destination } from './destinations.ts';
import { goTo, navigation } from './navigation.ts';

let routing: Promise<void> = Promise.resolve();

/** Done when everything that has arrived so far is on the screen. */
export const arrived = (): Promise<void> => routing;

/** A template is open to everybody; any other journal waits until somebody has signed in. */
async function openTemplate(id: string): Promise<void> {
  const isWanted = (template: { id: string }) => template.id === id;
  const kept = (await keptTemplates()).find(isWanted);
  const fetched = kept ? undefined : await fetchTemplates();
  const template = kept ?? (fetched?.success ? fetched.data.find(isWanted) : undefined);
  if (!template) return;
  NavigationIntentContext.reset();
  goTo('NewStoryDetailsContainer', asGuest(template));
}

async function openLink(code: string): Promise<void> {
  const opened = await followLink(code);
  if (!opened.success) return;
  const { user_id, user_name, storyId, type, link, teamId } = opened.data;
  if (teamId) mainReducer({ type: 'SET_BRANCH_DATA', payload: opened.data });
  // An e-book is named after its journal.
  const journal = storyId?.split('_')[0];
  if (!MainContext.get().awsUser) {
    const inviteParams = { user_id, link, ...(user_name && { user_name }), ...(journal && { story_id: journal, type, ebookPath: storyId }) };
    mainReducer({ type: 'INVITE_PARAMS', inviteParams });
    goTo('InviteLandingPage');
  } else if (journal) goTo('NewStoryDetailsContainer', { storyId: journal, type, link, inviteeId: user_id });
}

async function open(destination: Exclude<Destination, 'later'>): Promise<void> {
  if ('template' in destination) return openTemplate(destination.template);
  NavigationIntentContext.reset();
  if ('link' in destination) return openLink(destination.link);
  if ('name' in destination) return goTo(destination.name, destination.params);
  const found = await __getUserById(destination.person);
  if (found.success && found.data) goTo('ProfileView', { narevoUser: found.data });
}

/** Opens what came from outside, once: links, notifications and what other apps share. Gives what ends that. */
export function followArrivals(): () => void {
  let seen: unknown[] = [];
  const look = () => {
    if (!navigation.isReady() || navigation.getRootState()?.routes[0]?.name === 'Splash') return;
    const intent = NavigationIntentContext.get();
    const { awsUser } = MainContext.get();
    // What had to wait is looked at again when somebody else is here.
    if (seen[0] === intent && seen[1] === awsUser?.id) return;
    seen = [intent, awsUser?.id];
    const destination = destinationOf(intent, awsUser);
    if (!destination) NavigationIntentContext.reset();
    else if (destination !== 'later')
      routing = open(destination).catch((error: unknown) => console.warn('What was to be opened cannot be opened.', error));
  };
  const stops = [navigation.addListener('state', look), NavigationIntentContext.subscribe(look), MainContext.subscribe(look)];
  return () => stops.forEach((stop) => stop());
}
