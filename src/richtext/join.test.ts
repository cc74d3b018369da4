import { expect, test } from 'vitest';

import { joinTexts } from './join.ts';

const text = (...lines: string[]) => lines.map((line) => `<div>${line}</div>`).join('');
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
