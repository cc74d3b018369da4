import { AppState } from 'react-native';

/** Whether somebody is there to read: "Idle" once the app is behind others, or nobody touches it any more. */
export type PresenceAutoStatus = 'Online' | 'Idle';

/** Tells whether the person is there, now and whenever that changes. A phone that lies about turns its screen off by itself. */
export function followPresence(tell: (status: PresenceAutoStatus) => void): () => void {
  const look = () => tell(AppState.currentState === 'active' ? 'Online' : 'Idle');
  const app = AppState.addEventListener('change', look);
  look();
  return () => app.remove();
}
