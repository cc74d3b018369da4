/*
 * Writes a small bundle to a temporary folder, packs it and reads the result back from disk. The
 * table of what each screen needs gives both the lists in the code that opens screens and the
 * pieces to write, so the addresses found afterwards can be compared with the files that exist and
 * with what `pack` returns.
 */
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { afterAll, expect, it } from 'vitest';

import { pack } from './pack.ts';

const folder = mkdtempSync(path.join(tmpdir(), 'narevo-pack-'));
const place = '/_expo/static/js/web/';
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * The name in hex, filled up to 32 digits, stands where `pack` expects a hash: `entry` becomes
 * 656e747279 and 22 zeros.
 */
const addressOf = (name: string) =>
  `${place}${name}-${Buffer.from(name).toString('hex').padEnd(32, '0').slice(-32)}.js`;

it('puts together what first pages share; every piece is there once, under an address that its readers know', async () => {
  const needs: Record<string, string[]> = {
    DashBoard: ['__shared-a', '__shared-b', '__shared-c'],
    LandingPage: ['__shared-a'],
    Setting: ['__shared-a', '__shared-d', '__shared-e'],
  };
  const opens = (screen: string) => JSON.stringify([screen, ...needs[screen]!].map(addressOf));
  const code: Record<string, string> = {
    entry: `const categoryNames = { Travel: 'Travel' };
  const enStrings = {
    hello: 'Hello',
    bye: 'It\\'s over',
    ...all.categoryNames,
  };
define("entry",{1:${opens('DashBoard')},2:${opens('LandingPage')}},enStrings)`,
    LandingPage: `define("LandingPage",(texts) => texts.hello)`,
    '__shared-c': `define("__shared-c",{3:${opens('Setting')}})`,
  };
  mkdirSync(path.join(folder, place), { recursive: true });
  // Flattening two levels gives the screens along with their pieces; the set drops the repeated
  // `__shared-a`.
  const pieces = [...new Set(['entry', ...Object.entries(needs).flat(2)])];
  for (const name of pieces) writeFileSync(path.join(folder, addressOf(name)), code[name] ?? `define("${name}")`);
  writeFileSync(path.join(folder, 'index.html'), `<script src="${addressOf('entry')}" defer></script>`);

  const [home, landing, setting] = await pack(folder, ['DashBoard', 'LandingPage'], ['Setting']);
  // `__shared-a` goes into the entry, which the returned lists leave out. `DashBoard` is joined
  // with b and c; `Setting` fetches its own file, d and e joined, and the later texts.
  expect([home!.length, landing!.length, setting!.length]).toEqual([1, 1, 3]);

  const files = readdirSync(path.join(folder, place)).map((name) => place + name);
  const texts = [...files, 'index.html'].map((file) => readFileSync(path.join(folder, file), 'utf8')).join('\n');
  const named = texts.match(/\/_expo[^"'`]+\.js/g)!;
  // This holds both ways: no address leads nowhere, and no file is left that nothing names.
  expect([...new Set([...named, ...home!, ...landing!, ...setting!])].sort()).toEqual(files.sort());
  // What no first page says comes with the code after it.
  const [said, later] = ['Hello', "It's over"].map((text) =>
    files.filter((file) => readFileSync(path.join(folder, file), 'utf8').includes(text)),
  );
  expect(said).toEqual([expect.stringMatching(/entry/)]);
  expect(later).toEqual([setting!.at(-1)]);
  // The dot accepts whichever quote the minifier writes.
  for (const name of pieces) expect(texts.match(new RegExp(`define\\(.${name}\\W`, 'g')), name).toHaveLength(1);
});
