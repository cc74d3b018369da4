import type { BetterAuthPlugin, GenericEndpointContext } from 'better-auth';
import { createAuthEndpoint, getAuthoritativeSessionFromCtx } from 'better-auth/api';
import { z } from 'zod';

import type { Database } from '../db/index.ts';
import type { Codes } from './codes.ts';
import { confirmAddress, personById, type Addresses, type Person } from './people.ts';
import { refuse } from './refusals.ts';
import { mayGetCode, type Devices } from './tries.ts';

/** For so many milliseconds, a sign-in, a password or a code opens what keeps the account safe. */
const recent = 15 * 60_000;

export async function provePassword(
  { context }: Pick<GenericEndpointContext, 'context'>,
  person: Person,
  password: unknown,
): Promise<void> {
  const way = await context.internalAdapter.findCredentialAccount(person.id);
  const right = way?.password && (await context.password.verify({ hash: way.password, password: String(password) }));
  if (!right) throw refuse('INVALID_PASSWORD');
}

/** A new password as it is kept, if it is one that may be chosen. */
export async function hashPassword(
  { context }: Pick<GenericEndpointContext, 'context'>,
  chosen: string,
): Promise<string> {
  const { hash, config } = context.password;
  if (chosen.length < config.minPasswordLength) throw refuse('PASSWORD_TOO_SHORT');
  if (chosen.length > config.maxPasswordLength) throw refuse('PASSWORD_TOO_LONG');
  return hash(chosen);
}

interface Session {
  createdAt: Date;
  provedAt?: Date | null;
}

/** Who shows these headers, wherever the library hasn't looked yet. */
export type WhoIs = (
  headers: Headers | undefined,
) => Promise<{ user: { id: string; email: string }; session: Session } | null | undefined>;

/** Whether somebody has lately shown that it is really them. */
export const isProved = ({ createdAt, provedAt }: Session): boolean =>
  Date.now() - Math.max(createdAt.getTime(), provedAt?.getTime() ?? 0) < recent;

interface Own {
  person: Person;
  session: Session & { id: string; token: string };
}

/** Whoever is signed in, however long ago. */
export async function ownAccount(db: Database, ctx: GenericEndpointContext): Promise<Own> {
  const found = await getAuthoritativeSessionFromCtx(ctx);
  const person = found && (await personById(db, found.user.id));
  if (!person) throw refuse('NOT_SIGNED_IN');
  return { person, session: found.session };
}

/** Whoever is signed in, and has lately shown that it is really them. */
export async function provedAccount(db: Database, ctx: GenericEndpointContext): Promise<Own> {
  const own = await ownAccount(db, ctx);
  if (!isProved(own.session)) throw refuse('PROOF_NEEDED');
  return own;
}

/** "address" confirms an e-mail address which a provider has named without saying whose it is. */
const purpose = z.enum(['confirm', 'delete', 'address']);

/** Lets somebody who has been signed in for long show that it is really them: by their password, or by a code. */
export const ownProof = (db: Database, addresses: Addresses, codes: Codes, devices: Devices) => {
  const mark = (ctx: GenericEndpointContext, { token }: Own['session']) =>
    ctx.context.internalAdapter.updateSession(token, { provedAt: new Date() });

  return {
    id: 'own-proof',
    schema: { session: { fields: { provedAt: { type: 'date', required: false, input: false } } } },
    endpoints: {
      proveByPassword: createAuthEndpoint(
        '/own/password',
        { method: 'POST', body: z.object({ password: z.string() }) },
        async (ctx) => {
          const { person, session } = await ownAccount(db, ctx);
          await provePassword(ctx, person, ctx.body.password);
          await mark(ctx, session);
          return ctx.json({});
        },
      ),

      sendOwnCode: createAuthEndpoint('/own/code', { method: 'POST', body: z.object({ purpose }) }, async (ctx) => {
        const { person, session } = await ownAccount(db, ctx);
        // No message reaches a child.
        if (addresses.isChild(person.email)) throw refuse('CHILD_LOGIN');
        const who = { ...devices.trying(ctx.request, person.id), known: true };
        if (!(await mayGetCode(db, who, person.email))) throw refuse('TOO_MANY_CODES');
        const { purpose } = ctx.body;
        const number = purpose === 'address' && !person.emailVerified ? undefined : addresses.number(person);
        const sent = { purpose, account: person.id, ...(!number && { address: person.email }) };
        const send = await codes.draw(`${session.id} ${purpose}`, sent);
        await send(number ?? person.email);
        return ctx.json({});
      }),

      proveByCode: createAuthEndpoint(
        '/own/code/check',
        { method: 'POST', body: z.object({ purpose, code: z.string() }) },
        async (ctx) => {
          const { person, session } = await ownAccount(db, ctx);
          const name = `${session.id} ${ctx.body.purpose}`;
          const sent = await codes.check(name, ctx.body.code);
          if (!person.emailVerified && sent.address === person.email) await confirmAddress(db, person.id, addresses);
          await codes.prove(name, sent);
          await mark(ctx, session);
          if (sent.purpose !== 'delete') await codes.spend(name);
          return ctx.json({});
        },
      ),
    },
  } satisfies BetterAuthPlugin;
};
