import { MainContext } from '../state/main.ts';
import { showFailure } from './showFailure.ts';

/** Whether the server can be reached; says so if not. */
export function isOnline(): boolean {
  const online = MainContext.get().netState !== false;
  if (!online) showFailure('offline');
  return online;
}
