import { isIP } from 'node:net';

import { isOnMachine } from './accounts/network.ts';
import type { Http } from './http.ts';
import { isPublic } from './outside.ts';
import type { Settings } from './settings.ts';

/** Whether a host name means this machine, as browsers here or on the same network write it. */
function isHere(name: string, { publicUrl, homeNetwork }: Settings): boolean {
  if (name === 'localhost' || name.endsWith('.localhost') || name === '[::1]' || /^127\.[\d.]+$/.test(name))
    return true;
  if (publicUrl && name === new URL(publicUrl).hostname) return true;
  const address = name.replace(/^\[|\]$/g, '');
  return homeNetwork && (name.endsWith('.local') || (isIP(address) !== 0 && !isPublic(address)));
}

/**
 * What every answer says, also one that is a failure: no browser guesses what it holds, no other site frames it, and it
 * never comes without encryption where there is some.
 */
export function markAnswers(http: Http, { publicUrl }: Settings): void {
  const marks = {
    'x-content-type-options': 'nosniff',
    'content-security-policy': "frame-ancestors 'self'",
    ...(publicUrl?.startsWith('https:') && { 'strict-transport-security': 'max-age=31536000' }),
  };
  http.use((context, next) => {
    for (const [name, value] of Object.entries(marks)) context.env.outgoing.setHeader(name, value);
    return next();
  });
}

/**
 * Outside production everybody can read the codes of others and play a sign-in provider. So these pages open on the
 * machine itself alone, and a site elsewhere cannot reach it under a name of its own.
 */
export function guardDoors(http: Http, settings: Settings): void {
  if (settings.production) return;
  const isHome = isOnMachine(settings);
  http.use(async (context, next) => {
    const { hostname, pathname } = new URL(context.req.url);
    if (!isHere(hostname, settings))
      return context.text(`This server does not go by the name ${hostname}. PUBLIC_URL gives it one.`, 421);
    if (pathname.startsWith('/dev/') && !isHome(context))
      return context.text('This page opens only on the machine that Narevo runs on.', 403);
    return next();
  });
}
