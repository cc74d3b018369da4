import { parseJson } from '../api/text.ts';
import { storage } from '../device/storage.ts';
import { startLanguage } from '../i18n/choice.ts';
import { MainContext, mainReducer } from '../state/main.ts';
import { openSession, refreshSession } from './session.ts';

/** Milliseconds that the first page waits for the network: for texts, and for who is here. */
const patience = 2000;

const atMost = (work: Promise<unknown>): Promise<unknown> =>
  Promise.race([work, new Promise((resolve) => setTimeout(resolve, patience))]);

async function recallLayout(): Promise<void> {
  const grid = parseJson<boolean>(await storage.get('gridValue'));
  if (grid !== null) mainReducer({ type: 'GRID', grid });
}

/** Everything that the first page needs, from the device's memory; the server is asked only if that names nobody. */
export async function start(): Promise<void> {
  // Nobody has told yet whether there is a network.
  mainReducer({ type: 'SET_NET_STATE', payload: null });
  await Promise.allSettled([openSession(), recallLayout(), atMost(startLanguage())]);
  // Somebody may have signed in on a provider's page, or in a browser that has forgotten the rest.
  if (!MainContext.get().awsUser) await atMost(refreshSession());
}
