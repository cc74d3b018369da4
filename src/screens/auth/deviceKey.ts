import type { Reason } from '../../cloud/accounts.ts';
import { enrolDevice } from '../../cloud/accountsDevice.ts';
import { biometrics, type Biometrics } from '../../device/biometric';
import { Strings, type TextKey } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { kept } from '../../state/kept.ts';

export const deviceKeyTitle = (method: Biometrics['method']): TextKey =>
  method === 'FaceID' ? 'continueWithFace' : 'continueWithTouch';

/** Asks once for each person, after their password has been right. */
export async function offerDeviceKey(login: string): Promise<void> {
  const able = await biometrics();
  if (!able?.enrolled || (await kept.deviceKeyOffered.get()) === login) return;
  const title = Strings[deviceKeyTitle(able.method)];
  const buttons = [
    { text: Strings.notNow, style: 'cancel' },
    { text: title, value: true },
  ] as const;
  const wanted = await alert<boolean>({
    title: Strings.continueWithFaceidTouchid,
    message: Strings.offerDeviceKey,
    buttons,
  });
  const enrolled = wanted ? await enrolDevice(title) : undefined;
  // Where only the network failed, the next sign-in asks again.
  if (!enrolled || enrolled.ok || enrolled.reason === 'cancelled') await kept.deviceKeyOffered.set(login);
}

/** Why it makes no sense to look for this device's key. */
export async function lacksDeviceKey(): Promise<Reason | undefined> {
  if (!(await kept.deviceKeyOffered.get())) return 'noDeviceKey';
  return (await biometrics())?.enrolled ? undefined : 'noBiometrics';
}

/** The key is gone, or was not to be used: the next sign-in with a password offers a new one. */
export const forgetDeviceKey = (): Promise<void> => kept.deviceKeyOffered.remove();
