import { createHash } from 'node:crypto';

import { described, recordNames } from '../../schema/index.ts';
import { log } from '../log.ts';
import type { Database, Querier } from './index.ts';

/** What stands between words, with the dashes and quotation marks that phones write. */
const gaps = '[\\s!-/:-@\\[-`{-~‐-‧]+';

/** Letters of scripts that write words without blanks, from Thai to Japanese. Each counts as a word. */
const single = '([\u0e00-\u0eff\u1000-\u109f\u1780-\u17ff\u3005-\u30ff\u3400-\u9fff\uf900-\ufaff])';

/** Letters of a name in which somebody is looked for: as many as the app takes. Pages of them would have everybody wait. */
const looked = 200;

/** A text as its words, small and each behind a space. This is where a phrase is looked for, and what the index holds. */
export const wordsOf = (text: string) =>
  `(' ' || regexp_replace(regexp_replace(lower(left(${text}, ${looked})), '${single}', ' \\1 ', 'g'), '${gaps}', ' ', 'g'))`;

/** What somebody looks for, as `wordsOf` has it. */
export const phraseOf = (given: string) =>
  given.replace(new RegExp(single, 'g'), ' $1 ').split(new RegExp(gaps)).filter(Boolean).join(' ');

const indexes = () =>
  recordNames.flatMap((record) =>
    (described[record].search ?? []).map((field) => {
      const words = wordsOf(`"${field}"`);
      const form = createHash('sha1').update(words).digest('hex').slice(0, 10);
      const name = `${record}_words_${form}`;
      return { name, sql: `create index "${name}" on "${record}" using gin (${words} gin_trgm_ops)` };
    }),
  );

/** Names are looked for in small letters, and a database in the locale "C" knows only those from a to z. */
export async function checkLetters(db: Querier): Promise<void> {
  const [letters] = await db.query<{ known: boolean }>(`select lower('Ç') = 'ç' as known`);
  if (!letters!.known)
    log.warn(
      `people who type "çelik" will not find "Çelik" in this database: make one with "create database narevo template template0 locale 'C.UTF-8'", and "npm run backup" and "restore" bring everything over`,
    );
}

/** Has names found by an index instead of reading all of them, where the database knows trigrams. */
export async function prepareSearch(db: Database): Promise<void> {
  const wanted = indexes();
  const names = wanted.map(({ name }) => name);
  const there = `select indexname as name from pg_indexes where schemaname = current_schema() and indexname ~ '_words_[0-9a-f]{10}$'`;
  const complete = (found: { name: string }[]) =>
    found.length === names.length && found.every(({ name }) => names.includes(name));
  if (complete(await db.query(there))) return;
  try {
    await db.transaction(
      async (tx) => {
        await tx.query('select pg_advisory_xact_lock(4715)');
        const found = await tx.query<{ name: string }>(there);
        await tx.query('create extension if not exists pg_trgm');
        for (const { name } of found) if (!names.includes(name)) await tx.query(`drop index "${name}"`);
        for (const { name, sql } of wanted) if (!found.some((index) => index.name === name)) await tx.query(sql);
      },
      { patient: true },
    );
  } catch (error) {
    log.warn('search takes longer than it could, since this database lacks the extension "pg_trgm"', error);
  }
}
