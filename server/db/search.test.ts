import { afterAll, beforeAll, expect, inject, it, vi } from 'vitest';

import { described } from '../../schema/index.ts';
import { filterCondition } from '../graphql/filter.ts';
import { log } from '../log.ts';
import { testServer, type TestServer } from '../testing/index.ts';
import { openDatabase } from './index.ts';
import { checkLetters, phraseOf, prepareSearch, wordsOf } from './search.ts';

let server: TestServer;
beforeAll(async () => (server = await testServer()));
afterAll(() => server.stop());

it.each([described.NarevoStorybook, described.NarevoUser])('finds $name by words through an index', async (type) => {
  const filter = { [type.search![0]!]: { matchPhrasePrefix: 'garden' } };
  const condition = filterCondition(type, { value: filter, read: () => filter }, 'r', () => `'% garden%'`);
  const plan = await server.db.transaction(async (tx) => {
    await tx.query('set local enable_seqscan = off');
    return tx.query(`explain select 1 from "${type.name}" r where ${condition}`);
  });
  expect(JSON.stringify(plan)).toContain(`${type.name}_words_`);
});

it.each([
  ['東京旅行の日記', '旅行', true],
  ['山田　花子', '花子', true],
  ['ฤดูร้อนของเรา', 'ร้อน', true],
  ['夏 in Kyoto', 'kyo', true],
  ['Midsummer', 'summer', false],
  // A thousand names as long as a page would take seconds.
  [`${'夏'.repeat(200)}冬`, '冬', false],
])('%s is found by %s: %s', async (name, sought, found) => {
  const [answer] = await server.db.query(`select ${wordsOf('$1::text')} like '% ' || $2 || '%' as found`, [
    name,
    phraseOf(sought),
  ]);
  expect(answer).toEqual({ found });
});

it('goes without on a database that has no trigrams to give, and says so', async () => {
  await server.db.query('drop extension pg_trgm cascade');
  const role = `reader_${Date.now()}`;
  await server.db.query(`create role ${role} login password 'reader'`);
  const url = new URL(server.db.pool.options.connectionString!);
  Object.assign(url, { username: role, password: 'reader' });
  const poor = openDatabase(url.href);
  const warn = vi.spyOn(log, 'warn').mockReturnValue();
  await prepareSearch(poor);
  expect(warn).toHaveBeenCalledWith(expect.stringContaining('pg_trgm'), expect.anything());
  warn.mockRestore();
  await poor.close();
  await server.db.query(`drop role ${role}`);
});

it('says when it would not find names because of the locale', async () => {
  const name = `plain_${Date.now()}`;
  const warn = vi.spyOn(log, 'warn').mockReturnValue();
  await checkLetters(server.db);
  expect(warn).not.toHaveBeenCalled();
  await server.db.query(`create database ${name} template template0 locale_provider libc locale 'C'`);
  const plain = openDatabase(inject('cluster').replace(/\/postgres$/, `/${name}`));
  await checkLetters(plain);
  expect(warn).toHaveBeenCalledWith(expect.stringContaining('çelik'));
  warn.mockRestore();
  await plain.close();
});
