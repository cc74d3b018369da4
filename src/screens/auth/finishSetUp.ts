import type { SwitchedOn } from '../../cloud/accountsSecurity.ts';
import { Strings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { goTo, navigation } from '../../navigation/navigation.ts';

/** Milliseconds in which the good news can be read. */
const PAUSE = 1500;

/** The second factor is on: back to the dashboard, by way of the backup codes if nobody has seen them yet. */
export async function finishSetUp({ isNew }: Extract<SwitchedOn, { ok: true }>): Promise<void> {
  const here = navigation.getCurrentRoute()?.key;
  showToast({ type: 'success', text2: Strings.mfaEnabled, visibilityTime: 2500 });
  await new Promise((resolve) => setTimeout(resolve, PAUSE));
  if (navigation.getCurrentRoute()?.key !== here) return;
  goTo('DashBoard');
  if (isNew) goTo('MFABackupCodes');
}
