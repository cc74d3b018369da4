// @vitest-environment node
import { globSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { expect, test } from 'vitest';
import { ICONS } from './pictures/icons.ts';

const assets = path.join(import.meta.dirname, '../assets');

/**
 * An icon's drawing is the base64 text after the first comma of its address. An icon that is no
 * object becomes an empty string, which fails the check for a leading `<svg` and so is reported by
 * name.
 */
const icons = Object.entries(ICONS).map(([name, icon]): [string, string] => [
  name,
  typeof icon === 'object' ? atob(icon.uri.slice(icon.uri.indexOf(',') + 1)) : '',
]);
const files = globSync('**/*.svg', { cwd: assets }).map((file): [string, string] => [
  file,
  readFileSync(path.join(assets, file), 'utf8'),
]);

test.each([
  ['icons', icons],
  ['files', files],
])('%s are drawn with nothing but what phones can draw, too', (_, drawings) => {
  // An empty list would otherwise pass, having no faulty drawing in it.
  expect(drawings.length).toBeGreaterThan(0);
  // A `currentColor` left over is black on every theme; the rest shows in browsers only.
  const faulty = /^(?!<svg [^>]*viewBox=)|currentColor|NaN|undefined|<(style|pattern|filter|mask|image|use|foreign)/;
  expect(drawings.filter(([, svg]) => faulty.test(svg)).map(([name]) => name)).toEqual([]);
});

test('every file is small enough to be there at once', () => {
  // Counts characters of the file's text, and names the files that are too long.
  expect(files.filter(([, svg]) => svg.length > 10_000).map(([name]) => name)).toEqual([]);
});
