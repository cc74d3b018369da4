import { Strings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { goTo } from '../../navigation/navigation.ts';

/** What a visitor has made is saved by signing up. It waits until then, and they are told so. */
export function signUpFirst(): void {
  goTo('PreAuthScreen', { wants: 'signup' });
  showToast({ type: 'success', text2: Strings.journalWaits, visibilityTime: 6000 });
}
