import { createHash } from 'node:crypto';

import { passkey } from '@better-auth/passkey';
import { betterAuth } from 'better-auth';
import { getOAuthState } from 'better-auth/api';
import { getMigrations } from 'better-auth/db/migration';
import { bearer } from 'better-auth/plugins/bearer';
import { emailOTP } from 'better-auth/plugins/email-otp';

import { passwordLength } from '../../schema/limits.ts';
import type { Database } from '../db/index.ts';
import { log } from '../log.ts';
import type { Outbox } from '../messages/index.ts';
import { keyFor } from '../secret.ts';
import type { Settings } from '../settings.ts';
import { appSignIn } from './app.ts';
import { checks } from './checks.ts';
import { children } from './children.ts';
import { Codes } from './codes.ts';
import { codeSeconds } from './messages.ts';
import { noted } from './noted.ts';
import { Addresses, claimAddress, dropUnconfirmed } from './people.ts';
import { ownProof, type WhoIs } from './proof.ts';
import { recovery } from './recovery.ts';
import { refuse } from './refusals.ts';
import { askSecondFactor, secondFactor } from './secondFactor.ts';
import { realProviders, standIns } from './social.ts';
import { statements } from './tables.ts';
import { Devices, forgetAllTries } from './tries.ts';

/** Where no address is set, the server is reached on this machine or from phones on the same network. */
const atHome = ['localhost:*', '127.0.0.1:*', '[::1]:*', '192.168.*:*', '10.*:*', '172.*:*'];

const day = 60 * 60 * 24;

/** Accounts, sessions and codes; passwords and tokens are the library's business alone. */
export function createAccounts(db: Database, outbox: Outbox, secret: string, settings: Settings) {
  const { publicUrl, production } = settings;
  const addresses = new Addresses(settings.phoneMailDomain, settings.childMailDomain);
  const host = publicUrl?.startsWith('https:') ? new URL(publicUrl).host : undefined;
  const whoIs: WhoIs = async (headers) =>
    headers && accounts.api.getSession({ headers, query: { disableRefresh: true } });
  const codes = new Codes(db, outbox, keyFor(secret, 'codes'), host);
  /** Whoever tries things out on the machine itself is not held up. */
  const isFree = (network: string) => !production && network === '127.0.0.1';
  const devices = new Devices(keyFor(secret, 'devices'), isFree);
  const { before, after, admit, checkConfirmed } = checks({ db, addresses, codes, whoIs, devices });
  const makeRoom = async (address: string) => {
    // These stand for numbers and children, and no provider knows whose they are.
    if (addresses.phone(address) !== undefined || addresses.isChild(address)) throw refuse('INVALID_LOGIN');
    await dropUnconfirmed(db, address);
  };
  /** Seals what somebody typed on the page of a stand-in. */
  const profiles = keyFor(secret, 'profiles');
  const socialProviders = realProviders(settings.providers, makeRoom);

  const accounts = betterAuth({
    secret,
    baseURL: publicUrl ?? { allowedHosts: atHome, protocol: 'http' },
    basePath: '/api/auth',
    trustedOrigins: socialProviders.apple ? ['https://appleid.apple.com'] : [],
    database: db.pool,
    telemetry: { enabled: false },
    logger: {
      log: (level, message, ...more) => {
        // What it calls errors may be a forged request; its warnings are about what people type.
        if (level !== 'error') return;
        // If everybody is refused like this, people use another address than the settings say.
        const hint = publicUrl && message.startsWith('Invalid origin') ? ` (PUBLIC_URL is ${publicUrl})` : '';
        log.warn(
          `accounts: ${message}${hint}`,
          more.find((item) => item instanceof Error),
        );
      },
    },
    onAPIError: { errorURL: '/' },
    user: {
      modelName: 'Account',
      additionalFields: {
        language: { type: 'string', required: false },
        phoneNumber: { type: 'string', required: false, unique: true, input: false },
        passwordState: { type: 'string', required: false, input: false, returned: false },
        // Of a child: who chose its password last, and has to be taken to know it.
        passwordBy: { type: 'string', required: false, input: false, returned: false },
        // How often a new password has ended all other ways in.
        waysEnded: { type: 'number', required: false, input: false, returned: false },
      },
    },
    session: {
      modelName: 'AccountSession',
      expiresIn: 90 * day,
      updateAge: day,
      // What the same was for the account when this sign-in began.
      additionalFields: { waysEnded: { type: 'number', required: false, input: false, returned: false } },
    },
    account: { modelName: 'AccountWay', encryptOAuthTokens: true },
    verification: { modelName: 'AccountCode' },
    emailAndPassword: {
      enabled: true,
      requireEmailVerification: true,
      minPasswordLength: passwordLength.least,
      maxPasswordLength: passwordLength.most,
      revokeSessionsOnPasswordReset: true,
      onPasswordReset: async ({ user }) => {
        await db.query('update "Account" set "passwordState" = null where "id" = $1', [user.id]);
        await forgetAllTries(db, 'password', user.email);
        if (!user.emailVerified) await claimAddress(db, user.id, addresses);
      },
    },
    emailVerification: { autoSignInAfterVerification: true, beforeEmailVerification: checkConfirmed },
    socialProviders,
    hooks: { before, after },
    databaseHooks: {
      session: { create: { before: admit } },
      user: {
        create: {
          before: async (user) => {
            // Who comes from a provider's page has told the language before going there.
            const state = await getOAuthState();
            return {
              data: { ...user, ...(typeof state?.['language'] === 'string' && { language: state['language'] }) },
            };
          },
        },
        update: {
          before: (user, ctx) => {
            const current = ctx?.path === '/email-otp/change-email' && ctx.context.session?.user.email;
            if (!current || !user.email) return Promise.resolve();
            const [before, now] = [addresses.phone(current), addresses.phone(user.email)];
            // A number beside an address, or an address beside a number, joins it; one of the same kind takes its place.
            if (now && !before)
              return Promise.resolve({ data: { phoneNumber: now, email: undefined, emailVerified: undefined } });
            if (!now && before) return Promise.resolve({ data: { phoneNumber: before } });
            return Promise.resolve();
          },
        },
      },
    },
    // The library knows networks only; `checks` counts for each person who is known.
    rateLimit: { enabled: false },
    advanced: {
      cookiePrefix: 'narevo',
      useSecureCookies: host !== undefined,
      // The server counts by itself, and keeps no addresses of networks beside sessions.
      ipAddress: { disableIpTracking: true },
      // Tests meet the same doors as everybody else.
      disableOriginCheck: false,
    },
    plugins: [
      // Before the session becomes a token: there is none while a second factor is missing.
      askSecondFactor(codes, addresses),
      secondFactor(db, addresses, codes, whoIs, devices),
      ownProof(db, addresses, codes, devices),
      recovery(db, addresses, codes, devices),
      children(db, addresses, outbox),
      bearer({ requireSignature: true }),
      emailOTP({
        sendVerificationOnSignUp: true,
        expiresIn: codeSeconds,
        allowedAttempts: 5,
        storeOTP: 'encrypted',
        changeEmail: { enabled: true },
        sendVerificationOTP: ({ email, otp }, ctx) =>
          codes.deliver(noted(ctx?.request).login ?? email, otp, [email, ctx?.context.session?.user.id]),
      }),
      passkey({
        rpName: 'Narevo',
        ...(publicUrl && { rpID: new URL(publicUrl).hostname }),
        schema: { passkey: { modelName: 'AccountKey' } },
        authenticatorSelection: { residentKey: 'required', userVerification: 'required' },
        advanced: { webAuthnChallengeCookie: 'challenge' },
      }),
      appSignIn(),
      ...(production ? [] : [standIns(socialProviders, profiles, makeRoom)]),
    ],
  });
  return { ...accounts, addresses, isFree, profiles };
}

export type Accounts = ReturnType<typeof createAccounts>;

/** Tables of the accounts; looked at only when the library or its settings have changed. */
export async function prepareAccounts(db: Database, accounts: Accounts): Promise<void> {
  const { tables } = await accounts.$context;
  const form = createHash('sha256')
    .update(JSON.stringify([tables, statements]))
    .digest('hex');
  await db.transaction(async (tx) => {
    await tx.query('select pg_advisory_xact_lock(4712)');
    const [known] = await tx.query<{ value: string }>(`select "value" from "Setting" where "name" = 'accounts'`);
    if (known?.value === form) return;
    const { runMigrations } = await getMigrations(accounts.options);
    await runMigrations();
    for (const statement of statements) await tx.query(statement);
    await tx.query(
      `insert into "Setting" ("name", "value") values ('accounts', $1) on conflict ("name") do update set "value" = excluded."value"`,
      [form],
    );
  });
}
