import { betterAuth } from 'better-auth';
import { getMigrations } from 'better-auth/db/migration';
import { bearer, emailOTP } from 'better-auth/plugins';

import type { Database } from '../db/index.ts';
import type { Outbox } from '../outbox.ts';
import { createUserRecord } from './people.ts';

export interface AccountSettings {
  secret: string;
  baseURL: string | undefined;
  production: boolean;
}

/** Where no address is set, the server is reached on this machine or from phones on the same network. */
const atHome = ['localhost:*', '127.0.0.1:*', '[::1]:*', '192.168.*:*', '10.*:*', '172.*:*'];

/** Accounts, sessions and codes; passwords and tokens are the library's business alone. */
export function createAccounts(db: Database, outbox: Outbox, { secret, baseURL, production }: AccountSettings) {
  return betterAuth({
    secret,
    baseURL: baseURL ?? { allowedHosts: atHome, protocol: 'http' },
    basePath: '/api/auth',
    database: db.pool,
    telemetry: { enabled: false },
    user: {
      modelName: 'Account',
      additionalFields: { language: { type: 'string', required: false } },
    },
    session: { modelName: 'AccountSession', expiresIn: 60 * 60 * 24 * 90, updateAge: 60 * 60 * 24 },
    account: { modelName: 'AccountWay' },
    verification: { modelName: 'AccountCode' },
    emailAndPassword: { enabled: true, requireEmailVerification: true, minPasswordLength: 8 },
    emailVerification: {
      autoSignInAfterVerification: true,
      afterEmailVerification: (user) => createUserRecord(db, user),
    },
    advanced: { cookiePrefix: 'narevo', useSecureCookies: production && (baseURL?.startsWith('https:') ?? false) },
    plugins: [
      bearer(),
      emailOTP({
        overrideDefaultEmailVerification: true,
        sendVerificationOnSignUp: true,
        storeOTP: 'hashed',
        sendVerificationOTP: async ({ email, otp }) => outbox.send({ channel: 'email', to: email, subject: 'Your Narevo code', body: otp }),
      }),
    ],
  });
}

export type Accounts = ReturnType<typeof createAccounts>;

/** Tables of the accounts; looked at only when the library or its settings have changed. */
export async function prepareAccounts(db: Database, accounts: Accounts): Promise<void> {
  const form = `${Object.keys(accounts.api).length} ${JSON.stringify(accounts.options.plugins.map((plugin) => plugin.id))}`;
  const [known] = await db.query<{ value: string }>(`select "value" from "Setting" where "name" = 'accounts'`);
  if (known?.value === form) return;
  const { runMigrations } = await getMigrations(accounts.options);
  await runMigrations();
  await db.query(`insert into "Setting" ("name", "value") values ('accounts', $1) on conflict ("name") do update set "value" = excluded."value"`, [form]);
}
