import { app } from './bench/app.ts';
import { books } from './bench/books.ts';
import { smoothness } from './bench/browser.ts';
import { chat } from './bench/chat.ts';
import { journal } from './bench/journal.ts';
import { listeners } from './bench/listeners.ts';
import { moments } from './bench/moments.ts';
import { opening } from './bench/opening.ts';
import type { Row } from './bench/row.ts';
import { scrolling } from './bench/scrolling.ts';
import { fillDatabase } from './bench/server.ts';
import { start } from './bench/start.ts';
import { writing } from './bench/writing.ts';

/** Each group measures on its own; `npm run bench -- journal` runs only that one. */
const groups: Record<string, () => Promise<Row[]>> = {
  start,
  app,
  opening,
  scrolling,
  smoothness,
  writing,
  journal,
  moments,
  listeners,
  books,
  chat,
};

const wanted = process.argv.slice(2);
const unknown = wanted.find((name) => !Object.hasOwn(groups, name));
if (unknown)
  throw new Error(`there is nothing to measure called "${unknown}": choose from ${Object.keys(groups).join(', ')}`);

console.log('Preparing 2,000 journals (once, some seconds) …');
await fillDatabase();
const rows: Row[] = [];
for (const [name, measure] of Object.entries(groups))
  if (!wanted.length || wanted.includes(name)) rows.push(...(await measure()));
console.table(rows.map(({ met, ...row }) => ({ ...row, met: met ? 'yes' : 'no' })));
process.exit(rows.every(({ met }) => met) ? 0 : 1);
