import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

const name = 'holdPage';

/** Keeps the phone from turning its screen off, which would interrupt the app. Gives what ends that. */
export function holdPage(): () => void {
  const complain = (error: unknown) => console.warn('The screen may turn off.', error);
  const held = activateKeepAwakeAsync(name).catch(complain);
  return () => void held.then(() => deactivateKeepAwake(name)).catch(complain);
}
