import { BlockList, isIP } from 'node:net';

import { getConnInfo } from '@hono/node-server/conninfo';
import { getIP } from 'better-auth/api';

import type { HttpContext } from '../http.ts';
import { log } from '../log.ts';
import { isPublic } from '../outside.ts';
import type { Settings } from '../settings.ts';

/** A home has 256 IPv6 networks of the usual size, and whoever sits in it counts as one. */
const ipAddress = { ipAddressHeaders: ['address'], ipv6Subnet: 56 };

const kindOf = (address: string) => (isIP(address) === 6 ? 'ipv6' : 'ipv4');

/**
 * How to tell which network address a request comes from: behind proxies it is the one that the outermost of them saw.
 * Anybody can write the header that says so, so it counts only from a neighbour, who stands on this machine, in a
 * private network, or where the settings say.
 */
export function networkAddress({ proxies, proxyNetwork }: Settings): (context: HttpContext) => string {
  const neighbours = new BlockList();
  const [net, bits] = proxyNetwork?.split('/') ?? [];
  if (net) neighbours.addSubnet(net, Number(bits), kindOf(net));
  let told = false;
  return (context) => {
    const neighbour = (getConnInfo(context).remote.address ?? '').replace(/^::ffff:/, '');
    const counts = proxies > 0 && (!isPublic(neighbour) || neighbours.check(neighbour, kindOf(neighbour)));
    const forwarded = counts ? context.req.header('x-forwarded-for')?.split(',').at(-proxies)?.trim() : undefined;
    if (proxies > 0 && !forwarded && !told) {
      told = true;
      log.warn(
        'a request did not tell whose it is: if all are like this, everybody is held up by the wrong passwords of others. Proxies have to pass on X-Forwarded-For, and PROXIES and PROXY_NETWORK say which do',
      );
    }
    const address = forwarded ?? neighbour;
    return (
      getIP(new Headers({ address: address === '::1' ? '127.0.0.1' : address }), { advanced: { ipAddress } }) ??
      'unknown'
    );
  };
}

/** Whether a request comes from the machine that the server runs on. Who comes through a proxy that nobody told us about does not. */
export function isOnMachine(settings: Settings): (context: HttpContext) => boolean {
  const from = networkAddress(settings);
  return (context) =>
    !(settings.proxies === 0 && context.req.header('x-forwarded-for') !== undefined) && from(context) === '127.0.0.1';
}
