import type { BetterAuthPlugin, GenericEndpointContext } from 'better-auth';
import { APIError, createAuthEndpoint, createAuthMiddleware } from 'better-auth/api';
import { generateRandomString, symmetricDecrypt, symmetricEncrypt } from 'better-auth/crypto';
import { twoFactor } from 'better-auth/plugins/two-factor';
import { createOTP } from '@better-auth/utils/otp';
import { z } from 'zod';

import { loginOf } from '../../src/lib/login.ts';
import { allow } from '../capacity/limits.ts';
import type { Database, Querier } from '../db/index.ts';
import type { Codes } from './codes.ts';
import { codeSeconds } from './messages.ts';
import { note } from './noted.ts';
import { dropUnconfirmed, personById, updateContact, type Addresses, type Person } from './people.ts';
import { ownAccount, provedAccount, type WhoIs } from './proof.ts';
import { refuse } from './refusals.ts';
import { forgetTries, mayGetCode, mayTakeNew, mayTry, type Devices } from './tries.ts';

/** How somebody gets the codes that they sign in with, beside the password. */
export type Factor = 'SMS_MFA' | 'SOFTWARE_TOKEN_MFA' | 'NOMFA';

export async function factorOf(db: Querier, id: string): Promise<Factor> {
  const [found] = await db.query<{ on: boolean | null; app: boolean | null }>(
    `select a."twoFactorEnabled" as "on", f."verified" as "app" from "Account" a left join "AccountFactor" f on f."userId" = a."id" where a."id" = $1`,
    [id],
  );
  if (!found?.on) return 'NOMFA';
  return found.app ? 'SOFTWARE_TOKEN_MFA' : 'SMS_MFA';
}

/** Switches the second factor off. Its secret and backup codes are gone for good. */
export async function dropFactor(tx: Querier, id: string): Promise<void> {
  await tx.query('update "Account" set "twoFactorEnabled" = false where "id" = $1', [id]);
  await tx.query('delete from "AccountFactor" where "userId" = $1', [id]);
}

const seal = ({ context }: GenericEndpointContext, data: string) =>
  symmetricEncrypt({ key: context.secretConfig, data });
const open = ({ context }: GenericEndpointContext, data: string) =>
  symmetricDecrypt({ key: context.secretConfig, data });

export const newBackupCodes = () => Array.from({ length: 10 }, () => generateRandomString(10, '0-9'));
const ofPerson = (id: string) => [{ field: 'userId', value: id }];

/** The codes that let somebody in who has lost the second factor; none while it is off. */
export async function backupCodes(ctx: GenericEndpointContext, id: string): Promise<string[]> {
  const found = await ctx.context.adapter.findOne<{ backupCodes: string }>({ model: 'twoFactor', where: ofPerson(id) });
  return found ? (JSON.parse(await open(ctx, found.backupCodes)) as string[]) : [];
}

export async function renewBackupCodes(ctx: GenericEndpointContext, id: string): Promise<void> {
  const update = { backupCodes: await seal(ctx, JSON.stringify(newBackupCodes())) };
  await ctx.context.adapter.update({ model: 'twoFactor', where: ofPerson(id), update });
}

/**
 * Switches the second factor on, or over to the other kind: codes by text message need no secret of an app. Tells whether
 * there are new backup codes.
 */
async function keepFactor(ctx: GenericEndpointContext, id: string, secret?: string): Promise<boolean> {
  const { adapter, internalAdapter } = ctx.context;
  const factor = {
    secret: await seal(ctx, secret ?? generateRandomString(32)),
    verified: secret !== undefined,
    failedVerificationCount: 0,
    lockedUntil: null,
  };
  const isNew = !(await adapter.update({ model: 'twoFactor', where: ofPerson(id), update: factor }));
  if (isNew) {
    const codes = await seal(ctx, JSON.stringify(newBackupCodes()));
    await adapter.create({ model: 'twoFactor', data: { ...factor, userId: id, backupCodes: codes } });
  }
  await internalAdapter.updateUser(id, { twoFactorEnabled: true });
  return isNew;
}

interface Waiting {
  name: string;
  person: Person;
}

/** The sign-in of this browser or phone that waits for its second factor, if there is one. */
export async function findWaiting(db: Database, ctx: GenericEndpointContext): Promise<Waiting | undefined> {
  const { createAuthCookie, secret, internalAdapter } = ctx.context;
  const name = await ctx.getSignedCookie(createAuthCookie('two_factor').name, secret);
  const kept = name ? await internalAdapter.findVerificationValue(name) : null;
  const person = kept && kept.expiresAt > new Date() ? await personById(db, kept.value) : undefined;
  return name && person ? { name, person } : undefined;
}

async function waiting(db: Database, ctx: GenericEndpointContext): Promise<Waiting> {
  const found = await findWaiting(db, ctx);
  if (!found) throw refuse('NOT_WAITING');
  return found;
}

/** Stands in the place of a code that was tried before. */
const USED = '';

/** Ways in that prove one thing only. A device's own key stands behind a face or finger, which is the second. */
const signIns = new Set(['/sign-in/email', '/callback/:id']);

/**
 * The library's second factor. It asks everybody who has one switched on, also those who come from a provider's page,
 * and locks an account for a quarter of an hour after ten wrong codes in a row.
 */
export function askSecondFactor(codes: Codes, addresses: Addresses) {
  const plugin = twoFactor({
    twoFactorTable: 'AccountFactor',
    twoFactorCookieMaxAge: codeSeconds,
    // A browser that was trusted once would get in without a code even after all sessions were ended.
    trustDeviceMaxAge: 0,
    otpOptions: {
      period: codeSeconds / 60,
      storeOTP: 'encrypted',
      sendOTP: ({ user, otp }) => codes.deliver(addresses.number(user as unknown as Person)!, otp, [user.id]),
    },
  });
  plugin.hooks.after[0]!.matcher = ({ path }) => signIns.has(path ?? '');
  return plugin;
}

/** Which second factor somebody has, which one a sign-in waits for, and how to get another. */
export const secondFactor = (db: Database, addresses: Addresses, codes: Codes, whoIs: WhoIs, devices: Devices) => {
  /** The secret of an app that is being set up; the one before stays good until a code of the new one is there. */
  const setUp = (id: string) => `app ${id}`;

  /** Whoever looks after a child has to be able to let it in again by a new password. */
  const grownUp = async (ctx: GenericEndpointContext) => {
    const own = await provedAccount(db, ctx);
    if (addresses.isChild(own.person.email)) throw refuse('CHILD_LOGIN');
    return own;
  };

  return {
    id: 'second-factor',
    hooks: {
      before: [
        {
          matcher: ({ path }) => path?.startsWith('/two-factor/') === true,
          handler: createAuthMiddleware(async (ctx) => {
            // With a session, the library would take these for its own way of setting up.
            if (await whoIs(ctx.headers)) throw refuse('NOT_WAITING');
            const found = await findWaiting(db, ctx);
            if (found) note(ctx.request, { waysEnded: found.person.waysEnded });
            if (ctx.path === '/two-factor/verify-totp') return takeAppCode(ctx);
            if (ctx.path !== '/two-factor/send-otp') return undefined;
            const { person } = await waiting(db, ctx);
            if ((await factorOf(db, person.id)) !== 'SMS_MFA') throw refuse('NOT_WAITING');
            // They have just typed the right password.
            const who = { ...devices.trying(ctx.request, person.id), known: true };
            if (!(await mayGetCode(db, who, person.email))) throw refuse('TOO_MANY_CODES');
            return undefined;
          }),
        },
      ],
      after: [
        {
          matcher: ({ path }) => path === '/two-factor/verify-totp',
          handler: createAuthMiddleware(async ({ body, context: { returned } }) => {
            const isWrong = returned instanceof APIError && returned.body?.code === 'INVALID_CODE';
            if (isWrong && (body as { code?: unknown }).code === USED) throw refuse('OTP_USED');
            return Promise.resolve();
          }),
        },
        {
          // A browser that comes back from a provider's page goes where the code is asked for; a phone's app does so itself.
          matcher: ({ path }) => path === '/callback/:id',
          handler: createAuthMiddleware(async (ctx) => {
            const { returned, responseHeaders } = ctx.context;
            const isWaiting = typeof returned === 'object' && returned !== null && 'twoFactorRedirect' in returned;
            if (isWaiting && !responseHeaders?.get('location')?.includes('/app/finish'))
              ctx.setHeader('location', '/second-factor');
            return Promise.resolve();
          }),
        },
      ],
    },
    endpoints: {
      ownFactor: createAuthEndpoint('/second-factor', { method: 'GET' }, async (ctx) => {
        const { person } = await ownAccount(db, ctx);
        return ctx.json({ factor: await factorOf(db, person.id) });
      }),

      waitingSignIn: createAuthEndpoint('/second-factor/waiting', { method: 'GET' }, async (ctx) => {
        const { name, person } = await waiting(db, ctx);
        const factor = await factorOf(db, person.id);
        const sent = await ctx.context.internalAdapter.findVerificationValue(`2fa-otp-${name}`);
        return ctx.json({
          login: addresses.login(person),
          factor,
          ...(factor === 'SMS_MFA' && { number: addresses.number(person)?.slice(-4), sent: sent !== null }),
        });
      }),

      setUpApp: createAuthEndpoint('/second-factor/app', { method: 'POST' }, async (ctx) => {
        const { person } = await grownUp(ctx);
        const { internalAdapter } = ctx.context;
        const secret = generateRandomString(32);
        await internalAdapter.deleteVerificationByIdentifier(setUp(person.id));
        await internalAdapter.createVerificationValue({
          identifier: setUp(person.id),
          value: await seal(ctx, secret),
          expiresAt: new Date(Date.now() + 60 * 60_000),
        });
        const uri = createOTP(secret).url('Narevo', addresses.login(person));
        return ctx.json({ uri, secret: new URL(uri).searchParams.get('secret') });
      }),

      confirmApp: createAuthEndpoint(
        '/second-factor/app/confirm',
        { method: 'POST', body: z.object({ code: z.string() }) },
        async (ctx) => {
          const { person } = await ownAccount(db, ctx);
          const kept = await ctx.context.internalAdapter.findVerificationValue(setUp(person.id));
          if (!kept || kept.expiresAt < new Date()) throw refuse('OTP_EXPIRED');
          const who = { ...devices.trying(ctx.request, person.id), known: true };
          if (!(await mayTry(db, 'new app', who, person.id))) throw refuse('TOO_MANY_TRIES');
          const secret = await open(ctx, kept.value);
          if (!(await createOTP(secret).verify(ctx.body.code))) throw refuse('INVALID_OTP');
          if (!(await spendAppCode(person, ctx.body.code))) throw refuse('OTP_USED');
          await forgetTries(db, 'new app', who, person.id);
          const isNew = await keepFactor(ctx, person.id, secret);
          await ctx.context.internalAdapter.deleteVerificationByIdentifier(setUp(person.id));
          return ctx.json({ isNew });
        },
      ),

      setUpSms: createAuthEndpoint(
        '/second-factor/sms',
        { method: 'POST', body: z.object({ number: z.string() }) },
        async (ctx) => {
          const { person, session } = await grownUp(ctx);
          const number = loginOf(ctx.body.number);
          if (!number?.startsWith('+')) throw refuse('INVALID_LOGIN');
          await checkFree(number, person);
          const who = devices.trying(ctx.request, undefined);
          if (!(await mayTakeNew(db, person.id)) || !(await mayGetCode(db, who, addresses.of(number))))
            throw refuse('TOO_MANY_CODES');
          const send = await codes.draw(`${session.id} number`, { purpose: 'number', account: person.id, number });
          await send(number);
          return ctx.json({});
        },
      ),

      // The number becomes the person's own only now; until then, the one before stays good.
      confirmSms: createAuthEndpoint(
        '/second-factor/sms/confirm',
        { method: 'POST', body: z.object({ code: z.string() }) },
        async (ctx) => {
          const { person, session } = await ownAccount(db, ctx);
          const { number } = await codes.check(`${session.id} number`, ctx.body.code);
          if (number !== addresses.number(person)) {
            await checkFree(number!, person);
            await dropUnconfirmed(db, addresses.of(number!));
            const change = addresses.phone(person.email) ? { email: addresses.of(number!) } : { phoneNumber: number };
            await ctx.context.internalAdapter.updateUser(person.id, change);
            await updateContact(db, (await personById(db, person.id))!, addresses);
          }
          const isNew = await keepFactor(ctx, person.id);
          await codes.spend(`${session.id} number`);
          return ctx.json({ isNew });
        },
      ),
    },
  } satisfies BetterAuthPlugin;

  /** An app shows its code for a while, and whoever saw it typed must not come after with it: then it counts as wrong. */
  async function takeAppCode(ctx: GenericEndpointContext) {
    const { person } = await waiting(db, ctx);
    const body = ctx.body as { code?: unknown };
    const isUsed = /^\d{6}$/.test(String(body.code)) && !(await spendAppCode(person, String(body.code)));
    return isUsed ? { context: { body: { ...body, code: USED } } } : undefined;
  }

  /** False when this code has been used before. */
  function spendAppCode({ id }: Person, code: string): Promise<boolean> {
    return allow(db, `app code ${code} ${id}`, { most: 1, seconds: 120 });
  }

  async function checkFree(number: string, { id }: Person): Promise<void> {
    const owner = await addresses.person(db, number);
    if (owner?.hasRecord && owner.id !== id) throw refuse('USER_ALREADY_EXISTS');
  }
};
