import type { SwitchedOn } from '../../cloud/accountsSecurity.ts';
import { Strings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { fromHere, goTo } from '../../navigation/navigation.ts';

/** Milliseconds in which the good news can be read. */
const PAUSE = 1500;

/** The second factor is on: back to the dashboard, by way of the backup codes if nobody has seen them yet. */
export async function finishSetUp({ isNew }: Extract<SwitchedOn, { ok: true }>): Promise<void> {
  const lead = fromHere();
  showToast({ type: 'success', text2: Strings.mfaEnabled, visibilityTime: 2500 });
  await new Promise((resolve) => setTimeout(resolve, PAUSE));
  lead(() => {
    goTo('DashBoard');
    if (isNew) goTo('MFABackupCodes');
  });
}
