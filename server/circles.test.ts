import { globSync, readFileSync } from 'node:fs';
import path from 'node:path';

import { expect, it } from 'vitest';

/** What a file needs before it can run. Types are gone by then, and what is fetched later is no matter. */
const needs = /^(?:import|export) (?!type )(?:[^;'"]*? from )?'(\.[^']+)'/gm;

/** The first files found that need each other, each importing the one after it. */
function circle(files: string[]): string[] {
  const done = new Set<string>();
  const visit = (file: string, above: string[]): string[] => {
    if (above.includes(file)) return [...above.slice(above.indexOf(file)), file];
    if (done.has(file)) return [];
    done.add(file);
    for (const [, name] of readFileSync(file, 'utf8').matchAll(needs)) {
      const next = path.join(path.dirname(file), name!);
      const found = next.endsWith('.ts') ? visit(next, [...above, file]) : [];
      if (found.length) return found;
    }
    return [];
  };
  for (const file of files) {
    const found = visit(file, []);
    if (found.length) return found;
  }
  return [];
}

it('no files of the server need each other in a circle', () => {
  expect(circle(globSync('server/**/*.ts'))).toEqual([]);
});
