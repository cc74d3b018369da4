import { expect, test } from 'vitest';
import { isRightToLeftText, toLines, type Line } from './lines.ts';

/** A line as one would sketch it: its place and look in front, `tag:` before the words that have one. */
const sketch = ({ tag, indent, quoted, marker, runs }: Line): string =>
  [
    '  '.repeat(indent) + (quoted ? '| ' : '') + (marker ? `${marker} ` : '') + `<${tag}>`,
    ...runs.map(({ text, tags, href }) => [...tags, ''].join(':') + text + (href ? `→${href}` : '')),
  ].join(' ');

test.each([
  ['plain words', 'a\nb', ['<div> a\nb']],
  [
    'paragraphs, with the blanks of their markup',
    '<p>a</p>\n  <p>b <b>c<i>d</i></b></p>',
    ['<p> a', '<p> b  b:c b:i:d'],
  ],
  [
    'an empty line, and breaks that only end a line',
    '<div>a<br></div><div><br></div><div>b<br>c</div>',
    ['<div> a', '<div> ', '<div> b\nc'],
  ],
  [
    'lists in lists',
    '<ul><li>a<ol><li>b</li><li>c</li></ol></li></ul><ol><li>d</li></ol>',
    ['  • <li> a', '    1. <li> b', '    2. <li> c', '  1. <li> d'],
  ],
  ['a second paragraph of an entry', '<ul><li><p>a</p><p>b</p></li></ul>', ['  • <p> a', '  <p> b']],
  ['boxes', '<ul class="checklist"><li class="checked">a</li><li>b</li></ul>', ['  ☑ <li> a', '  ☐ <li> b']],
  [
    'quotations and indents',
    '<blockquote><p>a</p>b</blockquote><blockquote class="indent">c</blockquote>',
    ['| <p> a', '| <div> b', '  <div> c'],
  ],
  ['a paragraph inside bold words', '<b>a<p>b</p></b>', ['<div> b:a', '<p> b:b']],
  [
    'links and lines',
    '<h2><a href="https://a.example">a</a></h2><hr>b',
    ['<h2> a:a→https://a.example', '<hr>', '<div> b'],
  ],
])('%s', (_, html, expected) => {
  expect(toLines(html).map(sketch)).toEqual(expected);
});

test.each([
  ['<p>12 <b>שלום</b> world</p>', true],
  ['<hr><p>…</p><p>World שלום</p>', false],
  ['', false],
])('%s runs from right to left: %s', (html, expected) => {
  expect(isRightToLeftText(toLines(html))).toBe(expected);
});
