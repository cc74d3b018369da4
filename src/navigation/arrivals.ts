import { followLink, type OpenedLink } from '../api/links.ts';
import { asGuest, readPublic } from '../api/templates.ts';
import { __getUserById } from '../api/users.ts';
import { refreshLists } from '../cloud/refresh.ts';
import { mayPass } from '../cloud/request.ts';
import { Strings } from '../i18n/index.ts';
import { showFailure } from '../messages/showFailure.ts';
import { showToast } from '../messages/toast.ts';
import { kept } from '../state/kept.ts';
import { MainContext, mainReducer } from '../state/main.ts';
import { NavigationIntentContext, setStNavigation, type NavigationIntent } from '../state/navigationIntent.ts';
import { destinationOf, type Destination } from './destinations.ts';
import { goTo, isStarting, navigation, openPages, openPlace, type Place } from './navigation.ts';
import { pagesBelow } from './trail.ts';

let routing: Promise<void> = Promise.resolve();

/** Done when everything that has arrived so far is on the screen. */
export async function arrived(): Promise<void> {
  // One thing may lead to the next.
  for (let seen; seen !== routing;) await (seen = routing);
}

const tellDead = () => showToast({ type: 'error', text1: Strings.deadLink });
/** Without an answer from the server, nobody knows whether a link is dead. */
const tellWhy = (error: unknown) => (mayPass(error) ? showFailure(error) : tellDead());

/** Somebody has signed in: now the link can show what it leads to. */
async function recallLink(): Promise<void> {
  const deeplink = await kept.inviteLink.get();
  if (!deeplink) return;
  await kept.inviteLink.remove();
  mainReducer({ type: 'INVITE_PARAMS', inviteParams: null });
  setStNavigation({ deeplink });
}

/** Where the kept link leads, if somebody sent it. */
async function keptInvitation(): Promise<OpenedLink | undefined> {
  const deeplink = await kept.inviteLink.get();
  const destination = deeplink ? destinationOf({ ...NavigationIntentContext.get(), deeplink }, null) : undefined;
  if (typeof destination !== 'object' || !('link' in destination)) return undefined;
  const opened = await followLink(destination.link);
  return opened.success ? opened.data : undefined;
}

/** Tells the pages for visitors who has invited them, and to what. */
function greet({ user_id, user_name, storyId, type, link, teamId, teamName, journal, emailOrPhone }: OpenedLink): void {
  if (teamId) mainReducer({ type: 'SET_BRANCH_DATA', payload: { teamId } });
  const inviteParams = {
    user_id,
    link,
    ...(user_name && { user_name }),
    // An e-book is named after its journal.
    ...(storyId && { story_id: storyId.split('_')[0]!, type, ebookPath: storyId }),
    ...(teamName && { team: teamName }),
    ...(journal && { journal }),
    ...(emailOrPhone && { address: emailOrPhone }),
  };
  mainReducer({ type: 'INVITE_PARAMS', inviteParams });
}

/** A reload forgets who has invited the visitor; the link is kept. */
export async function recallInvitation(): Promise<void> {
  const invitation = await keptInvitation();
  if (invitation && !MainContext.get().awsUser) greet(invitation);
}

/** Who invited the visitor, and to which team. */
export async function whoInvited(): Promise<{ invitedBy?: string | undefined; team?: string | undefined }> {
  const { inviteParams, branchData } = MainContext.get();
  if (inviteParams) return { invitedBy: inviteParams.user_id, team: branchData?.teamId };
  const invitation = await keptInvitation();
  return invitation ? { invitedBy: invitation.user_id, team: invitation.teamId } : {};
}

/** What an address leads to shows once somebody has signed in; most who know it can. */
async function askIn(address: string): Promise<void> {
  await kept.inviteLink.set(address);
  if (MainContext.get().awsUser) return recallLink();
  goTo('PreAuthScreen', { wants: 'login' });
}

/** Templates and public journals are open to everybody; any other journal waits until somebody has signed in. */
async function openToVisitor(id: string, address: string): Promise<void> {
  const read = await readPublic(id);
  // On a slow way to the server, a person is a visitor until it has said who they are.
  if (MainContext.get().awsUser) return setStNavigation({ deeplink: address });
  if (!read.success && !mayPass(read.error)) return askIn(address);
  // Who signs up because of a journal comes back to it.
  if (!read.success || read.data.astate !== 'public-template') await kept.inviteLink.set(address);
  if (read.success) goTo('NewStoryDetailsContainer', asGuest(read.data));
  else showFailure(read.error);
}

async function openLink(code: string): Promise<void> {
  const opened = await followLink(code);
  if (!opened.success) return tellWhy(opened.error);
  const { user_id, storyId, type, link, teamId, joined } = opened.data;
  if (joined !== undefined && MainContext.get().awsUser) {
    if (!joined) return showToast({ type: 'error', text2: Strings.notYourInvitation });
    refreshLists();
    return goTo('DashBoard', { screen: 'HomeNavigator', params: { tab: 'teams', teamId } });
  }
  // An e-book is named after its journal.
  const journal = storyId?.split('_')[0];
  if (!MainContext.get().awsUser) {
    // The first page of a new device gives way by itself as soon as it knows of the invitation.
    const here = navigation.getCurrentRoute()?.name;
    greet(opened.data);
    await kept.inviteLink.set(link);
    if (here !== 'Welcome' && here !== 'InviteLandingPage') goTo('InviteLandingPage');
  } else if (journal) {
    const { permission, emailOrPhone } = opened.data;
    // Back leads to where the journal lies from now on.
    if ((permission ?? emailOrPhone) && user_id !== MainContext.get().awsUser?.id)
      goTo('DashBoard', { screen: 'HomeNavigator', params: { tab: 'shared' } });
    goTo('NewStoryDetailsContainer', { storyId: journal, type, link, inviteeId: user_id });
  }
}

/** Opens these, but for the one with which the app has begun, and what was below that. */
function reopen(pages: readonly Place[]): void {
  const first = openPages().at(-1)?.name;
  pages.slice(pages.findLastIndex(({ name }) => name === first) + 1).forEach(openPlace);
}

async function open(destination: Destination, { deeplink }: NavigationIntent): Promise<void> {
  if (destination === 'later') return deeplink ? askIn(deeplink) : undefined;
  if (destination === 'nowhere') return tellDead();
  if ('visit' in destination) return openToVisitor(destination.visit, deeplink!);
  if ('link' in destination) return openLink(destination.link);
  const page = 'name' in destination ? destination.name : 'ProfileView';
  // A reload has found the page again, and Back leads to where it led before.
  if (deeplink) reopen(pagesBelow(page));
  if ('name' in destination) return openPlace(destination);
  const found = await __getUserById(destination.person);
  // Without an answer the page shows what this device knows.
  const dead = found.success ? !found.data : !mayPass(found.error);
  if (dead) tellDead();
  else goTo('ProfileView', { userId: destination.person });
}

const track = (work: Promise<void>) => {
  routing = work.catch((error: unknown) => console.warn('What was to be opened cannot be opened.', error));
};

/** Opens what came from outside, once: links, notifications and what other apps share. Gives what ends that. */
export function followArrivals(): () => void {
  let person: string | undefined;
  const look = () => {
    if (isStarting()) return;
    const { awsUser } = MainContext.get();
    if (person !== awsUser?.id) {
      person = awsUser?.id;
      if (person) track(recallLink());
    }
    const intent = NavigationIntentContext.get();
    const destination = destinationOf(intent, awsUser);
    // A notification or share waits in memory until somebody has signed in.
    if (destination === 'later' && !intent.deeplink) return;
    NavigationIntentContext.reset();
    if (destination) track(open(destination, intent));
  };
  const stops = [
    navigation.addListener('state', look),
    NavigationIntentContext.subscribe(look),
    MainContext.subscribe(look),
  ];
  return () => stops.forEach((stop) => stop());
}
