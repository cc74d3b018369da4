import { availableParallelism } from 'node:os';
import path from 'node:path';

import { z } from 'zod';

import { gigabytes } from './memory.ts';

/** Variables by name; the app's tools declare those of Node as `any`. */
type Environment = Record<string, string | undefined>;

const whole = (least: number, most: number, meant: string) =>
  z.coerce.number(meant).int(meant).min(least, meant).max(most, meant);
const address = (protocol: RegExp, example: string) => z.url({ protocol, error: `an address such as ${example}` });
const web = (example: string) => address(/^https?$/, example);
const text = (pattern: RegExp, meant: string) => z.string().regex(pattern, meant);
const domain = (example: string) => text(/^[\w-]+(\.[\w-]+)+$/, `a domain such as ${example}`);
const folder = text(/^[^~]/, 'a folder such as /srv/journals, since ~ means nothing here');
/** An address with somebody's password in it. */
const login = (protocol: RegExp, example: string) => {
  const meant = `an address such as ${example}; in the password, # is written %23, / is %2F, ? is %3F and % is %25`;
  return z.url({ protocol, error: meant }).regex(/^([^%]|%[\da-f]{2})*$/i, meant);
};
const mail = text(/^[^\n]*[^\s@]+@[^\s@]+$/, 'an address such as Narevo <hello@journal.example.org>');

/** What each variable has to be, in the words that complete "PORT must be …". `.env.example` tells what they are for. */
export const variables = z
  .object({
    PORT: whole(0, 65535, 'a port number such as 4000'),
    NODE_ENV: z.enum(['production', 'development', 'test'], '"production", "development" or "test"'),
    PUBLIC_URL: web('https://journal.example.org').refine(
      (url) => !URL.canParse(url) || new URL(url).pathname === '/',
      'an address without a path, such as https://journal.example.org',
    ),
    HOME_NETWORK: z.stringbool('"yes" or "no"'),
    PROXIES: whole(0, 9, 'the number of proxies in front, such as 1'),
    PROXY_NETWORK: z.union([z.cidrv4(), z.cidrv6()], 'a network such as 203.0.113.0/24'),
    SECRET: z.string().min(32, 'at least 32 random characters'),
    DATABASE_URL: login(/^postgres(ql)?$/, 'postgres://user:password@host/narevo'),
    DATA_DIR: folder,
    WEB_DIR: folder,
    WORKERS: whole(1, 1000, 'a number of processes such as 4'),
    ACCOUNT_TEXTS: whole(1, 1_000_000, 'a number of megabytes such as 200'),
    ACCOUNT_FILES: whole(1, 1_000_000, 'a number of gigabytes such as 20'),
    SEED: z.enum(['none', 'samples'], '"none" or "samples"'),
    HOME_BANNER: z.enum(['templates', 'ebooks'], '"templates" or "ebooks"'),
    S3_BUCKET_URL: web('https://bucket.s3.example.org'),
    AWS_REGION: z.string(),
    AWS_ACCESS_KEY_ID: z.string(),
    AWS_SECRET_ACCESS_KEY: z.string(),
    SMTP_URL: login(/^smtps?$/, 'smtps://user:password@mail.example.org'),
    MAIL_FROM: mail,
    SMS_URL: web('https://user:password@gateway.example.org/send'),
    SMS_FORM: text(/^(?=.*\{to\})(?=.*\{text\})/, 'a form with {to} and {text}, such as to={to}&text={text}'),
    SMS_DAILY: whole(1, 1_000_000, 'a number of text messages such as 1000'),
    PHONE_LOGIN_MAIL_DOMAIN: domain('phone.narevo.invalid'),
    EXPO_ACCESS_TOKEN: z.string(),
    PUSH_URL: web('https://exp.host/--/api/v2/push/send'),
    GEOCODING_URL: web('https://reverse.geocoder.example.org'),
    GEOCODING_APP_ID: z.string(),
    GEOCODING_APP_CODE: z.string(),
    WRITER_URL: web('https://writer.example.org/v1'),
    WRITER_KEY: z.string(),
    WRITER_MODEL: z.string(),
    WRITER_SECONDS: whole(1, 100, 'a number of seconds up to 100, such as 45'),
    PAINTER_URL: web('https://painter.example.org/v1'),
    PAINTER_KEY: z.string(),
    PAINTER_MODEL: z.string(),
    APPLE_TEAM_ID: text(/^[A-Z0-9]{10}$/, 'the ten letters and figures of a team'),
    ANDROID_CERTIFICATES: text(
      /^([0-9A-F]{2}(:[0-9A-F]{2}){31}(\s*,\s*|$))+$/i,
      'SHA-256 fingerprints such as AB:CD:…, with commas between',
    ),
    GOOGLE_CLIENT_ID: z.string(),
    GOOGLE_CLIENT_SECRET: z.string(),
    APPLE_CLIENT_ID: z.string(),
    APPLE_CLIENT_SECRET: z.string(),
    FACEBOOK_CLIENT_ID: z.string(),
    FACEBOOK_CLIENT_SECRET: z.string(),
    // Built into the app, and looked at here since a wrong one shows only on somebody's phone.
    EXPO_PUBLIC_SERVER_URL: web('https://journal.example.org'),
    EXPO_PROJECT_ID: z.uuid('the id of a project, such as 0f8fad5b-d9cb-469f-a165-70867728950e'),
    GOOGLE_SERVICES_JSON: z.string(),
    EXPO_PUBLIC_ENV: z.enum(['PROD', 'DEV'], '"PROD" or "DEV"'),
    EXPO_PUBLIC_ANALYTICS_URL: web('https://count.example.org'),
    EXPO_PUBLIC_PAGE_VIEW_URL: web('https://count.example.org'),
    EXPO_PUBLIC_APP_STORE_URL: web('https://apps.apple.com/app/id1'),
    EXPO_PUBLIC_PLAY_STORE_URL: web('https://play.google.com/store/apps/details?id=a'),
    EXPO_PUBLIC_SUPPORT_EMAIL_ADDRESS: mail,
    EXPO_PUBLIC_SUPPORT_URL: web('https://support.example.org'),
    EXPO_PUBLIC_CHILD_LOGIN_MAIL_DOMAIN: domain('kids.narevo.invalid'),
  })
  .partial();

type Variable = keyof z.infer<typeof variables>;

/** What is worth nothing without something else. */
const needs: Partial<Record<Variable, Variable[]>> = {
  S3_BUCKET_URL: ['AWS_ACCESS_KEY_ID', 'AWS_SECRET_ACCESS_KEY'],
  SMTP_URL: ['MAIL_FROM'],
  MAIL_FROM: ['SMTP_URL'],
  SMS_FORM: ['SMS_URL'],
  PUSH_URL: ['EXPO_ACCESS_TOKEN'],
  GEOCODING_URL: ['GEOCODING_APP_ID', 'GEOCODING_APP_CODE'],
  GEOCODING_APP_ID: ['GEOCODING_URL'],
  WRITER_URL: ['WRITER_MODEL'],
  WRITER_KEY: ['WRITER_URL'],
  WRITER_MODEL: ['WRITER_URL'],
  WRITER_SECONDS: ['WRITER_URL'],
  PAINTER_URL: ['PAINTER_MODEL'],
  PAINTER_KEY: ['PAINTER_URL'],
  PAINTER_MODEL: ['PAINTER_URL'],
  GOOGLE_CLIENT_ID: ['GOOGLE_CLIENT_SECRET'],
  GOOGLE_CLIENT_SECRET: ['GOOGLE_CLIENT_ID'],
  APPLE_CLIENT_ID: ['APPLE_CLIENT_SECRET'],
  APPLE_CLIENT_SECRET: ['APPLE_CLIENT_ID'],
  FACEBOOK_CLIENT_ID: ['FACEBOOK_CLIENT_SECRET'],
  FACEBOOK_CLIENT_SECRET: ['FACEBOOK_CLIENT_ID'],
};

const both = (clientId: string | undefined, clientSecret: string | undefined) =>
  clientId && clientSecret ? { clientId, clientSecret } : undefined;

/** Some write down the whole address that is asked, as the service's own examples do. */
const service = (url: string | undefined, key: string | undefined, model: string | undefined) =>
  url && model ? { url: url.replace(/(\/chat\/completions|\/images\/generations)?\/*$/, ''), key, model } : undefined;

/** Reads and checks everything that a deployment sets; without any of it, all runs on one machine. */
export function readSettings(env: Environment = process.env) {
  const given = Object.fromEntries(Object.entries(env).filter(([, value]) => value?.trim()));
  const { data, error } = variables.safeParse(given);
  const missing = Object.entries(needs).flatMap(([name, others]) =>
    others.filter((other) => name in given && !(other in given)).map((other) => `${name} needs ${other} beside it`),
  );
  if (given['NODE_ENV'] === 'production' && !given['PUBLIC_URL'])
    missing.push(
      'NODE_ENV=production needs PUBLIC_URL, the address that people use, such as https://journal.example.org',
    );
  const wrong = error?.issues.map(({ path: [name], message }) => `${String(name)} must be ${message}`) ?? [];
  if (!data || missing.length) throw new Error([...wrong, ...missing].join('\n'));

  const publicUrl = data.PUBLIC_URL && new URL(data.PUBLIC_URL).origin;
  const secure = publicUrl?.startsWith('https:') === true;
  const writer = service(data.WRITER_URL, data.WRITER_KEY, data.WRITER_MODEL);
  return {
    port: data.PORT ?? 4000,
    // Whoever forgets to say so must not let everybody read the codes of others.
    production: data.NODE_ENV ? data.NODE_ENV === 'production' : secure,
    /** The address under which browsers and phones reach the server, where it differs from what they ask for. */
    publicUrl,
    /** Whether phones on the same network get in outside production. */
    homeNetwork: data.HOME_NETWORK ?? false,
    // Somebody else must be doing the encryption of an address with https.
    proxies: data.PROXIES ?? (secure ? 1 : 0),
    proxyNetwork: data.PROXY_NETWORK,
    databaseUrl: data.DATABASE_URL,
    dataFolder: path.resolve(data.DATA_DIR ?? 'data'),
    /** Signs sessions, addresses and page tokens. Drawn and kept in the database when not set. */
    secret: data.SECRET,
    webFolder: path.resolve(data.WEB_DIR ?? 'dist/web'),
    /** Processes that serve when there is much to do; the database needs the other half of the machine. */
    mostWorkers: data.WORKERS ?? Math.min(Math.ceil(availableParallelism() / 2), Math.ceil(gigabytes)),
    /** Bytes that one account may keep, in texts and in files. */
    mostTexts: (data.ACCOUNT_TEXTS ?? 200) * 1024 ** 2,
    mostFiles: (data.ACCOUNT_FILES ?? 20) * 1024 ** 3,
    samples: data.SEED !== 'none',
    /** Where the banner above people's journals leads; without it there is none. */
    homeBanner: data.HOME_BANNER,
    bucket:
      data.S3_BUCKET_URL === undefined
        ? undefined
        : {
            url: data.S3_BUCKET_URL.replace(/\/+$/, ''),
            region: data.AWS_REGION ?? 'us-east-1',
            accessKeyId: data.AWS_ACCESS_KEY_ID!,
            secretAccessKey: data.AWS_SECRET_ACCESS_KEY!,
          },
    mail: data.SMTP_URL === undefined ? undefined : { url: data.SMTP_URL, from: data.MAIL_FROM! },
    sms: data.SMS_URL === undefined ? undefined : { url: data.SMS_URL, form: data.SMS_FORM ?? 'to={to}&text={text}' },
    /** Text messages that the server sends in a day. */
    textsDaily: data.SMS_DAILY ?? 1000,
    push:
      data.EXPO_ACCESS_TOKEN === undefined
        ? undefined
        : {
            token: data.EXPO_ACCESS_TOKEN,
            url: data.PUSH_URL ?? 'https://exp.host/--/api/v2/push/send',
          },
    /** Names the places of photos. */
    geocoder:
      data.GEOCODING_URL === undefined
        ? undefined
        : {
            url: data.GEOCODING_URL.replace(/\/+$/, ''),
            id: data.GEOCODING_APP_ID!,
            code: data.GEOCODING_APP_CODE!,
          },
    /** Writes what people ask the assistant for; without it, the server does so itself. */
    writer: writer && { ...writer, thinking: (data.WRITER_SECONDS ?? 45) * 1000 },
    painter: service(data.PAINTER_URL, data.PAINTER_KEY, data.PAINTER_MODEL),
    /** The ending of the made-up addresses of accounts with a phone number. */
    phoneMailDomain: data.PHONE_LOGIN_MAIL_DOMAIN ?? 'phone.narevo.invalid',
    /** The ending of the names that children sign in with. */
    childMailDomain: data.EXPO_PUBLIC_CHILD_LOGIN_MAIL_DOMAIN ?? 'kids.narevo.invalid',
    providers: {
      google: both(data.GOOGLE_CLIENT_ID, data.GOOGLE_CLIENT_SECRET),
      apple: both(data.APPLE_CLIENT_ID, data.APPLE_CLIENT_SECRET),
      facebook: both(data.FACEBOOK_CLIENT_ID, data.FACEBOOK_CLIENT_SECRET),
    },
    appleTeam: data.APPLE_TEAM_ID,
    androidCertificates: data.ANDROID_CERTIFICATES?.split(',').map((print) => print.trim()),
  };
}

export type Settings = ReturnType<typeof readSettings>;

const withoutPassword = (url: string) => `${new URL(url).host}${new URL(url).pathname}`;

/** Where records and files lie, for people to see whether that is what they meant. */
export function placesOf({ databaseUrl, bucket, dataFolder }: Pick<Settings, 'databaseUrl' | 'bucket' | 'dataFolder'>) {
  return {
    records: databaseUrl ? withoutPassword(databaseUrl) : dataFolder,
    files: bucket ? withoutPassword(bucket.url) : dataFolder,
  };
}

/** How many letters have to change, go or come to make one word of another. */
function distance(one: string, other: string): number {
  let row = Array.from({ length: other.length + 1 }, (_, at) => at);
  for (const [index, letter] of [...one].entries()) {
    const next = [index + 1];
    for (const [at, another] of [...other].entries())
      next.push(Math.min(row[at + 1]! + 1, next[at]! + 1, row[at]! + (letter === another ? 0 : 1)));
    row = next;
  }
  return row.at(-1)!;
}

/** Names that nothing reads, each with the setting that seems to be meant. Those of other programs are none of ours. */
export function misspelt(env: Environment = process.env): [name: string, meant: string][] {
  const known = Object.keys(variables.shape);
  return Object.keys(env).flatMap((name): [string, string][] => {
    if (name.length < 6 || known.includes(name)) return [];
    const isCut = (meant: string) => name.includes('_') && meant.startsWith(`${name}_`);
    const [nearest] = known
      .map((meant) => ({ meant, letters: isCut(meant) ? 1 : distance(name, meant) }))
      .sort((one, other) => one.letters - other.letters);
    const { meant, letters } = nearest!;
    // A short name is like many others.
    return letters <= Math.min(2, meant.length / 4) && !env[meant] ? [[name, meant]] : [];
  });
}

/** For programs that people start: says what is wrong, and nothing else. */
export function settingsOrEnd(): Settings {
  try {
    return readSettings();
  } catch (error) {
    console.error((error as Error).message);
    process.exit(1);
  }
}
