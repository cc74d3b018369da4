import type { GenericEndpointContext } from 'better-auth';
import { createAuthMiddleware, isAPIError } from 'better-auth/api';
import { z } from 'zod';

import { loginOf } from '../../src/lib/login.ts';
import { allow } from '../capacity/limits.ts';
import type { Database } from '../db/index.ts';
import type { Codes } from './codes.ts';
import { codeSeconds } from './messages.ts';
import {
  acceptInvitation,
  createRecord,
  dropUnconfirmed,
  friendsAtOnce,
  personById,
  platformOf,
  updateContact,
  type Addresses,
  type Person,
} from './people.ts';
import { note, noted } from './noted.ts';
import { hashPassword, isProved, provePassword, type WhoIs } from './proof.ts';
import { refuse } from './refusals.ts';
import { findWaiting } from './secondFactor.ts';
import { deviceHeader, forgetTries, mayGetCode, mayTakeNew, mayTry, type Devices } from './tries.ts';

interface Endpoint {
  /** How often one network address, or one person who is known, may use it in a minute; as often as they like when not given. */
  most?: number;
  /** The field that says whose account it is about. */
  login?: 'email' | 'newEmail';
  asksPassword?: boolean;
  sendsCode?: boolean;
}

/** The library's endpoints that the app uses. All others are closed. */
export const endpoints: Record<string, Endpoint> = {
  '/get-session': {},
  '/sign-out': {},
  '/sign-up/email': { most: 20, login: 'email', sendsCode: true },
  '/sign-in/email': { most: 40, login: 'email', asksPassword: true },
  '/sign-in/social': { most: 40 },
  '/callback/*': { most: 40 },
  '/change-password': { most: 20, asksPassword: true },
  '/revoke-sessions': { most: 20 },
  '/email-otp/send-verification-otp': { most: 20, login: 'email', sendsCode: true },
  '/email-otp/verify-email': { most: 40, login: 'email', asksPassword: true },
  '/email-otp/request-password-reset': { most: 20, login: 'email', sendsCode: true },
  '/email-otp/reset-password': { most: 20, login: 'email' },
  '/email-otp/request-email-change': { most: 20, login: 'newEmail', sendsCode: true },
  '/email-otp/change-email': { most: 20, login: 'newEmail' },
  '/passkey/generate-register-options': { most: 20 },
  '/passkey/verify-registration': { most: 20 },
  '/passkey/generate-authenticate-options': { most: 40 },
  '/passkey/verify-authentication': { most: 40 },
  '/two-factor/send-otp': { most: 20 },
  '/two-factor/verify-otp': { most: 40 },
  '/two-factor/verify-totp': { most: 40 },
  '/second-factor': {},
  '/second-factor/waiting': { most: 60 },
  '/second-factor/app': { most: 20 },
  '/second-factor/app/confirm': { most: 40 },
  '/second-factor/sms': { most: 20 },
  '/second-factor/sms/confirm': { most: 40 },
  '/own/password': { most: 20, asksPassword: true },
  '/own/code': { most: 20 },
  '/own/code/check': { most: 40 },
  '/restore-account': { most: 20 },
  '/recover': { most: 20 },
  '/delete-account': { most: 20 },
  '/accounts': { most: 60 },
  '/app/finish': { most: 40 },
  '/app/session': { most: 40 },
};

/** Refusals that come only after the password was found to be right. */
const passwordWasRight = new Set([
  'EMAIL_NOT_VERIFIED',
  'INVALID_OTP',
  'OTP_EXPIRED',
  'TOO_MANY_ATTEMPTS',
  'ACCOUNT_DELETED',
  'RESET_NEEDED',
  'NEW_PASSWORD_NEEDED',
]);

/** The fifth wrong try ends a code for everybody: no network of strangers gets that far while it is good. */
const resets = { most: 4, seconds: codeSeconds };

interface Parts {
  db: Database;
  addresses: Addresses;
  codes: Codes;
  whoIs: WhoIs;
  devices: Devices;
}

/** A request on its way to the library, and whose account it names. */
interface Asked {
  ctx: GenericEndpointContext;
  body: Record<string, unknown>;
  person: Person | undefined;
}

/** A character that the database can't store, as JSON writes it. */
const unstorable = /(?<!\\)(?:\\\\)*\\u0000/;

const bodyOf = ({ body }: { body?: unknown }) =>
  (typeof body === 'object' && body ? body : {}) as Record<string, unknown>;

/** Replaces a password that somebody else chose. */
async function replacePassword(
  db: Database,
  { context }: Pick<GenericEndpointContext, 'context'>,
  person: Person,
  before: unknown,
  chosen: unknown,
): Promise<void> {
  await provePassword({ context }, person, before);
  if (typeof chosen !== 'string' || chosen === before) throw refuse('NEW_PASSWORD_NEEDED');
  const hash = await hashPassword({ context }, chosen);
  // Whoever looks after the account may have been quicker.
  if ((await personById(db, person.id))?.waysEnded !== person.waysEnded) throw refuse('INVALID_PASSWORD');
  await context.internalAdapter.updatePassword(person.id, hash);
  await context.internalAdapter.updateUser(person.id, { passwordState: null });
}

/** What is asked before and after the library does its part. */
export function checks({ db, addresses, codes, whoIs, devices }: Parts) {
  /** People sign in with an address or a number; the library knows addresses only. */
  const find = async (typed: unknown): Promise<{ login: string; address: string; person: Person | undefined }> => {
    const login = typeof typed === 'string' ? loginOf(typed) : undefined;
    if (!login || addresses.phone(login)) throw refuse('INVALID_LOGIN');
    const person = await addresses.person(db, login);
    const address = person?.email ?? addresses.of(login);
    // The library takes fewer addresses than there are, and would only say that something is wrong.
    if (!person && !z.email().safeParse(address).success) throw refuse('INVALID_LOGIN');
    return { login, address, person };
  };

  /** Whose password is tried, and by whom: that of an account which somebody names, or else their own. */
  const tries = async (
    { request, headers }: GenericEndpointContext,
    named?: { email: string; id?: string | undefined },
  ) => {
    if (named) return { email: named.email, who: devices.trying(request, named.id) };
    const own = await whoIs(headers);
    return own && { email: own.user.email, who: { ...devices.trying(request, own.user.id), known: true } };
  };

  /**
   * Counts a request. Whoever is signed in, has just typed the right password or uses a known device has a count of their
   * own, which strangers on the same network don't use up.
   */
  const count = async (ctx: GenericEndpointContext, { most, login }: Endpoint, person?: Person): Promise<void> => {
    const { network, free, known } = devices.trying(ctx.request, person?.id);
    if (!most || free) return;
    // Being signed in gives nobody more tries at the accounts of others.
    const own = login
      ? known && person?.id
      : ((await whoIs(ctx.headers))?.user.id ?? (await findWaiting(db, ctx))?.person.id);
    const key = `${ctx.path} ${own ? `of ${own}` : network}`;
    if (!(await allow(db, key, { most, seconds: 60 }))) throw refuse('TOO_MANY_REQUESTS');
  };

  /** An account that was never confirmed makes room for whoever signs up with that address now. */
  const checkFree = async ({ person }: Asked): Promise<void> => {
    if (person?.hasRecord) throw refuse('USER_ALREADY_EXISTS');
    if (person) await dropUnconfirmed(db, person.email);
  };

  /** Whoever gets the codes of an account, or adds a key of their own, can take it over. */
  const checkProved = async ({ ctx }: Asked) => {
    const own = await whoIs(ctx.headers);
    if (own && !isProved(own.session)) throw refuse('PROOF_NEEDED');
    return own;
  };

  /** What one endpoint asks or does besides, once the request may be answered at all. */
  const further: Record<string, (asked: Asked) => Promise<unknown>> = {
    '/sign-up/email': checkFree,
    // The library has codes that sign in or open another password, and each has its own endpoint or none here.
    '/email-otp/send-verification-otp': ({ body }) => Promise.resolve((body['type'] = 'email-verification')),
    '/email-otp/request-email-change': async (asked) => {
      await checkFree(asked);
      const own = await checkProved(asked);
      if (!own) return;
      if (addresses.isChild(own.user.email)) throw refuse('CHILD_LOGIN');
      if (!(await mayTakeNew(db, own.user.id))) throw refuse('TOO_MANY_CODES');
    },
    '/email-otp/reset-password': async ({ ctx, person }) => {
      if (!person) return;
      const { site, known } = devices.trying(ctx.request, person.id);
      if (!known && !(await allow(db, `reset ${site} ${person.email}`, resets))) throw refuse('TOO_MANY_TRIES');
    },
    '/change-password': async ({ ctx, body }) => {
      const own = await whoIs(ctx.headers);
      const person = own && (await personById(db, own.user.id));
      // Theirs is the next new password, or none: whoever knows only the old one doesn't choose another after its owner has.
      if (person) note(ctx.request, { waysEnded: person.waysEnded + 1 });
      // Theirs has ended too by then, and this gives them another.
      body['revokeOtherSessions'] = true;
    },
    '/passkey/generate-register-options': checkProved,
    '/passkey/verify-registration': checkProved,
    '/passkey/verify-authentication': async ({ ctx, body }) => {
      const { id } = (body['response'] ?? {}) as { id?: unknown };
      const [key] = await db.query<Pick<Person, 'waysEnded'>>(
        `select coalesce(a."waysEnded", 0)::int as "waysEnded" from "AccountKey" k join "Account" a on a."id" = k."userId" where k."credentialID" = $1`,
        [String(id)],
      );
      if (key) note(ctx.request, key);
    },
    // Whoever has left gets no more messages on that phone.
    '/sign-out': async ({ ctx, body }) => {
      const own = typeof body['device'] === 'string' && (await whoIs(ctx.headers));
      if (own)
        await db.query(
          `update "NarevoMobiledevice" set "_deleted" = true, "_version" = "_version" + 1 where "id" = $1 and "userId" = $2`,
          [body['device'], own.user.id],
        );
    },
    // The code proves the address, the password that it was this person who signed up with it.
    '/email-otp/verify-email': async ({ ctx, body, person }) => {
      if (!person) throw refuse('INVALID_OTP');
      if (person.hasRecord) throw refuse('USER_ALREADY_EXISTS');
      await provePassword(ctx, person, body['password']);
      note(ctx.request, { confirming: person.id });
    },
    '/sign-in/email': async ({ ctx, body, person }) => {
      if (!person) return;
      note(ctx.request, { waysEnded: person.waysEnded });
      if (person.passwordState !== 'temporary' || body['newPassword'] === undefined) return;
      await replacePassword(db, ctx, person, body['password'], body['newPassword']);
      body['password'] = body['newPassword'];
      note(ctx.request, { waysEnded: (await personById(db, person.id))!.waysEnded });
    },
  };

  const before = createAuthMiddleware(async (ctx) => {
    const { path } = ctx;
    if (unstorable.test(JSON.stringify([ctx.body, ctx.query]))) throw refuse('INVALID_TEXT');
    const body = bodyOf(ctx);
    const endpoint = endpoints[path.replace(/:\w+$/, '*')] ?? {};
    const { login: field, asksPassword, sendsCode } = endpoint;
    const { login = '', address, person } = field ? await find(body[field]) : {};
    if (ctx.request) await count(ctx, endpoint, person);
    // Whoever looks after a child gives it a new password; codes would reach nobody.
    if (path !== '/sign-in/email' && address && addresses.isChild(address)) throw refuse('CHILD_LOGIN');
    if (asksPassword) {
      const tried = await tries(ctx, field ? { email: address!, id: person?.id } : undefined);
      if (tried && !(await mayTry(db, 'password', tried.who, tried.email))) throw refuse('LOCKED');
    }
    await further[path]?.({ ctx, body, person });
    // The library would say that it has sent the code.
    if (sendsCode && !(await codes.leaves(login))) throw refuse('TOO_MANY_CODES');
    // To a new address of somebody who is signed in, codes go as slowly as to that of a stranger.
    if (sendsCode && !(await mayGetCode(db, devices.trying(ctx.request, person?.id), address!, !person?.hasRecord)))
      throw refuse('TOO_MANY_CODES');
    if (!field) return undefined;
    // A code proves the address that it comes to. Until one has, none goes to the number beside it.
    note(ctx.request, { login: person && !person.emailVerified ? addresses.login(person) : login });
    return { context: { body: { ...body, [field]: address } } };
  });

  /** The right password ends the count of wrong ones. */
  const forgetWrong = async (ctx: GenericEndpointContext, field: Endpoint['login']): Promise<void> => {
    const email = field && (bodyOf(ctx)[field] as string);
    const named = email ? { email, id: (await addresses.person(db, email))?.id } : ctx.context.newSession?.user;
    const tried = await tries(ctx, named);
    if (tried) await forgetTries(db, 'password', email ? tried.who : { ...tried.who, known: true }, tried.email);
  };

  /** What the app is told of whoever is signed in now, where the answer is about that. */
  const tellOwn = async (ctx: GenericEndpointContext, id: string) => {
    const person = (await personById(db, id))!;
    if (ctx.path === '/email-otp/change-email') await updateContact(db, person, addresses);
    const { network, free } = devices.trying(ctx.request, undefined);
    const earns = async () => free || allow(db, `friends ${network}`, friendsAtOnce);
    const invited = ctx.path === '/email-otp/verify-email' && (await acceptInvitation(db, person, bodyOf(ctx), earns));
    return ctx.json({ user: publicFields(person, addresses), ...(invited && { invited }) });
  };

  const after = createAuthMiddleware(async (ctx) => {
    const { path } = ctx;
    const { returned, newSession, session } = ctx.context;
    const refusal = isAPIError(returned) ? (returned.body?.code ?? 'unknown') : undefined;
    const { login: field, asksPassword } = endpoints[path] ?? {};
    if (asksPassword && (!refusal || passwordWasRight.has(refusal))) await forgetWrong(ctx, field);
    if (refusal) return undefined;

    if (newSession) ctx.setHeader(deviceHeader, devices.remember(ctx.request, newSession.user.id));
    const id = newSession?.user.id ?? session?.user.id;
    if (path === '/revoke-sessions') {
      await db.query('delete from "AccountKey" where "userId" = $1', [id]);
      await db.query('select end_messages($1)', [id]);
    }
    const isAboutOwn = newSession || path === '/get-session' || path === '/email-otp/change-email';
    // Calls from within the server get the library's own answer.
    return ctx.request && id && isAboutOwn ? tellOwn(ctx, id) : undefined;
  });

  /** Between the password and the code of a sign-up, somebody else may have signed up with the same address. */
  const checkConfirmed = ({ id }: { id: string }, request?: Request): Promise<void> => {
    const { confirming = id } = noted(request);
    return confirming === id ? Promise.resolve() : Promise.reject(refuse('INVALID_PASSWORD'));
  };

  /**
   * Nobody gets a session without the record that others see, nor by a way that no longer counts. What may end it from here on
   * stands beside the session, and the database looks at that last.
   */
  const admit = async ({ userId }: { userId: string }, ctx: GenericEndpointContext | null) => {
    const person = await personById(db, userId);
    if (!person) return undefined;
    const { waysEnded = person.waysEnded } = noted(ctx?.request);
    const provider = ctx?.path === '/callback/:id' && (ctx.params as { id: string }).id;
    if (waysEnded < person.waysEnded || (provider && !person.ways.includes(provider))) throw refuse('INVALID_PASSWORD');
    if (person.isDeleted) throw refuse('ACCOUNT_DELETED');
    if (ctx?.path === '/sign-in/email' && person.passwordState)
      throw refuse(person.passwordState === 'expired' ? 'RESET_NEEDED' : 'NEW_PASSWORD_NEEDED');
    if (!person.hasRecord) await db.transaction((tx) => createRecord(tx, person, addresses));
    return { data: { waysEnded } };
  };

  return { before, after, admit, checkConfirmed };
}

/** What the app learns of who is signed in. */
const publicFields = (person: Person, addresses: Addresses) => {
  const phone = addresses.number(person);
  const platform = platformOf(person);
  return {
    id: person.id,
    name: person.name,
    ...(addresses.phone(person.email) === undefined && { email: person.email, emailVerified: person.emailVerified }),
    ...(phone && { phone }),
    ...(platform !== 'narevo' && { provider: platform }),
  };
};
