import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { minify } from 'vite';

import { splitTexts } from './texts.ts';

const codeFolder = '/_expo/static/js/web/';
const address = /\/_expo\/static\/js\/web\/[^"']+\.js/g;
const list = /\[(?:"\/_expo\/static\/js\/web\/[^"]+\.js",?)+\]/g;
/** Characters, before it is made smaller. */
const smallPiece = 4000;
const hashOf = (text: string) => createHash('md5').update(text).digest('hex');

/** A language's table, which says all by itself. */
const languages = readdirSync(path.join(import.meta.dirname, '../src/i18n/tables')).map(
  (file) => path.parse(file).name,
);
const isTable = (files: string[]) => files.length === 1 && languages.includes(kindOf(files[0]!));

/** What a piece of code was called by the bundler. */
const kindOf = (file: string) => /([^/]+?)(?:-[0-9a-f]{16})?-[0-9a-f]{32}\.js$/.exec(file)?.[1] ?? '';

/** The files that the loader fetches for a screen, as it is told in the code that opens it. */
function filesOf(screen: string, code: Iterable<string>): string[] {
  const named = new RegExp(`/${screen}-[0-9a-f]{32}\\.js"`);
  for (const text of code)
    for (const [files] of text.matchAll(list)) if (named.test(files)) return JSON.parse(files) as string[];
  throw new Error(`no code opens the screen ${screen}`);
}

/** With this line a file tells the loader that it is there. */
const arrival = /^\(function\(\)\{var s=typeof document.+$/gm;

/** Each module tells in many words what it gives to others and takes from them; these say the same for all. */
const helpers = `var __give = (to, name, get) => Object.defineProperty(to, name, { enumerable: true, get });
var __default = (from) => (from && from.__esModule ? from : { default: from });
`;
const inFewWords = (text: string) =>
  text
    .replace(
      /Object\.defineProperty\(exports, ("[^"]+"), \{\s+enumerable: true,\s+get: function \(\) \{\s+return ([\w$.]+);\s+\}\s+\}\);/g,
      '__give(exports, $1, () => $2);',
    )
    .replace(/\n  function _interopDefault\(e\) \{[^]*?\n  \}\n/g, '\n')
    .replace(/\b_interopDefault\(/g, '__default(')
    // Only a constant tells the minifier that nobody needs the words of warnings for developers.
    .replace(/\b_apolloClientUtilitiesEnvironment\.__DEV__\b/g, 'false');

/**
 * The bundler gives each piece of code that screens share a file of its own, dozens of small ones for each screen. Those
 * that the same pages need are put together here, and names are shortened across whole files: both pack better. What all
 * first pages need is in the file that starts the app; first pages fetch nothing that only the next ones need. Gives the
 * files that each page fetches.
 */
export async function pack(folder: string, firstPages: string[], nextPages: string[] = []): Promise<string[][]> {
  const page = path.join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const code = new Map(
    readdirSync(path.join(folder, codeFolder))
      .filter((name) => name.endsWith('.js'))
      .map((name) => [codeFolder + name, inFewWords(readFileSync(path.join(folder, codeFolder, name), 'utf8'))]),
  );
  const needed = new Map([...firstPages, ...nextPages].map((page) => [page, filesOf(page, code.values())]));
  const readers = (pages: string[], file: string) => pages.filter((page) => needed.get(page)!.includes(file)).join('-');
  const own = firstPages.map((page) => needed.get(page)!.find((file) => file.startsWith(`${codeFolder}${page}-`)));
  const groups = Map.groupBy(
    [...code.keys()].filter((file) => file.includes('/__shared-') || own.includes(file)).sort(),
    (file) => readers(firstPages, file) || readers(nextPages, file),
  );
  groups.delete('');

  // The last script of the page starts the app, with what the ones before it have brought.
  const scripts = [...html.matchAll(/<script src="([^"]+)" defer><\/script>/g)];
  const entry = scripts.at(-1)![1]!;
  const before = [...scripts.slice(0, -1).map(([, file]) => file!), ...(groups.get(firstPages.join('-')) ?? [])];
  groups.delete(firstPages.join('-'));
  const split = splitTexts(code.get(entry)!);
  const texts = `${codeFolder}texts-${hashOf(code.get(entry)!).slice(0, 8)}.js`;
  const [arrives = ''] = [...code.values()].flatMap((text) => text.match(arrival) ?? []);

  const moved = new Map<string, string>();
  const join = (files: string[], last = '') =>
    [...files.map((file) => code.get(file)!.replace(arrival, '')), last].join('\n');
  const move = (files: string[], to: string, text: string) => {
    for (const old of files) {
      moved.set(old, to);
      code.delete(old);
    }
    code.set(to, text);
  };
  move(before, entry, helpers + join(before, split.code));
  for (const [pages, files] of groups) {
    const text = join(files, arrives);
    move(files, `${codeFolder}${pages}-shared-${hashOf(text)}.js`, text);
  }
  // What is left comes in dozens of pieces. The smallest go together: nobody asks for each by itself, and the first file has
  // fewer to name.
  const small = [...code.keys()].filter((file) => file.includes('/__shared-') && code.get(file)!.length < smallPiece);
  if (small.length) move(small, `${codeFolder}shared-${hashOf(small.join())}.js`, join(small, arrives));
  // Browsers keep a file for ever under its name, so one that names others changes its own name with theirs. The first
  // file names all others again and again, and nothing packs worse than hashes: a short one tells files apart as well.
  const names = hashOf([texts, ...moved].join());
  for (const [file, text] of code) {
    const hash = hashOf(file + (text.includes(codeFolder) ? names : '')).slice(0, 8);
    moved.set(file, `${codeFolder}${kindOf(file).replace(/^__/, '')}-${hash}.js`);
  }

  const nameOf = (file: string): string => (moved.has(file) ? nameOf(moved.get(file)!) : file);
  const start = nameOf(entry);
  // What comes after the first page may say anything.
  const withTexts = (files: string[]) =>
    isTable(files) || files.some((file) => own.includes(file)) ? files : [...files, texts];
  const anew = (files: string[]) => [...new Set(withTexts(files).map(nameOf))].filter((file) => file !== start);
  const renamed = (text: string) =>
    text.replace(list, (files) => JSON.stringify(anew(JSON.parse(files) as string[]))).replace(address, nameOf);
  rmSync(path.join(folder, codeFolder), { recursive: true });
  mkdirSync(path.join(folder, codeFolder));
  const finished = new Map<string, string>();
  for (const [file, text] of code) {
    const small = await minify(file, renamed(text), { module: false, compress: { target: 'es2022' } });
    if (small.errors.length) throw new Error(`${file} cannot be packed: ${small.errors[0]!.message}`);
    finished.set(nameOf(file), small.code);
  }
  const fetched = [...needed.values()].map(anew);
  const first = new Set([start, ...fetched.slice(0, firstPages.length).flat()]);
  finished.set(
    start,
    split.complete(
      finished.get(start)!,
      [...first].map((file) => finished.get(file)!),
    ),
  );
  finished.set(texts, `${split.later()}\n${arrives}`);
  for (const [file, text] of finished) writeFileSync(path.join(folder, file), text);
  const once = scripts.slice(0, -1).reduce((text, [script]) => text.replace(script, ''), html);
  writeFileSync(page, renamed(once));
  return fetched;
}
