import { readFileSync } from 'node:fs';

import { expect, it } from 'vitest';

import { misspelt, placesOf, readSettings, variables } from './settings.ts';

it.each<[Record<string, string>, string]>([
  [{ PORT: '99999' }, 'PORT must be a port number such as 4000'],
  [{ PROXIES: 'two' }, 'PROXIES must be the number of proxies in front, such as 1'],
  [{ NODE_ENV: 'prod' }, 'NODE_ENV must be "production", "development" or "test"'],
  [{ PUBLIC_URL: 'journal.example.org' }, 'PUBLIC_URL must be an address such as https://journal.example.org'],
  [
    { PUBLIC_URL: 'https://example.org/journal' },
    'PUBLIC_URL must be an address without a path, such as https://journal.example.org',
  ],
  [
    { S3_BUCKET_URL: 'not an address' },
    [
      'S3_BUCKET_URL must be an address such as https://bucket.s3.example.org',
      'S3_BUCKET_URL needs AWS_ACCESS_KEY_ID beside it',
      'S3_BUCKET_URL needs AWS_SECRET_ACCESS_KEY beside it',
    ].join('\n'),
  ],
  [{ DATA_DIR: '~/journals' }, 'DATA_DIR must be a folder such as /srv/journals, since ~ means nothing here'],
  ...['a/b', 'a#b', 'a?b', '50%off'].map((password): [Record<string, string>, string] => [
    { DATABASE_URL: `postgres://narevo:${password}@db.example.org/journals` },
    'DATABASE_URL must be an address such as postgres://user:password@host/narevo; in the password, # is written %23, / is %2F, ? is %3F and % is %25',
  ]),
  [{ WRITER_MODEL: 'large' }, 'WRITER_MODEL needs WRITER_URL beside it'],
  [{ GOOGLE_CLIENT_ID: 'narevo' }, 'GOOGLE_CLIENT_ID needs GOOGLE_CLIENT_SECRET beside it'],
  [{ MAIL_FROM: 'hello@example.org' }, 'MAIL_FROM needs SMTP_URL beside it'],
  [
    { NODE_ENV: 'production' },
    'NODE_ENV=production needs PUBLIC_URL, the address that people use, such as https://journal.example.org',
  ],
])('%o: says what to write instead', (env, message) => {
  expect(() => readSettings(env)).toThrow(new Error(message));
});

it('finds what was misspelt, and leaves other programs alone', () => {
  const others = {
    PATH: '/bin',
    HOME: '/root',
    PGPORT: '5432',
    AWS_SESSION_TOKEN: 'a',
    ANDROID_HOME: '/sdk',
    NODE_OPTIONS: '',
    npm_config_x: '',
  };
  const env = { ...others, DATABASE_URI: 'a', S3_BUCKET: 'b', SMTP_URL: 'c', SMPT_URL: 'd', DATADIR: 'e' };
  expect(misspelt(env)).toEqual([
    ['DATABASE_URI', 'DATABASE_URL'],
    ['S3_BUCKET', 'S3_BUCKET_URL'],
    ['DATADIR', 'DATA_DIR'],
  ]);
});

it('tells where records and files lie, and no password', () => {
  const settings = readSettings({
    DATABASE_URL: 'postgres://narevo:secret@db.example.org:5433/journals',
    DATA_DIR: '/data',
  });
  expect(placesOf(settings)).toEqual({ records: 'db.example.org:5433/journals', files: '/data' });
});

it('knows the settings that .env.example explains, and no others', () => {
  const listed = readFileSync(new URL('../.env.example', import.meta.url), 'utf8').matchAll(/^# ([A-Z][A-Z\d_]+)=/gm);
  expect(Array.from(listed, ([, name]) => name).sort()).toEqual(Object.keys(variables.shape).sort());
});
