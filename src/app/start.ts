import { parseJson } from '../api/text.ts';
import { storage } from '../device/storage.ts';
import { startLanguage } from '../i18n/choice.ts';
import { mainReducer } from '../state/main.ts';
import { openSession } from './session.ts';

/** Milliseconds that the first page waits for texts in the person's language, which a browser has to fetch. */
const patience = 2000;

async function recallLayout(): Promise<void> {
  const grid = parseJson<boolean>(await storage.get('gridValue'));
  if (grid !== null) mainReducer({ type: 'GRID', grid });
}

/** Everything that the first page needs, from the device's memory. */
export function start(): Promise<unknown> {
  // Nobody has told yet whether there is a network.
  mainReducer({ type: 'SET_NET_STATE', payload: null });
  return Promise.allSettled([
    openSession(),
    recallLayout(),
    Promise.race([startLanguage(), new Promise((resolve) => setTimeout(resolve, patience))]),
  ]);
}
