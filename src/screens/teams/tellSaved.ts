/*
 * Shows a toast that the team was saved, in the words that `Strings` holds when called.
 */
import { Strings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';

export const tellSaved = (): void => showToast({ type: 'success', text2: Strings.teamSaved });
