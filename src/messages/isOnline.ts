import { Strings } from '../i18n/index.ts';
import { MainContext } from '../state/main.ts';
import { showToast } from './toast.ts';

/** Whether the server can be reached; says so if not. */
export function isOnline(): boolean {
  const online = MainContext.get().netState !== false;
  if (!online)
    showToast({
      type: 'success',
      position: 'bottom',
      text1: Strings.offlineMode,
      text2: Strings.checkYourConnection,
      visibilityTime: 2500,
    });
  return online;
}
