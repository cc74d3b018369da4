import { expect, test } from 'vitest';

import { dice } from '../../scripts/dice.ts';
import { joinTexts } from './join.ts';
import { wordsOf } from './parse.ts';

const text = (...lines: string[]) => lines.map((line) => `<div>${line}</div>`).join('');
/** A list with boxes; those with a plus are ticked, and an entry may hold a list of its own. */
const list = (...entries: string[]) =>
  `<ul class="checklist">${entries
    .map((entry) => (entry.startsWith('+') ? `<li class="checked">${entry.slice(1)}</li>` : `<li>${entry}</li>`))
    .join('')}</ul>`;
const before = text('We left.', 'It rained.', 'We slept.');

test.each([
  [
    'different paragraphs',
    text('We left early.', 'It rained.', 'We slept.'),
    text('We left.', 'It rained.', 'We slept well.'),
    text('We left early.', 'It rained.', 'We slept well.'),
  ],
  [
    'paragraphs side by side',
    text('We left early.', 'It rained.', 'We slept.'),
    text('We left.', 'It poured.', 'We slept.'),
    text('We left early.', 'It poured.', 'We slept.'),
  ],
  [
    'paragraphs side by side, the later one here',
    text('We left.', 'It poured.', 'We slept.'),
    text('We left early.', 'It rained.', 'We slept.'),
    text('We left early.', 'It poured.', 'We slept.'),
  ],
  [
    'the same paragraph',
    text('We left.', 'It snowed.', 'We slept.'),
    text('We left.', 'It poured.', 'We slept.'),
    text('We left.', 'It snowed.', 'It poured.', 'We slept.'),
  ],
  [
    'a paragraph that the other adds to',
    text('We left.', 'It rained.', 'We woke.'),
    before + text('Good night.'),
    text('We left.', 'It rained.', 'We woke.', 'Good night.'),
  ],
  [
    'a paragraph that the other takes out',
    text('We left.', 'We slept.'),
    text('We left.', 'It rained.', 'We slept well.'),
    text('We left.', 'We slept well.'),
  ],
  ['everything', text('Mine.'), text('Theirs.'), text('Mine.', 'Theirs.')],
  ['the same words', text('Mine.'), '<p>Mine.</p>', text('Mine.')],
])('two people change %s', (_, own, others, both) => {
  expect(joinTexts(own, others, before)).toBe(both);
});

test('two people write where nothing stood', () => {
  expect(joinTexts('<div>Mine.</div>', 'Theirs &amp; more', '')).toBe('<div>Mine.</div>Theirs &amp; more');
});

test.each([
  ['tick different boxes', list('+milk', 'eggs'), list('milk', '+eggs'), list('+milk', '+eggs')],
  [
    'tick the same box, and one adds an entry',
    list('+milk', 'eggs'),
    list('+milk', 'eggs', 'tea'),
    list('+milk', 'eggs', 'tea'),
  ],
  [
    'tick one box alike and another not',
    list('+milk', '+eggs'),
    list('+milk', 'eggs', 'tea'),
    list('+milk', '+eggs', 'tea'),
  ],
  ['tick a box and take out another entry', list('+milk', 'eggs'), list('milk'), list('+milk')],
])('two people %s of one list', (_, own, others, both) => {
  const around = (entries: string) => `${text('To buy:')}${entries}${text('Thanks!')}`;
  expect(joinTexts(around(own), around(others), around(list('milk', 'eggs')))).toBe(around(both));
});

test('two people tick boxes below the same entry', () => {
  const trip = (...below: string[]) => list(`trip${list(...below)}`, 'home');
  expect(joinTexts(trip('+tent', 'rope'), trip('tent', '+rope'), trip('tent', 'rope'))).toBe(trip('+tent', '+rope'));
});

interface Line {
  words: string[];
  kind: 'text' | 'entry' | 'ticked';
}

/** A text of a few lines, and what two people make of it. Where they don't meet, only one changes a line, or both alike. */
function rewritten(seed: number, meet: boolean): Record<'before' | 'own' | 'others', Line[]> {
  const { roll, pick } = dice(seed);
  let words = 0;
  const word = () => `w${words++}`;
  const line = (): Line => ({ words: [word()], kind: pick(['text', 'entry', 'entry', 'ticked']) });
  const change = (same: Line) =>
    pick<Line[]>([
      [same],
      [same],
      [],
      [{ ...same, kind: same.kind === 'entry' ? 'ticked' : same.kind }],
      [{ ...same, words: [...same.words, word()] }],
      [same, line()],
      [line(), same],
    ]);
  const before = Array.from({ length: 1 + Math.floor(roll() * 8) }, line);
  const pairs = before.map((same) => {
    const changed = change(same);
    const other = meet ? change(same) : roll() < 0.3 ? changed : [same];
    return roll() < 0.5 ? [changed, other] : [other, changed];
  });
  return { before, own: pairs.flatMap(([one]) => one!), others: pairs.flatMap(([, other]) => other!) };
}

test.each([
  ['different lines', false],
  ['the same lines', true],
])('of what two people write into %s no word is lost', (_, meet) => {
  const write = (lines: readonly Line[]) =>
    lines
      .map(({ words, kind }) => (kind === 'text' ? text : list)((kind === 'ticked' ? '+' : '') + words.join(' ')))
      .join('')
      .replaceAll('</ul><ul class="checklist">', '');
  for (let seed = 0; seed < 300; seed++) {
    const { before, own, others } = rewritten(seed, meet);
    const [old, mine, theirs] = [before, own, others].map((lines) => new Set(lines.flatMap(({ words }) => words)));
    const staying = [...new Set([...mine!, ...theirs!])].filter(
      (word) => !old!.has(word) || (mine!.has(word) && theirs!.has(word)),
    );
    const joined = wordsOf(joinTexts(write(own), write(others), write(before))).match(/w\d+/g) ?? [];
    if (meet) expect(joined, `seed ${seed}`).toEqual(expect.arrayContaining(staying));
    // Nor does any stand there twice.
    else expect(joined.sort(), `seed ${seed}`).toEqual(staying.sort());
  }
});
