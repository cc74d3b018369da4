import type { RouteName } from '../navigation/routes.ts';

export interface Beginning {
  signedIn: boolean;
  /** What the device remembers of earlier starts. */
  introViewed: boolean;
  knowsTemplates: boolean;
}

/** The page that somebody begins on. */
export function firstScreen({ signedIn, introViewed, knowsTemplates }: Beginning): RouteName {
  if (signedIn) return 'DashBoard';
  if (knowsTemplates) return 'LandingPage';
  return introViewed ? 'PreAuthScreen' : 'Welcome';
}
