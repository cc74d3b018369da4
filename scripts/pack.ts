import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { minify } from 'vite';

const codeFolder = '/_expo/static/js/web/';
const address = /\/_expo\/static\/js\/web\/[^"']+\.js/g;
const list = /\[(?:"\/_expo\/static\/js\/web\/[^"]+\.js",?)+\]/g;
const hashOf = (text: string) => createHash('md5').update(text).digest('hex');

/** The files that the loader fetches for a screen, as it is told in the code that opens it. */
function filesOf(screen: string, code: Iterable<string>): string[] {
  const named = new RegExp(`/${screen}-[0-9a-f]{32}\\.js"`);
  for (const text of code)
    for (const [files] of text.matchAll(list)) if (named.test(files)) return JSON.parse(files) as string[];
  throw new Error(`no code opens the screen ${screen}`);
}

/**
 * The bundler gives each piece of code that screens share a file of its own, dozens of small ones for each screen. Those
 * that the same pages need are put together here, and names are shortened across whole files: both pack better. First
 * pages fetch nothing that only the next ones need. Gives the files that each page needs.
 */
export async function pack(folder: string, firstPages: string[], nextPages: string[] = []): Promise<string[][]> {
  const code = new Map(
    readdirSync(path.join(folder, codeFolder))
      .filter((name) => name.endsWith('.js'))
      .map((name) => [codeFolder + name, readFileSync(path.join(folder, codeFolder, name), 'utf8')]),
  );
  const needed = new Map([...firstPages, ...nextPages].map((page) => [page, filesOf(page, code.values())]));
  const readers = (pages: string[], file: string) => pages.filter((page) => needed.get(page)!.includes(file)).join('-');
  const groups = Map.groupBy(
    [...code.keys()].filter((file) => file.includes('/__shared-')).sort(),
    (file) => readers(firstPages, file) || readers(nextPages, file),
  );
  groups.delete('');

  const moved = new Map<string, string>();
  for (const [pages, files] of groups) {
    const text = files.map((file) => code.get(file)!).join('\n');
    const file = `${codeFolder}${pages}-shared-${hashOf(text)}.js`;
    for (const old of files) {
      moved.set(old, file);
      code.delete(old);
    }
    code.set(file, text);
  }
  // Browsers keep a file for ever under its name, so one that names others changes its own name with theirs. The first
  // file names all others again and again, and nothing packs worse than hashes: a short one tells files apart as well.
  const names = hashOf([...moved.values()].join());
  for (const [file, text] of code) {
    const [, kind = ''] = /([^/]+?)(?:-[0-9a-f]{16})?-[0-9a-f]{32}\.js$/.exec(file) ?? [];
    const hash = hashOf(file + (text.includes(codeFolder) ? names : '')).slice(0, 12);
    moved.set(file, `${codeFolder}${kind.replace(/^__/, '')}-${hash}.js`);
  }

  const nameOf = (file: string): string => (moved.has(file) ? nameOf(moved.get(file)!) : file);
  const anew = (files: string[]) => [...new Set(files.map(nameOf))];
  const renamed = (text: string) =>
    text.replace(list, (files) => JSON.stringify(anew(JSON.parse(files) as string[]))).replace(address, nameOf);
  rmSync(path.join(folder, codeFolder), { recursive: true });
  mkdirSync(path.join(folder, codeFolder));
  for (const [file, text] of code) {
    const small = await minify(file, renamed(text), { module: false, compress: { target: 'es2022' } });
    if (small.errors.length) throw new Error(`${file} cannot be packed: ${small.errors[0]!.message}`);
    writeFileSync(path.join(folder, nameOf(file)), small.code);
  }
  const page = path.join(folder, 'index.html');
  writeFileSync(page, renamed(readFileSync(page, 'utf8')));
  return [...needed.values()].map(anew);
}
