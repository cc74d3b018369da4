import { TEMPLATES } from '../api/templates.ts';
import { leavePage } from '../device/links';
import { storage } from '../device/storage.ts';
import { isLeftBehind } from '../device/tabMemory';
import { lazyImport } from '../device/lazyImport.ts';
import { parseJson } from '../lib/text.ts';
import type { RouteName } from '../navigation/routes.ts';
import { nameScreens, prepareScreen } from '../navigation/screens.tsx';
import { startLanguage } from '../session/choice.ts';
import { draftedFiles, recallDrafts } from '../session/drafts.ts';
import { openSession, PERSON, refreshSession } from '../session/session.ts';
import { recallVisitorsJournal, visitorsFiles } from '../session/visitorsJournal.ts';
import { MainContext, mainReducer } from '../state/main.ts';
import { tellUnsaved } from '../sync/unsaved.ts';
import { writes } from '../sync/writes.ts';
import { firstScreen } from './firstScreen.ts';
import { pages } from './pages.ts';

/** Milliseconds that the first page waits for the network: for texts, and for who is here. */
const timeout = 2000;

const atMost = (work: Promise<unknown>): Promise<unknown> =>
  Promise.race([work, new Promise((resolve) => setTimeout(resolve, timeout))]);

async function recallLayout(): Promise<void> {
  const grid = parseJson<boolean>(await storage.get('gridValue'));
  if (grid !== null) mainReducer({ type: 'GRID', grid });
}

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
  if (!MainContext.get().awsUser) await atMost(refreshSession());
  // Nothing that was open before a sign-out waits for the next person.
  if (isLeftBehind(MainContext.get().awsUser?.id ?? '')) leavePage();
}

/** The page that somebody begins on now, ready to be shown. */
export async function findFirstScreen(): Promise<RouteName> {
  // A device that can't remember anything shows everything to everybody.
  const remembered = (name: string) => storage.get(name).catch(() => null);
  const [introViewed, guestTemplates] = await Promise.all([remembered('introViewed'), remembered(TEMPLATES)]);
  const first = firstScreen({ signedIn: MainContext.get().awsUser !== null, introViewed, guestTemplates });
  await prepareScreen(first);
  return first;
}

export function start(): Promise<RouteName> {
  nameScreens(pages);
  // Whoever was here before begins at home: its code is read while the device looks for their records.
  storage.get(PERSON).then(
    (person) => person && prepareScreen('DashBoard'),
    () => undefined,
  );
  return recall().then(findFirstScreen);
}
