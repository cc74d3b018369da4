import { randomBytes, randomUUID } from 'node:crypto';

import type { BetterAuthPlugin, GenericEndpointContext } from 'better-auth';
import { createAuthEndpoint } from 'better-auth/api';
import { hashPassword as hashDrawn } from 'better-auth/crypto';
import { z } from 'zod';

import { fillText } from '../../src/i18n/fillText.ts';
import { isUserName } from '../../src/lib/login.ts';
import { allow, allowTexts, day } from '../capacity/limits.ts';
import type { Database, Querier } from '../db/index.ts';
import { isFinal } from '../errors.ts';
import type { Worker } from '../jobs/index.ts';
import { announce } from '../live/announce.ts';
import type { Outbox } from '../messages/index.ts';
import { textsOf } from '../messages/push.ts';
import { tellOfPassword } from '../records/childPasswords.ts';
import { writeRecord } from '../records/write.ts';
import { looksAfter } from '../rules/fragments.ts';
import { holds } from '../rules/judge.ts';
import type { Writing } from '../writing.ts';
import { createRecord, personById, type Addresses, type Person } from './people.ts';
import { hashPassword, ownAccount, provedAccount } from './proof.ts';
import { refuse } from './refusals.ts';
import { forgetAllTries } from './tries.ts';

const text = z.string().max(300);

const making = z.object({
  /** Drawn by the form, so that a second press makes no second child. */
  id: z.uuid().optional(),
  teamId: text,
  fullName: z.string().trim().min(1).max(200),
  username: text,
  password: text,
  /** The ids of sub-groups. */
  groups: z.array(text).max(6).default([]),
  sendEmailTo: text.nullish(),
  sendPhoneTo: text.nullish(),
});
const resetting = z.object({ action: z.literal('reset_password'), username: text, password: text });

/** Accounts and messages in a day that one person causes. */
const made = { most: 3000, seconds: day };
const sent = { most: 100, seconds: day };

interface NewChild {
  id: string;
  fullName: string;
  email: string;
  /** The password as it is kept. */
  hash: string;
  /** Somebody else has read the password: the child chooses its own at the first sign-in. */
  sent: boolean;
  teamId: string;
  groups: readonly string[];
}

/** Makes an account with all that belongs to it, and puts the child into the team. False if the login is taken. */
export async function makeChild(
  tx: Querier,
  addresses: Addresses,
  parent: Pick<Person, 'id' | 'language'>,
  { id, fullName, email, hash, sent, teamId, groups }: NewChild,
): Promise<boolean> {
  const now = new Date();
  const account = await tx.query(
    `insert into "Account" ("id", "name", "email", "emailVerified", "language", "passwordState", "passwordBy", "createdAt", "updatedAt")
     values ($1, $2, $3, true, $4, $5, $7, $6, $6) on conflict do nothing returning 1`,
    [id, fullName, email, parent.language, sent ? 'temporary' : null, now, parent.id],
  );
  if (!account.length) return false;
  if (!(await allow(tx, `children ${parent.id}`, made))) throw refuse('TOO_MANY_TRIES');
  await tx.query(
    `insert into "AccountWay" ("id", "accountId", "providerId", "userId", "password", "createdAt", "updatedAt")
     values ($1, $2, 'credential', $2, $3, $4, $4)`,
    [randomUUID(), id, hash, now],
  );
  await createRecord(tx, { ...(await personById(tx, id))!, parentId: parent.id }, addresses);
  const writing: Writing = { tx, caller: parent.id, now, changes: [] };
  await writeRecord(writing, 'create', 'NarevoTeamUsers', { teamId, userId: id, createdByUserId: parent.id });
  for (const groupId of new Set(groups))
    await writeRecord(writing, 'create', 'NarevoUserGroups', { groupId, userId: id });
  await announce(tx, writing.changes);
  return true;
}

/** Brings the login of a child to the addresses and numbers of its parent account. */
async function sendLogin(
  tx: Querier,
  outbox: Outbox,
  to: readonly string[],
  parent: Pick<Person, 'language'>,
  { fullName, email }: Pick<NewChild, 'fullName' | 'email'>,
  password: string,
): Promise<void> {
  const texts = await textsOf(parent.language);
  const body = fillText(texts['childLoginMessage']!, { '{name}': fullName, '{login}': email, '{password}': password });
  for (const one of to)
    await outbox.send(
      one.startsWith('+')
        ? { channel: 'sms', to: one, body }
        : { channel: 'email', to: one, subject: `Narevo: ${email}`, body },
      tx,
    );
}

/** Gives a child a new password that its parent account alone hears of, and that the child replaces at the first sign-in. */
export const childLoginWorkers = (db: Database, addresses: Addresses, outbox: Outbox): Record<string, Worker> => ({
  childLogin: async ({ child: id }) => {
    const child = await personById(db, String(id));
    const parent = child?.parentId ? await personById(db, child.parentId) : undefined;
    const to = parent && !parent.isDeleted && (addresses.mailOf(parent) ?? addresses.number(parent));
    if (!child || child.isDeleted || !to) return undefined;
    // Nobody would ever learn a password whose message stays here, and messages cost something.
    if (to.startsWith('+') && !((await outbox.textsLeave()) && (await allowTexts(db, parent.id))))
      return new Date(Date.now() + day * 1000);
    const password = randomBytes(9).toString('base64url');
    const hash = await hashDrawn(password);
    await db.transaction(async (tx) => {
      // Whoever looks after the child may have been quicker.
      const given = await tx.query(
        `update "AccountWay" set "password" = $2, "updatedAt" = now()
         where "userId" = $1 and "providerId" = 'credential' and "password" is null returning 1`,
        [id, hash],
      );
      if (!given.length) return;
      await tx.query(`update "Account" set "passwordState" = 'temporary', "passwordBy" = $2 where "id" = $1`, [
        id,
        parent.id,
      ]);
      const writing: Writing = { tx, caller: parent.id, now: new Date(), changes: [] };
      await tellOfPassword(writing, child.id);
      await announce(tx, writing.changes);
      await sendLogin(tx, outbox, [to], parent, { fullName: child.name, email: child.email }, password);
    });
    return undefined;
  },
});

/** The accounts that grown-ups make for the children in their teams. */
export const children = (db: Database, addresses: Addresses, outbox: Outbox) => {
  /** Where the caller wants the login sent: to themselves, and nobody else. */
  function receivers(person: Person, { sendEmailTo, sendPhoneTo }: z.infer<typeof making>): string[] {
    const email = addresses.mailOf(person);
    const wanted = [
      [sendEmailTo, email],
      [sendPhoneTo, addresses.number(person)],
    ] as const;
    if (wanted.some(([asked, own]) => asked && asked !== own)) throw refuse('NOT_YOUR_ADDRESS');
    return wanted.flatMap(([asked, own]) => (asked && own ? [own] : []));
  }

  async function tell(
    tx: Querier,
    to: string[],
    parent: Person,
    child: Pick<NewChild, 'fullName' | 'email'>,
    password: string,
  ): Promise<void> {
    if (!to.length) return;
    const byPhone = to.filter((one) => one.startsWith('+')).length;
    const leaves =
      (!byPhone || ((await outbox.textsLeave()) && (await allowTexts(tx, parent.id, byPhone)))) &&
      (await allow(tx, `child logins ${parent.id}`, sent, to.length));
    if (!leaves) throw refuse('TOO_MANY_CODES');
    await sendLogin(tx, outbox, to, parent, child, password);
  }

  async function make(ctx: GenericEndpointContext, given: z.infer<typeof making>): Promise<string> {
    const { person: parent } = await ownAccount(db, ctx);
    const { id = randomUUID(), teamId, fullName, username, password } = given;
    if (!isUserName(username)) throw refuse('INVALID_LOGIN');
    const email = addresses.ofChild(username);
    const to = receivers(parent, given);
    const hash = await hashPassword(ctx, password);
    await db.transaction(async (tx) => {
      const child = { id, fullName, email, hash, sent: to.length > 0, teamId, groups: given.groups };
      if (!(await makeChild(tx, addresses, parent, child))) {
        // Made before, when the answer got lost.
        const before = await personById(tx, id);
        if (before?.parentId === parent.id && before.email === email) return;
        throw refuse('USER_ALREADY_EXISTS');
      }
      await tell(tx, to, parent, child, password);
    });
    return id;
  }

  async function reset(ctx: GenericEndpointContext, { username, password }: z.infer<typeof resetting>): Promise<void> {
    // Whoever gives a password can sign in with it.
    const { person } = await provedAccount(db, ctx);
    const child = await addresses.person(db, username.toLowerCase());
    if (child?.isDeleted) throw refuse('ACCOUNT_DELETED');
    if (!child || !(await holds(db, person.id, 'NarevoUser', child.id, looksAfter))) throw refuse('NOT_YOURS');
    const hash = await hashPassword(ctx, password);
    await db.transaction(async (tx) => {
      await tx.query(
        `update "AccountWay" set "password" = $2, "updatedAt" = now() where "userId" = $1 and "providerId" = 'credential'`,
        [child.id, hash],
      );
      // A manager of the team may leave it one day, and must not know the child's password then.
      const state = child.parentId === person.id ? null : 'temporary';
      await tx.query('update "Account" set "passwordState" = $2, "passwordBy" = $3 where "id" = $1', [
        child.id,
        state,
        person.id,
      ]);
      await forgetAllTries(tx, 'password', child.email);
      const writing: Writing = { tx, caller: person.id, now: new Date(), changes: [] };
      await tellOfPassword(writing, child.id);
      await announce(tx, writing.changes);
    });
  }

  return {
    id: 'children',
    endpoints: {
      childAccounts: createAuthEndpoint(
        '/accounts',
        { method: 'POST', body: z.union([resetting, making]) },
        async (ctx) => {
          try {
            if ('action' in ctx.body) await reset(ctx, ctx.body);
            else return await ctx.json({ success: true, UserSub: await make(ctx, ctx.body) });
            return await ctx.json({ success: true });
          } catch (error) {
            if (isFinal(error)) throw refuse('NOT_YOUR_TEAM');
            throw error;
          }
        },
      ),
    },
  } satisfies BetterAuthPlugin;
};
