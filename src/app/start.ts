import { AWAY } from '../cloud/providers.ts';
import { lazyImport } from '../device/lazyImport.ts';
import { leavePage } from '../device/links';
import { isLeftBehind, recall as recallTab, remember } from '../device/tabMemory';
import type { RouteName } from '../navigation/routes.ts';
import { nameScreens, preloadScreen } from '../navigation/screens.tsx';
import { startLanguage } from '../session/choice.ts';
import { draftedFiles, recallDrafts } from '../session/drafts.ts';
import { openSession, refreshSession } from '../session/session.ts';
import { recallVisitorsJournal, visitorsFiles } from '../session/visitorsJournal.ts';
import { kept } from '../state/kept.ts';
import { MainContext, mainReducer } from '../state/main.ts';
import { tellUnsaved } from '../sync/unsaved.ts';
import { writes } from '../sync/writes.ts';
import { firstScreen } from './firstScreen.ts';
import { pages } from './pages.ts';

/** Milliseconds that the first page waits for the network: for texts, and for who is here. */
const timeout = 2000;

/** The same for somebody who comes back from a provider's page: the server knows them, and takes them for no visitor. */
const longTimeout = 15_000;

const atMost = (work: Promise<unknown>, most = timeout): Promise<unknown> =>
  Promise.race([work, new Promise((resolve) => setTimeout(resolve, most))]);

const recallLayout = async () => mainReducer({ type: 'GRID', grid: await kept.grid.get() });

/** Everything that the first page needs, from the device's memory; the server is asked only if that names nobody. */
async function recall(): Promise<void> {
  // Nobody has told yet whether there is a network.
  mainReducer({ type: 'SET_NET_STATE', payload: null });
  await Promise.allSettled([
    openSession(),
    recallLayout(),
    recallDrafts(),
    recallVisitorsJournal(),
    atMost(writes.recall()),
    atMost(startLanguage()),
  ]);
  tellUnsaved({
    files: () => [...draftedFiles(), ...visitorsFiles()],
    // Its code comes with the first one.
    takeBack: async (write) => (await lazyImport(() => import('../session/draftAgain.ts'))).draftAgain(write),
  });
  // Somebody may have signed in on a provider's page, or in a browser that has forgotten the rest.
  const isBack = recallTab(AWAY) !== undefined;
  remember(AWAY, null);
  if (!MainContext.get().awsUser) await atMost(refreshSession(), isBack ? longTimeout : timeout);
  // Nothing that was open before a sign-out waits for the next person.
  if (isLeftBehind(MainContext.get().awsUser?.id ?? '')) leavePage();
}

/** The page that somebody begins on now, ready to be shown. */
export async function findFirstScreen(): Promise<RouteName> {
  // A device that can't remember anything shows everything to everybody.
  const [introViewed, templates] = await Promise.all([
    kept.introViewed.get().catch(() => false),
    kept.templates.get().catch(() => null),
  ]);
  const find = () =>
    firstScreen({ signedIn: MainContext.get().awsUser !== null, introViewed, knowsTemplates: templates !== null });
  for (;;) {
    const first = find();
    await preloadScreen(first);
    // While its code came, a slow server may have told who is here.
    if (first === find()) return first;
  }
}

export function start(): Promise<RouteName> {
  nameScreens(pages);
  // Whoever was here before begins at home: its code is read while the device looks for their records.
  kept.currentUser.get().then(
    (person) => person && preloadScreen('DashBoard'),
    () => undefined,
  );
  return recall().then(findFirstScreen);
}
