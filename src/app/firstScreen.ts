import type { RouteName } from '../navigation/routes.ts';

export interface Beginning {
  signedIn: boolean;
  /** What the device remembers of earlier starts. */
  introViewed: string | null;
  guestTemplates: string | null;
}

/** The page that somebody begins on. */
export function firstScreen({ signedIn, introViewed, guestTemplates }: Beginning): RouteName {
  if (signedIn) return 'DashBoard';
  if (guestTemplates) return 'LandingPage';
  return introViewed === 'true' ? 'PreAuthScreen' : 'Welcome';
}
