import { getConnInfo } from '@hono/node-server/conninfo';
import { getIP } from 'better-auth/api';

import type { HttpContext } from '../http.ts';
import type { Settings } from '../settings.ts';

/** The header in which the library looks for the network address; set here, whatever the client sends. */
export const addressHeader = 'x-client-address';
export const ipAddress = { ipAddressHeaders: [addressHeader] };

/** How to tell which network address a request comes from: behind proxies it is the one that the outermost of them saw. */
export function networkAddress({ env, publicUrl }: Settings): (context: HttpContext) => string {
  // Somebody else must be doing the encryption of an address with https.
  const proxies = Number(env['PROXIES'] ?? (publicUrl?.startsWith('https:') ? 1 : 0));
  return (context) => {
    const forwarded = proxies > 0 ? context.req.header('x-forwarded-for')?.split(',').at(-proxies)?.trim() : undefined;
    const address = forwarded ?? getConnInfo(context).remote.address ?? '';
    // Whoever has one IPv6 address has 2^64 of them.
    return (
      getIP(new Headers({ [addressHeader]: address === '::1' ? '127.0.0.1' : address }), { advanced: { ipAddress } }) ??
      'unknown'
    );
  };
}
