import { createHmac, randomBytes } from 'node:crypto';

import { allow, day, forget } from '../capacity/limits.ts';
import type { Querier } from '../db/index.ts';
import { mailbox } from '../messages/contact.ts';
import { noted } from './noted.ts';

/** In which a device shows the accounts that have signed in on it. */
export const deviceHeader = 'x-device';
export const deviceCookie = 'narevo.device';
/** Accounts that a device can show. */
const mostShown = 5;

/** Who tries something that strangers could try, too. */
export interface Trying {
  network: string;
  /** The same, or all IPv6 networks of a company or tunnel: by 256 of them, one person could use up everybody's tries at an account. */
  site: string;
  /** Signed in, or on a device on which this account has been signed in. */
  known: boolean;
  /** Which one of these devices it is. */
  device?: string | undefined;
  /** Whoever tries things out on the machine itself is not held up. */
  free: boolean;
}

const siteOf = (network: string) => network.replace(/(?<=^(?:\w+:){3})\w+/, '0000');

const proofLength = 22;

/**
 * Tells a device on which somebody has been signed in from all others. It keeps a name for each account, drawn at random, and
 * the proof that the name comes from here. That opens nothing.
 */
export class Devices {
  readonly #key: string;
  readonly #isFree: (network: string) => boolean;

  constructor(key: string, isFree: (network: string) => boolean) {
    this.#key = key;
    this.#isFree = isFree;
  }

  #markOf = (account: string, name: string) =>
    name + createHmac('sha256', this.#key).update(`${account}${name}`).digest('base64url').slice(0, proofLength);
  #shown = (request: Request | undefined) => noted(request).device?.split('.') ?? [];
  #known = (request: Request | undefined, account: string) =>
    this.#shown(request).find((mark) => mark === this.#markOf(account, mark.slice(0, -proofLength)));

  /** What a device shows from now on, on which this account has signed in. */
  remember(request: Request | undefined, account: string): string {
    const before = this.#known(request, account);
    const name = before?.slice(0, -proofLength) || randomBytes(6).toString('base64url');
    const others = this.#shown(request).filter((mark) => mark !== before);
    return [this.#markOf(account, name), ...others].slice(0, mostShown).join('.');
  }

  trying(request: Request | undefined, account: string | undefined): Trying {
    const { network = 'unknown' } = noted(request);
    const mark = account === undefined ? undefined : this.#known(request, account);
    const device = mark?.slice(0, -proofLength) || undefined;
    return { network, site: siteOf(network), free: this.#isFree(network), known: mark !== undefined, device };
  }
}

const wrongTries = { most: 10, seconds: 5 * 60, pause: 15 * 60 };
/**
 * What all strangers together may try in a day: too little for guessing. One network of them uses up a small part, or it could
 * keep the owner out.
 */
const fromStrangers = { most: 200, seconds: day };
const fromOneNetwork = { most: 20, seconds: day };

/** The same for all known devices: more than one of them can try. */
const fromKnown = { most: 1000, seconds: day };

const keyOf = (what: string, { site, known }: Trying, account: string) =>
  `${what} ${known ? 'known' : site} ${account}`;
const tryKey = (what: string, who: Trying, account: string) =>
  who.known && who.device ? `${what} device ${who.device} ${account}` : keyOf(what, who, account);
const dailyKey = (what: string, { site }: Trying, account: string) => `${what} daily ${site} ${account}`;

/** Counts a try to get into an account. Each device on which it is known, and each network of strangers, uses up its own tries alone. */
export const mayTry = async (db: Querier, what: string, who: Trying, account: string): Promise<boolean> =>
  (await allow(db, tryKey(what, who, account), wrongTries)) &&
  (who.known
    ? allow(db, `${what} all known ${account}`, fromKnown)
    : (await allow(db, dailyKey(what, who, account), fromOneNetwork)) &&
      allow(db, `${what} all ${account}`, fromStrangers));

/** Tries that came to a good end don't count. */
export async function forgetTries(db: Querier, what: string, who: Trying, account: string): Promise<void> {
  await forget(db, tryKey(what, who, account));
  if (!who.known) await forget(db, dailyKey(what, who, account));
}

/** A new password begins anew for everybody. */
export async function forgetAllTries(db: Querier, what: string, account: string): Promise<void> {
  await db.query(`delete from "Attempt" where starts_with("key", $1) and right("key", length($2) + 1) = ' ' || $2`, [
    `${what} `,
    account,
  ]);
}

/** Each code leaves some guesses, so they are few over days too. */
const codes = { most: 5, seconds: 15 * 60 };
const codesDaily = { most: 20, seconds: day };
/** All known devices together: one of them may be with somebody who was trusted once. */
const codesOfKnown = { most: 100, seconds: day };
/**
 * For somebody who isn't known. Of what all of them may have sent in a day, one network uses up a small part, or the owner would
 * get none.
 */
const codesOfOneNetwork = { most: 5, seconds: day };
const codesOfStrangers = { most: 40, seconds: day };
/** Messages that one network address causes in a day. */
const fromNetwork = { most: 200, seconds: day };
/** The same for new accounts behind one mailbox, whatever stands after a plus sign. */
const toMailbox = { most: 40, seconds: day };
/** Sign-ups on the whole server. Whoever has an account is never held up by them. */
const signUps = { most: 5000, seconds: day };

/** Addresses and numbers that one person may have a code sent to, to make them their own. */
const newOnes = { most: 10, seconds: day };
export const mayTakeNew = (db: Querier, person: string): Promise<boolean> => allow(db, `new ${person}`, newOnes);

/** Whether an account may get another code. `isNew` when there is none yet behind the address. */
export async function mayGetCode(db: Querier, who: Trying, address: string, isNew = false): Promise<boolean> {
  const key = tryKey('codes', who, address);
  if (!(await allow(db, `few ${key}`, codes))) return false;
  if (who.known) return (await allow(db, key, codesDaily)) && allow(db, `codes all known ${address}`, codesOfKnown);
  if (!(await allow(db, key, codesOfOneNetwork))) return false;
  if (!who.free && !(await allow(db, `messages ${who.network}`, fromNetwork))) return false;
  if (isNew && !(await allow(db, `sign-ups ${who.site} ${mailbox(address)}`, codesOfOneNetwork))) return false;
  if (isNew && !(await allow(db, `sign-ups ${mailbox(address)}`, toMailbox))) return false;
  if (isNew && !who.free && !(await allow(db, 'sign-ups', signUps))) return false;
  return allow(db, `codes all ${address}`, codesOfStrangers);
}
