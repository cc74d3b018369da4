import { lookup, type LookupAddress } from 'node:dns';
import { request as requestPlain, type IncomingMessage } from 'node:http';
import { request as requestSecure } from 'node:https';
import { BlockList, isIP, type LookupFunction } from 'node:net';

const reserved = new BlockList();
for (const [net, bits] of [
  ['0.0.0.0', 8],
  ['10.0.0.0', 8],
  ['100.64.0.0', 10],
  ['127.0.0.0', 8],
  ['169.254.0.0', 16],
  ['172.16.0.0', 12],
  ['192.0.0.0', 24],
  ['192.0.2.0', 24],
  ['192.88.99.0', 24],
  ['192.168.0.0', 16],
  ['198.18.0.0', 15],
  ['198.51.100.0', 24],
  ['203.0.113.0', 24],
  ['224.0.0.0', 3],
] as const)
  reserved.addSubnet(net, bits);
// Tunnels lead to IPv4 addresses of any kind; the others are for documents and for the net's own use.
for (const [net, bits] of [
  ['2001::', 23],
  ['2001:db8::', 32],
  ['2002::', 16],
  ['3fff::', 20],
] as const)
  reserved.addSubnet(net, bits, 'ipv6');

/** All that is public in IPv6 so far; what stands for an IPv4 address lies outside. */
const assigned = new BlockList();
assigned.addSubnet('2000::', 3, 'ipv6');

/** Whether an IP address is one that everybody can reach, and not a machine beside ours or ours itself. */
export function isPublic(address: string): boolean {
  if (isIP(address) === 4) return !reserved.check(address);
  return isIP(address) === 6 && assigned.check(address, 'ipv6') && !reserved.check(address, 'ipv6');
}

export interface Found {
  /** Where the last redirect led. */
  url: URL;
  type: string;
  body: Buffer;
}

export interface Wish {
  /** The kinds of content that are wanted, as a pattern for the header. */
  type: RegExp;
  /** The rest of a longer answer is left alone. */
  bytes: number;
  signal: AbortSignal;
  allowed?: (address: string) => boolean;
}

const mostRedirects = 4;

/** The names are looked up once, and the connection goes to what was checked: a second answer can't lead elsewhere. */
const checked =
  (allowed: (address: string) => boolean): LookupFunction =>
  (host, options, done) => {
    lookup(host, { ...options, all: true }, (error, found: LookupAddress[] = []) => {
      const good = found.filter(({ address }) => allowed(address));
      const [first] = good;
      if (error ?? !first) done(error ?? new Error(`${host} is no public address`), '', 0);
      else if (options.all) done(null, good);
      else done(null, first.address, first.family);
    });
  };

function ask(url: URL, { signal, allowed = isPublic }: Wish): Promise<IncomingMessage> {
  const host = url.hostname.replace(/^\[|\]$/g, '');
  // An address in figures is never looked up.
  if (isIP(host) && !allowed(host)) return Promise.reject(new Error(`${host} is no public address`));
  const request = url.protocol === 'https:' ? requestSecure : requestPlain;
  return new Promise((resolve, reject) => {
    const headers = { 'user-agent': 'googlebot', 'accept-encoding': 'identity', accept: '*/*' };
    request(url, { signal, headers, agent: false, lookup: checked(allowed) }, resolve)
      .on('error', reject)
      .end();
  });
}

/** Fetches something that a stranger has named: from public web addresses only, and no more than is wished for. */
export async function fetchOutside(address: URL, wish: Wish): Promise<Found> {
  let url = address;
  for (let redirects = 0; redirects <= mostRedirects; redirects++) {
    if (!/^https?:$/.test(url.protocol)) throw new Error(`${url.protocol} is no web address`);
    const reply = await ask(url, wish);
    const { location, 'content-type': type = '', 'content-encoding': packed = 'identity' } = reply.headers;
    const status = reply.statusCode ?? 0;
    if (status >= 300 && status < 400 && location) {
      reply.destroy();
      url = new URL(location, url);
      continue;
    }
    if (status !== 200 || !wish.type.test(type) || packed !== 'identity') {
      reply.destroy();
      throw new Error(`${url.host} answered ${status} ${type}`);
    }
    const parts: Buffer[] = [];
    let size = 0;
    for await (const part of reply as AsyncIterable<Buffer>) {
      parts.push(part);
      size += part.length;
      if (size >= wish.bytes) break;
    }
    return { url, type, body: Buffer.concat(parts).subarray(0, wish.bytes) };
  }
  throw new Error(`${address.host} leads round in circles`);
}
