import { getAppConfig } from '../api/public.ts';
import { trackPageView } from '../cloud/analytics.ts';
import { watchRefusals } from '../cloud/session.ts';
import { keepFocus } from '../device/focus';
import { watchAddresses } from '../device/links';
import { watchNetwork } from '../device/network';
import { followOtherPages, hearOtherPages } from '../device/otherPages';
import { afterSystemPages } from '../device/presenting';
import { watchArrivingMessages, watchPressedMessages } from '../device/push';
import { watchShares } from '../device/shares';
import { noteLink } from '../device/tabMemory';
import { withRetry } from '../device/withRetry.ts';
import { withdrawQuestions } from '../messages/questions.ts';
import { followArrivals } from '../navigation/arrivals.ts';
import { intentOf } from '../navigation/destinations.ts';
import { navigation } from '../navigation/navigation.ts';
import { recallDrafts } from '../session/drafts.ts';
import { startReminding } from '../session/reminder.ts';
import { findSession, isSessionKnown, refreshSession } from '../session/session.ts';
import { keepVisitorsJournal } from '../session/visitorsJournal.ts';
import { loadConfig } from '../state/config.ts';
import { kept } from '../state/kept.ts';
import { MainContext, mainReducer } from '../state/main.ts';
import { setStNavigation, type NavigationIntent } from '../state/navigationIntent.ts';
import { moveWithBrowser } from './linking.ts';

/** Milliseconds in which the tabs of a browser hear of each other. */
const otherTabs = 1500;

/** Opens what came from outside. What is being asked speaks of the page before. */
function receive(intent: Partial<NavigationIntent>): void {
  noteLink();
  withdrawQuestions();
  // Whoever is picking something finishes that first.
  afterSystemPages(() => setStNavigation(intent));
}

export function receiveAddress(address: string | null): void {
  const intent = address ? intentOf(address) : undefined;
  if (intent) receive(intent);
}

/** What the network's coming and going means for the app. */
function connection(connected: boolean | null): void {
  const { netState } = MainContext.get();
  mainReducer({ type: 'SET_NET_STATE', payload: connected });
  if (!connected) return;
  mainReducer({ type: 'SET_MANUAL_NET_STATE', payload: true });
  if (netState === false) void refreshSession();
}

/** Has the unread notifications counted anew. */
const countAgain = () =>
  mainReducer({ type: 'SET_UNREAD_NOTIFICATION', payload: !MainContext.get().unReadNotification });

/** Without it some things can't be done, such as making a journal public: it is asked for as long as it takes. */
const readConfig = () =>
  withRetry(async () => {
    const reply = await getAppConfig();
    if (!reply.success) throw reply.error;
    return reply;
  });

/** Takes in what reaches the app from outside, for as long as it runs. Gives what ends that. */
export function startIntake(): () => void {
  const stops = [
    followArrivals(),
    navigation.addListener('state', keepFocus),
    moveWithBrowser(),
    watchAddresses(receiveAddress),
    watchShares(({ data, type }) => receive({ sharedData: data, sharedMimeType: type })),
    watchArrivingMessages(countAgain),
    watchPressedMessages((pushNote) => receive({ pushNote })),
    watchNetwork(connection),
    // Whoever signs out in another tab of this browser takes this page along in a moment, without a word.
    watchRefusals(() =>
      setTimeout(() => {
        if (MainContext.get().awsUser) void refreshSession();
      }, otherTabs),
    ),
    startReminding(),
    keepVisitorsJournal(),
    hearOtherPages([kept.drafts], () => void recallDrafts()),
    followOtherPages(kept.currentUser, (user) => user?.dynamoUser.id === MainContext.get().awsUser?.id),
  ];
  // The start has asked already where the device knew nobody.
  if (!isSessionKnown()) void findSession();
  loadConfig(readConfig).catch((error: unknown) => console.warn('The configuration cannot be read.', error));
  trackPageView();
  return () => stops.forEach((stop) => stop());
}
