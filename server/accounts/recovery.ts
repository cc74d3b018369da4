import type { BetterAuthPlugin, GenericEndpointContext } from 'better-auth';
import { createAuthEndpoint, isAPIError } from 'better-auth/api';
import { deleteSessionCookie } from 'better-auth/cookies';
import { z } from 'zod';

import { loginOf } from '../../src/lib/login.ts';
import type { Database } from '../db/index.ts';
import { log } from '../log.ts';
import { brief } from '../messages/sentence.ts';
import { looksAfter } from '../rules/fragments.ts';
import { holds } from '../rules/judge.ts';
import type { Codes } from './codes.ts';
import { leave, restoreAccount } from './deletion.ts';
import { personById, type Addresses } from './people.ts';
import { ownAccount, provedAccount } from './proof.ts';
import { refuse } from './refusals.ts';
import { backupCodes, dropFactor, factorOf, renewBackupCodes } from './secondFactor.ts';
import { forgetTries, mayGetCode, mayTry, type Devices } from './tries.ts';

const text = z.string().max(300);

const proving = z.discriminatedUnion('action', [
  z.object({ action: z.literal('send'), email: text.nullish(), phone: text.nullish() }),
  z.object({ action: z.literal('verify'), verificationData: text, input: text }),
]);

const recovering = z.discriminatedUnion('action', [
  z.object({ action: z.literal('verify-mfa'), username: text, codes: z.array(text).length(2) }),
  z.object({ action: z.literal('mfa-security-codes'), user: text.optional(), reset: z.boolean().optional() }),
  z.object({ action: z.literal('disable-mfa'), user: text.optional(), username: text.optional() }),
]);

const deleting = z.object({
  action: z.enum(['delete', 'recover']).default('delete'),
  uid: text.optional(),
  cognitoUsername: text.optional(),
});

/**
 * Ways back into an account without being signed in, and the way out of it for good. Whoever asks without a session
 * has typed a code before, which the server remembers; nothing tells them whether there is an account.
 */
export const recovery = (db: Database, addresses: Addresses, codes: Codes, devices: Devices) => {
  const loginIn = (typed: string) => {
    const login = loginOf(typed);
    if (!login) throw refuse('INVALID_LOGIN');
    return login;
  };

  /** A code for a deleted account brings it back, one for any other helps with its second factor. */
  async function sendCode(login: string, request: Request | undefined): Promise<string> {
    const person = await addresses.person(db, login);
    const address = person?.email ?? addresses.of(login);
    const isChild = addresses.isChild(address);
    if (isChild && !person?.isDeleted) throw refuse('CHILD_LOGIN');
    if (!(await mayGetCode(db, devices.trying(request, person?.id), address))) throw refuse('TOO_MANY_CODES');
    const name = crypto.randomUUID();
    const purpose = person?.isDeleted ? 'restore' : 'recover';
    const send = await codes.draw(name, { purpose, account: person?.id ?? address });
    // Children get no messages: the parent decides whether the account comes back.
    const parent = isChild && person?.parentId ? await personById(db, person.parentId) : undefined;
    const to = isChild ? parent && !parent.isDeleted && addresses.login(parent) : login;
    // Nobody waits for the message, which would tell that there is one.
    const about = isChild && person ? `${brief(person.name)} (${login})` : undefined;
    if (person?.hasRecord && to)
      send(to, about).catch((error: unknown) => log.error('a code could not be sent', error));
    return name;
  }

  /** Two backup codes and a code that has been typed before switch the second factor off. */
  async function switchOff(ctx: GenericEndpointContext, login: string, typed: string[]): Promise<void> {
    const person = await addresses.person(db, login);
    // Whoever has the address or number: only they get this far, and nobody else uses up their tries.
    const who = { ...devices.trying(ctx.request, person?.id), known: true };
    // What is refused leaves the proof for another try.
    await db.transaction(async (tx) => {
      if (!(await codes.use(tx, 'recover', person?.id ?? ''))) throw refuse('PROOF_NEEDED');
      if (!(await mayTry(db, 'backup codes', who, person!.id))) throw refuse('TOO_MANY_TRIES');
      const known = await backupCodes(ctx, person!.id);
      const given = new Set(typed.map((code) => code.replace(/\s/g, '')));
      if (given.size < 2 || ![...given].every((code) => known.includes(code))) throw refuse('INVALID_BACKUP_CODE');
      await dropFactor(tx, person!.id);
    });
    await forgetTries(db, 'backup codes', who, person!.id);
  }

  return {
    id: 'recovery',
    endpoints: {
      proveLogin: createAuthEndpoint('/restore-account', { method: 'POST', body: proving }, async (ctx) => {
        const { body } = ctx;
        if (body.action === 'send')
          return ctx.json({
            success: true,
            verificationData: await sendCode(loginIn(body.email ?? body.phone ?? ''), ctx.request),
          });
        try {
          const sent = await codes.check(body.verificationData, body.input);
          if (sent.purpose !== 'restore' && sent.purpose !== 'recover') throw refuse('INVALID_OTP');
          await codes.prove(body.verificationData, sent);
          return await ctx.json({ success: true, verified: true });
        } catch (error) {
          // Whether it is wrong or too old, a new one helps.
          if (!isAPIError(error) || error.body?.code === 'TOO_MANY_TRIES') throw error;
          return ctx.json({ success: true, verified: false });
        }
      }),

      recoverFactor: createAuthEndpoint('/recover', { method: 'POST', body: recovering }, async (ctx) => {
        const { body } = ctx;
        if (body.action === 'verify-mfa') {
          await switchOff(ctx, loginIn(body.username), body.codes);
          return ctx.json({ success: true });
        }
        const { person } = await provedAccount(db, ctx);
        const { id } = person;
        if (body.action === 'disable-mfa') {
          const own = [undefined, id, addresses.login(person), person.email, addresses.number(person)];
          if (!own.includes(body.user) || !own.includes(body.username)) throw refuse('NOT_YOURS');
          await db.transaction((tx) => dropFactor(tx, id));
          return ctx.json({ success: true });
        }
        if (body.user !== undefined && body.user !== id) throw refuse('NOT_YOURS');
        if ((await factorOf(db, id)) === 'NOMFA') return ctx.json({ success: true, codes: [] });
        if (body.reset) await renewBackupCodes(ctx, id);
        return ctx.json({ success: true, codes: await backupCodes(ctx, id) });
      }),

      leaveAccount: createAuthEndpoint('/delete-account', { method: 'POST', body: deleting }, async (ctx) => {
        const { action, uid, cognitoUsername = '' } = ctx.body;
        if (action === 'recover') {
          const person = await addresses.person(db, loginIn(cognitoUsername));
          await db.transaction(async (tx) => {
            if (!(await codes.use(tx, 'restore', person?.id ?? ''))) throw refuse('PROOF_NEEDED');
            await restoreAccount(tx, person!, addresses);
          });
          return ctx.json({ success: true });
        }
        const { person } = await ownAccount(db, ctx);
        // Whoever looks after a child also decides about its account.
        const isOwn = uid === undefined || uid === person.id;
        if (!isOwn) {
          await provedAccount(db, ctx);
          if (!(await holds(db, person.id, 'NarevoUser', uid, looksAfter))) throw refuse('NOT_YOURS');
        }
        await db.transaction(async (tx) => {
          if (isOwn && !(await codes.use(tx, 'delete', person.id))) throw refuse('PROOF_NEEDED');
          await leave(tx, uid ?? person.id);
        });
        if (isOwn) deleteSessionCookie(ctx);
        return ctx.json({ success: true });
      }),
    },
  } satisfies BetterAuthPlugin;
};
