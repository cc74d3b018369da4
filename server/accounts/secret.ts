import { randomBytes } from 'node:crypto';

import { symmetricDecrypt, symmetricEncrypt } from 'better-auth/crypto';

import type { Database, Querier } from '../db/index.ts';
import { keyFor, openSealed, seal } from '../secret.ts';
import { isNew } from '../tables/prepare.ts';
import { dropFactor, newBackupCodes } from './secondFactor.ts';

const wayOn =
  'If it is lost, "npm run new-secret" lets the next start take another: everybody signs in again, and people with an authenticator app choose a new password first.';

interface Kept {
  /** As it is, where no SECRET was ever set. */
  secret?: string;
  sealedSecret?: string;
  secretLost?: string;
}

async function keptIn(on: Querier): Promise<Kept> {
  const rows = await on.query<{ name: keyof Kept; value: string }>(
    `select "name", "value" from "Setting" where "name" in ('secret', 'sealedSecret', 'secretLost')`,
  );
  return Object.fromEntries(rows.map(({ name, value }) => [name, value]));
}

/** Stands in the place of the sealed one where the secret lies open. Older databases have neither. */
const OPEN = 'open';

/**
 * What the server signs and seals with, the same on every server and for good: with another, nobody with a second factor
 * would get in. The database keeps it, sealed by SECRET once there is one.
 */
export const serverSecret = (db: Database, given: string | undefined): Promise<string> =>
  db.transaction(async (tx) => {
    await tx.query('select pg_advisory_xact_lock(4714)');
    const { secret: drawn, sealedSecret: sealed, secretLost } = await keptIn(tx);
    const isLost = secretLost !== undefined;
    const opened = sealed === OPEN ? drawn : sealed && given && tryToOpen(keyFor(given, 'secret'), sealed);
    if (sealed && !opened && !isLost)
      throw new Error(
        `SECRET ${given ? 'is not the one' : 'is missing: it has to be the one'} that this database was started with. ${wayOn}`,
      );
    if (opened && !isLost && (sealed === OPEN) === !given) return opened;
    const secret = opened || (await secretInUse(tx, [given, drawn], isLost));
    const kept = given ? { sealedSecret: seal(keyFor(given, 'secret'), secret) } : { sealedSecret: OPEN, secret };
    await tx.query(`delete from "Setting" where "name" in ('secret', 'sealedSecret', 'secretLost')`);
    for (const setting of Object.entries(kept))
      await tx.query('insert into "Setting" ("name", "value") values ($1, $2)', setting);
    return secret;
  });

function tryToOpen(key: string, sealed: string): string | undefined {
  try {
    return openSealed(key, sealed);
  } catch {
    return undefined;
  }
}

interface FactorRow {
  userId: string;
  backupCodes: string;
  verified: boolean;
}

/** Of a database that has no sealed one: the secret that second factors open with, or a new one where there are none. */
async function secretInUse(tx: Querier, known: (string | undefined)[], isLost: boolean): Promise<string> {
  const secrets = known.filter((secret) => secret !== undefined);
  const there = await tx.query(`select 1 where to_regclass('"AccountFactor"') is not null`);
  const factors = there.length
    ? await tx.query<FactorRow>('select "userId", "backupCodes", "verified" from "AccountFactor"')
    : [];
  const shutBy = async (secret: string): Promise<FactorRow[]> => {
    const opening = factors.map(({ backupCodes: data }) => symmetricDecrypt({ key: keyFor(secret, 'accounts'), data }));
    const opened = await Promise.allSettled(opening);
    return factors.filter((_, at) => opened[at]!.status === 'rejected');
  };
  let right: string | undefined;
  for (const secret of secrets) if ((await shutBy(secret)).length < factors.length) right ??= secret;
  if (!right && factors.length && !isLost)
    throw new Error(`SECRET has to be the one that this database was started with. ${wayOn}`);
  const secret = right ?? secrets[0] ?? randomBytes(32).toString('base64url');
  await letIn(tx, secret, await shutBy(secret));
  if (!right && isLost) await forgetSealed(tx);
  return secret;
}

/**
 * For people whose second factor no longer opens. Codes of an authenticator app can't be checked any more, so a code to
 * their address takes that place once, and they choose a new password with it. Text messages go on as before.
 */
async function letIn(tx: Querier, secret: string, factors: FactorRow[]): Promise<void> {
  for (const { userId, verified } of factors)
    if (verified) {
      await dropFactor(tx, userId);
      await tx.query(`update "Account" set "passwordState" = 'expired' where "id" = $1`, [userId]);
    } else {
      const codes = await symmetricEncrypt({ key: keyFor(secret, 'accounts'), data: JSON.stringify(newBackupCodes()) });
      await tx.query('update "AccountFactor" set "backupCodes" = $2 where "userId" = $1', [userId, codes]);
    }
}

/** What else was sealed by a secret that is lost. Codes are sent anew, and lists of children are imported anew. */
async function forgetSealed(tx: Querier): Promise<void> {
  await tx.query('delete from "AccountCode"');
  await tx.query('update "AccountWay" set "accessToken" = null, "refreshToken" = null, "idToken" = null');
  await tx.query(`delete from "Job" where "input" ? 'sealed'`);
  // The mail at the end of an import would name first passwords that are wrong.
  await tx.query(
    `update "TeamImport" set "over" = true, "log" = "log" ||
       (select coalesce(jsonb_object_agg(at - 1, jsonb_build_object('name', coalesce(row->>0, ''), 'outcome', 'Refused')), '{}')
        from jsonb_array_elements("rows") with ordinality r(row, at) where not "log" ? (at - 1)::text)
     where not "over"`,
  );
}

/** Lets the next start begin with another SECRET. The right one, should it be found until then, still counts. */
export async function loseSecret(db: Database): Promise<void> {
  if (await isNew(db)) throw new Error('there are no records yet.');
  if ((await keptIn(db)).sealedSecret === OPEN)
    throw new Error('this database was never started with a SECRET, and needs none.');
  await db.query(`insert into "Setting" ("name", "value") values ('secretLost', 'yes') on conflict do nothing`);
}
