import { signOut } from '../cloud/accounts.ts';
import { Strings } from '../i18n/index.ts';
import { alert, withdrawQuestions } from '../messages/questions.ts';
import type { RouteName } from '../navigation/routes.ts';
import { preloadScreen } from '../navigation/screens.tsx';
import { kept } from '../state/kept.ts';
import { MainContext } from '../state/main.ts';
import { writes } from '../sync/writes.ts';
import { draftsOf, dropDraftsOf } from './drafts.ts';
import { forgetPerson } from './session.ts';

const person = () => MainContext.get().awsUser?.id;

/** Whether the person means it, also when something would be lost. */
async function mayLeave(): Promise<boolean> {
  const loses = (await writes.countUnsent()) > 0 || draftsOf(person()).length > 0;
  const buttons = [
    { text: Strings.cancel, style: 'cancel' },
    { text: Strings.logout, value: true, style: 'destructive' },
  ] as const;
  const asked = loses
    ? { title: Strings.wantToLogout, message: Strings.unsentWillBeLost }
    : { title: Strings.logout, message: Strings.wantToLogout };
  return (await alert<boolean>({ ...asked, buttons, cancelable: true })) === true;
}

/** Milliseconds that the server has to answer while somebody leaves. It hears of it all the same. */
const timeout = 250;

/** Not even a device that is too full to write anything down keeps somebody in. */
const goOn = (error: unknown): void => console.warn('Something was not cleared away yet.', error);

/** Leaves nothing of the person on this device, unsent work included. */
export async function clearDevice(next: RouteName): Promise<void> {
  // What waits to be asked may name their words, and would be read by the next person.
  withdrawQuestions();
  const device = (await kept.pushDevice.get()) ?? '';
  // First, since it needs to know whose they are.
  await writes.dropUnsent().catch(goOn);
  dropDraftsOf(person());
  await Promise.race([signOut({ device }).catch(goOn), new Promise((resolve) => setTimeout(resolve, timeout))]);
  await forgetPerson(next);
}

/** Signs out, unless the person would rather stay, and begins again with a page for visitors. */
export async function leaveSession(next: RouteName = 'LandingPage'): Promise<boolean> {
  void preloadScreen(next);
  if (!(await mayLeave())) return false;
  await clearDevice(next);
  return true;
}
